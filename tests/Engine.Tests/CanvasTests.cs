/*
 * Tests how widget canvases lay out, draw, clip and find what lies under a point. A test builds
 * widgets under the inherited Screen, changes them, runs frames with Loop.Step or Loop.Advance,
 * and then compares positions, the quads in Paper, draw counts or hits. Where a check follows a
 * change with no frame between, the result must hold at once, without waiting for a redraw. The
 * small nested classes count draws, move a widget, alter a mesh or paint nothing, and Hits turns a
 * raycast into a string of names.
 */
using System.Numerics;
using Ravok.Engine;

namespace Ravok.EngineTests;

public sealed class CanvasTests : Stage
{
    /// <summary>Counts how often it had to be drawn and with which alpha.</summary>
    sealed class Probe : Graphic
    {
        /// <summary>
        /// Is not reset, so a test compares it with an earlier reading or counts from the probe's
        /// creation.
        /// </summary>
        public int Drawn;
        /// <summary>
        /// Taken from the tint that Draw receives, so the alpha of groups above is already
        /// multiplied in.
        /// </summary>
        public float Alpha2;

        protected internal override void Draw(DrawBatch batch, Color tint)
        {
            Drawn++;
            Alpha2 = tint.A;
            batch.Quad(Texture.White, Rect.LocalRect, new(0, 0, 1, 1), tint);
        }
    }

    /// <summary>
    /// The scale is the smaller of width / 1334 and height / 750, so at least 1334 by 750 units
    /// fit. At 1920 by 1080 that is 1.4393 against 1.44: the width rules and the height becomes
    /// 1080 / 1.4393 = 750.375. At 2400 by 1080 the height rules, and the width becomes 2400 / 1.44
    /// = 1666.67.
    /// </summary>
    [Theory]
    [InlineData(1334, 750, 1334, 750)]
    [InlineData(1920, 1080, 1334, 750.375f)]
    [InlineData(1024, 768, 1334, 1000.5f)]
    [InlineData(2400, 1080, 1666.6666f, 750)]
    public void A_screen_canvas_fills_the_view_at_any_aspect(int width, int height, float unitsWide, float unitsHigh)
    {
        WidgetRect corner = Widget("corner", Screen, 0, 0, 10, 10);
        // Anchored to the upper right corner, it projects to (width, height) only if the canvas
        // fills the view.
        corner.AnchorMin = corner.AnchorMax = Vector2.One;
        (Window.Width, Window.Height) = (width, height);
        Loop.Step();
        Assert.Equal(unitsWide, Screen.Width, 0.01f);
        Assert.Equal(unitsHigh, Screen.Height, 0.01f);
        Assert.Equal(new Vector3(width, height, 10), Camera.WorldToScreen(corner.Position), new Near(0.2f));

        // A scale of zero flattens the canvas, and going back to one must bring the corner back to
        // its place.
        Screen.LocalScale = Vector3.Zero;
        Loop.Step();
        Assert.True(Screen.IsFlattened);
        Screen.LocalScale = Vector3.One;
        Loop.Step();
        Assert.Equal(new Vector3(width, height, 10), Camera.WorldToScreen(corner.Position), new Near(0.2f));

        // Another camera and its zoom count at once, on an inactive canvas too.
        Camera map = new SceneObject("MapCamera").Add<Camera>();
        map.HalfHeight = 20;
        Screen.Object.Active = false;
        Screen.Object.Get<Canvas>()!.Camera = map;
        // The map's view is 20 units high from its middle and 20 * width / height wide, about
        // 35.57 at 1334 by 750.
        Assert.Equal(new Vector3(20f * width / height, 20, 10), corner.Position, new Near(0.01f));
    }

