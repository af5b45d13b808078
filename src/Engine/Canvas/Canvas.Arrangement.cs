using System.Numerics;
using System.Runtime.InteropServices;

namespace Ravok.Engine;

// What stands on the canvas and where: walked anew only after something moved, came or went.
public sealed partial class Canvas
{
    const int MostMoves = 16;

    static readonly List<Item> replaced = [];
    static readonly List<WidgetRect> moving = [];

    readonly List<Item> items = [];
    readonly List<Clip> clips = [];

    /// <summary>Widgets that moved since the last look; and those that were still on their way then and may have come to rest.</summary>
    readonly List<WidgetRect> moved = [], gliding = [];
    bool arranged;
    int stamp, arrangedInFrame;
    Surroundings around;

    /// <summary>A graphic with its way into the block's space.</summary>
    struct Item
    {
        public Graphic Graphic;
        public Matrix3x2 Place;
        public Color Tint;
        public int Clip;

        /// <summary>Its quads in the recording.</summary>
        public int First, Count;
        public bool Blocks, Gray;
    }

    /// <summary>A viewport's rectangle inside another's.</summary>
    readonly record struct Clip(Matrix3x2 Place, Rect Area, int Outer);

    /// <summary>What a widget takes over from those above it, and which items are its own and its children's.</summary>
    /// <param name="Growth">By how much it will be larger when all that grows or shrinks has come to rest.</param>
    internal record struct Standing(Matrix4x4 Above, Color Tint, bool Blocks, bool Gray, int Clip, int First, int End, float Growth);

    /// <summary>What a block takes over from the canvases above it. The mark stands for the viewports around it.</summary>
    record struct Surroundings(Matrix4x4 ToRoot, float Alpha, bool Blocks, bool Hidden, int ClipMark, float PixelsPerUnit, Vector2 PixelCenter);

    /// <summary>A widget came, went or changed its place in the order.</summary>
    internal void MarkArrangement()
    {
        arranged = false;
        MarkBounds();
    }

    /// <summary>A widget moved, turned or changed its size or its state.</summary>
    internal void MarkMoved(WidgetRect widget)
    {
        // Out of the present picture it does not matter.
        if (!arranged || widget.ShownInPass != stamp) return;
        if (moved.Count == MostMoves || ReferenceEquals(widget, Transform)) arranged = false;
        else if (!moved.Contains(widget)) moved.Add(widget);
        MarkBounds();
    }

    void Arrange()
    {
        LayoutQueue.Settle();
        Surroundings now = LookAround();
        bool next = Clock.FrameCount != arrangedInFrame;
        if (arranged && now == around && (moved.Count == 0 && (!next || gliding.Count == 0) || Replace(next))) return;
        around = now;
        arranged = true;
        arrangedInFrame = Clock.FrameCount;
        drawn = false;
        bounds = null;
        stamp++;
        items.Clear();
        clips.Clear();
        moved.Clear();
        gliding.Clear();
        if (now.Hidden) return;
        int clip = -1;
        if (now.ClipMark != 0 && Matrix3x2.Invert(Flat.Matrix(now.ToRoot), out Matrix3x2 fromRoot))
            clip = InheritClips(Transform.Parent!, RootCanvas.Transform, fromRoot);
        Walk(Transform, new(Matrix4x4.Identity, Color.White.WithAlpha(now.Alpha), now.Blocks, false, clip, 0, 0, 1), items, 0, glides: false);
    }

