using System.Text.Json;

namespace Ravok.Bench;

/// <summary>One line of the table of budgets.</summary>
sealed record Row(string What, string Measured, string Budget, bool Holds)
{
    const string Mark = "## ";

    /// <summary>The rows among all that a measured process has written.</summary>
    public static List<Row> Among(IEnumerable<string> lines) =>
        [.. lines.Where(line => line.StartsWith(Mark)).Select(line => JsonSerializer.Deserialize<Row>(line[Mark.Length..])!)];

    public static void Print(IEnumerable<Row> rows)
    {
        Console.WriteLine("| what | measured | budget | |\n|---|---|---|---|");
        foreach (Row row in rows) Console.WriteLine($"| {row.What} | {row.Measured} | {row.Budget} | {(row.Holds ? "" : "**missed**")} |");
    }

    /// <summary>Hands the row to the process that has started this one.</summary>
    public void Tell() => Console.WriteLine(Mark + JsonSerializer.Serialize(this));
}
