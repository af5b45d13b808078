namespace Ravok.Game;

// The map follows the fingers, glides on after a flick, and comes along when a dragged object nears the edge of the screen.
public sealed partial class ScreenGestureTool
{
    const float pinchSpeed = 0.5f, correctOrthographicSizeTime = 0.25f;

    /// <summary>Times as fast while Shift is held.</summary>
    const float QuickPinch = 10;

    /// <summary>Rate a second at which a gliding map loses its speed.</summary>
    const float dragEndMoveLerpStrength = 5;

    /// <summary>The frame that speeds in pixels are told in; real frames may be longer or shorter.</summary>
    const float UsualFrame = 1 / 60f;

    /// <summary>World units from the edge where the map begins to come along, and those of the surroundings that may then be seen.</summary>
    const float EdgeWidth = 0.5f, EdgeSurroundings = 2;

    /// <summary>Speeds of the map that comes along, in half heights of the view a second, and what they gain in each second.</summary>
    const float EdgeStart = 0.15f, EdgeGain = 0.6f, EdgeTop = 1.6f;

    /// <summary>How fast the zoom follows the wheel, and the seconds after which a turn of the wheel is over.</summary>
    const float WheelRate = 25, WheelRest = 0.25f;

    /// <summary>A turn of the wheel gains strength notch by notch: one is plain to see, ten cross the whole range.</summary>
    const float WheelNotch = 15, WeakestNotch = 4, StrongestNotch = 6;

    /// <summary>Trackpads tell fractions of notches, more of them the faster the fingers are: no need to gain any strength.</summary>
    const float PadStrength = 3, Fraction = 0.01f;

    /// <summary>Times that the wheel may be ahead of the view, however wildly it spins.</summary>
    const float LongestLead = 1.5f;

    /// <summary>Raised while the map glides on after a flick, and while its zoom follows the wheel or springs back.</summary>
    public static Action? Event_DragNoJuge, Event_OnPinch;

    /// <summary>Pixels a usual frame; zero at rest.</summary>
    Vector2 dragEndDeltaMove;

    /// <summary>Seconds for which the map has come along with a held object.</summary>
    float edgeTime;

    /// <summary>What the map then has to show: the land on which the object could be put down.</summary>
    Rect? edgeRange;

    /// <summary>Where the wheel leads the zoom (0 at rest), how fast it gets there, notches of this turn, and when the last one came.</summary>
    float wheelGoal, wheelSpeed, wheelTurned, wheelTime;

    public void OnDrag(GestureEvent drag)
    {
        if (IsGestureEnable()) return;
        if (drag.Phase != GesturePhase.Ended) Pan(drag.Delta);
        else if ((drag.Speed * UsualFrame).LengthSquared() > 1) dragEndDeltaMove = drag.Speed * UsualFrame;
    }

    /// <summary>Pulls the map out of whatever moves it, and a little beyond its edge.</summary>
    public void OnDrag(Vector2 deltaMove)
    {
        Halt();
        MoveCameraInstant(MapCamera.Transform.Position - new Vector3(deltaMove * PixelToOrthographicSizeRatio, 0), flexiableRange: true);
    }

    public void OnPinch(GestureEvent pinch)
    {
        if (IsGestureEnable()) return;
        if (pinch.Phase == GesturePhase.Started)
        {
            // The fingers have the zoom in hand, whatever still moved it.
            Rest();
            if (!isCameraScaling) Tweens.Kill(MapCamera);
        }
        else if (pinch.Phase == GesturePhase.Updated)
        {
            float speed = Input.IsHeld(Key.LeftShift) ? QuickPinch * pinchSpeed : pinchSpeed;
            MapCamera.HalfHeight = CorrectScale(MapCamera.HalfHeight - pinch.PinchDelta * PixelToOrthographicSizeRatio * speed);
            Pan(pinch.Delta);
        }
        else if (pinch.Phase == GesturePhase.Ended)
        {
            PinchOver();
        }
    }

    /// <summary>Brings the zoom back within its limits.</summary>
    public void PinchOver() => SpringBack();

    /// <summary>Like <see cref="PinchOver"/>, and lets listeners of the zoom follow.</summary>
    public void PinchEnd() => SpringBack()?.OnUpdate(() => Event_OnPinch?.Invoke());

    Tween? SpringBack()
    {
        float size = Math.Clamp(MapCamera.HalfHeight, minOrthographicSize, maxOrthographicSize);
        return size == MapCamera.HalfHeight ? null : MapCamera.HalfHeightTo(size, correctOrthographicSizeTime);
    }

    /// <summary>The wheel, as the pixels of a pinch. The map follows it softly, and comes to its limits as softly.</summary>
    public void OnPinch(float value)
    {
        if (isCameraScaling) return;
        float size = MapCamera.HalfHeight, notches = value / WheelNotch;
        if (Clock.Time - wheelTime > WheelRest || notches * wheelTurned < 0) wheelTurned = wheelGoal = 0;
        wheelTime = Clock.Time;
        bool isPad = MathF.Abs(notches - MathF.Round(notches)) > Fraction;
        wheelTurned += notches;
        if (wheelGoal == 0)
        {
            Tweens.Kill(MapCamera);
            wheelGoal = size;
        }

        float pixels = value * (isPad ? PadStrength : Math.Clamp(MathF.Abs(wheelTurned), WeakestNotch, StrongestNotch));
        wheelGoal *= 1 - 2 * pixels * pinchSpeed / MapCamera.PixelHeight;
        wheelGoal = CorrectScale(Math.Clamp(wheelGoal, size / LongestLead, size * LongestLead));
    }

