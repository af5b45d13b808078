namespace Ravok.Game;

/// <summary>Throws pictures of objects across the board.</summary>
public static class ParabolaFlyMgr
{
    /// <summary>Units a second squared, and how much larger the object is on the height of its way.</summary>
    const float Gravity = 100, Swell = 0.6f;

    static readonly List<Tween> flights = [];

    static ParabolaFlyMgr() => StaticState.OnReset(flights.Clear);

    /// <param name="landed">Not called when the flight is cut short.</param>
    public static Tween AddFlyMapObject(MapObject copyMapObject, Vector3 startPostion, Vector3 endPostion, float totalTimeSeconds, Action landed)
    {
        Transform place = copyMapObject.Transform;
        Vector3 scale = place.LocalScale;
        float time = 0;
        place.Position = startPostion;
        flights.RemoveAll(static flight => !flight.IsAlive);
        Tween flight = Tweens.To(() => time, value =>
        {
            time = value;
            if (!place.Alive()) return;
            float share = time / totalTimeSeconds, height = Gravity / 2 * time * (totalTimeSeconds - time);
            Vector3 way = Vector3.Lerp(startPostion, endPostion, share);
            place.Position = new(way.X, way.Y + height, startPostion.Z);
            float swell = Swell * (1 - MathF.Abs(2 * share - 1));
            place.LocalScale = scale + new Vector3(swell, swell, 0);
        }, totalTimeSeconds, totalTimeSeconds).SetEase(Ease.Linear).OnComplete(landed);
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
