using System.Numerics;

namespace Ravok.Engine;

/// <summary>A text with its looks, measured and drawn; the body of canvas labels and world labels.</summary>
sealed class TextBlock
{
    const float LargestGlyph = 256;

    readonly TextLayout layout = new();
    TextStyle style = null!;
    string text = "";
    bool read;
    float brokenAt = float.NaN, preferredWidth = float.NaN;

    // Shrinking is looked for once for a rectangle.
    Vector2 fittedInto = new(float.NaN);
    float shrink = 1;

    /// <summary>It has been seen with all its letters, and must not lose some again.</summary>
    bool wasWhole;

    // Screen pixels per unit that the glyphs are made for, and that of the last drawing.
    float madeFor, lastScale;

    /// <summary>Raised after a change of the text or its looks.</summary>
    public Action? Changed;

    public TextBlock(TextStyle style) => Style = style;

    public string Text
    {
        get => text;
        set
        {
            if (text == value) return;
            text = value;
            MarkChanged();
        }
    }

    public TextStyle Style
    {
        get => style;
        set
        {
            if (style is not null) style.Changed = null;
            style = value;
            style.Changed = MarkChanged;
            MarkChanged();
        }
    }

    /// <summary>It has to be drawn again: glyphs for another scale stood in while the scale was changing, or some were not made yet.</summary>
    public bool IsUnfinished { get; private set; }

    public float PreferredWidth
    {
        get
        {
            if (float.IsNaN(preferredWidth)) preferredWidth = MathF.Ceiling(Broken(float.PositiveInfinity).Size.X * 8) / 8;
            return preferredWidth;
        }
    }

    public float HeightAt(float width) => Broken(WrapAt(width)).Size.Y;

    public int LineCountAt(float width) => text.Length == 0 ? 0 : Broken(WrapAt(width)).Lines.Length;

    /// <summary>Draws into an area of the drawer's own space; <paramref name="scale"/> is in screen pixels per unit.</summary>
    /// <param name="growth">By how much the scale will be larger when it has come to rest, if that is known.</param>
    public void Draw(DrawBatch batch, in Rect area, Color tint, float scale, float growth = 1)
    {
        if (text.Length == 0 || tint.A <= 0 || scale <= 0) return;
        ChooseScale(scale, growth);
        int missing = GlyphPages.Missing;
        GlyphPages.MayWait = growth != 1 || !wasWhole;
        Vector2 origin = Place(area, out float fit);
        float outline = style.OutlineWidth * madeFor;
        if (style.ShadowColor.A > 0)
        {
            Color shadow = style.ShadowColor.WithAlpha(style.ShadowColor.A * tint.A);
            DrawGlyphs(batch, area, origin + style.ShadowOffset, fit, outline, shadow, sameColor: true);
        }
        // What shines through the letters while a text fades is their outline: let it go first.
        if (outline > 0) DrawGlyphs(batch, area, origin, fit, outline, style.OutlineColor.WithAlpha(style.OutlineColor.A * tint.A * tint.A), sameColor: true);
        DrawGlyphs(batch, area, origin, fit, 0, tint, sameColor: false);
        if (GlyphPages.Missing == missing) wasWhole = true;
        else IsUnfinished = true;
    }

    public bool LacksGlyphs
    {
        get
        {
            foreach (ref readonly TextLayout.Item item in layout.Items)
                if (item.Sprite is null && item.Character > ' ' && item.Shape.Id == 0) return true;
            return false;
        }
    }

    /// <summary>What the text covers when it is drawn into an area.</summary>
    public Rect Covered(in Rect area)
    {
        Vector2 origin = Place(area, out float fit), size = layout.Size * fit;
        return new(area.X + (area.Width - size.X) * ((int)style.Align % 3) / 2, origin.Y - size.Y, size.X, size.Y);
    }

    /// <summary>The link at a point of the area, or -1.</summary>
    public int LinkAt(Vector2 point, in Rect area)
    {
        Vector2 origin = Place(area, out float fit);
        foreach (ref readonly TextLayout.Line line in layout.Lines)
        {
            float baseline = origin.Y - line.Baseline * fit, left = LineLeft(line, area, fit);
            if (point.Y > baseline + line.Ascent * fit || point.Y < baseline - line.Descent * fit) continue;
            foreach (ref readonly TextLayout.Item item in layout.Items[line.First..line.End])
                if (item.Link > 0 && point.X >= left + item.X * fit && point.X < left + (item.X + item.Advance) * fit) return item.Link - 1;
        }
        return -1;
    }

    /// <summary>Id and shown text of a link.</summary>
    public (string Id, string Text) Link(int index)
    {
        System.Text.StringBuilder shown = new();
        foreach (ref readonly TextLayout.Item item in layout.Items)
            if (item.Link == index + 1 && item.Sprite is null) shown.Append(char.ConvertFromUtf32(item.Character));
        return (layout.Links[index], shown.ToString());
    }

