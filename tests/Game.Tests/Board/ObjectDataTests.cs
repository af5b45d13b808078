/*
 * Checks the data behind a map object without any board: its kind, its timers and its exchange
 * with the server. The constructor installs small tables in which the id of a row ties an object
 * to its tap, harvest, time or death entry. It also sets the server clock to Start, and
 * Loop.Advance then moves time on in seconds. Objects are created from an id, usually filled by a
 * LoadEntityData method, and watched through events and remaining times.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public sealed class ObjectDataTests : GameTest
{
    /// <summary>
    /// Server time in milliseconds. Tap times are given in seconds, hence the division by 1000
    /// further down, while the other times here stay in milliseconds.
    /// </summary>
    const long Start = 1_700_000_000_000;

    /// <summary>
    /// Runs anew for each test, so tables and clock do not depend on what another test did. Tables
    /// that are not needed are given as empty lists.
    /// </summary>
    public ObjectDataTests()
    {
        TestTables.Use(
            (nameof(MapObjectTableData), """
                [{"id":1,"objectType":6001,"area":[1,2]}, {"id":2,"objectType":6001,"objectIdentification":64,"area":[1,1]},
                 {"id":3,"objectType":2101,"objectIdentification":1024}, {"id":4,"objectType":4701,"defensiveType":2},
                 {"id":5,"objectType":4301,"defensiveType":48}, {"id":600102,"objectType":6001,"initLock":true},
                 {"id":7009,"objectType":7009}, {"id":7010,"objectType":7010}, {"id":4601,"objectType":4601,"objectIdentification":1},
                 {"id":4503,"objectType":4503}, {"id":100601,"objectType":1006,"level":1}, {"id":100602,"objectType":1006,"level":2}]
                """),
            (nameof(TapEventTableData), """[{"id":1,"clickTimes":{"min":3,"max":3},"cooldown":{"min":60,"max":100},"cost":{"id":3,"count":1}}]"""),
            (nameof(HarvestEventTableData), """[{"id":2,"count":4,"chargeTime":50,"exhaustionDestroy":true}]"""),
            (nameof(TimeEventTableData),
                """[{"id":3,"chargeTime":30,"objectOutput":{"id":1,"count":2}},"""
                + """{"id":4,"chargeTime":20,"outputCount":{"min":0,"max":10},"resourcesOutput":1}]"""),
            (nameof(NaturalDeathTableData), """[{"id":600102,"liveTime":{"min":40,"max":40}},{"id":7009}]"""),
            (nameof(ItemUpgradeTableData), "[]"), (nameof(MapRuinsTableData), "[]"), (nameof(MonsterTableData), "[]"), (nameof(TowerTableData), "[]"),
            (nameof(MergeEventTableData), "[]"), (nameof(HouseTableData), "[]"), (nameof(DefendItemUpgradeTableData), "[]"));
        new SceneObject("Clock").Add<TimerMgr>();
        TimerMgr.ResetSeverTimestamp(Start, 0);
    }

    [Fact]
    public void An_object_knows_its_kind()
    {
        Assert.Equal((true, false), (new MapObjectGameData(7009).IsEggNest, new MapObjectGameData(7010).IsEggNest));
        Assert.Equal((true, false), (new MapObjectGameData(4601).IsRuins, new MapObjectGameData(4601).IsGuildEntrance));
        // The two rows differ in id and level alone: level 1 does not count as coins, level 2
        // does.
        Assert.Equal((false, true), (new MapObjectGameData(100601).IsGoldCoinProps, new MapObjectGameData(100602).IsGoldCoinProps));
        Assert.Equal((true, false), (new MapObjectGameData(5).IsSentryTower, new MapObjectGameData(5).IsShowAttackRange));
        Assert.Equal((true, 2), (new MapObjectGameData(4503).IsWallLink, new MapObjectGameData(4503).WallLinkDer));
        Assert.Equal((true, false), (new MapObjectGameData(3).IsHaveTimeEventBranchMiracle, new MapObjectGameData(3).IsCanFixOutFromDefensive));
        Assert.Equal((MapObjectStatus.Lock, true), (new MapObjectGameData(600102).ObjectStatus, new MapObjectGameData(600102).IsInitialLock));
        // Id 99 has no row. Such an object can still be made and falls back to no table data, an
        // area of (0, 0) and the normal status.
        MapObjectGameData unknown = new(99);
        Assert.Equal((null, new Point(0, 0), MapObjectStatus.Normal), (unknown.BasicTableData, unknown.Area, unknown.ObjectStatus));
    }

    [Fact]
    public void Taps_come_back_after_the_recharge_and_no_wrong_clock_makes_it_longer()
    {
        int recharged = 0;
        // The handler is static and shared by all objects; assigning it replaces whatever was
        // there before.
        MapObjectGameData.ClickOutputRechargeOverEvent = _ => recharged++;
        MapObjectGameData data = new(1);
        data.LoadEntityData_MergeScene(
            new() { Id = 1, OnlyId = 9, Status = Data.MapObjectStatus.Normal, Tap = new() { Count = 0, Time = Start / 1000 + 5000 } });
        // The remaining time is first taken over as sent, although the table allows a cooldown of
        // 100 seconds at most.
        Assert.Equal(5000, data.ClickOutputCooldownRemainTime);
        data.EnableGameData();
        // One second short of the table's maximum of 100, so nothing may have happened yet.
        Loop.Advance(99);
        Assert.Equal(0, recharged);
        data.DisableGameData();
        // Time goes on while the object is disabled: 99 + 5 = 104 seconds have passed, and the
        // recharge is due as soon as the timers run again.
        Loop.Advance(5);
        data.EnableGameData();
        // Enabling does not raise the event by itself; it comes with the next time that passes.
        Assert.Equal(0, recharged);
        Loop.Advance(0.2f);
        Assert.Equal(1, recharged);
        Assert.Equal(9, data.OnlyID);
    }

    [Fact]
    public void A_special_ball_ages_until_it_is_bought_and_never_in_the_hand()
    {
        List<MapObjectGameData> died = [];
        MapObjectGameData.OnSurvivalTimerOver += died.Add;
        MapObjectGameData sold = new(600102), aged = new(600102);
        sold.EnableGameData();
        aged.EnableGameData();
        // Both balls live 40 seconds and have 10 left here.
        Loop.Advance(30);
        sold.ObjectStatus = MapObjectStatus.Normal;
        sold.ClearSurvivalTime();
        aged.FreezeGameData();
        // Now 50 seconds old, yet neither has died: one has had its lifetime cleared, the other is
        // frozen.
        Loop.Advance(20);
        Assert.Equal((0, 0), (died.Count, sold.SurvivalRemainTime));
        aged.UnfreezeGameData();
        // The time in the hand did count. Freezing merely holds back the end, which follows at
        // once; otherwise 10 seconds would still be left.
        Loop.Advance(0.2f);
        Assert.Same(aged, Assert.Single(died));

        // Its row in the death table names no lifetime, so thawing it must not be taken for a
        // lifetime that has run out.
        MapObjectGameData immortal = new(7009);
        immortal.EnableGameData();
        immortal.FreezeGameData();
        immortal.UnfreezeGameData();
        Loop.Advance(1);
        Assert.Single(died);
    }

    [Fact]
    public void A_branch_miracle_gives_at_once_what_came_due_while_the_player_was_away()
    {
        MapObjectGameData early = new(3), late = new(3);
        List<MapObjectGameData> ready = [];
        // Both objects report to one list, which thereby keeps the order in which they became
        // ready.
        early.Event_BranchMiracleOutPutTimerOver = late.Event_BranchMiracleOutPutTimerOver = (data, _) => ready.Add(data);
        early.LoadEntityData_MergeScene(new() { Extend = new() { LastReceiveTime = Start - 10_000 } });
        // The charge takes 30 seconds. Ten have passed for the early one, which leaves 20, while
        // the late one has been due for 70.
        late.LoadEntityData_MergeScene(new() { Extend = new() { LastReceiveTime = Start - 100_000 } });
        Assert.Equal((false, true), (early.IsCanReveiveBranchMiracleReward(), late.IsCanReveiveBranchMiracleReward()));
        Loop.Advance(0.2f);
        Assert.Same(late, Assert.Single(ready));
        late.ReveiveBranchMiracleOutPutReward();
        // The early one's remaining 20 seconds are over now. The late one began a new charge of 30
        // when its reward was taken, so 30 - 21 = 9 are left.
        Loop.Advance(21);
        Assert.Equal([late, early], ready);
        Assert.Equal(9, late.GetBranchMiracleOutPutRemainTime(), 0.1f);
    }

    [Fact]
    public void A_mine_fills_up_to_its_amount()
    {
        MapObjectGameData mine = new(4);
        mine.LoadEntityData_DefensiveScene(new() { Count = 7, EndTime = Start + 15_000 });
        // With 15 of 20 seconds to go a quarter of the charge is done. That is 2.5 of the full 10,
        // on top of the 7 already there.
        Assert.Equal(9.5f, mine.ShowUIRemainCount());
        mine.EnableGameData();
        Loop.Advance(15.2f);
        // The mine stops at 10 and does not add a whole charge to the 7.
        Assert.Equal((10, true, false), (mine.RemainCount, mine.CanGainFixedOutPut, mine.IsHaveRemainOutput));
        Assert.Equal((1, 10), (mine.FixedOutPutArticle.id, mine.FixedOutPutArticle.count));
    }

    [Fact]
    public void The_server_gets_back_what_it_sent()
    {
        Data.MapObjectData sent = new()
        {
            Id = 1,
            OnlyId = 12,
            Status = Data.MapObjectStatus.Locked,
            Tap = new() { Count = 0, Time = Start / 1000 + 50 },
            Stock = new() { Data = { [1] = 5, [100601] = 2 } },
            Extend = new(),
        };
        MapObjectGameData data = new(1);
        data.LoadEntityData_MergeScene(sent);
        // One article is in stock already and grows from 2 to 3, the other is new.
        data.AddToStock([new(100601, 1), new(3, 4)]);
        // The sent message is brought up to date by hand and serves as the expected answer.
        // Comparing it whole shows any field that got lost on the way in or out.
        sent.Stock.Data[100601] = 3;
        sent.Stock.Data[3] = 4;
        Assert.Equal(sent, ComUtil.ConvertMapObjectGameDataToMapObjectData(data));
    }
}
