/*
 * Plays the shops, the trading post and the bag, and tests purchases that are cut off. Each
 * operation picks goods by chance, works out with DiamondsToMakeUp what diamonds must add to the
 * stock, and calls the game's model; where the model gives no answer, a counter read before and
 * after tells whether something was bought. Order drives the payment sheet both for BuyDiamonds
 * and for OrderAndBeCutOff. Where a feature still lacks its conditions, PutDown places a building
 * instead. SeeShops writes the resulting state down as named values.
 */
using Ravok.Engine;
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.GameTests;

// Buying, trading and selling.
sealed partial class RandomVillager
{
    /// <summary>
    /// SmallPack is a row of the purchase table, CandyMill one of the map object table.
    /// </summary>
    const int SmallPack = 601, CandyMill = 210504;

    static CommodityExchangeData Post => CommodityExchangeModel.ExchangeData;

    /// <summary>Orders a pack, confirms it, and is cut off so many frames later; below 0, before he could confirm. Answers with the diamonds gained.</summary>
    public int OrderAndBeCutOff(int frames, bool powerCut)
    {
        Settle();
        CloseWindows();
        // Read after settling and before the order, so that the difference returned at the end
        // covers the order and the interruption.
        int before = PlayerModel.GameData.Diamond;
        // Below 0 the sheet stays open without an answer. The loop then runs no frame, just as for
        // 0, where the cut follows right upon the confirmation.
        Order(frames >= 0 ? "confirmButton" : null);
        for (; frames > 0; frames--) Step();
        if (powerCut)
        {
            PullThePlug();
        }
        else
        {
            // Here the game keeps running and only its connection is closed, so it has to notice
            // that by itself and offer to reconnect.
            server.World.Change(() => server.World.Players.Find((uint)PlayerModel.AccountData.userId)!.Connection!.Close());
            Loop.StepUntil(UIMgr.IsOpen<ManualDisconnectUICtrl>, Patience);
            Pass(6);
            PointerRouter.Click(Scenes.Find("reconnectButton")!);
            // Both waits are needed: home is still shown when the button is clicked, and the
            // second alone would end before the reconnection has begun.
            Until(() => !IsHome());
            Until(IsHome);
        }

        Pass(1);
        CompareSupplies("an order that was cut off");
        if (PurchaseModel.Purchasing || UIMgr.IsOpen<LinkServerUICtrl>() || UIMgr.IsOpen<PaymentSheetUICtrl>()) Complain("The purchase has not ended");
        return PlayerModel.GameData.Diamond - before;
    }

    /// <summary>The line broke when the last treasure was bought. Answers with how many the shop offers afterwards.</summary>
    public int FindTreasuresAfterTheLast()
    {
        server.World.Change(() =>
        {
            // Every treasure is set to its limit on the server alone; the restart afterwards makes
            // the game load that.
            foreach (Data.RandomShopItem treasure in server.World.Players.Find((uint)PlayerModel.AccountData.userId)!.Shop.Rand.List)
                treasure.PurchasedCount = treasure.MaxCount;
        });
        PullThePlug();
        UIMgr.ShowUI<ShopUICtrl>(ShopTagType.TreasureStoreTag);
        Pass(3);
        return ShopModel.treasureShopDataList.Count(treasure => !treasure.IsSoldOut);
    }

    /// <summary>Answers with what the shop counts as bought.</summary>
    public uint TakeFreePack()
    {
        uint counted = 0;
        // Subscribed before the purchase, so that its completion cannot be missed. Without that
        // event the answer stays 0.
        PurchaseModel.Event_PurchaseComplete += order => counted = order.Value;
        PurchaseModel.Purchase(Recharge.RechargeItemType.Shop, ShopModel.FREE_GIFT_PACKAGE, 0, 0);
        Until(() => !PurchaseModel.Purchasing);
        return counted;
    }

    [Operation(8)]
    string BuyGoods()
    {
        // The goods on offer are looked up first, as the choice below is made from that list.
        ShopModel.FindResourceShopDynamicGoodsOnOpenShopUI();
        if (Any(ShopModel.shopResourceDataList.FindAll(goods => goods.IsUnlockGoods)) is not { } chosen) return "no goods";
        int before = chosen.buyCount;
        // Goods at their limit are tried as well, with 0 diamonds; the counter then shows whether
        // the game has sold any.
        ShopModel.BuyResourceStore(chosen, chosen.IsBuyLimit ? 0 : DiamondsToMakeUp(new(chosen.tableData.currency, chosen.price)));
        return chosen.buyCount > before ? "buy goods" : "goods for diamonds, or none";
    }

