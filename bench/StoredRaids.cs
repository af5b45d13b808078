using Ravok.HomeServer;
using Ravok.Rules;

namespace Ravok.Bench;

/// <summary>
/// Raids on a village that has been played, as it stood after each visit that its save keeps a copy of:
/// <c>dotnet run -c Release --project bench -- neighbours raids FOLDER</c>, with the data folder of a game.
/// </summary>
static class StoredRaids
{
    const int Battles = 100;

    public static void Tell(string folder)
    {
        string saves = Path.Combine(folder, "server"), copies = Path.Combine(saves, "copies");
        IEnumerable<(DateTimeOffset Moment, string Save)> visits =
            from save in Directory.GetFiles(copies, "*.db").Append(Path.Combine(saves, "world.db"))
            let moment = Open(save, TimeProvider.System, player => DateTimeOffset.FromUnixTimeSeconds(player.LastVisit))
            orderby moment
            select (moment, save);
        Console.WriteLine("\n| visit | level | towers | held | destroyed | neglected: held | destroyed |\n|---|---|---|---|---|---|---|");
        foreach ((DateTimeOffset moment, string save) in visits) Console.WriteLine(Open(save, new Stopped(moment), player => Row(player, moment)));
    }

    /// <summary>What raiders do to a player's base, in two cells: the share of raids that get no star, and how much they destroy.</summary>
    public static string Suffer(Player player, Func<int, Data.DefensiveData> defence)
    {
        List<BattleResult> raids = [];
        for (Random chance = new(player.Level); raids.Count < Battles;)
        {
            player.Defence = defence(raids.Count);
            Player raider = Raids.RaiderOf(player, chance);
            raids.Add(Raids.Fight(raider, Matches.Against(raider, player), chance.Next()).Result);
        }

        return $"{raids.Count(raid => raid.Stars == 0) * 100 / Battles} % | {raids.Average(raid => raid.Score.destructRate) * 100:0} %";
    }

    /// <summary>The same base with towers as they are after their repair, without guards and with empty traps.</summary>
    public static Data.DefensiveData Neglected(World world, Data.DefensiveData defence)
    {
        Data.DefensiveData copy = defence.Clone();
        foreach (Data.Grid thing in copy.GridData.GridMap.Values)
            if (world.Tables.Get<TowerTableData>((int)thing.Id) is { attackDistance: > 0 }) thing.Id = thing.Id / 100 * 100 + 1;
        copy.BuildingData.BuildingMap.Clear();
        return copy;
    }

    static string Row(Player player, DateTimeOffset moment)
    {
        Data.DefensiveData own = player.Defence, neglected = Neglected(player.World, own);
        IEnumerable<string> towers =
            from thing in new StoredBase(player.World.Tables, player.Base.WithOpenCells()).Defenders
            where thing.Kind == CombatUnitEnum.Tower
            group thing by thing.Row.level into level
            orderby level.Key
            select $"{level.Count()} of level {level.Key}";
        return $"| {moment:MM-dd HH:mm} | {player.Level} | {string.Join(", ", towers)} "
            + $"| {Suffer(player, _ => own)} | {Suffer(player, _ => neglected)} |";
    }

    /// <summary>Looks at a copy of the save, which stays as it is.</summary>
    static T Open<T>(string save, TimeProvider clock, Func<Player, T> read)
    {
        string folder = Directory.CreateTempSubdirectory("ravok-bench-").FullName;
        try
        {
            const string log = "-wal";
            File.Copy(save, Path.Combine(folder, "world.db"));
            if (File.Exists(save + log)) File.Copy(save + log, Path.Combine(folder, "world.db" + log));
            using VillageServer server = VillageServer.Start(new()
            {
                DataFolder = folder,
                ContentFolder = Path.Combine(AppContext.BaseDirectory, "content"),
                Clock = clock,
            });
            return server.World.Change(() => read(server.World.Players.Accounts.MaxBy(player => player.LastVisit)!));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Nothing happens to the village while it is looked at.</summary>
    sealed class Stopped(DateTimeOffset moment) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => moment;
    }
}
