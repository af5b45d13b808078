using System.Numerics;

namespace Ravok.Engine;

/// <summary>Something that a camera draws: sprites, puppets, particles, trails, lines, world texts and canvases share one list.</summary>
public abstract class Renderer : Component
{
    /// <summary>Id of the draw layer, see <see cref="Engine.SortingLayer"/>.</summary>
    [Authored] public int SortingLayerId;

    /// <summary>Order inside the layer, 32 bits.</summary>
    [Authored] public int SortingOrder;

    public string SortingLayerName
    {
        get => SortingLayer.NameOf(SortingLayerId);
        set => SortingLayerId = SortingLayer.IdOf(value);
    }

    /// <summary>Multiplies the picture's colours; stays until reset.</summary>
    public Color TintOverride = Color.White;

    /// <summary>Is added to the picture's colours; stays until reset.</summary>
    public Color AddOverride = Color.Clear;

    /// <summary>Null draws with the default material.</summary>
    [Authored] public Material? Material;

    /// <summary>World rectangle of the last drawn state; what lies outside the view is not drawn.</summary>
    public abstract Rect Bounds { get; }

    /// <summary>Adds quads to the batch. Called only when enabled, active and in view.</summary>
    protected internal abstract void Draw(DrawBatch batch);
}

public enum SpriteDrawMode { Simple, Sliced, Tiled }

/// <summary>A picture on the board.</summary>
public sealed class SpriteRenderer : Renderer
{
    [Authored] public Sprite? Sprite;
    [Authored] public Color Color = Color.White;
    [Authored] public SpriteDrawMode DrawMode;
    [Authored] public bool FlipX, FlipY;

    /// <summary>Drawn size in units for sliced and tiled pictures.</summary>
    [Authored] public Vector2 Size;

    public override Rect Bounds => throw new NotImplementedException();

    protected internal override void Draw(DrawBatch batch) => throw new NotImplementedException();
}
