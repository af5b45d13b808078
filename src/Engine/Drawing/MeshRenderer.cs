using System.Numerics;

namespace Ravok.Engine;

/// <summary>Triangles of any shape on the board, with a colour for each corner.</summary>
public sealed class MeshRenderer : Renderer
{
    Vertex[] vertices = [];
    ushort[] indices = [];
    Rect area;

    /// <summary>Null leaves the triangles plain.</summary>
    [Authored] public Texture? Texture;

    /// <summary>Shows the triangles; the arrays are kept, not copied.</summary>
    public void Show(Vertex[] vertices, ushort[] indices)
    {
        this.vertices = vertices;
        this.indices = indices;
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (Vertex vertex in vertices) (min, max) = (Vector2.Min(min, vertex.Position), Vector2.Max(max, vertex.Position));
        area = vertices.Length == 0 ? default : new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
        MarkBounds();
    }

    public override Rect Bounds => Flat.Around(Transform.LocalToWorld, area);

    protected internal override void Draw(DrawBatch batch)
    {
        batch.Transform = Flat.Matrix(Transform.LocalToWorld, batch.Origin);
        batch.Triangles(Texture, vertices, indices, Material);
    }
}
