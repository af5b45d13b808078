/*
 * Keeps the camera within the limits that Init sets, so Init has to run before the other methods.
 * MoveCamera glides to a place inside viewRange, and ScaleCamera sets the half height between
 * minSize and maxSize, with a little slack.
 */
namespace Ravok.Game;

// How far the player may look.
public sealed partial class ScreenGestureTool
{
    /// <summary>
    /// Slack beyond the limits: with sizes 5 to 10 the camera may go from 4.2 to 11.2.
    /// </summary>
    const float SoftZoomOut = 1.2f, SoftZoomIn = 0.8f;

    float minSize, maxSize;
    Rect viewRange;

    /// <summary>The corners of what the camera may show.</summary>
    public Vector3 ReturnLeftUpPos => new(viewRange.X, viewRange.YMax, 0);

    /// <inheritdoc cref="ReturnLeftUpPos"/>
    public Vector3 ReturnRightDownPos => new(viewRange.XMax, viewRange.Y, 0);

    /// <param name="maxOrthographicSize">0 shows the whole range.</param>
    public void Init(float minOrthographicSize, Rect viewRange, float maxOrthographicSize)
    {
        this.viewRange = viewRange;
        maxSize = maxOrthographicSize == 0 ? viewRange.Height / 2 : maxOrthographicSize;
        // Keeps the minimum from exceeding the maximum, for which Math.Clamp would throw.
        minSize = Math.Min(minOrthographicSize, maxSize);
    }

    public void MoveCamera(Vector3 position, float seconds, Action? callback = null, Ease ease = Ease.InOutQuad)
    {
        // Limits the camera's centre, not the edges of its picture.
        Vector2 inside = Vector2.Clamp(new(position.X, position.Y), new(viewRange.X, viewRange.Y), new(viewRange.XMax, viewRange.YMax));
        // An earlier glide would otherwise pull against the new one.
        Tweens.Kill(MapCamera.Transform);
        MapCamera.Transform.MoveTo(new Vector3(inside, MapCamera.Transform.Position.Z), seconds).SetEase(ease).OnComplete(() => callback?.Invoke());
    }

    public void ScaleCamera(float orthographicSize, float seconds, Action? callback = null)
    {
        MapCamera.HalfHeight = Math.Clamp(orthographicSize, minSize - SoftZoomIn, maxSize + SoftZoomOut);
        callback?.Invoke();
    }
}