    /// <summary>The place before a character: lower end of the caret and the height of its line.</summary>
    public (Vector2 Place, float Height) CaretAt(int item, in Rect area)
    {
        Vector2 origin = Place(area, out float fit);
        if (layout.Lines.Length == 0) return (origin, 0);
        TextLayout.Line line = layout.Lines[^1];
        foreach (ref readonly TextLayout.Line candidate in layout.Lines)
            if (item >= candidate.First && item <= candidate.End)
            {
                line = candidate;
                break;
            }
        float x = item > line.First ? layout.Items[Math.Min(item, line.End) - 1] is var last ? last.X + last.Advance : 0 : 0;
        return (new(LineLeft(line, area, fit) + x * fit, origin.Y - (line.Baseline + line.Descent) * fit), (line.Ascent + line.Descent) * fit);
    }

    void DrawGlyphs(DrawBatch batch, in Rect area, Vector2 origin, float fit, float outline, Color tint, bool sameColor)
    {
        uint packed = DrawBatch.Pack(tint);
        foreach (ref readonly TextLayout.Line line in layout.Lines)
        {
            float left = (LineLeft(line, area, fit) + (origin.X - area.X)) * madeFor, baseline = MathF.Round((origin.Y - line.Baseline * fit) * madeFor);
            foreach (ref readonly TextLayout.Item item in layout.Items[line.First..line.End])
            {
                if (item.Sprite is { } sprite)
                {
                    if (sameColor) continue;
                    Vector2 extent = TextLayout.PictureSize(sprite, item.Size) * fit;
                    Rect place = new(left / madeFor + item.X * fit, baseline / madeFor + (item.Rise - item.Size * 0.22f) * fit, extent.X, extent.Y);
                    batch.Quad(sprite.Texture, place, sprite.TextureRect, Color.White.WithAlpha(tint.A));
                    continue;
                }
                if (item.Character == ' ') continue;
                float pen = left + item.X * fit * madeFor;
                GlyphPages.Picture picture = GlyphPages.Get(item.Shape, Math.Min(LargestGlyph, item.Size * fit * madeFor), outline, pen);
                if (picture.Page is null) continue;
                float pixel = 1 / madeFor, zoom = Math.Max(1, item.Size * fit * madeFor / LargestGlyph);
                Rect quad = new(
                    (MathF.Floor(pen) + picture.Offset.X * zoom) * pixel, (baseline + MathF.Round(item.Rise * fit * madeFor) + picture.Offset.Y * zoom) * pixel,
                    picture.Place.Width * pixel * zoom, picture.Place.Height * pixel * zoom);
                uint color = sameColor || item.Color is not { } own ? packed : DrawBatch.Pack(own.WithAlpha(own.A * tint.A));
                batch.Glyph(picture.Page, quad, picture.Place, color);
            }
        }
    }

    /// <summary>Sharp glyphs cost a moment to make: while the scale changes with every frame, those of the last rest serve.</summary>
    void ChooseScale(float scale, float growth)
    {
        bool rests = growth != 1 || MathF.Abs(scale / lastScale - 1) < 0.0005f;
        lastScale = scale;
        float atRest = scale * growth;
        // A scale that is foreseen is never quite the one that comes, and each size needs glyphs of its own.
        bool same = MathF.Abs(atRest / madeFor - 1) < 0.00001f;
        if (!same && (madeFor == 0 || rests || scale > madeFor * 1.7f || scale < madeFor * 0.5f)) madeFor = atRest;
        IsUnfinished = MathF.Abs(scale / madeFor - 1) > 0.001f;
    }

    float ShrinkInto(Vector2 size)
    {
        if (style.AutoSizeMin <= 0 || style.AutoSizeMin >= style.Size) return 1;
        if (size == fittedInto) return shrink;
        fittedInto = size;
        float low = style.AutoSizeMin / style.Size, high = 1;
        if (Fits(1, size, balanced: true)) return shrink = 1;
        for (int step = 0; step < 6; step++)
        {
            float middle = (low + high) / 2;
            if (Fits(middle, size, balanced: false)) low = middle;
            else high = middle;
        }
        return shrink = low;
    }

    bool Fits(float fit, Vector2 size, bool balanced)
    {
        Vector2 needed = Broken(WrapAt(size.X / fit), balanced).Size * fit;
        return !layout.CutsWords && needed.X <= size.X + 0.5f && needed.Y <= size.Y + 0.5f;
    }

    /// <summary>Breaks the text for an area; answers the left edge of the area and the top of the text, and how much it shrank.</summary>
    Vector2 Place(in Rect area, out float fit)
    {
        fit = ShrinkInto(area.Size);
        Broken(WrapAt(area.Width / fit));
        float height = layout.Height * fit;
        float top = ((int)style.Align / 3) switch
        {
            0 => area.YMax,
            1 => area.Y + (area.Height + height) / 2,
            _ => area.Y + height,
        };
        return new(area.X, top);
    }

    float LineLeft(in TextLayout.Line line, in Rect area, float fit) => area.X + (area.Width - line.Width * fit) * ((int)style.Align % 3) / 2;

    float WrapAt(float width) => style.Wrap && width > 0 ? width : float.PositiveInfinity;

    TextLayout Broken(float width, bool balanced = true)
    {
        if (!read)
        {
            layout.Read(text, style);
            read = true;
        }
        if (brokenAt != width)
        {
            layout.Break(width, style, balanced);
            brokenAt = balanced ? width : float.NaN;
        }
        return layout;
    }

    void MarkChanged()
    {
        read = false;
        brokenAt = preferredWidth = float.NaN;
        fittedInto = new(float.NaN);
        Changed?.Invoke();
    }
}
