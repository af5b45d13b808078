/*
 * Changes a player's defence base at the game's request. Upgrades and work on ruins look up what
 * stands there, charge for it and only then touch the cell. Repairing and removing a ruin share
 * WorkOnRuin and differ in the action handed to it. Upgrades and repairs meet in Raise, which puts
 * the next level on the cell and records it as discovered.
 */
using Google.Protobuf;
using static Cmd.DefensiveCmd;

namespace Ravok.HomeServer;

/// <summary>The defence base grows: areas open, ruins are repaired or cleared, buildings move and rise.</summary>
sealed class DefenceBuildings : IFeature
{
    const int RuinTag = 1;

    public void Register(CommandTable on)
    {
        on.Ask<Network.UnlockDefensiveTerrainEvent>(UnlockDefensiveTerrain, Open);
        on.Ask<Network.MoveDefensiveItemEvent>(MoveDefensiveItem, Move);
        on.Ask<Network.UpgradeBuildingEvent>(UpgradeBuilding, Upgrade);
        on.AskNumbered(RepairRuins, (Player player, Network.RuinsEvent work, int number) => WorkOnRuin(player, work, number, cell => Repair(player, cell)));
        on.AskNumbered(RemoveRuins, (Player player, Network.RuinsEvent work, int number) => WorkOnRuin(player, work, number, player.Base.Remove));
        on.Ask<Network.GenerateRenewableObstaclesEvent>(GenerateRenewableObstacles, Regrow);
    }

    /// <summary>
    /// Raise records a ring only at the moment a building rises, so each visit goes over what
    /// already stands.
    /// </summary>
    public void Register(Moments on) => on.Visit(player => player.Base.Things.ForEach(there => DiscoverRing(player, there.Thing.Id)));

    /// <summary>Only the last open area is kept, so all before it open as well.</summary>
    static IMessage? Open(Player player, Network.UnlockDefensiveTerrainEvent opened)
    {
        InsistOnPower(player, player.World.Tables.Get<DefensiveUnlockTableData>((int)opened.FoggyId)?.monsterPower);
        // Base.Open moves UnlockFoggyId on with each area, and the condition reads it afresh. If 3
        // is open and 5 is asked for, 4 and then 5 open; the rows must come in ascending order, or
        // 4 would be passed over. Asking again for an open area changes nothing.
        foreach (DefensiveUnlockTableData area in player.World.Tables.All<DefensiveUnlockTableData>())
            if (area.id > player.Defence.GridData.UnlockFoggyId && area.id <= opened.FoggyId) player.Base.Open(area).ForEach(player.Discover);
        return null;
    }

    /// <summary>Cells come in pairs, from and to. Two may change places, so all are lifted before any is set down.</summary>
    static IMessage? Move(Player player, Network.MoveDefensiveItemEvent move)
    {
        List<(uint To, Data.Grid Building)> lifted = [];
        // Lift leaves the state under the building's OnlyId, where Put finds it again; Remove
        // would drop it. An empty starting cell is passed over, and so is a last coordinate
        // without a partner.
        for (int i = 0; i + 1 < move.MoveCoordinates.Count; i += 2)
            if (player.Base.Lift(DefenceBoard.Number(move.MoveCoordinates[i].Coordinate)) is { } building)
                lifted.Add((DefenceBoard.Number(move.MoveCoordinates[i + 1].Coordinate), building));
        foreach ((uint to, Data.Grid building) in lifted) player.Base.Put(to, building.Id, building.OnlyId);
        return null;
    }

    static IMessage? Upgrade(Player player, Network.UpgradeBuildingEvent upgrade)
    {
        DesignTables tables = player.World.Tables;
        // A building whose row is missing or names no target can't rise, and ends here like an
        // unknown number.
        if (player.Base.Find(upgrade.OnlyId) is not { } cell || player.Base.At(cell) is not { } building
            || tables.Get<DefendItemUpgradeTableData>((int)building.Id) is not { targetItem: > 0 } next)
        {
            player.World.Fault($"Player {player.Id} has no building {upgrade.OnlyId} to upgrade.");
            return null;
        }

        InsistOnPower(player, next.monsterPower);
        // Gold mines rise for nothing.
        bool isFree = next.resources is null || tables.Get<TimeEventTableData>((int)building.Id) is { resourcesOutput: (int)Data.Variable.Money };
        player.Charge(isFree ? null : [next.resources!], [upgrade.Spend], upgrade.Exchange);
        Raise(player, cell);
        return null;
    }

    /// <summary>
    /// A comparison with null is false, so an area that the tables don't know fails here just as
    /// too little power does.
    /// </summary>
    static void InsistOnPower(Player player, int? needed) => player.Insist(player.Power >= needed, "build with so few creatures");

