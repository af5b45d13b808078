namespace Ravok.Game;

/// <summary>
/// The base's trap shop. What is bought stands on the board at once, and is paid for and counted as soon: while the server's answer is on
/// its way, the same gold must not be promised again. Should the server refuse, the next login has its state.
/// </summary>
public sealed class ShopBuildingModel : IModel
{
    /// <summary>No level of the shop has more of it.</summary>
    public const int NoLevel = 9999;

    const int ShopOnlyId = 3515, TrapBought = 12203;

    public static Action? Event_RefreshItemUI;

    /// <summary>The level of the shop that was opened last.</summary>
    public static int curLevel;

    static ShopBuildingModel() => StaticState.OnReset(() => (Event_RefreshItemUI, curLevel, dataList) = (null, 0, []));

    public static List<ShopBuildingData> dataList { get; private set; } = [];

    /// <summary>What can be bought, then what is sold out, then what is locked.</summary>
    public static void SortList() => dataList = [.. dataList.OrderBy(entry => entry.isLock ? 2 : entry.isSellOut ? 1 : 0)];

    public static int GetNextShopLevelData(ShopBuildingData shopData) =>
        shopData.defensiveShopTableData.buildLimit.Find(limit => limit.count > shopData.remainingCount)?.id ?? NoLevel;

    /// <summary>A trap that is used up in battle and has to be refilled.</summary>
    public static bool IsConsumeTrapOfShop(int id) => TableDataMgr.TryGetSingleTrapTableData(id, out TrapTableData? trap) && trap.resetCost is not null;

    public static void BuyShopBuildItem(ShopBuildingData entry)
    {
        if (entry.isLock || entry.isSellOut) return;
        List<MapGrid> room = [];
        if (!MapMgr.GetCanBePlaceGrids(MapMgr.GetPoint(ComUtil.CameraPostion), entry.Goods, room)) Toast.Say(Till.TextNoRoom);
        else Till.Ask(entry.Price, diamonds => Server_GetShopBuildingMessage(entry, diamonds, room[0].Data.Point));
    }

    void IModel.Initialize() => MapMgr.Event_BuildShopLevelUp += level => curLevel = level;

    void IModel.InitializeGameData()
    {
        IDictionary<uint, uint>? bought = LaunchMgr.LoginData!.Defensive?.Shop?.PurchaseData;
        dataList = [.. TableDataMgr.GetAllDefensiveShopTableData().Select(row => new ShopBuildingData(row))];
        foreach (ShopBuildingData entry in dataList)
            if (bought?.TryGetValue((uint)entry.defensiveShopTableData.id, out uint count) == true) entry.remainingCount = (int)count;
    }

    void IModel.Clear() => dataList = [];

    static void Server_GetShopBuildingMessage(ShopBuildingData entry, int diamondRepair, Point cell)
    {
        if (MapMgr.AddEntity(cell, entry.Goods.id) is not { } placed) return;
        Article spent = Till.Payable(entry.Price);
        Network.ShopPurchaseEvent purchase = new()
        {
            Id = (uint)entry.defensiveShopTableData.id,
            Spend = ComUtil.ConvertArticleToMaterial(spent),
            Diamond = (uint)diamondRepair,
            ShopOnlyId = ShopOnlyId,
            PurchaseData =
                { new Data.DefensiveCoordinateData { OnlyId = (uint)placed.Data.OnlyID, Data = ComUtil.ConvertPointToCoordinateData(cell, placed.Data.Id) } },
        };
        TaskModel.ShowMapObjectTip(placed, true);
        placed.Data.SetTrapRemainCount(1);
        placed.RefreshTrap();
        GameAnalysisMgr.GameAnalysisMethod(TrapBought, entry.defensiveShopTableData.id);
        UIMgr.HideUI<ShopBuildingUICtrl>();
        GameNetMgr.Send((int)Cmd.DefensiveCmd.ShopPurchase, purchase, null, canRepeated: true);
        Till.Pay(Till.Diamonds(diamondRepair), spent);
        entry.remainingCount++;
        SortList();
        RedeployChecklistModel.GetTrapData();
        Event_RefreshItemUI?.Invoke();
    }
}
