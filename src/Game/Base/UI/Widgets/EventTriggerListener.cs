/*
 * Turns the pointer and selection callbacks of a scene object into delegates that other code can
 * subscribe to. Get finds or adds the listener, and each callback then invokes its delegates with
 * the object. With openPass set, clicks and drag steps go on through Pass, which casts a ray at
 * the pointer and runs the same event on the other objects hit.
 */
namespace Ravok.Game;

public delegate void VoidDelegate(SceneObject go);

public delegate void VoidDelegateDrag(SceneObject go, PointerEvent eventData);

/// <summary>Hands the pointer events of one widget to whoever is interested.</summary>
public sealed class EventTriggerListener : Component, IPointerDown, IPointerUp, IPointerClick,
    IPointerEnter, IPointerExit, ISelect, IUpdateSelected, IBeginDrag, IDrag, IEndDrag
{
    public VoidDelegate? onClick, onDown, onPress, onEnter, onExit, onUp, onSelect, onUpdateSelect, onEndDrag, onBeginDrag;
    public VoidDelegate? onButtonDown, onButtonObjectDown, onButtonUp, onButtonObjectUp;
    public VoidDelegateDrag? onDrag;

    /// <summary>Clicks and drags also reach what lies underneath.</summary>
    public bool openPass;

    readonly List<Graphic> hits = [];
    bool passing;

    /// <summary>A list around the widget keeps the drags that nobody here wants.</summary>
    bool IDrag.TakesDrags => openPass || onDrag != null || onBeginDrag != null || onEndDrag != null;

    /// <summary>
    /// Later callers get the same listener as the first, so subscribe with += because a plain
    /// assignment drops the handlers of others.
    /// </summary>
    public static EventTriggerListener Get(SceneObject go) => go.GetOrAdd<EventTriggerListener>();

    public static void Des(SceneObject go) => Scenes.Destroy(go.Get<EventTriggerListener>());

    public void OnPointerClick(PointerEvent e)
    {
        // The widget's own handlers run before the click is handed on.
        onClick?.Invoke(Object);
        if (openPass) Pass<IPointerClick>(e, target => target.OnPointerClick(e));
    }

    public void OnPointerDown(PointerEvent e)
    {
        // The three delegates differ only in their order: onDown, then onButtonDown, then
        // onButtonObjectDown.
        onDown?.Invoke(Object);
        onButtonDown?.Invoke(Object);
        onButtonObjectDown?.Invoke(Object);
    }

    public void OnPointerUp(PointerEvent e)
    {
        onUp?.Invoke(Object);
        onButtonUp?.Invoke(Object);
        onButtonObjectUp?.Invoke(Object);
    }

    public void OnPointerEnter(PointerEvent e) => onEnter?.Invoke(Object);

    public void OnPointerExit(PointerEvent e) => onExit?.Invoke(Object);

    public void OnSelect() => onSelect?.Invoke(Object);

    public void OnUpdateSelected() => onUpdateSelect?.Invoke(Object);

    public void OnBeginDrag(PointerEvent e) => onBeginDrag?.Invoke(Object);

    public void OnDrag(PointerEvent e)
    {
        onDrag?.Invoke(Object, e);
        if (openPass) Pass<IDrag>(e, target => target.OnDrag(e));
    }

    public void OnEndDrag(PointerEvent e) => onEndDrag?.Invoke(Object);

    void Pass<T>(PointerEvent e, Action<T> call) where T : class
    {
        // What lies underneath may belong to this very widget.
        if (passing) return;
        // A target may lead back to this listener. The flag stops that from recursing without end
        // and from refilling hits while the loop below reads it.
        passing = true;
        try
        {
            Canvas.Raycast(e.Position, hits);
            foreach (Graphic hit in hits)
                if (hit.Object != e.Hit) PointerRouter.Execute(hit.Object, call);
        }
        finally
        {
            // Reset even if a handler throws, or this listener would pass nothing on any more.
            passing = false;
        }
    }
}
