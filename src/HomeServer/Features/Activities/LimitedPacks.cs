/*
 * Lists the limited packs with each player's purchase counts, sells them, and adds a gift for the
 * first purchase of a day. ProductOf checks the limit and names the product to charge, then
 * Deliver raises the count and hands over the contents. Counts and streak live in one kept record
 * per player. Nothing resets them on a schedule: Counter starts afresh once the stored RefreshTime
 * has passed, and Streak reads as 0 once a whole day was missed.
 */
namespace Ravok.HomeServer;

/// <summary>Packs that can be bought so often a day, a week or a month, and a gift for each day in a row on which one is.</summary>
sealed class LimitedPacks : IBackOfficeActivity, ISeller
{
    static readonly Kept<global::Server.UserLimitPurchaseData> kept = new("limited-packs");

    public Recharge.RechargeItemType Kind => Recharge.RechargeItemType.BackstageLimitPurchase;

    public void Announce(Player player, Network.GetBackstageCustomActivityDataResponse list)
    {
        DesignTables tables = player.World.Tables;
        long lastBought = player.World.ForGame(kept.Peek(player).LastBuyTime);
        Data.LimitPurchaseData packs = list.LimitPurchaseData = new() { ContinuousBuyDays = Streak(player), LastBuyTime = lastBought };
        foreach (RechargeSignInRewardTableData day in tables.All<RechargeSignInRewardTableData>())
            packs.SignInRewardList.Add(new Config.RechargeSignInReward { Id = (uint)day.id, Reward = { Goods.Items(day.reward) } });
        foreach (LimitedPurchaseTableData row in tables.All<LimitedPurchaseTableData>())
        {
            // The counter is a copy or a new one, so the contents added to it here go to the game
            // without entering the saved record.
            Data.PurchaseItem counter = packs.Data[(uint)row.id] = Counter(player, row);
            foreach (Article content in Contents(row)) counter.ExtReward[(uint)content.id] = content.count;
            packs.LimitPurchase[(uint)row.id] = new()
            {
                Id = (uint)row.id,
                ProductName = (uint)row.productName,
                Type = (Config.PurchaseType)row.type,
                Discount = row.discount,
                RechargeCode = (uint)row.recharge_code,
                LimitBuyCount = (uint)row.limitBuyCount,
                CrownExp = (uint)row.crownExp,
                Rewards = { Goods.Items(row.rewards) },
                PriceText = (uint)row.priceText,
                OriginalPriceText = (uint)row.originalPriceText,
            };
        }
    }

    /// <summary>
    /// Null refuses the order, either because no such pack exists or because the limit of the
    /// current period is used up. This only looks; the count rises in Deliver.
    /// </summary>
    public int? ProductOf(Player player, Recharge.OrderItemInfo order) =>
        player.World.Tables.Get<LimitedPurchaseTableData>((int)order.Value) is { } row && Counter(player, row).BuyCount < row.limitBuyCount
            ? row.recharge_code : null;

    public IEnumerable<Article> Deliver(Player player, Recharge.OrderItemInfo order)
    {
        World world = player.World;
        var row = world.Tables.Need<LimitedPurchaseTableData>((int)order.Value);
        // Counter gives a copy, so the raised count lasts only because the next statement stores
        // it back in this record.
        global::Server.UserLimitPurchaseData record = kept.Of(player);
        (record.Data[order.Value] = Counter(player, row)).BuyCount++;
        // Further packs on the same day bring their contents only. This must be asked before
        // LastBuyTime is set to now, or no purchase would ever count for the streak.
        if (world.IsOneDay(record.LastBuyTime, world.Now)) return Contents(row);

        (record.ContinuousBuyDays, record.LastBuyTime) = (Streak(player) + 1, world.Now);
        // The gift is that of the streak's day, and the last row repeats once the streak is longer
        // than the table. With 7 rows, a streak of 3 gives the third and one of 9 the seventh; an
        // empty table adds nothing.
        return [.. Contents(row), .. world.Tables.All<RechargeSignInRewardTableData>().Take((int)record.ContinuousBuyDays).LastOrDefault()?.reward ?? []];
    }

    static Article[] Contents(LimitedPurchaseTableData row) => [.. row.rewards ?? [], Goods.CrownPoints(row.crownExp)];

    /// <summary>A day without a purchase ends it.</summary>
    static uint Streak(Player player) =>
        player.World.Day(player.World.Now) - player.World.Day(kept.Peek(player).LastBuyTime) <= 1 ? kept.Peek(player).ContinuousBuyDays : 0;

    /// <summary>A copy, of the period that runs now.</summary>
    static Data.PurchaseItem Counter(Player player, LimitedPurchaseTableData row) =>
        kept.Peek(player).Data.GetValueOrDefault((uint)row.id) is { } counted && counted.RefreshTime > player.World.Now
            ? counted.Clone()
            : new() { RefreshTime = EndOfPeriod(player.World, (Config.PurchaseType)row.type) };

    /// <summary>
    /// A month ends as many days after today's end as the month has left: on the 10th of a month of
    /// 30 days, 20 are added. A type other than weekly or monthly counts as daily.
    /// </summary>
    static long EndOfPeriod(World world, Config.PurchaseType period)
    {
        DateTime today = DateTime.UnixEpoch.AddDays(world.Day(world.Now));
        return period switch
        {
            Config.PurchaseType.WeeklyPackage => world.EndOfWeek(),
            Config.PurchaseType.MonthlyPackage => world.EndOfDay + (DateTime.DaysInMonth(today.Year, today.Month) - today.Day) * Weeks.Day,
            _ => world.EndOfDay,
        };
    }
}
