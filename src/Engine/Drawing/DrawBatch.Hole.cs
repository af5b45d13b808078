using System.Numerics;

namespace Ravok.Engine;

// "Dim all but a rectangle": drawn as a frame of plain triangles around the hole, so it needs no surface of its own on the GPU.
public sealed partial class DrawBatch
{
    const int CornerSteps = 6, LoopLength = 4 * (CornerSteps + 1);
    const float CornerRadius = 18, SoftEdge = 10, Rim = 4;

    void Hole(ReadOnlySpan<Vector2> corners, Color color, Material material)
    {
        Vector2 low = Vector2.Min(corners[0], corners[2]), high = Vector2.Max(corners[0], corners[2]);
        Vector4 mask = material.Get(Material.MaskRect);
        Vector2 center = (low + high) / 2 + new Vector2(mask.X, mask.Y), half = new Vector2(Math.Abs(mask.Z), Math.Abs(mask.W)) / 2;

        PushClip(new(low.X, low.Y, high.X - low.X, high.Y - low.Y));
        Span<Vertex> ring = stackalloc Vertex[2 * LoopLength];
        Color clear = color.WithAlpha(0), light = new(1, 0.96f, 0.8f, color.A);
        Loop(center, half, CornerRadius, clear, ring);
        Loop(center, half + new Vector2(SoftEdge), CornerRadius + SoftEdge, color, ring[LoopLength..]);
        Ring(ring);
        ring[LoopLength..].CopyTo(ring);
        // The frame outside may be smaller than a hole that is still closing in: then it has no area left to draw on.
        Vector2 outerLow = Vector2.Min(low, center - half - new Vector2(SoftEdge)), outerHigh = Vector2.Max(high, center + half + new Vector2(SoftEdge));
        for (int i = 0; i < LoopLength; i++)
        {
            int corner = i / (CornerSteps + 1);
            ring[LoopLength + i] = new(new(corner is 0 or 3 ? outerHigh.X : outerLow.X, corner is 0 or 1 ? outerHigh.Y : outerLow.Y),
                new(0.5f), color, default);
        }
        Ring(ring);

        Loop(center, half - new Vector2(Rim / 2), CornerRadius, light.WithAlpha(0), ring);
        Loop(center, half, CornerRadius, light, ring[LoopLength..]);
        Ring(ring);
        ring[LoopLength..].CopyTo(ring);
        Loop(center, half + new Vector2(Rim), CornerRadius + Rim, light.WithAlpha(0), ring[LoopLength..]);
        Ring(ring);
        PopClip();
    }

    /// <summary>The outline of a rectangle with round corners, from the upper right one on.</summary>
    static void Loop(Vector2 center, Vector2 half, float radius, Color color, Span<Vertex> loop)
    {
        half = Vector2.Max(half, Vector2.Zero);
        radius = Math.Min(radius, Math.Min(half.X, half.Y));
        for (int i = 0; i < LoopLength; i++)
        {
            int corner = i / (CornerSteps + 1);
            float angle = (corner + (float)(i % (CornerSteps + 1)) / CornerSteps) * MathF.PI / 2;
            Vector2 middle = half - new Vector2(radius);
            if (corner is 1 or 2) middle.X = -middle.X;
            if (corner is 2 or 3) middle.Y = -middle.Y;
            loop[i] = new(center + middle + radius * new Vector2(MathF.Cos(angle), MathF.Sin(angle)), new(0.5f), color, default);
        }
    }

    void Ring(ReadOnlySpan<Vertex> loops)
    {
        Span<ushort> indices = stackalloc ushort[6 * LoopLength];
        for (int i = 0, n = 0; i < LoopLength; i++)
        {
            ushort a = (ushort)i, b = (ushort)((i + 1) % LoopLength), c = (ushort)(a + LoopLength), d = (ushort)(b + LoopLength);
            indices[n++] = a;
            indices[n++] = b;
            indices[n++] = d;
            indices[n++] = a;
            indices[n++] = d;
            indices[n++] = c;
        }
        Triangles(null, loops, indices);
    }
}
