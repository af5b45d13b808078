/*
 * Lends out pooled TimeFormData and lists each loan, so that records can be returned singly or all
 * together.
 */
namespace Ravok.Game;

/// <summary>Countdown records for features that need them only for a while.</summary>
public static class PoolMgr_TimeFormData
{
    static readonly List<TimeFormData> timeFormDataList = [];
    static GenericPool<TimeFormData>? timeFormDataPool;

    static PoolMgr_TimeFormData() => StaticState.OnReset(() =>
    {
        timeFormDataList.Clear();
        timeFormDataPool = null;
    });

    public static GenericPool<TimeFormData> TimeFormDataPool => timeFormDataPool ??= new();

    public static TimeFormData GetTimeFormData()
    {
        TimeFormData data = TimeFormDataPool.GetInstance();
        timeFormDataList.Add(data);
        return data;
    }

    /// <summary>Ends the countdown. Ignores records that are not handed out.</summary>
    public static void RecycleOneTimeFormData(TimeFormData timeFormData)
    {
        // A second return of the same record stops here, so the pool does not get it twice.
        if (!timeFormDataList.Remove(timeFormData)) return;
        TimeFormDataPool.RecycleInstance(timeFormData);
        // Closes timers still running, so the last user's callback does not fire during the next
        // loan.
        timeFormData.Clear();
    }

    public static void RecycleAllTimeFormData()
    {
        foreach (TimeFormData data in timeFormDataList)
        {
            TimeFormDataPool.RecycleInstance(data);
            data.Clear();
        }

        // Emptied after the loop, since removing records during the foreach would make it throw.
        timeFormDataList.Clear();
    }
}
