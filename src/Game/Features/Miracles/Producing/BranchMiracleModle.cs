namespace Ravok.Game;

/// <summary>What branch miracles produce: a queue for each family, of which one order runs at a time.</summary>
public sealed partial class BranchMiracleModle : IModel
{
    public const int marketMaterialSupplyType = 2, trapMaterialSupplyType = 3;
    const int TrapShopType = 128;
    const string ProducedTrapMaterialKey = "IsFirstOutputTrapMaterial", TrapTipKey = "HaveShowTrapPlayTip";

    public static Action? Event_TaskChangedStateHandler;

    /// <summary>By object type of the miracle.</summary>
    public static readonly Dictionary<int, BranchMiracleGameData> BranchMiracleDic = [];

    /// <summary>A bought place has yet to be seen opening.</summary>
    public static bool IsPlayUnlockQueueAnim;

    /// <summary>The lesson's free start, and its free finish, are still to be had.</summary>
    public static bool IsGuideStartProduction, IsGuideFinishProduction;

    static int initBranchMiracleDataCount;

    static BranchMiracleModle() => StaticState.OnReset(() =>
    {
        Event_TaskChangedStateHandler = null;
        IsGuideStartProduction = IsGuideFinishProduction = false;
        Forget();
    });

    /// <summary>The player has been told what trap materials are for.</summary>
    public static bool HaveShowTrapPlayTip { get => LocalDBMgr.GetBool(TrapTipKey, false); set => LocalDBMgr.SetBool(TrapTipKey, value); }

    static bool isProductedTrapMaterial
    {
        get => LocalDBMgr.GetBool(ProducedTrapMaterialKey, false);
        set => LocalDBMgr.SetBool(ProducedTrapMaterialKey, value);
    }

    static int firstDefensiveShopId => TableDataMgr.GetAllMapObjectTableData().Where(row => row.defensiveType == TrapShopType).Min(row => (int?)row.id) ?? 0;

    /// <summary>Puts what is ready over every branch miracle, once a login.</summary>
    public static void InitBranchMiracleOutputData()
    {
        if (initBranchMiracleDataCount++ > 0) return;
        // By the board and not by the handbook: a miracle that stands there has a queue, however it came.
        foreach (MapObject miracle in MapMgr.GetMapObjectsByObjectTag((int)MapObjectTag.BranchMiracle, true)) UnlockedBranchMiracle(miracle);
    }

    /// <summary>A branch miracle has come onto the board, or gained a star: this level's recipe holds from now on.</summary>
    public static void UnlockedBranchMiracle(MapObject miracle)
    {
        if (miracle.Data is not { IsHaveProductionOutputBranchMiracle: true } data) return;
        if (BranchMiracleDic.TryGetValue(data.ObjectType, out BranchMiracleGameData? family)) family.RefreshBranchMiracleGameData(data.Id);
        else BranchMiracleDic[data.ObjectType] = new(data.Id, data.ObjectType);
        ShowOutput(miracle);
    }

    /// <summary>An order of the miracle's family is being worked on.</summary>
    public static bool IsHaveInProductionTask(MapObjectGameData miracle) => RunningTask(miracle.ObjectType) is not null;

    public static int GetMiracleUnlockedQueueCount(MapObjectGameData miracle) =>
        BranchMiracleDic.GetValueOrDefault(miracle.ObjectType)?.QueueCountAt(MiracleLooks.StarsOf(miracle.Id)) ?? 0;

    /// <summary>Diamonds for the rest of the wait.</summary>
    public static int RefreshFinishTaskCostDiamond(ProductionTaskGameData task) =>
        Prices.SkipProduction(TableDataMgr.Tables, task.EndTime - TimerMgr.TimestampSecond);

    public static int SupplyTypeOf(int id) => TableDataMgr.TryGetSingleVariableTableData(id, out VariableTableData? supply) ? supply.supplyType : 0;

    public static bool OutputIsTrapMaterial(ProductionTableData recipe) => SupplyTypeOf(recipe.output.id) == trapMaterialSupplyType;

    /// <summary>The player is about to make his first trap material, and has no shop to use it in.</summary>
    public static bool IsShowProductionTipsUI(ProductionTableData recipe) =>
        OutputIsTrapMaterial(recipe) && !isProductedTrapMaterial && !MuseumModel.IsUnlocked(firstDefensiveShopId);

