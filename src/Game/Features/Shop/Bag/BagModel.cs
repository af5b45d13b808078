/*
 * Keeps the bag's level and the list of cells to show, and sends upgrades and sales to the server.
 * showInBagItemList is a snapshot of the supplies, which GetArticlesShowInBag rebuilds when the
 * model is set up and when common materials change. Capacity and upgrade cost come from the table
 * row of bagLevel, so both follow as soon as the level moves. Upgrades and sales change local
 * state only after the server has reported success, and the caller's callback runs last.
 */
using static Cmd.GameSerCmd;

namespace Ravok.Game;

/// <summary>The bag of materials: what fits in, how it grows, what its contents sell for. The amounts themselves are the player's supplies.</summary>
public sealed partial class BagModel : IModel
{
    const int CellsInARow = 6;

    public static Action? Event_BagFeatureUnlock;

    /// <summary>What the player owns, by id, and empty cells that fill up the last row.</summary>
    public static readonly List<BagItemData> showInBagItemList = [];

    /// <summary>0 until the bag has come.</summary>
    public static int bagLevel = 1;

    static readonly List<int> unlockBagItemIds = [];

    /// <summary>
    /// A mutable static field added to this class has to be reset here too, or its value outlives
    /// the reset.
    /// </summary>
    static BagModel() => StaticState.OnReset(() =>
    {
        (Event_BagFeatureUnlock, bagLevel, waitingToGetSupply) = (null, 1, null);
        showInBagItemList.Clear();
        unlockBagItemIds.Clear();
    });

    /// <summary>
    /// One unlocked id is enough; with an empty list the bag stays locked.
    /// </summary>
    public static bool IsBagFeatureUnlock => unlockBagItemIds.Exists(MuseumModel.IsUnlocked);

    public static bool IsBagMaxLevel => bagLevel == GetBagLevelMax();

    public static int BagCapacityMax => LevelRow?.capacity ?? 0;

    public static int BagRemainCapacity => BagCapacityMax - GetBagUsedCapacity();

    public static List<BagItemData> ProducedItemList => showInBagItemList.FindAll(cell => cell.IsProductionSupplies);

    /// <summary>The price of the next level; empty at the highest.</summary>
    public static IReadOnlyList<Article> UpgradeCost => LevelRow?.consumables ?? [];

    /// <summary>
    /// Null when the table has no row for bagLevel; the capacity then reads 0 and the upgrade cost
    /// is empty.
    /// </summary>
    static BackpackTableData? LevelRow => TableDataMgr.TryGetSingleBackpackTableData(bagLevel, out BackpackTableData? row) ? row : null;

    public static int GetCountById(int id) => Till.Held(id);

    /// <summary>
    /// Takes the last row's id for the highest level, so the table has to be in ascending order and
    /// must not be empty.
    /// </summary>
    public static int GetBagLevelMax() => TableDataMgr.GetAllBackpackTableData()[^1].id;

    /// <summary>
    /// Materials with occupy 1 take one unit apiece: 30 of one and 12 of another use 42. Empty
    /// cells have no row and add 0.
    /// </summary>
    public static int GetBagUsedCapacity() => showInBagItemList.Sum(cell => cell.IsOccupy ? cell.count : 0);

    /// <summary>
    /// The count check is needed because All is true for an empty list, which would report an
    /// upgrade where there is no price.
    /// </summary>
    public static bool IsUpgradeMaterialSufficient() => IsBagFeatureUnlock && UpgradeCost.Count > 0 && UpgradeCost.All(Till.Has);

    /// <summary>Whether something that was made still fits.</summary>
    public static bool CanPutInBag(Article article)
    {
        if (!IsBagFeatureUnlock || bagLevel == 0)
        {
            Debug.Log("背包未解锁，无法放置物品");
            return false;
        }

        // Rows without backpackReveal don't belong in the bag. Those with occupy 0 fit whatever
        // room is left; others need room for the whole amount, so with 5 units free, 6 pieces at
        // occupy 1 are refused.
        if (TableDataMgr.GetSingleVariableTableData(article.id) is { backpackReveal: true } row)
            return row.occupy == 0 || BagRemainCapacity >= article.count * row.occupy;
        Debug.LogError($"该物品，id：{article.id}， 不可放入背包");
        return false;
    }

