using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Ravok.Drive;

namespace Ravok.Bench;

/// <summary>Plays the scripts of <c>tests/Drive</c>, which show the windows with the home server's data, while <see cref="WindowTimer"/> looks on.</summary>
static partial class WindowOpenings
{
    const string Play = "play", Details = Budgets.Folder + "/windows.txt", Logs = Budgets.Folder + "/windows";
    const int FurtherLooks = 2;

    sealed record Opening((string Script, string Language) Play, string Window, bool IsFirst, double Cost);

    /// <summary>Chinese has far more letters to make.</summary>
    static readonly (string Code, string Name)[] languages = [("en", "English"), ("zh", "Chinese")];

    /// <summary>The processes of one script; null when the arguments ask for something else.</summary>
    public static int? Run(string[] args)
    {
        switch (args)
        {
            case [Play, .. string[] script]:
                return new Director(script).Run();
            case ["--player", var commands, var answers, var lead, .. var game]:
                WindowTimer.Install();
                return Drive.Player.Run(commands, answers, new(long.Parse(lead)), game);
            default:
                return null;
        }
    }

    public static IEnumerable<Row> Measure()
    {
        if (Directory.Exists(Logs)) Directory.Delete(Logs, recursive: true);
        Directory.CreateDirectory(Logs);
        (string Script, string Language)[] plays =
        [
            .. Directory.GetFiles("tests/Drive/scripts", "*.txt").Where(file => !AboutSomethingElse().IsMatch(Path.GetFileName(file)))
                .SelectMany(_ => languages, (script, language) => (script, language.Code)),
        ];
        List<Opening> openings = [.. Watch(plays)];
        // Most windows open once or twice, and one opening may have been unlucky: what is over the budget has to be so in the middle of several.
        for (int i = 0; i < FurtherLooks; i++)
        {
            var slow = openings.GroupBy(one => (one.Window, one.Play.Language, one.IsFirst)).Where(all => Middle(all) > Budget(all.Key.IsFirst));
            openings.AddRange(Watch([.. slow.Select(all => all.First().Play).Distinct()]));
        }

        var sums = languages.Select(language => (language.Name, First: Middles(language.Code, true), Again: Middles(language.Code, false))).ToArray();
        File.WriteAllLines(Details, sums.SelectMany(sum => (IEnumerable<string>)
        [
            sum.Name,
            .. sum.First.Select(one => $"{one.Cost,6:0.0} ms first {one.Window}"), .. sum.Again.Select(one => $"{one.Cost,6:0.0} ms again {one.Window}"),
            .. ShownWindows.Classes.Select(type => type.Name.Replace("Ctrl", "")).Except(sum.First.Select(one => one.Window))
                .Select(name => $"not timed {name}"),
        ]));
        return sums.SelectMany(sum => (Row[])
            [Sum($"a window's first opening in {sum.Name}", sum.First, true), Sum($"a window's later openings in {sum.Name}", sum.Again, false)]);

        // Slowest window first.
        List<(string Window, double Cost)> Middles(string language, bool areFirst) =>
        [
            .. openings.Where(one => one.Play.Language == language && one.IsFirst == areFirst).GroupBy(one => one.Window)
                .Select(all => (all.Key, Cost: Middle(all))).OrderByDescending(one => one.Cost)
        ];
    }

    static int Budget(bool isFirst) => isFirst ? 12 : 4;

    static double Middle(IEnumerable<Opening> openings)
    {
        double[] costs = [.. openings.Select(one => one.Cost).Order()];
        return costs[(costs.Length - 1) / 2];
    }

    static ConcurrentBag<Opening> Watch((string Script, string Language)[] plays)
    {
        ConcurrentBag<Opening> openings = [];
        // A game alone on its machine has a core for itself and others for its files, its server and the compiler.
        ParallelOptions few = new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount * 3 / 8) };
        Parallel.ForEach(Partitioner.Create(plays, EnumerablePartitionerOptions.NoBuffering), few, play =>
        {
            // There is no picture to take, but scripts count on the moment that it takes.
            string copy = Path.Combine(Logs, $"{Path.GetFileNameWithoutExtension(play.Script)}-{play.Language}.txt");
            File.WriteAllLines(copy, File.ReadLines(play.Script).Select(line => line.Split(' ')[0] is "shot" or "glance" ? "run 0.3" : line));
            string[] lines = Child.Run(Play, "--language", play.Language, copy).Lines;
            File.AppendAllLines(Path.ChangeExtension(copy, "log"), lines);
            foreach (string line in lines.Where(line => line.StartsWith(WindowTimer.Mark)))
                if (line[WindowTimer.Mark.Length..].Split(' ') is [var window, var kind, var cost, ..])
                    openings.Add(new(play, window, kind == "first", double.Parse(cost)));
            File.Delete(copy);
        });
        return openings;
    }

    static Row Sum(string what, List<(string Window, double Cost)> windows, bool areFirst) => new($"{what}, {windows.Count} windows",
        $"slowest {windows[0].Cost:0.0} ms (`{windows[0].Window}`), half within {windows[windows.Count / 2].Cost:0.0} ms, "
        + $"{windows.Count(one => one.Cost > Budget(areFirst))} over the budget", $"{Budget(areFirst)} ms", windows[0].Cost <= Budget(areFirst));

    /// <summary>Long scripts that show no window of their own, and those that need the screen to themselves.</summary>
    [GeneratedRegex("^(lessons|first|second|monkey|evening|accidents|real-hands|hands|gallery|editor|console)|careless|friends-two")]
    private static partial Regex AboutSomethingElse();
}
