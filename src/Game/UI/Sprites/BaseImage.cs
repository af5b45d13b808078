namespace Ravok.Game;

/// <summary>A picture whose shape the derived class draws.</summary>
public abstract class BaseImage : Graphic
{
    [Authored]
    public Sprite? Sprite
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
    public Sprite? OverrideSprite
    {
        get => field.OrNull() ?? Sprite;
        set
        {
            field = value;
            MarkLooks();
            MarkLayout();
        }
    }

    [Authored] public bool PreserveAspect { get; set { field = value; MarkLooks(); } }

    public override Vector2 PreferredSize => OverrideSprite is { } shown ? shown.Size * 100 / shown.PixelsPerUnit : Vector2.Zero;
}
