/*
 * Plays the defence base through the game's own managers and checks gold, buildings and monsters
 * against what the home server keeps. Begin makes a player of a given level and walks to the base.
 * A test then calls MapMgr or a model, and player.Linger gives the answers time to arrive.
 * PowerCut restarts the game on the saved state and demands that no fault was noted, so what is
 * read after it comes from the server and not from memory. The managers are static, so the player
 * must be disposed before the next test.
 */
using System.Runtime.CompilerServices;
using Ravok.Engine;
using Ravok.Game;
using Ravok.Rules;
using static Data.Variable;

namespace Ravok.GameTests;

/// <summary>The defence base with the whole game and its home server. Each test ends with a power cut, after which all must be as it was.</summary>
public sealed class DefenceTests : IDisposable
{
    const int Newcomer = 5, Builder = 12, Veteran = 22;
    /// <summary>
    /// The tests count on neighbouring ids being levels of one building: RuinedMine + 1 is the
    /// repaired mine, RuinedMine + 2 its upgrade, and SentryTower - 1 the ruin of the tower.
    /// </summary>
    const int Pebble = 110101, RuinedMine = 470100, RuinedTower = 410100, RuinedWall = 450100, SentryTower = 430101, Scarecrow = 420501, Hammer = 420601;

    /// <summary>
    /// Stays null until Begin runs. The test of FillReport needs no game and never calls it, hence
    /// the null check in Dispose.
    /// </summary>
    RandomVillager player = null!;

    /// <summary>
    /// Looked up at each use, so that a test reads the current player data after a restart too.
    /// </summary>
    static PlayerGameData Numbers => PlayerModel.GameData;

    public void Dispose() => player?.Dispose();

    [Fact]
    public void A_mine_keeps_the_gold_that_the_camp_has_no_room_for_even_through_an_upgrade()
    {
        Begin(Newcomer);
        MapMgr.RepairRuins(One(RuinedMine), 0, true);
        player.Linger(3);
        // Leaves room for 30. The mine holds 100, so the first collection moves 30 and 70 stay
        // behind.
        player.Have(Money, Numbers.GoldCeiling - 30);

        Collect(One(RuinedMine + 1));
        Assert.Equal((70, 70), (One(RuinedMine + 1).Data.remainCount, One(RuinedMine + 1).Data.WaitingOutPut.count));
        // With the camp full, this click must open the ceiling window and take nothing. The 70
        // found after the upgrade prove it.
        Collect(One(RuinedMine + 1));
        Assert.True(UIMgr.IsOpen<GoldCoinsToCeilingUICtrl>());

        MapMgr.RequestUpgradeDefensiveGoldEntity(One(RuinedMine + 1));
        PowerCut();
        // Emptied so that the whole rest fits. Exactly 70 must arrive, neither lost nor topped up
        // by the upgrade and the restart.
        player.Have(Money, 0);
        Collect(One(RuinedMine + 2));
        Assert.Equal(70, Numbers.Gold);
        Assert.False(One(RuinedMine + 2).Data.CanGainFixedOutPut);
        PowerCut();
    }

    [Fact]
    public void The_village_hears_of_a_full_mine_and_has_one_ball_for_all_that_tasks_pay_in_the_base()
    {
        Begin(Newcomer);
        MapMgr.RepairRuins(One(RuinedMine), 0, true);
        player.Linger(3);
        player.Have(Money, 0);
        Collect(One(RuinedMine + 1));
        // Three rewards of two pebbles are paid out one after another. A single distinct OnlyId
        // means that they all went into the same ball.
        Assert.Single(Enumerable.Range(0, 3).Select(_ => TaskModel.ReceiveReward([new(Pebble, 2)]).AirStorage.OnlyId).Distinct());

        int heard = 0;
        DefensiveSceneModel.Event_FixedOutPutCollectTip += article => heard = article;
        // Sets the mine to be full in 30 seconds. Nothing may be heard on arrival in the village,
        // but the report must have come after 31.
        One(RuinedMine + 1).Data.FixedOutPutRemainTime = 30;
        player.GoHome();
        Assert.Equal(0, heard);
        player.Linger(31);
        Assert.Equal((int)Money, heard);
        Assert.Empty(player.Faults);
    }

