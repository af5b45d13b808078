/*
 * Checks how a player's numbers move: experience, gold, action points and their recovery over
 * time. A test loads a player through LogIn, changes him with ComUtil.ModifySupplies or lets time
 * pass, and then reads PlayerModel.GameData. Loop.Advance lets the game run through the time,
 * while Clock.Leap jumps over it as a sleeping machine does. All of this works on static state, so
 * LogIn has to come before the changes.
 */
using Ravok.Engine;
using Ravok.Game;
using static Data.Variable;

namespace Ravok.GameTests;

public sealed class PlayerNumbersTests : GameTest
{
    static PlayerGameData Player => PlayerModel.GameData;

    public PlayerNumbersTests()
    {
        GameConfig.Config = Program.Config;
        TestTables.Use(TestTables.Levels, TestTables.Crowns);
        // Recovery hangs on timers, so their manager has to be in the scene before time is
        // advanced.
        new SceneObject("Timers").Add<TimerMgr>();
        TimerMgr.ResetSeverTimestamp(1_000_000_000, 0);
    }

    [Fact]
    public void Experience_across_two_levels_tells_each_step_and_grants_the_rewards_once()
    {
        // 50 + 260 is 310 experience. The two steps to level 3 use up 300 of it and leave 10.
        LogIn(level: 1, exp: 50, ap: 12, restoreTime: 0);
        List<string> told = [];
        Player.Event_OnLevelChanged += one => told.Add($"level {Player.Level} by {one}");
        Player.Event_OnExpChanged += change => told.Add($"exp {change}");
        Player.Event_OnLevelChangedOnce += levels => told.Add($"levels {levels}");
        Player.Event_OnDiamondChanged += change => told.Add($"diamond {change}");
        Player.Event_OnGoldChanged += (change, _) => told.Add($"gold {change}");

        ComUtil.ModifySupplies(Exp, 260, false);

        // The order is part of the rule: first each step, then the experience, then the sum of
        // levels. The rewards of both levels follow in one change for each currency.
        Assert.Equal(["level 2 by 1", "level 3 by 1", "exp 260", "levels 2", "diamond 11", "gold 7"], told);
        Assert.Equal((3, 10), (Player.Level, Player.Exp));
        // There is no level after 3, so the experience stops at 300 and the rest is lost.
        ComUtil.ModifySupplies(Exp, 5_000, false);
        Assert.Equal((3, 300), (Player.Level, Player.Exp));
    }

    /// <summary>
    /// The limit is 1000, and the result says whether the whole change went in. Above the limit,
    /// spending takes its full amount: 1200 - 100 leaves 1100 and isn't cut to 1000. A loss greater
    /// than the gold stops at 0 and still returns true.
    /// </summary>
    [Theory]
    [InlineData(950, 100, true, false, 1000)]
    [InlineData(950, 100, false, true, 1050)]
    [InlineData(950, 50, true, true, 1000)]
    [InlineData(1000, 1, true, false, 1000)]
    [InlineData(1200, -100, true, true, 1100)]
    [InlineData(50, -100, true, true, 0)]
    public void Gold_stops_at_its_ceiling_when_asked_to(int gold, int change, bool ceiling, bool all, int left)
    {
        LogIn(gold: gold);
        Assert.Equal(all, ComUtil.ModifySupplies(Money, change, ceiling));
        Assert.Equal(left, Player.Gold);
    }

    [Fact]
    public void Supplies_that_nobody_counts_stay_and_say_so()
    {
        LogIn();
        bool changed = false;
        PlayerModel.Event_OnSuppliesChanged += () => changed = true;

        // These have no counter, yet the call returns true. Callers therefore can't take true as
        // proof that something changed.
        foreach (Data.Variable nothing in (Data.Variable[])[Nil, ActivityPoints, GuildCurrency, Max, (Data.Variable)2])
            Assert.True(ComUtil.ModifySupplies(nothing, 5, true));
        // A change of zero must not raise the event either.
        ComUtil.ModifySupplies(Brick, 0, true);

        Assert.False(changed);
        Assert.Contains(Console, line => line.Contains("使用了暂未使用得物资：ActivityPoints"));
        Assert.True(ComUtil.IsSupplies(0) && ComUtil.IsSupplies(60));
        Assert.False(ComUtil.IsSupplies(2) || ComUtil.IsSupplies(600601));
        // The contest's points are kept by MergeContestModel and not in the player's data, so this
        // one needs a database and contest data first.
        LocalDBMgr.InitializeDB("contest");
        LocalDBMgr.Enable();
        MergeContestModel.serverContestData = new() { UserData = new() };
        ComUtil.ModifySupplies(MergeCompetitionPoints, 5, true);
        Assert.Equal(5, MergeContestModel.CurrentPlayerMergeScore);
    }

