using System.Numerics;

namespace Ravok.Engine;

/// <summary>Where renderers and widgets put their quads and triangles; groups what shares a texture and a material into one submission.</summary>
public sealed class DrawBatch
{
    /// <summary>A textured quad, corners bottom left, bottom right, top right, top left in world units.</summary>
    public void Quad(Texture texture, ReadOnlySpan<Vector2> corners, Rect textureRect, Color multiply, Color add = default, Material? material = null) => throw new NotImplementedException();

    public void Triangles(Texture? texture, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, Material? material = null) => throw new NotImplementedException();

    /// <summary>Clips all that follows to a world rectangle, until the matching <see cref="PopClip"/>.</summary>
    public void PushClip(Rect world) => throw new NotImplementedException();

    public void PopClip() => throw new NotImplementedException();
}

public record struct Vertex(Vector2 Position, Vector2 Uv, Color Multiply, Color Add);
