using System.Numerics;
using SkiaSharp;

namespace Ravok.Content;

/// <summary>
/// Where a board object can be touched: on its picture, and on most of its cells. Of a small thing the air around its picture counts too,
/// so that thin ones are easy to catch. A large one keeps to what is drawn, or nobody could grasp what shows behind it and beside it.
/// </summary>
static class Silhouette
{
    const float Density = 0.1f, PixelsOfUnit = 100, ShareOfCells = 0.7f;
    const byte Solid = 128;

    /// <summary>Pixels between two stems that still belong to the thing.</summary>
    const int Gap = 3;

    /// <summary>Pixels by which an outline may leave the edge of its picture.</summary>
    const float Slack = 0.8f;

    /// <param name="pivot">Where the picture's pivot stands, in units from the object's place.</param>
    /// <returns>The corners of the outline.</returns>
    public static List<Vector2> Of(SvgPicture picture, Vector2 pivot, int columns, int rows)
    {
        Vector2 foot = new Vector2(picture.Pivot.X * picture.Width, (1 - picture.Pivot.Y) * picture.Height) * Density;
        Vector2 pixels = new Vector2(PixelsOfUnit, -PixelsOfUnit) * Density;
        // Columns run to the upper right, rows to the upper left.
        Vector2 column = new Vector2(0.75f, 0.375f) * columns * ShareOfCells * pixels, row = new Vector2(-0.75f, 0.375f) * rows * ShareOfCells * pixels;
        Vector2[] cells = [foot + column + row, foot + column - row, foot - column - row, foot - column + row];
        using SKBitmap drawn = picture.Draw(Density);
        List<SKRectI> runs = [.. Enumerable.Range(0, drawn.Height).SelectMany(y => Runs(drawn, y))];
        List<Vector2> outline = columns * rows > 1 ? Simplify(Edge(cells, runs))
            : Hull([.. cells, .. runs.SelectMany(run => (Vector2[])[new(run.Left, run.Top + 0.5f), new(run.Right, run.Top + 0.5f)])]);
        return outline.ConvertAll(at => pivot + (at - foot) / pixels);
    }

    /// <summary>What is drawn in one line of pixels.</summary>
    static IEnumerable<SKRectI> Runs(SKBitmap drawn, int y)
    {
        int first = -1, last = -1;
        for (int x = 0; x < drawn.Width; x++)
        {
            if (drawn.GetPixel(x, y).Alpha < Solid) continue;
            if (first >= 0 && x - last > Gap + 1)
            {
                yield return new(first, y, last + 1, y + 1);
                first = x;
            }

            if (first < 0) first = x;
            last = x;
        }

        if (first >= 0) yield return new(first, y, last + 1, y + 1);
    }

    /// <summary>Around all that hangs together with the cells. Holes stay part of the thing, and what floats apart is none.</summary>
    static List<Vector2> Edge(Vector2[] cells, List<SKRectI> runs)
    {
        using SKPathBuilder corners = new();
        corners.AddPoly([.. cells.Select(corner => new SKPoint(corner.X, corner.Y))], close: true);
        using SKPath ground = corners.Detach();
        using SKRegion whole = new(ground);
        foreach (SKRectI run in runs) whole.Op(run, SKRegionOperation.Union);
        using SKPath edges = whole.GetBoundaryPath();
        List<List<Vector2>> loops = [];
        SKPoint[] ends = new SKPoint[4];
        using SKPath.RawIterator way = edges.CreateRawIterator();
        for (SKPathVerb step; (step = way.Next(ends)) != SKPathVerb.Done;)
        {
            if (step == SKPathVerb.Move) loops.Add([new(ends[0].X, ends[0].Y)]);
            else if (step == SKPathVerb.Line) loops[^1].Add(new(ends[1].X, ends[1].Y));
        }

        return loops.MaxBy(loop => loop.Max(corner => corner.X) - loop.Min(corner => corner.X))!;
    }

    /// <summary>Leaves out the corners that hardly change the loop: first of all the steps of its pixels.</summary>
    static List<Vector2> Simplify(List<Vector2> loop)
    {
        int far = Enumerable.Range(0, loop.Count).MaxBy(i => Vector2.Distance(loop[0], loop[i]));
        return [.. Way(0, far), .. Way(far, loop.Count)];

        IEnumerable<Vector2> Way(int from, int to)
        {
            Vector2 start = loop[from], along = loop[to % loop.Count] - start;
            Vector2 aside = Vector2.Normalize(new(-along.Y, along.X));
            float Off(int i) => MathF.Abs(Vector2.Dot(loop[i] - start, aside));
            int corner = to - from < 2 ? from : Enumerable.Range(from + 1, to - from - 1).MaxBy(Off);
            return corner == from || Off(corner) <= Slack ? [start] : Way(from, corner).Concat(Way(corner, to));
        }
    }

    static List<Vector2> Hull(List<Vector2> points)
    {
        List<Vector2> sorted = [.. points.OrderBy(p => p.X).ThenBy(p => p.Y)], below = Side(sorted);
        sorted.Reverse();
        return [.. below.SkipLast(1), .. Side(sorted).SkipLast(1)];

        static List<Vector2> Side(List<Vector2> way)
        {
            const float straight = 2;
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
