/*
 * Checks the rows of the calendar and of the custom activities. Each calendar row first passes the
 * rules common to all, then its type decides whether the sign-in or the bundle rules follow; a
 * type with neither is a fault in itself. Custom activities have a table and rules of their own.
 */
using Kind = Config.BackstageCustomActivityType;

namespace Ravok.Content;

public sealed partial class TableCheck
{
    /// <summary>The calendar, and what its windows have room for.</summary>
    void ActivityRules()
    {
        foreach (ActivityCalendarTableData row in All<ActivityCalendarTableData>())
        {
            var kind = (Kind)row.type;
            if (row.id is < 1 or >= ActivityCalendarTableData.MostRows) Fault(row, "id", "lies between 1 and 99");
            // The first day counts too, hence the - 1: seven days from day 8 end on day 14.
            if (row.firstDay < 1 || row.days < 1 || row.firstDay + row.days - 1 > ActivityCalendarTableData.DaysOfRound)
                Fault(row, "days", "leaves the two weeks");
            if (!All<LanguageTableData>().All(language => row.title.ContainsKey(language.name) && row.description.ContainsKey(language.name)))
                Fault(row, "title", "needs a title and a description in every language");
            if (kind == Kind.PaySign) SignInRules(row);
            else if (kind is Kind.Exchange or Kind.ExchangeList or Kind.Recharge) BundleRules(row, kind);
            else Fault(row, "type", "is no kind that the calendar runs");
        }

        foreach (CustomActivityTableData row in All<CustomActivityTableData>())
        {
            var kind = (Config.TableCustomActivityType)row.activityType;
            // Rows of these two kinds are held to none of the rules below.
            if (kind is Config.TableCustomActivityType.Bind or Config.TableCustomActivityType.TelephoneNumberLift) continue;
            // A missing list fails the pattern as well as one of the wrong length.
            if (row.reward is not { Count: >= 1 and <= 3 }) Fault(row, "reward", "holds one to three creatures");
            if (row.duration <= 0) Fault(row, "duration", "is needed");
            if (kind == Config.TableCustomActivityType.MonsterLift && row.diamondPrice <= 0) Fault(row, "diamondPrice", "is needed");
        }
    }

    void SignInRules(ActivityCalendarTableData row)
    {
        // A missing template and a missing list of gifts are faults too: the length of null is
        // null, which differs from any number of days.
        if (Tables.Get<SignInTemplateTableData>(row.signIn) is not { } gifts
            || new[] { gifts.signInRewards, gifts.advancedRewards, gifts.luxuryRewards }.Any(days => days?.Length != row.days))
            Fault(row, "signIn", "needs three gifts for each of its days");
    }

    void BundleRules(ActivityCalendarTableData row, Kind kind)
    {
        // The missing or empty list is caught first, so Length can be read after it. The && binds
        // tighter than the ||.
        if (row.offers is not { Length: > 0 } || kind != Kind.ExchangeList && row.offers.Length > 1)
            Fault(row, "offers", "holds one offer; only a list has more");
        // Offer ids without a row drop out here and aren't reported by this loop.
        foreach (ActivityOfferTableData offer in (row.offers ?? []).Select(Tables.Get<ActivityOfferTableData>).OfType<ActivityOfferTableData>())
        {
            // A recharge is priced by its productId, the other kinds by diamonds.
            if ((kind == Kind.Recharge ? offer.productId : offer.diamonds) <= 0) Fault(offer, "diamonds", "has no price of its activity's kind");
            if (offer.reward?.Length > (kind == Kind.ExchangeList ? 4 : 5)) Fault(offer, "reward", "holds more than its page shows");
        }
    }
}
