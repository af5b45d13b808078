namespace Ravok.Game;

/// <summary>Fits sprites on the board into places; there they are sized by their scale.</summary>
public static class SpriteRendererExpand
{
    public static void SetSpriteWithSize(this SpriteRenderer renderer, Sprite? sprite, Vector2 size)
    {
        renderer.Sprite = sprite;
        if (sprite == null) return;
        bool fits = size.X > sprite.Size.X && size.Y > sprite.Size.Y;
        renderer.Transform.LocalScale = fits ? Vector3.One : new(new Vector2(size.X / MathF.Max(sprite.Size.X, sprite.Size.Y)), 0);
    }

    /// <summary>Never larger than the sprite is. Width and height are canvas units, seen through a camera of that half height.</summary>
    public static void ScaleSprite(this SpriteRenderer renderer, float width, float height, float uiHeight, float standardCameraOrthographicSize)
    {
        if (!renderer.Sprite.Alive()) return;
        Vector2 room = new Vector2(width, height) / (uiHeight / standardCameraOrthographicSize * 0.5f),
            size = renderer.Sprite.Size / renderer.Sprite.PixelsPerUnit;
        renderer.Transform.LocalScale = new(Math.Clamp(MathF.Min(room.X / size.X, room.Y / size.Y), 0, 1));
    }

    /// <summary>A bar that has its middle at 0 when it is full, and its left end always in the same place.</summary>
    public static void Fill(this SpriteRenderer bar, Vector2 full, float share)
    {
        bar.Size = full with { X = full.X * share };
        bar.Transform.LocalPosition = bar.Transform.LocalPosition with { X = (bar.Size.X - full.X) / 2 };
    }
}
