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
    /// Of each page a player sees a few pictures, and pays for all: pages are small. Larger ones are for atlases with a picture that needs them.
    /// </summary>
    const int SmallPage = 1024, LargePage = 2048;

    public IEnumerable<Atlas> Atlases => Folders.Where(a => a.Name != PicturesFolder);

    IEnumerable<Atlas> Folders =>
        from folder in Directory.GetDirectories(Directory.CreateDirectory(Path.Combine(content.Source, "art")).FullName).Order(StringComparer.Ordinal)
        let name = Path.GetFileName(folder)
        where name != PartsFolder
        select new Atlas(name, Density(folder), [.. content.Files($"art/{name}").Where(IsPicture)]);

    public IEnumerable<Bundle> Bundles() =>
        Folders.Select(a => new Bundle($"art_{a.Name}",
            [.. a.Files, .. a.Files.Where(f => f.EndsWith(".svg")).SelectMany(SvgPicture.UsedFiles).Distinct().Order(StringComparer.Ordinal)],
            to => { if (a.Name == PicturesFolder) WritePictures(a, to); else WriteAtlas(a, to); }) { Facts = $"{a.Density}", Code = "tools/Content/Art" });

    static bool IsPicture(string file) => Path.GetExtension(file) is ".svg" or ".png" or ".jpg";

    static float Density(string folder) =>
        File.Exists(Path.Combine(folder, "density")) ? float.Parse(File.ReadAllText(Path.Combine(folder, "density")), System.Globalization.CultureInfo.InvariantCulture) : 2;

    void WritePictures(Atlas folder, BundleWriter to)
    {
        foreach (string file in folder.Files)
        {
            SvgPicture? drawing = file.EndsWith(".svg") ? SvgPicture.Load(file) : null;
            string name = Path.GetFileNameWithoutExtension(file), inner = drawing is null ? Path.GetFileName(file) : name + ".png";
            float density = drawing is null ? 1 : drawing.Density ?? folder.Density;
            to.Add(new() { Name = name, Kind = AssetKind.Picture, Folder = PicturesFolder, Files = [inner], Source = content.Relative(file), Density = density });
            using SKBitmap? bitmap = drawing?.Draw(density);
            to.File(inner, bitmap is null ? File.ReadAllBytes(file) : Png(bitmap));
        }
    }

    void WriteAtlas(Atlas atlas, BundleWriter to)
    {
        var pictures = atlas.Files.AsParallel().AsOrdered().Select(f => (File: f, Picture: SvgPicture.Load(f))).Select(p => (p.File, p.Picture, Bitmap: p.Picture.Draw(atlas.Density))).ToList();
        SKSizeI size = new(PageFor(pictures.Select(p => p.Bitmap.Width)), PageFor(pictures.Select(p => p.Bitmap.Height)));
        List<AtlasPage> pages = [];
        List<SKBitmap> bitmaps = [];
        SpriteEntry[] sprites = new SpriteEntry[pictures.Count];
        foreach (int[] group in Neighbours([.. pictures.Select(p => (p.Bitmap.Width + 2 * Margin) * (p.Bitmap.Height + 2 * Margin))], size.Width * size.Height))
        {
            int first = Math.Max(0, pages.Count - 1);
            foreach (int i in group.OrderByDescending(i => pictures[i].Bitmap.Height).ThenByDescending(i => pictures[i].Bitmap.Width))
            {
                (string file, SvgPicture picture, SKBitmap bitmap) = pictures[i];
                int width = bitmap.Width + 2 * Margin, height = bitmap.Height + 2 * Margin, page = first;
                if (width > size.Width || height > size.Height) throw new ContentException($"{content.Relative(file)} is too large for an atlas; put it into art/{PicturesFolder}.");
                SKPointI place;
                while (true)
                {
                    if (page == pages.Count)
                    {
                        pages.Add(new(size));
                        bitmaps.Add(new(new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul)));
                    }
                    if (pages[page].TryPlace(width, height, out place)) break;
                    page++;
                }
                Blit(bitmap, bitmaps[page], place.X + Margin, place.Y + Margin);
                sprites[i] = new(Path.GetFileNameWithoutExtension(file), page, new(place.X + Margin, place.Y + Margin, bitmap.Width, bitmap.Height), picture.Border, picture.Pivot);
                bitmap.Dispose();
            }
        }
        string[] files = [.. bitmaps.Select((_, i) => $"{atlas.Name}.{i}.png")];
        to.Add(new() { Name = atlas.Name, Kind = AssetKind.Atlas, Folder = "Atlas", Files = files, Source = $"content/art/{atlas.Name}", Density = atlas.Density, Sprites = sprites });
        for (int i = 0; i < files.Length; i++)
        {
            // A half-empty page is cut at a round height; widths stay, or the last page's pictures would have to move.
            SKBitmap cut = new();
            bitmaps[i].ExtractSubset(cut, new(0, 0, size.Width, Math.Min(size.Height, (pages[i].UsedHeight + 63) / 64 * 64)));
            to.File(files[i], Png(cut));
            cut.Dispose();
            bitmaps[i].Dispose();
        }
    }

    static int PageFor(IEnumerable<int> lengths) => lengths.DefaultIfEmpty().Max() + 2 * Margin <= SmallPage ? SmallPage : LargePage;

    /// <summary>Pictures that follow each other by name, a page at a time: the levels of an object are seen together, whole atlases hardly ever.</summary>
    static IEnumerable<int[]> Neighbours(int[] areas, int page)
    {
        const float usual = 0.85f;      // how much of a page pictures fill
        for (int from = 0, to; from < areas.Length; from = to)
        {
            float left = page * usual;
            for (to = from; to < areas.Length && (to == from || areas[to] <= left); to++) left -= areas[to];
            yield return [.. Enumerable.Range(from, to - from)];
        }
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
