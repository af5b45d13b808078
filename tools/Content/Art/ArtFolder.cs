using SkiaSharp;

namespace Ravok.Content;

/// <summary>An atlas: a folder of content/art with its pictures.</summary>
public sealed record Atlas(string Name, float Density, IReadOnlyList<string> Files);

/// <summary>
/// content/art: each folder is an atlas, and what lies in the folder "pictures" stands by itself. The file "density" in a folder says how
/// many texture pixels one sprite pixel gets; 2 is usual, so that the interface stays sharp on large screens.
/// </summary>
public sealed class ArtFolder(ContentFolder content)
{
    const string PicturesFolder = "pictures", PartsFolder = "parts";

    /// <summary>Space around each picture, filled with its edge: neighbours must not bleed in when the atlas is drawn smaller.</summary>
    const int Margin = 4;

    /// <summary>
    /// A player sees a few pictures of an atlas and pays for whole pages: small ones for what is seen together, a larger one for a picture that needs it.
    /// </summary>
    const int Page = 512, LargePage = 2048, Alone = Page * Page / 2;

    /// <summary>Halves and quarters of a page must meet its pixels exactly, or pictures shift when they are drawn smaller.</summary>
    const int Step = 16;

    public IEnumerable<Atlas> Atlases => Folders.Where(a => a.Name != PicturesFolder);

    IEnumerable<Atlas> Folders =>
        from folder in Directory.GetDirectories(Directory.CreateDirectory(Path.Combine(content.Source, "art")).FullName).Order(StringComparer.Ordinal)
        let name = Path.GetFileName(folder)
        where name != PartsFolder
        select new Atlas(name, Density(folder), [.. content.Files($"art/{name}").Where(IsPicture)]);

    public IEnumerable<Bundle> Bundles() =>
        Folders.Select(a => new Bundle($"art_{a.Name}",
            [.. a.Files, .. a.Files.Where(f => f.EndsWith(".svg")).SelectMany(SvgPicture.UsedFiles).Distinct().Order(StringComparer.Ordinal)],
            to => { if (a.Name == PicturesFolder) WritePictures(a, to); else WriteAtlas(a, to); })
        { Facts = $"{a.Density}", Code = "tools/Content/Art" });

    static bool IsPicture(string file) => Path.GetExtension(file) is ".svg" or ".png" or ".jpg";

    static float Density(string folder) =>
        File.Exists(Path.Combine(folder, "density"))
            ? float.Parse(File.ReadAllText(Path.Combine(folder, "density")), System.Globalization.CultureInfo.InvariantCulture)
            : 2;

    void WritePictures(Atlas folder, BundleWriter to)
    {
        foreach (string file in folder.Files)
        {
            SvgPicture? drawing = file.EndsWith(".svg") ? SvgPicture.Load(file) : null;
            string name = Path.GetFileNameWithoutExtension(file), inner = drawing is null ? Path.GetFileName(file) : name + ".png";
            float density = drawing is null ? 1 : drawing.Density ?? folder.Density;
            to.Add(new()
            {
                Name = name,
                Kind = AssetKind.Picture,
                Folder = PicturesFolder,
                Files = [inner],
                Source = content.Relative(file),
                Density = density
            });
            using SKBitmap? bitmap = drawing?.Draw(density);
            to.File(inner, bitmap is null ? File.ReadAllBytes(file) : Png(bitmap));
        }
    }

