using SkiaSharp;

namespace Ravok.Engine;

/// <summary>A typeface. Characters that it lacks come from the font named "fallback"; bold letters from the one with "-bold" after its name.</summary>
sealed class Font
{
    const string FallbackName = "fallback", BoldSuffix = "-bold";
    const uint GlyphPositions = 'G' << 24 | 'P' << 16 | 'O' << 8 | 'S';

    static readonly Dictionary<(string Name, bool Bold), Font> fonts = [];

    static Font() => StaticState.OnReset(() =>
    {
        fonts.Clear();
        Source = ReadAsset;
    });

    readonly string name;
    readonly bool bold, isFallback, emboldens;
    readonly SKTypeface? typeface;
    readonly SKFont? unit;
    readonly SKFontMetrics metrics;
    readonly Dictionary<int, GlyphShape> glyphs = [];
    readonly Kerning kerning = new([]);

    Font(string name, SKTypeface? typeface, bool bold, bool emboldens)
    {
        this.name = name;
        this.bold = bold;
        this.emboldens = emboldens;
        isFallback = name == FallbackName;
        this.typeface = typeface;
        if (typeface is null)
        {
            Log.Warning($"There is no usable font named \"{name}\"; its letters stay invisible.");
            return;
        }
        unit = new(typeface, 1) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
        metrics = unit.Metrics;
        // Chinese characters fill their squares.
        if (!isFallback && typeface.TryGetTableData(GlyphPositions, out byte[]? positions)) kerning = new(positions);
    }

    /// <summary>Gives the file (TTF or OTF) of a name, or null.</summary>
    internal static Func<string, SKData?> Source { get; set; } = ReadAsset;

    /// <summary>The font of this name, or the fallback one.</summary>
    public static Font Find(string name, bool bold)
    {
        if (fonts.TryGetValue((name, bold), out Font? font)) return font;
        if (Source(bold ? name + BoldSuffix : name) is { } file) font = new(name, SKTypeface.FromData(file), bold, emboldens: false);
        else if (bold && Find(name, bold: false) is { typeface: not null } plain && plain.name == name) font = new(name, plain.typeface, bold, emboldens: true);
        else font = name == FallbackName ? new(name, null, bold, emboldens: false) : Find(FallbackName, bold);
        return fonts[(name, bold)] = font;
    }

    /// <summary>Loads the library that draws letters, and the font of nearly every text.</summary>
    internal static void WarmUp() => Find(new TextStyle().Font, bold: false);

    static SKData? ReadAsset(string name)
    {
        // Mapped, the ten megabytes of a Chinese font are neither read nor copied before a letter is needed.
        if (Assets.PlaceOf(name) is var (path, offset, length) && SKData.Create(path) is { } archive) return archive.Subset((ulong)offset, (ulong)length);
        if (!Assets.TryLoad(name, out BytesAsset? asset)) return null;
        Assets.Unload(asset);
        return SKData.CreateCopy(asset.Bytes);
    }

    /// <summary>Highest point above and lowest point below the baseline that a line makes room for, for the size 1.</summary>
    public float Ascent => unit is null ? 0.95f : -metrics.Ascent;

    public float Descent => unit is null ? 0.25f : metrics.Descent;

    public GlyphShape GlyphOf(int character)
    {
        if (glyphs.TryGetValue(character, out GlyphShape shape)) return shape;
        ushort id = unit is null ? (ushort)0 : unit.GetGlyph(character);
        if (id == 0 && !isFallback) shape = Find(FallbackName, bold).GlyphOf(character);
        else shape = new(this, id, unit is null ? 0.5f : AdvanceOf(id));
        return glyphs[character] = shape;
    }

    /// <summary>How much further from the first letter the second one stands, for the size 1.</summary>
    public float Between(in GlyphShape first, in GlyphShape second) =>
        ReferenceEquals(first.Font, this) && ReferenceEquals(second.Font, this) ? kerning.Between(first.Id, second.Id) / (float)typeface!.UnitsPerEm : 0;

    /// <summary>The outline at a size, y downwards.</summary>
    public SKPath? PathOf(ushort glyph, float size)
    {
        if (unit is null) return null;
        using SKFont font = new(typeface!, size) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
        SKPath? path = font.GetGlyphPath(glyph);
        if (path is null || path.IsEmpty || !emboldens) return path;
        // A typeface without a bold brother is thickened by its own outline.
        using SKPaint pen = new() { Style = SKPaintStyle.StrokeAndFill, StrokeWidth = size * 0.035f, StrokeJoin = SKStrokeJoin.Round };
        return pen.GetFillPath(path) ?? path;
    }

    float AdvanceOf(ushort glyph)
    {
        // Measured large: at the size 1 the widths come back rounded.
        using SKFont font = new(typeface!, 1000) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
        Span<float> width = stackalloc float[1];
        font.GetGlyphWidths([glyph], width, []);
        return width[0] / 1000;
    }
}

/// <summary>A character's glyph in the font that has it, with its width at the size 1.</summary>
readonly record struct GlyphShape(Font Font, ushort Id, float Advance);
