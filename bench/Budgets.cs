namespace Ravok.Bench;

/// <summary>Every budget in one table: <c>bench/budgets [PART …]</c>.</summary>
static class Budgets
{
    public const string Folder = "out/budgets";

    static readonly (string Name, Func<IEnumerable<Row>> Measure)[] parts =
    [
        ("game", MeasuredGame.MeasureSpeed), ("memory", MeasuredGame.MeasureMemory), ("windows", WindowOpenings.Measure),
        ("battle", BattleRun.MeasureSpeed), ("server", () => [SaveWork.Measure()]),
    ];

    /// <summary>Null when the arguments ask for something else.</summary>
    public static int? Run(string[] args)
    {
        if (args is not ["budgets", .. string[] asked]) return null;
        Directory.CreateDirectory(Folder);
        List<Row> rows = [];
        foreach ((string name, Func<IEnumerable<Row>> measure) in parts.Where(part => asked.Length == 0 || asked.Contains(part.Name)))
        {
            Console.Error.WriteLine($"{DateTime.Now:T} measuring: {name}");
            rows.AddRange(measure());
        }

        Row.Print(rows);
        return 0;
    }
}
