using System.Numerics;
using System.Runtime.InteropServices;

namespace Ravok.Engine;

// The recorded quads: made anew only after a change, else handed on as they are.
public sealed partial class Canvas
{
    const int MostTouchUps = 32;

    static readonly GraphicMesh mesh = new();
    static readonly DrawBatch patch = new();

    readonly DrawBatch recording = new();

    /// <summary>Items that look different and stand where they stood: their quads are put in the old ones' place.</summary>
    readonly List<int> touched = [];
    bool drawn, scaleRests;
    float lastScale;
    int scaleFrame = -1;
    Rect? bounds;

    internal float PixelsPerUnit => around.PixelsPerUnit;

    /// <summary>A graphic looks different and stands where it stood.</summary>
    internal void MarkLooks(Graphic graphic)
    {
        if (!drawn || !arranged) return;
        if (graphic.ItemInPass != stamp || touched.Count == MostTouchUps) drawn = false;
        else if (!touched.Contains(graphic.Item)) touched.Add(graphic.Item);
        bounds = null;
        MarkBounds();
    }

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
        if (!drawn || touched.Count > 0 && !TouchUp()) Record();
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
        touched.Clear();
        Prepare(recording);
        int clip = -1, next = 0;
        Span<Item> span = CollectionsMarshal.AsSpan(items);
        while (next < span.Length)
        {
            try
            {
                for (; next < span.Length; next++)
                {
                    ref Item item = ref span[next];
                    item.First = recording.QuadCount;
                    item.Count = 0;
                    if (IsUnseen(item)) continue;
                    if (item.Clip != clip) ChangeClip(recording, ref clip, item.Clip);
                    DrawItem(item, recording);
                    item.Count = recording.QuadCount - item.First;
                }
            }
            catch (Exception e)
            {
                Log.Exception(e);
                next++;
            }
        }
        ChangeClip(recording, ref clip, -1);
    }

    /// <summary>Draws only what was touched; false when something does not fit into its old place.</summary>
    bool TouchUp()
    {
        Span<Item> span = CollectionsMarshal.AsSpan(items);
        try
        {
            foreach (int index in touched)
            {
                ref Item item = ref span[index];
                Prepare(patch);
                if (!IsUnseen(item))
                {
                    int clip = -1;
                    ChangeClip(patch, ref clip, item.Clip);
                    DrawItem(item, patch);
                }
                if (patch.QuadCount != item.Count || !recording.Overwrite(item.First, patch)) return false;
            }
        }
        catch (Exception)
        {
            // The whole picture is drawn instead, and tells of the error.
            return false;
        }
        touched.Clear();
        return true;
    }

    void Prepare(DrawBatch batch)
    {
        batch.Clear();
        (batch.PixelsPerUnit, batch.PixelCenter) = (around.PixelsPerUnit, around.PixelCenter);
    }

    bool IsUnseen(in Item item) => item.Graphic.Color.A * item.Tint.A <= 0 || IsClippedAway(item);

    void DrawItem(in Item item, DrawBatch to)
    {
        Color tint = item.Graphic.Color * item.Tint;
        to.Transform = item.Place;
        int first = to.QuadCount;
        if (item.Graphic.Object.Get<IMeshEffect>() is not null) DrawWithEffects(item, tint, to);
        else item.Graphic.Draw(to, tint);
        if (item.Gray) to.MakeGray(first);
    }

    /// <summary>Effects see the whole picture, before a viewport cuts it.</summary>
    void DrawWithEffects(in Item item, Color tint, DrawBatch to)
    {
        Prepare(mesh.Batch);
        item.Graphic.Draw(mesh.Batch, tint);
        foreach (Component c in item.Graphic.Object.Components)
            if (c is IMeshEffect effect && c.Enabled) effect.ModifyMesh(mesh);
        to.Append(mesh.Batch);
    }

    void ChangeClip(DrawBatch batch, ref int now, int wanted)
    {
        while (now >= 0 && !IsInside(wanted, now))
        {
            batch.PopClip();
            now = clips[now].Outer;
        }
        PushClips(batch, now, wanted);
        now = wanted;
    }

    bool IsInside(int clip, int outer)
    {
        while (clip > outer) clip = clips[clip].Outer;
        return clip == outer;
    }

    void PushClips(DrawBatch batch, int from, int to)
    {
        if (to == from) return;
        PushClips(batch, from, clips[to].Outer);
        batch.Transform = clips[to].Place;
        batch.PushClip(clips[to].Area);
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
            // What is painted, and what takes clicks.
            foreach (Rect own in (ReadOnlySpan<Rect>)[item.Graphic.PaintedArea, item.Graphic.Rect.RawRect])
            {
                Rect area = Flat.Around(item.Place, own);
                min = Vector2.Min(min, new(area.X, area.Y));
                max = Vector2.Max(max, new(area.XMax, area.YMax));
            }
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
