using System.Numerics;

namespace Ravok.Engine;

/// <summary>Something visible (or at least hittable) on a canvas.</summary>
public abstract class Graphic : Component
{
    [Authored] public Color Color = Color.White;
    [Authored] public Material? Material;

    /// <summary>Whether pointers find it; alpha 0 still hits.</summary>
    [Authored] public bool RaycastTarget = true;

    public Canvas? Canvas => throw new NotImplementedException();

    public float Alpha { get => Color.A; set => Color = Color with { A = value }; }

    public virtual Vector2 PreferredSize => Vector2.Zero;

    /// <summary>The picture changed: the canvas draws it anew.</summary>
    public virtual void MarkLooks() { }

    /// <summary>The preferred size may have changed: layouts around it are settled anew, at the next read.</summary>
    public virtual void MarkLayout() { }

    /// <summary>Screen pixels for one unit of the widget's own space; what is drawn for this scale is sharp.</summary>
    public float PixelScale => throw new NotImplementedException();

    /// <summary>A finer test inside the rectangle, in the widget's own space.</summary>
    protected internal virtual bool HitTest(Vector2 local) => true;

    /// <summary>Adds quads in the widget's own space, the pivot being its zero point. Called only after a change; <paramref name="tint"/> carries the colour and all groups' alpha.</summary>
    protected internal virtual void Draw(DrawBatch batch, Color tint) { }
}

/// <summary>Draws nothing, is hit.</summary>
public class EmptyGraphic : Graphic;

public enum ImageMode { Simple, Sliced, Tiled, Filled }

public enum FillMethod { Horizontal, Vertical, Radial90, Radial180, Radial360 }

/// <summary>A picture. Without a sprite it is a plain rectangle.</summary>
public class Image : Graphic
{
    [Authored] public Sprite? Sprite;
    [Authored] public ImageMode Mode;
    [Authored] public FillMethod FillMethod;
    [Authored] public int FillOrigin;
    [Authored] public bool FillClockwise = true;
    [Authored] public bool KeepAspect;

    /// <summary>0 to 1.</summary>
    public float FillAmount { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public override Vector2 PreferredSize => throw new NotImplementedException();

    public void SetNativeSize() => throw new NotImplementedException();

    protected internal override void Draw(DrawBatch batch, Color tint) => throw new NotImplementedException();
}

/// <summary>A whole texture, or a scrolling part of it.</summary>
public sealed class RawImage : Graphic
{
    [Authored] public Texture? Texture;

    /// <summary>In texture widths and heights.</summary>
    [Authored] public Rect UvRect = new(0, 0, 1, 1);

    protected internal override void Draw(DrawBatch batch, Color tint) => throw new NotImplementedException();
}

/// <summary>A puppet among widgets.</summary>
public sealed class PuppetGraphic : Graphic
{
    [Authored] public PuppetData? Data;
    [Authored] public string StartClip = "";
    [Authored] public string StartSkin = "";

    public Puppet Puppet => throw new NotImplementedException();
}
