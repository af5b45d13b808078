/*
 * Turns an SVG file into a picture that stands on its own and can be drawn at any density. Load
 * reads the XML, lets Inline put the contents of other files in place of the references to them,
 * and only then calls the constructor, which takes the measures from the root's attributes. The
 * finished tree is kept, and Draw hands it to the renderer as text each time. UsedFiles follows
 * the same references by searching the text, without building a picture.
 */
using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Ravok.Content;

/// <summary>
/// One SVG file of content/art. "use" elements may point into other files ("../Share/star.svg" or "parts.svg#leaf"): what several pictures
/// share is drawn once. data-border (left bottom right top) and data-pivot on the root become the sprite's.
/// </summary>
public sealed partial class SvgPicture
{
    static readonly XNamespace svg = "http://www.w3.org/2000/svg";

    readonly XElement root;

    SvgPicture(XElement root, string file)
    {
        this.root = root;
        float[] box = Numbers(root.Attribute("viewBox")?.Value);
        if (box.Length != 4) throw new ContentException($"{file}: the picture needs a viewBox.");
        // Rounded up, so that a box 63.2 wide gets 64 pixels and loses nothing at its edge.
        Width = (int)MathF.Ceiling(box[2]);
        Height = (int)MathF.Ceiling(box[3]);
        float[] border = Numbers(root.Attribute("data-border")?.Value), pivot = Numbers(root.Attribute("data-pivot")?.Value);
        // One number serves all four sides, and four are taken in their order; with any other
        // count the border stays zero.
        if (border.Length == 1) Border = new(border[0]);
        if (border.Length == 4) Border = new(border[0], border[1], border[2], border[3]);
        if (pivot.Length == 2) Pivot = new(pivot[0], pivot[1]);
        if (root.Attribute("data-density") is { Value: var density }) Density = float.Parse(density, CultureInfo.InvariantCulture);
    }

    /// <summary>In sprite pixels.</summary>
    public int Width { get; }
    public int Height { get; }
    public Vector4 Border { get; }
    public Vector2 Pivot { get; } = new(0.5f, 0.5f);

    /// <summary>Texture pixels for each sprite pixel, where it differs from the folder's.</summary>
    public float? Density { get; }

    public static SvgPicture Load(string file)
    {
        XElement root = Read(file);
        // Starts at 0 for each picture, so its prefixed ids come out the same at every loading.
        int copies = 0;
        Inline(root, file, ref copies, 0);
        return new(root, file);
    }

    /// <summary>The files that this one takes parts from, directly or through others.</summary>
    public static IEnumerable<string> UsedFiles(string file) =>
        OutsideReference().Matches(File.ReadAllText(file)).Select(m => Path.GetFullPath(m.Groups[1].Value, Path.GetDirectoryName(file)!)).Distinct()
            .SelectMany(f => File.Exists(f) && f != file ? UsedFiles(f).Prepend(f) : []);