    void WriteAtlas(Atlas atlas, BundleWriter to)
    {
        var pictures = atlas.Files.AsParallel().AsOrdered().Select(f => (File: f, Picture: SvgPicture.Load(f)))
            .Select(p => (p.File, p.Picture, Bitmap: p.Picture.Draw(atlas.Density))).ToList();
        SKSizeI[] sizes = [.. pictures.Select(p => new SKSizeI(p.Bitmap.Width + 2 * Margin, p.Bitmap.Height + 2 * Margin))];
        SpriteEntry[] sprites = new SpriteEntry[pictures.Count];
        List<string> files = [];
        List<SKSizeI> pages = [];
        foreach (int[] group in SeenTogether([.. pictures.Select(p => Path.GetFileNameWithoutExtension(p.File))], sizes))
        {
            AtlasPage page = AtlasPage.Around([.. group.Select(i => sizes[i])], LargePage, out SKPointI[] places)
                ?? throw new ContentException($"{content.Relative(pictures[group[0]].File)} is too large for an atlas; put it into art/{PicturesFolder}.");
            using SKBitmap bitmap = new(new SKImageInfo((page.UsedWidth + Step - 1) / Step * Step,
                (page.UsedHeight + Step - 1) / Step * Step, SKColorType.Rgba8888, SKAlphaType.Premul));
            for (int i = 0; i < group.Length; i++)
            {
                (string file, SvgPicture picture, SKBitmap drawn) = pictures[group[i]];
                SKPointI place = new(places[i].X + Margin, places[i].Y + Margin);
                Blit(drawn, bitmap, place.X, place.Y);
                sprites[group[i]] = new(Path.GetFileNameWithoutExtension(file), pages.Count,
                    new(place.X, place.Y, drawn.Width, drawn.Height), picture.Border, picture.Pivot);
                drawn.Dispose();
            }

            files.Add($"{atlas.Name}.{pages.Count}.png");
            pages.Add(new(bitmap.Width, bitmap.Height));
            to.File(files[^1], Png(bitmap));
        }

        to.Add(new()
        {
            Name = atlas.Name,
            Kind = AssetKind.Atlas,
            Folder = "Atlas",
            Files = [.. files],
            Pages = [.. pages.Select(p => (p.Width, p.Height))],
            Source = $"content/art/{atlas.Name}",
            Density = atlas.Density,
            Sprites = sprites,
        });
    }

    /// <summary>
    /// The pictures of each page. Those that are named after one object ("520102_head") are seen with it and with nothing else of the atlas, and
    /// a large one is worth a page of its own; the others share pages in the order of their names.
    /// </summary>
    static IEnumerable<int[]> SeenTogether(string[] names, SKSizeI[] sizes)
    {
        const float usual = 0.85f;      // how much of a page pictures fill
        var kinds = Enumerable.Range(0, names.Length)
            .GroupBy(i => ObjectOf(names[i]) is { Length: > 0 } id ? id : sizes[i].Width * sizes[i].Height > Alone ? names[i] : "");
        foreach (var kind in kinds)
        {
            int[] all = [.. kind];
            for (int from = 0, to; from < all.Length; from = to)
            {
                float left = Page * Page * usual;
                for (to = from; to < all.Length && (to == from || sizes[all[to]].Width * sizes[all[to]].Height <= left); to++)
                    left -= sizes[all[to]].Width * sizes[all[to]].Height;
                yield return all[from..to];
            }
        }

        static string ObjectOf(string name) => name[..name.TakeWhile(char.IsAsciiDigit).Count()];
    }

    /// <summary>Copies the picture and carries its edge pixels on into the margin.</summary>
    static unsafe void Blit(SKBitmap from, SKBitmap to, int x, int y)
    {
        uint* source = (uint*)from.GetPixels(), target = (uint*)to.GetPixels();
        for (int row = -Margin; row < from.Height + Margin; row++)
        {
            uint* line = source + Math.Clamp(row, 0, from.Height - 1) * from.Width;
            uint* into = target + (y + row) * to.Width + x;
            for (int column = -Margin; column < from.Width + Margin; column++) into[column] = line[Math.Clamp(column, 0, from.Width - 1)];
        }
    }

    static byte[] Png(SKBitmap bitmap)
    {
        using SKPixmap pixels = bitmap.PeekPixels()!;
        using SKData data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub | SKPngEncoderFilterFlags.Up, 5))!;
        return data.ToArray();
    }
}
