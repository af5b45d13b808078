using System.Numerics;

namespace Ravok.Engine;

/// <summary>Something visible (or at least hittable) on a canvas.</summary>
public abstract class Graphic : Component
{
    [Authored] public Color Color { get; set { if (field != value) { field = value; MarkLooks(); } } } = Color.White;

    /// <summary>Null draws with the default material.</summary>
    [Authored] public Material? Material { get; set { if (!ReferenceEquals(field, value)) { field = value; MarkLooks(); } } }

    /// <summary>Whether pointers find it; alpha 0 still hits.</summary>
    [Authored] public bool RaycastTarget { get; set; } = true;

    public Canvas? Canvas => Object.GetAbove<Canvas>();

    public float Alpha { get => Color.A; set => Color = Color with { A = value }; }

    public virtual Vector2 PreferredSize => Vector2.Zero;

    /// <summary>The canvas that draws it, as long as it does.</summary>
    internal Canvas? ShownOn;

    /// <summary>Its number there, as long as the canvas is in that pass.</summary>
    internal int Item, ItemInPass;

    /// <summary>Canvas units for one unit of the widget's own space.</summary>
    internal float PlaceScale = 1;

    /// <summary>By how much it will be larger when all around it has come to rest.</summary>
    internal float Growth = 1;

    /// <summary>Screen pixels for one unit of the widget's own space; what is drawn for this scale is sharp.</summary>
    public float PixelScale => ShownOn is { } canvas ? canvas.PixelsPerUnit * PlaceScale : 1;

    /// <summary>The picture changed: the canvas draws it anew.</summary>
    public virtual void MarkLooks() => ShownOn?.MarkLooks(this);

    /// <summary>The preferred size may have changed: layouts around it are settled anew, at the next read.</summary>
    public virtual void MarkLayout()
    {
        if (HasObject && Transform is WidgetRect rect) LayoutQueue.Mark(rect);
    }

    /// <summary>A finer test inside the rectangle, in the widget's own space.</summary>
    protected internal virtual bool HitTest(Vector2 local) => true;

    /// <summary>The area in its own space that <see cref="Draw"/> stays inside; outside a viewport it is not called at all.</summary>
    protected internal virtual Rect PaintedArea => Around(Rect.RawRect);

    /// <summary>Outlines, shadows and effects reach a little beyond what they belong to.</summary>
    private protected static Rect Around(in Rect r) => new(r.X - 100, r.Y - 100, r.Width + 200, r.Height + 200);

    /// <summary>Has straight edges that look best on whole pixels.</summary>
    internal virtual bool HasSharpEdges => false;

    /// <summary>
    /// Adds quads in the widget's own space, the pivot being its zero point. Called only after a change;
    /// <paramref name="tint"/> carries the colour and all groups' alpha.
    /// </summary>
    protected internal virtual void Draw(DrawBatch batch, Color tint) { }

    internal override void SwitchedOn() => Canvas.BlockOf(Transform)?.MarkArrangement();

    internal override void SwitchedOff()
    {
        ShownOn?.MarkArrangement();
        ShownOn = null;
    }
}

/// <summary>Draws nothing, is hit.</summary>
public class EmptyGraphic : Graphic;