    /// <summary>What the ruin gives is rolled by the number of the request; the game takes it from the answer.</summary>
    static Network.RepairRuinsResponse WorkOnRuin(Player player, Network.RuinsEvent work, int number, Action<uint> change)
    {
        uint cell = DefenceBoard.Number(work.Coordinate);
        if (player.Base.At(cell) is not { } ruin || !IsRuin(player, ruin))
        {
            player.World.Fault($"Player {player.Id} has no ruin at {work.Coordinate} of the base.");
            return new();
        }

        DesignTables tables = player.World.Tables;
        player.Charge(tables.Get<TapEventTableData>((int)ruin.Id)?.cost is { } cost ? [cost] : null, [work.Material], work.Exchange);
        // The change puts a new entry on the cell and leaves the old one untouched, so ruin still
        // holds the id for the roll and the OnlyId for the answer.
        change(cell);
        // The building itself is no find.
        int family = tables.Need<MapObjectTableData>((int)ruin.Id).objectType;
        // A find without a row among the map objects has no type to match the family, so it is
        // kept.
        IEnumerable<Article> finds = (player.Repeat(number, roller => roller.TapEventTableData_ClickOutput((int)ruin.Id)) ?? [])
            .Where(find => tables.Get<MapObjectTableData>(find.id)?.objectType != family);
        return new() { OnlyId = ruin.OnlyId, Reward = player.Grant(finds) };
    }

    /// <summary>Walls that cost nothing are all repaired with the first, and the game tells only of that one.</summary>
    static void Repair(Player player, uint cell)
    {
        DesignTables tables = player.World.Tables;
        uint id = player.Base.At(cell)!.Id;
        // Dividing by 100 strips the level: 450103 gives 4501. A missing row, a missing cost and a
        // count of zero all make the wall free.
        if (id / 100 == DefenceBoard.WallType && tables.Get<TapEventTableData>((int)id)?.cost is not { count: > 0 })
        {
            // Things builds a new list when it is read, so Raise may change the cells during the
            // loop, and no wall rises twice.
            foreach ((uint other, Data.Grid wall) in player.Base.Things)
                if (wall.Id == id) Raise(player, other);
            return;
        }

        Data.Building building = Raise(player, cell);
        // A gold mine is full at once.
        if (tables.Get<TimeEventTableData>((int)building.BuildingId) is { resourcesOutput: not (int)Data.Variable.Money } mine)
            building.EndTime = player.World.NowMilliseconds + mine.chargeTime * 1000L;
    }

    /// <summary>
    /// The next level is the id plus one. The OnlyId stays, so the building keeps its clock,
    /// charges and guard. Something must stand on the cell, which the callers have checked.
    /// </summary>
    static Data.Building Raise(Player player, uint cell)
    {
        Data.Grid old = player.Base.At(cell)!;
        Data.Building building = player.Base.Put(cell, old.Id + 1, old.OnlyId);
        player.Discover(building.BuildingId);
        DiscoverRing(player, building.BuildingId);
        return building;
    }

    /// <summary>The game builds rings of wall without a word, and only where there is room; that is why their pages teach nothing.</summary>
    static void DiscoverRing(Player player, uint building)
    {
        if (player.World.Tables.Get<DefendItemUpgradeTableData>((int)building) is { wallLevel: > 0 } row) player.Discover((uint)row.wallLevel);
    }

    static IMessage? Regrow(Player player, Network.GenerateRenewableObstaclesEvent grown)
    {
        World world = player.World;
        Data.DefensiveGridData ground = player.Defence.GridData;
        // RebirthBlockTime is in milliseconds, the period and the world's clock in seconds. A
        // period of at least 1 keeps the division below from failing on zero.
        long period = Math.Max(1, world.Tables.Constant(Config.Define.Defense1006)), last = ground.RebirthBlockTime / 1000;
        // One obstacle is allowed for each full period since the last growth. With a period of 600
        // and 3,100 seconds gone, slack included, that makes 5. The first growth has no time to
        // count from and passes with any number.
        player.Insist(last == 0 || grown.BlockPosition.Count <= (world.Now + Player.ClockSlack - last) / period, "have so many obstacles grow");
        player.Insist(grown.BlockPosition.Values.All(obstacle => world.Tables.Get<RebirthBlockTableData>((int)obstacle.Id) is not null), "have this grow");
        // However old the time that the game names, at most one period stays open towards the next
        // growth, so unused periods don't pile up.
        ground.RebirthBlockTime = Math.Max(grown.RefreshTime, (world.Now - period) * 1000);
        foreach ((uint cell, Data.Grid obstacle) in grown.BlockPosition)
            if (player.Base.At(cell) is null) player.Base.Put(cell, obstacle.Id, obstacle.OnlyId);
        return null;
    }

    static bool IsRuin(Player player, Data.Grid thing) => player.World.Tables.Get<MapObjectTableData>((int)thing.Id) is { objectIdentification: RuinTag };
}
