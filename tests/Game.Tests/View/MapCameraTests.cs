/*
 * Drives the map camera through a simulated window and checks where it ends up and how evenly it
 * gets there. Tests write pointer, buttons, wheel or touches into Window.Next and step the loop,
 * so that the recognisers pass the input on to ScreenGestureTool, which moves and scales the
 * camera; others call the tool directly. Distances on the screen are compared with world units
 * through PixelToOrthographicSizeRatio. Input stays in Window.Next until it is overwritten, so a
 * test has to lift its buttons and fingers itself.
 */
using System.Numerics;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>What a hand on mouse, wheel or glass makes of the view, frame by frame.</summary>
public sealed class MapCameraTests : GameTest
{
    readonly ScreenGestureTool tool;
    readonly Transform eye;

    public MapCameraTests()
    {
        // The gesture objects are assembled as a template and come alive with Clone. The tool is
        // therefore fetched through Instance afterwards; the template's own component is not the
        // one under test.
        SceneObject gestures = SceneObject.NewTemplate("Gestures");
        ScreenGestureTool template = gestures.Add<ScreenGestureTool>();
        gestures.Add<GestureBaseMgr>();
        gestures.Add<GestureMgr>();
        template.MapCamera = new SceneObject("MapCamera", gestures.Transform).Add<Camera>();
        template.UICamera = new SceneObject("UICamera", gestures.Transform).Add<Camera>();
        gestures.Add<GestureRecognizer>().Camera = template.MapCamera;
        Scenes.Clone(gestures);
        SceneObject hand = new("MapHand");
        hand.Add<MapHand>();
        // 6 is 2 + 4, the values that Hold passes for the buttons other than the left one. This
        // second recogniser thus serves them apart from the one for the left button.
        hand.Add<GestureRecognizer>().MouseButtons = 6;
        tool = ScreenGestureTool.Instance;
        // Half the view's height may range from 3 to 10, and the board spans -40 to 40 across and
        // -20 to 20 upwards. Most numbers in the tests follow from these.
        tool.Init(3, new(-40, -20, 80, 40), 10);
        tool.MapCamera.HalfHeight = 5;
        eye = tool.MapCamera.Transform;
        eye.Position = new(0, 0, -10);
        GestureMgr.Instance!.SetDisabled(false);
        Loop.Step();
    }

    static NoWindow Window => (NoWindow)Devices.Window;

    [Fact]
    public void A_flick_glides_on_evenly_and_comes_to_rest()
    {
        // The mouse reports its way in uneven pieces, and none in the frame in which the button comes up.
        Hold(600, 400);
        Vector2 pointer = new(600, 400);
        float before = eye.Position.X;
        // The six pieces add up to 96 pixels, but the map follows for 86: the first 10 are used up
        // in telling a drag from a press.
        foreach (float way in (float[])[12, 20, 11, 21, 12, 20])
        {
            pointer.X += way;
            Hold(pointer.X, pointer.Y);
        }

        Assert.Equal(86 * tool.PixelToOrthographicSizeRatio, before - eye.Position.X, 0.001f);
        Window.Next.Buttons = 0;
        float last = float.MaxValue, glided = 0;
        // No step may be longer than the one before or go backwards, so the glide can only slow
        // down. Four seconds' worth of frames at sixty a second must bring it to an exact stop.
        for (int frame = 0; frame < 240; frame++)
        {
            float at = eye.Position.X;
            Loop.Step();
            float step = at - eye.Position.X;
            Assert.InRange(step, 0, last);
            last = step;
            glided += step;
        }

        Assert.InRange(glided / tool.PixelToOrthographicSizeRatio, 100, 250);
        Assert.Equal(0, last);
    }

    [Fact]
    public void A_hand_that_stops_before_letting_go_leaves_the_map_where_it_is()
    {
        Hold(600, 400);
        Hold(650, 400);
        Hold(700, 400);
        // Twelve frames of rest must wipe out the speed of the earlier pull. The comparison is
        // exact, so even a tiny glide would fail.
        for (int frame = 0; frame < 12; frame++) Hold(700, 400);
        Vector3 held = eye.Position;
        Window.Next.Buttons = 0;
        Loop.Advance(1);
        Assert.Equal(held, eye.Position);
    }

