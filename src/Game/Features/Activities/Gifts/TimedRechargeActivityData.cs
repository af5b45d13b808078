namespace Ravok.Game;

/// <summary>Three days of gifts that begin once the player has paid enough. The first is a choice of one.</summary>
public sealed class TimedRechargeActivityData
{
    public TimedRechargeActivityData(Data.TimeRechargeActivityData serverData, CustomActivityTableData row)
    {
        (Id, EndTimestamp, RechargeTimestamp) = ((int)serverData.Id, serverData.EndTime, serverData.ActiveTime);
        RewardList = [row.reward ?? [], row.customRewardA ?? [], row.customRewardB ?? []];
        Row = row;
        Receive((int)serverData.ReceivedCount, (int)serverData.ReceivedMonsterId);
    }

    public int Id { get; }

    /// <summary>The last day whose gift was taken; days count from 1.</summary>
    public int ReceivedDay { get; private set; }

    /// <summary>Server time in milliseconds; 0 until enough is paid.</summary>
    public long RechargeTimestamp { get; private set; }

    /// <summary>Server time in milliseconds; 0 without an end.</summary>
    public long EndTimestamp { get; private set; }

    public List<List<Article>> RewardList { get; }

    public int FirstDayReceivedIndex { get; private set; }

    public int EndTimer { get; init; }

    public CustomActivityTableData Row { get; }

    public bool Recharged => RechargeTimestamp != 0;

    /// <summary>Gifts that are paid for do not run out.</summary>
    public void Activate()
    {
        (RechargeTimestamp, EndTimestamp) = (TimerMgr.TimestampMillisecond, 0);
        Clear();
    }

    public void Receive(int lastDay, int monsterId)
    {
        ReceivedDay = lastDay;
        if (monsterId != 0) FirstDayReceivedIndex = Math.Max(0, RewardList[0].FindLastIndex(choice => choice.id == monsterId));
    }

    public bool Unlcoked(int day) => Recharged && ActivityUtil.DaysSince(RechargeTimestamp) >= day - 1;

    /// <summary>The millisecond in which a later day begins.</summary>
    public long UnlockTime(int day) =>
        TimeUtil.ConverDateTimeToTimestamp_Millsecond(ActivityUtil.DateOf(RechargeTimestamp).AddDays(day - 1), TimerMgr.CurrentTimeZone);

    public bool Received(int day) => ReceivedDay >= day;

    public List<int> CanReceivedDay() => [.. Enumerable.Range(1, RewardList.Count).Where(day => Unlcoked(day) && !Received(day))];

    public bool AllReceived() => ReceivedDay >= RewardList.Count;

    public void Clear() => TimerMgr.Close(EndTimer);
}
