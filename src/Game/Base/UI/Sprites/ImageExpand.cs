/*
 * Gives images their sprite, size or material through extension methods. The SetSpriteWithSize
 * overloads set the aspect flag and the sprite, then leave the rectangle to Fit; ConstraintImgSize
 * works on the sprite that the image already has. The gray pair only swaps the material and
 * accepts a null image.
 */
namespace Ravok.Game;

/// <summary>Fits sprites into places.</summary>
public static class ImageExpand
{
    const string GrayMaterial = "Image_Gray";

    /// <summary>At its own size when that fits into the box, else as large as the box lets it be.</summary>
    public static void SetSpriteWithSize(this Image image, Sprite? sprite, Vector2 size)
    {
        image.KeepAspect = true;
        image.Sprite = sprite;
        Fit(image.Rect, sprite, size);
    }

    public static void SetSpriteWithSize(this Image image, Sprite? sprite, float width, float height) =>
        image.SetSpriteWithSize(sprite, new Vector2(width, height));

    public static void SetSpriteWithSize(this CircleImage image, Sprite? sprite, Vector2 size)
    {
        image.preserveAspect = true;
        image.sprite = sprite;
        Fit(image.Rect, sprite, size);
    }

    /// <summary>The sprite's own size, made smaller where it exceeds the limits.</summary>
    public static void ConstraintImgSize(this Image image, float maxWidth, float maxHeight)
    {
        if (!image.Sprite.Alive()) return;
        // Comes before the size check, so that a sprite within both limits keeps its native size
        // on the early return.
        image.SetNativeSize();
        Vector2 size = image.Sprite.Size;
        if (size.X <= maxWidth && size.Y <= maxHeight) return;
        // Width is limited first, then height if still too large. A 400 by 300 sprite under limits
        // of 200 by 100 would get height 150, so it ends at 133.3 by 100.
        float height = size.Y * maxWidth / size.X;
        image.Rect.SetSize(height > maxHeight ? new(maxWidth * maxHeight / height, maxHeight) : new(maxWidth, height));
    }

    public static void SetToGrayMode(this Image? image)
    {
        if (image != null) image.Material = ResMgr.Load<Material>(GrayMaterial);
    }

    public static void SetToNormalMode(this Image? image)
    {
        if (image != null) image.Material = null;
    }

    static void Fit(WidgetRect rect, Sprite? sprite, Vector2 size)
    {
        rect.AnchorMin = rect.AnchorMax = new(0.5f);
        // Both sides must be strictly smaller than the box for the sprite's own size to be used; a
        // null sprite gets the box.
        rect.SetSize(sprite != null && size.X > sprite.Size.X && size.Y > sprite.Size.Y ? sprite.Size * 100 / sprite.PixelsPerUnit : size);
    }
}
