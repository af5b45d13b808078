/*
 * Keeps the trading post in commodityExchange and takes it from ruin to each next stage. A tap
 * opens the post's window or, on a ruin, checks the player's level, the unlocking items and the
 * cost before CommodityExchangeModel is asked to repair it. Repair and upgrade both swap the
 * object in NextCommodityExchange, so a reference to the old one must not be used afterwards.
 */
namespace Ravok.Game;

// The trading post is a ruin at first. It is repaired, then grows, on the same cells and under the same number.
public sealed partial class MapMgr
{
    const int TextPostOpensLater = 270000027, TextRepairTakes = 270000101;

    /// <summary>The trading post of the bound board.</summary>
    public static MapObject? commodityExchange;

    static void ResetTradingPost()
    {
        commodityExchange = null;
        ResetRepairAnime();
    }

    public static void ClickCommdoityExchange(MapObject mapObject)
    {
        if (NoviceGuideMgr.ShowNoviceGuideThirdTip()) return;
        if (!mapObject.Data.IsCommodityExchangeRuinsObject)
        {
            UIMgr.ShowUI<CommodityExchangeUICtrl>(mapObject);
            return;
        }

        int opens = TableDataMgr.GetConstById(Config.Define.Level528);
        if (PlayerModel.GameData.Level < opens)
        {
            Toast.Say(TextPostOpensLater, opens);
            return;
        }

        MarketTableData? row = TableDataMgr.GetSingleMarketTableData(mapObject.Data.BasicTableData!.level);
        // One unlocked item is enough. A missing row or item list gives null, which is not true
        // either, so the repair window opens then as well.
        if (row?.unlockNeedItemId?.Any(MuseumModel.IsUnlocked) != true)
        {
            UIMgr.ShowUI<CommodityExchangeRepairUICtrl>(mapObject);
            return;
        }

        // A row without consumables gives an empty cost. TrueForAll holds for an empty list, so
        // the repair goes ahead for free.
        List<Article> cost = [.. row.consumables ?? []];
        if (NoviceGuideMgr.IsCameraMoveToProductionMiracle()) return;
        if (cost.TrueForAll(Till.Has)) CommodityExchangeModel.RepairCommodityExchangeRuins(mapObject, cost);
        else Toast.Say(TextRepairTakes, string.Join(L10Mgr.Signs(", "), cost.Select(each => $"{each.count} {ComUtil.GetMapObjectInfo(each.id).Name}")));
    }

    public static bool IsCanRepairExchangeRuinsObject()
    {
        // Only the first market row is asked. A null or empty table matches no pattern, is logged
        // and counts as not repairable.
        if (TableDataMgr.GetAllMarketTableData() is [var first, ..]) return first.unlockNeedItemId?.Any(MuseumModel.IsUnlocked) == true;
        Log.Error("交易所表数据为空");
        return false;
    }

    public static MapObject? GetCommodityExchangeObject()
    {
        if (commodityExchange is null) Log.Error("交易所对象为空");
        return commodityExchange;
    }

    public static void RepairCommodityExchangeRuins(MapObject commdoityRuins)
    {
        ReadyPlayRepairAnime(NextCommodityExchange(commdoityRuins));
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_defencefield_fix_building);
    }

    public static void UpgradeCommodityExchangeObject(MapObject commdoityObj)
    {
        int level = commdoityObj.Data.BasicTableData!.level;
        // Level and stock are copied while the old post still stands, as the swap below removes
        // it. The new object starts from its own data and gets the stock added afterwards.
        List<Article> stock = [.. commdoityObj.Data.stockDataList];
        MapObject grown = NextCommodityExchange(commdoityObj);
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_defencefield_building_upgrade);
        grown.ShowBeLevelUp(level);
        grown.Data.AddToStock(stock);
        grown.RefreshStoreIcon();
    }

    /// <summary>A ruin that can be repaired says so.</summary>
    public static void RefreshCommodityRuinsObjectTip(bool isShow)
    {
        // Does nothing when there is no post or when its Data is null.
        if (commodityExchange is not { Data: { } data } post) return;
        if (isShow && data.IsCommodityExchangeRuinsObject && !TableDataMgr.IsMaxCommodityExchange(data.Id))
            post.ShowTip(ObjectTipEnum.CommodityRuinsRepairTip, "");
        else post.HideTip();
    }

    public static void AddCommodityExchangeToList(MapObject mapObject) => commodityExchange = mapObject;

    public static void ClearCommodityExchangeList()
    {
        commodityExchange = null;
        StopRepairAnime();
    }

    /// <summary>No grass shows below these.</summary>
    public static void GetNeedHideGrassLandObjectType(out List<int> types) => types = [MapObjectGameData.ObjectType_CommodityExchange];

    /// <summary>Materials change nothing on the board.</summary>
    public static void Event_OnCommonMaterialChanged(Data.Variable variable, int count) { }

    static MapObject NextCommodityExchange(MapObject old)
    {
        // The next stage is simply the following id, so the ids of the ruin and its levels must be
        // consecutive.
        MapObjectGameData next = new(old.Data.Id + 1);
        next.SetOnlyId(old.Data.OnlyID);
        Point cell = old.StaticPos;
        // The old object goes first to free the cell for its successor. Its cell and OnlyID have
        // been read by then.
        RemoveOneMapObject(old);
        return commodityExchange = AddEntity(cell.x, cell.y, next)!;
    }
}