    /// <summary>
    /// Copies the present amounts into new records, ordered by id, then pads to a full row: 8
    /// materials give 12 cells, while 6 or none get no padding.
    /// </summary>
    public static void GetArticlesShowInBag()
    {
        showInBagItemList.Clear();
        showInBagItemList.AddRange(
            from row in TableDataMgr.GetAllVariableTableData()
            where row.backpackReveal && GetCountById(row.id) > 0
            orderby row.id
            select new BagItemData(row.id, GetCountById(row.id)));
        while (showInBagItemList.Count % CellsInARow != 0) showInBagItemList.Add(new(isEmptyGrid: true));
    }

    /// <summary>The server comes to the same conclusion by itself.</summary>
    public static void TryUnlockBagFeature(int itemId)
    {
        // Goes on only from level 0, so a later unlock can't set a grown bag back to 1 or raise
        // the event again.
        if (bagLevel != 0 || !IsBagFeatureUnlock) return;
        bagLevel = 1;
        Event_BagFeatureUnlock?.Invoke();
    }

    public static void UpgradeBag(Action? cb) => SendUpgradeBagReq([.. UpgradeCost], cb).Forget();

    /// <summary>Pays what there is of each material, and diamonds for the rest.</summary>
    public static void UpgradeBagWithDiamond(int costDiamondCount, Action? cb) =>
        SendUpgradeBagReq([.. UpgradeCost.Select(Till.Payable), Till.Diamonds(costDiamondCount)], cb).Forget();

    public static void SellBagItem(BagItemData sellItemData, int sellCount, Action? cb)
    {
        Article sold = new(sellItemData.Id, sellCount);
        // Checks the amount held now, because the record's own count dates from when it was made.
        if (sellCount > 0 && Till.Has(sold)) SendSellBagItemReq(sold, sellCount * sellItemData.tbData!.goldPrice, cb).Forget();
    }

    void IModel.Initialize()
    {
        // BagUICtrl redraws from this list on the same event, so this handler has to run before
        // that one for the window to show the new amounts.
        PlayerModel.GameData.Event_OnCommonMaterialChanged += (_, _) => GetArticlesShowInBag();
        MuseumModel.Event_NewItemMuseumUnlock += TryUnlockBagFeature;
        SceneLoaderBase.Event_BindMapMgrFinished += _ => ShowSupplyMiracle();
    }

    /// <summary>
    /// Login data without Material gives level 0, the state from which TryUnlockBagFeature can
    /// start the bag.
    /// </summary>
    void IModel.InitializeGameData() => bagLevel = (int)(LaunchMgr.LoginData!.Game.Material?.WarehouseLevel ?? 0);

    void IModel.InitializeDependentData()
    {
        unlockBagItemIds.Clear();
        if (TableDataMgr.TryGetSingleBackpackTableData(1, out BackpackTableData? first)) unlockBagItemIds.AddRange(first.unlockID ?? []);
        GetArticlesShowInBag();
    }

    static async Task SendUpgradeBagReq(List<Article> cost, Action? cb)
    {
        Network.UpgradeWarehouseEvent upgrade = new();
        // Adds up parts that share an id: 100 and 50 of one id are sent as 150, where plain
        // assignment would keep only the 50.
        foreach (Article part in cost) upgrade.Cost[(uint)part.id] = upgrade.Cost.GetValueOrDefault((uint)part.id) + (uint)part.count;
        if (!(await GameNetMgr.SendAsync((int)UpgradeWarehouse, upgrade)).successful) return;
        // From here on UpgradeCost describes the next level, so the payment uses the list taken
        // when the request was made.
        bagLevel++;
        Till.Pay(cost);
        cb?.Invoke();
    }

    static async Task SendSellBagItemReq(Article sold, int gold, Action? cb)
    {
        // Worked out before the request, so that the server and the local supplies get the same
        // figure.
        Article gained = new((int)Data.Variable.Money, SaleQuestion.Pays(gold));
        Network.SaleWarehouseEvent sale = new() { Sale = { ComUtil.ConvertArticleToMaterial(sold) }, Get = { ComUtil.ConvertArticleToMaterial(gained) } };
        if (!(await GameNetMgr.SendAsync((int)SaleWarehouse, sale)).successful) return;
        Till.Pay(sold);
        ComUtil.ModifySupplies(gained, true);
        if (gained.count > 0) ComUtil.ShowGainNewObjectUI(gained, null);
        cb?.Invoke();
    }
}
