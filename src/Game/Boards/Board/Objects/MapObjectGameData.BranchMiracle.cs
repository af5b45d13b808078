/*
 * Runs a countdown for objects with a time event row and keeps a list of finished orders to
 * collect. The countdown lasts the row's chargeTime and raises Event_BranchMiracleOutPutTimerOver
 * at its end; it does not begin again until the reward is taken. The order list is separate from
 * it: it is rebuilt from the family's production tasks and then changed by article id.
 */
namespace Ravok.Game;

// Branch miracles give something from time to time, or what the player has ordered.
public sealed partial class MapObjectGameData
{
    const int LongPast = 500;

    /// <summary>A branch miracle has something to give.</summary>
    public Action<MapObjectGameData, int>? Event_BranchMiracleOutPutTimerOver;

    /// <summary>Finished orders that wait for the player.</summary>
    public readonly List<Article> miracleProductionOutputList = [];

    readonly TimeFormData branchMiracleOutPutTimer = new();

    public List<Article> MiracleProductionOutputList => miracleProductionOutputList;

    public TimeFormData BranchMiracleOutPutTimer => branchMiracleOutPutTimer;

    public TimeEventTableData? BranchMiracleOutPutTableData => TableDataMgr.TryGetSingleTimeEventTableData(Id, out TimeEventTableData? row) ? row : null;

    /// <summary>
    /// Without a time event row the countdown gets a length of 0 seconds.
    /// </summary>
    public void InitGetBranchMiracleToOpenTimer() => RestartBranchMiracleOutPutTimer(BranchMiracleOutPutTableData?.chargeTime ?? 0);

    /// <param name="timeStamp">The end, in milliseconds.</param>
    public void InitBranchMiracleOutPutTimer(long timeStamp)
    {
        // The end is set as given instead of being worked out from a length, so a countdown begun
        // earlier can go on.
        branchMiracleOutPutTimer.overTimeStamp = timeStamp;
        branchMiracleOutPutTimer.StartTiming(BranchMiracleOutPutTimeCallBack);
    }

    /// <param name="timePeriod">In seconds.</param>
    public void RestartBranchMiracleOutPutTimer(long timePeriod)
    {
        branchMiracleOutPutTimer.Init(timePeriod);
        branchMiracleOutPutTimer.StartTiming(BranchMiracleOutPutTimeCallBack);
    }

    /// <summary>The player took the output: the next one begins.</summary>
    public void ReveiveBranchMiracleOutPutReward() => InitGetBranchMiracleToOpenTimer();

    /// <summary>
    /// The flag is needed because the remaining time alone does not tell whether this object gives
    /// timed output at all.
    /// </summary>
    public bool IsCanReveiveBranchMiracleReward() => IsHaveTimeEventBranchMiracle && GetBranchMiracleOutPutRemainTime() <= 0;

    public float GetBranchMiracleOutPutRemainTime() => branchMiracleOutPutTimer.RemainTime;

    public void StopBranchMiracleOutPutTimer() => branchMiracleOutPutTimer.StopTiming();

    public void ClearBranchMiracleData()
    {
        StopBranchMiracleOutPutTimer();
        // Drops all the listeners at once, so they must subscribe again before a later countdown
        // can reach them.
        Event_BranchMiracleOutPutTimerOver = null;
    }

    public void AddToMiracleProductionOutPut(Article article)
    {
        // One entry per id: adding 3 and then 2 of the same article leaves a single entry of 5. A
        // new entry is a fresh Article, so adding to it leaves the count in the task's table row
        // untouched.
        if (miracleProductionOutputList.Find(a => a.id == article.id) is { } same) same.count += article.count;
        else miracleProductionOutputList.Add(new(article.id, article.count));
    }

    public void ReceiveMiracleProductionOutput(Article article)
    {
        foreach (Article same in miracleProductionOutputList)
            if (same.id == article.id) same.count -= article.count;
        // Taking 2 of 5 leaves an entry of 3; taking those 3 as well brings it to 0, and the entry
        // goes.
        miracleProductionOutputList.RemoveAll(a => a.id == article.id && a.count == 0);
    }

    /// <summary>Collects the output of the finished orders of this miracle's family.</summary>
    public void InitMiracleProductionOutputData()
    {
        // Emptied first, or a second call would count the same tasks twice.
        miracleProductionOutputList.Clear();
        if (!BranchMiracleModle.BranchMiracleDic.TryGetValue(ObjectType, out BranchMiracleGameData? family)) return;
        foreach (ProductionTaskGameData task in family.productionTaskList)
            if (task is { Status: ProductionStatus.UnReceive, TableData.output: { } output }) AddToMiracleProductionOutPut(output);
    }

    void InitializeBranchMiracleOutPutData()
    {
        if (BranchMiracleOutPutTableData is not null) InitGetBranchMiracleToOpenTimer();
    }

    void BranchMiracleOutPutTimeCallBack(object? paraml) => Event_BranchMiracleOutPutTimerOver?.Invoke(this, 0);
}
