/*
 * Draws its sprite as a fan of triangles around the middle of the drawn area, with an outline that
 * follows four quarter circles and fades at the rim through ShapeMesh. Without a live sprite it
 * draws as a plain Image.
 */
namespace Ravok.Game;

/// <summary>A picture with round corners.</summary>
public sealed class RoundedImage : Image
{
    public const int MinTriangleNum = 1, MaxTriangleNum = 200;

    /// <summary>Of the corners, in the image's units. Larger than half the image, it gives round ends.</summary>
    [Authored] public float Radius { get; set { field = value; MarkLooks(); } } = 10;

    /// <summary>Triangles for each corner.</summary>
    [Authored] public int TriangleNum { get; set { field = Math.Clamp(value, MinTriangleNum, MaxTriangleNum); MarkLooks(); } } = 8;

    protected override void Draw(DrawBatch batch, Color tint)
    {
        if (!Sprite.Alive())
        {
            base.Draw(batch, tint);
            return;
        }

        Rect area = DrawnArea;
        float radius = Math.Clamp(Radius, 0, MathF.Min(area.Width, area.Height) / 2);
        int edges = 4 * (TriangleNum + 1);
        // Each outline point adds two vertices and nine indices, three for the fan and six for the
        // fading strip. With 8 triangles a corner that is 36 points, 73 vertices and 324 indices.
        ShapeMesh mesh = new(stackalloc Vertex[2 * edges + 1], stackalloc ushort[9 * edges], area, Sprite.TextureRect, Sprite.Texture, tint, 1 / PixelScale);
        int middle = mesh.Add(area.Center);
        for (int i = 0; i < edges; i++)
        {
            int corner = i / (TriangleNum + 1), step = i % (TriangleNum + 1);
            // Corners run counter-clockwise from XMax, YMax. The last point of one corner and the
            // first of the next share an angle but not a center, which yields the straight side.
            Vector2 center = new(corner is 0 or 3 ? area.XMax - radius : area.X + radius, corner < 2 ? area.YMax - radius : area.Y + radius);
            (float sin, float cos) = MathF.SinCos((corner + (float)step / TriangleNum) * MathF.PI / 2);
            Vector2 outwards = new(cos, sin);
            // AddEdge stores two points, hence the step of 2; the last point closes the outline at
            // the first one, right after the middle.
            int edge = mesh.AddEdge(center + radius * outwards, outwards), next = i + 1 < edges ? edge + 2 : middle + 1;
            mesh.Triangle(middle, edge, next);
            mesh.Fade(edge, next);
        }

        mesh.Draw(batch, Material);
    }
}
