using SkiaSharp;

namespace Ravok.Content;

/// <summary>Places rectangles on pages, tallest first, each at the lowest free spot.</summary>
public sealed class AtlasPage(SKSizeI size)
{
    /// <summary>The outline of what is taken: from each x on, the height that is used.</summary>
    readonly List<(int X, int Y, int Width)> skyline = [(0, 0, size.Width)];

    public int UsedWidth { get; private set; }
    public int UsedHeight { get; private set; }

    /// <summary>The smallest page that holds all of them, with their places on it; null when one is too large for any.</summary>
    public static AtlasPage? Around(SKSizeI[] rectangles, int most, out SKPointI[] places)
    {
        const int steps = 16;
        places = [];
        AtlasPage? best = null;
        int widest = rectangles.Max(r => r.Width), area = rectangles.Sum(r => r.Width * r.Height);
        int[] order = [.. Enumerable.Range(0, rectangles.Length).OrderByDescending(i => rectangles[i].Height).ThenByDescending(i => rectangles[i].Width)];
        for (int step = 0; step <= steps; step++)
        {
            // From a tall page to a wide one; neither may be so long that half of it is seen where a square would do.
            int width = Math.Max(widest, (int)(MathF.Sqrt(area) * (0.7f + step * 0.8f / steps)));
            AtlasPage page = new(new(Math.Min(width, most), most));
            SKPointI[] found = new SKPointI[rectangles.Length];
            if (!order.All(i => page.TryPlace(rectangles[i].Width, rectangles[i].Height, out found[i]))) continue;
            if (best is not null && best.UsedWidth * best.UsedHeight <= page.UsedWidth * page.UsedHeight) continue;
            (best, places) = (page, found);
        }

        return best;
    }

    public bool TryPlace(int width, int height, out SKPointI place)
    {
        int best = -1, bestY = int.MaxValue;
        for (int i = 0; i < skyline.Count; i++)
            if (YAt(i, width) is { } y && y + height <= size.Height && y < bestY) (best, bestY) = (i, y);
        place = default;
        if (best < 0) return false;
        place = new(skyline[best].X, bestY);
        Take(best, place.X, bestY + height, width);
        UsedWidth = Math.Max(UsedWidth, place.X + width);
        UsedHeight = Math.Max(UsedHeight, bestY + height);
        return true;
    }

    int? YAt(int index, int width)
    {
        if (skyline[index].X + width > size.Width) return null;
        int y = 0;
        for (int left = width; left > 0; index++)
        {
            y = Math.Max(y, skyline[index].Y);
            left -= skyline[index].Width;
        }
        return y;
    }

    void Take(int index, int x, int y, int width)
    {
        skyline.Insert(index, (x, y, width));
        for (int i = index + 1; i < skyline.Count;)
        {
            int covered = x + width - skyline[i].X;
            if (covered <= 0) break;
            if (covered < skyline[i].Width)
            {
                skyline[i] = (skyline[i].X + covered, skyline[i].Y, skyline[i].Width - covered);
                break;
            }
            skyline.RemoveAt(i);
        }
    }
}
