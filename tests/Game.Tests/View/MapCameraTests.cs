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
        hand.Add<GestureRecognizer>().MouseButtons = 6;
        tool = ScreenGestureTool.Instance;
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
        foreach (float way in (float[])[12, 20, 11, 21, 12, 20])
        {
            pointer.X += way;
            Hold(pointer.X, pointer.Y);
        }

        Assert.Equal(84 * tool.PixelToOrthographicSizeRatio, before - eye.Position.X, 0.001f);
        Window.Next.Buttons = 0;
        float last = float.MaxValue, glided = 0;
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
        for (int frame = 0; frame < 12; frame++) Hold(700, 400);
        Vector3 held = eye.Position;
        Window.Next.Buttons = 0;
        Loop.Advance(1);
        Assert.Equal(held, eye.Position);
    }

    [Fact]
    public void The_right_button_holds_the_map_where_the_left_one_may_not()
    {
        GestureMgr.Instance!.DisableDrag = true;
        for (int frame = 0; frame < 10; frame++) Hold(600 + frame * 20, 400);
        Assert.Equal(0, eye.Position.X);
        Window.Next.Buttons = 0;
        Loop.Step();
        for (int frame = 0; frame < 10; frame++) Hold(600 + frame * 20, 400, button: 2);
        float held = eye.Position.X;
        Assert.InRange(-held / tool.PixelToOrthographicSizeRatio, 150, 180);
        Window.Next.Buttons = 0;
        Loop.Advance(1);
        Assert.InRange(eye.Position.X, -40, held - 0.5f);
    }

    [Fact]
    public void Nothing_jumps_at_the_edge()
    {
        eye.Position = tool.CorrectPosition(new(1000, 0, 0));
        tool.ScaleCamera(10, 0.25f);
        (float furthest, float farthestStep) = (0, 0);
        for (int frame = 0; frame < 90; frame++)
        {
            float at = eye.Position.X;
            Loop.Step();
            farthestStep = MathF.Max(farthestStep, MathF.Abs(at - eye.Position.X));
            furthest = eye.Position.X + tool.CameraOrthoHalfWidth;
        }

        Assert.Equal(40, furthest, 0.001f);
        Assert.InRange(farthestStep, 0, 1);
    }

    [Fact]
    public void One_notch_is_a_nuance_and_a_quick_turn_crosses_the_range()
    {
        float notch = 15 * tool.PixelToOrthographicSizeRatio * 0.5f;
        Turn(-1);
        Loop.Advance(1);
        Assert.Equal(5 + notch, tool.MapCamera.HalfHeight, 0.005f);
        for (int i = 0; i < 10; i++)
        {
            Turn(-1);
            Loop.Advance(0.05f);
        }

        Loop.Advance(1);
        Assert.InRange(tool.MapCamera.HalfHeight, 8, 11.2f);
        Assert.Equal(0, eye.Position.X);
    }

    [Fact]
    public void Limits_that_contradict_each_other_stop_all_gestures()
    {
        tool.Init(9, new(-40, -20, 80, 40), 6);
        Hold(600, 400);
        Hold(700, 400);
        Hold(800, 400);
        Assert.Equal(0, eye.Position.X);
        Assert.Contains("Warning: Orthographic值设置错误", Console);
    }

    [Fact]
    public void Two_fingers_may_go_beyond_the_limits_until_they_lift()
    {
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
        List<float> steps = [];
        for (int frame = 0; frame < 40; frame++) steps.Add(Carry(Window.Width - 5));
        Assert.Equal(0, steps[..30].Zip(steps[1..31]).Max(pair => pair.Second - pair.First), 0.1f);
        Assert.InRange(steps.Sum(), 4, 40);
        Assert.Equal(0, Carry(Window.Width / 2));

        float Carry(float x)
        {
            float at = eye.Position.X;
            Hold(x, 300);
            tool.MoveCameraToIncludePosition(tool.MapCamera.ScreenToWorld(new(x, 300, 0)));
            return eye.Position.X - at;
        }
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
        Window.Next.Wheel = 0;
    }
}
