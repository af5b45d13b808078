/*
 * Collects stars from matches and tells when they are enough for a reward. RewardData holds the
 * stars not yet spent and the claims still left, so TotalStars adds the price of used claims back:
 * with 3 claims of 5 stars, 1 claim left and 2 stars in hand, it is 2 + (3 - 1) * 5 = 12. Login
 * and claims replace the record, and a timer renews it when the period ends. Changes are announced
 * through RewardStarChangeEvent.
 */
using static Config.Define;

namespace Ravok.Game;

// The reward for the stars that the day's matches have brought.
public sealed partial class BattleModel
{
    public static Action? RewardStarChangeEvent;
    public static Data.PVPStarsReward? RewardData;
    public static int DailyRewardRefreshTimer;

    /// <summary>The attack window is to light its stars one by one, from <see cref="beforeFightStar"/> on.</summary>
    public static bool NeedShowStarAnimation;
    public static int beforeFightStar;

    /// <summary>Of this period, with those that claims have used up.</summary>
    public static int TotalStars =>
        RewardData is { } reward && GetTheRewardConfig() is var (_, claims, price) ? (int)reward.Stars + (claims - (int)reward.Count) * price : 0;

    public static int StarUpLimit => GetTheRewardConfig().Claims * GetTheRewardConfig().StarsOfClaim;

    public static (int Seconds, int Claims, int StarsOfClaim) GetTheRewardConfig() =>
        (TableDataMgr.GetConstById(Pvp1119), TableDataMgr.GetConstById(Pvp1120), TableDataMgr.GetConstById(Pvp1121));

    /// <summary>
    /// Needs a claim left as well as the stars for it; a missing record counts as no.
    /// </summary>
    public static bool CheckCanReceiveReward() => RewardData is { Count: not 0 } reward && reward.Stars >= GetTheRewardConfig().StarsOfClaim;

    public static int IsThereRewardCanClaim() => CheckCanReceiveReward() ? 1 : 0;

    public static void ShowStarAnimation(bool show) => NeedShowStarAnimation = show;

    public static void Set2NoShowStarAnimation()
    {
        NeedShowStarAnimation = false;
        Debug.Log("设置NeedShowStarAnimation为False");
    }

    public static void LoadDailyReward(Network.GetLoginDataResponse login)
    {
        RewardData = login.PvpData?.StarReward ?? new();
        AwaitRefresh();
        RewardStarChangeEvent?.Invoke();
    }

    /// <param name="record">As it is after a claim.</param>
    public static void ReceiveDailyReward(Data.PVPStarsReward record)
    {
        // Comes before the assignment because it also sets RewardData to null, and it stops the
        // old timer before AwaitRefresh stores a new one.
        ClearDailyReward();
        RewardData = record;
        RewardStarChangeEvent?.Invoke();
        AwaitRefresh();
        Debug.Log($"星级奖励开始下一次倒计时，结束时间：{record.NextRefreshTime}");
    }

    public static void ClearDailyReward()
    {
        TimerMgr.Stop(ref DailyRewardRefreshTimer);
        (RewardData, NeedShowStarAnimation) = (null, false);
        Debug.Log("设置NeedShowStarAnimation为False2");
    }

    public static void ResetStarRewardData(int maxCount)
    {
        // An existing record is kept, and with it NextRefreshTime, from which
        // RefreshTimeEndHandler works out the next end.
        RewardData ??= new();
        (RewardData.Count, RewardData.Stars) = ((uint)maxCount, 0);
        RewardData.Reward.Clear();
        RewardData.Reward.AddRange(Rank.starAward.Select(gift => new Config.Item { Id = (uint)gift.id, Count = (uint)gift.count }));
        RewardStarChangeEvent?.Invoke();
    }

    static void AddStars(uint stars)
    {
        // Set ahead of the check below, so stars won with no claims left still ask for the
        // animation, although they are not added.
        if (stars > 0) NeedShowStarAnimation = true;
        if (RewardData is not { Count: not 0 }) return;
        RewardData.Stars += stars;
        RewardStarChangeEvent?.Invoke();
    }

    static void AwaitRefresh()
    {
        // RewardData must be set by now. An end that has been reached, or is 0, starts no timer.
        if (TimerMgr.TimestampSecond < RewardData!.NextRefreshTime)
            DailyRewardRefreshTimer = TimerMgr.StartTimerWithTimestamp(RewardData.NextRefreshTime, RefreshTimeEndHandler);
    }

    static void RefreshTimeEndHandler(object? _)
    {
        (int seconds, int claims, _) = GetTheRewardConfig();
        ResetStarRewardData(claims);
        // Must precede AwaitRefresh, which would start no timer for the end just passed.
        RewardData!.NextRefreshTime = Periods.EndAfter(TimerMgr.TimestampSecond, RewardData.NextRefreshTime, seconds);
        AwaitRefresh();
        Debug.Log($"星级奖励刷新时间到，星级奖励次数已重置。开始下一次倒计时，结束时间：{RewardData.NextRefreshTime}");
        Debug.Log(RewardData.ToString());
        EventTimerChange?.Invoke();
    }
}
