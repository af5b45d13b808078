/*
 * Plays the same span of hours in a twin of the game for each way of spending them and compares
 * what the twins tell at the end. Compare finishes the game, runs each way's lines in its twin,
 * and flattens the last answer from JSON into names and values. Names whose values AreAlike
 * rejects become the faults, except those that begin with an entry of drawnByChance.
 */
using System.Text.Json.Nodes;

namespace Ravok.Drive;

/// <summary>
/// Lets the same hours pass in four copies of a village: with the game open, closed, on a machine that sleeps, and minimised. Whatever the
/// player does with his hours, he must find the same.
/// </summary>
sealed class SameHours(GameProcess game, string[] drawnByChance)
{
    /// <summary>Seconds by which a moment may be off: the ways log in at different ones.</summary>
    const long Slack = 5;

    const int MostTold = 20;

    /// <summary>Moments are seconds since 1970.</summary>
    const long FirstMoment = 1_000_000_000;

    /// <summary>
    /// Gives each way time to enter after the end, so that all are asked at about the same game
    /// time.
    /// </summary>
    static readonly TimeSpan timeToArrive = TimeSpan.FromMinutes(1);

    /// <summary>
    /// In the lines, {0} is the end as a round-trip date and {1} the hours left until then by the
    /// twin's own clock.
    /// </summary>
    static readonly Dictionary<string, string[]> ways = new()
    {
        ["open"] = ["idle-until {0:O}"],
        ["closed"] = [],
        ["asleep"] = ["asleep {1}"],
        ["minimised"] = ["minimize", "idle-until {0:O}", "minimize off"],
    };

    /// <param name="hours">The game is closed at their beginning.</param>
    public Answer Compare(double hours)
    {
        if (!game.Finish()) return new(false, "the game did not end well");
        // The closed twin starts at end, the others at begin, so only for the closed one do the
        // hours pass without a process.
        DateTime begin = game.Now, end = begin.AddHours(hours);
        Dictionary<string, Dictionary<string, string>> found = [];
        foreach ((string way, string[] deeds) in ways)
        {
            using GameProcess twin = game.Twin(way == "closed" ? end : begin);
            string[] lines = ["enter", .. deeds, $"idle-until {end + timeToArrive:O}", "run 2", "tell due"];
            string last = "";
            foreach (string line in lines)
            {
                string[] words = string.Format(line, end, (end - twin.Now).TotalHours).Split(' ');
                Answer answer = twin.Ask(new(0, line, words[0], words[1..]));
                if (!answer.Good || answer.Errors is { Length: > 0 }) return new(false, $"{way}, {line}: {answer.Text} {answer.Errors?.FirstOrDefault()}");
                last = answer.Text;
            }

            if (!twin.Finish()) return new(false, $"{way}: the game did not end well");
            found[way] = Flatten(JsonNode.Parse(last)!);
        }

        // A name that one village lacks counts there as "nothing", so a missing entry is told as a
        // difference too.
        List<string> faults =
        [
            .. from name in found.Values.SelectMany(village => village.Keys).Distinct()
               where !drawnByChance.Any(name.StartsWith) && !AreAlike([.. found.Values.Select(village => village.GetValueOrDefault(name, "nothing"))])
               select $"{name}: {string.Join(", ", found.Select(way => $"{way.Key} {way.Value.GetValueOrDefault(name, "nothing")}"))}",
        ];
        // The game was finished before the twins ran, and goes on at the end of the hours they
        // lived through.
        game.Start(end);
        return new(faults.Count == 0, faults.Count == 0
            ? $"{found["open"].Count} things are the same"
            : $"{faults.Count} things differ:\n  {string.Join("\n  ", faults.Take(MostTold))}");
    }

    static bool AreAlike(string[] values)
    {
        // Text that is no whole number counts as 0, which keeps the minimum below FirstMoment, so
        // such values must be equal. 1700000000 and 1700000004 are alike, being 4 seconds apart;
        // 300 and 304 are not, as they are too small for moments.
        long[] moments = [.. values.Select(value => long.TryParse(value, out long number) ? number : 0)];
        return values.Distinct().Count() == 1 || moments.Min() > FirstMoment && moments.Max() - moments.Min() <= Slack;
    }

    static Dictionary<string, string> Flatten(JsonNode node)
    {
        Dictionary<string, string> values = [];
        Walk(node, "");
        return values;

        void Walk(JsonNode? at, string path)
        {
            // {"a":[{"b":1}]} becomes the name "a 0 b" with the value "1"; a null becomes empty
            // text, and an empty object or list leaves no entry.
            if (at is JsonObject named)
                foreach ((string name, JsonNode? child) in named) Walk(child, $"{path}{name} ");
            else if (at is JsonArray list)
                for (int i = 0; i < list.Count; i++) Walk(list[i], $"{path}{i} ");
            else values[path.TrimEnd()] = at?.ToString() ?? "";
        }
    }
}
