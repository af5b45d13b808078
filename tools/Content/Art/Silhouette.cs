using System.Numerics;
using SkiaSharp;

namespace Ravok.Content;

/// <summary>
/// Where a board object can be touched: on its picture, and on most of its cells, so that thin things are easy to catch. A whole rectangle
/// would hide the neighbours that show beside a large building.
/// </summary>
static class Silhouette
{
    const float Density = 0.1f, PixelsOfUnit = 100, ShareOfCells = 0.7f;
    const byte Solid = 128;

    /// <param name="pivot">Where the picture's pivot stands, in units from the object's place.</param>
    /// <returns>The corners of the smallest convex outline.</returns>
    public static List<Vector2> Of(SvgPicture picture, Vector2 pivot, int columns, int rows)
    {
        // Columns run to the upper right, rows to the upper left.
        Vector2 column = new Vector2(0.75f, 0.375f) * columns * ShareOfCells, row = new Vector2(-0.75f, 0.375f) * rows * ShareOfCells;
        List<Vector2> points = [pivot + column + row, pivot + column - row, pivot - column + row, pivot - column - row];
        using SKBitmap drawn = picture.Draw(Density);
        for (int y = 0; y < drawn.Height; y++)
        {
            int first = -1, last = -1;
            for (int x = 0; x < drawn.Width; x++)
            {
                if (drawn.GetPixel(x, y).Alpha < Solid) continue;
                if (first < 0) first = x;
                last = x;
            }

            if (first < 0) continue;
            points.Add(pivot + Place(first, y + 0.5f));
            points.Add(pivot + Place(last + 1, y + 0.5f));
        }

        return Hull(points);

        Vector2 Place(float x, float y) =>
            new Vector2(x / Density - picture.Pivot.X * picture.Width, (1 - picture.Pivot.Y) * picture.Height - y / Density) / PixelsOfUnit;
    }

    static List<Vector2> Hull(List<Vector2> points)
    {
        List<Vector2> sorted = [.. points.OrderBy(p => p.X).ThenBy(p => p.Y)], below = Side(sorted);
        sorted.Reverse();
        return [.. below.SkipLast(1), .. Side(sorted).SkipLast(1)];

        static List<Vector2> Side(List<Vector2> way)
        {
            const float straight = 0.02f;
            List<Vector2> side = [];
            foreach (Vector2 next in way)
            {
                while (side.Count >= 2 && Turn(side[^2], side[^1], next) <= straight) side.RemoveAt(side.Count - 1);
                side.Add(next);
            }

            return side;
        }

        static float Turn(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
    }
}
