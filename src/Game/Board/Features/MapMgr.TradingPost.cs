/*
 * Remembers the one trading post of the board and hands it out on request.
 * AddCommodityExchangeToList must have set it first; until then, and after a clear or reset, there
 * is none.
 */
namespace Ravok.Game;

// The trading post is repaired, then grows.
public sealed partial class MapMgr
{
    /// <summary>The trading post of the bound board.</summary>
    public static MapObject? commodityExchange;

    static void ResetTradingPost() => commodityExchange = null;

    public static void ClickCommdoityExchange(MapObject mapObject) { }

    public static bool IsCanRepairExchangeRuinsObject() => false;

    public static MapObject? GetCommodityExchangeObject()
    {
        // Only logs: null is still returned, so callers must check the result.
        if (commodityExchange is null) Log.Error("交易所对象为空");
        return commodityExchange;
    }

    public static void RepairCommodityExchangeRuins(MapObject commdoityRuins) { }

    public static void UpgradeCommodityExchangeObject(MapObject commdoityObj) { }

    public static void RefreshCommodityRuinsObjectTip(bool isShow) { }

    /// <summary>
    /// There is a single slot, not a list: a second call replaces the trading post of the first.
    /// </summary>
    public static void AddCommodityExchangeToList(MapObject mapObject) => commodityExchange = mapObject;

    public static void ClearCommodityExchangeList() => commodityExchange = null;

    /// <summary>No grass shows below these.</summary>
    public static void GetNeedHideGrassLandObjectType(out List<int> types) => types = [MapObjectGameData.ObjectType_CommodityExchange];

    public static void Event_OnCommonMaterialChanged(Data.Variable variable, int count) { }
}
