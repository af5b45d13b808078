namespace Ravok.Game;

/// <summary>Counts real time, whatever the speed of the battle, by the engine's clock.</summary>
public sealed class BattleStopwatch
{
    long counted;
    long? since;

    public long ElapsedMilliseconds => counted + (Clock.Milliseconds - since ?? 0);

    public void Restart() => (counted, since) = (0, Clock.Milliseconds);

    public void Start() => since ??= Clock.Milliseconds;

    public void Stop() => (counted, since) = (ElapsedMilliseconds, null);
}