    /// <summary>Looks again at single widgets and what stands on them; false when more has changed than places.</summary>
    bool Replace(bool nextFrame)
    {
        moving.Clear();
        moving.AddRange(moved);
        moved.Clear();
        if (nextFrame)
        {
            // What moved in the last frame may stand still now and go onto the pixel grid.
            foreach (WidgetRect widget in gliding)
                if (!moving.Contains(widget)) moving.Add(widget);
            gliding.Clear();
            arrangedInFrame = Clock.FrameCount;
        }
        bounds = null;
        int clipCount = clips.Count;
        foreach (WidgetRect widget in moving)
        {
            if (widget.IsDestroyed || widget.ShownInPass != stamp) continue;
            Standing standing = widget.Standing;
            replaced.Clear();
            Walk(widget, standing, replaced, standing.First, GlidesAbove(widget));
            if (clips.Count != clipCount || replaced.Count != standing.End - standing.First) return false;
            Span<Item> old = CollectionsMarshal.AsSpan(items).Slice(standing.First, replaced.Count);
            for (int i = 0; i < old.Length; i++)
            {
                if (!ReferenceEquals(old[i].Graphic, replaced[i].Graphic)) return false;
                old[i] = replaced[i] with { First = old[i].First, Count = old[i].Count };
                MarkLooks(old[i].Graphic);
            }
        }
        return true;
    }

    bool GlidesAbove(WidgetRect widget)
    {
        for (Transform? t = widget.Parent; t is WidgetRect above && !ReferenceEquals(t, Transform); t = t.Parent)
            if (above.MovedInFrame == Clock.FrameCount && !above.MovesInPixels) return true;
        return false;
    }

    Surroundings LookAround()
    {
        Canvas root = RootCanvas;
        Surroundings now = new(Matrix4x4.Identity, 1, true, !Enabled, 0, 0, default);
        for (Transform t = Transform; !ReferenceEquals(t, root.Transform); t = t.Parent!)
        {
            now.ToRoot *= t.LocalMatrix;
            foreach (Component c in t.Parent!.Object.Components)
            {
                switch (c)
                {
                    case Canvas { Enabled: false }:
                        now.Hidden = true;
                        break;
                    case WidgetGroup { Enabled: true } group:
                        now.Alpha *= group.Alpha;
                        now.Blocks &= group.BlocksRaycasts;
                        break;
                    case Viewport { Enabled: true } when t.Parent is WidgetRect rect:
                        now.ClipMark = HashCode.Combine(now.ClipMark, now.ToRoot, rect.RawRect) | 1;
                        break;
                }
            }
        }
        now.PixelsPerUnit = RecordingScale(ScaleFactor);
        if (root is { Mode: CanvasMode.Screen, Watcher: { } camera })
            now.PixelCenter = new Vector2(camera.PixelWidth, camera.PixelHeight) / 2 + new Vector2(now.ToRoot.M41, now.ToRoot.M42) * now.PixelsPerUnit;
        return now;
    }

    /// <summary>The viewports above a nested canvas clip it too.</summary>
    int InheritClips(Transform at, Transform root, in Matrix3x2 fromRoot)
    {
        int outer = ReferenceEquals(at, root) ? -1 : InheritClips(at.Parent!, root, fromRoot);
        if (at is not WidgetRect rect || at.Object.Get<Viewport>() is not { Enabled: true }) return outer;
        Matrix4x4 toRoot = Matrix4x4.Identity;
        for (Transform t = at; !ReferenceEquals(t, root); t = t.Parent!) toRoot *= t.LocalMatrix;
        clips.Add(new(Flat.Matrix(toRoot) * fromRoot, rect.RawRect, outer));
        return clips.Count - 1;
    }

