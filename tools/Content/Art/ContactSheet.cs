/*
 * Draws the matching SVG pictures into a grid on one PNG, with name and size under each. Write
 * picks the files, derives the grid from their number, then scales and centres picture after
 * picture in its cell.
 */
using SkiaSharp;

namespace Ravok.Content;

/// <summary>All pictures of one atlas side by side with their names, to judge them as one family.</summary>
public static class ContactSheet
{
    public static void Write(ContentFolder content, string atlas, string file)
    {
        // The text is compared with the start of "folder/file", so it may name a folder or go on
        // into the file name to pick a few pictures.
        string[] files = [.. content.Files("art")
            .Where(f => f.EndsWith(".svg") && $"{Path.GetFileName(Path.GetDirectoryName(f))}/{Path.GetFileName(f)}".StartsWith(atlas))];
        if (files.Length == 0) throw new ContentException($"There is no picture \"{atlas}…\" in content/art.");
        const int label = 20;
        int cell = files.Length <= 4 ? 440 : 170;   // a few are looked at closely
        // Rows are rounded up: 23 pictures take 10 columns and (23 + 9) / 10 = 3 rows.
        int columns = Math.Min(files.Length, 10), rows = (files.Length + columns - 1) / columns;
        using SKBitmap sheet = new(columns * cell, rows * (cell + label));
        using SKCanvas canvas = new(sheet);
        using SKFont font = new(SKTypeface.FromFile(Path.Combine(content.Source, "fonts", "main.ttf")), 11);
        using SKPaint ink = new() { Color = SKColors.Black, IsAntialias = true };
        canvas.Clear(new(0xC9, 0xD8, 0xB6));
        for (int i = 0; i < files.Length; i++)
        {
            SvgPicture picture = SvgPicture.Load(files[i]);
            // The longer side must leave 12 pixels of the cell free, and small pictures grow to
            // 1.5 times at most. In a cell of 170, a side of 316 gives 0.5.
            float scale = MathF.Min(1.5f, (cell - 12f) / Math.Max(picture.Width, picture.Height));
            using SKBitmap bitmap = picture.Draw(scale);
            // The division of i by columns is one of integers and gives the row; as a float it
            // would let the pictures slide down.
            float x = i % columns * cell, y = i / columns * (cell + label);
            canvas.DrawBitmap(bitmap, x + (cell - bitmap.Width) / 2f, y + (cell - bitmap.Height) / 2f, SKSamplingOptions.Default);
            canvas.DrawText($"{Path.GetFileNameWithoutExtension(files[i])} {picture.Width}×{picture.Height}",
                x + 4, y + cell + 12, SKTextAlign.Left, font, ink);
        }
        using SKData png = sheet.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(file, png.ToArray());
    }
}
