using Ravok.HomeServer;
using Ravok.Rules;

namespace Ravok.HomeServerTests;

/// <summary>A feature for tests: a player finds gold in his first mine, so that there is always something to take from him.</summary>
sealed class Windfall : IFeature
{
    public enum Command { Find = 0x3FF9 }

    /// <summary>The gold in a building of the base. A mine without a count is full or at work.</summary>
    public static uint StockOf(DesignTables tables, Data.Building building) =>
        tables.Get<TimeEventTableData>((int)building.BuildingId) is not { resourcesOutput: (int)Data.Variable.Money, outputCount: { } output } ? 0
        : building is { Count: > 0 } or { EndTime: > 0 } ? building.Count
        : (uint)output.max;

    public void Register(CommandTable on) => on.Report(Command.Find, (Player player, Network.UpdateTaskEvent gold) =>
    {
        DesignTables tables = player.World.Tables;
        Data.Building mine = player.Base.Things.Select(there => player.Base.StateAt(there.Cell))
            .First(building => StockOf(tables, building) > 0 || building.EndTime > 0);
        (mine.Count, mine.EndTime) = (StockOf(tables, mine) + gold.AddCount, 0);
    });
}
