namespace Ravok.Game;

// The map follows the fingers, glides on after a flick, and comes along when a dragged object nears the edge of the screen.
public sealed partial class ScreenGestureTool
{
    const float pinchSpeed = 0.5f, correctOrthographicSizeTime = 0.25f;

    /// <summary>Share of its speed that a gliding map loses in a second, counted each millisecond.</summary>
    const float dragEndMoveLerpStrength = 5;

    /// <summary>World units from the edge where the map begins to come along, and the share of the way it goes at once.</summary>
    const float EdgeWidth = 0.5f, EdgeStep = 0.5f, EdgeStepTime = 0.2f;

    /// <summary>Pixels a frame; zero at rest.</summary>
    Vector2 dragEndDeltaMove;

    public void OnDrag(GestureEvent drag)
    {
        if (IsGestureEnable()) return;
        if (drag.Phase == GesturePhase.Updated) Pan(drag.Delta);
        else if (drag.Phase == GesturePhase.Ended && drag.Delta.LengthSquared() > 1) dragEndDeltaMove = drag.Delta;
    }

    public void OnPinch(GestureEvent pinch)
    {
        if (IsGestureEnable()) return;
        if (pinch.Phase == GesturePhase.Updated)
        {
            MapCamera.HalfHeight = CorrectScale(MapCamera.HalfHeight - pinch.PinchDelta * PixelToOrthographicSizeRatio * pinchSpeed);
            Pan(pinch.Delta);
        }
        else if (pinch.Phase == GesturePhase.Ended)
        {
            float size = Math.Clamp(MapCamera.HalfHeight, minOrthographicSize, maxOrthographicSize);
            if (size != MapCamera.HalfHeight) MapCamera.HalfHeightTo(size, correctOrthographicSizeTime);
        }
    }

    /// <summary>The wheel.</summary>
    public void OnPinch(float value)
    {
        MapCamera.HalfHeight = CorrectScale(MapCamera.HalfHeight - PixelToOrthographicSizeRatio * value * pinchSpeed);
        MoveCameraInstant(MapCamera.Transform.Position);
    }

    /// <param name="position">Of the finger that holds an object.</param>
    public void MoveCameraToIncludePosition(Vector3 position)
    {
        Vector3 camera = MapCamera.Transform.Position;
        Vector2 way = new(position.X - camera.X, position.Y - camera.Y), inside = HalfView - Vector2.Abs(way);
        if (isCameraMoving || MathF.Min(inside.X, inside.Y) > EdgeWidth) return;
        MoveCamera(camera + new Vector3(way * EdgeStep, 0), EdgeStepTime, ease: Ease.Linear);
    }

    protected override void LateUpdate()
    {
        if (dragEndDeltaMove == default) return;
        if (Input.PointerPressed) dragEndDeltaMove = default;
        dragEndDeltaMove *= MathF.Pow(1 - 0.001f * dragEndMoveLerpStrength, MathF.Round(MathF.Min(Clock.Delta, 1) * 1000));
        if (dragEndDeltaMove.LengthSquared() < 1) dragEndDeltaMove = default;
        else Pan(dragEndDeltaMove);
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