    /// <summary>To be called in each frame of the drag, before the object takes its new place: it must not lag behind the finger.</summary>
    /// <param name="position">Of the finger that holds an object.</param>
    public void MoveCameraToIncludePosition(Vector3 position)
    {
        Vector3 camera = MapCamera.Transform.Position;
        Vector2 way = new(position.X - camera.X, position.Y - camera.Y), view = new(CameraOrthoHalfWidth, CameraOrthoHalfHeight);
        way = new(MathF.Abs(way.X) < view.X - EdgeWidth ? 0 : way.X, MathF.Abs(way.Y) < view.Y - EdgeWidth ? 0 : way.Y);
        if (CanMoveCamera(out Vector2 edge)) way = edge - new Vector2(MapCamera.PixelWidth, MapCamera.PixelHeight) / 2;
        if (way == default)
        {
            edgeTime = 0;
            return;
        }

        if (edgeTime == 0) edgeRange = MapMgr.GetOpenLand();
        edgeTime += Clock.Delta;
        float speed = MathF.Min(EdgeStart + EdgeGain * edgeTime, EdgeTop) * view.Y;
        Vector2 step = Vector2.Normalize(way) * speed * Clock.Delta;
        if (edgeRange is { } land)
        {
            Vector2 from = new(camera.X, camera.Y), seen = view - new Vector2(EdgeSurroundings);
            step = Vector2.Clamp(step, Vector2.Min(new Vector2(land.X, land.Y) + seen - from, default),
                Vector2.Max(new Vector2(land.XMax, land.YMax) - seen - from, default));
        }

        if (!isCameraMoving) MoveCameraInstant(camera + new Vector3(step, 0));
    }

    /// <summary>The same for the pointer, whatever it holds.</summary>
    public void MoveCameraWhenDraggingOnScreenEdge() => MoveCameraToIncludePosition(MapCamera.ScreenToWorld(new(Input.PointerPosition, 0)));

    /// <inheritdoc cref="BoundaryLimit.CheckCanMoveCamer"/>
    public static bool CanMoveCamera(out Vector2 edge) => BoundaryLimit.CheckCanMoveCamer(Input.PointerPosition, out edge);

    void Glide()
    {
        if (Input.PointerPressed) (dragEndDeltaMove, edgeTime) = (default, 0);
        if (dragEndDeltaMove == default) return;
        dragEndDeltaMove *= 1 - ShareOf(dragEndMoveLerpStrength);
        if (dragEndDeltaMove.LengthSquared() < 1)
        {
            dragEndDeltaMove = default;
            return;
        }

        // Slower and slower towards the edge, instead of against a wall.
        Vector3 here = MapCamera.Transform.Position;
        Vector2 from = new(here.X, here.Y), step = -dragEndDeltaMove * (Clock.UnscaledDelta / UsualFrame) * PixelToOrthographicSizeRatio;
        (Vector2 min, Vector2 max) = Reach();
        float share = ShareOf(SettleRate);
        step = Vector2.Clamp(step, Vector2.Min((min - from) * share, default), Vector2.Max((max - from) * share, default));
        MoveCameraInstant(here + new Vector3(step, 0));
        Event_DragNoJuge?.Invoke();
    }

    void TurnWheel()
    {
        if (wheelGoal == 0) return;
        // A spring that never swings: notches come one by one, the zoom shall not.
        float seconds = Clock.UnscaledDelta, kept = MathF.Exp(-WheelRate * seconds), away = MapCamera.HalfHeight - wheelGoal;
        float pull = (wheelSpeed + WheelRate * away) * seconds;
        wheelSpeed = (wheelSpeed - WheelRate * pull) * kept;
        away = (away + pull) * kept;
        bool there = MathF.Abs(away) < PixelToOrthographicSizeRatio / 8 && MathF.Abs(wheelSpeed * seconds) < PixelToOrthographicSizeRatio / 8;
        MapCamera.HalfHeight = CorrectScale(there ? wheelGoal : wheelGoal + away);
        if (there) wheelGoal = wheelSpeed = 0;
        if (!isCameraMoving) MoveCameraInstant(MapCamera.Transform.Position);
        Event_OnPinch?.Invoke();
    }

    /// <summary>Whatever still moves by itself stops.</summary>
    public void Rest()
    {
        dragEndDeltaMove = default;
        edgeTime = 0;
        wheelGoal = wheelSpeed = 0;
    }

    /// <summary>Gestures have to wait.</summary>
    bool IsGestureEnable()
    {
        if (isCameraMoving) return true;
        if (maxOrthographicSize >= minOrthographicSize && maxOrthographicSizeLimit >= minOrthographicSizeLimit) return false;
        Log.Warning("Orthographic值设置错误");
        return true;
    }

    void Pan(Vector2 pixels) => MoveCameraInstant(MapCamera.Transform.Position - new Vector3(pixels * PixelToOrthographicSizeRatio, 0));
}
