using System.Numerics;

namespace Ravok.Engine;

/// <summary>Where renderers and widgets put their quads and triangles; groups what shares a texture and a material into one submission.</summary>
public sealed class DrawBatch
{
    /// <summary>
    /// Applied to every position that is added: from the drawer's own space to the batch's, which for a camera is the world seen from
    /// its position. Far from the origin a float is too coarse for sharp text.
    /// </summary>
    public Matrix3x2 Transform { get; set; } = Matrix3x2.Identity;

    /// <summary>The world position that is the zero point of this batch: the camera's.</summary>
    public Vector2 Origin { get; internal set; }

    /// <summary>Adds all that another batch has recorded, through <see cref="Transform"/>: a canvas keeps its quads while nothing on it changes.</summary>
    public void Append(DrawBatch recorded) => throw new NotImplementedException();

    /// <summary>Forgets everything and keeps the memory.</summary>
    public void Clear() => throw new NotImplementedException();

    /// <summary>A textured quad, corners bottom left, bottom right, top right, top left.</summary>
    public void Quad(Texture texture, ReadOnlySpan<Vector2> corners, Rect textureRect, Color multiply, Color add = default, Material? material = null) => throw new NotImplementedException();

    public void Triangles(Texture? texture, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, Material? material = null) => throw new NotImplementedException();

    /// <summary>Clips all that follows to a rectangle (under <see cref="Transform"/>), inside the present clip, until the matching <see cref="PopClip"/>.</summary>
    public void PushClip(Rect area) => throw new NotImplementedException();

    public void PopClip() => throw new NotImplementedException();
}

/// <summary>Texture coordinates run from 0 to 1 from the top left.</summary>
public record struct Vertex(Vector2 Position, Vector2 Uv, Color Multiply, Color Add);
