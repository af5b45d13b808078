namespace Ravok.Game;

// How far the player may look, and journeys of the camera.
public sealed partial class ScreenGestureTool
{
    /// <summary>Fingers may zoom a little beyond the limits.</summary>
    const float MAX_SIZE_EXCEED = 1.2f, MIN_SIZE_EXCEED = 0.8f;

    /// <summary>World units that a flexible move may look beyond the board's edge.</summary>
    const float MOVE_CAMERA_EXCEED = 1.5f;

    const float CameraDepth = -10, ShortestMove = 0.3f;

    /// <summary>Share of the way back that a camera beyond the edge makes in a moment, as a rate a second.</summary>
    const float SettleRate = 12;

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

    public Vector3 GetViewTopLeftPosition() => ReturnLeftUpPos;

    public Vector3 GetViewBottonRightPosition() => ReturnRightDownPos;

    public void SetViewRange(float x, float y, float w, float h) => viewRange = new(x, y, w, h);

    /// <param name="maxOrthographicSize">0 shows the whole range.</param>
    public void Init(float minOrthographicSize, Rect viewRange, float maxOrthographicSize)
    {
        this.viewRange = viewRange;
        this.maxOrthographicSize = maxOrthographicSize == 0 ? viewRange.Height / 2 : maxOrthographicSize;
        this.minOrthographicSize = MathF.Min(minOrthographicSize, this.maxOrthographicSize);
        maxOrthographicSizeLimit = this.maxOrthographicSize + MAX_SIZE_EXCEED;
        minOrthographicSizeLimit = minOrthographicSize - MIN_SIZE_EXCEED;
        // A journey over the last board must not go on over this one.
        Halt();
    }

    public void MoveCameraInstant(Vector3 position) => Place(CorrectPosition(position));

    /// <param name="flexiableRange">Lets it look a little beyond the edge, from where it drifts back by itself.</param>
    /// <returns>Whether it does.</returns>
    public bool MoveCameraInstant(Vector3 position, bool flexiableRange)
    {
        Vector3 inside = ClampPositionInFixedRange(position), end = flexiableRange ? ClampPositionInFlexiableRange(position) : inside;
        Place(end);
        return end != inside;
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
        Rest();
        isCameraMoving = true;
        mapCameraMoveTween?.Kill();
        mapCameraMoveTween = MapCamera.Transform.MoveTo(end, seconds).SetEase(ease).OnComplete(() =>
        {
            isCameraMoving = false;
            callback?.Invoke();
        });
    }

    /// <summary>Goes just as far as it takes to see all of the object.</summary>
    public void MoveCameraToIncludePosition(SceneObject target, float time, Action? endCallBack = null)
    {
        List<Renderer> seen = target.AllBelow<Renderer>();
        if (seen.Count == 0) return;
        Rect all = seen[0].Bounds;
        Vector2 min = new(all.X, all.Y), max = new(all.XMax, all.YMax);
        foreach (Renderer renderer in seen)
        {
            Rect bounds = renderer.Bounds;
            if (bounds.Width == 0 || bounds.Height == 0) continue;
            min = Vector2.Min(min, new(bounds.X, bounds.Y));
            max = Vector2.Max(max, new(bounds.XMax, bounds.YMax));
        }

        Vector3 camera = MapCamera.Transform.Position;
        Vector2 way = (min + max) / 2 - new Vector2(camera.X, camera.Y);
        Vector2 hidden = Vector2.Max((max - min) / 2 - new Vector2(CameraOrthoHalfWidth, CameraOrthoHalfHeight) + Vector2.Abs(way), default);
        MoveCamera(camera + new Vector3(way.X > 0 ? hidden.X : -hidden.X, way.Y > 0 ? hidden.Y : -hidden.Y, 0), time, endCallBack);
    }

    public void ScaleCamera(float orthographicSize, float seconds, Action? callback = null)
    {
        if (isCameraScaling) return;
        isCameraScaling = true;
        wheelGoal = wheelSpeed = 0;
        Tweens.Kill(MapCamera);
        MapCamera.HalfHeightTo(CorrectScale(orthographicSize), seconds).OnComplete(() =>
        {
            isCameraScaling = false;
            callback?.Invoke();
        });
    }

