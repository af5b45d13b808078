/*
 * Checks prices, saved goods, day packs, limited orders and limited packs without a server. Each
 * test starts from a fixed noon set in the constructor, builds its data by hand, and moves the
 * clock by resetting it or by advancing the loop, so every expected time is counted from Noon.
 */
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.GameTests;

/// <summary>The shops' own arithmetic and clocks; buying itself is played by the random villager and the scripts.</summary>
public sealed class ShopTests : GameTest
{
    /// <summary>
    /// In seconds, 43,200 past a multiple of 86,400 and so 12:00 UTC; the timer manager is set in
    /// milliseconds, hence the factor of 1000.
    /// </summary>
    const long Noon = 1_800_014_400;

    public ShopTests()
    {
        new Engine.SceneObject("timers").Add<TimerMgr>();
        TimerMgr.ResetSeverTimestamp(Noon * 1000, 0);
    }

    /// <summary>
    /// The price is 10 plus 5 for each earlier purchase, up to the limit: after five it would be 35
    /// and stays at 30. A limit of 0 means none, so after four the prices run 30, 35, 40.
    /// </summary>
    [Theory]
    [InlineData(30, 0, new[] { 10, 15, 20, 25, 30, 30 })]
    [InlineData(30, 5, new[] { 30, 30 })]
    [InlineData(0, 4, new[] { 30, 35, 40 })]
    public void Prices_rise_to_their_limit_if_they_have_one(int limit, int boughtBefore, int[] prices)
    {
        ShopTableData row = new() { index = new(110101, 3), price = 10, costIncrease = 5, priceLimit = limit, judgeTypeLimit = 1, buyLimit = 9 };
        ResourceShopData goods = ResourceShopData.From(row, true, new() { Id = 110101, BuyCount = boughtBefore, Count = 9 - boughtBefore });
        Assert.Equal(1, goods.article.count);
        foreach (int price in prices)
        {
            // Read before buying, so the first price already reflects what was bought before.
            Assert.Equal(price, goods.price);
            goods.BuyShopData();
        }
    }

    [Fact]
    public void Goods_write_their_flags_first_and_read_only_their_fields()
    {
        string json = JsonHelper.ToJson(ResourceShopData.New(new() { id = 7, index = new(1, 50), price = 10 }, played: false));
        // Pins the order of the names as well as their presence, since the whole text is compared.
        Assert.Equal("IsFreeGoods IsUnlockGoods IsHavePriceLimit IsDynamicGoods IsExistBuyLimit IsBuyLimit IsCanDiamondBuyAfterSoldOut IsDiamondBuyLimit "
            + "index buyCount diamondBuyCount unLockAnimationIsPlay lockLevel article price tableData",
            string.Join(' ', System.Text.Json.Nodes.JsonNode.Parse(json)!.AsObject().Select(member => member.Key)));
        Assert.Equal(json, JsonHelper.ToJson(JsonHelper.FromJson<ResourceShopData>(json)));
        // An unknown name is passed over, and the unlock animation, which the text does not
        // mention, reads as played.
        Assert.True(JsonHelper.FromJson<ResourceShopData>("""{"price": 3, "IsFreeGoods": true, "other": 1}""") is { price: 3, unLockAnimationIsPlay: true });
    }

    /// <summary>
    /// The daily pack is opened three times, yet its end may be heard only once; the pack of
    /// diamonds must stay silent.
    /// </summary>
    [Fact]
    public void A_pack_of_the_day_tells_of_its_midnight_once_and_a_pack_of_diamonds_never()
    {
        List<object?> ended = [];
        GiftPackStoreData daily = new() { type = GiftPackType.DailyGiftPack }, diamonds = new() { type = (GiftPackType)Config.PurchaseType.Diamond };
        foreach (GiftPackStoreData pack in (GiftPackStoreData[])[daily, daily, diamonds]) pack.OpenTimer(ended.Add);
        Assert.Equal(TimerMgr.EndOfDayTimestampSecond - Noon, daily.remainTime);
        // One second before the day ends, so that advancing by two crosses midnight.
        TimerMgr.ResetSeverTimestamp((TimerMgr.EndOfDayTimestampSecond - 1) * 1000, 0);
        daily.OpenTimer(ended.Add);
        Engine.Loop.Advance(2);
        Assert.Equal([daily], ended);
    }