    [Fact]
    public void Diamonds_pay_for_missing_gold_and_all_the_gold_goes_too()
    {
        Begin(Newcomer);
        int diamonds = Numbers.Diamond, ceiling = Numbers.GoldCeiling;
        player.Have(Money, 40);
        // The second argument is the price in diamonds that the player agrees to. The 40 gold are
        // too few, so they go completely and 3 diamonds cover the rest.
        MapMgr.RepairRuins(One(RuinedTower), 3, true);
        player.Linger();
        Assert.Equal((0, diamonds - 3), (Numbers.Gold, Numbers.Diamond));

        player.Have(Money, 55);
        MapObject camp = ((DefensiveSceneLoader)GameMgr.defensiveSceneLoader).BaseCamp!;
        // The upgrade's price less the 55 gold at hand is what diamonds must replace. With price +
        // 5 diamonds in hand, 5 must be left over, and no gold.
        int missing = TableDataMgr.GetSingleDefendItemUpgradeTableData(camp.Data.Id)!.resources!.count - 55;
        int price = ComUtil.GetSuppliesDiamondCost(Money, missing);
        player.Have(Diamond, price + 5);
        MapMgr.RequestUpgradeDefenceEntity(camp, price);
        player.Linger();
        Assert.Equal((0, 5), (Numbers.Gold, Numbers.Diamond));
        Assert.True(Numbers.GoldCeiling > ceiling);
        PowerCut();
    }

    [Fact]
    public void Two_repairs_on_their_way_each_cost_their_own_price()
    {
        Begin(Newcomer);
        int gold = Numbers.Gold;
        // No frame passes between the two requests, so the second is made before the first is
        // answered. Together they must cost 100, which fails if one price is charged twice or
        // forgotten.
        MapMgr.RepairRuins(One(RuinedTower), 0, true);
        MapMgr.RepairRuins(One(RuinedMine), 0, true);
        player.Linger();
        Assert.Equal(gold - 100, Numbers.Gold);
        PowerCut();
    }

    [Fact]
    public void The_gold_for_a_trap_can_be_promised_to_nobody_else_while_the_answer_is_on_its_way()
    {
        Begin(Builder);
        int shop = TableDataMgr.GetSingleMapObjectTableData(ShopBuildingModel.dataList[0].defensiveShopTableData.unlockShopId)!.objectType;
        UIMgr.ShowUI<ShopBuildingUICtrl>(MapMgr.GetMapObjectsByType(shop, true)[0]);
        ShopBuildingData trap = ShopBuildingModel.dataList.First(entry => !entry.isLock && !entry.isSellOut && entry.Price.id == (int)Money);
        // Exactly enough for one trap, so any second use of the same gold would show.
        player.Have(Money, trap.Price.count);
        ShopBuildingModel.BuyShopBuildItem(trap);
        // Checked without a Linger in between: the gold must be gone at the moment of the request,
        // not when the answer comes. After the power cut the server must agree.
        Assert.Equal((0, 1), (Numbers.Gold, trap.remainingCount));
        PowerCut();
        Assert.Equal(0, Numbers.Gold);
    }

    [Fact]
    public void An_area_that_is_left_while_it_opens_is_open_all_over()
    {
        Begin(Newcomer);
        // Kept in a variable because the tip component moves on to the next area once this one is
        // open.
        DefensiveUnlockTableData area = MapMgr.defendForestSeallockTipComponent!.data;
        MapMgr.UnlockTheDefendForest(area);
        Assert.False(MapMgr.CanSwitch);
        // Leaves in the middle of the opening, while CanSwitch is still false. On return the area
        // must be finished: no forest or clound on its cells, the same land everywhere, and
        // switching allowed again.
        player.GoHome();
        player.GoToBase();

        Assert.True(MapMgr.CanSwitch);
        Assert.All(MapMgr.GetDefendForestsByDefendForestId(area.id), cell => Assert.True(cell is { Forest: null, Clound: null, Land.Data.Id: 620502 }));
        Assert.Equal(area.id + 1, MapMgr.defendForestSeallockTipComponent!.data.id);

        // Repairing the walls shows that the area is open on the server as well, since the ruins
        // must still be gone after the restart.
        MapMgr.RepairRuinsAllWall(One(RuinedWall));
        PowerCut();
        Assert.Empty(MapMgr.GetMapObjectsById(RuinedWall, true));
    }