    /// <param name="into">Takes the items, which have their place from <paramref name="first"/> on.</param>
    void Walk(Transform at, in Standing standing, List<Item> into, int first, bool glides)
    {
        Matrix4x4 place = ReferenceEquals(at, Transform) ? Matrix4x4.Identity : at.LocalMatrix * standing.Above;
        (_, Color tint, bool blocks, bool gray, int clip, _, _, float growth) = standing;
        WidgetRect? rect = at as WidgetRect;
        int start = first + into.Count;
        if (rect is not null)
        {
            (rect.ShownOn, rect.ShownInPass, rect.Standing) = (this, stamp, standing with { First = start, End = start });
            // A list's content moves in whole pixels: its rows keep their distances and stay sharp on the way.
            if (rect.MovesInPixels && !glides && KeepsToPixels) place.Translation = new(Snap(new(place.M41, place.M42)), place.M43);
            else if (!glides && rect.MovedInFrame == Clock.FrameCount)
            {
                glides = true;
                gliding.Add(rect);
            }
            tint *= rect.Shade;
            gray |= rect.IsGray;
            place = rect.Press(place);
        }
        Matrix3x2 flat = Flat.Matrix(place);
        if (flat.GetDeterminant() == 0) return;

        bool isViewport = false;
        Snapshot<Component> components = at.Object.Components;
        foreach (Component c in components)
        {
            switch (c)
            {
                case Canvas canvas when !ReferenceEquals(canvas, this):
                    if (!canvas.Enabled || canvas.OverrideSorting) return;
                    break;
                case WidgetGroup { Enabled: true } group:
                    tint.A *= group.Alpha;
                    blocks &= group.BlocksRaycasts;
                    if (group.RestingScale > 0) growth *= group.RestingScale / at.LocalScale.X;
                    break;
                case Viewport { Enabled: true }:
                    isViewport = true;
                    break;
            }
        }
        if (rect is not null)
        {
            foreach (Component c in components)
            {
                if (c is not Graphic { Enabled: true } graphic) continue;
                (graphic.ShownOn, graphic.Item, graphic.ItemInPass) = (this, first + into.Count, stamp);
                graphic.PlaceScale = MathF.Sqrt(MathF.Abs(flat.GetDeterminant()));
                graphic.Growth = growth;
                into.Add(
                    new() { Graphic = graphic, Place = glides ? flat : OnPixels(flat, graphic, rect), Tint = tint, Clip = clip, Blocks = blocks, Gray = gray });
            }
            if (isViewport)
            {
                clips.Add(new(flat, rect.RawRect, clip));
                clip = clips.Count - 1;
            }
        }
        Standing below = new(place, tint, blocks, gray, clip, 0, 0, growth);
        foreach (Transform child in at.ChildSpan)
            if (child.Object is { Active: true, Dormant: false }) Walk(child, below, into, first, glides);
        if (rect is not null) rect.Standing.End = first + into.Count;
    }

    /// <summary>Only what stands upright before its camera has a pixel grid to keep to.</summary>
    bool KeepsToPixels => around.PixelCenter != default && around.ToRoot is { M12: 0, M11: 1, M22: 1 };

    /// <summary>Moves the edges of a resting picture onto whole pixels: what lies between two of them looks blurred.</summary>
    Matrix3x2 OnPixels(Matrix3x2 place, Graphic graphic, WidgetRect rect)
    {
        if (!graphic.HasSharpEdges || !KeepsToPixels || place.M12 != 0 || place.M21 != 0 || place.M11 <= 0 || place.M22 <= 0) return place;
        Rect area = rect.RawRect;
        Vector2 scale = new(place.M11, place.M22), shift = new(place.M31, place.M32);
        Vector2 low = new Vector2(area.X, area.Y) * scale + shift, high = new Vector2(area.XMax, area.YMax) * scale + shift;
        Vector2 snappedLow = Snap(low), snappedHigh = Snap(high), size = high - low, snappedSize = snappedHigh - snappedLow;
        for (int axis = 0; axis < 2; axis++)
        {
            if (size[axis] <= 0 || snappedSize[axis] <= 0) continue;
            scale[axis] *= snappedSize[axis] / size[axis];
            shift[axis] = snappedLow[axis] - (axis == 0 ? area.X : area.Y) * scale[axis];
        }
        return new(scale.X, 0, 0, scale.Y, shift.X, shift.Y);
    }

    Vector2 Snap(Vector2 p)
    {
        Vector2 pixel = p * around.PixelsPerUnit + around.PixelCenter;
        return (new Vector2(MathF.Floor(pixel.X + 0.5f), MathF.Floor(pixel.Y + 0.5f)) - around.PixelCenter) / around.PixelsPerUnit;
    }
}
