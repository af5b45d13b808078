/*
 * Keeps the resource shelf, its midnight timer and its badge, and ties the shop to the rest of the
 * game. Login data fills shopResourceDataList through Shelve, and so does the answer to a refresh,
 * free at midnight or paid. Between refreshes, objects that enter the handbook are noted in
 * newUnLockObjectIdList, and FindResourceShopDynamicGoods adds the goods they open and reports
 * them to the server. Each change of the shelf ends in RefreshRedDot. The static constructor
 * registers a reset for the state of the whole class, so a new static field needs its line there
 * too.
 */
using static Cmd.GameSerCmd;

namespace Ravok.Game;

/// <summary>The shop's goods: resources, treasures, diamonds and limited packs. This file has the resources and their day.</summary>
public sealed partial class ShopModel : IModel
{
    /// <summary>The badge counts only above this level.</summary>
    public const int RESOURCE_SHOP_RED_UNLOCK_LEVEL = 7;

    const uint Resources = (uint)ShopGoodsType.ResourcesGoods;
    const int RefreshPaid = 14202;

    public static Action<int>? Event_RedDotCountChange, Event_ResourceRedDotCountChange;

    /// <summary>Midnight has replaced the goods.</summary>
    public static Action? Event_RefreshResourceStore;

    public static readonly List<ResourceShopData> shopResourceDataList = [], diamondForGoldDataList = [];

    /// <summary>Runs to midnight.</summary>
    public static int shopResourceStoreTimer;

    static readonly Debug shopDebug = new("Shop");

    /// <summary>Came into the handbook since new goods were last found.</summary>
    static readonly List<int> newUnLockObjectIdList = [];

    /// <summary>
    /// Setting the events to null drops their subscribers, so listeners have to subscribe again
    /// after a reset.
    /// </summary>
    static ShopModel() => StaticState.OnReset(() =>
    {
        Event_RedDotCountChange = Event_ResourceRedDotCountChange = null;
        Event_RefreshResourceStore = Event_BuyResourceSuccess = Event_RefreshPurchaseData = null;
        Event_RefreshTreasureShopStore = Event_BuyTreasureShopComplete = Event_TreasureShopRefreshTimeOver = null;
        shopResourceStoreTimer = treasureShopRefreshTimer = treasureShopRefreshCount = 0;
        treasureShopRefreshTimeStamp = 0;
        isRefreshingTreasures = false;
        shopResourceDataList.Clear();
        diamondForGoldDataList.Clear();
        newUnLockObjectIdList.Clear();
        treasureShopDataList.Clear();
        diamondList.Clear();
        giftPackageDic.Clear();
        ClearLimitPackageData();
    });

    public static int GetShopRedCount() => GetResourceRedCount();

    /// <summary>1 while a free gift waits.</summary>
    public static int GetResourceRedCount() => PlayerModel.GameData.Level > RESOURCE_SHOP_RED_UNLOCK_LEVEL
        && shopResourceDataList.Exists(goods => goods.tableData.way == ResourceShopData.Gift && !goods.IsBuyLimit) ? 1 : 0;

    /// <summary>
    /// Both events carry the same number, because the resource shelf is the only source of the
    /// shop's badge. It has to be called after a change to the shelf or the level.
    /// </summary>
    public static void RefreshRedDot()
    {
        int count = GetResourceRedCount();
        Event_ResourceRedDotCountChange?.Invoke(count);
        Event_RedDotCountChange?.Invoke(count);
    }

    public static bool IsThereEggItemRemainInGoldShop() => GetEggsCanBuyInGoldShop().Count > 0;

    /// <summary>Cheapest first.</summary>
    public static List<ResourceShopData> GetEggsCanBuyInGoldShop() =>
        [.. shopResourceDataList.Where(goods => !goods.IsBuyLimit && MapMgr.IsMonsterEgg(goods.article.id)).OrderBy(goods => goods.price)];

    /// <summary>A locked egg, or one that costs a single token, must not send a player without gold to the shop.</summary>
    public static bool CanPlayerBuyAnyEggInGoldShop() => GetEggsCanBuyInGoldShop()
        .Exists(egg => egg.IsUnlockGoods && egg.tableData.currency == (int)Data.Variable.Money && PlayerModel.GameData.Gold >= egg.price);

