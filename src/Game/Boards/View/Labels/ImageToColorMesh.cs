namespace Ravok.Game;

/// <summary>Turns a picture into a surface that takes its colours: soft ground from a few pixels.</summary>
public sealed class ImageToColorMesh : Component
{
    const int BytesOfPixel = 4;

    [Authored] public Texture? sourceImage;

    /// <summary>Units between the corners, and how many there are.</summary>
    [Authored] public int vertexXDetla = 1, vertexYHdelta = 1, vertexRowCount = 50, vertexColumnCount = 50;

    /// <summary>Shows it on the object's own renderer.</summary>
    public void CreateColorMesh()
    {
        if (sourceImage is null) return;
        PlaneMesh plane = QZMeshUtil.CreatePlane(vertexRowCount, vertexColumnCount, vertexYHdelta, vertexXDetla, new(0.5f));
        byte[] pixels = sourceImage.ReadPixels();
        int columnStep = sourceImage.Width / vertexColumnCount, rowStep = sourceImage.Height / vertexRowCount;
        Vertex[] corners = new Vertex[plane.Vertices.Length];
        for (int i = 0; i < corners.Length; i++)
        {
            // The surface begins at the lower left, pixels at the upper one.
            (int row, int column) = Math.DivRem(i, vertexColumnCount);
            int at = ((sourceImage.Height - 1 - row * rowStep) * sourceImage.Width + column * columnStep) * BytesOfPixel;
            Color color = new(pixels[at] / 255f, pixels[at + 1] / 255f, pixels[at + 2] / 255f, pixels[at + 3] / 255f);
            corners[i] = new(new(plane.Vertices[i].X, plane.Vertices[i].Y), plane.Uv[i], color, Color.Clear);
        }

        (Object.Get<MeshRenderer>() ?? Object.Add<MeshRenderer>()).Show(corners, Array.ConvertAll(plane.Triangles, static corner => (ushort)corner));
    }
}
