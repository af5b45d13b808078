using System.Numerics;

namespace Ravok.Engine;

public enum CanvasMode { Screen, World }

/// <summary>
/// Draws the widgets below it as one block of its camera's list. A nested canvas with <see cref="OverrideSorting"/> is a block of its own.
/// </summary>
public sealed partial class Canvas : Renderer
{
    static readonly List<Canvas> all = [];

    /// <summary>How far in front of its camera a screen canvas stands.</summary>
    const float PlaneDistance = 10;

    static Canvas() => StaticState.OnReset(all.Clear);

    /// <summary>Screen fills its camera's view and follows it; World stands where its transform puts it.</summary>
    [Authored] public CanvasMode Mode { get; set { field = value; Follow(); } }

    [Authored]
    public bool OverrideSorting
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            MarkAround();
        }
    }

    /// <summary>Whether pointers find the widgets of this canvas.</summary>
    [Authored] public bool Raycaster { get; set; } = true;

    /// <summary>The area that always fits into the view of a screen canvas.</summary>
    [Authored] public Vector2 ReferenceSize { get; set { field = value; Follow(); } } = new(1334, 750);

    /// <summary>Without a camera it is drawn by the interface camera but never hit.</summary>
    [Authored] public Camera? Camera { get; set { field = value; Follow(); } }

    public Canvas RootCanvas => Above is { } above ? above.RootCanvas : this;

    /// <summary>Screen pixels for one canvas unit.</summary>
    public float ScaleFactor
    {
        get
        {
            Canvas root = RootCanvas;
            if (root.Watcher is not { } camera) return 1;
            return root.Transform.WorldScale.Y * camera.PixelHeight / (2 * camera.HalfHeight);
        }
    }

    /// <summary>The camera that shows this root canvas.</summary>
    internal Camera? Watcher => Camera.OrNull() ?? (Engine.Camera.Active is { Count: > 0 } active ? active[^1] : null);

    /// <summary>Asked many times in a frame, and a search for one known type is much faster than the general one.</summary>
    Canvas? Above
    {
        get
        {
            for (Transform? t = Transform.Parent; t is not null; t = t.Parent)
                foreach (Component component in t.Object.Components)
                    if (component is Canvas { IsDestroyed: false } canvas) return canvas;
            return null;
        }
    }

    /// <summary>Whether it is drawn and sorted by itself, and not as a part of the canvas above.</summary>
    bool IsBlock => OverrideSorting || Above is null;

    /// <summary>Puts screen canvases before their cameras and settles every layout; the loop calls it before drawing.</summary>
    internal static void SettleAll()
    {
        foreach (Canvas canvas in all) canvas.Follow();
        LayoutQueue.Settle();
    }

    /// <summary>The canvas whose block a widget belongs to.</summary>
    internal static Canvas? BlockOf(Transform? widget)
    {
        for (Transform? t = widget; t is not null; t = t.Parent)
            if (t.Object.Get<Canvas>() is { } canvas && canvas.IsBlock) return canvas;
        return null;
    }

    protected internal override void OnCreated()
    {
        all.Add(this);
        Follow();
    }

    protected internal override void OnDestroyed() => all.Remove(this);

    internal override void SwitchedOn()
    {
        base.SwitchedOn();
        Follow();
        MarkAround();
    }

    internal override void SwitchedOff()
    {
        base.SwitchedOff();
        MarkAround();
    }

    void MarkAround()
    {
        MarkArrangement();
        if (HasObject) BlockOf(Transform.Parent)?.MarkArrangement();
    }

    /// <summary>Fills the view of the camera, at a scale that the reference area fits into.</summary>
    void Follow()
    {
        if (Mode != CanvasMode.Screen || !HasObject || Transform is not WidgetRect rect || Above is not null || Watcher is not { } camera) return;
        Vector2 pixels = new(camera.PixelWidth, camera.PixelHeight);
        if (pixels.X <= 0 || pixels.Y <= 0) return;
        Vector2 size = pixels / Math.Min(pixels.X / ReferenceSize.X, pixels.Y / ReferenceSize.Y);
        rect.Pivot = new(0.5f);
        rect.SetSize(size);
        // Scaled to nothing is how code hides things; showing sets any other scale.
        if (rect.LocalScale is not ({ X: 0 } or { Y: 0 })) rect.LocalScale = new(2 * camera.HalfHeight / size.Y);
        rect.Position = camera.Transform.Position + new Vector3(0, 0, PlaneDistance);
    }
}
