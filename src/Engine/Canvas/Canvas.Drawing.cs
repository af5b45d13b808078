using System.Numerics;
using System.Runtime.InteropServices;

namespace Ravok.Engine;

// The recorded quads: made anew only after a change, else handed on as they are.
public sealed partial class Canvas
{
    static readonly GraphicMesh mesh = new();

    readonly DrawBatch recording = new();
    bool drawn, scaleRests;
    float lastScale;
    int scaleFrame = -1;
    Rect? bounds;

    internal float PixelsPerUnit => around.PixelsPerUnit;

    /// <summary>A graphic looks different and stands where it stood.</summary>
    internal void MarkLooks() => drawn = false;

    /// <summary>World rectangle around everything on it; a screen canvas is always in view.</summary>
    public override Rect Bounds
    {
        get
        {
            if (!IsBlock) return default;
            if (RootCanvas is { Mode: CanvasMode.Screen, Transform: WidgetRect screen }) return Flat.Around(screen.LocalToWorld, screen.LocalRect);
            Arrange();
            Rect local = bounds ??= BoundsOfItems();
            return Flat.Around(Transform.LocalToWorld, local);
        }
    }

    protected internal override void Draw(DrawBatch batch)
    {
        if (!IsBlock) return;
        Arrange();
        if (!drawn) Record();
        Matrix4x4 world = WorldFrom(batch.Origin);
        batch.Transform = Flat.Matrix(world);
        batch.Append(recording);
        batch.Transform = Matrix3x2.Identity;
    }

    /// <summary>From the block's space to the world around a point. Far from the world's origin only the root's place is exact enough.</summary>
    Matrix4x4 WorldFrom(Vector2 origin)
    {
        Matrix4x4 world = RootCanvas.Transform.LocalToWorld;
        world.M41 -= origin.X;
        world.M42 -= origin.Y;
        return around.ToRoot * world;
    }

    void Record()
    {
        drawn = true;
        recording.Clear();
        recording.PixelsPerUnit = around.PixelsPerUnit;
        recording.PixelCenter = around.PixelCenter;
        int clip = -1, next = 0;
        Span<Item> span = CollectionsMarshal.AsSpan(items);
        while (next < span.Length)
        {
            try
            {
                for (; next < span.Length; next++)
                {
                    ref Item item = ref span[next];
                    Color tint = item.Graphic.Color * item.Tint;
                    if (tint.A <= 0 || IsClippedAway(item)) continue;
                    if (item.Clip != clip) ChangeClip(ref clip, item.Clip);
                    recording.Transform = item.Place;
                    int first = recording.QuadCount;
                    if (item.Graphic.Object.Get<IMeshEffect>() is not null) DrawWithEffects(item, tint);
                    else item.Graphic.Draw(recording, tint);
                    if (item.Gray) recording.MakeGray(first);
                }
            }
            catch (Exception e)
            {
                Log.Exception(e);
                next++;
            }
        }
        ChangeClip(ref clip, -1);
    }

    /// <summary>Effects see the whole picture, before a viewport cuts it.</summary>
    void DrawWithEffects(in Item item, Color tint)
    {
        DrawBatch batch = mesh.Batch;
        batch.Clear();
        (batch.PixelsPerUnit, batch.PixelCenter) = (recording.PixelsPerUnit, recording.PixelCenter);
        item.Graphic.Draw(batch, tint);
        foreach (Component c in item.Graphic.Object.Components)
            if (c is IMeshEffect effect && c.Enabled) effect.ModifyMesh(mesh);
        recording.Append(batch);
    }

    void ChangeClip(ref int now, int wanted)
    {
        while (now >= 0 && !IsInside(wanted, now))
        {
            recording.PopClip();
            now = clips[now].Outer;
        }
        PushClips(now, wanted);
        now = wanted;
    }

    bool IsInside(int clip, int outer)
    {
        while (clip > outer) clip = clips[clip].Outer;
        return clip == outer;
    }

    void PushClips(int from, int to)
    {
        if (to == from) return;
        PushClips(from, clips[to].Outer);
        recording.Transform = clips[to].Place;
        recording.PushClip(clips[to].Area);
    }

    /// <summary>Rows outside a list's view cost nothing but this test.</summary>
    bool IsClippedAway(in Item item)
    {
        if (item.Clip < 0) return false;
        Clip clip = clips[item.Clip];
        return !Flat.Around(clip.Place, clip.Area).Overlaps(Flat.Around(item.Place, item.Graphic.PaintedArea));
    }

    Rect BoundsOfItems()
    {
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (ref Item item in CollectionsMarshal.AsSpan(items))
        {
            Rect area = Flat.Around(item.Place, item.Graphic.PaintedArea);
            min = Vector2.Min(min, new(area.X, area.Y));
            max = Vector2.Max(max, new(area.XMax, area.YMax));
        }
        return items.Count == 0 ? default : new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }

    /// <summary>Texts are made for the size at which they are seen. While a camera zooms they are scaled a little instead of made anew.</summary>
    float RecordingScale(float now)
    {
        if (scaleFrame != Clock.FrameCount) (scaleFrame, scaleRests, lastScale) = (Clock.FrameCount, now == lastScale, now);
        float recorded = recording.PixelsPerUnit;
        return scaleRests || now > recorded * 1.25f || now < recorded * 0.8f ? now : recorded;
    }
}
