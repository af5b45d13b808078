using System.Numerics;
using System.Runtime.InteropServices;

namespace Ravok.Engine;

// Recorded quads as effects see them: corners that can be read, changed and added to.
public sealed partial class DrawBatch
{
    /// <summary>Corners bottom left, bottom right, top right, top left.</summary>
    internal void GetQuad(int index, Span<Vertex> corners)
    {
        for (int i = 0; i < 4; i++)
        {
            BatchVertex v = vertices[index * 4 + i];
            corners[i] = new(v.Position, new(v.U, v.V), Unpack(v.Multiply), Unpack(v.Add));
        }
    }

    internal void SetQuad(int index, ReadOnlySpan<Vertex> corners)
    {
        for (int i = 0; i < 4; i++)
        {
            Vertex v = corners[i];
            ref BatchVertex corner = ref vertices[index * 4 + i];
            // A letter that was moved or bent no longer fits on the pixel grid.
            uint look = v.Position == corner.Position ? corner.Look : corner.Look & ~BatchVertex.OnGrid;
            corner = new(v.Position, v.Uv.X, v.Uv.Y, Pack(v.Multiply), Pack(v.Add), look);
        }
    }

    /// <summary>Adds a quad with the texture and surface of another one.</summary>
    internal void AddQuadLike(int index, ReadOnlySpan<Vertex> corners)
    {
        uint look = vertices[index * 4].Look;
        foreach (BatchRun run in runs)
            if (index * 4 >= run.First && index * 4 < run.End) look = look & ~BatchVertex.SlotMask | SlotOf(run.Textures[(int)(look & BatchVertex.SlotMask)]!);
        lastTexture = null;
        foreach (ref BatchVertex corner in Next()) corner.Look = look;
        SetQuad(QuadCount - 1, corners);
    }

    /// <summary>Takes the colours out of all quads from one on.</summary>
    internal void MakeGray(int firstQuad)
    {
        foreach (ref BatchVertex v in vertices.AsSpan(firstQuad * 4, vertexCount - firstQuad * 4)) v.Look = (v.Look & BatchVertex.KindMask) == 0 ? v.Look | BatchVertex.Gray : v.Look;
    }

    static Color Unpack(uint c) => new((c & 255) / 255f, (c >> 8 & 255) / 255f, (c >> 16 & 255) / 255f, (c >> 24) / 255f);
}
