namespace Ravok.Game;

/// <summary>The production of one family of branch miracles.</summary>
public sealed class BranchMiracleGameData
{
    public readonly int MiracleType;

    /// <summary>Places that may be bought.</summary>
    public readonly int ExpandQueueLimit;

    /// <summary>In the server's order. An order keeps its place until it is collected.</summary>
    public readonly List<ProductionTaskGameData> productionTaskList = [];

    /// <summary>Bought places.</summary>
    public int ExpandQueueCount;

    /// <summary>The recipe of the miracle's present level.</summary>
    public ProductionTableData? TableData;

    public BranchMiracleGameData(int miracleId, int miracleType)
    {
        MiracleType = miracleType;
        ExpandQueueLimit = TableDataMgr.TryGetSingleItemUpgradeTableData(miracleId, out ItemUpgradeTableData? level) ? level.expandQueueLimit : 0;
        RefreshBranchMiracleGameData(miracleId);
    }

    public BranchMiracleGameData(int miracleType, Data.ProductInfo info) : this(MuseumModel.GetMuseumTypeHighUnlockId(miracleType), miracleType)
    {
        ExpandQueueCount = (int)info.ExtendCount;
        foreach (Data.ProductData order in info.Queue) productionTaskList.Add(new(order, miracleType, false));
        KeepWorking();
    }

    public bool CounldExpandQueue => ExpandQueueCount < ExpandQueueLimit;

    public void RefreshBranchMiracleGameData(int miracleId) => TableData = MiracleRules.RecipeOf(TableDataMgr.Tables, miracleId);

    /// <summary>Places that a miracle with so many stars can use, the bought ones included.</summary>
    public int QueueCountAt(int star) => MiracleRules.QueuePlaces(TableDataMgr.Tables, MiracleType, star) + ExpandQueueCount;

    /// <summary>Places that the window shows: all that stars open, and one for sale.</summary>
    public int GetAllShowQueueCount() => QueueCountAt(MiracleRules.MostStars) + (CounldExpandQueue ? 1 : 0);

    public void AddProductionQueueCount() => ExpandQueueCount++;

    /// <summary>Takes the server's queue; what is new in it plays its entrance.</summary>
    public void RefreshProductionList(Network.ProductionQueue reply)
    {
        int known = productionTaskList.Count;
        StopTimers();
        productionTaskList.Clear();
        foreach (Data.ProductData order in reply.Queue) productionTaskList.Add(new(order, MiracleType, productionTaskList.Count >= known));
        KeepWorking();
    }

    /// <summary>The running order has ended early: those behind it move up.</summary>
    public void RefreshProductionList(long skipTime)
    {
        foreach (ProductionTaskGameData task in productionTaskList)
            if (task.Status == ProductionStatus.WaitProduced) task.RefreshEndTime(skipTime += task.TaskTime);
    }

    /// <summary>The lesson's free order, behind whatever is under way.</summary>
    public void GuideStartProduction(long startTime)
    {
        if (TableData is null) return;
        long begin = Math.Max(startTime, productionTaskList.FindLast(task => task.Status != ProductionStatus.UnReceive)?.EndTime ?? 0);
        productionTaskList.Add(new(new() { Id = (uint)TableData.id, EndTime = begin + TableData.time }, MiracleType, true));
    }

    public void StopTimers()
    {
        foreach (ProductionTaskGameData task in productionTaskList) task.StopTimer();
    }

    /// <summary>By a clock that lags behind the server's, the first order has not begun yet; nothing else would ever start it.</summary>
    void KeepWorking()
    {
        if (productionTaskList.Find(task => task.Status != ProductionStatus.UnReceive) is { Status: ProductionStatus.WaitProduced } first)
            first.StartProduction(first.EndTime);
    }
}