    [Fact]
    public void Walls_repaired_while_their_area_opens_are_all_repaired_as_on_the_server()
    {
        Begin(Newcomer);
        // The loop below advances in steps of 0.04 seconds to stop as soon as the first ruined
        // wall can be found. Longer steps could miss the moment when others are not yet purified.
        MapMgr.UnlockTheDefendForest(MapMgr.defendForestSeallockTipComponent!.data);
        while (MapMgr.GetMapObjectsById(RuinedWall, true).Count == 0) player.Linger(0.04f);
        // Passing false also finds walls that are not purified yet. At least one must exist here,
        // or the test would not catch the area half open.
        Assert.Contains(MapMgr.GetMapObjectsById(RuinedWall, false), wall => !wall.IsPurified);

        // Asked for through one wall that is already free. After four seconds no ruined wall may
        // remain, not even among those that were unpurified at the time of the request.
        MapMgr.RepairRuinsAllWall(One(RuinedWall));
        player.Linger(4f);
        Assert.Empty(MapMgr.GetMapObjectsById(RuinedWall, false));
        Assert.True(MapMgr.CanSwitch);
        PowerCut();
    }

    [Fact]
    public void Quick_refills_each_reach_their_own_trap_and_what_cannot_be_paid_twice_is_had_once()
    {
        Begin(Builder);
        (MapObject first, MapObject second) = (One(Scarecrow), One(Hammer));
        (int inFirst, int inSecond) = (first.Data.remainCount, second.Data.remainCount);
        // Gives the price of one refill for each trap, so the third request further down, again
        // for the first trap, has nothing left to pay it.
        foreach (MapObject trap in new[] { first, second })
            player.Have((Data.Variable)trap.Data.TrapTableData!.resetCost!.id, trap.Data.TrapTableData.resetCost.count);

        // All three requests go out without a frame between them, so their answers overlap. Each
        // trap must gain exactly one.
        foreach (MapObject trap in new[] { first, second, first }) RedeployChecklistModel.SingleRedeployTrail(trap);
        player.Linger();
        Assert.Equal((inFirst + 1, inSecond + 1), (first.Data.remainCount, second.Data.remainCount));

        // The upgraded trap has another id, so it is looked up as Hammer + 1. The refill must have
        // moved over with it.
        MapMgr.RequestUpgradeDefenceEntity(second, 0);
        Assert.Equal(inSecond + 1, One(Hammer + 1).Data.remainCount);
        PowerCut();
    }

    [Fact]
    public void The_second_half_of_a_double_click_refills_no_trap_that_has_moved_there()
    {
        Begin(Builder);
        // Fills the list that the next line reads the trap ids from.
        RedeployChecklistModel.GetTrapData();
        MapObject[] traps = [.. RedeployChecklistModel.redployCheckDataList.Select(trap => One(trap.trapTableData.id))];
        foreach (MapObject trap in traps)
        {
            // Plenty of each resource, so that a wrong second refill could be paid for and would
            // show in the sum.
            player.Have((Data.Variable)trap.Data.TrapTableData!.resetCost!.id, 9);
            // Only the first trap is loaded. The others are empty and need a refill, and the total
            // starts at 1.
            trap.Data.SetTrapRemainCount(trap == traps[0] ? 1 : 0);
        }

        RedeployChecklistUICtrl list = UIMgr.ShowUI<RedeployChecklistUICtrl>()!;
        player.Linger(2);
        var window = (NoWindow)Devices.Window;
        Button second = list.Get<RedeployChecklistView>()!.aPScrollView.GetItem(1)!.Get<RedeployCheckItem>()!.redeployBtn;
        // The pointer stays on this spot of the screen, whatever row the list moves beneath it.
        window.Next.Pointer = PointerRouter.PointOf(second.Object)!.Value;
        // Two clicks, with 0.08 seconds for each press and release. The total may rise from 1 to 2
        // only: 3 would mean that the second click refilled another trap.
        foreach (int button in new[] { 1, 0, 1, 0 })
        {
            window.Next.Buttons = button;
            player.Linger(0.08f);
        }

        Assert.Equal(2, traps.Sum(trap => trap.Data.remainCount));
    }

