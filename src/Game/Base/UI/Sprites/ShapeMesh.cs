namespace Ravok.Game;

/// <summary>Triangles that show a part of a texture, with outlines that fade over the last pixel: nothing else smooths a slanting edge here.</summary>
ref struct ShapeMesh(Span<Vertex> points, Span<ushort> indices, Rect area, Rect source, Texture texture, Color tint, float pixel)
{
    readonly Span<Vertex> points = points;
    readonly Span<ushort> indices = indices;
    int pointCount, indexCount;

    public int Add(Vector2 point, float alpha = 1)
    {
        Vector2 share = (point - new Vector2(area.X, area.Y)) / area.Size;
        Vector2 uv = new((source.X + share.X * source.Width) / texture.Width, (source.YMax - share.Y * source.Height) / texture.Height);
        points[pointCount] = new(point, uv, tint.WithAlpha(tint.A * alpha), default);
        return pointCount++;
    }

    /// <summary>A point of an outline, and the one behind it at which the picture has faded away. Returns the first.</summary>
    /// <param name="outwards">Away from the picture, of length 1.</param>
    public int AddEdge(Vector2 point, Vector2 outwards)
    {
        int solid = Add(point - outwards * pixel / 2);
        Add(point + outwards * pixel / 2, 0);
        return solid;
    }

    /// <summary>The fading strip between two neighbours of an outline.</summary>
    public void Fade(int edge, int next) => Quad(edge, edge + 1, next + 1, next);

    public void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    public void Triangle(int a, int b, int c)
    {
        indices[indexCount++] = (ushort)a;
        indices[indexCount++] = (ushort)b;
        indices[indexCount++] = (ushort)c;
    }

    public readonly void Draw(DrawBatch batch, Material? material) => batch.Triangles(texture, points[..pointCount], indices[..indexCount], material);
}
