using static Cmd.DefensiveCmd;

namespace Ravok.HomeServer;

/// <summary>The mines of the defence base are emptied.</summary>
sealed class DefenceMines : IFeature
{
    /// <summary>Milliseconds by which a game's clock may be ahead when it shows a mine as full.</summary>
    const int Early = 3000;

    public void Register(CommandTable on)
    {
        on.Ask(CollectGold, Gold);
        on.Ask<Network.CollectMaterialsEvent>(CollectMaterials, Materials);
    }

    /// <summary>All full gold mines at once, as far as the camp has room. A mine keeps the rest, and works again only when that is taken too.</summary>
    static Network.CollectGoldResponse Gold(Player player)
    {
        Network.CollectGoldResponse collected = new();
        long now = player.World.NowMilliseconds;
        foreach ((uint cell, Data.Grid thing) in player.Base.Things)
        {
            if (player.World.Tables.Get<TimeEventTableData>((int)thing.Id) is not { resourcesOutput: (int)Data.Variable.Money, outputCount: { } output } row)
                continue;
            Data.Building mine = player.Base.StateAt(cell);
            long room = (long)player.Material.Money.Limit - player.Gold;
            if (room <= 0 || mine.EndTime > now + Early) continue;

            uint stock = mine.Count > 0 ? mine.Count : (uint)output.max, taken = (uint)Math.Min(stock, room);
            player.Change(Data.Variable.Money, (int)taken);
            mine.Count = stock - taken;
            mine.EndTime = mine.Count > 0 ? now - Early : now + row.chargeTime * 1000L;
            collected.List.Add(new Network.CollectGoldResponseEvent
            {
                Coordinate = DefenceBoard.Coordinate(cell),
                Count = taken,
                Last = mine.Count,
                NextTime = mine.EndTime,
            });
        }

        return collected;
    }

    /// <summary>What is given goes by the table and the clock, whatever the request names: a mine that is still at work gives nothing.</summary>
    static Network.CommonRewardResponse Materials(Player player, Network.CollectMaterialsEvent collected)
    {
        List<Article> output = [];
        long now = player.World.NowMilliseconds;
        foreach (Network.CollectMaterialItem item in collected.List)
        {
            if (player.Base.Find(item.OnlyId) is not { } cell) continue;
            Data.Building mine = player.Base.StateAt(cell);
            TimeEventTableData? row = player.World.Tables.Get<TimeEventTableData>((int)mine.BuildingId);
            if (row is null or { resourcesOutput: (int)Data.Variable.Money } || mine.EndTime > now + Early) continue;
            mine.EndTime = now + row.chargeTime * 1000L;
            if ((row.resourcesOutput != 0 ? new(row.resourcesOutput, (int)(row.outputCount?.max ?? 0)) : row.objectOutput) is { } made) output.Add(made);
        }

        return new() { Reward = player.Grant(output) };
    }
}
