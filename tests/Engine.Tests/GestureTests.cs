/*
 * Drives the gesture recogniser with simulated mouse, touch and wheel input and checks what its
 * listener hears. Ear sits on the same object as the recogniser and logs each event twice: as text
 * for the order and as a GestureEvent for the details. Press, Release and Touch feed the input
 * that the recogniser turns into events.
 */
using System.Numerics;
using Ravok.Engine;

namespace Ravok.EngineTests;

public sealed class GestureTests : Stage
{
    sealed class Ear : Component, IGestureListener
    {
        public readonly List<GestureEvent> Events = [];
        readonly List<string> heard = [];

        void Note(string what, GestureEvent e)
        {
            Events.Add(e);
            heard.Add(e.Phase == GesturePhase.None ? what : $"{what}-{e.Phase}".ToLowerInvariant());
        }

        /// <summary>
        /// Returns the log and empties it, so each call covers only what came since the last one.
        /// Events keeps growing, which is why tests index it from the end.
        /// </summary>
        public string Heard()
        {
            string all = string.Join(' ', heard);
            heard.Clear();
            return all;
        }

        public void OnFingerDown(GestureEvent e) => Note("down", e);
        public void OnFingerUp(GestureEvent e) => Note("up", e);
        public void OnDrag(GestureEvent e) => Note("drag", e);
        public void OnTap(GestureEvent e) => Note("tap", e);
        public void OnLongPress(GestureEvent e) => Note("long", e);
        public void OnPinch(GestureEvent e) => Note("pinch", e);
    }

    readonly Ear ear;
    readonly GestureRecognizer recognizer;

    public GestureTests()
    {
        SceneObject o = new("Gestures");
        recognizer = o.Add<GestureRecognizer>();
        ear = o.Add<Ear>();
        recognizer.Camera = new SceneObject("MapCamera").Add<Camera>();
    }

    [Fact]
    public void Taps_and_long_presses_stay_within_ten_pixels()
    {
        SceneObject egg = new("egg") { Layer = ObjectLayer.MapObject };
        egg.Add<BoxCollider>();
        Button button = Add<Button>("button", Screen);
        string order = "";
        button.Clicked += () => order += ear.Heard() + " click";
        Clock.TimeScale = 2;
        Press(0, 0);
        Press(0, 8);
        Release();
        // The finger's events are over before the widget under it hears of its click.
        Assert.Equal("down tap up click", order);
        // Two frames of 1/60 s at a time scale of 2 give about 0.067, so Elapsed runs on scaled
        // time.
        Assert.Equal((2 / 60f * 2, egg), (ear.Events[1].Elapsed, ear.Events[1].Selection), Close);

        button.Clicked = null;
        recognizer.IgnoreMask = 1 << ObjectLayer.MapObject;
        Press(0, 0);
        Assert.Null(ear.Events[^1].Selection);
        // Resting for 0.6 s brings the long press. Moving on afterwards still starts a drag, and
        // the release no longer counts as a tap.
        Loop.Advance(0.6f);
        Press(0, 30);
        Release();
        Assert.Equal("down long drag-started drag-ended up", ear.Heard());

        static bool Close((float Time, SceneObject? Object) a, (float Time, SceneObject? Object) b) =>
            MathF.Abs(a.Time - b.Time) < 0.001f && a.Object == b.Object;
    }

    [Fact]
    public void A_drag_reports_every_frame_and_ends_with_its_last_movement()
    {
        Press(0, 0);
        Press(20, 0);
        Press(20, 0);
        Press(50, 0);
        Release();
        Assert.Equal("down drag-started drag-updated drag-updated drag-ended up", ear.Heard());
        // The first 10 pixels are used up before a drag starts, so a move of 20 reports 10. The
        // end repeats the last movement of 30, while TotalMove counts the full 50.
        Assert.Equal(new float[] { 10, 0, 30, 30 }, ear.Events.Skip(1).Take(4).Select(e => e.Delta.X));
        Assert.Equal(50, ear.Events[4].TotalMove.X);

        // It rested before it was let go: no flick.
        Press(0, 0);
        Press(20, 0);
        Press(20, 0);
        Release();
        Assert.Equal(0, ear.Events[^2].Delta.X);

        // The system lets go of the button when another window comes to the front.
        ear.Heard();
        Press(0, 0);
        Window.IsFocused = false;
        Release();
        Window.IsFocused = true;
        Assert.Equal("down drag-ended up", ear.Heard());
        // The first value belongs to the earlier drag that ended normally, the second to the one
        // cut off by the lost focus.
        Assert.Equal([false, true], ear.Events.Where(e => e.Phase == GesturePhase.Ended).TakeLast(2).Select(e => e.IsBrokenOff));
    }

    [Fact]
    public void Two_fingers_pinch_and_the_wheel_turns_in_tenths()
    {
        Touch(new Vector2(100, 100));
        Touch(new Vector2(130, 100));
        Touch(new Vector2(130, 100), new Vector2(230, 100));
        Assert.Equal((TouchPhase.Resting, TouchPhase.Began), (Input.PhaseOf(0), Input.PhaseOf(1)));
        Touch(new Vector2(120, 110), new Vector2(240, 110));
        Touch(new Vector2(120, 110));
        // The finger left over from the pinch moves 70 pixels, yet no drag may follow: only its up
        // is expected.
        Touch(new Vector2(190, 110));
        Touch();
        Assert.Equal("down drag-started drag-updated down drag-ended pinch-started pinch-updated up pinch-ended up", ear.Heard());
        GestureEvent spread = ear.Events.Find(e => e is { Phase: GesturePhase.Updated, PinchDelta: not 0 });
        // The fingers go from 100 to 120 apart, and their centre from (180, 100) to (180, 110).
        Assert.Equal((20, new Vector2(0, 10), new Vector2(180, 110)), (spread.PinchDelta, spread.Delta, spread.Position));

        Window.Next.Wheel = -2;
        Loop.Step();
        // A wheel movement counts for one step only; the next one reads 0.
        Assert.Equal(-0.2f, Input.Wheel);
        Loop.Step();
        Assert.Equal(0, Input.Wheel);

        void Touch(params Vector2[] points)
        {
            Window.Next.Touches.Clear();
            Window.Next.Touches.AddRange(points);
            Loop.Step();
        }
    }

    [Fact]
    public void Mouse_buttons_count_as_fingers_where_the_recogniser_says_so()
    {
        Window.Next.Buttons = 2;
        Loop.Step();
        Assert.Equal("", ear.Heard());
        recognizer.MouseButtons = 7;
        Loop.Step();
        // The value 2 is bit 1, hence finger 1. The button was already held when the mask 7 let it
        // in, and still reports its down.
        Assert.Equal(("down", 1), (ear.Heard(), ear.Events[^1].Finger));
    }
}