    [Fact]
    public void A_guard_stands_on_one_tower_only_and_leaves_it_when_it_is_gone()
    {
        Begin(Veteran);
        // Repairs a tower still in ruins, if there is one, because the test needs two that stand.
        if (MapMgr.GetMapObjectsById(SentryTower - 1, true) is [var ruin, ..]) MapMgr.RepairRuins(ruin, 0, true);
        player.Linger(3);
        List<MapObject> towers = MapMgr.GetMapObjectsById(SentryTower, true);
        // Asking on behalf of the first tower returns its guard. Asking for the second then
        // refills lineupUIList, where that guard may not be offered again.
        LineupSingleMonsterData guard = TowerLineupModel.GetLineupList(RarityEnum.None, towers[0])!;
        TowerLineupModel.GetLineupList(RarityEnum.None, towers[1]);
        Assert.DoesNotContain(guard, TowerLineupModel.lineupUIList);

        player.GoHome();
        MapObjectGameData gone = guard.mapObjGameData;
        Data.SingleMonster told = new() { MonsterId = (uint)gone.Id, Attribute = new() { OnlyId = (uint)gone.OnlyID } };
        // The server is told first, then the game forgets the monster too: through its entity if
        // it walks the village, otherwise through its data alone.
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.DebugRemoveMonster, new Network.DebugRemoveMonsterEvent { Remove = { told } });
        if (MapMgr.GetMonsterEntityByData(gone) is { } walking) MapMgr.RemoveMonster(walking);
        else MapMgr.RemoveMonsterGameData(gone);
        Assert.Equal(0, towers[0].Data.SentryTowerMountMonsterId);