    /// <summary>
    /// The order shows at 10 seconds and ends at 20; the clock stops at 11 and 21, just past each.
    /// </summary>
    [Fact]
    public void A_limited_order_comes_after_its_wait_and_goes_at_its_end()
    {
        List<string> heard = [];
        CommodityOrderData slot = new() { Event_OrderRefreshFinish = _ => heard.Add("came"), Event_OrderLimitedExchangeEnd = _ => heard.Add("went") };
        slot.InitializeFromServer(new() { Reward = new(), ShowTime = Noon + 10, EndTime = Noon + 20 }, 0);
        Assert.True(slot.CanSkip);
        Engine.Loop.Advance(11);
        Assert.True(slot is { OrderStatus: CommodityOrderStatus.CanExchange, IsLimitedOrder: true, CanSkip: false });
        Engine.Loop.Advance(10);
        Assert.True(slot is { OrderStatus: CommodityOrderStatus.Supplementing, IsLimitedOrder: false, CanSkip: false });
        Assert.Equal(["came", "went"], heard);

        // One that came and went while the machine slept is not offered.
        slot.InitializeFromServer(new() { Reward = new(), ShowTime = Noon + 100, EndTime = Noon + 200 }, 0);
        // A single frame jumps past both the start and the end, so only "went" may be added and
        // "came" must not.
        Engine.Loop.Step(300);
        Engine.Loop.Advance(2);
        Assert.Equal(["came", "went", "went"], heard);
        Assert.Equal(CommodityOrderStatus.Supplementing, slot.OrderStatus);

        // One that ended while the game was closed is found out once.
        slot.InitializeFromServer(new() { Reward = new(), EndTime = Noon }, 0);
        // The first call answers true and also changes the order, so the second answers false;
        // their sequence matters.
        Assert.Equal((true, false), (slot.LimitOrderIsObsolete(), slot.LimitOrderIsObsolete()));
    }

    /// <summary>
    /// The packs are put in as 3, 2, 1 but must be offered from 1 upwards. Pack 3 has no purchase
    /// limit entry and is not counted: after 1 is bought one remains, after 2 none.
    /// </summary>
    [Fact]
    public void Limited_packs_are_offered_one_after_the_other()
    {
        Data.LimitPurchaseData packs = new() { ContinuousBuyDays = 1, LastBuyTime = Noon };
        foreach (uint id in (uint[])[3, 2, 1])
        {
            packs.Data[id] = new() { ExtReward = { [6] = 120, [1] = 5 } };
            if (id < 3) packs.LimitPurchase[id] = new() { Type = Config.PurchaseType.DailyPackage, LimitBuyCount = 1 };
        }

        ShopModel.InitLimitGiftPackStore(packs, null);
        LimitedGiftPackTypeData daily = Assert.Single(ShopModel.giftPackageDic.Values);
        // Of the two extra rewards only the one with id 1 may appear in the list.
        Assert.Equal(1, Assert.Single(daily.GetCurrentShowGiftPackData().RewardList).id);
        foreach ((uint bought, int left) in ((uint, int)[])[(1, 1), (2, 0)])
        {
            Assert.Equal((int)bought, daily.GetCurrentShowGiftPackData().purchaseId);
            ShopModel.RechargeGiftPackageHandler(new() { Value = bought });
            Assert.Equal(left, daily.GetGiftPackageRemainCount());
        }

        Assert.True(ShopModel.TodayIsPurchase());
        // Exactly the midnight at which today began, which must not count as a purchase of today.
        ShopModel.LastPurchaseTimeStamp = TimerMgr.EndOfDayTimestampSecond - 86400;
        Assert.False(ShopModel.TodayIsPurchase());
    }
}
