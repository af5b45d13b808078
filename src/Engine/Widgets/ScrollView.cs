using System.Numerics;

namespace Ravok.Engine;

/// <summary>Moves a content larger than its viewport: by finger with inertia and elastic ends, by wheel, by scroll bars and by code.</summary>
/// <remarks>
/// Only what the player's hand left beyond an end springs back. Where code or a tween puts the content, it stays.
/// </remarks>
public sealed class ScrollView : Component, IBeginDrag, IDrag, IEndDrag, IScroll
{
    const float Elasticity = 0.1f, SpeedKeptPerSecond = 0.12f, StandStill = 4, WheelSeconds = 0.06f;

    [Authored] public WidgetRect? Content { get; set; }

    /// <summary>The window onto the content; this widget itself when empty.</summary>
    [Authored] public WidgetRect? Viewport { get; set; }

    [Authored] public bool Horizontal { get; set; }
    [Authored] public bool Vertical { get; set; } = true;
    [Authored] public bool Inertia { get; set; } = true;
    [Authored] public bool Elastic { get; set; } = true;

    /// <summary>Canvas units for a notch of the wheel.</summary>
    [Authored] public float WheelStep { get; set; } = 90;

    [Authored] public Scrollbar? HorizontalBar { get; set; }
    [Authored] public Scrollbar? VerticalBar { get; set; }

    /// <summary>Normalised position, in every frame in which the content moved, whoever moved it.</summary>
    public Action<Vector2>? Scrolled;

    /// <summary>Canvas units a second.</summary>
    public Vector2 Velocity
    {
        get;
        set
        {
            field = value;
            if (value == default || !Content.Alive()) return;
            springing = true;
            movedTo = Content.AnchoredPosition;
        }
    }

    Vector2 gripPoint, gripPosition, lastPosition, lastSize, wheelLeft;

    /// <summary>Where its own movement has left the content: if it stands elsewhere, somebody else has taken over.</summary>
    Vector2 movedTo;
    bool dragging, pulled, springing, known;

    bool IDrag.TakesDrags => Horizontal || Vertical;

    WidgetRect View => Viewport.OrNull() ?? Rect;

    /// <summary>0 is left and bottom, 1 right and top.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            if (!Content.Alive()) return default;
            Vector2 hidden = Hidden(out Vector2 low);
            return new(Share(0), Share(1));