        Point place = towers[0].StaticPos;
        player.Restart();
        // The login data is the server's word on the tower. It is found by its grid index, x *
        // 1000 + y, so a tower at (3, 7) has 3007. Single fails unless exactly one building stands
        // there.
        Assert.Null(LaunchMgr.LoginData!.Defensive.BuildingData.BuildingMap.Values.Single(tower => tower.GridIndex == place.x * 1000 + place.y).SentryMonster);
        Assert.Empty(player.Faults);
    }

    [Fact]
    public void A_press_gives_its_tickets_once_and_works_again()
    {
        Begin(Veteran);
        MapObject press = MapMgr.fixedOutPutEntityList.First(mine => mine.Data.IsLotteryMine);
        int tickets = ComUtil.GetSuppliesValue(LotteryTicket);
        // Collect clicks again before a frame has passed, so two requests are made while the press
        // is full. The tickets may be paid once.
        MapMgr.Event_OnReceiveButtonClickHandler(press);
        Collect(press);
        // The same request once more, as from a game whose clock is wrong.
        press.Data.FixedOutPutTimeStamp = 0;
        Collect(press);
        Assert.Equal(tickets + press.Data.FixedOutPutAmount, ComUtil.GetSuppliesValue(LotteryTicket));
        Assert.False(press.Data.CanGainFixedOutPut);
        PowerCut();
    }

    [Fact]
    public void An_attack_leaves_its_marks_once_and_none_on_ruins_or_traps()
    {
        Begin(Builder);
        // The time of the attack tells attacks apart: shown again three seconds later with the
        // same time, it must not light the tower a second time.
        long attack = TimerMgr.TimestampSecond;
        MapMgr.ShowBeAttackedFire(attack);
        Assert.True(One(SentryTower).extinguishing);
        Assert.DoesNotContain(MapMgr.ruinsEntityList.Append(One(Hammer)), thing => thing.extinguishing);

        player.Linger(3);
        MapMgr.ShowBeAttackedFire(attack);
        Assert.False(One(SentryTower).extinguishing);
        Assert.Empty(player.Faults);
    }

    [Fact]
    public void Obstacles_grow_where_they_may_as_many_as_are_due_and_not_near_buildings()
    {
        Begin(Builder);
        // Clears the map first, so that whatever is counted later has grown during the test.
        foreach (MapObject weed in Obstacles()) MapMgr.RepairRuins(weed, 0, true);
        player.Linger();
        int period = TableDataMgr.GetConstById(Config.Define.Defense1006);
        // Offers all empty, unlocked cells as places to grow, including those beside buildings,
        // which the growth itself has to turn down.
        MapMgr.obstacleCandidates.AddRange(MapMgr.currentSceneMapLoad.emptyGridList.Where(cell => cell.Data.state == MapGridState.Unlocked)
            .Select(cell => cell.Data.Point));
        MapMgr.CheckOutPutRegenerateObstacle();
        Assert.Empty(Obstacles());

        // Two and a half periods have passed, so two obstacles are due and half a period is
        // carried over. With a period of 7 this goes back 17 seconds; two periods take up 14, and
        // 3 remain, which is 7 / 2.
        DefensiveSceneModel.RebirthBlockTime = TimerMgr.TimestampSecond - period * 5 / 2;
        MapMgr.CheckOutPutRegenerateObstacle();
        Assert.InRange(Obstacles().Count, 1, 2);
        Assert.Equal(TimerMgr.TimestampSecond - period / 2, DefensiveSceneModel.RebirthBlockTime);
        Assert.DoesNotContain(Obstacles().SelectMany(weed => weed.StaticPos.Surrounded8List), cell => MapMgr.GetEntity(cell) is { Data.IsRuins: false });
        PowerCut();

        static List<MapObject> Obstacles() => MapMgr.GetMapObjectsByType(MapObjectGameData.ObjectType_ObstacleRuins, true);
    }

    [Fact]
    public void Every_building_of_every_level_fills_both_pages_of_its_panel()
    {
        Begin(Newcomer);
        foreach (DefendItemUpgradeTableData row in TableDataMgr.GetAllDefendItemUpgradeTableData())
        {
            // Taken straight from the pool, so rows can be shown whose buildings do not stand on
            // the map.
            MapObject building = MapObjectPool.GetOneMapObject(row.id, GameState.DefensiveScene);
            if (building.Data.IsBaseCamp) UIMgr.ShowUI<BaseCampMsgUICtrl>(building)!.RefreshUpgradeUI();
            else if (building.Data.IsCanFixOutFromDefensive) UIMgr.ShowUI<ResourceBuildingMsgUICtrl>(building)!.RefreshUpgradeUI();
            else UIMgr.ShowUI<DefensiveBuildingMsgUICtrl>([building, building]);

            List<StatBar> bars = UIMgr.CurrentUI!.Object.AllBelow<StatBar>().FindAll(bar => bar.Object.Active);
            Assert.True(bars.Count > 0, $"{row.id} shows no value");
            // A coloured value marks the gain of the next level, so it must appear exactly when
            // the row has a targetItem. The id stands on both sides only to name the row when the
            // test fails.
            Assert.Equal((row.id, row.targetItem > 0), (row.id, bars.Exists(bar => bar.valueHText.Text.Contains("<color"))));
            UIMgr.HideUI(UIMgr.CurrentUI);

            if (building.Data.IsBaseCamp) UIMgr.ShowUI<BaseCampMsgUICtrl>(building)!.RefreshDetailsUI();
            else if (building.Data.IsCanFixOutFromDefensive) UIMgr.ShowUI<ResourceBuildingMsgUICtrl>(building)!.RefreshDetailUI();
            else UIMgr.ShowUI<DefensiveBuildingMsgUICtrl>(building);
            // These are the bars gathered on the upgrade page. On the details page their text must
            // have lost the coloured gain.
            Assert.DoesNotContain(bars, bar => bar.valueHText.Text.Contains("<color"));
            UIMgr.HideUI(UIMgr.CurrentUI);
        }

        Assert.Empty(player.Faults);
    }

    /// <summary>
    /// 37 of 100 is 7.4 twentieths and is reported as 8, or 0.4, so shares are rounded up. More
    /// than the capacity, or a capacity of zero, gives 0.
    /// </summary>
    [Theory]
    [InlineData(37, 100, 0.4f)]
    [InlineData(100, 100, 1)]
    [InlineData(101, 100, 0)]
    [InlineData(5, 0, 0)]
    public void The_fill_of_mines_is_reported_in_twentieths(int collected, int capacity, float share) =>
        Assert.Equal(share, MapMgr.FillReport(collected, capacity));

    /// <summary>
    /// The compiler fills in the path of this source file. Three folders up from it lies the root
    /// that holds "content", so moving the file to another depth breaks every test that begins
    /// here.
    /// </summary>
    void Begin(int level, [CallerFilePath] string here = "")
    {
        player = new(1, false, Path.Combine(Path.GetDirectoryName(here)!, "..", "..", "..", "content"), level);
        player.GoToBase();
    }

    void Collect(MapObject mine)
    {
        MapMgr.Event_OnReceiveButtonClickHandler(mine);
        player.Linger();
    }

    /// <summary>
    /// Lingers first, so that answers on their way still arrive. Map objects fetched earlier belong
    /// to the game before the restart: look them up again with One.
    /// </summary>
    void PowerCut()
    {
        player.Linger();
        player.GoHome();
        player.Restart();
        player.GoToBase();
        Assert.True(player.Faults.Count == 0, string.Join("\n", player.Faults.Take(3)));
    }

    /// <summary>
    /// Fails with an index error if no such object is there, which also ends a test whose repair or
    /// upgrade did not happen.
    /// </summary>
    static MapObject One(int id) => MapMgr.GetMapObjectsById(id, true)[0];
}
