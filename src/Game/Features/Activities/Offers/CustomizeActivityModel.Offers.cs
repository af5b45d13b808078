/*
 * Keeps the running offers by id and counts purchases on the client between two server lists.
 * Reconcile brings a dictionary in line with the server: new tabs are listed and get an end timer,
 * missing ones are dropped. The Buy methods are to be called after a purchase has gone through;
 * they raise the count, drop what is sold out and announce the change. The creature pack exists
 * once at most, so it has a property instead of a dictionary.
 */
namespace Ravok.Game;

// Offers for diamonds or money. Each counts its purchases and loses its tab when it is sold out or over.
public sealed partial class CustomizeActivityModel
{
    public static readonly Dictionary<int, DiamondPurchaseSingleActivityData> DiamondPurchaseSingleDic = [];
    public static readonly Dictionary<int, DiamondPurchaseMultipleActivityData> DiamondPurchaseMultipleDic = [];
    public static readonly Dictionary<int, RechargePackageActivityData> RechargePackageDic = [];

    public static MonsterPackageActivityData? MonsterPackageData { get; private set; }

    public static void Buy_MonsterPackage()
    {
        // The count is raised before the comparison: with a maximum of 3, the third purchase turns
        // 2 into 3 and drops the pack.
        if (MonsterPackageData is { } pack && ++pack.BuyCount >= pack.TableData.maxCount) Drop(pack);
        OnCustomizeActivityDataChange();
    }

    public static void Buy_DiamondPurchaseSingle(int id) =>
        CountPurchase(DiamondPurchaseSingleDic, id, tab => ++tab.Content.BuyCount >= tab.Content.MaxBuyCount);

    /// <summary>
    /// A list keeps its tab until every bundle in it is sold out; index is the bundle's position in
    /// ContentList.
    /// </summary>
    public static void Buy_DiamondPurchaseMultiple(int id, int index) => CountPurchase(DiamondPurchaseMultipleDic, id, tab =>
    {
        Log.Info($"排查钻石列表活动,购买钻石活动{id}");
        tab.ContentList[index].BuyCount++;
        return tab.ContentList.All(offer => offer.BuyCount >= offer.MaxBuyCount);
    });

    public static void Buy_RechargePackage(int id) => CountPurchase(RechargePackageDic, id, tab => ++tab.ActivityData.BuyCount >= tab.ActivityData.MaxBuyCount);

    /// <param name="count">Counts, and tells whether the offer is sold out now.</param>
    static void CountPurchase<T>(Dictionary<int, T> held, int id, Func<T, bool> count) where T : CustomizeActivityLabelItemData
    {
        // The tab may have ended while the purchase was under way; then there is nothing to count
        // and no change to announce.
        if (!held.TryGetValue(id, out T? tab)) return;
        if (count(tab)) Drop(held, id);
        OnCustomizeActivityDataChange();
    }

    /// <summary>The server lists all that run. One that is known keeps the purchases counted here.</summary>
    static void Reconcile<T>(Dictionary<int, T> held, IEnumerable<T> running) where T : CustomizeActivityLabelItemData
    {
        // Starts with all known ids and loses each one that the server names, so what is left has
        // ended.
        HashSet<int> gone = [.. held.Keys];
        foreach (T tab in running)
        {
            gone.Remove(tab.Id);
            // For a known id the new object is discarded; the held one stays, with its count and
            // its timer.
            if (!held.TryAdd(tab.Id, tab)) continue;
            List(tab).EndTimer = StartEndTimer(tab.EndTimestamp, () => Drop(held, tab.Id));
            if (tab is DiamondPurchaseMultipleActivityData) Log.Info($"排查钻石列表活动，新增活动id:{tab.Id}");
        }

        // Walks the separate set, since Drop removes from held, which must not be changed while it
        // is being enumerated.
        foreach (int id in gone) Drop(held, id);
    }

    static void Drop<T>(Dictionary<int, T> held, int id) where T : CustomizeActivityLabelItemData
    {
        // Sale, timer and server list can each end a tab, so a second call for the same id does
        // nothing.
        if (!held.Remove(id, out T? tab)) return;
        Drop(tab);
        if (tab is DiamondPurchaseMultipleActivityData) Log.Info($"排查钻石列表活动，移除活动id:{id}");
    }

    static void LoadServerData_MonsterPackage(Data.MonsterArmyActivityData serverData)
    {
        if (RowOf(serverData.Id) is not { } row) return;
        Drop(MonsterPackageData);
        MonsterPackageActivityData pack = MonsterPackageData = List(new MonsterPackageActivityData(serverData, row));
        // This pack's EndTimestamp is in seconds, unlike the value that Reconcile passes on
        // unscaled. The callback captures the local pack, so it drops the one it was started for
        // even if the property holds a newer one.
        pack.EndTimer = StartEndTimer(pack.EndTimestamp * 1000, () => Drop(pack));
    }

    /// <summary>An activity whose row this game lacks is not offered.</summary>
    static CustomActivityTableData? RowOf(uint activityId) => TableDataMgr.GetSingleCustomActivityTableData((int)activityId);
}
