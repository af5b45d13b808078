namespace Ravok.Game;

/// <summary>
/// The right or middle mouse button takes hold of the map wherever it is pressed, as two fingers do: on a full board the left one finds only
/// objects.
/// </summary>
public sealed class MapHand : Component, IGestureListener
{
    bool holds;

    public void OnFingerDown(GestureEvent e)
    {
        holds = Input.TouchCount == 0 && GestureMgr.Instance is { DisablePinch: false } && !GestureMgr.IsOverWindow(e.Position);
        if (holds) ScreenGestureTool.Instance.Rest();
    }

    public void OnDrag(GestureEvent e)
    {
        if (holds) ScreenGestureTool.Instance.OnDrag(e);
    }

    public void OnFingerUp(GestureEvent e) { }

    public void OnTap(GestureEvent e) { }

    public void OnLongPress(GestureEvent e) { }

    public void OnPinch(GestureEvent e) { }
}
