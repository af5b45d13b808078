namespace Ravok.Game;

public enum ProductionStatus
{
    WaitProduced = 0,
    InProduction = 1,
    UnReceive = 2,
}

/// <summary>One order in a branch miracle's queue.</summary>
public sealed class ProductionTaskGameData
{
    public readonly int MiracleType;

    /// <summary>An order keeps its recipe when the miracle grows.</summary>
    public readonly ProductionTableData TableData;

    public ProductionStatus Status;

    /// <summary>Server time in seconds.</summary>
    public long EndTime;
    public int ProductionTimer;

    /// <summary>What the window has yet to play, or is playing.</summary>
    public bool IsPlayAddTaskAnim, IsPlayFinishTaskAnim, IsPlayingFinishAnim;

    public ProductionTaskGameData(Data.ProductData data, int miracleType, bool isPlayAnim)
    {
        TableData = TableDataMgr.GetSingleProductionTableData((int)data.Id)!;
        (MiracleType, EndTime, IsPlayAddTaskAnim) = (miracleType, data.EndTime, isPlayAnim);
        long now = TimerMgr.TimestampSecond;
        if (now >= EndTime) Status = ProductionStatus.UnReceive;
        else if (now >= EndTime - TaskTime) StartProduction(EndTime);
    }

    /// <summary>Seconds that it takes.</summary>
    public long TaskTime => TableData.time;

    /// <summary>The share of it that is done, while it runs.</summary>
    public float Progress => 1 - TimerMgr.GetRemainTimeToSecond(ProductionTimer) / TaskTime;

    /// <summary>An end that has passed already is reached at once.</summary>
    public void StartProduction(long endTime)
    {
        (Status, EndTime) = (ProductionStatus.InProduction, endTime);
        if (TimerMgr.TimestampSecond < endTime) ProductionTimer = TimerMgr.StartTimerWithTimestamp(endTime, _ => EndProductionHandler());
        else EndProductionHandler();
    }

    public void EndProductionHandler()
    {
        (ProductionTimer, Status) = (0, ProductionStatus.UnReceive);
        BranchMiracleModle.ProductionTaskCompleteHandler(this, MiracleType);
    }

    public void SkipProductionTask()
    {
        StopTimer();
        IsPlayFinishTaskAnim = true;
        EndProductionHandler();
    }

    public void RefreshEndTime(long endTime) => EndTime = endTime;

    public void StopTimer()
    {
        TimerMgr.Close(ProductionTimer);
        ProductionTimer = 0;
    }
}
