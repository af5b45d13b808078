namespace Ravok.Game;

/// <summary>One row of a list: knows which entry of the data it shows and how large it is.</summary>
public class APScrollViewItem : BindableComponent
{
    /// <summary>Its entry and its new size.</summary>
    public Action<int, Vector2>? Event_OnWrapContentItemSizeChanged;

    Vector2 originSize, size;
    bool sizeCacluated;

    /// <summary>-1 while it shows none.</summary>
    public virtual int Index { get; set; } = -1;

    /// <summary>In a gallery: how far from the middle of the view, 1 being half the view away.</summary>
    public float RelativePosToCenter { get; set; }

    public Vector2 Position => Rect.AnchoredPosition;

    /// <summary>Setting it makes room in the list.</summary>
    public Vector2 Size
    {
        get
        {
            CheckSize();
            return size;
        }
        set
        {
            size = value;
            Rect.SetSize(value);
            Event_OnWrapContentItemSizeChanged?.Invoke(Index, value);
        }
    }

    public void Scale(float scale)
    {
        CheckSize();
        Transform.LocalScale = new(scale, scale, 1);
        size = originSize * scale;
    }

    /// <summary>Scales the row to that width.</summary>
    public void SetSize(Vector2 size)
    {
        CheckSize();
        float scale = originSize.X > 0 ? size.X / originSize.X : 1;
        Transform.LocalScale = new(scale, scale, 1);
        this.size = size;
    }

    public void CheckSize()
    {
        if (sizeCacluated) return;
        sizeCacluated = true;
        ComputeItemSize();
    }

    /// <summary>Measures the row with all that stands in it.</summary>
    public virtual void ComputeItemSize() => size = originSize = Rect.TreeBounds().Size;
}