    [Operation(3)]
    string BuyTreasure()
    {
        // One draw in six renews the offer, if the diamonds are there.
        if (chance.Next(6) == 0 && PlayerModel.GameData.Diamond >= ShopModel.GetCurrentRefreshCost())
        {
            ShopModel.Server_RefreshRandomShop(Network.RefreshRandomShopDataType.SpendDiamond);
            return "new treasures";
        }

        if (Any(ShopModel.treasureShopDataList) is not { } chosen) return "no treasures";
        int before = chosen.purchasedCount;
        ShopModel.BuyTreasureStore(chosen, DiamondsToMakeUp(new(chosen.data.currency, chosen.data.price)));
        CloseWindows();
        return chosen.purchasedCount > before ? "buy treasure" : "treasure stays";
    }

    [Operation(1)]
    string BuyStamina() =>
        MergeAPShopModel.Buy(Any([MergeAPShopModel.apSmallGift, MergeAPShopModel.apLimitGift, MergeAPShopModel.apGift])!, 0) ? "buy stamina" : "stamina stays";

    [Operation(2)]
    string BuyDiamonds()
    {
        CloseWindows();
        // Three orders in four are confirmed. Either answer has to end the purchase, or the wait
        // below does not return.
        bool confirms = chance.Next(4) > 0;
        Order(confirms ? "confirmButton" : "cancelButton");
        Until(() => !PurchaseModel.Purchasing);
        CloseWindows();
        return confirms ? "buy diamonds" : "cancel an order";
    }

    [Operation(5)]
    string Trade()
    {
        if (MapMgr.commodityExchange is not { } post) return "no trading post";
        CloseWindows();
        // Ruins are always passed on to BuildPost; a standing post is in one case out of twelve,
        // and otherwise an order is served.
        string what = post.Data.IsCommodityExchangeRuinsObject || chance.Next(12) == 0 ? BuildPost(post) : ServeOrder();
        Settle();
        return what;
    }

    [Operation(3)]
    string UseBag()
    {
        if (!BagModel.IsBagFeatureUnlock) return PutDown(CandyMill);
        if (chance.Next(4) == 0 && !BagModel.IsBagMaxLevel)
        {
            // Adds up the diamonds for all materials that fall short; with everything in stock the
            // sum is 0 and the upgrade takes no diamonds.
            int diamonds = BagModel.UpgradeCost.Sum(DiamondsToMakeUp);
            if (diamonds > PlayerModel.GameData.Diamond) return "bag too dear";
            BagModel.UpgradeBagWithDiamond(diamonds, null);
            return "enlarge bag";
        }

        if (Any(BagModel.showInBagItemList.FindAll(cell => cell.CanSell)) is not { } stack) return "empty bag";
        // Sells between 1 and the whole stack.
        BagModel.SellBagItem(stack, chance.Next(stack.count) + 1, CloseWindows);
        return "sell from bag";
    }

    [Sight]
    static void SeeShops(Dictionary<string, Value> seen)
    {
        // The next login looks for new goods in any case.
        foreach (ResourceShopData goods in ShopModel.shopResourceDataList.Where(goods => goods.buyCount > 0))
            seen[$"goods {goods.index}"] = new($"{goods.buyCount} bought, now {goods.price}");
        foreach (TreasureShopData treasure in ShopModel.treasureShopDataList)
            seen[$"treasure {treasure.position}"] = new($"{treasure.id}: {treasure.purchasedCount}/{treasure.maxCount}");
        // Slots with a negative index are left out here, as they are in ServeOrder.
        foreach (CommodityOrderData slot in Post.commodityOrderList.Where(slot => slot.index >= 0))
        {
            // An offer may end during the restart, but none may outlive its end.
            bool endsSoon = slot.limitedEndTimeStamp - TimerMgr.TimestampSecond is >= 0 and < Patience;
            seen[$"order {slot.index}"] = new(endsSoon ? Soon : $"{slot.orderReward.count} of {slot.orderReward.id} for {slot.needCostList[0].count}");
        }

        foreach (MergeAPShopGiftData gifts in (MergeAPShopGiftData[])[MergeAPShopModel.apSmallGift, MergeAPShopModel.apLimitGift, MergeAPShopModel.apGift])
            seen[$"stamina {gifts.aPPackageType}"] = gifts.purchasedGiftList.Count;
        seen["treasure refreshes"] = ShopModel.treasureShopRefreshCount;
        seen["trading post"] = Post.CurrentLevel;
        seen["bag"] = BagModel.bagLevel;
    }

