using Ravok.Game;

namespace Ravok.Drive;

sealed partial class Villager
{
    static readonly int[] eggsOnSale = [201, 202, 203, 204];

    /// <summary>The free chest, and eggs in threes for about half of his gold: the rest is for the base.</summary>
    void BuyEggs()
    {
        if (Room < 2 * Tight || !Press("BaseCampUI/shopButton")) return;
        int kept = PlayerModel.GameData.Gold / 2;
        if (Buy(212)) diary.Did("take the free chest");
        foreach (int goods in eggsOnSale)
        {
            if (PlayerModel.GameData.Gold <= kept || Room < 2 * Tight) break;
            for (int eggs = 0; eggs < MapMgr.MERGE_NEED_COUNT && Buy(goods); eggs++) diary.Did("buy an egg");
        }

        GoHome();
        if (Press("BaseCampUI/APBarComponent/addButton") && Press("MergeAPShopUI/smallGiftItem/freeButton")) diary.Did("take free stamina");

        bool Buy(int goods)
        {
            int bought = Bought();
            if (!BackTo("ShopUI")) return false;
            Press($"ShopUI/goods_{goods}/unlockButton");
            return Press($"ShopUI/goods_{goods}/buyButton") && Bought() > bought;
        }

        static int Bought() => ShopModel.shopResourceDataList.Sum(goods => goods.buyCount);
    }

    void Trade()
    {
        if (Things.FirstOrDefault(thing => thing.Data.IsCommodityExchangeObject) is not { } post || !Touch(post)) return;
        Pass(1);
        if (Player.IsOpen("CommodityExchangeUI")) Collect("exchangeButton", "offer a trade");
    }
}
