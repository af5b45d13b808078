namespace Ravok.Rules.Tests;

/// <summary>Design tables written into the test that needs them; every other table is missing.</summary>
sealed class TestTables : Dictionary<string, string>
{
    public List<string> Reports { get; } = [];

    public List<string> Read { get; } = [];

    public DesignTables Load() => new()
    {
        Source = name =>
        {
            Read.Add(name);
            return TryGetValue(name, out string? json) ? json : throw new FileNotFoundException(name);
        },
        Unreadable = Reports.Add,
        Faulty = Reports.Add,
    };
}
