namespace Ravok.Game;

/// <summary>A picture whose shape the derived class draws.</summary>
public abstract class BaseImage : Graphic
{
    [Authored]
    public Sprite? sprite
    {
        get;
        set
        {
            if (ReferenceEquals(field, value)) return;
            field = value;
            MarkLooks();
            MarkLayout();
        }
    }

    /// <summary>Shown in place of the sprite while it is set.</summary>
    public Sprite? overrideSprite
    {
        get => field.OrNull() ?? sprite;
        set
        {
            field = value;
            MarkLooks();
            MarkLayout();
        }
    }

    [Authored] public bool preserveAspect { get; set { field = value; MarkLooks(); } }

    public override Vector2 PreferredSize => overrideSprite is { } shown ? shown.Size * 100 / shown.PixelsPerUnit : Vector2.Zero;
}
