namespace Ravok.Game;

// How far the player may look, and journeys of the camera.
public sealed partial class ScreenGestureTool
{
    /// <summary>Fingers may zoom a little beyond the limits.</summary>
    const float MAX_SIZE_EXCEED = 1.2f, MIN_SIZE_EXCEED = 0.8f;

    const float CameraDepth = -10, ShortestMove = 0.3f;

    /// <summary>Carries the way that the camera has really made; journeys tell nothing.</summary>
    public static Action<Vector3>? Event_CameraMove;

    float maxOrthographicSizeLimit = 5, minOrthographicSizeLimit = 1, maxOrthographicSize = 6, minOrthographicSize = 2;
    Rect viewRange;
    bool isCameraMoving, isCameraScaling;
    Tween? mapCameraMoveTween;

    /// <summary>The corners of what the camera may show.</summary>
    public Vector3 ReturnLeftUpPos => new(viewRange.X, viewRange.YMax, 0);

    /// <inheritdoc cref="ReturnLeftUpPos"/>
    public Vector3 ReturnRightDownPos => new(viewRange.XMax, viewRange.Y, 0);

    /// <summary>World units of a screen pixel.</summary>
    float PixelToOrthographicSizeRatio => 2 * MapCamera.HalfHeight / MapCamera.PixelHeight;

    Vector2 HalfView => new(MapCamera.HalfHeight * MapCamera.Aspect, MapCamera.HalfHeight);

    /// <param name="maxOrthographicSize">0 shows the whole range.</param>
    public void Init(float minOrthographicSize, Rect viewRange, float maxOrthographicSize)
    {
        this.viewRange = viewRange;
        this.maxOrthographicSize = maxOrthographicSize == 0 ? viewRange.Height / 2 : maxOrthographicSize;
        this.minOrthographicSize = MathF.Min(minOrthographicSize, this.maxOrthographicSize);
        maxOrthographicSizeLimit = this.maxOrthographicSize + MAX_SIZE_EXCEED;
        minOrthographicSizeLimit = minOrthographicSize - MIN_SIZE_EXCEED;
        isCameraMoving = false;
    }

    public void MoveCameraInstant(Vector3 position)
    {
        Vector3 before = MapCamera.Transform.Position;
        MapCamera.Transform.Position = CorrectPosition(position);
        Event_CameraMove?.Invoke(MapCamera.Transform.Position - before);
    }

    /// <summary>Goes as near to the place as the board's edge allows. Short ways take less time.</summary>
    public void MoveCamera(Vector3 position, float seconds, Action? callback = null, Ease ease = Ease.OutQuad)
    {
        Vector3 end = CorrectPosition(position);
        if (seconds <= 0)
        {
            MoveCameraInstant(end);
            return;
        }

        float distance = Vector3.Distance(MapCamera.Transform.Position, end);
        if (distance < MapCamera.HalfHeight) seconds = MathF.Max(ShortestMove, seconds * distance / MapCamera.HalfHeight);
        isCameraMoving = true;
        mapCameraMoveTween?.Kill();
        mapCameraMoveTween = MapCamera.Transform.MoveTo(end, seconds).SetEase(ease).OnComplete(() =>
        {
            isCameraMoving = false;
            callback?.Invoke();
        });
    }

    public void ScaleCamera(float orthographicSize, float seconds, Action? callback = null)
    {
        if (isCameraScaling) return;
        isCameraScaling = true;
        MapCamera.HalfHeightTo(CorrectScale(orthographicSize), seconds).OnComplete(() =>
        {
            isCameraScaling = false;
            callback?.Invoke();
        });
    }

    /// <summary>The nearest place from which nothing beyond the board's range is seen.</summary>
    public Vector3 CorrectPosition(Vector3 position)
    {
        Vector2 half = HalfView;
        return new(Within(position.X, viewRange.X + half.X, viewRange.XMax - half.X), Within(position.Y, viewRange.Y + half.Y, viewRange.YMax - half.Y), CameraDepth);

        static float Within(float value, float min, float max) => min > max ? (min + max) / 2 : Math.Clamp(value, min, max);
    }

    float CorrectScale(float size) => MathF.Min(MathF.Max(size, minOrthographicSizeLimit), maxOrthographicSizeLimit);
}