    [Fact]
    public void Only_changes_are_drawn_anew()
    {
        Probe probe = Add<Probe>("probe", Screen);
        WidgetRect idle = Widget("idle", Screen, 0, 0, 1, 1);
        Loop.Advance(0.1f);
        // A baseline taken once the first layout has settled; from here on each expected draw is
        // counted exactly.
        int drawn = probe.Drawn;
        Loop.Advance(1);
        Assert.Equal(drawn, probe.Drawn);

        probe.Color = Color.Red;
        Loop.Step();
        Assert.Equal(++drawn, probe.Drawn);
        // Moving a neighbour on the same canvas must not redraw the probe.
        idle.AnchoredPosition = new(5, 0);
        Loop.Advance(0.1f);
        Assert.Equal(drawn, probe.Drawn);
        probe.Rect.AnchoredPosition = new(5, 0);
        Loop.Advance(0.1f);
        Assert.Equal(++drawn, probe.Drawn);
        probe.Object.Active = false;
        Loop.Step();
        probe.Object.Active = true;
        Loop.Step();
        Assert.Equal(++drawn, probe.Drawn);
        // Frames without changes must not allocate: a single byte on this thread in 100 frames
        // fails the test.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++) Loop.Step();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    sealed class Drift : Component
    {
        public int Frames;

        protected internal override void Update()
        {
            // The counter goes on falling below zero while the widget rests, so setting Frames
            // starts a new move of that many frames.
            if (Frames-- > 0) Rect.AnchoredPosition += new Vector2(0.3f, 0);
        }
    }

    [Fact]
    public void Pictures_glide_smoothly_and_rest_on_whole_pixels()
    {
        (Window.Width, Window.Height) = (1921, 1080);
        // At a scale of 1.44 neither value is whole: 10.2 units are 14.688 pixels and 50.5 are
        // 72.72. The odd window width also puts the middle at 960.5, so a whole offset from the
        // middle would not be a whole pixel.
        Drift drift = Add<Drift>("picture", Screen, 10.2f, 0, 50.5f, 20);
        Loop.Advance(0.1f);
        Assert.True(IsWhole(Paper.Quads[0]));
        drift.Frames = 3;
        Loop.Step();
        Assert.False(IsWhole(Paper.Quads[0]));
        Loop.Advance(0.1f);
        Assert.True(IsWhole(Paper.Quads[0]));

        // Quads are measured from the middle of the window; adding half its size gives pixels from
        // the edge.
        bool IsWhole(Rect r) =>
            new[] { r.X + Window.Width / 2f, r.XMax + Window.Width / 2f, r.Y + Window.Height / 2f }.All(e => MathF.Abs(e - MathF.Round(e)) < 0.01f);
    }

    /// <summary>Cuts every quad in half and moves the upper part away.</summary>
    sealed class Guillotine : Component, IMeshEffect
    {
        public void ModifyMesh(GraphicMesh mesh)
        {
            Span<Vertex> whole = stackalloc Vertex[4], upper = stackalloc Vertex[4];
            // The count is read once and the index only falls, so the halves appended below are
            // not cut again.
            for (int i = mesh.QuadCount - 1; i >= 0; i--)
            {
                mesh.GetQuad(i, whole);
                whole.CopyTo(upper);
                // Corners 0 and 1 form the lower edge, 2 and 3 the upper one, so this is half the
                // height: (0, 50) for a picture 100 high.
                Vector2 half = (whole[3].Position - whole[0].Position) / 2;
                for (int k = 0; k < 4; k++)
                {
                    whole[k].Position -= k > 1 ? half : default;
                    upper[k].Position += new Vector2(0, 100) + (k < 2 ? half : default);
                }
                mesh.SetQuad(i, whole);
                mesh.AddQuadLike(i, upper);
            }
        }
    }

    [Fact]
    public void Effects_change_the_quads_and_viewports_cut_them_afterwards()
    {
        WidgetRect view = Widget("view", Screen, 0, 0, 300, 260);
        view.Object.Add<Viewport>();
        Add<Guillotine>("picture", view);
        Loop.Step();
        // The lower half keeps -50 to 0. The upper one moves from 0 to 50 up to 100 to 150, and
        // the view, 260 high, ends at 130, which leaves 30. Cutting before the effect would have
        // left all 50.
        Assert.Equal([new Rect(-50, -50, 100, 50), new Rect(-50, 100, 100, 30)], Paper.Quads);
    }

    /// <summary>
    /// After each round of random changes, the quads of an ordinary frame must equal those of a
    /// full redraw, which switching the canvas off and on forces.
    /// </summary>
    [Fact]
    public void A_touched_up_picture_equals_one_drawn_anew()
    {
        WidgetRect view = Widget("view", Screen, 0, 0, 120, 300), page = Widget("page", view, 0, 0, 100, 100), panel = Widget("panel", Screen, 50, 0, 100, 100);
        view.Object.Add<Viewport>();
        Canvas badge = Widget("badge", panel, 10, 10, 20, 20).Object.Add<Canvas>();
        badge.OverrideSorting = true;
        // Three images lie in the clipped page, three in the open panel and two on a canvas with
        // its own sorting. Image 0, centred at -60 and 50 wide, straddles the view's left edge at
        // -60.
        Image[] images = [.. Enumerable.Range(0, 8)
            .Select(i => Add<Image>($"{i}", i < 3 ? page : i < 6 ? panel : badge.Transform, i * 30 - 60, i * 10, 50, 50))];
        foreach (Image image in images) (image.Mode, image.FillMethod) = (ImageMode.Filled, FillMethod.Horizontal);
        (images[4].Rect.AnchorMin, images[4].Rect.AnchorMax) = (Vector2.Zero, Vector2.One);
        WidgetRect[] movable = [page, panel, view, (WidgetRect)badge.Transform, .. images.Select(i => i.Rect)];
        Texture other = Texture.FromPixels(new byte[16], 2, 2);
        Loop.Step();
        // The fixed seed repeats the same changes on each run, so a failure can be reproduced.
        Random random = new(1);
        for (int round = 0; round < 300; round++)
        {
            // The upper bound is exclusive: one to three changes pile up before a frame sees them.
            for (int changes = random.Next(1, 4); changes > 0; changes--)
            {
                Image image = images[random.Next(images.Length)];
                WidgetRect rect = movable[random.Next(movable.Length)];
                switch (random.Next(7))
                {
                    case 0: image.FillAmount = random.Next(4) / 4f; break;
                    case 1: image.Sprite = random.Next(2) == 0 ? Sprite.Whole(other) : null; break;
                    case 2: image.Alpha = random.Next(2); break;
                    case 3: rect.AnchoredPosition += new Vector2(random.Next(-20, 20), 0); break;
                    // Gives 0, 0.5 or 1, so widgets are also flattened and brought back.
                    case 4: rect.LocalScale = new(random.Next(3) / 2f, 1, 1); break;
                    case 5: rect.SetWidth(random.Next(10, 130)); break;
                    case 6: rect.LocalEuler = new(0, 0, random.Next(3) * 45); break;
                }
            }
            Loop.Step();
            // Copied, because the redraw below goes to Paper as well.
            List<Rect> quads = [.. Paper.Quads];
            Screen.Object.Active = false;
            Screen.Object.Active = true;
            Loop.Step();
            Assert.Equal(quads, Paper.Quads);
        }
    }

    [Fact]
    public void Group_alpha_multiplies_down_through_nested_canvases()
    {
        WidgetGroup outer = Widget("outer", Screen, 0, 0, 100, 100)
            .Object.Add<WidgetGroup>(), inner = Widget("inner", outer.Transform, 0, 0, 100, 100).Object.Add<WidgetGroup>();
        Canvas nested = inner.Object.Add<Canvas>();
        Probe probe = Add<Probe>("probe", inner.Transform);
        (outer.Alpha, inner.Alpha, probe.Alpha) = (0.5f, 0.5f, 0.5f);
        Loop.Step();
        // 0.5 * 0.5 * 0.5; powers of two are exact in a float, so no tolerance is needed.
        Assert.Equal(0.125f, probe.Alpha2);
        // Its own sorting must not detach the canvas from the groups above, and a change up there
        // must still reach the probe: 1 * 0.5 * 0.5.
        nested.OverrideSorting = true;
        outer.Alpha = 1;
        Loop.Step();
        Assert.Equal(0.25f, probe.Alpha2);
    }

    [Fact]
    public void What_is_drawn_in_front_is_hit_first()
    {
        Image back = Add<Image>("back", Screen), front = Add<Image>("front", Screen);
        Canvas raised = Widget("raised", Screen, 0, 0, 100, 100).Object.Add<Canvas>();
        // Without sorting of its own the canvas takes its place among its siblings, so as the
        // first it lies behind front and back.
        raised.Transform.SetAsFirstSibling();
        Image lifted = Add<Image>("lifted", raised.Transform);
        Image window = Add<Image>("window", NewCanvas("Window", 5));
        Assert.Equal("window front back lifted", Hits());
        (raised.OverrideSorting, raised.SortingOrder) = (true, 7);
        // Order 7 beats the window's 5, whatever the place among siblings.
        Assert.Equal("lifted window front back", Hits());
        raised.Raycaster = false;
        // A canvas without a camera drops out of the raycast, as does one whose Raycaster is off.
        window.Canvas!.Camera = null;
        Assert.Equal("front back", Hits());
        back.Transform.SetAsLastSibling();
        // Being fully transparent does not keep a widget from being hit; only RaycastTarget below
        // does.
        front.Alpha = 0;
        Assert.Equal("back front", Hits());
        front.RaycastTarget = false;
        Assert.Equal("back", Hits());
        // No height leaves no area to hit. Mirrored in x and flat in z, as below, it still covers
        // one.
        back.Transform.LocalScale = new(1, 0, 1);
        Assert.Equal("", Hits());
        back.Transform.LocalScale = new(-1, 1, 0);
        Assert.Equal("back", Hits());
        back.Object.Add<WidgetGroup>().BlocksRaycasts = false;
        Assert.Equal("", Hits());
        Assert.NotNull(lifted);
    }

    [Fact]
    public void A_viewport_cuts_drawing_and_hits_also_of_canvases_inside()
    {
        WidgetRect view = Widget("view", Screen, 100, 0, 100, 100);
        view.Object.Add<Viewport>();
        WidgetRect content = Widget("content", view, 0, 0, 100, 1000);
        // The view spans -50 to 50 in height. near covers 10 to 70 and is cut at 50, far covers
        // 370 to 430, and nested, at -450 to -350, is outside too.
        Probe near = Add<Probe>("near", content, 0, 40, 100, 60), far = Add<Probe>("far", content, 0, 400, 100, 60);
        Canvas nested = Widget("nested", content, 0, -400, 100, 100).Object.Add<Canvas>();
        nested.OverrideSorting = true;
        Probe inner = Add<Probe>("inner", nested.Transform);
        Loop.Step();
        Assert.Equal((1, 0, 0), (near.Drawn, far.Drawn, inner.Drawn));
        Assert.Equal("near", Hits(100, 45));
        Assert.Equal("", Hits(100, 55));
        content.AnchoredPosition = new(0, 400);
        Loop.Step();
        // Shifted by 400, nested now fills the view and is drawn for the first time, while near
        // has left it without another draw.
        Assert.Equal((1, 0, 1), (near.Drawn, far.Drawn, inner.Drawn));
        Assert.Equal("inner", Hits(100, 0));
        Assert.Equal("", Hits(100, 51));
    }

    [Fact]
    public void Points_find_their_way_between_screen_world_and_widgets()
    {
        // Turned by 90 degrees it covers x 190 to 210 and y 80 to 120, so (200, 119) is inside and
        // (219, 100) outside; unturned, it would be the other way round.
        WidgetRect turned = Widget("turned", Screen, 200, 100, 40, 20);
        turned.LocalEuler = new(0, 0, 90);
        Assert.True(turned.ContainsScreenPoint(At(200, 119), Camera));
        Assert.False(turned.ContainsScreenPoint(At(219, 100), null));
        Assert.True(turned.ScreenToLocal(At(200, 110), null, out Vector2 local));
        // The widget's own x axis now points up the screen, so 10 above its centre is (10, 0).
        Assert.Equal(new(10, 0), local, new Near2(0.1f));
        Assert.True(turned.ScreenToWorld(At(200, 110), Camera, out Vector3 world));
        Assert.Equal(new(At(200, 110), 10), Camera.WorldToScreen(world), new Near(0.1f));
    }

    /// <summary>Takes clicks beside the little that it paints.</summary>
    sealed class Speck : Graphic
    {
        /// <summary>
        /// With nothing painted, a hit can only come from the widget's rectangle.
        /// </summary>
        protected internal override Rect PaintedArea => default;
    }

    [Fact]
    public void A_sign_of_the_board_is_hit_where_it_is_now_and_not_where_it_was_drawn()
    {
        // Looking at the widgets of a screen would settle the sign's layout, too.
        Screen.Object.Active = false;
        // At the sign's scale of 0.01 this is 300 canvas units, far beyond the bubble's half
        // width.
        Vector3 away = new(3, 0, 0);
        foreach (int way in Enumerable.Range(0, 6))
        {
            SceneObject thing = new("thing"), sign = new("sign", thing.Transform, widget: true);
            // Set relative to the camera, because way 1 leaves the camera moved for the rounds
            // after it.
            thing.Transform.Position = Camera.Transform.Position + new Vector3(0, 0, 10);
            Canvas canvas = sign.Add<Canvas>();
            (canvas.Mode, canvas.Camera, sign.Transform.LocalScale) = (CanvasMode.World, Camera, new(0.01f));
            WidgetRect bubble = Add<Image>("bubble", sign.Transform).Rect, text = Widget("text", bubble, 0, 0, 80, 20);
            bubble.Object.Add<LineLayout>().FitWidth = true;
            Assert.Equal("bubble", Hits());

            thing.Transform.Position += away;
            Loop.Advance(0.1f);
            Assert.Equal("", Hits());
            // Except in way 5, no frame runs between the change and the hit test, so the last
            // drawing still shows the sign away from the point.
            switch (way)
            {
                case 0: thing.Transform.Position -= away; break;
                case 1: Camera.Transform.Position += away; break;
                case 2: bubble.AnchoredPosition = new(-300, 0); break;
                // The bubble fits its text: 700 units are 7 in the world, and 3.5 to each side
                // reach back over the 3.
                case 3: text.SizeDelta = new(700, 20); break;
                // The 80 units grow to 8 in the world, 4 to each side.
                case 4: sign.Transform.LocalScale = new(0.1f); break;
                case 5:
                    // Bears the bubble's name so that the shared check below fits; its rectangle
                    // must cover -300 to be hit.
                    Add<Speck>("bubble", sign.Transform, -260);
                    Loop.Step();
                    break;
            }
            // The way is part of both values so that a failure tells which one broke.
            Assert.Equal((way, "bubble"), (way, Hits()));
            Scenes.Destroy(thing);
        }
    }

    /// <summary>
    /// Names what a raycast finds, front to back and parted by spaces; an empty string means that
    /// nothing was hit.
    /// </summary>
    string Hits(float x = 0, float y = 0)
    {
        List<Graphic> hits = [];
        Canvas.Raycast(At(x, y), hits);
        return string.Join(' ', hits.Select(h => h.Name));
    }
}

/// <summary>Equal but for rounding.</summary>
sealed class Near(float tolerance) : IEqualityComparer<Vector3>
{
    public bool Equals(Vector3 a, Vector3 b) => Vector3.Distance(a, b) <= tolerance;
    /// <summary>
    /// Values that count as equal must share a hash, and with a tolerance only a constant ensures
    /// that.
    /// </summary>
    public int GetHashCode(Vector3 v) => 0;
}

sealed class Near2(float tolerance) : IEqualityComparer<Vector2>
{
    public bool Equals(Vector2 a, Vector2 b) => Vector2.Distance(a, b) <= tolerance;
    public int GetHashCode(Vector2 v) => 0;
}
