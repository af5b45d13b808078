using SkiaSharp;

namespace Ravok.Content;

/// <summary>Places rectangles on pages, tallest first, each at the lowest free spot.</summary>
public sealed class AtlasPage(SKSizeI size)
{
    /// <summary>The outline of what is taken: from each x on, the height that is used.</summary>
    readonly List<(int X, int Y, int Width)> skyline = [(0, 0, size.Width)];

    public int UsedHeight { get; private set; }

    public bool TryPlace(int width, int height, out SKPointI place)
    {
        int best = -1, bestY = int.MaxValue;
        for (int i = 0; i < skyline.Count; i++)
            if (YAt(i, width) is { } y && y + height <= size.Height && y < bestY) (best, bestY) = (i, y);
        place = default;
        if (best < 0) return false;
        place = new(skyline[best].X, bestY);
        Take(best, place.X, bestY + height, width);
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
