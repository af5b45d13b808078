using System.Numerics;
using System.Text.Json.Nodes;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

sealed partial class Player
{
    [Subject("shop")]
    static JsonNode SeeShop() => new JsonObject
    {
        ["bought"] = ShopModel.shopResourceDataList.Sum(goods => goods.buyCount),
        ["treasures"] = ShopModel.treasureShopDataList.Sum(treasure => treasure.purchasedCount),
        ["refreshes"] = ShopModel.treasureShopRefreshCount,
        ["packs"] = ShopModel.diamondList.Count,
        ["purchasing"] = PurchaseModel.Purchasing,
        ["snacks"] = MergeAPShopModel.apSmallGift.purchasedGiftList.Count,
        ["lands"] = MergeSceneModel.AdvancedlandProgress.Count,
        ["traps"] = ShopBuildingModel.dataList.Sum(entry => entry.remainingCount),
        ["post"] = CommodityExchangeModel.ExchangeData.CurrentLevel,
        ["orders"] = CommodityExchangeModel.ExchangeData.commodityOrderList.Count(slot => slot.OrderStatus == CommodityOrderStatus.CanExchange),
    };

    [Subject("bag")]
    static JsonNode SeeBag() => new JsonObject { ["level"] = BagModel.bagLevel, ["used"] = BagModel.GetBagUsedCapacity() };

    /// <summary>Sets a currency or material, in the game and on the server.</summary>
    [Command("hold")]
    internal static void Hold(string name, int count)
    {
        var supply = Enum.Parse<Data.Variable>(name);
        int more = count - ComUtil.GetSuppliesValue(supply);
        Data.Material change = ComUtil.ConvertArticleToMaterial((int)supply, Math.Abs(more));
        Network.DebugUpdateMaterialEvent update = more > 0 ? new() { Add = change } : new() { Deduct = change };
        GameNetMgr.Send((int)Cmd.GameSerCmd.DebugUpdateMaterial, update, null, canRepeated: true);
        Ledger.ForgetOffer();
        ComUtil.ModifySupplies(supply, more, false);
    }

    /// <summary>The handbook knows the thing from the next login on.</summary>
    [Command("know")]
    static void Know(int id)
    {
        HomeServer.World world = Desktop.OwnServer.World!;
        world.Change(() => world.Players.Find((uint)PlayerModel.AccountData.userId)!.Discover((uint)id));
    }

    /// <summary>From the next login on, the trading post's first offer ends after so many seconds, and its second order comes.</summary>
    [Command("time-orders")]
    static void TimeOrders(int seconds)
    {
        HomeServer.World world = Desktop.OwnServer.World!;
        world.Change(() =>
        {
            var slots = world.Players.Find((uint)PlayerModel.AccountData.userId)!.Market.Exchange;
            (slots[0].ShowTime, slots[0].EndTime) = (0, world.Now + seconds);
            (slots[1].ShowTime, slots[1].EndTime) = (world.Now + seconds, 0);
        });
    }

    /// <summary>No button offers it.</summary>
    [Command("refresh-shop")]
    static IEnumerable<string> RefreshShop()
    {
        ShopModel.StartRefreshResourceStoreTimerCallback(true);
        return Settle();
    }

    /// <summary>The desktop shows no adverts.</summary>
    [Command("watch-advert")]
    static void WatchAdvert(string cell) => (Find(cell) ?? throw new LineFailed($"there is no {cell}")).Get<ShopResourceStoreItem>()!.BuyAfterAdvert();

    /// <summary>An order that a store has told the server of behind the game's back.</summary>
    [Command("deliver-diamonds")]
    static void DeliverDiamonds(int count)
    {
        HomeServer.World world = Desktop.OwnServer.World!;
        world.Change(() =>
        {
            HomeServer.Player buyer = world.Players.Find((uint)PlayerModel.AccountData.userId)!;
            Rules.PurchaseTableData pack = ShopModel.diamondList[^1].data;
            buyer.Push(Cmd.PurchaseCmd.ActivePushRewardResponse, new Recharge.VerificationResponse
            {
                Order = new() { Type = Recharge.RechargeItemType.Shop, Value = (uint)pack.id, PurchaseCodeId = (uint)pack.productId },
                Reward = buyer.Grant([new((int)Data.Variable.Diamond, count)]),
            });
        });
    }

    /// <summary>Two clicks, a frame apart, on a button of the window in front.</summary>
    [Command("click-twice")]
    IEnumerable<string> ClickTwice(string name)
    {
        SceneObject button = UIMgr.CurrentUI?.Object.AllBelow<Button>(false).Find(one => one.Name == name)?.Object
            ?? throw new LineFailed($"there is no {name}");
        Vector2 point = PointerRouter.PointOf(button) ?? throw new LineFailed($"{name} is covered");
        return ClickAt(point).Concat(ClickAt(point));
    }

    /// <summary>Opens the shop as its button does while it beckons.</summary>
    [Command("follow-shop-tip")]
    static void FollowShopTip()
    {
        ShopUICtrl.showItemTip = true;
        UIMgr.ShowUI<ShopUICtrl>();
    }

    /// <summary>The desktop has its own sheet, so nothing else leads here.</summary>
    [Command("choose-payment")]
    static void ChoosePayment(int product) => UIMgr.ShowUI<ChoicePaymentUICtrl>()?.RefreshUI(TableDataMgr.GetSingleProductIdTableData(product)!, null, null);
}
