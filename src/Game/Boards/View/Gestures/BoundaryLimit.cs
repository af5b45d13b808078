namespace Ravok.Game;

/// <summary>The strips along the edges of the screen where a held object takes the map along.</summary>
public static class BoundaryLimit
{
    /// <summary>Share of the screen's height.</summary>
    const float Width = 0.05f;

    /// <param name="edge">The middle of the touched edge, in pixels.</param>
    public static bool CheckCanMoveCamer(Vector2 pointer, out Vector2 edge)
    {
        Camera camera = ScreenGestureTool.Instance.UICamera;
        Vector2 size = new(camera.PixelWidth, camera.PixelHeight);
        float strip = size.Y * Width;
        edge = size / 2;
        if (pointer.X <= strip) edge.X = 0;
        else if (pointer.X >= size.X - strip) edge.X = size.X;
        if (pointer.Y <= strip) edge.Y = 0;
        else if (pointer.Y >= size.Y - strip) edge.Y = size.Y;
        return edge != size / 2;
    }
}