    /// <summary>Explains trap materials with the first recipe that makes some.</summary>
    public static void ShowTrapPlayTipOnce(ProductionTableData recipe)
    {
        bool isTrapMaterial = OutputIsTrapMaterial(recipe), shown = HaveShowTrapPlayTip;
        Debug.Log($"{recipe.output.id} isTrapMaterial:{isTrapMaterial}, HaveShowTrapPlayTip:{shown}");
        if (!isTrapMaterial || shown) return;
        UIMgr.ShowUI<BranchMiraclePlayTipUICtrl>()?.Init(recipe.output.id);
        HaveShowTrapPlayTip = true;
    }

    /// <summary>Gives the player the finished orders that find room, in the bag or on the board. They are named by their place in the queue.</summary>
    public static (Dictionary<int, ProductionTaskGameData> Tasks, List<MapObject> Placed) GetCouldReceiveOutput(BranchMiracleGameData family, Vector3 position)
    {
        Dictionary<int, ProductionTaskGameData> tasks = [];
        List<MapObject> placed = [];
        for (int i = 0; i < family.productionTaskList.Count; i++)
        {
            if (family.productionTaskList[i] is not { Status: ProductionStatus.UnReceive, TableData.output: var output } task) continue;
            bool isSupply = ComUtil.IsSupplies(output.id);
            if (!(isSupply ? BagModel.CanPutInBag(output) : MapMgr.CheckArticlesCanPlace(output))) continue;
            if (isSupply) ComUtil.ModifySupplies(output, true);
            else placed.AddRange(ComUtil.AddMapObjectsToScene([output], position).Ground);
            tasks[i] = task;
        }

        return (tasks, placed);
    }

    public static void ProductionTaskCompleteHandler(ProductionTaskGameData task, int miracleType)
    {
        if (UIMgr.CurrentUI is BranchSkipTaskUICtrl question) UIMgr.HideUI(question);
        ProductionTaskGameData? next =
            BranchMiracleDic.GetValueOrDefault(miracleType)?.productionTaskList.Find(order => order.Status == ProductionStatus.WaitProduced);
        // First, so that the miracle goes on stirring while there is more to do.
        next?.StartProduction(next.EndTime);
        ShowOutput(miracleType);
        Event_TaskChangedStateHandler?.Invoke();
    }

    public static void PlayUnlockQueueAnimComplete() => IsPlayUnlockQueueAnim = false;

    void IModel.InitializeDependentData()
    {
        BranchMiracleDic.Clear();
        Data.MiracleProduct product = LaunchMgr.LoginData?.Game?.Product ?? new();
        (IsGuideStartProduction, IsGuideFinishProduction) = (!product.GuildStart, !product.GuideFinish);
        foreach ((uint type, Data.ProductInfo info) in product.Production) BranchMiracleDic[(int)type] = new((int)type, info);
        foreach (int type in TableDataMgr.GetAllUnlockedMiracleType(MapObjectTag.BranchMiracle))
            BranchMiracleDic.TryAdd(type, new(MuseumModel.GetMuseumTypeHighUnlockId(type), type));
    }

    void IModel.Clear()
    {
        foreach (BranchMiracleGameData family in BranchMiracleDic.Values) family.StopTimers();
        Forget();
    }

    static ProductionTaskGameData? RunningTask(int miracleType) =>
        BranchMiracleDic.GetValueOrDefault(miracleType)?.productionTaskList.Find(static task => task.Status == ProductionStatus.InProduction);

    /// <summary>In the village, whichever board is in view.</summary>
    static void ShowOutput(int miracleType)
    {
        if (GameMgr.MergeSceneLoader.OrNull()?.GetMapObjectsByType(miracleType, true).Find(found => found.Data.IsMiracle) is { } miracle) ShowOutput(miracle);
    }

    static void ShowOutput(MapObject miracle)
    {
        miracle.Data.InitMiracleProductionOutputData();
        miracle.RefreshOutputIconItem();
        MapMgr.RefreshBranchMiracheIdleAnime(miracle);
    }

    static void Forget()
    {
        BranchMiracleDic.Clear();
        (initBranchMiracleDataCount, IsPlayUnlockQueueAnim) = (0, false);
    }
}
