/*
 * Lets the villager look after his defence base. VisitBase goes there, draws eight deeds by
 * chance, compares supplies after each and goes home. A deed picks something suitable, checks the
 * price where there is one, makes the request and returns a short name for what came of it.
 * SeeBase writes down the state of the base, cell by cell.
 */
using Ravok.Engine;
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.GameTests;

// Now and then he looks after his defence base.
sealed partial class RandomVillager
{
    const int DeedsOfAVisit = 8;

    static IEnumerable<MapObject> BaseObjects =>
        GameMgr.defensiveSceneLoader.entityDict.Values.SelectMany(ofOneId => ofOneId.Values).Where(thing => thing.IsPurified);

    /// <summary>Leaves without waiting: scaffolding may still stand, and trees fall.</summary>
    [Operation(6)]
    string VisitBase()
    {
        if (!MapMgr.CanSwitch) return "no way to the base";
        // Entries that stand twice are drawn twice as often: repairing, upgrading, moving and
        // raids have two chances in twelve each, the others one.
        Func<string>[] deeds =
        [
            RepairRuin, RepairRuin, UpgradeBuilding, UpgradeBuilding, MoveBuilding, MoveBuilding, EmptyMine, PostGuard, RefillTrap, OpenArea,
            SufferRaid, SufferRaid,
        ];
        GoToBase();
        for (int i = 0; i < DeedsOfAVisit; i++)
        {
            string what = $"base: {deeds[chance.Next(deeds.Length)]()}";
            // Counted by outcome, so "base: no ruin" and "base: repair" are separate keys.
            done[what] = done.GetValueOrDefault(what) + 1;
            Pass(pace);
            CompareSupplies(what);
            while (UIMgr.CurrentUI is { } window and not DefensiveSceneUICtrl) UIMgr.HideUI(window);
        }

        GoHome();
        return "visit the base";
    }

    public void GoHome()
    {
        GameMgr.InMergeScene();
        Until(IsHome);
    }

    /// <summary>Time passes and all answers come; then game and server must count the same.</summary>
    public void Linger(float seconds = 0.2f)
    {
        // The second value is 0.04 up to 4 s and a hundredth of the time beyond, so 10 s give 0.1.
        Pass(seconds, Math.Max(0.04f, seconds / 100));
        CompareSupplies($"{seconds} s");
    }

    /// <summary>Game and server agree that he has so much of a supply.</summary>
    public void Have(Data.Variable supply, int count)
    {
        // Negative when he has too much: 50 wanted and 80 there gives -30. It is worked out from
        // the game's count alone, so game and server must agree beforehand.
        int more = count - ComUtil.GetSuppliesValue(supply);
        // The server gets the same change as the game; done on one side only, the next comparison
        // would find a difference.
        server.World.Change(() => server.World.Players.Find((uint)PlayerModel.AccountData.userId)!.Change(supply, more));
        ComUtil.ModifySupplies(supply, more, false);
    }

    public void GoToBase()
    {
        GameMgr.InDefensiveScnene();
        Until(() => !MapMgr.IsBoardLeft && !UIMgr.IsOpen<GameSceneLoadingUI>());
    }

    string RepairRuin()
    {
        if (Pick(MapMgr.ruinsEntityList.Where(ruin => ruin.IsPurified)) is not { } ruin) return "no ruin";
        if (DiamondsFor(MapMgr.RepairCostOf(ruin.Data)) is not { } diamonds) return "too dear";
        // Asked before the request, so that the name of the deed rests on the ruin as it was.
        bool isObstacle = SemicircleComponentUI.IsObstacle(ruin.Data);
        if (ruin.Data.ObjectType == MapObjectGameData.WALL_TYPE) MapMgr.RepairRuinsAllWall(ruin);
        else MapMgr.RepairRuins(ruin, diamonds, true);
        return isObstacle ? "clear" : "repair";
    }

    string UpgradeBuilding()
    {
        if (Pick(BaseObjects.Where(thing => thing is { Data.IsCanLevelUpDefence: true, upgrading: false })) is not { } building) return "no building";
        DefendItemUpgradeTableData row = TableDataMgr.GetSingleDefendItemUpgradeTableData(building.Data.Id)!;
        // The price is worked out only when the power suffices; diamonds is set from here on.
        if (!MapMgr.HasPowerFor(row) || DiamondsFor(row.resources!) is not { } diamonds) return "too dear";
        if (building.Data.IsGoldMine) MapMgr.RequestUpgradeDefensiveGoldEntity(building);
        else MapMgr.RequestUpgradeDefenceEntity(building, diamonds);
        return diamonds > 0 ? "upgrade with diamonds" : "upgrade";
    }

