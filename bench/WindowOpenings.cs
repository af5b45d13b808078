using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Ravok.Drive;

namespace Ravok.Bench;

/// <summary>Plays the scripts of <c>tests/Drive</c>, which show the windows with the home server's data, while <see cref="WindowTimer"/> looks on.</summary>
static partial class WindowOpenings
{
    const string Play = "play", Details = Budgets.Folder + "/windows.txt";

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
        ConcurrentBag<(string Window, bool First, double Cost)> openings = [];
        string[] scripts = [.. Directory.GetFiles("tests/Drive/scripts", "*.txt").Where(file => !AboutSomethingElse().IsMatch(Path.GetFileName(file)))];
        ParallelOptions few = new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount * 3 / 4) };
        Parallel.ForEach(Partitioner.Create(scripts, EnumerablePartitionerOptions.NoBuffering), few, script =>
        {
            // There is no picture to take, but scripts count on the moment that it takes.
            string copy = Path.Combine(Budgets.Folder, Path.GetFileName(script));
            File.WriteAllLines(copy, File.ReadLines(script).Select(line => line.Split(' ')[0] is "shot" or "glance" ? "run 0.3" : line));
            string[] lines = Child.Run(Play, copy).Lines;
            File.WriteAllLines(Path.ChangeExtension(copy, "log"), lines);
            foreach (string line in lines.Where(line => line.StartsWith(WindowTimer.Mark)))
                if (line[WindowTimer.Mark.Length..].Split(' ') is [var window, var kind, var cost, ..])
                    openings.Add((window, kind == "first", double.Parse(cost)));
            File.Delete(copy);
        });

        List<(string Window, double Cost)> first = Middles(true), again = Middles(false);
        File.WriteAllLines(Details,
        [
            .. first.Select(one => $"{one.Cost,6:0.0} ms first {one.Window}"), .. again.Select(one => $"{one.Cost,6:0.0} ms again {one.Window}"),
            .. ShownWindows.Classes.Select(type => type.Name.Replace("Ctrl", "")).Except(first.Select(one => one.Window)).Select(name => $"not timed {name}"),
        ]);
        return [Sum("a window's first opening", first, 12), Sum("a window's later openings", again, 4)];

        // Of each window the middle one of its openings, slowest window first.
        List<(string, double)> Middles(bool areFirst) =>
        [
            .. openings.Where(one => one.First == areFirst).GroupBy(one => one.Window, one => one.Cost)
                .Select(costs => (costs.Key, Cost: costs.Order().ElementAt((costs.Count() - 1) / 2))).OrderByDescending(one => one.Cost)
        ];
    }

    static Row Sum(string what, List<(string Window, double Cost)> windows, int budget) => new($"{what}, {windows.Count} windows",
        $"slowest {windows[0].Cost:0.0} ms (`{windows[0].Window}`), half within {windows[windows.Count / 2].Cost:0.0} ms, "
        + $"{windows.Count(one => one.Cost > budget)} over the budget", $"{budget} ms", windows[0].Cost <= budget);

    /// <summary>Long scripts that show no window of their own, and those that need the screen to themselves.</summary>
    [GeneratedRegex("^(lessons|first|second|monkey|evening|accidents|real-hands|gallery|editor|console)|careless|friends-two")]
    private static partial Regex AboutSomethingElse();
}
