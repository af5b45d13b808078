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
    public ProductionTableData? TableData;
    public ProductionStatus Status;

    /// <summary>Server time in seconds.</summary>
    public long EndTime;
}

/// <summary>The production of one family of branch miracles.</summary>
public sealed class BranchMiracleGameData
{
    public readonly List<ProductionTaskGameData> productionTaskList = [];

    /// <summary>Bought places in the queue.</summary>
    public int ExpandQueueCount;

    public ProductionTableData? TableData;
}

/// <summary>What branch miracles produce.</summary>
public sealed class BranchMiracleModle : IModel
{
    /// <summary>By object type of the miracle.</summary>
    public static readonly Dictionary<int, BranchMiracleGameData> BranchMiracleDic = [];

    static BranchMiracleModle() => StaticState.OnReset(BranchMiracleDic.Clear);

    /// <summary>Prepares the output of every unlocked branch miracle, once a login.</summary>
    public static void InitBranchMiracleOutputData() { }

    /// <summary>A branch miracle stands on the board: it may produce from now on.</summary>
    public static void UnlockedBranchMiracle(MapObject miracle) { }

    /// <summary>Places the finished orders that find room, by their place in the queue.</summary>
    public static (Dictionary<int, ProductionTaskGameData> Tasks, List<MapObject> Placed) GetCouldReceiveOutput(BranchMiracleGameData family, Vector3 position) => ([], []);

    /// <summary>The player has taken these.</summary>
    public static void ReceiveProductionOutput(MapObject miracle, Dictionary<int, ProductionTaskGameData> outputDic, List<MapObject> mapObjectList) { }

    /// <summary>An order of the family is being worked on.</summary>
    public static bool IsHaveInProductionTask(int objectType) =>
        BranchMiracleDic.TryGetValue(objectType, out BranchMiracleGameData? family) && family.productionTaskList.Exists(static task => task.Status == ProductionStatus.InProduction);

    void IModel.Clear() => BranchMiracleDic.Clear();
}