    string MoveBuilding()
    {
        if (Pick(BaseObjects.Where(thing => thing.CanDrag)) is not { } building) return "no building";
        // Up to four cells either way on both axes. The target is not checked, so it may be taken,
        // off the land or the old place itself.
        Drag(building, building.StaticPos + new Point(chance.Next(-4, 5), chance.Next(-4, 5)));
        return "move";
    }

    string EmptyMine()
    {
        if (Pick(MapMgr.fixedOutPutEntityList.Where(mine => mine.Data.CanGainFixedOutPut)) is not { } full) return "no full mine";
        MapMgr.Event_OnReceiveButtonClickHandler(full);
        return "collect";
    }

    string PostGuard()
    {
        if (Pick(BaseObjects.Where(thing => thing.Data.IsSentryTower)) is not { } tower) return "no sentry tower";
        LineupSingleMonsterData? old = TowerLineupModel.GetLineupList(RarityEnum.None, tower);
        // The upper bound is exclusive, so -1 stands for dismissing and the rest are places in the
        // list. With an empty list only -1 can come up.
        int choice = chance.Next(-1, TowerLineupModel.lineupUIList.Count);
        if (choice < 0) TowerLineupModel.NextBattleMonsterToTower(tower, old, sendServer: true);
        else TowerLineupModel.LineUpMonsterToTower(TowerLineupModel.lineupUIList[choice], tower, old);
        return choice < 0 ? "dismiss the guard" : "post a guard";
    }

    /// <summary>Sometimes twice, before the first answer has come.</summary>
    string RefillTrap()
    {
        RedeployChecklistModel.GetTrapData();
        // Takes the first trap with room, and only if it has a price for refilling.
        if (RedeployChecklistModel.WithRoom() is not [{ trapTableData.resetCost: { } cost } trap, ..]) return "no trap";
        if (DiamondsFor(cost) is not { } diamonds) return "too dear";
        // No more than he owns: at a price of 100 with 60 in store, 60 are spent and diamonds pay
        // for the other 40.
        Article spent = new(cost.id, Math.Min(cost.count, ComUtil.GetSuppliesValue((Data.Variable)cost.id)));
        for (int i = chance.Next(1, 3); i > 0; i--) RedeployChecklistModel.DeployTrapForServer([trap], diamonds, [spent]);
        return "refill";
    }

    string OpenArea()
    {
        // Power equal to what the sign demands is enough.
        if (MapMgr.defendForestSeallockTipComponent is not { Object.Active: true } sign || sign.data.monsterPower > MyMonsterModel.monsterPower)
            return "area stays closed";
        sign.OnUnLockStateButtonClick();
        return "open an area";
    }

    /// <summary>What the missing part of a price costs; null when he cannot pay that either.</summary>
    static int? DiamondsFor(Article cost)
    {
        int missing = cost.count - ComUtil.GetSuppliesValue((Data.Variable)cost.id);
        int diamonds = missing > 0 ? ComUtil.GetSuppliesDiamondCost((Data.Variable)cost.id, missing) : 0;
        // Zero means that he can pay without diamonds. A missing part whose price in diamonds
        // comes out as 0 counts as not for sale and gives null, as does a price above his
        // diamonds.
        return diamonds <= PlayerModel.GameData.Diamond && (missing <= 0 || diamonds > 0) ? diamonds : null;
    }

    /// <summary>Rings of wall come with their buildings and are not kept; a single wall may be as strong as the ring that it stands in.</summary>
    [Sight]
    static void SeeBase(Dictionary<string, Value> seen)
    {
        foreach (MapObject thing in BaseObjects.Where(thing => !thing.Data.IsWall))
        {
            (string cell, MapObjectGameData data) = ($"base {thing.StaticPos}", thing.Data);
            seen[cell] = new($"{data.Id}#{data.OnlyID}");
            if (data.TrapTableData is not null) seen[$"{cell}{TrapCharges}"] = data.remainCount;
            if (data.IsCanFixOutFromDefensive) seen[$"{cell} output"] = Ends(data.FixedOutPutTimeStamp);
            if (!data.IsSentryTower) continue;
            // Guards are monsters of the home board, so the tower's two ids are looked up there; 0
            // stands for no guard.
            MapObjectGameData? guard =
                GameMgr.mergeSceneLoader.GetMapObjecGameDatatByIdAndOnlyId(data.SentryTowerMountMonsterId, data.SentryTowerMountMonsterOnlyId);
            seen[$"{cell} guard"] = guard?.OnlyID ?? 0;
        }

        // Land is recorded for each cell, also where nothing stands; without land the text ends
        // after the state.
        foreach (MapGrid cell in GameMgr.defensiveSceneLoader.mapGrids!) seen[$"base land {cell.Data.Point}"] = new($"{cell.Data.state} {cell.Land?.Data.Id}");
    }
}
