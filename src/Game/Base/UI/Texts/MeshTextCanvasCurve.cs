/*
 * Lifts and tilts the letters of a text so that they follow VertexCurve. ModifyMesh goes over the
 * quads twice: first to find the text's left and right ends and its lowest foot, then to move each
 * letter by the curve's value at its middle. Each letter moves as a rigid piece, so it is turned
 * but not bent.
 */
namespace Ravok.Game;

/// <summary>Bends a text along a curve.</summary>
public sealed class MeshTextCanvasCurve : Component, IMeshEffect
{
    const float Step = 0.0001f;

    /// <summary>Height over the text's length, both from 0 to 1.</summary>
    [Authored] public Curve VertexCurve = new(new(0, 0), new(0.25f, 2), new(0.5f, 0), new(0.75f, 2), new(1, 0));
    [Authored] public float CurveScale = 1;

    /// <summary>After the curve was changed.</summary>
    public void RefreshWrapText() => Get<Label>()?.MarkLooks();

    public void ModifyMesh(GraphicMesh mesh)
    {
        Span<Vertex> corners = stackalloc Vertex[4];
        float low = float.MaxValue, high = float.MinValue, baseline = float.MaxValue;
        for (int i = 0; i < mesh.QuadCount; i++)
        {
            mesh.GetQuad(i, corners);
            low = MathF.Min(low, corners[0].Position.X);
            high = MathF.Max(high, corners[1].Position.X);
            baseline = MathF.Min(baseline, corners[0].Position.Y);
        }

        float length = high - low;
        // Without quads the length is negative, and without width it is zero, which the division
        // below can't take.
        if (length <= 0) return;
        for (int i = 0; i < mesh.QuadCount; i++)
        {
            mesh.GetQuad(i, corners);
            Vector2 foot = new((corners[0].Position.X + corners[1].Position.X) / 2, baseline);
            float at = (foot.X - low) / length, height = VertexCurve.At(at) * CurveScale;
            // The angle comes from the rise over a tiny step along the curve, with the step scaled
            // to the text's real length.
            float slope = MathF.Atan2(VertexCurve.At(at + Step) * CurveScale - height, Step * length);
            Matrix3x2 turn = Matrix3x2.CreateRotation(slope);
            foreach (ref Vertex v in corners) v.Position = Vector2.Transform(v.Position - foot, turn) + foot + new Vector2(0, height);
            mesh.SetQuad(i, corners);
        }
    }
}
