namespace Ravok.Rules;

/// <summary>How a battle has ended.</summary>
/// <param name="Time">Milliseconds that it has lasted.</param>
/// <param name="Plundered">The gold taken from each building that had some, by its own id.</param>
/// <param name="SpentTraps">The own ids of the traps that have used a charge.</param>
/// <param name="Hash">Of the last state.</param>
public sealed record BattleResult(BattleOutputData Score, int Time, IReadOnlyDictionary<int, int> Plundered, IReadOnlyList<int> SpentTraps, ulong Hash)
{
    public int Stars => Score.StarRating;

    /// <summary>All that a game would have reported of it, for its record and replay; empty after a mere <see cref="OffstageBattle.Replay"/>.</summary>
    public IReadOnlyList<Data.PVPItem> Process { get; init; } = [];

    /// <summary>How many of the reported soldiers no game would have let in. They stayed away.</summary>
    public int Refused { get; init; }
}
