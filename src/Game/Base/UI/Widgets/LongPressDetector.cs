/*
 * Calls OnLongPress again and again while the pointer stays down on the widget, timed in Update.
 */
namespace Ravok.Game;

/// <summary>Repeats while the widget is held.</summary>
public sealed class LongPressDetector : Component, IPointerDown, IPointerUp, IPointerExit
{
    /// <summary>Seconds before the first time and between two.</summary>
    [Authored] public float delay = 0.25f;

    public Action? OnLongPress;

    bool isDown;
    float lastIsDownTime;

    public void OnPointerDown(PointerEvent e)
    {
        isDown = true;
        lastIsDownTime = Clock.Time;
    }

    public void OnPointerUp(PointerEvent e) => isDown = false;

    public void OnPointerExit(PointerEvent e) => isDown = false;

    /// <summary>
    /// A widget disabled while held would otherwise go on repeating when it is enabled again.
    /// </summary>
    protected override void OnDisabled() => isDown = false;

    protected override void Update()
    {
        if (!isDown || Clock.Time - lastIsDownTime <= delay) return;
        // The next wait counts from this frame, so a slow frame yields one call and no catching
        // up.
        lastIsDownTime = Clock.Time;
        OnLongPress?.Invoke();
    }
}
