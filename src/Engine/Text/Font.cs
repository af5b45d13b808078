using SkiaSharp;

namespace Ravok.Engine;

/// <summary>A typeface. Characters that it lacks come from the font named "fallback"; bold letters from the one with "-bold" after its name.</summary>
public sealed class Font : EngineObject
{
    const string FallbackName = "fallback", BoldSuffix = "-bold";

    static readonly Dictionary<(string Name, bool Bold), Font> resolved = [];

    static Font() => StaticState.OnReset(resolved.Clear);

    readonly Func<byte[]> file;
    readonly Dictionary<int, GlyphShape> glyphs = [];
    SKTypeface? typeface;
    SKFont? unit;
    SKFontMetrics metrics;
    bool isFallback, emboldens;

    Font(string name, Func<byte[]> file)
    {
        Name = name;
        this.file = file;
    }

    /// <summary>Makes a font of an asset's file (TTF or OTF); the bytes are read when a text first needs it.</summary>
    internal static Font FromAsset(string name, Func<byte[]> file) => new(name, file);

    internal static void Provide(Font font) => resolved[(font.Name, false)] = font;
    internal static void ProvideBold(Font font) => resolved[("main", true)] = font;
    internal static void ProvideFallback(Font font) { font.isFallback = true; resolved[(FallbackName, false)] = font; resolved[(FallbackName, true)] = new(FallbackName, font.file) { isFallback = true, emboldens = true }; }

    /// <summary>The font of this name, or the fallback one.</summary>
    internal static Font Find(string name, bool bold)
    {
        if (resolved.TryGetValue((name, bold), out Font? font)) return font;
        if (bold && Assets.TryLoad(name + BoldSuffix, out Font? heavy)) font = heavy;
        else if (name != FallbackName && Assets.TryLoad(name, out Font? plain)) font = plain;
        else font = Fallback(bold);
        return resolved[(name, bold)] = font;
    }

    static Font Fallback(bool bold)
    {
        if (resolved.TryGetValue((FallbackName, bold), out Font? font)) return font;
        Func<byte[]> file = Assets.TryLoad(FallbackName, out Font? asset) ? asset.file : () => [];
        return resolved[(FallbackName, bold)] = new(FallbackName, file) { isFallback = true, emboldens = bold };
    }

    /// <summary>Highest point above and lowest point below the baseline that a line makes room for, for the size 1.</summary>
    internal float Ascent => Unit is null ? 0.95f : -metrics.Ascent;

    internal float Descent => Unit is null ? 0.25f : metrics.Descent;

    internal GlyphShape GlyphOf(int character)
    {
        if (glyphs.TryGetValue(character, out GlyphShape shape)) return shape;
        ushort id = Unit is null ? (ushort)0 : unit!.GetGlyph(character);
        if (id == 0 && !isFallback) shape = Fallback(bold: Name.EndsWith(BoldSuffix, StringComparison.Ordinal)).GlyphOf(character);
        else shape = new(this, id, Unit is null ? 0.5f : AdvanceOf(id));
        return glyphs[character] = shape;
    }

    /// <summary>The outline at a size, y downwards, without a copy of the path for blanks.</summary>
    internal SKPath? PathOf(ushort glyph, float size)
    {
        if (Unit is null) return null;
        using SKFont font = new(typeface!, size) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
        SKPath? path = font.GetGlyphPath(glyph);
        if (path is null || path.IsEmpty || !emboldens) return path;
        // A typeface without a bold brother is thickened by its own outline.
        using SKPaint pen = new() { Style = SKPaintStyle.StrokeAndFill, StrokeWidth = size * 0.035f, StrokeJoin = SKStrokeJoin.Round };
        SKPath bold = pen.GetFillPath(path) ?? path;
        return bold;
    }

    SKFont? Unit
    {
        get
        {
            if (typeface is not null) return unit;
            byte[] bytes = file();
            typeface = bytes.Length > 0 ? SKTypeface.FromData(SKData.CreateCopy(bytes)) : null;
            if (typeface is null)
            {
                Log.Error($"Font {Name} cannot be read; texts in it stay invisible.");
                typeface = SKTypeface.Empty;
                return null;
            }
            unit = new(typeface, 1) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
            metrics = unit.Metrics;
            return unit;
        }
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
