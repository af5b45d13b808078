namespace Ravok.Game;

/// <summary>The kinds of <see cref="Config.PurchaseType"/> that come before the diamonds, under the shop's names.</summary>
public enum GiftPackType
{
    MonthlyCard = 1,
    DailyGiftPack = 2,
    WeeklyGiftPack = 3,
    MonthlyGiftPack = 4,
    OneTimeGiftBag = 5,
}

/// <summary>One row of the purchase table in the shop, with everything that is shown as its content.</summary>
public sealed class GiftPackStoreData
{
    const uint Crown = (uint)Data.Variable.CrownExp;

    public PurchaseTableData data = null!;
    public GiftPackType type;
    public int buyCount, remainTimer;

    /// <summary>Seconds that its day, week or month had left when the timer was opened.</summary>
    public long remainTime;
    public List<Article> rewardList = [];

    public bool IsOneTime => data.type == (int)Config.PurchaseType.DisposableDiamond;

    public bool IsSoldOut => data.limitBuyCount != 0 && buyCount >= data.limitBuyCount;

    /// <summary>What a pack of the month holds is the server's to say. Crown points come last, for those who have paid before.</summary>
    public void GetRewardData(Data.PurchaseItem item)
    {
        if (type != GiftPackType.MonthlyGiftPack) rewardList = [.. data.reward ?? []];
        else if (item.ExtReward.Count == 0) return;
        else rewardList = [.. item.ExtReward.Where(reward => reward.Key != Crown).Select(reward => new Article((int)reward.Key, reward.Value))];
        if (PurchaseModel.IsPurchasedPlayer && data.crownExp > 0) rewardList.Add(new((int)Crown, data.crownExp));
    }

    /// <param name="callback">Gets this record when its day, week or month ends.</param>
    public void OpenTimer(TimerCallback callback)
    {
        TimerMgr.Stop(ref remainTimer);
        long? end = type switch
        {
            GiftPackType.DailyGiftPack => TimerMgr.EndOfDayTimestampSecond,
            GiftPackType.WeeklyGiftPack => TimerMgr.EndOfWeekTimestampSecond,
            GiftPackType.MonthlyGiftPack => TimerMgr.EndOfMonthTimestampSecond,
            _ => null,
        };
        remainTime = end - TimerMgr.TimestampSecond ?? 0;
        if (remainTime > 0) remainTimer = TimerMgr.StartTimerWithTimeInterval(remainTime, callback, this);
    }
}