            float Share(int axis) => hidden.Along(axis) > 0.01f ? -low.Along(axis) / hidden.Along(axis) : low.Along(axis) < -0.01f ? 1 : 0;
        }
        set
        {
            if (!Content.Alive()) return;
            Vector2 hidden = Hidden(out Vector2 low), move = -value * hidden - low;
            if (hidden.X <= 0.01f) move.X = 0;
            if (hidden.Y <= 0.01f) move.Y = 0;
            StopMovement();
            Content.AnchoredPosition += move;
        }
    }

    public void StopMovement()
    {
        Velocity = wheelLeft = default;
        springing = false;
    }

    void IDrag.OnDragPossible(PointerEvent e)
    {
        // A finger on a moving list stops it.
        Velocity = wheelLeft = default;
    }

    public void OnBeginDrag(PointerEvent e)
    {
        if (!Content.Alive() || !Horizontal && !Vertical || !View.ScreenToLocal(e.Position, e.Camera, out gripPoint)) return;
        dragging = true;
        springing = false;
        gripPosition = Content.AnchoredPosition;
        Velocity = wheelLeft = default;
    }

    public void OnDrag(PointerEvent e)
    {
        // Handed on by code without its beginning.
        if (!dragging) OnBeginDrag(e);
        if (!dragging || !Content.Alive() || !View.ScreenToLocal(e.Position, e.Camera, out Vector2 point)) return;
        Vector2 goal = gripPosition + OnAxes(point - gripPoint), beyond = Beyond(goal - Content.AnchoredPosition);
        // Past the end the content follows more and more reluctantly.
        Vector2 size = View.Size;
        for (int axis = 0; axis < 2; axis++)
            if (beyond[axis] != 0) goal[axis] += Elastic ? Reluctant(beyond[axis], size[axis]) - beyond[axis] : -beyond[axis];
        Content.AnchoredPosition = goal;
        pulled = true;
    }

    public void OnEndDrag(PointerEvent e)
    {
        dragging = false;
        springing = true;
        if (Content.Alive()) movedTo = Content.AnchoredPosition;
    }

    public void OnScroll(PointerEvent e)
    {
        if (!Content.Alive() || !Horizontal && !Vertical) return;
        Velocity = default;
        movedTo = Content.AnchoredPosition;
        float notch = e.ScrollDelta.Y * WheelStep;
        wheelLeft += Vertical ? new Vector2(0, -notch) : new(notch, 0);
        // No further than the end, and never back from where it stands.
        Vector2 beyond = Beyond(wheelLeft), now = Beyond(default);
        for (int axis = 0; axis < 2; axis++)
            if (beyond[axis] != 0) wheelLeft[axis] = now[axis] != 0 ? 0 : wheelLeft[axis] - beyond[axis];
    }

    internal override void SwitchedOff()
    {
        dragging = pulled = false;
        StopMovement();
    }

    protected internal override void LateUpdate()
    {
        if (!Content.Alive()) return;
        Content.MovesInPixels = true;
        float seconds = Math.Min(Clock.UnscaledDelta, 0.1f);
        Vector2 position = Content.AnchoredPosition;
        if (!dragging && position != movedTo) StopMovement();
        // Also when the hand has let go in the same frame.
        if ((dragging || pulled) && seconds > 0)
        {
            Vector2 speed = known ? (position - lastPosition) / seconds : default;
            Velocity = Vectors.Lerp(Velocity, speed, Math.Min(1, seconds * 14));
        }
        else if (seconds > 0)
        {
            Glide(seconds, ref position);
        }
        pulled = false;
        movedTo = position;
        Report(position);
    }

    void Glide(float seconds, ref Vector2 position)
    {
        Vector2 before = position, velocity = Velocity;
        if (wheelLeft != default)
        {
            Vector2 step = wheelLeft * (1 - MathF.Exp(-seconds / WheelSeconds));
            if (wheelLeft.Length() < 0.5f) step = wheelLeft;
            wheelLeft -= step;
            position += step;
        }
        if (springing)
        {
            Vector2 beyond = Beyond(default);
            for (int axis = 0; axis < 2; axis++)
            {
                if (beyond[axis] != 0 && Elastic)
                {
                    // Carried out over the end by its speed, then drawn back to it.
                    float speed = velocity[axis];
                    float eased = SmoothDamp(beyond[axis], ref speed, Elasticity, seconds);
                    position[axis] += eased - beyond[axis];
                    velocity[axis] = MathF.Abs(speed) < 1 && MathF.Abs(eased) < 0.5f ? 0 : speed;
                    if (velocity[axis] == 0) position[axis] = before[axis] - beyond[axis];
                }
                else if (Inertia && velocity[axis] != 0)
                {
                    velocity[axis] *= MathF.Pow(SpeedKeptPerSecond, seconds);
                    if (MathF.Abs(velocity[axis]) < StandStill) velocity[axis] = 0;
                    position[axis] += velocity[axis] * seconds;
                    if (!Elastic && Beyond(position - before)[axis] is not 0 and var over) (position[axis], velocity[axis]) = (position[axis] - over, 0);
                }
                else
                {
                    velocity[axis] = 0;
                }
            }
            Velocity = velocity;
            springing = velocity != default || Beyond(position - before) != default && Elastic;
        }
        if (position != before) Content!.AnchoredPosition = position;
    }

    void Report(Vector2 position)
    {
        Vector2 size = Content!.Size, view = View.Size;
        bool moved = known && position != lastPosition;
        (lastPosition, known) = (position, true);
        if (!moved && lastSize == size - view) return;
        lastSize = size - view;
        Vector2 normalized = NormalizedPosition;
        ShowOn(HorizontalBar, normalized.X, size.X, view.X);
        ShowOn(VerticalBar, normalized.Y, size.Y, view.Y);
        if (moved) Listeners.Call(Scrolled, normalized);
    }

    void ShowOn(Scrollbar? bar, float value, float size, float view)
    {
        if (!bar.Alive()) return;
        if (!ReferenceEquals(bar.Moves, this))
        {
            bar.Moves = this;
            bar.Changed += _ => FollowBars();
        }
        bar.Part = size <= 0 ? 1 : view / size;
        showing = true;
        bar.Value = value;
        showing = false;
    }

    bool showing;

    void FollowBars()
    {
        if (showing) return;
        Vector2 now = NormalizedPosition;
        NormalizedPosition = new(HorizontalBar.Alive() ? HorizontalBar.Value : now.X, VerticalBar.Alive() ? VerticalBar.Value : now.Y);
    }

    Vector2 OnAxes(Vector2 move) => new(Horizontal ? move.X : 0, Vertical ? move.Y : 0);

    /// <summary>How much longer the content is than the view, and where its lower left corner lies, seen from that of the view.</summary>
    Vector2 Hidden(out Vector2 low)
    {
        Rect content = ContentInView(), view = View.LocalRect;
        low = new(content.X - view.X, content.Y - view.Y);
        return content.Size - view.Size;
    }

    Rect ContentInView()
    {
        Matrix4x4 toView = Matrix4x4.Identity;
        for (Transform t = Content!; !ReferenceEquals(t, View) && t.Parent is not null; t = t.Parent) toView *= t.LocalMatrix;
        return Flat.Around(toView, Content!.LocalRect);
    }

    /// <summary>How far the content would stand beyond an end after a move: above zero when it has moved too far right or up.</summary>
    Vector2 Beyond(Vector2 move)
    {
        Vector2 hidden = Hidden(out Vector2 low), beyond = default;
        low += move;
        if (Horizontal) beyond.X = Axis(low.X, hidden.X, Content!.Pivot.X);
        if (Vertical) beyond.Y = Axis(low.Y, hidden.Y, Content!.Pivot.Y);
        return beyond;

        static float Axis(float low, float hidden, float pivot)
        {
            // A short content rests at the end that it hangs on.
            if (hidden <= 0) return low + hidden * pivot;
            return low > 0 ? low : low + hidden < 0 ? low + hidden : 0;
        }
    }

    static float Reluctant(float beyond, float size) => size <= 0 ? 0 : (1 - 1 / (MathF.Abs(beyond) * 0.55f / size + 1)) * size * MathF.Sign(beyond);

    /// <summary>A critically damped spring towards zero.</summary>
    static float SmoothDamp(float distance, ref float speed, float time, float seconds)
    {
        float omega = 2 / time, x = omega * seconds, decay = MathF.Exp(-x);
        float change = (speed + omega * distance) * seconds;
        speed = (speed - omega * change) * decay;
        return (distance + change) * decay;
    }
}
