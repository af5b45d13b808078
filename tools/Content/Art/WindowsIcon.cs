using SkiaSharp;

namespace Ravok.Content;

/// <summary>One picture in all sizes in which Windows shows a program: a table of them, then a PNG for each.</summary>
public static class WindowsIcon
{
    static readonly int[] sizes = [16, 20, 24, 32, 40, 48, 64, 128, 256];

    public static void Write(ContentFolder content, string picture, string file)
    {
        const int header = 6, entry = 16;
        SvgPicture drawing = SvgPicture.Load(Path.Combine(content.Source, "art", "pictures", picture + ".svg"));
        using BinaryWriter icon = new(File.Create(file));
        foreach (int start in (int[])[0, 1, sizes.Length]) icon.Write((short)start);
        int place = header + entry * sizes.Length;
        List<byte[]> images = [];
        foreach (int size in sizes)
        {
            using SKBitmap bitmap = drawing.Draw((float)size / drawing.Width);
            using SKData png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
            images.Add(png.ToArray());
            // A byte has no room for 256, which is written as 0. Then: no palette, one plane, 32 bits a pixel.
            icon.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]);
            icon.Write(images[^1].Length);
            icon.Write(place);
            place += images[^1].Length;
        }
        images.ForEach(icon.Write);
    }
}