    /// <summary>A period is 60 s; the server's last recovery lies so many seconds back.</summary>
    [Theory]
    [InlineData(150, 30)]
    [InlineData(60, 60)]
    [InlineData(-20, 80)]
    public void Recovery_goes_on_in_the_servers_rhythm(int secondsAgo, int next)
    {
        // 150 s ago means two whole periods and 30 s, so the next point is due in 30 s. The two
        // periods aren't added to the 5 points from the login. A recovery 20 s in the future makes
        // the wait 60 + 20 = 80 s.
        LogIn(ap: 5, restoreTime: TimerMgr.TimestampSecond - secondsAgo);
        Loop.Advance(next - 1);
        Assert.Equal(5, Player.ActionPower);
        // One second before the point is due, RemainTime has to be about 1.
        Assert.Equal(next, Player.actionPowerTimeFormData.RemainTime + next - 1, 0.1f);
    }

    [Fact]
    public void The_timer_runs_exactly_while_action_points_are_below_their_ceiling()
    {
        LogIn(ap: 10);
        bool Runs() => Player.actionPowerTimeFormData.IsOpen;

        ComUtil.ModifySupplies(Ap, 20, false);
        Assert.Equal((30, false), (Player.ActionPower, Runs()));
        // The points are at 30 with a ceiling of 10. An addition under the ceiling gives nothing
        // here, but doesn't cut them down either; the -20 that follows ends at exactly 10 and
        // proves both.
        ComUtil.ModifySupplies(Ap, 1, true);
        ComUtil.ModifySupplies(Ap, -20, true);
        Assert.Equal((10, false), (Player.ActionPower, Runs()));
        ComUtil.ModifySupplies(Ap, -1, true);
        Assert.Equal((9, true), (Player.ActionPower, Runs()));
        // Only one of the five points fits below the ceiling, and reaching it stops the timer.
        ComUtil.ModifySupplies(Ap, 5, true);
        Assert.Equal((10, false), (Player.ActionPower, Runs()));

        // The crown's next level raises the ceiling from 10 to 15. The 10 points are now below it,
        // so the timer has to start without any change to the points themselves.
        ComUtil.ModifySupplies(CrownExp, 35, false);
        Assert.Equal((2, 5), (Player.CrownLevel, Player.CrownExp));
        Assert.Equal((15, true), (Player.ActionPowerCeiling, Runs()));
    }

    [Fact]
    public void A_month_card_makes_room_that_begins_to_fill_at_once()
    {
        new PlayerModel().Initialize();
        LogIn(ap: 10);
        MonthCardModel.AddMonthCardDays(30);
        // 10 points were full before the card. The timer must start with the new ceiling and not
        // wait for the next spending.
        Assert.Equal((30, true), (Player.ActionPowerCeiling, Player.actionPowerTimeFormData.IsOpen));
    }

    [Fact]
    public void A_sleep_of_the_machine_costs_no_part_of_the_way_to_the_next_point()
    {
        LogIn(ap: 1, restoreTime: TimerMgr.TimestampSecond - 30);
        // 30 + 140 = 170 s are two periods and 50 s: two points are added and 10 s remain.
        Clock.Leap(TimeSpan.FromSeconds(140));
        Loop.Step();
        Assert.Equal(3, Player.ActionPower);
        Assert.Equal(10, Player.actionPowerTimeFormData.RemainTime, 0.1f);
    }

    /// <summary>Ten points without the card, thirty with it; the machine sleeps for an hour. Either timer may be the first to notice.</summary>
    [Theory]
    [InlineData(26, 29, true)]
    [InlineData(26, 29, false)]
    [InlineData(28, 30, true)]
    [InlineData(3, 10, false)]
    public void A_sleep_over_the_month_cards_end_keeps_what_had_recovered_by_then(int before, int after, bool cardFirst)
    {
        LaunchMgr.LoginData = new() { Base = new() { MonthCardEndTime = TimerMgr.TimestampSecond + 200 } };
        LogIn(ap: before, restoreTime: TimerMgr.TimestampSecond - 1);
        if (!cardFirst) MonthCardModel.InitMonthCardData();

        Clock.Leap(TimeSpan.FromHours(1));
        Loop.Advance(0.5f);
        Assert.Equal((after, 10), (Player.ActionPower, Player.ActionPowerCeiling));
    }

    [Fact]
    public void A_login_without_base_data_changes_nothing()
    {
        LogIn(gold: 70);
        // Without Base the whole login is passed over, so the gold isn't set to zero.
        PlayerModel.LoadServerData(new());
        Assert.Equal(70, Player.Gold);
        new PlayerModel().Clear();
        // A cleared player starts at level 1, not 0.
        Assert.Equal((0, 1), (Player.Gold, Player.Level));
    }

    /// <summary>
    /// The gold limit of 1000 is what the ceiling tests count on. The numbers are cast to uint, so
    /// they mustn't be negative.
    /// </summary>
    static void LogIn(int level = 1, int exp = 0, int gold = 0, int ap = 0, long restoreTime = 0) => PlayerModel.LoadServerData(new()
    {
        Base = new() { Level = (uint)level, Nickname = "Pip" },
        Game = new()
        {
            Material = new()
            {
                Exp = (uint)exp,
                Money = new() { Count = (uint)gold, Limit = 1000 },
                Ap = new() { Count = (uint)ap, RestoreTime = restoreTime },
                Crown = new(),
            },
        },
    });
}
