using System.Numerics;
using SkiaSharp;

namespace Ravok.Engine;

/// <summary>Glyphs as pictures, made when first needed for exactly the size on the screen.</summary>
static class GlyphPages
{
    const int PageSize = 1024, MostPages = 8, Gap = 1;

    // Positions between two pixels, as steps: small letters would stand unevenly on whole pixels.
    const int SmallSteps = 4;

    /// <summary>
    /// So much may be drawn in a frame for texts that appear or are still on their way, counted in points of the glyphs' outlines; the others
    /// follow in the next ones. That is some 30 Latin letters, or 15 Chinese ones. On a slow machine the longer frames draw more, or words would lack
    /// letters for seconds.
    /// </summary>
    const int MostAFrame = 4000;

    /// <summary>A thick line around a glyph takes as long as so many fillings.</summary>
    const int WorkOfOutline = 3;

    // Glyphs are drawn on one sheet, which is wiped after each.
    const int SketchSize = 512;
    static readonly byte[] sketch = GC.AllocateArray<byte>(SketchSize * SketchSize, pinned: true);
    static readonly SKSurface paper = SKSurface.Create(
        new SKImageInfo(SketchSize, SketchSize, SKColorType.Alpha8, SKAlphaType.Premul),
        System.Runtime.InteropServices.Marshal.UnsafeAddrOfPinnedArrayElement(sketch, 0), SketchSize);
    static readonly SKPaint pen = new() { IsAntialias = true, Color = SKColors.White, StrokeJoin = SKStrokeJoin.Round };

    static readonly Dictionary<Key, Picture> known = [];
    static readonly List<Texture> pages = [];
    static int shelfTop, shelfHeight, shelfLeft, workInFrame, mostInFrame = MostAFrame;
    static float lastFrame;

    static GlyphPages() => StaticState.OnReset(Clear);

    /// <summary>What is asked for now belongs to a text that nobody has begun to read.</summary>
    public static bool MayWait { get; set; }

    /// <summary>How many glyphs were asked for and put off so far.</summary>
    public static int Missing { get; private set; }

    public static void BeginFrame()
    {
        // One long frame alone is a hitch, and more work after it would be the next.
        float length = Math.Min(Clock.UnscaledDelta, lastFrame);
        lastFrame = Clock.UnscaledDelta;
        mostInFrame = (int)(MostAFrame * Math.Clamp(length * 60, 1, Clock.LongestDelta * 60));
        workInFrame = 0;
    }

    readonly record struct Key(Font Font, ushort Glyph, int Size, int Outline, int Step);

    /// <summary>Where the glyph stands on a page, and how far its lower left corner is from the pen, in pixels.</summary>
    public readonly record struct Picture(Texture? Page, Rect Place, Vector2 Offset);

    /// <summary>The glyph for a pen at <paramref name="pen"/> pixels, whose whole part the caller adds.</summary>
    public static Picture Get(in GlyphShape shape, float size, float outline, float pen)
    {
        int steps = size < 40 && shape.Advance < 0.9f ? SmallSteps : 1;
        Key key = new(shape.Font, shape.Id, (int)MathF.Round(size * 8),
            (int)MathF.Round(outline * 4), steps == 1 ? 0 : (int)((pen - MathF.Floor(pen)) * steps));
        if (known.TryGetValue(key, out Picture picture)) return picture;
        if (MayWait && workInFrame >= mostInFrame && !Texture.WaitsForFiles)
        {
            Missing++;
            return default;
        }
        return known[key] = Make(key, (float)key.Step / steps + (steps == 1 ? 0 : 0.5f / steps));
    }

    static Picture Make(in Key key, float shift)
    {
        using SKPath? path = key.Font.PathOf(key.Glyph, key.Size / 8f);
        if (path is null || path.IsEmpty) return default;
        float outline = key.Outline / 4f;
        workInFrame += path.PointCount * (outline > 0 ? WorkOfOutline : 1);
        SKRect bounds = path.Bounds;
        int left = (int)MathF.Floor(bounds.Left + shift - outline) - 1, top = (int)MathF.Floor(bounds.Top - outline) - 1;
        int width = (int)MathF.Ceiling(bounds.Right + shift + outline) + 1 - left, height = (int)MathF.Ceiling(bounds.Bottom + outline) + 1 - top;
        if (width > SketchSize || height > SketchSize) return default;

        pen.Style = outline > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
        pen.StrokeWidth = 2 * outline;
        SKCanvas canvas = paper.Canvas;
        canvas.ResetMatrix();
        canvas.Translate(shift - left, -top);
        if (outline > 0) DrawWithLine(canvas, path, outline);
        else canvas.DrawPath(path, pen);

        byte[] pixels = new byte[width * height];
        for (int y = 0; y < height; y++)
        {
            Span<byte> row = sketch.AsSpan(y * SketchSize, width);
            row.CopyTo(pixels.AsSpan(y * width));
            row.Clear();
        }
        Rect place = Reserve(width, height);
        pages[^1].WriteCoverage(Devices.Graphics, (int)place.X, (int)place.Y, width, height, pixels);
        return new(pages[^1], place, new(left, -(top + height)));
    }

    /// <summary>
    /// Draws small parts by themselves, which fills the eyes of an "a" or "8": the line all but covers them, and what it leaves shines as a pinhole.
    /// </summary>
    static void DrawWithLine(SKCanvas canvas, SKPath path, float outline)
    {
        using SKPathBuilder part = new(), large = new();
        using SKPath.RawIterator lines = path.CreateRawIterator();
        Span<SKPoint> points = stackalloc SKPoint[4];
        for (SKPathVerb verb = lines.Next(points); verb != SKPathVerb.Done; verb = lines.Next(points))
            switch (verb)
            {
                case SKPathVerb.Move: part.MoveTo(points[0]); break;
                case SKPathVerb.Line: part.LineTo(points[1]); break;
                case SKPathVerb.Quad: part.QuadTo(points[1], points[2]); break;
                case SKPathVerb.Conic: part.ConicTo(points[1], points[2], lines.ConicWeight()); break;
                case SKPathVerb.Cubic: part.CubicTo(points[1], points[2], points[3]); break;
                case SKPathVerb.Close:
                    part.Close();
                    using (SKPath closed = part.Detach())
                    {
                        SKRect bounds = closed.Bounds;
                        if (Math.Min(bounds.Width, bounds.Height) > 3 * outline) large.AddPath(closed);
                        else canvas.DrawPath(closed, pen);
                    }
                    break;
            }
        using SKPath rest = large.Detach();
        canvas.DrawPath(rest, pen);
    }

    static Rect Reserve(int width, int height)
    {
        if (shelfLeft + width > PageSize)
        {
            shelfTop += shelfHeight + Gap;
            shelfLeft = shelfHeight = 0;
        }
        if (pages.Count == 0 || shelfTop + Math.Max(height, shelfHeight) > PageSize)
        {
            // Drawings that still use an old page keep it alive; it goes with the last of them.
            if (pages.Count == MostPages) Clear();
            pages.Add(Texture.Page(PageSize, PageSize));
            shelfTop = shelfLeft = shelfHeight = 0;
        }
        Rect place = new(shelfLeft, shelfTop, width, height);
        shelfLeft += width + Gap;
        shelfHeight = Math.Max(shelfHeight, height);
        return place;
    }

    static void Clear()
    {
        known.Clear();
        pages.Clear();
        shelfTop = shelfLeft = shelfHeight = workInFrame = 0;
    }
}