    public static bool FindShopIndexIsInResourceShop(int rowId) => shopResourceDataList.Exists(goods => goods.index == rowId);

    /// <summary>
    /// Compares the number of goods with the number of table rows, not their ids.
    /// </summary>
    public static bool IsUnlockAllResourceShop() => shopResourceDataList.Count >= TableDataMgr.GetAllShopTableData().Count;

    public static bool IsNeedUpdateResourceShop() => newUnLockObjectIdList.Count > 0;

    /// <summary>
    /// Skips the search unless something entered the handbook since goods were last found, so that
    /// opening the page is cheap.
    /// </summary>
    public static void FindResourceShopDynamicGoodsOnOpenShopUI()
    {
        if (!IsUnlockAllResourceShop() && IsNeedUpdateResourceShop()) FindResourceShopDynamicGoods();
    }

    /// <summary>Shelves what the handbook allows by now, and tells the server.</summary>
    public static void FindResourceShopDynamicGoods()
    {
        // Only rows not yet on the shelf are kept, so a good that is already there keeps its count
        // of purchases.
        List<ShopTableData> found = GetResourceCanBuyList((int)Resources).FindAll(row => !FindShopIndexIsInResourceShop(row.id));
        // Returning here keeps newUnLockObjectIdList, so the next opening of the page searches
        // again.
        if (found.Count == 0) return;
        // The sorted list is built in full before the shelf is cleared, because it reads from that
        // shelf. The sort is stable: goods of equal lockLevel stay in order, old before new.
        List<ResourceShopData> all =
            [.. shopResourceDataList.Concat(found.Select(row => ResourceShopData.New(row, played: false))).OrderBy(goods => goods.lockLevel)];
        shopResourceDataList.Clear();
        shopResourceDataList.AddRange(all);
        // Sends the new rows only, not the whole shelf.
        Server_UpdateResourceShop(found);
        newUnLockObjectIdList.Clear();
        RefreshRedDot();
    }

    public static List<ShopTableData> GetResourceCanBuyList(int goodsType)
    {
        List<ShopTableData> rows = [];
        foreach (ShopTableData row in TableDataMgr.GetAllShopTableData().Where(row => row.type == goodsType
            && row.indexType != (int)ShopIndexType.DynamicShopItem))
        {
            // One unlocked object is enough: a row that needs 101 or 102 is sold once 102 is in
            // the handbook. A row that needs nothing is sold from the start.
            if (row.indexType != (int)ShopIndexType.GeneralGoods) Debug.LogError($"商店_商店表不存在该物件类型:{row.indexType}");
            else if (row.unlockNeedItemId.Count == 0 || row.unlockNeedItemId.Exists(MuseumModel.IsUnlocked)) rows.Add(row);
        }

        return rows;
    }

    /// <summary>Asks for a full shelf at the first prices: free at midnight, or for diamonds when <paramref name="isPaid"/> is true.</summary>
    public static void StartRefreshResourceStoreTimerCallback(object? isPaid)
    {
        // Serves both as timer callback and as a direct call, hence the object parameter. Only a
        // boxed true means paid; null or another value makes the refresh free.
        Article? cost = isPaid is true ? Till.Diamonds(TableDataMgr.GetConstById(Config.Define.Shop1526)) : null;
        if (cost is not null)
        {
            // Without enough diamonds nothing happens at all: no payment, no request, and the
            // timer runs on.
            if (!Till.Has(cost)) return;
            GameAnalysisMgr.GameAnalysisMethod(RefreshPaid);
            Till.Pay(cost);
        }

        Server_RefreshResourceStore(cost);
        // After a paid refresh the midnight timer is still running; without this stop, two of them
        // would fire.
        TimerMgr.Stop(ref shopResourceStoreTimer);
        StartRefreshResourceStoreTimer();
    }

    void IModel.Initialize()
    {
        PurchaseModel.Event_GetNewPurchaseData += Event_GetNewPurchaseDataHandler;
        PurchaseModel.Event_PurchaseComplete += Event_PurchaseCompleteHandler;
        PlayerModel.GameData.Event_OnLevelChanged += _ => RefreshRedDot();
        MuseumModel.Event_NewItemMuseumUnlock += newUnLockObjectIdList.Add;
        // On the first map after login, goods are looked for even if no unlock was reported since,
        // so newUnLockObjectIdList is not asked.
        SceneLoaderBase.Event_BindMapMgrFinished += _ =>
        {
            if (GameMgr.LastState == GameState.Login && !IsUnlockAllResourceShop()) FindResourceShopDynamicGoods();
        };
    }

