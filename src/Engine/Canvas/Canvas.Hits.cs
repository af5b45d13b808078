using System.Numerics;
using System.Runtime.InteropServices;

namespace Ravok.Engine;

// What is under a screen point.
public sealed partial class Canvas
{
    static readonly List<(Canvas Canvas, int First, int Count)> hitCanvases = [];
    static readonly List<Graphic> found = [];

    /// <summary>Every hit graphic of every canvas under a screen point, topmost first.</summary>
    public static void Raycast(Vector2 screen, List<Graphic> hits)
    {
        hits.Clear();
        foreach (Canvas canvas in all)
        {
            if (!canvas.ActiveAndEnabled || !canvas.Raycaster || !canvas.IsBlock || !canvas.RootCanvas.Camera.Alive() || canvas.IsFarFrom(screen)) continue;
            int first = found.Count;
            canvas.CollectHits(screen);
            if (found.Count > first) hitCanvases.Add((canvas, first, found.Count - first));
        }
        hitCanvases.Sort(frontFirst);
        foreach ((_, int first, int count) in hitCanvases) hits.AddRange(CollectionsMarshal.AsSpan(found).Slice(first, count));
        hitCanvases.Clear();
        found.Clear();
    }

    static readonly Comparison<(Canvas Canvas, int, int)> frontFirst = (a, b) => FrontOrder.Compare(b.Canvas, a.Canvas);

    /// <summary>Of all the signs over a board hardly one is under the pointer, and the draw list knows where each of them is.</summary>
    bool IsFarFrom(Vector2 screen)
    {
        if (RootCanvas is not { Mode: CanvasMode.World, Camera: { } camera }) return false;
        // This comes first, since it settles the layouts: a sign that grows by that is marked as moved.
        Vector3 point = camera.ScreenToWorld(new(screen, 0));
        return DrawList.IsOutside(this, point);
    }

    void CollectHits(Vector2 screen)
    {
        Arrange();
        if (items.Count == 0 || !ToBlock(screen, out Vector2 point)) return;
        for (int i = items.Count - 1; i >= 0; i--)
        {
            Item item = items[i];
            if (!item.Blocks || !item.Graphic.RaycastTarget || !Reach(item.Place, item.Graphic.Rect.RawRect, point, out Vector2 local)) continue;
            if (IsCutOff(item.Clip, point)) continue;
            try
            {
                if (item.Graphic.HitTest(local)) found.Add(item.Graphic);
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }
    }

    bool IsCutOff(int clip, Vector2 point)
    {
        for (; clip >= 0; clip = clips[clip].Outer)
            if (!Reach(clips[clip].Place, clips[clip].Area, point, out _)) return true;
        return false;
    }

    static bool Reach(in Matrix3x2 place, Rect area, Vector2 point, out Vector2 local)
    {
        local = default;
        if (!Matrix3x2.Invert(place, out Matrix3x2 back)) return false;
        local = Vector2.Transform(point, back);
        return area.Contains(local);
    }

    /// <summary>The point of the block that its camera shows at a screen point.</summary>
    bool ToBlock(Vector2 screen, out Vector2 point)
    {
        point = default;
        if (RootCanvas.Camera is not { } camera) return false;
        Vector3 eye = camera.Transform.Position;
        // Measured from the camera, for the same reason as in drawing.
        Vector2 seen = (screen - new Vector2(camera.PixelWidth, camera.PixelHeight) / 2) * (2 * camera.HalfHeight / camera.PixelHeight);
        if (!Matrix3x2.Invert(Flat.Matrix(WorldFrom(new(eye.X, eye.Y))), out Matrix3x2 back)) return false;
        point = Vector2.Transform(seen, back);
        return true;
    }
}
