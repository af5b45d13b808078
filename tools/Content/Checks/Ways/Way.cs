namespace Ravok.Content;

/// <summary>
/// Something that can happen in play: whoever has what it needs and can pay its price gets what it gives. Things go by their ids, currencies by
/// their numbers.
/// </summary>
/// <param name="Row">The row that makes it possible.</param>
/// <param name="Column">Where the row names what is needed or paid.</param>
sealed record Way(TableDataBase Row, string Column, IReadOnlyCollection<int> Gives)
{
    public int[] Needs { get; init; } = [];

    /// <summary>One of these is enough; an empty list asks for nothing.</summary>
    public IReadOnlyCollection<int> NeedsOneOf { get; init; } = [];

    public int[] Pays { get; init; } = [];

    /// <summary>The forest block that must be open first.</summary>
    public int Land { get; init; }

    public IEnumerable<int> Lacks(IReadOnlySet<int> found) =>
        Needs.Concat(Pays).Where(id => !found.Contains(id)).Concat(NeedsOneOf.Count > 0 && !NeedsOneOf.Any(found.Contains) ? NeedsOneOf : []);
}