    [Fact]
    public void The_right_button_holds_the_map_where_the_left_one_may_not()
    {
        // DisableDrag stops the left button's drag but not that of the other buttons, which go
        // through MapHand.
        GestureMgr.Instance!.DisableDrag = true;
        for (int frame = 0; frame < 10; frame++) Hold(600 + frame * 20, 400);
        Assert.Equal(0, eye.Position.X);
        Window.Next.Buttons = 0;
        Loop.Step();
        for (int frame = 0; frame < 10; frame++) Hold(600 + frame * 20, 400, button: 2);
        float held = eye.Position.X;
        // Nine moves of 20 pixels make 180, and up to 30 may be lost before the drag starts. The
        // sign is negative because the camera goes left when the hand goes right.
        Assert.InRange(-held / tool.PixelToOrthographicSizeRatio, 150, 180);
        Window.Next.Buttons = 0;
        Loop.Advance(1);
        // At least half a unit of glide must follow the release, without passing the board's left
        // edge.
        Assert.InRange(eye.Position.X, -40, held - 0.5f);
    }

    [Fact]
    public void Nothing_jumps_at_the_edge()
    {
        // The view starts at the right edge and grows from 5 to 10 in half height. Its centre must
        // therefore move left as it widens, or it would show what lies beyond 40.
        eye.Position = tool.CorrectPosition(new(1000, 0, 0));
        tool.ScaleCamera(10, 0.25f);
        (float furthest, float farthestStep) = (0, 0);
        for (int frame = 0; frame < 90; frame++)
        {
            float at = eye.Position.X;
            Loop.Step();
            // The correction has to be spread over the zoom; a single catch-up at the end would
            // exceed one unit in a frame.
            farthestStep = MathF.Max(farthestStep, MathF.Abs(at - eye.Position.X));
            furthest = eye.Position.X + tool.CameraOrthoHalfWidth;
        }

        Assert.Equal(40, furthest, 0.001f);
        Assert.InRange(farthestStep, 0, 1);
    }

    [Fact]
    public void One_notch_is_plain_to_see_and_a_quick_turn_crosses_the_range()
    {
        // One notch counts as 60 pixels at half weight, converted to world units before the zoom
        // changes the size.
        float notch = 60 * tool.PixelToOrthographicSizeRatio * 0.5f;
        Turn(-1);
        Loop.Advance(1);
        Assert.Equal(5 + notch, tool.MapCamera.HalfHeight, 0.005f);
        for (int i = 0; i < 10; i++)
        {
            Turn(-1);
            Loop.Advance(0.05f);
        }

        Loop.Advance(1);
        // Ten quick notches must reach at least 8. The wheel may go past the 10 given to Init, up
        // to 11.2, and with the pointer where it is the view must not slide sideways.
        Assert.InRange(tool.MapCamera.HalfHeight, 8, 11.2f);
        Assert.Equal(0, eye.Position.X);
    }

    [Fact]
    public void Two_fingers_on_a_trackpad_zoom_without_a_jerk_and_land_softly_on_the_limit()
    {
        // Such a pad tells of its way in crumbs, now two in a frame and now none.
        float[] crumbs = [-0.05f, -0.2f, -0.3f, 0, -0.55f, -0.4f, -0.45f, 0, -0.7f, -0.35f, -0.3f, -0.3f, 0, -0.2f, -0.1f, -0.05f];
        // The size is noted after each frame so that the course of the zoom can be judged, not
        // just its end. One swipe adds up to 3.95 notches, so twelve are far more than the range
        // needs.
        List<float> sizes = [tool.MapCamera.HalfHeight];
        for (int swipe = 0; swipe < 12; swipe++)
        {
            foreach (float crumb in crumbs)
            {
                Turn(crumb);
                sizes.Add(tool.MapCamera.HalfHeight);
            }
        }

        for (int frame = 0; frame < 60; frame++)
        {
            Loop.Step();
            sizes.Add(tool.MapCamera.HalfHeight);
        }

        // Steps are relative to the current size. The view may grow by at most 3.5 percent in a
        // frame, never shrinks, and its rate changes by no more than 1.5 points between
        // neighbouring frames, even where a crumb is zero.
        float[] steps = [.. sizes.Zip(sizes.Skip(1), (a, b) => (b - a) / a)];
        Assert.All(steps, step => Assert.InRange(step, 0, 0.035f));
        Assert.All(steps.Zip(steps.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, -0.015f, 0.015f));
        Assert.Equal(11.2f, sizes[^1], 0.0001f);
        // The last step must be exactly zero: the approach to the limit has to end, not creep on
        // by ever smaller amounts.
        Assert.Equal(0, steps[^1]);
    }

