/*
 * Checks the tables behind purchases, the shops, strength packs, the bag, sign-in rewards and
 * monster draws. ShopRules reads them in turn, and several rules look across tables: product
 * constants must name a product row, diamond offers are held against the price that
 * DiamondsInGoods finds, and monster qualities must have a lottery row. Where rows are compared
 * with a neighbour, the order in the table matters. Breaches are handed to Fault with the row to
 * blame, or with the table alone when a row is absent.
 */
namespace Ravok.Content;

public sealed partial class TableCheck
{
    /// <summary>Everything sold or handed out day by day.</summary>
    void ShopRules()
    {
        Fixed<PurchaseTableData>("102 201 901", "the month card, the free gift and the level glory");
        // A missing row 102 is passed over here, since the line above already asks for it. A
        // reward that is null fails the pattern like one that is too short.
        if (Tables.Get<PurchaseTableData>(102) is { } card && card.dailyReward is not { Length: >= 2 }) Fault(card, "dailyReward", "shows two entries");
        if (All<PurchaseTableData>().Count(row => row.type is 6 or 7) < 2) Fault<PurchaseTableData>("the diamond store lists two rows of type 6 or 7 at least");
        foreach (PurchaseTableData row in All<PurchaseTableData>())
        {
            // Rows without a product all hold 0 and would otherwise count as sharing one.
            if (row.id == 201 || row.productId == 0) continue;
            bool isAlone = row.id == 102 || row.type == (int)Config.PurchaseType.AdvancedLand;
            // Only the month card and advanced land must have a product to themselves, but they
            // are compared with the whole table. If an ordinary pack takes the product of row 102,
            // the finding lands on row 102.
            if (isAlone && All<PurchaseTableData>().Any(other => other != row && other.productId == row.productId))
                Fault(row, "productId", "is a product of its own: orders are told apart by it");
        }

        Each<ProductIdTableData>("googlePlayProductId", row => !row.googlePlayProductId.Contains('|'), "must not hold |");
        // The constant holds a row id, so the blame goes to the table of constants, where the
        // wrong number stands.
        if (!Has<ProductIdTableData>(Constant(Config.Define.Level503))) Fault<ConstValueTableData>("constant 503 names no row of ProductIdTableData");

        Fixed<ShopTableData>("201", "the egg that the tutorial has the player buy");
        foreach (ShopTableData row in All<ShopTableData>())
        {
            if (row.way is not (1 or 2)) Fault(row, "way", "is 1 or 2");
            // Ids from 100000 on are objects. Id 5 with a count of 100 passes, id 100001 with a
            // count of 2 does not.
            if (row.index.id >= 100000 && row.index.count != 1) Fault(row, "index", "objects are sold one by one");
            if (row.judgeTypeLimit == 1 && row.priceLimit <= 0) Fault(row, "priceLimit", "is above 0 with a daily limit");
        }

        // Compares only where DiamondsInGoods knows a price; null skips the offer. With 20
        // diamonds in Goods, an offer at 20 passes and one at 25 is reported.
        foreach (RandomShopTableData row in All<RandomShopTableData>().Where(row => row.currency == (int)Data.Variable.Diamond))
            if (DiamondsInGoods(row.items) is { } price && row.price > price) Fault(row, "price", $"costs {row.price} diamonds, and {price} in Goods");

        // Grouping keeps the order of the table, so each pack is compared along its own rows even
        // if packs are mixed.
        foreach (IGrouping<int, StrengthPurchaseTableData> pack in All<StrengthPurchaseTableData>().GroupBy(row => row.packageType))
        {
            StrengthPurchaseTableData? before = null;
            foreach (StrengthPurchaseTableData row in pack)
            {
                // For the first row "before" is null and the comparison is false. Levels 3, 3, 5
                // pass; 5, 3 is reported.
                if (row.unlockLevel < before?.unlockLevel) Fault(row, "unlockLevel", "falls");
                if (pack.Key != 1 && row.costType != (int)Data.Variable.Diamond) Fault(row, "costType", "packs 2 and 3 are paid in diamonds");
                before = row;
            }

            if (pack.Key == 1 && pack.First().cost != 0) Fault(pack.First(), "cost", "the tutorial takes the first small gift for free");
        }

        // The loop above sees only the pack types that have rows, so an absent type has to be
        // looked for by number.
        foreach (int type in Numbers("1-3"))
            if (!All<StrengthPurchaseTableData>().Any(row => row.packageType == type)) Fault<StrengthPurchaseTableData>($"no row has packageType {type}");

        Consecutive<BackpackTableData>("id", row => row.id, 1);
        // Both sides must agree: every row but the last has a price, and the last has none, be it
        // null or empty.
        Each<BackpackTableData>("consumables", row => row.consumables is { Count: > 0 } == (row != All<BackpackTableData>()[^1]),
            "is the price of the next level, which only the last one lacks");
        if (All<BackpackTableData>().FirstOrDefault() is { } bag && bag.unlockID is not { Count: > 0 })
            Fault(bag, "unlockID", "row 1 names what opens the bag");
        Consecutive<LevelGloryRewardTableData>("unlockLevel", row => row.unlockLevel);
        Each<LevelGloryRewardTableData>("rechargeReward", row => row.rechargeReward.Length is 1 or 2, "holds one or two rewards");
        Consecutive<HotSignInTableData>("id", row => row.id, 1);
        // Together with the ids that run from 1 this leaves just the rows 1 to 7.
        if (All<HotSignInTableData>().Count != 7) Fault<HotSignInTableData>("has seven rows");
        Each<HotSignInTableData>("reward", row => row.reward.Count > 0, "needs a reward");

        Fixed<RecruitTableData>("1-3", "the first three draws");
        Each<RecruitTableData>("consumable", row => row.consumable.Length == 3, "holds three costs");
        Each<RecruitPointsShopTableData>("item", row => row.item is { } good && Has<MapObjectTableData>(good.id),
            "is an object: the server hears of a purchase only when that is set down");
        foreach (IGrouping<int, LotteryTableData> same in All<LotteryTableData>().GroupBy(row => row.quality).Where(same => same.Count() > 1))
            Fault(same.Last(), "quality", "has a row already");
        // With the check for duplicates above, each quality that a monster has ends up with
        // exactly one lottery row.
        foreach (int quality in All<MonsterTableData>().Select(row => row.quality).Distinct())
            if (!All<LotteryTableData>().Any(row => row.quality == quality)) Fault<LotteryTableData>($"no row for monsters of quality {quality}");
    }

    /// <summary>What a thing costs beside the treasures, be it after the last one for gold; null if diamonds don't buy it there.</summary>
    int? DiamondsInGoods(int id)
    {
        // The first row that sells the thing decides, even if a later one sells it for diamonds.
        ShopTableData? goods = All<ShopTableData>().FirstOrDefault(row => row.index.id == id);
        // A row priced in diamonds gives its price. One priced otherwise gives diamondPrice if
        // judgeDiamondBuy is above 0: a gold row with 1 and 30 gives 30, with 0 and 30 null.
        // Without a row both conditions are false, and the result is null too.
        return goods?.currency == (int)Data.Variable.Diamond ? goods.price : goods?.judgeDiamondBuy > 0 ? goods.diamondPrice : null;
    }
}