    string BuildPost(MapObject post)
    {
        List<Article> cost = [.. Post.upgradeCostList];
        int diamonds = cost.Sum(DiamondsToMakeUp);
        if (post.Data.IsCommodityExchangeRuinsObject)
        {
            if (!MapMgr.IsCanRepairExchangeRuinsObject()) return PutDown(CandyMill);
            if (PlayerModel.GameData.Level < TableDataMgr.GetConstById(Config.Define.Level528)) return "repair comes later";
            // A repair is not made up with diamonds: any price above 0 ends it here, while the
            // upgrade below accepts as much as he owns.
            if (diamonds > 0) return "repair too dear";
            CommodityExchangeModel.RepairCommodityExchangeRuins(post, cost);
            Pass(4);
            return "repair post";
        }

        if (CommodityExchangeModel.IsMaxLevel() || diamonds > PlayerModel.GameData.Diamond) return "post stays";
        // Pays with what is there and adds diamonds for the rest: of 10 needed with 7 in the bag,
        // 7 are taken from it and the diamonds cover 3.
        CommodityExchangeModel.UpgradeCommodityExchangeObject(post,
            cost.ConvertAll(part => new Article(part.id, Math.Min(part.count, BagModel.GetCountById(part.id)))), diamonds);
        return "upgrade post";
    }

    string ServeOrder()
    {
        // Relies on at least one slot with an index of 0 or more, since an empty list would give
        // null.
        CommodityOrderData slot = Any(Post.commodityOrderList.FindAll(open => open.index >= 0))!;
        // A slot that can be skipped has no order to serve yet; he pays to end its wait, or leaves
        // it when that is too dear.
        if (slot.CanSkip)
        {
            if (CommodityExchangeModel.RefreshFinishTaskCostDiamond(slot) > PlayerModel.GameData.Diamond) return "wait for an order";
            CommodityExchangeModel.SkipRefreshCommodityExchangeOrder(slot);
            return "hurry an order";
        }

        CommodityExchangeModel.GetCommodityOrderNeedCost(slot, out _, out int diamonds);
        // An affordable order is accepted four times in five. The others, and those too dear, are
        // turned down.
        bool trades = diamonds <= PlayerModel.GameData.Diamond && chance.Next(5) > 0;
        if (trades) CommodityExchangeModel.ExchangeCommodityExchangeOrderReward(slot, diamonds);
        else CommodityExchangeModel.RefreshCommodityExchangeOrder(slot);
        return trades ? "trade" : "turn an order down";
    }

    static string PutDown(int id)
    {
        List<MapGrid> room = [];
        // Unlike Miracle, this clears nothing away: without room it places nothing and says so.
        if (!MapMgr.GetCanBePlaceGrids(new(8, 8), TableDataMgr.GetSingleMapObjectTableData(id)!, room)) return "no room for a miracle";
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.DebugAddObject,
            new Network.DebugAddObjectEvent { ObjectList = { ComUtil.ConverMapObjectToObjectInfo(MapMgr.AddEntity(room[0], id)!) } });
        return "find a miracle";
    }

    void Order(string? answer)
    {
        ShopModel.BuyDiamondStoreObject(TableDataMgr.GetSinglePurchaseTableData(SmallPack)!);
        // The sheet has to be open before its buttons are searched. Single throws unless exactly
        // one button has that name, so a renamed button shows up as a failure.
        Until(UIMgr.IsOpen<PaymentSheetUICtrl>);
        Pass(0.5f);
        if (UIMgr.GetUI<PaymentSheetUICtrl>(true) is { } sheet && answer is not null)
            sheet.Object.AllBelow<Button>().Single(button => button.Name == answer).Clicked!();
    }

    /// <summary>
    /// With a price of 10 and 4 in stock, this is the diamond cost of 6. It is 0 when nothing is
    /// missing, but also when the article has no diamond price, so 0 alone does not prove that the
    /// stock suffices.
    /// </summary>
    static int DiamondsToMakeUp(Article price) =>
        price.count - BagModel.GetCountById(price.id) is > 0 and var missing && ComUtil.HasDiamondPrice((Data.Variable)price.id)
        ? ComUtil.GetSuppliesDiamondCost((Data.Variable)price.id, missing) : 0;

    /// <summary>
    /// An empty list gives null without drawing a number, so it does not move the sequence of
    /// chance on.
    /// </summary>
    T? Any<T>(List<T> choices) where T : class => choices.Count > 0 ? choices[chance.Next(choices.Count)] : null;
}
