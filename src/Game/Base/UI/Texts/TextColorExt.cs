/*
 * Recolours the finished mesh of a text, in one of two ways chosen by isMid. PaintMiddles cuts
 * each quad at half height and so adds quads, while PaintRun keeps the quads and blends the colour
 * of their corners by place along mDirection.
 */
namespace Ravok.Game;

public enum Direction
{
    Vertical = 0,
    Horizontal = 1,
}

/// <summary>Lays a second colour over a text: a band through the middle of each letter, or a run across the whole text.</summary>
public sealed class TextColorExt : Component, IMeshEffect
{
    [Authored] public Direction mDirection;
    [Authored] public Color color = Color.White;
    [Authored] public bool isMid = true;

    public void ModifyMesh(GraphicMesh mesh)
    {
        if (isMid) PaintMiddles(mesh);
        else PaintRun(mesh);
    }

    /// <summary>Splits every letter in two halves that meet in the colour.</summary>
    void PaintMiddles(GraphicMesh mesh)
    {
        Span<Vertex> whole = stackalloc Vertex[4], upper = stackalloc Vertex[4];
        // Counted before the loop, so that the halves added in it are not split again.
        int count = mesh.QuadCount;
        for (int i = 0; i < count; i++)
        {
            mesh.GetQuad(i, whole);
            Vertex left = Between(whole[0], whole[3]), right = Between(whole[1], whole[2]);
            upper[0] = left;
            upper[1] = right;
            upper[2] = whole[2];
            upper[3] = whole[3];
            whole[2] = right;
            whole[3] = left;
            mesh.SetQuad(i, whole);
            mesh.AddQuadLike(i, upper);
        }
    }

    void PaintRun(GraphicMesh mesh)
    {
        Span<Vertex> corners = stackalloc Vertex[4];
        float low = float.MaxValue, high = float.MinValue;
        for (int i = 0; i < mesh.QuadCount; i++)
        {
            mesh.GetQuad(i, corners);
            foreach (Vertex v in corners)
            {
                low = MathF.Min(low, Along(v));
                high = MathF.Max(high, Along(v));
            }
        }

        // An empty mesh ends here too, before its first quad is read.
        if (high <= low) return;
        mesh.GetQuad(0, corners);
        // Read before the loop paints over it. From 10 to 110, a corner at 60 gets an even mix of
        // this and the second colour.
        Color first = corners[0].Multiply;
        for (int i = 0; i < mesh.QuadCount; i++)
        {
            mesh.GetQuad(i, corners);
            foreach (ref Vertex v in corners) v.Multiply = Color.Lerp(first, color, (Along(v) - low) / (high - low));
            mesh.SetQuad(i, corners);
        }
    }

    float Along(Vertex v) => mDirection == Direction.Horizontal ? v.Position.X : v.Position.Y;

    /// <summary>
    /// The alphas multiply, so a letter at 0.5 under a colour at 0.5 gets 0.25 in the middle, and a
    /// faded text stays faded.
    /// </summary>
    Vertex Between(Vertex a, Vertex b) => new((a.Position + b.Position) / 2, (a.Uv + b.Uv) / 2, color.WithAlpha(color.A * a.Multiply.A), a.Add);
}
