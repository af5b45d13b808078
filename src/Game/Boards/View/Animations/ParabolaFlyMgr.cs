/*
 * Runs each flight as a tween over its data's time, and keeps the tweens so that Clear can stop
 * them together.
 */
namespace Ravok.Game;

/// <summary>Throws pictures of objects across the board.</summary>
public static class ParabolaFlyMgr
{
    static readonly List<Tween> flights = [];

    static ParabolaFlyMgr() => StaticState.OnReset(flights.Clear);

    public static Tween AddFlyMapObject(ParabolaFlyData data)
    {
        // Puts the picture at its start at once, before the tween's first step.
        data.MoveToTarget();
        flights.RemoveAll(static flight => !flight.IsAlive);
        // Linear, since MoveToTarget already works gravity into the path; another ease would
        // distort the fall.
        Tween flight = Tweens.To(() => data.time, value =>
        {
            data.time = value;
            data.MoveToTarget();
        }, data.totalTimeSeconds, data.totalTimeSeconds).SetEase(Ease.Linear);
        if (data.MoveOverCallBack is { } landed) flight.OnComplete(landed);
        flights.Add(flight);
        return flight;
    }

    /// <summary>Everything stops where it is.</summary>
    public static void Clear()
    {
        foreach (Tween flight in flights) flight.Kill();
        flights.Clear();
    }
}
