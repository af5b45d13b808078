/*
 * Draws a band of one width along the points: Bounds gives the upright world rectangle around it,
 * and Draw hands the points to Ribbon, which makes the triangles.
 */
using System.Numerics;

namespace Ravok.Engine;

/// <summary>A line through points of the object's own space; never hit.</summary>
public sealed class LineRenderer : Renderer
{
    Vector2[] points = [];

    [Authored]
    public Vector2[] Points
    {
        get => points;
        set
        {
            points = value;
            MarkBounds();
        }
    }

    /// <summary>The last point leads back to the first.</summary>
    [Authored] public bool Closed;
    [Authored] public float Width = 0.04f;
    [Authored] public Color Color = Color.White;

    public override Rect Bounds
    {
        get
        {
            if (points.Length < 2) return default;
            Vector2 min = points[0], max = points[0];
            foreach (Vector2 point in points)
            {
                min = Vector2.Min(min, point);
                max = Vector2.Max(max, point);
            }
            // The margin is the whole Width, since Ribbon makes the cut at a sharp bend up to
            // twice as long: a band 0.04 wide then reaches 0.04 from its point, not 0.02.
            return Flat.Around(Transform.LocalToWorld, new(min.X - Width, min.Y - Width, max.X - min.X + 2 * Width, max.Y - min.Y + 2 * Width));
        }
    }

    protected internal override void Draw(DrawBatch batch)
    {
        batch.Transform = Flat.Matrix(Transform.LocalToWorld, batch.Origin);
        // Length of the object's y axis in the world. At 100 pixels a unit and scale 2, a pixel is
        // 0.005 of the object's units; scale 0 would divide by zero.
        float scale = new Vector2(batch.Transform.M21, batch.Transform.M22).Length();
        if (scale <= 0) return;
        Color color = Color * TintOverride;
        Span<Ribbon.Point> ribbon = points.Length <= 256 ? stackalloc Ribbon.Point[points.Length] : new Ribbon.Point[points.Length];
        for (int i = 0; i < points.Length; i++) ribbon[i] = new(points[i], Width, color);
        Ribbon.Draw(batch, ribbon, Closed, 1 / (batch.PixelsPerUnit * scale), Material);
    }
}
