/*
 * Turns the recorded visits of an account into verdicts on the economy and a table of its
 * progress. Verdicts pairs each aim with a list of faults, and an empty list means the aim is met;
 * FaultsOf judges the currencies day by day, Unmet the wishes visit by visit. Curve writes the
 * same days as table rows, followed by totals. The visits must be in order of time, and Verdicts
 * needs at least one.
 */
using System.Text;

namespace Ravok.Drive;

/// <summary>Judges the visits of an account by what the economy is tuned for.</summary>
sealed class Pace(List<VisitRecord> visits)
{
    /// <summary>A currency piles up when the player holds more of it than he has spent in so many days.</summary>
    const int Week = 7;

    /// <summary>
    /// Only dates with a visit make a day, so day 3 is the third day played, not the third on the
    /// calendar.
    /// </summary>
    readonly List<VisitRecord[]> days = [.. visits.GroupBy(visit => visit.Began.Date).Select(day => day.ToArray())];

    public List<string> DullVisits => [.. visits.Where(visit => visit.News.Count == 0).Select(visit => $"not that of {visit.Began:MM-dd HH:mm}")];

    /// <summary>
    /// A wish still open at several visits gives the same text each time, hence Distinct.
    /// </summary>
    public List<string> UnmetWishes => [.. Unmet().Distinct()];

    /// <summary>Each aim, with what speaks against it.</summary>
    public (string Aim, List<string> Faults)[] Verdicts(int level) =>
    [
        ($"He reaches level {level}", visits[^1].Level >= level ? [] : [$"he ends at level {visits[^1].Level}"]),
        ("Every visit brings something new", DullVisits),
        ("No currency is full or useless for a day", [.. Purse.Currencies.SelectMany(currency => FaultsOf(currency.Name, currency.Supply))]),
        ("No window asks for what he can't do", UnmetWishes),
    ];

    /// <summary>A row for each day, as the documents show it, and all that he did.</summary>
    public string Curve()
    {
        string[] currencies = [.. Purse.Currencies.Select(currency => currency.Name)];
        StringBuilder text = new($"| day | level | block | power | new | won | {string.Join(" | ", currencies)} |\n");
        foreach ((int index, VisitRecord[] day) in days.Index())
        {
            VisitRecord last = day[^1];
            int won = Count(day, VisitRecord.Victory);
            // Spending is summed over the day, but what is left is read from its last visit.
            IEnumerable<string> purse = currencies.Select(name => $"{day.Sum(visit => visit.Purse[name].Spent):N0} / {last.Purse[name].Left:N0}");
            text.AppendLine($"| {index + 1} | {last.Level} | {last.Block} | {last.Power:N0} | {string.Join(", ", day.Select(visit => visit.News.Count))} "
                + $"| {won} of {won + Count(day, VisitRecord.Defeat)} | {string.Join(" | ", purse)} |");
        }

        int held = Count(visits, VisitRecord.Held);
        text.AppendLine($"raids thrown back: {held} of {held + Count(visits, VisitRecord.Overrun)}");
        IEnumerable<string> deeds = visits.SelectMany(visit => visit.Deeds.Keys).Distinct().Order().Select(deed => $"{deed} {Count(visits, deed)}");
        return text.Append($"deeds: {string.Join(", ", deeds)}").ToString();
    }

    /// <summary>
    /// A deed missing from a visit counts as zero.
    /// </summary>
    static int Count(IEnumerable<VisitRecord> visits, string deed) => visits.Sum(visit => visit.Deeds.GetValueOrDefault(deed));

    IEnumerable<string> FaultsOf(string currency, Data.Variable supply)
    {
        foreach ((int index, VisitRecord[] day) in days.Index())
        {
            Flow[] flows = [.. day.Select(visit => visit.Purse[currency])];
            // Up to seven days, ending with this one: at index 9 the range is 3..10, days 4 to 10.
            // Early days have fewer behind them.
            int spentInWeek = days[Math.Max(0, index + 1 - Week)..(index + 1)].Sum(earlier => earlier.Sum(visit => visit.Purse[currency].Spent));
            // The first evening is meant to be generous.
            if (index > 0 && flows.All(flow => flow.Limit > 0 && flow.Left >= flow.Limit))
                yield return $"{currency}: full after every visit of day {index + 1}";
            // Saving for a wish excuses an unused currency, but not a full or piled-up one.
            bool saves = day.Any(visit => visit.Wishes.Exists(wish => wish.SavesFor == supply));
            if (!saves && flows.All(flow => flow is { Lowest: > 0, Spent: 0 })) yield return $"{currency}: held and not used on day {index + 1}";
            if (index + 1 >= Week && flows[^1].Left > spentInWeek && flows.All(flow => flow.Lowest > 0))
                yield return $"{currency}: {flows[^1].Left} on day {index + 1}, more than a week has used";
        }
    }

    IEnumerable<string> Unmet()
    {
        foreach ((int index, VisitRecord visit) in visits.Index())
        {
            foreach (Wish wish in visit.Wishes)
            {
                // Goes back through the unbroken run of visits with this wish to the first of
                // them. Seen at 8:00, 12:00 and 20:00, a wish with 12 hours is reported at the
                // third visit; had it been absent at 12:00, the count would start at 20:00. The
                // current visit always matches, so Last finds one.
                DateTime since = visits.Take(index + 1).Reverse().TakeWhile(earlier => earlier.Wishes.Contains(wish)).Last().Began;
                if ((visit.Began - since).TotalHours >= wish.Hours) yield return $"{wish.What}, since {since:MM-dd HH:mm}";
            }
        }
    }
}
