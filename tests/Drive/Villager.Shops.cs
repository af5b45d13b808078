/*
 * Buys eggs, treasures, chests and stamina within fixed limits. GoShopping and BuyChest are
 * errands of the arriving round, while TendVillage calls Refresh when neither Act nor
 * UseMergeStone has found anything. Gold prices may take a tenth of SpareGold, treasures and
 * chests must fit into SpareDiamonds, and breakthrough stones are spent only beyond StonesNeeded.
 * Has and RipeBreakthroughs also serve the list of wishes.
 */
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.Drive;

sealed partial class Villager
{
    /// <summary>The free chest, eggs in threes, and among the treasures what is free or part of a miracle.</summary>
    void GoShopping()
    {
        // Fewer than 8 free cells end the errand, which keeps purchases from crowding the board.
        if (Room < 2 * Tight || !Press("BaseCampUI/shopButton")) return;
        foreach (ResourceShopData goods in ShopModel.shopResourceDataList.Where(goods => goods.IsUnlockGoods).OrderBy(goods => goods.price).ToList())
        {
            if (goods.IsFreeGoods && Buy(goods)) diary.Did("take the free chest");
            // Stops at the number that a merge needs. Price and purse are checked again before
            // each egg, since the last one has changed the purse.
            for (int eggs = 0; eggs < MapMgr.MERGE_NEED_COUNT && IsBargain(goods) && Buy(goods); eggs++) diary.Did("buy an egg");
        }

        if (!BackTo("ShopUI") || !Press("ShopUI/treasureTag")) return;
        if (Press("ShopUI/freeRefreshButton")) Pass(1.5f);
        // Takes the first unsold treasure that is either free, whatever it holds, or a creature's
        // egg for spare diamonds.
        TreasureShopData? treasure = ShopModel.treasureShopDataList.Find(treasure => !treasure.IsSoldOut && (treasure.data.price == 0
            || treasure.data.currency == (int)Data.Variable.Diamond && treasure.data.price <= SpareDiamonds && MapMgr.IsMonsterEgg(treasure.data.items)));
        if (treasure is null || !Seek($"ShopUI/treasure_{treasure.position}/buyButton")) return;
        Press("UseGemTipUI/buyButton");
        diary.Did("buy a treasure");
    }

    /// <summary>An egg for small change, or for stones that the next breakthrough does not need.</summary>
    static bool IsBargain(ResourceShopData goods) => MapMgr.IsMonsterEgg(goods.article.id) && (Data.Variable)goods.tableData.currency switch
    {
        Data.Variable.Money => goods.price <= SpareGold / 10,
        Data.Variable.BreakthroughMaterial => goods.price <= PlayerModel.GameData.BreakThroughStone - StonesNeeded,
        _ => false,
    };

    /// <summary>For the dearest breakthrough whose creatures he has.</summary>
    static int StonesNeeded => RipeBreakthroughs.SelectMany(row => row.consumeResource).Where(cost => cost.id == (int)Data.Variable.BreakthroughMaterial)
        .Select(cost => cost.count).DefaultIfEmpty().Max();

    /// <summary>
    /// A creature that he doesn't have gives null, which fails the comparison. StonesNeeded takes
    /// the largest single cost from these rows, not their sum: rows of 20 and 50 stones reserve 50,
    /// so with 70 in hand an egg may cost 20. Without any row it reserves nothing.
    /// </summary>
    static IEnumerable<MonsterBreakthroughTableData> RipeBreakthroughs => TableDataMgr.GetAllMonsterBreakthroughTableData()
        .Where(row => MyMonsterModel.GetDesignatedIDMonster(row.id)?.monsterList.Count >= row.needCreatureNumber);

    static bool Has(Article cost) => ComUtil.AreSuppliesSufficient((Data.Variable)cost.id, cost.count);

    bool Buy(ResourceShopData goods)
    {
        // Remembered because a successful press only means that the button was tapped; the
        // purchase counts when the number has risen.
        int bought = goods.buyCount;
        if (goods.IsBuyLimit || Room < 2 * Tight || !BackTo("ShopUI")) return false;
        // Goods may still have an unlock button in front of the purchase, and he gives it half a
        // second. If there is none, Seek fails and the purchase is tried all the same.
        if (!goods.unLockAnimationIsPlay && Seek($"ShopUI/goods_{goods.index}/unlockButton")) Pass(0.5f);
        return Seek($"ShopUI/goods_{goods.index}/buyButton") && goods.buyCount > bought;
    }

    /// <summary>Opens the dearest chest for which he has diamonds to spare.</summary>
    void BuyChest()
    {
        // Only locked chests with a cost in diamonds within his spare ones are candidates. The
        // pattern rules out a missing cost, so the later reads of it can't meet null.
        MapObject? chest = Things.Where(thing => thing.Data is { IsSpecialBall: false, clickOutputdata.cost: { } price } data
            && data.ObjectStatus == MapObjectStatus.Lock && price.count <= SpareDiamonds).MaxBy(thing => thing.Data.clickOutputdata!.cost!.count);
        if (chest is null || Room < 2 * Tight || !Touch(chest)) return;
        Pass(1);
        if (!Press(MapMgr.buyResourceInGameCtrl?.costBtn.Object)) return;
        Press("UseGemTipUI/buyButton");
        Pass(2);
        // The chest must have gone from locked to normal; if the object has lost its data, nothing
        // is noted.
        if (chest.Data?.ObjectStatus == MapObjectStatus.Normal) diary.Did("buy a chest");
    }

    /// <summary>Out of stamina with time to spare: what the stamina shop gives away, then what it sells for small change.</summary>
    string? Refresh(float secondsLeft)
    {
        // Seconds that must be left before he pays for stamina, and the most diamonds that he
        // gives for it.
        const int worthwhile = 120, cheap = 10;
        if (!IsTired) return null;
        (MergeAPShopGiftData small, MergeAPShopGiftData limited) = (MergeAPShopModel.apSmallGift, MergeAPShopModel.apLimitGift);
        bool isFree = small is { IsBuyLimit: false, Price.count: 0 };
        // The first fitting offer wins. A free one is taken even with 30 seconds left, a paid one
        // only from 120 on. The limited gift may cost up to 10 diamonds, or 6 if he has just 6;
        // savings are not held back here.
        string? offer = isFree ? "smallGiftItem/freeButton"
            : secondsLeft < worthwhile ? null
            : !small.IsBuyLimit && small.Price.count <= SpareGold / 10 ? "smallGiftItem/buyButton"
            : !limited.IsBuyLimit && limited.Price.count <= Math.Min(cheap, PlayerModel.GameData.Diamond) ? "limitGiftItem/buyButton" : null;
        if (offer is null || !Press("BaseCampUI/APBarComponent/addButton")) return null;
        if (Press($"MergeAPShopUI/{offer}")) Press("UseGemTipUI/buyButton");
        GoHome();
        // Judged by stamina and not by taps: if he is still tired, null makes TendVillage count a
        // rest.
        return IsTired ? null : isFree ? "take free stamina" : "buy stamina";
    }
}
