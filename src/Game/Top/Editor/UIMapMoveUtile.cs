/*
 * Lets the wheel and the pointer change one rectangle: each frame with the pointer inside the safe
 * area, zooming comes first and dragging second. Zooming also shifts offsizeX and offsizeY, the
 * limits that dragging clamps to, so they change at run time.
 */
namespace Ravok.Game;

/// <summary>Lets the mouse move and zoom a picture that is larger than the screen.</summary>
public sealed class UIMapMoveUtile : Component
{
    const float ZoomStep = 0.05f, SmallestScale = 0.3f, LargestScale = 10;

    [Authored] public WidgetRect mapRectTrans = null!;

    /// <summary>The lowest place of the picture; the highest is 0.</summary>
    [Authored] public float offsizeX = -2150, offsizeY = -80;

    public bool isMove;

    /// <summary>
    /// The limits as set at creation, the measure for each zoom step.
    /// </summary>
    float defOffsizeX, defOffsizeY;
    Vector2 lastPos;

    public void TouchScale()
    {
        Vector3 scale = mapRectTrans.LocalScale;
        float step = Input.Wheel < 0 && scale.X > SmallestScale ? -ZoomStep : Input.Wheel > 0 && scale.X < LargestScale ? ZoomStep : 0;
        if (step == 0) return;
        mapRectTrans.LocalScale = scale + new Vector3(step, step, 0);
        // One step moves the limit by a twentieth of its first value: -2150 becomes -2257.5.
        offsizeX += defOffsizeX * step;
        offsizeY += defOffsizeY * step;
    }

    /// <summary>
    /// Min caps the place at 0, then Max raises it to the limit: from x = -2100 a drag of -100 ends
    /// at -2150.
    /// </summary>
    public void TouchMover(Vector2 endPos, Vector2 startPos) =>
        mapRectTrans.AnchoredPosition = Vector2.Max(Vector2.Min(mapRectTrans.AnchoredPosition + endPos - startPos, default), new(offsizeX, offsizeY));

    protected override void OnCreated() => (defOffsizeX, defOffsizeY) = (offsizeX, offsizeY);

    protected override void Update()
    {
        Vector2 pointer = Input.PointerPosition;
        if (!Platform.SafeArea.Contains(pointer)) return;
        TouchScale();
        // Without this the first move would jump by the way from the last drag's end.
        if (Input.PointerPressed) lastPos = pointer;
        if (Input.PointerHeld && pointer != lastPos)
        {
            isMove = true;
            TouchMover(pointer, lastPos);
            lastPos = pointer;
        }

        if (Input.PointerReleased) isMove = false;
    }
}
