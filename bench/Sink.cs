using System.Numerics;
using System.Runtime.InteropServices;
using Ravok.Engine;

namespace Ravok.Bench;

/// <summary>Takes the vertices over as a driver would, and leaves them.</summary>
sealed class Sink : IGraphics
{
    readonly byte[] buffer = new byte[1 << 22];

    public bool HasGpu { get; } = Devices.Graphics.HasGpu;

    /// <summary>Sprites and glyphs handed over so far.</summary>
    public long Quads { get; private set; }

    public uint CreateTexture(int width, int height, bool coverage, ReadOnlySpan<byte> pixels) => 1;
    public void UpdateTexture(uint id, int x, int y, int width, int height, bool coverage, ReadOnlySpan<byte> pixels) { }
    public void DeleteTexture(uint id) { }
    public void Clear(Color color) { }
    public byte[] ReadFrame(int width, int height) => [];

    public void Draw(DrawBatch batch, Vector2 scale)
    {
        MemoryMarshal.AsBytes(batch.Vertices).CopyTo(buffer);
        Quads += batch.QuadCount;
    }
}
