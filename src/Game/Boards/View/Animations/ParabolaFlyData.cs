namespace Ravok.Game;

/// <summary>The way of one picture through the air: thrown so that it lands in time.</summary>
/// <param name="MoveOverCallBack">Not called when the flight is cut short.</param>
public sealed class ParabolaFlyData(Action? MoveOverCallBack)
{
    /// <summary>Units a second squared, and how much larger the object is on the height of its way.</summary>
    const float Gravity = 100, Swell = 0.6f;

    public required MapObject copyMapObject;
    public required float totalTimeSeconds;
    public required Vector3 startPostion, endPostion;

    /// <summary>Seconds in the air.</summary>
    public float time;

    Vector3? scale;

    public Action? MoveOverCallBack { get; } = MoveOverCallBack;

    /// <summary>With which it was thrown.</summary>
    public Vector2 velocity =>
        new((endPostion.X - startPostion.X) / totalTimeSeconds, (endPostion.Y - startPostion.Y) / totalTimeSeconds + Gravity / 2 * totalTimeSeconds);

    /// <summary>Puts the picture where it is by now.</summary>
    public void MoveToTarget()
    {
        // Its board may be gone.
        if (!copyMapObject.Alive()) return;
        Transform place = copyMapObject.Transform;
        scale ??= place.LocalScale;
        Vector2 way = velocity * time;
        place.Position = startPostion + new Vector3(way.X, way.Y - Gravity / 2 * time * time, 0);
        float swell = Swell * (1 - MathF.Abs(2 * time / totalTimeSeconds - 1));
        place.LocalScale = scale.Value + new Vector3(swell, swell, 0);
    }
}
