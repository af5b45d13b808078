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

    /// <summary>Puts another batch's quads in the place of as many of this one's; false when their textures cannot be had there.</summary>
    internal bool Overwrite(int firstQuad, DrawBatch by)
    {
        if (by.vertexCount == 0) return true;
        if (by.runs.Count > 1) return false;
        BatchRun source = by.runs[0];
        foreach (ref BatchRun run in CollectionsMarshal.AsSpan(runs))
        {
            if (firstQuad * 4 < run.First || firstQuad * 4 + by.vertexCount > run.End) continue;
            Span<uint> slots = stackalloc uint[TextureSlots];
            for (int i = 0; i < source.TextureCount; i++)
            {
                int slot = 0;
                while (slot < run.TextureCount && !ReferenceEquals(run.Textures[slot], source.Textures[i])) slot++;
                if (slot == TextureSlots) return false;
                if (slot == run.TextureCount) run.Textures[run.TextureCount++] = source.Textures[i];
                slots[i] = (uint)slot;
            }
            Span<BatchVertex> target = vertices.AsSpan(firstQuad * 4, by.vertexCount);
            by.Vertices.CopyTo(target);
            foreach (ref BatchVertex v in target) v.Look = v.Look & ~BatchVertex.SlotMask | slots[(int)(v.Look & BatchVertex.SlotMask)];
            return true;
        }
        return false;
    }

    /// <summary>Takes the colours out of all quads from one on.</summary>
    internal void MakeGray(int firstQuad)
    {
        foreach (ref BatchVertex v in vertices.AsSpan(firstQuad * 4, vertexCount - firstQuad * 4))
            v.Look = (v.Look & BatchVertex.KindMask) == 0 ? v.Look | BatchVertex.Gray : v.Look;
    }

    static Color Unpack(uint c) => new((c & 255) / 255f, (c >> 8 & 255) / 255f, (c >> 16 & 255) / 255f, (c >> 24) / 255f);
}
