/*
 * Feeds login records and activity data into the game's models and checks what the player may
 * collect: level gifts, a three-day offer, the sign-in calendar and the month card. Each theory
 * places its times relative to Monday, the first moment of a day, so that a minute earlier is
 * already the day before.
 */
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.GameTests;

public sealed class ActivityRecordTests : UITest
{
    const long Minute = 60_000, Day = 1440 * Minute;

    /// <summary>The player is of level 5, and the gifts begin at level 2.</summary>
    [Theory]
    [InlineData(false, 0, 0, 4)]
    [InlineData(true, 0, 0, 4)]
    [InlineData(false, 5, 0, 0)]
    [InlineData(true, 5, 3, 2)]
    [InlineData(true, 9, 9, 0)]
    public void The_level_gifts_badge_counts_the_longer_open_track(bool activated, int free, int paid, int waiting) =>
        Assert.Equal(waiting, new LevelGloryActivityData { Activated = activated, NormalReceivedLevel = free, AdvancedReceivedLevel = paid }.GetRedDot());

    /// <summary>It is the first moment of a day.</summary>
    [Theory]
    [InlineData(0, 0, "1")]
    [InlineData(Minute, 0, "1 2")]
    [InlineData(Day, 1, "2")]
    [InlineData(Day + Minute, 1, "2 3")]
    [InlineData(9 * Day, 3, "")]
    public void The_three_days_open_at_midnights_and_not_after_whole_days(long paidAgo, uint received, string open)
    {
        // Days are counted by midnights passed: a payment one minute ago lies on the previous day,
        // so days 1 and 2 are both open.
        TimedRechargeActivityData offer = new(new() { ActiveTime = Monday - paidAgo, ReceivedCount = received }, new CustomActivityTableData());
        Assert.Equal(open, string.Join(' ', offer.CanReceivedDay()));
    }

    /// <summary>
    /// Seven days make a round: 7 signed days start again at day 1, while 10 leave 3 ticked and
    /// make today the fourth. A negative offset puts the last sign-in after midnight: by a minute,
    /// today is already ticked; by two days, it is not.
    /// </summary>
    [Theory]
    [InlineData(0, 9 * Day, 1, 0)]
    [InlineData(3, Minute, 4, 3)]
    [InlineData(3, -Minute, 3, 3)]
    [InlineData(7, -Minute, 7, 7)]
    [InlineData(7, Minute, 1, 0)]
    [InlineData(10, 2 * Day, 4, 3)]
    [InlineData(3, -2 * Day, 4, 3)]
    public void The_sign_in_goes_round_and_forgives_gaps(uint days, long beforeToday, int today, int ticked)
    {
        LaunchMgr.LoginData = new() { Game = new() { SignIn = new() { SignInDays = days, SignInTime = Monday - beforeToday } } };
        ((IModel)new HotSignInModel()).InitializeGameData();
        Assert.Equal((today, ticked), (HotSignInModel.currentSignInData!.day, HotSignInModel.hotSignInList.Count(day => day.isSignIn)));
    }

    [Theory]
    [InlineData(-1, 0, false, false)]
    [InlineData(9, -60, true, false)]
    [InlineData(9, 1, true, true)]
    [InlineData(9, -366 * 86400, true, false)]
    public void A_login_tells_whether_the_card_runs_and_has_paid_today(long endsIn, long claimedAt, bool runs, bool claimed)
    {
        // The card's times are in seconds, whereas Monday is in milliseconds.
        const long now = Monday / 1000;
        LaunchMgr.LoginData =
            new() { Base = new() { MonthCardEndTime = now + endsIn }, Game = new() { Extend = new() { MonthCardReceiveTime = now + claimedAt } } };
        MonthCardModel.InitMonthCardData();
        Assert.Equal((runs, claimed), (MonthCardModel.HasMonthCard, MonthCardModel.HaveReceiveTodayReward));
    }
}