    [Fact]
    public void A_map_at_rest_does_not_stir()
    {
        eye.Position = tool.CorrectPosition(new(1000, 1000, 0));
        Turn(-3);
        // Two seconds let the zoom and the correction at the corner finish. After that neither a
        // camera event nor the smallest change in place or size is allowed.
        Loop.Advance(2);
        int moves = 0;
        ScreenGestureTool.Event_CameraMove += _ => moves++;
        (Vector3 place, float size) = (eye.Position, tool.MapCamera.HalfHeight);
        Loop.Advance(1);
        Assert.Equal((0, place, size), (moves, eye.Position, tool.MapCamera.HalfHeight));
    }

    [Fact]
    public void The_map_stays_under_the_finger_whatever_the_window_does()
    {
        Hold(600, 400);
        Hold(640, 420);
        // The point is taken after the second Hold, when the drag has begun and its first
        // swallowed pixels no longer count.
        Vector3 held = tool.MapCamera.ScreenToWorld(new(640, 420, 0));
        Hold(700, 380);
        Assert.Equal(0, Vector3.Distance(held, tool.MapCamera.ScreenToWorld(new(700, 380, 0))), 0.001f);

        // A larger window counts its pixels from elsewhere.
        Vector3 before = eye.Position;
        (Window.Width, Window.Height) = (1920, 1080);
        Hold(700, 710);
        Assert.Equal(before, eye.Position);
    }

    [Fact]
    public void A_sign_on_the_map_is_not_clicked_by_the_finger_that_moves_them_both()
    {
        WidgetRect sign = Panel(ObjectLayer.UIInGame);
        int clicks = 0;
        sign.Object.Add<Button>().Clicked += () => clicks++;
        Loop.Step();

        Vector2 middle = new(Window.Width / 2, Window.Height / 2);
        Hold(middle.X, middle.Y);
        // The map and the sign move 140 pixels with the pointer, which is therefore still over the
        // sign on release. Having been a drag is what must prevent the click.
        for (int frame = 1; frame < 15; frame++) Hold(middle.X + frame * 10, middle.Y);
        Assert.True(sign.ContainsScreenPoint(Input.PointerPosition, tool.MapCamera));
        Window.Next.Buttons = 0;
        Loop.Advance(1);
        Assert.Equal(0, clicks);

        // The sign has moved on the screen, so its place is worked out anew. A press and release
        // without a way between them counts as a click.
        Vector3 there = tool.MapCamera.WorldToScreen(sign.Position);
        Hold(there.X, there.Y);
        Window.Next.Buttons = 0;
        Loop.Step();
        Assert.Equal(1, clicks);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(4)]
    public void A_sign_that_hides_a_thing_lets_every_button_pull_the_map(int button)
    {
        Panel(ObjectLayer.SpriteUI);
        // Also for somebody who takes his time.
        for (int frame = 0; frame < 45; frame++) Hold(Window.Width / 2, Window.Height / 2, button);
        // A long press of 45 frames comes first and must not use up the drag. Of the 200 pixels
        // that follow, at most 30 may be lost.
        for (int frame = 1; frame <= 10; frame++) Hold(Window.Width / 2 + frame * 20, Window.Height / 2, button);
        Assert.InRange(-eye.Position.X / tool.PixelToOrthographicSizeRatio, 170, 200);
    }