    void IModel.InitializeGameData()
    {
        Data.ShopData? shopData = LaunchMgr.LoginData!.Game.Shop;
        // Only logged: the calls below accept null and leave treasures and shelf empty.
        if (shopData is null) Debug.LogError("从服务器端获取的商店数据为空");
        // A request whose answer never came would otherwise leave the flag set and block
        // refreshing and buying treasures.
        isRefreshingTreasures = false;
        InitTreasureData(shopData?.Rand);
        // At login every row counts as played, while the answer to a refresh compares the player's
        // level with the row's unlockLevel.
        Shelve(shopData?.Resources, _ => true, group =>
        {
            if (group != (uint)ShopGoodsType.DiamondForGoldGoods) Debug.LogError("资源商店存商品类型ShopGoodsType不存在");
        });
        StartRefreshResourceStoreTimer();
    }

    /// <summary>
    /// Replaces the shelf with the server's resource group. Other groups go to otherGroup, which
    /// differs by caller: login accepts DiamondForGoldGoods in silence, a refresh logs each one. An
    /// id without a table row is left out, and null gives an empty shelf.
    /// </summary>
    static void Shelve(Data.ResourcesShopData? shop, Predicate<ShopTableData> played, Action<uint> otherGroup)
    {
        shopResourceDataList.Clear();
        foreach ((uint group, Data.ShopList shelf) in shop?.List ?? [])
        {
            if (group != Resources)
            {
                otherGroup(group);
                continue;
            }

            foreach ((uint id, Data.ShopItem item) in shelf.Item)
                if (TableDataMgr.TryGetSingleShopTableData((int)id, out ShopTableData? row))
                    shopResourceDataList.Add(ResourceShopData.From(row, played(row), item));
        }

        RefreshRedDot();
    }

    static void Server_UpdateResourceShop(List<ShopTableData> rows)
    {
        Data.ShopList shelf = new();
        foreach (ShopTableData row in rows)
        {
            // Keyed by the row's id, which Shelve uses to find the row again; the Id inside is
            // that of the goods. Count starts at the full buyLimit.
            shelf.Item[(uint)row.id] = new()
            {
                Id = (uint)row.index.id,
                Count = row.buyLimit,
                IndexType = (uint)row.indexType,
                Group = (uint)row.group,
                UnLockObjId = { row.unlockNeedItemId.Select(id => (uint)id) },
            };
        }

        GameNetMgr.CacheSend((int)UpdateResourcesShopItem, new Network.UpdateResourcesShopItemEvent { ShopList = { [Resources] = shelf } }, tag: "更新资源商店");
    }

    static void StartRefreshResourceStoreTimer() =>
        shopResourceStoreTimer = TimerMgr.StartTimerWithTimestamp(TimerMgr.EndOfDayTimestampSecond, StartRefreshResourceStoreTimerCallback);

    static void Server_RefreshResourceStore(Article? cost)
    {
        Network.RefreshResourcesShopEvent refresh = new() { RefreshTime = TimerMgr.TimestampSecond };
        // A free refresh sends no Cost.
        if (cost is not null) refresh.Cost = ComUtil.ConvertArticleToMaterial(cost);
        GameNetMgr.Send<Network.RefreshResourcesShopResponse>((int)RefreshResourcesShop, refresh, RefreshResourceStoreCallBack, tag: "刷新资源商店",
            canRepeated: true);
    }

    static void RefreshResourceStoreCallBack(InteractiveData<Network.RefreshResourcesShopResponse> reply)
    {
        // A failed request keeps the old goods. A successful one without data empties the shelf.
        if (!reply.successful) return;
        Shelve(reply.responseData?.Data, row => PlayerModel.GameData.Level >= row.unlockLevel,
            _ => Debug.LogError($"资源商店存在非{ShopGoodsType.ResourcesGoods}类型的商品"));
        Event_RefreshResourceStore?.Invoke();
    }
}
