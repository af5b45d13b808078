/*
 * Adds up the time of several runs, where since is null while the watch stands and counted keeps
 * the finished runs.
 */
namespace Ravok.Game;

/// <summary>Counts by the <see cref="BattleClock"/>.</summary>
public sealed class BattleStopwatch
{
    long counted;
    long? since;

    /// <summary>
    /// While the watch stands the subtraction gives null, and the 0 leaves just counted.
    /// </summary>
    public long ElapsedMilliseconds => counted + (BattleClock.Milliseconds - since ?? 0);

    public void Restart() => (counted, since) = (0, BattleClock.Milliseconds);

    public void Start() => since ??= BattleClock.Milliseconds;

    public void Stop() => (counted, since) = (ElapsedMilliseconds, null);
}
