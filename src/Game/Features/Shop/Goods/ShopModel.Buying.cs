namespace Ravok.Game;

// Buying resources: first the goods find their place, only then are they paid for and reported.
public sealed partial class ShopModel
{
    const int TextBought = 220000044;
    const int BoughtAtLevel = 10127, BoughtRow = 14201, DiamondsStoodIn = 10716;
    const float CameraTime = 0.5f;

    public static Action? Event_BuyResourceSuccess;

    /// <summary>The camera looks this far beside what was bought, which would else lie under the shop.</summary>
    static readonly Vector3 offSet = new(2.25f, 0.75f, 0);

    /// <summary>Sold-out goods go at their diamond price.</summary>
    /// <param name="costDiamond">Diamonds that make up for missing currency.</param>
    public static void BuyResourceStore(ResourceShopData buyData, int costDiamond)
    {
        if (IsOver(shopResourceDataList.Contains(buyData)) || buyData is { IsBuyLimit: true, IsCanDiamondBuyAfterSoldOut: false }) return;
        if (buyData.IsBuyLimit) Buy(buyData, Till.Diamonds(buyData.tableData.diamondPrice), 0, counts: false);
        else Buy(buyData, new(buyData.tableData.currency, buyData.price), costDiamond, counts: true);
        GameAnalysisMgr.GameAnalysisMethod(BoughtAtLevel, PlayerModel.GameData.Level);
        GameAnalysisMgr.GameAnalysisMethod(BoughtRow, buyData.index);
        GameAnalysisMgr.GameAnalysisMethod(DiamondsStoodIn, "金币商店钻石替金币购买", costDiamond);
    }

    public static void BuyDiamondForGoldStore(ResourceShopData buyData)
    {
        if (diamondForGoldDataList.Contains(buyData)) Buy(buyData, Till.Diamonds(buyData.tableData.diamondPrice), 0, counts: false);
    }

    /// <summary>Adds a supply, or sets one object down; false when there is no room for it.</summary>
    public static bool OutPutShopMapObject(Article article, out MapObject? addMapObject, out Article? increaseNumerical, Vector3 position)
    {
        (addMapObject, increaseNumerical) = (null, null);
        if (ComUtil.IsSupplies(article.id))
        {
            ComUtil.ModifySupplies(increaseNumerical = new(article.id, article.count), true);
            return true;
        }

        MapObjectTableData row = TableDataMgr.GetSingleMapObjectTableData(article.id)!;
        List<MapGrid> room = [];
        if (row.detachGrid)
        {
            addMapObject = MapMgr.AddOneMapObject_Floating(row.id, position);
        }
        else if (MapMgr.GetCanBePlaceGrids_SameType(MapMgr.GetPoint(position), row, null, room)
            && (addMapObject = MapMgr.AddEntity(room[0], row.id)) is not null)
        {
            ScreenGestureTool.Instance.MoveCamera(addMapObject.Transform.Position + offSet, CameraTime);
            VFXMgr.PlayAppearLighting(addMapObject);
        }

        Toast.Say(addMapObject is null ? Till.TextNoRoom : TextBought);
        return addMapObject is not null;
    }

    /// <summary>Writes down what was bought. A creature brings its stamina along.</summary>
    public static Network.ShopBuyItemEvent AddShopBuyItemEventCommonData(Network.ShopBuyItemEvent purchase, MapObject? addMapObject, Article? increaseNumerical)
    {
        if (increaseNumerical is not null) purchase.Add = ComUtil.ConvertArticleToMaterial(increaseNumerical);
        if (addMapObject is { Data.IsMonster: true })
        {
            purchase.MonsterItem = ComUtil.ConverMapObjectToSingleMonsterItem(addMapObject);
            Article strength = new((int)Data.Variable.Ap, (int)purchase.MonsterItem.AddAp);
            ComUtil.ModifySupplies(strength, false);
            AnimMgr.PlayMapToUISuppliesFlyAnim(strength, ComUtil.CameraPostion, true);
        }
        else if (addMapObject is not null)
        {
            purchase.Object = ComUtil.ConverMapObjectToObjectInfo(addMapObject);
        }

        return purchase;
    }

    public static void TaskBuyGoods() => TaskMgr.UpdateTask(Config.TaskType.BuyGoods, 1);

    public static void TaskReceiveFreeGiftBox() => TaskMgr.UpdateTask(Config.TaskType.GetFreeGiftBox, 1);

    /// <summary>New goods may have come while the player was asked about the price. He is told.</summary>
    static bool IsOver(bool isOnOffer)
    {
        if (!isOnOffer) Toast.Say(Till.TextOver);
        return !isOnOffer;
    }

    static void Buy(ResourceShopData goods, Article price, int diamonds, bool counts)
    {
        if (Sell(goods.article, price, diamonds, Vector3.Zero) is not { } purchase) return;
        (purchase.Type, purchase.Id) = ((uint)Data.ShopType.Resources, (uint)goods.index);
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.BuyShopItem, purchase, tag: " 购买资源商店物品");
        CountTask(goods.tableData.way == ResourceShopData.Gift);
        if (counts) goods.BuyShopData();
        RefreshRedDot();
        Event_BuyResourceSuccess?.Invoke();
    }

    /// <summary>Goods for their price, or null and nothing at all: away from the village, without the means, without room.</summary>
    static Network.ShopBuyItemEvent? Sell(Article goods, Article price, int diamonds, Vector3 position)
    {
        if (!ComUtil.CanSendToServer || !Till.CanPay(price, diamonds) || !OutPutShopMapObject(goods, out MapObject? placed, out Article? added, position))
            return null;
        return AddShopBuyItemEventCommonData(new() { Supplies = Till.Pay(price, diamonds), DiamondReplaceCount = (uint)diamonds }, placed, added);
    }

    static void CountTask(bool isGift)
    {
        if (isGift) TaskReceiveFreeGiftBox();
        else TaskBuyGoods();
    }
}