    [Fact]
    public void A_window_keeps_fingers_and_wheel_from_the_map()
    {
        Panel(ObjectLayer.UI);
        Vector2 middle = new(Window.Width / 2, Window.Height / 2);
        for (int frame = 0; frame < 20; frame++) Hold(middle.X + frame * 10, middle.Y);
        // Besides the unmoved camera, the gesture manager must not have begun an operation at all.
        Assert.Equal((0, FingerMgrOperation.None), (eye.Position.X, GestureMgr.Instance!.fingerMgrOperation));
        Window.Next.Buttons = 0;
        Window.Next.Pointer = middle;
        Loop.Step();
        Turn(-3);
        Loop.Advance(1);
        Assert.Equal((0, 5), (eye.Position.X, tool.MapCamera.HalfHeight));
        // Away from the panel the same wheel works again, which shows that the panel was what held
        // it back.
        Window.Next.Pointer = default;
        Turn(-1);
        Loop.Advance(1);
        Assert.True(tool.MapCamera.HalfHeight > 5);
    }

    [Fact]
    public void A_journey_over_the_last_board_ends_with_it()
    {
        tool.MoveCamera(new(20, 5, 0), 1);
        tool.ScaleCamera(8, 1);
        Loop.Advance(0.2f);
        // Both journeys have run for 0.2 of their second. Init must cancel them, or they would
        // overwrite the place and size set next; a journey started afterwards has to work as
        // usual.
        tool.Init(3, new(-40, -20, 80, 40), 10);
        (eye.Position, tool.MapCamera.HalfHeight) = (new(1, 2, -10), 6);
        Loop.Advance(1);
        Assert.Equal((new Vector3(1, 2, -10), 6), (eye.Position, tool.MapCamera.HalfHeight));
        tool.ScaleCamera(7, 0.2f);
        Loop.Advance(0.5f);
        Assert.Equal(7, tool.MapCamera.HalfHeight);
    }

    [Fact]
    public void Limits_that_contradict_each_other_stop_all_gestures()
    {
        // The smallest size, 9, is above the largest, 6. The tool warns that the orthographic
        // value is set wrongly and lets the drag below do nothing.
        tool.Init(9, new(-40, -20, 80, 40), 6);
        Hold(600, 400);
        Hold(700, 400);
        Hold(800, 400);
        Assert.Equal(0, eye.Position.X);
        Assert.Contains("Warning: Orthographic值设置错误", Console);
    }

    [Fact]
    public void Two_fingers_take_the_map_along()
    {
        Touch(500, 300);
        Vector3 middle = tool.MapCamera.ScreenToWorld(new(600, 300, 0));
        // Both fingers keep their distance of 200 pixels, so there is no zoom, and their middle
        // goes from (600,300) to (730,230). The world point beneath it must go along.
        for (int i = 1; i <= 10; i++) Touch(500 + i * 13, 300 - i * 7);
        Assert.Equal(0, Vector3.Distance(middle, tool.MapCamera.ScreenToWorld(new(730, 230, 0))), 0.001f);

        static void Touch(float x, float y)
        {
            Window.Next.Touches.Clear();
            Window.Next.Touches.AddRange([new(x, y), new(x + 200, y)]);
            Loop.Step();
        }
    }

    [Fact]
    public void Two_fingers_may_go_beyond_the_limits_until_they_lift()
    {
        // The fingers close from 600 to 60 pixels apart, which would ask for a far larger view
        // than allowed. It yields to at most 11.2 and springs back to exactly 10 after the lift.
        for (float spread = 300; spread > 20; spread -= 10)
        {
            Window.Next.Touches.Clear();
            Window.Next.Touches.AddRange([new(600 - spread, 400), new(600 + spread, 400)]);
            Loop.Step();
        }

        Assert.InRange(tool.MapCamera.HalfHeight, 10.1f, 11.2f);
        Window.Next.Touches.Clear();
        Loop.Advance(0.5f);
        Assert.Equal(10, tool.MapCamera.HalfHeight);
    }

