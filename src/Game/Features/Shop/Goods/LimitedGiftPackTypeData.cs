namespace Ravok.Game;

/// <summary>The packs of the day, of the week or of the month: they are offered one after the other, and all come back at the same time.</summary>
public sealed class LimitedGiftPackTypeData
{
    public readonly Config.PurchaseType type;
    public readonly List<LimitedGiftPackData> giftPackDatas = [];

    int timer;

    /// <param name="endTime">The second in which the callback gets this record; 0 for never.</param>
    public LimitedGiftPackTypeData(Config.PurchaseType type, long endTime, TimerCallback? callback)
    {
        this.type = type;
        if (endTime > 0) timer = TimerMgr.StartTimerWithTimestamp(endTime, callback, this);
    }

    public int LimitGiftPackRefreshTimer => timer;

    public void CloseTimer() => TimerMgr.Stop(ref timer);

    public bool GetCurrentGiftPackIsSoldOut() => GetGiftPackageRemainCount() == 0;

    public int GetGiftPackageRemainCount() => giftPackDatas.Count(pack => !pack.IsSoldOut);

    /// <summary>The last one when all are gone.</summary>
    public LimitedGiftPackData GetCurrentShowGiftPackData() => GetCurrentGiftPackIsSoldOut() ? giftPackDatas[^1] : giftPackDatas.First(pack => !pack.IsSoldOut);

    /// <summary>Its timer has ended.</summary>
    public void ResetLimitPackageData()
    {
        timer = 0;
        foreach (LimitedGiftPackData pack in giftPackDatas) pack.ResetLimitedGiftData();
    }
}
