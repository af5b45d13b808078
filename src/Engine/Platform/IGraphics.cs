using System.Numerics;

namespace Ravok.Engine;

/// <summary>The GPU behind one thin door. All colours that pass are premultiplied by their alpha.</summary>
public interface IGraphics
{
    /// <summary>False where the processor draws, or nobody.</summary>
    bool HasGpu => false;

    /// <summary>
    /// Makes a texture of RGBA pixels (four bytes each, top row first, all its halves behind it), or an empty one for coverage, without halves.
    /// </summary>
    uint CreateTexture(int width, int height, bool coverage, ReadOnlySpan<byte> pixels);

    void UpdateTexture(uint id, int x, int y, int width, int height, bool coverage, ReadOnlySpan<byte> pixels);

    void DeleteTexture(uint id);

    void Clear(Color color);

    /// <summary>Draws a batch; <paramref name="scale"/> takes its positions to -1…1 of the view.</summary>
    void Draw(DrawBatch batch, Vector2 scale);

    /// <summary>The finished picture of this frame: RGBA bytes, top row first.</summary>
    byte[] ReadFrame(int width, int height);
}

/// <summary>Draws nothing, at no cost.</summary>
public sealed class NoGraphics : IGraphics
{
    public uint CreateTexture(int width, int height, bool coverage, ReadOnlySpan<byte> pixels) => 0;
    public void UpdateTexture(uint id, int x, int y, int width, int height, bool coverage, ReadOnlySpan<byte> pixels) { }
    public void DeleteTexture(uint id) { }
    public void Clear(Color color) { }
    public void Draw(DrawBatch batch, Vector2 scale) { }
    public byte[] ReadFrame(int width, int height) => new byte[width * height * 4];
}
