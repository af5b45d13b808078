namespace Ravok.Engine;

/// <summary>Something that a camera draws: sprites, puppets, particles, trails, lines, world texts and canvases share one list.</summary>
public abstract class Renderer : Component
{
    int sortingLayerId, sortingOrder;

    /// <summary>Id of the draw layer, see <see cref="Engine.SortingLayer"/>.</summary>
    [Authored]
    public int SortingLayerId
    {
        get => sortingLayerId;
        set
        {
            if (sortingLayerId == value) return;
            sortingLayerId = value;
            DrawList.Rekey(this);
        }
    }

    /// <summary>Order inside the layer, 32 bits.</summary>
    [Authored]
    public int SortingOrder
    {
        get => sortingOrder;
        set
        {
            if (sortingOrder == value) return;
            sortingOrder = value;
            DrawList.Rekey(this);
        }
    }

    public string SortingLayerName
    {
        get => SortingLayer.NameOf(SortingLayerId);
        set => SortingLayerId = SortingLayer.IdOf(value);
    }

    /// <summary>Multiplies the picture's colours; stays until reset.</summary>
    public Color TintOverride = Color.White;

    /// <summary>Is added to the picture's colours, its alpha left aside; stays until reset.</summary>
    public Color AddOverride = Color.Clear;

    /// <summary>Null draws with the default material.</summary>
    [Authored] public Material? Material;

    /// <summary>World rectangle of the last drawn state; what lies outside the view is not drawn.</summary>
    public abstract Rect Bounds { get; }

    /// <summary>Adds quads to the batch. Called only when enabled, active and in view.</summary>
    protected internal abstract void Draw(DrawBatch batch);

    internal override void SwitchedOn()
    {
        if (Slot >= 0) return;
        NextOnObject = Transform.drawn;
        Transform.drawn = this;
        DrawList.Add(this);
    }

    internal override void SwitchedOff()
    {
        if (Slot < 0) return;
        DrawList.Remove(this);
        if (ReferenceEquals(Transform.drawn, this)) Transform.drawn = NextOnObject;
        for (Renderer? r = Transform.drawn; r is not null; r = r.NextOnObject)
            if (ReferenceEquals(r.NextOnObject, this)) r.NextOnObject = NextOnObject;
        NextOnObject = null;
    }

    /// <summary>The bounds may have changed; they are read again before the next drawing.</summary>
    protected internal void MarkBounds() => DrawList.MarkMoved(this);

    /// <summary>Place in the draw list, or -1.</summary>
    internal int Slot = -1;
    internal Renderer? NextOnObject;
    internal bool Moved, Arriving;
    internal float Depth;

    /// <summary>Layer, order and depth in one number, back to front.</summary>
    internal ulong SortKey;

    internal void UpdateSortKey()
    {
        int bits = BitConverter.SingleToInt32Bits(Depth);
        uint ascending = (uint)(bits ^ (bits >> 31 | int.MinValue));
        SortKey = (ulong)(byte)sortingLayerId << 56 | (ulong)((uint)sortingOrder ^ 0x8000_0000) << 24 | ~ascending >> 8;
    }
}
