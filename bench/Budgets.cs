namespace Ravok.Bench;

/// <summary>Every budget in one table: <c>bench/budgets [PART …]</c>.</summary>
static class Budgets
{
    public const string Folder = "out/budgets";

    /// <summary>The parts of one stage run side by side: memory does not depend on what else the machine does.</summary>
    static readonly (string Name, Func<IEnumerable<Row>> Measure)[][] stages =
    [
        [("game", MeasuredGame.MeasureSpeed)], [("battle", BattleRun.MeasureSpeed)], [("server", () => [SaveWork.Measure()])],
        [("windows", WindowOpenings.Measure), ("memory", MeasuredGame.MeasureMemory), ("sound", MeasuredGame.MeasureSound)],
    ];

    /// <summary>Null when the arguments ask for something else.</summary>
    public static int? Run(string[] args)
    {
        if (args is not ["budgets", .. string[] asked] || asked.Except(stages.SelectMany(stage => stage).Select(part => part.Name)).Any()) return null;
        Directory.CreateDirectory(Folder);
        List<Row> rows = [];
        foreach (var stage in stages)
        {
            var parts = Array.FindAll(stage, part => asked.Length == 0 || asked.Contains(part.Name));
            foreach (var part in parts) Console.Error.WriteLine($"{DateTime.Now:T} measuring: {part.Name}");
            rows.AddRange(Task.WhenAll(parts.Select(part => Task.Run(part.Measure))).Result.SelectMany(ofPart => ofPart));
        }

        Row.Print(rows);
        return 0;
    }
}
