namespace Ravok.Game;

/// <summary>Corners and triangles of a surface.</summary>
public sealed record PlaneMesh(Vector3[] Vertices, Vector3[] Normals, Vector2[] Uv, int[] Triangles);

public static class QZMeshUtil
{
    /// <summary>A flat grid of at least two rows and two columns, row by row from the lower left.</summary>
    /// <param name="pivot">The part of the grid that lies at the origin; 0 to 1.</param>
    public static PlaneMesh CreatePlane(int vertexRowCount, int vertexColumnCount, float rowSize, float columnSize, Vector2 pivot)
    {
        int rows = vertexRowCount, columns = vertexColumnCount, count = rows * columns;
        PlaneMesh mesh = new(new Vector3[count], new Vector3[count], new Vector2[count], new int[6 * (rows - 1) * (columns - 1)]);
        for (int i = 0; i < rows; i++)
        {
            for (int j = 0; j < columns; j++)
            {
                int vertex = i * columns + j;
                mesh.Vertices[vertex] = new(j * columnSize - (columns - 1) * columnSize * pivot.X, i * rowSize - (rows - 1) * rowSize * pivot.Y, 0);
                mesh.Normals[vertex] = Vector3.UnitZ;
                mesh.Uv[vertex] = new((float)j / (columns - 1), (float)i / (rows - 1));
            }
        }

        int index = 0;
        for (int j = 0; j < columns - 1; j++)
        {
            for (int i = 0; i < rows - 1; i++)
            {
                int a = i * columns + j;
                foreach (int corner in (ReadOnlySpan<int>)[a, a + columns, a + columns + 1, a, a + columns + 1, a + 1]) mesh.Triangles[index++] = corner;
            }
        }

        return mesh;
    }

    /// <summary>The sprite's outline around its pivot, which is always a rectangle, and where it lies on its texture.</summary>
    public static PlaneMesh GetMeshFromSprite(Sprite sprite)
    {
        Vector2 size = sprite.Size / sprite.PixelsPerUnit, page = new(sprite.Texture.Width, sprite.Texture.Height);
        PlaneMesh mesh = CreatePlane(2, 2, size.Y, size.X, sprite.Pivot);
        Rect area = sprite.TextureRect;
        // Textures count their rows from the top.
        for (int i = 0; i < mesh.Uv.Length; i++) mesh.Uv[i] = (new Vector2(area.X, area.Y) + new Vector2(mesh.Uv[i].X, 1 - mesh.Uv[i].Y) * area.Size) / page;
        return mesh;
    }
}
