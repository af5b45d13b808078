using System.Numerics;
using System.Runtime.InteropServices;

namespace Ravok.Engine;

// What stands on the canvas and where: walked anew only after something moved, came or went.
public sealed partial class Canvas
{
    readonly List<Item> items = [];
    readonly List<Clip> clips = [];
    bool arranged, restless;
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

    /// <summary>What a block takes over from the canvases above it. The mark stands for the viewports around it.</summary>
    record struct Surroundings(Matrix4x4 ToRoot, float Alpha, bool Blocks, bool Hidden, int ClipMark, float PixelsPerUnit, Vector2 PixelCenter);

    /// <summary>A widget moved, came, went or changed its place in the order.</summary>
    internal void MarkArrangement()
    {
        arranged = false;
        MarkBounds();
    }

    /// <summary>Whether the widget takes part in the present picture, so that its changes matter.</summary>
    internal bool Shows(WidgetRect widget) => widget.ShownInPass == stamp;

    void Arrange()
    {
        LayoutQueue.Settle();
        Surroundings now = LookAround();
        // What moved in the last frame may stand still now and go onto the pixel grid.
        if (arranged && now == around && !(restless && Clock.FrameCount != arrangedInFrame)) return;
        around = now;
        arranged = true;
        arrangedInFrame = Clock.FrameCount;
        restless = drawn = false;
        bounds = null;
        stamp++;
        items.Clear();
        clips.Clear();
        if (now.Hidden) return;
        int clip = -1;
        if (now.ClipMark != 0 && Matrix3x2.Invert(Flat.Matrix(now.ToRoot), out Matrix3x2 fromRoot)) clip = InheritClips(Transform.Parent!, RootCanvas.Transform, fromRoot);
        Walk(Transform, Matrix4x4.Identity, Color.White.WithAlpha(now.Alpha), now.Blocks, clip, gray: false, moving: false);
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

    void Walk(Transform at, Matrix4x4 place, Color tint, bool blocks, int clip, bool gray, bool moving)
    {
        WidgetRect? rect = at as WidgetRect;
        if (rect is not null)
        {
            (rect.ShownOn, rect.ShownInPass) = (this, stamp);
            // A list's content moves in whole pixels: its rows keep their distances and stay sharp on the way.
            if (rect.MovesInPixels && !moving && KeepsToPixels) place.Translation = new(Snap(new(place.M41, place.M42)), place.M43);
            else moving |= rect.MovedInFrame == Clock.FrameCount;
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
                (graphic.ShownOn, graphic.Item, graphic.ItemInPass) = (this, items.Count, stamp);
                graphic.PlaceScale = MathF.Sqrt(MathF.Abs(flat.GetDeterminant()));
                items.Add(new() { Graphic = graphic, Place = moving ? flat : OnPixels(flat, graphic, rect), Tint = tint, Clip = clip, Blocks = blocks, Gray = gray });
            }
            if (isViewport)
            {
                clips.Add(new(flat, rect.RawRect, clip));
                clip = clips.Count - 1;
            }
        }
        restless |= moving;
        foreach (Transform child in at.ChildSpan)
            if (child.Object is { Active: true, Dormant: false }) Walk(child, child.LocalMatrix * place, tint, blocks, clip, gray, moving);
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