    [Fact]
    public void The_map_comes_along_with_an_object_held_at_the_edge_and_stops_with_it()
    {
        // The object has the hand, not the map.
        GestureMgr.Instance!.DisableDrag = true;
        List<float> steps = [];
        // Five pixels from the right edge for 120 frames; the list holds how far the camera went
        // in each.
        for (int frame = 0; frame < 120; frame++) steps.Add(Carry(Window.Width - 5));
        // Over the first 31 frames the speed may rise by at most 0.1 units from one frame to the
        // next, so the map does not start with a jerk.
        Assert.Equal(0, steps[..30].Zip(steps[1..31]).Max(pair => pair.Second - pair.First), 0.1f);
        // A moment at the edge is not meant; whoever stays there gets on.
        Assert.InRange(steps[..20].Sum(), 0.1f, 1);
        Assert.InRange(steps.Sum(), 5, 12);
        // Back in the middle of the window the camera must stand still in that very frame, without
        // gliding on.
        Assert.Equal(0, Carry(Window.Width / 2));

        float Carry(float x)
        {
            float at = eye.Position.X;
            Hold(x, 300);
            // The world position is computed after the step, from the camera's current place, and
            // the request is repeated each frame as long as the object is held.
            tool.MoveCameraToIncludePosition(tool.MapCamera.ScreenToWorld(new(x, 300, 0)));
            return eye.Position.X - at;
        }
    }

    [Fact]
    public void The_view_goes_just_as_far_as_it_takes_to_see_something_whole()
    {
        SceneObject house = new("House");
        house.Add<Box>().Place = new(14, -1, 2, 2);
        new SceneObject("Chimney", house.Transform).Add<Box>().Place = new(15, 1, 1, 6);
        // A box without size must not count. Otherwise its place at -30 would stretch the area far
        // to the left.
        new SceneObject("Nothing", house.Transform).Add<Box>().Place = new(-30, 0, 0, 0);
        tool.MoveCameraToIncludePosition(house, 0.2f);
        Loop.Advance(1);
        // House and chimney together cover 14 to 16 across and -1 to 7 upwards. The view stops
        // when its right edge is at 16 and its upper edge at 7.
        Assert.Equal(16, eye.Position.X + tool.CameraOrthoHalfWidth, 0.001f);
        Assert.Equal(7, eye.Position.Y + tool.CameraOrthoHalfHeight, 0.001f);
    }

    [Fact]
    public void A_pull_beyond_the_edge_gives_way_a_little_and_back()
    {
        tool.MoveCamera(new(20, 0, 0), 1);
        // Five pulls of 5000 pixels give no more than 1.5 units beyond the edge at 40. Once the
        // pull ends, the view returns to it.
        for (int frame = 0; frame < 5; frame++) tool.OnDrag(new Vector2(-5000, 0));
        Assert.Equal(41.5f, eye.Position.X + tool.CameraOrthoHalfWidth, 0.001f);
        Loop.Advance(1);
        Assert.Equal(40, eye.Position.X + tool.CameraOrthoHalfWidth, 0.001f);

        // The journey that it broke off must not keep the fingers from the map.
        Hold(600, 400);
        for (int frame = 1; frame < 10; frame++) Hold(600 + frame * 20, 400);
        Assert.InRange(eye.Position.X + tool.CameraOrthoHalfWidth, 30, 39);
    }

    /// <summary>
    /// Gives a renderer whose bounds a test sets freely, without drawing anything.
    /// </summary>
    sealed class Box : Renderer
    {
        public Rect Place;

        public override Rect Bounds => Place;

        protected override void Draw(DrawBatch batch) { }
    }

    /// <summary>Two units wide and high, in the middle of the board.</summary>
    WidgetRect Panel(int layer)
    {
        // The canvas lies in the world and is seen by the map camera, so the panel moves on the
        // screen with the map. The layer decides how gestures treat it, and the final step lets it
        // take effect before input arrives.
        WidgetRect panel = (WidgetRect)new SceneObject("Panel", null, widget: true) { Layer = layer }.Transform;
        Canvas canvas = panel.Object.Add<Canvas>();
        (canvas.Mode, canvas.Camera) = (CanvasMode.World, tool.MapCamera);
        (panel.SizeDelta, panel.LocalPosition, panel.LocalScale) = (new(2, 2), default, Vector3.One);
        panel.Object.Add<Image>();
        Loop.Step();
        return panel;
    }

    static void Hold(float x, float y, int button = 1)
    {
        (Window.Next.Pointer, Window.Next.Buttons) = (new(x, y), button);
        Loop.Step();
    }

    static void Turn(float notches)
    {
        Window.Next.Wheel = notches;
        Loop.Step();
        // Reset after one step, or the wheel would go on turning in each later frame.
        Window.Next.Wheel = 0;
    }
}
