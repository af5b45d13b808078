namespace Ravok.Game;

/// <summary>A picture cut to a disc or a ring, or to a part of one.</summary>
public sealed class CircleImage : BaseImage
{
    readonly List<Vector2> innerVertices = [], outterVertices = [];

    /// <summary>The share that is drawn, from the right counter-clockwise.</summary>
    [Authored] public float fillPercent { get; set { field = Math.Clamp(value, 0, 1); MarkLooks(); } } = 1;

    /// <summary>A disc; else a ring.</summary>
    [Authored] public bool fill { get; set { field = value; MarkLooks(); } } = true;

    /// <summary>Of the ring.</summary>
    [Authored] public float thickness { get; set { field = value; MarkLooks(); } } = 5;

    /// <summary>Edges of a whole circle.</summary>
    [Authored] public int segements { get; set { field = Math.Max(3, value); MarkLooks(); } } = 30;

    protected override void Draw(DrawBatch batch, Color tint)
    {
        innerVertices.Clear();
        outterVertices.Clear();
        int count = (int)(segements * fillPercent);
        if (count < 1) return;
        Sprite? shown = overrideSprite;
        Texture texture = shown?.Texture ?? Texture.White;
        Rect source = shown?.TextureRect ?? new(0, 0, texture.Width, texture.Height), area = Rect.LocalRect;
        float outer = area.Width * Rect.Pivot.X, inner = outer - Math.Clamp(thickness, 0, area.Width / 2);
        bool whole = fillPercent == 1;
        // Around the pivot, whatever part of the rectangle that is.
        ShapeMesh mesh = new(stackalloc Vertex[4 * count + 1], stackalloc ushort[18 * count],
            new(-area.Width / 2, -area.Height / 2, area.Width, area.Height), source, texture, tint, 1 / PixelScale);
        int middle = mesh.Add(Vector2.Zero), first = middle + 1;
        for (int i = 0; i < count; i++)
        {
            (float sin, float cos) = MathF.SinCos(MathF.Tau * i / segements);
            Vector2 outwards = new(cos, sin);
            outterVertices.Add(outwards * outer);
            int edge = mesh.AddEdge(outwards * outer, outwards), inside = middle, step = 2;
            if (!fill)
            {
                innerVertices.Add(outwards * inner);
                inside = mesh.AddEdge(outwards * inner, -outwards);
                step = 4;
            }

            if (i + 1 == count && !whole) break;
            int next = i + 1 < count ? edge + step : first;
            mesh.Fade(edge, next);
            if (fill)
            {
                mesh.Triangle(middle, edge, next);
                continue;
            }

            mesh.Quad(inside, edge, next, next + 2);
            mesh.Fade(inside, next + 2);
        }

        mesh.Draw(batch, Material);
    }

    /// <summary>Inside the outer edge and outside the inner one. A picture that has not been drawn yet takes its whole rectangle.</summary>
    protected override bool HitTest(Vector2 local) =>
        overrideSprite == null || outterVertices.Count == 0
            || Crossings(innerVertices, local) + Crossings(outterVertices, local) is var crossings && crossings % 2 == 1;

    static int Crossings(List<Vector2> polygon, Vector2 p)
    {
        int count = 0;
        for (int i = 0; i < polygon.Count; i++)
        {
            Vector2 a = polygon[i], b = polygon[(i + 1) % polygon.Count];
            if (a.Y <= p.Y == b.Y <= p.Y) continue;
            if (a.X + (p.Y - a.Y) / (b.Y - a.Y) * (b.X - a.X) > p.X) count++;
        }

        return count;
    }
}