    public void ScaleCameraInstant(float newOrthographicSize)
    {
        wheelGoal = wheelSpeed = 0;
        MapCamera.HalfHeight = CorrectScale(newOrthographicSize);
    }

    /// <summary>Turns the camera towards a place instead of moving it there.</summary>
    public void LookAtTarget(Vector3 targetPos, bool instant)
    {
        const float seconds = 3;
        Vector3 way = targetPos - MapCamera.Transform.Position;
        float pitch = MathF.Atan2(-way.Y, new Vector2(way.X, way.Z).Length()), yaw = MathF.Atan2(way.X, way.Z);
        Vector3 angles = new(float.RadiansToDegrees(pitch), float.RadiansToDegrees(yaw), 0);
        if (instant) MapCamera.Transform.LocalEuler = angles;
        else MapCamera.Transform.LocalRotateTo(angles, seconds);
    }

    /// <summary>Degrees from -180 to 180.</summary>
    public static float NormalizePitch(float angle) => angle > 180 ? angle - 360 : angle;

    public void ShakeCamera(float shakeTime, Vector2 strength, int vibrato, float random) =>
        MapCamera.Transform.Shake(shakeTime, new(strength, 0), vibrato, random);

    /// <summary>The nearest place from which nothing beyond the board's range is seen.</summary>
    public Vector3 CorrectPosition(Vector3 position) => ClampPosition(position, 0);

    public Vector3 ClampPositionInFixedRange(Vector3 position) => ClampPosition(position, 0);

    public Vector3 ClampPositionInFlexiableRange(Vector3 position) => ClampPosition(position, MOVE_CAMERA_EXCEED);

    /// <param name="exceedValue">World units of the void that may be seen at an edge.</param>
    public Vector3 ClampPosition(Vector3 position, float exceedValue)
    {
        (Vector2 min, Vector2 max) = Reach(exceedValue);
        return new(Math.Clamp(position.X, min.X, max.X), Math.Clamp(position.Y, min.Y, max.Y), CameraDepth);
    }

    /// <summary>Where the camera may stand: in the middle, when it sees more than there is.</summary>
    (Vector2 Min, Vector2 Max) Reach(float exceedValue = 0)
    {
        Vector2 half = new(CameraOrthoHalfWidth, CameraOrthoHalfHeight), middle = new(viewRange.X + viewRange.Width / 2, viewRange.Y + viewRange.Height / 2);
        Vector2 room = Vector2.Max(new Vector2(viewRange.Width, viewRange.Height) / 2 - half + new Vector2(exceedValue), default);
        return (middle - room, middle + room);
    }

    float CorrectScale(float size) => MathF.Min(MathF.Max(size, minOrthographicSizeLimit), maxOrthographicSizeLimit);

    /// <summary>Ends every movement, also those that others have asked for.</summary>
    void Halt()
    {
        Tweens.Kill(MapCamera.Transform);
        Tweens.Kill(MapCamera);
        isCameraMoving = isCameraScaling = false;
        Rest();
    }

    /// <summary>A changed zoom or window may leave the camera beyond the edge. It drifts back, or the next touch would make it jump.</summary>
    void Settle()
    {
        if (viewRange.Width == 0 || isCameraMoving) return;
        Vector3 here = MapCamera.Transform.Position, inside = CorrectPosition(here);
        if (here == inside || Tweens.IsTweening(MapCamera.Transform)) return;
        bool near = Vector3.DistanceSquared(here, inside) < PixelToOrthographicSizeRatio * PixelToOrthographicSizeRatio;
        Place(near ? inside : Vectors.Lerp(here, inside, ShareOf(SettleRate)));
    }

    void Place(Vector3 position)
    {
        Vector3 before = MapCamera.Transform.Position;
        MapCamera.Transform.Position = position;
        Event_CameraMove?.Invoke(position - before);
    }

    /// <summary>What a movement that slows down evenly covers in this frame, however long it lasts.</summary>
    static float ShareOf(float rate) => 1 - MathF.Exp(-rate * Clock.UnscaledDelta);
}