    /// <summary>
    /// The bitmap passes to the caller, who has to dispose it. Its sides are rounded: a width of
    /// 128 at density 0.1 gives 13 pixels.
    /// </summary>
    public SKBitmap Draw(float density)
    {
        using SKSvg drawing = new();
        drawing.FromSvg(root.ToString(SaveOptions.DisableFormatting));
        int width = (int)MathF.Round(Width * density), height = (int)MathF.Round(Height * density);
        SKBitmap bitmap = new(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using SKCanvas canvas = new(bitmap);
        if (drawing.Picture is { } picture)
        {
            float[] box = Numbers(root.Attribute("viewBox")!.Value);
            canvas.Scale(density);
            // The drawing's size is that of its width and height attributes; ours is the view box.
            SKRect cull = picture.CullRect;
            // A view box 100 wide in a drawing 200 wide gives the factor 0.5, so that the view box
            // and not the drawing's own size fills the bitmap.
            canvas.Scale(box[2] / cull.Width, box[3] / cull.Height);
            canvas.DrawPicture(picture);
        }
        return bitmap;
    }

    static XElement Read(string file)
    {
        try
        {
            return XElement.Load(file, LoadOptions.SetLineInfo);
        }
        catch (Exception e) when (e is System.Xml.XmlException or IOException)
        {
            throw new ContentException($"{file}: {e.Message}");
        }
    }

    /// <summary>Replaces references into other files by what stands there; its ids get a prefix of their own.</summary>
    static void Inline(XElement root, string file, ref int copies, int depth)
    {
        // The picture itself has depth 0. Without a limit, two files that use each other would
        // recurse until the stack overflows.
        if (depth > 8) throw new ContentException($"{file}: pictures use each other in a circle.");
        // The list is made first, because the loop replaces elements of the tree that it would
        // otherwise still be walking.
        foreach (XElement use in root.Descendants(svg + "use").ToList())
        {
            string href = (use.Attribute("href") ?? use.Attribute(XName.Get("href", "http://www.w3.org/1999/xlink")))?.Value ?? "";
            if (href.Length == 0 || href[0] == '#') continue;
            string[] parts = href.Split('#');
            // Paths count from the file that holds the reference, which need not be the picture
            // that was loaded.
            string path = Path.GetFullPath(parts[0], Path.GetDirectoryName(file)!);
            XElement other = Read(path);
            Inline(other, path, ref copies, depth + 1);
            // The whole recursion shares the counter, and inner files are done first: the id
            // "leaf" from a file two steps away can end as "u2-u1-leaf".
            string prefix = $"u{++copies}-";
            Prefix(other, prefix);

            XElement group = new(svg + "g");
            float x = Number(use, "x"), y = Number(use, "y"), scale = 1, dx = 0, dy = 0;
            if (parts.Length == 1)
            {
                float[] box = Numbers(other.Attribute("viewBox")?.Value);
                float width = Number(use, "width"), height = Number(use, "height");
                // The smaller ratio wins, which keeps the proportions, and a side that isn't given
                // has no say. A box of 100 by 100 in a place 50 wide and 100 high gets scale 0.5,
                // and the 50 left over in height move it down by 25.
                if (width > 0 || height > 0) scale = MathF.Min(width > 0 ? width / box[2] : float.MaxValue, height > 0 ? height / box[3] : float.MaxValue);
                (dx, dy) = (box[0], box[1]);
                if (width > 0) x += (width - box[2] * scale) / 2;
                if (height > 0) y += (height - box[3] * scale) / 2;
                group.Add(other.Elements());
            }
            else
            {
                // Prefix has already renamed the ids, so the one asked for must be sought with its
                // prefix.
                XElement part = other.Descendants().FirstOrDefault(e => e.Attribute("id")?.Value == prefix + parts[1])
                    ?? throw new ContentException($"{file}: {href} does not exist.");
                // The file's defs come along, since the part may refer to gradients or the like in
                // them. Of a symbol only the contents are taken, because a symbol itself isn't
                // drawn.
                group.Add(other.Elements(svg + "defs"), part.Name == svg + "symbol" ? part.Elements() : part);
            }
            // SVG applies the last step first: the box's corner goes to the origin, then it is
            // scaled, then moved to its place. The element's own transform stands in front and so
            // acts on the whole.
            string place = FormattableString.Invariant($"translate({x} {y}) scale({scale}) translate({-dx} {-dy})");
            group.SetAttributeValue("transform", $"{use.Attribute("transform")?.Value} {place}".Trim());
            foreach (XAttribute a in use.Attributes())
                if (a.Name.LocalName is not ("href" or "x" or "y" or "width" or "height" or "transform")) group.SetAttributeValue(a.Name, a.Value);
            use.ReplaceWith(group);
        }
    }

    static void Prefix(XElement root, string prefix)
    {
        // References are renamed together with the ids, or they would point to nothing:
        // "url(#glow)" becomes "url(#u1-glow)".
        foreach (XAttribute a in root.DescendantsAndSelf().Attributes())
            if (a.Name == "id") a.Value = prefix + a.Value;
            else if (a.Name.LocalName == "href" && a.Value.StartsWith('#')) a.Value = "#" + prefix + a.Value[1..];
            else if (a.Value.Contains("url(#")) a.Value = a.Value.Replace("url(#", "url(#" + prefix);
    }

    /// <summary>
    /// A missing or empty attribute counts as 0, and of several numbers the first is taken.
    /// </summary>
    static float Number(XElement e, string name) => Numbers(e.Attribute(name)?.Value) is [var n, ..] ? n : 0;

    static float[] Numbers(string? text) =>
        [.. (text ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(n => float.Parse(n, CultureInfo.InvariantCulture))];

    /// <summary>
    /// The group ends before any "#", so that "parts.svg#leaf" yields the file alone; references
    /// within the same file don't match.
    /// </summary>
    [GeneratedRegex("""href="([^"#]+\.svg)""")]
    private static partial Regex OutsideReference();
}
