/*
 * Builds a disc, a ring or an arc of either as triangles around the pivot, with the sprite's
 * picture mapped onto it. Draw also keeps the rim points in two lists, and HitTest later reads
 * them, so touches follow the shape of the last drawing. The setters only store a bounded or plain
 * value and mark the looks as changed.
 */
namespace Ravok.Game;

/// <summary>A picture cut to a disc or a ring, or to a part of one.</summary>
public sealed class CircleImage : BaseImage
{
    readonly List<Vector2> innerVertices = [], outterVertices = [];

    /// <summary>The share that is drawn, from the right counter-clockwise.</summary>
    [Authored] public float FillPercent { get; set { field = Math.Clamp(value, 0, 1); MarkLooks(); } } = 1;

    /// <summary>A disc; else a ring.</summary>
    [Authored] public bool Fill { get; set { field = value; MarkLooks(); } } = true;

    /// <summary>Of the ring.</summary>
    [Authored] public float Thickness { get; set { field = value; MarkLooks(); } } = 5;

    /// <summary>Edges of a whole circle.</summary>
    [Authored] public int Segements { get; set { field = Math.Max(3, value); MarkLooks(); } } = 30;

    protected override void Draw(DrawBatch batch, Color tint)
    {
        innerVertices.Clear();
        outterVertices.Clear();
        int count = (int)(Segements * FillPercent);
        if (count < 1) return;
        Sprite? sprite = OverrideSprite;
        Texture texture = sprite?.Texture ?? Texture.White;
        Rect source = sprite?.TextureRect ?? new(0, 0, texture.Width, texture.Height), area = Rect.LocalRect;
        // A width of 100 with the pivot at 0.5 gives an outer radius of 50; a thickness of 5 then
        // leaves an inner one of 45.
        float outer = area.Width * Rect.Pivot.X, inner = outer - Math.Clamp(Thickness, 0, area.Width / 2);
        bool whole = FillPercent == 1;

        // Even slots hold the outer rim, odd slots the inner rim of a ring, and the last slot the
        // centre of a disc. A disc leaves the odd slots unindexed.
        Span<Vertex> points = stackalloc Vertex[2 * count + 1];
        Span<ushort> indices = stackalloc ushort[6 * count];
        int used = 0;
        if (Fill) points[^1] = At(Vector2.Zero);
        for (int i = 0; i < count; i++)
        {
            (float sin, float cos) = MathF.SinCos(MathF.Tau * i / Segements);
            Vector2 direction = new(cos, sin);
            outterVertices.Add(direction * outer);
            points[2 * i] = At(direction * outer);
            if (!Fill)
            {
                innerVertices.Add(direction * inner);
                points[2 * i + 1] = At(direction * inner);
            }

            // A whole circle joins its last point to point 0; a part stays open, so its last point
            // starts no triangle.
            int next = i + 1 < count ? i + 1 : 0;
            if (next == 0 && !whole) break;
            if (Fill) Triangle(2 * count, 2 * i, 2 * next, indices);
            else
            {
                Triangle(2 * i + 1, 2 * i, 2 * next, indices);
                Triangle(2 * i + 1, 2 * next, 2 * next + 1, indices);
            }
        }

        batch.Triangles(texture, points, indices[..used], Material);

        // The pivot maps to the centre of the source. Y is subtracted because it grows upwards
        // here and downwards in the texture.
        Vertex At(Vector2 p) => new(p, new((source.Center.X + p.X * source.Width / area.Width) / texture.Width, (source.Center.Y - p.Y * source.Height / area.Height) / texture.Height), tint, default);

        void Triangle(int a, int b, int c, Span<ushort> to)
        {
            to[used++] = (ushort)a;
            to[used++] = (ushort)b;
            to[used++] = (ushort)c;
        }
    }

    /// <summary>Inside the outer edge and outside the inner one. A picture that has not been drawn yet takes its whole rectangle.</summary>
    protected override bool HitTest(Vector2 local) =>
        OverrideSprite == null || outterVertices.Count == 0 || Crossings(innerVertices, local) + Crossings(outterVertices, local) is var crossings && crossings % 2 == 1;

    /// <summary>
    /// Counts the edges that a ray from the point to the right crosses. In the hole of a ring it
    /// meets both rims once, and the sum of 2 is even, so the point is outside.
    /// </summary>
    static int Crossings(List<Vector2> polygon, Vector2 p)
    {
        int count = 0;
        for (int i = 0; i < polygon.Count; i++)
        {
            Vector2 a = polygon[i], b = polygon[(i + 1) % polygon.Count];
            // Skips edges that lie wholly on one side of the ray. That includes level ones, so the
            // division below never meets zero, and a corner exactly at the ray's height is not
            // counted twice.
            if (a.Y <= p.Y == b.Y <= p.Y) continue;
            if (a.X + (p.Y - a.Y) / (b.Y - a.Y) * (b.X - a.X) > p.X) count++;
        }

        return count;
    }
}
