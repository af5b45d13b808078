using System.Text.Json.Nodes;

namespace Ravok.Drive;

sealed partial class Player
{
    /// <summary>The villager does his round of all features and plays until the time is up or only waiting is left.</summary>
    [Command("visit")]
    IEnumerable<string> Visit(float minutes)
    {
        foreach (string moment in villager.Visit(minutes * 60)) yield return moment;
        answer = villager.TellVisit();
    }

    /// <summary>All visits so far: <c>visits.spent.gold</c> sums a currency up.</summary>
    [Subject("visits")]
    static JsonNode SeeVisits()
    {
        List<VisitRecord> visits = Chronicle.Read();
        Pace pace = new(visits);
        return new JsonObject
        {
            ["dull"] = pace.DullVisits.Count,
            ["unmetWishes"] = pace.UnmetWishes.Count,
            ["spent"] = new JsonObject(Purse.Currencies.Select(currency =>
                KeyValuePair.Create(currency.Name, (JsonNode?)visits.Sum(visit => visit.Purse[currency.Name].Spent)))),
        };
    }

    /// <summary>Tells the curve of all visits so far, and fails unless it is as the economy means it to be.</summary>
    [Command("expect-good-pace")]
    void ExpectGoodPace(int level)
    {
        Pace pace = new(Chronicle.Read());
        (string Aim, List<string> Faults)[] verdicts = pace.Verdicts(level);
        IEnumerable<string> lines = verdicts.Select(verdict => verdict.Faults.Count == 0
            ? $"met: {verdict.Aim}"
            : $"MISSED: {verdict.Aim}\n  {string.Join("\n  ", verdict.Faults)}");
        answer = $"{pace.Curve()}\n{string.Join('\n', lines)}";
        if (verdicts.Any(verdict => verdict.Faults.Count > 0)) throw new LineFailed(answer);
    }
}
