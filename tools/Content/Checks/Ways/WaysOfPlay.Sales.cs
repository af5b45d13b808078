/*
 * Covers what depends on an offer: shops, markets, the lottery and activities. All adds these
 * groups to the others, while WithoutLuck leaves them out, so a thing found only here isn't
 * counted as sure to be had. An amount matters only in that a price of 0 or less asks for no
 * currency.
 */
using static Data.Variable;

namespace Ravok.Content;

sealed partial class WaysOfPlay
{
    /// <summary>Whatever is sold or swapped. Money is no obstacle: paying with it charges nothing. No button leads to the recruitment.</summary>
    IEnumerable<Way> Sales()
    {
        // Any one of the listed items opens the entry, and an empty list leaves it open to all.
        foreach (ShopTableData row in tables.All<ShopTableData>())
            yield return new(row, nameof(row.unlockNeedItemId), [row.index.id]) { NeedsOneOf = row.unlockNeedItemId, Pays = Price(row.currency, row.price) };
        // Here a single item is needed, and an index of 0 or less asks for none.
        foreach (RandomShopTableData row in tables.All<RandomShopTableData>())
            yield return new(row, nameof(row.needItemIndex), [row.items])
            {
                Needs = row.needItemIndex > 0 ? [row.needItemIndex] : [],
                Pays = Price(row.currency, row.price),
            };
        foreach (StrengthPurchaseTableData row in tables.All<StrengthPurchaseTableData>())
            yield return new(row, nameof(row.costType), [(int)Ap]) { Pays = Price(row.costType, row.cost) };
        // Each purchase gives crown experience too, which the crown rewards are paid with.
        foreach (PurchaseTableData row in tables.All<PurchaseTableData>())
            yield return new(row, nameof(row.reward), [(int)CrownExp, .. Ids(row.reward), .. Ids(row.dailyReward)]);
        foreach (LimitedPurchaseTableData row in tables.All<LimitedPurchaseTableData>()) yield return new(row, nameof(row.rewards), Ids(row.rewards));
        // The unlocking id is always needed, with no exception for 0.
        foreach (DefensiveShopTableData row in tables.All<DefensiveShopTableData>())
            yield return new(row, nameof(row.currency), [row.objectId.id]) { Needs = [row.unlockShopId], Pays = Price(row.currency, row.price) };
        // A row whose starting level has no market post gives no way. Otherwise the post itself is
        // needed, and the unlocking id as well if it is above 0. The item to swap is paid whatever
        // the amount.
        foreach (RandomMarketTableData row in tables.All<RandomMarketTableData>())
            if (tables.Get<MarketTableData>(row.tradingStartLevel) is { } post)
                yield return new(row, nameof(row.needItemType), [row.items])
                {
                    Needs = row.unlockID > 0 ? [post.marketId, row.unlockID] : [post.marketId],
                    Pays = [row.needItemType],
                };

        // One way per lottery row, giving all hatchlings of that quality together. If none has it,
        // the way gives nothing.
        foreach (LotteryTableData row in tables.All<LotteryTableData>())
            yield return new(row, nameof(row.quality), [.. Hatchlings().Where(creature => creature.quality == row.quality).Select(creature => creature.id)])
            {
                Pays = [(int)LotteryTicket],
            };

        // The list is drawn up again for each lottery row, always for the one grade in RaffleOdds.
        List<MonsterTableData> Hatchlings() => RaffleOdds.GetHeroByLv(tables, RaffleOdds.Grade);
    }

    /// <summary>The calendar's activities, and the offers of each player's own. Gift codes don't count: nobody in the game tells them.</summary>
    IEnumerable<Way> Activities()
    {
        foreach (ActivityCalendarTableData row in tables.All<ActivityCalendarTableData>())
        {
            // Ids without an offer row are dropped here. The way carries the offer's row and not
            // the calendar's, since the price stands there.
            foreach (ActivityOfferTableData offer in (row.offers ?? []).Select(tables.Get<ActivityOfferTableData>).OfType<ActivityOfferTableData>())
                yield return new(offer, nameof(offer.diamonds), Ids(offer.reward)) { Pays = Price((int)Diamond, offer.diamonds) };
            // The days hold ids of reward rows, not articles. Each gift becomes a way of its own
            // under the calendar row, an empty one if its reward row is missing.
            if (tables.Get<SignInTemplateTableData>(row.signIn) is { } days)
                foreach (int gift in days.signInRewards.Concat(days.advancedRewards).Concat(days.luxuryRewards))
                    yield return new(row, nameof(row.signIn), Ids(tables.Get<TemplateRewardTableData>(gift)?.reward));
        }

        // The fixed reward and both custom lists count as given together, and a diamond price of 0
        // makes the offer free.
        foreach (CustomActivityTableData row in tables.All<CustomActivityTableData>())
            yield return new(row, nameof(row.reward), [.. Ids(row.reward), .. Ids(row.customRewardA), .. Ids(row.customRewardB)])
            {
                Pays = Price((int)Diamond, row.diamondPrice),
            };
    }
}
