/*
 * Drives toggles, sliders, scroll lists, input fields, dropdowns and images with simulated
 * pointer, wheel and key input, then checks values, positions, events and the quads that were
 * drawn. Each test builds its widgets below Screen, whose middle is the origin of the coordinates.
 * A helper such as Press or Click acts at once, while input written to Window.Next takes effect in
 * the next Step. Several Press calls in a row without Release are one drag, so the order of these
 * calls is part of each case.
 */
using System.Numerics;
using Ravok.Engine;

namespace Ravok.EngineTests;

public sealed class WidgetTests : Stage
{
    [Fact]
    public void One_toggle_of_a_group_turns_the_others_off_with_their_events()
    {
        List<string> heard = [];
        ToggleGroup group = Screen.Object.Add<ToggleGroup>();
        // The toggles stand at x -100, 0 and 100, so a click at 100 meets the third one.
        Toggle[] tabs = [.. Enumerable.Range(0, 3).Select(i => Add<Toggle>($"{i}", Screen, i * 100 - 100))];
        foreach (Toggle tab in tabs)
        {
            tab.Group = group;
            tab.Checkmark = tab.Get<Image>();
            tab.Changed += on => heard.Add($"{tab.Name}{(on ? '+' : '-')}");
        }
        tabs[1].IsOn = true;
        tabs[1].IsOn = true;
        Click(100, 0);
        // A click on the toggle that is already on neither turns it off nor raises an event, just
        // as setting IsOn twice gave a single 1+.
        Click(100, 0);
        Assert.Equal("1+ 1- 2+", string.Join(' ', heard));
        Assert.Equal([tabs[2]], group.ActiveToggles);
        Assert.Equal([false, true], [tabs[1].Checkmark!.Enabled, tabs[2].Checkmark!.Enabled]);
        group.SetAllOff();
        Assert.Empty(group.ActiveToggles);

        // A window's copy has a group of its own.
        Screen.Object.Active = false;
        SceneObject copy = Scenes.Clone(Screen.Object);
        List<Toggle> copies = copy.AllBelow<Toggle>();
        // The copied toggles must point at the copied group: if they still held the first one, the
        // last assertion would find a toggle active there.
        copies[0].IsOn = true;
        copies[1].IsOn = true;
        Assert.Equal([copies[1]], copy.Get<ToggleGroup>()!.ActiveToggles);
        Assert.Empty(group.ActiveToggles);
    }

    [Fact]
    public void A_slider_clamps_steps_and_follows_the_finger()
    {
        Slider slider = Add<Slider>("slider", Screen, 0, 0, 200, 20);
        (slider.FillRect, slider.HandleRect) = (Widget("fill", slider.Transform, 0, 0, 0, 0), Add<Image>("handle", slider.Transform, 0, 0, 20, 30).Rect);
        List<float> heard = [];
        slider.Changed += v =>
        {
            heard.Add(v);
            // Setting the value inside its own event raises a nested event, so 4 is heard first
            // and 5 after it.
            if (v == 4) slider.Value = 5;
        };
        (slider.Max, slider.WholeNumbers) = (10, true);
        slider.Value = 3.4f;
        // 2.6 rounds to 3, which is the value already, so nothing is heard; 99 is later cut to the
        // maximum of 10.
        slider.Value = 2.6f;
        slider.Value = 4;
        slider.Value = 99;
        Assert.Equal([3, 4, 5, 10], heard);
        Assert.Equal((200, 100), (slider.FillRect.Width, slider.HandleRect.LocalPosition.X));

        // The track runs from -100 to 100, so -38 is (62 / 200) * 10 = 3.1 and rounds to 3. The
        // next point, 1, gives 5.05 and so 5; its y of 40 lies off the slider, but the finger is
        // still down and keeps hold.
        Press(-38, 0);
        Assert.Equal(3, slider.Value);
        Press(1, 40);
        Assert.Equal(5, slider.Value);
        Release();
        // Gripped beside its middle, the handle keeps its distance to the finger.
        Press(8, 0);
        Press(9, 0);
        Assert.Equal(5, slider.Value);
        Release();
        slider.Interactable = false;
        // At -80 the value would become 1 if the slider still listened.
        Click(-80, 0);
        Assert.Equal(5, slider.Value);
    }

    (ScrollView View, WidgetRect Content) List(float length, float width = 200)
    {
        // The view is 300 high and the content hangs from its top edge, so AnchoredPosition.Y is 0
        // at the top and grows as the list scrolls down. The row's middle is 50 below the
        // content's top, which is y 100 on the screen, where the tests press.
        ScrollView list = Add<ScrollView>("list", Screen, 0, 0, 200, 300);
        list.Object.Add<Viewport>();
        WidgetRect content = Widget("content", list.Transform, 0, 0, width, length);
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (new(0.5f, 1), new(0.5f, 1), new(0.5f, 1));
        list.Content = content;
        Add<Button>("row", content, 0, length / 2 - 50);
        Loop.Step();
        return (list, content);
    }

    [Fact]
    public void A_list_glides_after_a_flick_and_returns_from_beyond_its_end()
    {
        (ScrollView list, WidgetRect content) = List(3000);
        int clicks = 0, events = 0;
        list.Scrolled += _ => events++;
        content.GetChild(0).Object.Get<Button>()!.Clicked += () => clicks++;
        // The finger travels 75 in six frames, starting on the row's button. The content follows
        // by a little less, and the button must not count a click, because the press turned into a
        // drag.
        for (int i = 0; i < 6; i++) Press(0, 100 + i * 15);
        Release();
        float released = content.AnchoredPosition.Y;
        Assert.InRange(released, 60, 75);
        Loop.Advance(0.2f);
        Assert.InRange(content.AnchoredPosition.Y, released + 60, released + 400);
        Loop.Advance(4);
        float rest = content.AnchoredPosition.Y;
        int heard = events;
        // A further second proves the list is truly at rest: neither the position nor the count of
        // events may change.
        Loop.Advance(1);
        Assert.Equal((rest, heard, 0), (content.AnchoredPosition.Y, events, clicks));
        // 2700 is the content's 3000 less the view's 300, the whole way it can scroll; the
        // normalized position is 1 at the top and 0 at the end.
        Assert.Equal(1 - rest / 2700, list.NormalizedPosition.Y, 0.001f);

        // Pulled far beyond the top it follows reluctantly and springs back.
        content.AnchoredPosition = default;
        Press(0, 100);
        Press(0, 50);
        Press(0, -100);
        // The finger went down by 200, but beyond the end the content gives way by 150 at most.
        Assert.InRange(content.AnchoredPosition.Y, -150, -50);
        Loop.Advance(0.5f);
        Release();
        Loop.Advance(1);
        Assert.Equal(0, content.AnchoredPosition.Y, 0.01f);

        // A press stops a list at full speed; with both axes off a shaky click stays one.
        list.Velocity = new(0, 5000);
        Loop.Advance(0.1f);
        // At 5000 a second, 0.1 seconds would carry it 500; the lower bound leaves room for
        // slowing down.
        Assert.InRange(content.AnchoredPosition.Y, 300, 500);
        Click(0, 100);
        Assert.Equal(Vector2.Zero, list.Velocity);
        clicks = 0;
        (list.Horizontal, list.Vertical) = (false, false);
        // The content goes back to the top so that the row is under the pointer again. The 20
        // units of movement would be a drag if an axis were on.
        content.AnchoredPosition = default;
        Loop.Advance(1);
        Press(0, 100);
        Press(0, 120);
        Release();
        Assert.Equal((1, 0), (clicks, content.AnchoredPosition.Y));
    }

    [Fact]
    public void Where_code_puts_the_content_it_stays_and_the_list_tells_of_it()
    {
        (ScrollView list, WidgetRect content) = List(1000);
        List<float> heard = [];
        list.Scrolled += at => heard.Add(at.Y);
        content.AnchoredPosition = new(0, -80);
        Loop.Advance(1);
        // A position set by code is not pulled back although -80 lies beyond the top, and it is
        // told once, not once a frame.
        Assert.Equal((-80, 1), (content.AnchoredPosition.Y, heard.Count));
        list.NormalizedPosition = new(0, 0);
        // 1000 of content less 300 of view leaves 700 to scroll, so the normalized 0 is position
        // 700.
        Assert.Equal(700, content.AnchoredPosition.Y);
        Loop.Step();
        Assert.Equal(0, heard[^1]);

        content.AnchoredPosition = new(0, 600);
        Window.Next.Pointer = At(0, 0);
        Window.Next.Wheel = -10;
        Loop.Step();
        Loop.Advance(1);
        // Ten notches from 600 stop at the end, 700, instead of overshooting. The single notch
        // afterwards moves the list by one WheelStep, although Advance runs many frames.
        Assert.Equal(700, content.AnchoredPosition.Y, 0.01f);
        Window.Next.Wheel = 1;
        Loop.Advance(1);
        Assert.Equal(700 - list.WheelStep, content.AnchoredPosition.Y, 0.01f);

        Scrollbar bar = Add<Scrollbar>("bar", Screen, 300, 0, 20, 300);
        bar.HandleRect = Add<Image>("handle", bar.Transform, 0, 0, 0, 20).Rect;
        bar.HandleRect.Stretch();
        list.VerticalBar = bar;
        content.AnchoredPosition = new(0, 350);
        Loop.Step();
        // 350 of 700 is 0.5, and the view shows 300 of 1000, a part of 0.3.
        Assert.Equal((0.5f, 0.3f), (bar.Value, bar.Part));
        Press(300, 0);
        // The handle takes 0.3 of the 300 long bar, 90, which leaves 210 to move in. From the
        // middle, 105 upwards is exactly the rest of the way, so the list arrives at its top.
        Press(300, 105);
        Assert.Equal(0, content.AnchoredPosition.Y, 0.01f);
        Release();
    }

    [Fact]
    public void A_swipe_moves_a_list_however_few_frames_it_lasts()
    {
        // With one frame the inner loop does not run, and the whole movement arrives together with
        // the release; with twelve it comes in steps of 10.
        foreach (int frames in (int[])[1, 2, 12])
        {
            (ScrollView _, WidgetRect content) = List(3000);
            Press(0, -100);
            for (int i = 1; i < frames; i++)
            {
                Window.Next.Pointer = At(0, -100 + 120f * i / frames);
                Loop.Step(0.2f / frames);
            }

            (Window.Next.Pointer, Window.Next.Buttons) = (At(0, 20), 0);
            Loop.Step(0.2f / frames);
            // The finger moves 120 and the content 110 whatever the number of frames; the glide
            // that follows must not depend on it either.
            Assert.Equal(110, content.AnchoredPosition.Y, 1f);
            Loop.Advance(1);
            Assert.InRange(content.AnchoredPosition.Y, 200, 600);
            // The list is removed so that the next round's list alone answers the pointer.
            Screen.GetChild(0).Object.Destroy();
        }
    }

    [Fact]
    public void A_field_writes_selects_and_filters()
    {
        InputField field = Add<InputField>("field", Screen, 0, 0, 300, 50);
        List<string> changed = [], ended = [];
        field.Changed += changed.Add;
        field.EditEnded += ended.Add;
        field.Text = null!;
        field.Text = "code";
        field.Text = "code";
        // The field has no focus yet, so these characters are lost. Null and the repeated text
        // raise no event either, which leaves a single entry in the list.
        Type("lost");
        Assert.Equal(["code"], changed);

        Click(0, 0);
        Hit(Key.End);
        Type("村😀!");
        Assert.Equal("code村😀!", field.Text);
        Hit(Key.Left);
        // The emoji is two chars in the string, and one Backspace has to remove both, or half of a
        // surrogate pair would remain.
        Hit(Key.Backspace);
        Assert.Equal("code村!", field.Text);
        Hit(Key.Home);
        Hit(Key.Delete);
        // Delete took the c, and Shift with Right selects the o; after the copy, typing m replaces
        // the selection, which makes mde.
        Hit(Key.Right, Key.LeftShift);
        Hit(Key.LeftControl, Key.C);
        Type("m");
        Assert.Equal(("mde村!", "o"), (field.Text, Window.Clipboard));
        Hit(Key.LeftControl, Key.A);
        Hit(Key.LeftControl, Key.X);
        Assert.Equal("", field.Text);

        // The filter sees single units, may replace or refuse them, and may even empty the field; code passes it by.
        field.CharacterLimit = 4;
        field.Filter = (text, index, c) =>
        {
            if (c == '!') field.Text = "";
            // Returning '\0' refuses a character, and any other result is written in place of the
            // typed one.
            return c is ' ' or '!' ? '\0' : char.ToUpperInvariant(c);
        };
        Window.Clipboard = "a b\nc d e";
        Hit(Key.LeftControl, Key.V);
        // The filter refuses the spaces, the line break does not get in, and the limit of 4 cuts
        // off the e.
        Assert.Equal("ABCD", field.Text);
        // The field is full, yet the filter is still asked about the exclamation mark and empties
        // the text. The x must then go in at the start of the empty field, not at the old caret.
        Type("!x");
        Assert.Equal("X", field.Text);
        field.Text = "a b c";
        // Text set by code keeps its spaces and small letters, but the limit still cuts it to four
        // characters.
        Assert.Equal("a b ", field.Text);

        // All in one slow frame, in order.
        (field.CharacterLimit, field.Filter, field.Text) = (0, null, "");
        Window.Next.Strokes.AddRange([new(Key.None, "ab"), new(Key.Backspace), new(Key.None, "c"), new(Key.Home), new(Key.None, "d")]);
        Loop.Step();
        // ab loses its b, c follows the a, and after Home the d goes to the front. The caret stays
        // behind the d for the next case.
        Assert.Equal("dac", field.Text);

        // Ctrl that comes down in the same frame makes no commands of what was typed before it.
        Window.Next.Keys = 1ul << (int)Key.LeftControl;
        Window.Next.Strokes.AddRange([new(Key.None, "o r"), new(Key.Backspace), new(Key.A, "a"), new(Key.LeftControl)]);
        Loop.Step();
        Window.Next.Keys = 0;
        // The text grows to do rac, loses the r, and takes the a as a letter. Judged by the keys
        // held at the end of the frame, that stroke would be Ctrl+A and select everything.
        Assert.Equal("do aac", field.Text);

        Hit(Key.Enter);
        Assert.Equal(["do aac"], ended);
        Assert.False(field.IsFocused);
    }

    [Fact]
    public void A_press_elsewhere_ends_editing_before_its_click()
    {
        List<string> order = [];
        InputField field = Add<InputField>("field", Screen, 0, 0, 300, 50);
        field.IntegerOnly = true;
        Button ok = Add<Button>("ok", Screen, 0, 200);
        field.EditEnded += text => order.Add(text);
        ok.Clicked += () => order.Add("click");
        Click(0, 0);
        Type("-1x2-");
        Assert.Same(field, InputField.Focused);
        Press(0, 200);
        // A minus is taken only at the front and the x is dropped. Editing ends when the button is
        // pressed, so the button's click handler, which runs on release, already finds the entry
        // finished.
        Assert.Equal(["-12"], order);
        Release();
        Assert.Equal(["-12", "click"], order);

        field.Focus();
        field.Object.Active = false;
        // Switching the focused field off ends its editing too, which adds the third entry, and it
        // leaves nothing selected.
        Assert.Equal(3, order.Count);
        Assert.Null(PointerRouter.Selected);
    }

    [Fact]
    public void A_dropdown_opens_over_everything_and_keeps_its_value()
    {
        Dropdown choice = Add<Dropdown>("choice", Screen, 0, 100, 200, 40);
        List<int> heard = [];
        choice.Changed += heard.Add;
        choice.AddOptions(["a", "b", "c"]);
        Add<Image>("window", NewCanvas("Window", 300), 0, 0, 100, 400).Transform.SetAsFirstSibling();
        choice.Rect.AnchoredPosition = new(200, 100);
        Click(200, 100);
        Assert.True(choice.IsOpen);
        // The sum comes to y 4, which is 96 below the dropdown's middle (the first 20 is half its
        // height), and hits the second option.
        Click(200, 100 - 20 - 4 - 6 - 44 - 22);
        Assert.Equal((false, 1), (choice.IsOpen, choice.Value));
        choice.SetOptions(["x", "y", "z"]);
        choice.SetOptions(["x"]);
        // The first SetOptions keeps value 1 without an event, as three options still contain it.
        // With one option left, 1 is out of range, so the value falls to 0 and is told.
        Assert.Equal([1, 0], heard);
        Click(200, 100);
        // A click beside the open list closes it and chooses nothing.
        Click(-500, -300);
        Assert.Equal((false, 0), (choice.IsOpen, choice.Value));
    }

    [Theory]
    [InlineData(ImageMode.Simple, FillMethod.Horizontal, 1, 10_000)]
    [InlineData(ImageMode.Filled, FillMethod.Horizontal, 0.3f, 3_000)]
    [InlineData(ImageMode.Filled, FillMethod.Vertical, 0.3f, 3_000)]
    [InlineData(ImageMode.Filled, FillMethod.Radial90, 0.5f, 5_000)]
    [InlineData(ImageMode.Filled, FillMethod.Radial180, 0.25f, 2_500)]
    [InlineData(ImageMode.Filled, FillMethod.Radial360, 0.125f, 1_250)]
    [InlineData(ImageMode.Filled, FillMethod.Radial360, 0.875f, 8_750)]
    public void A_filled_picture_covers_its_share_from_every_side(ImageMode mode, FillMethod method, float amount, float area)
    {
        // The image measures 100 by 100, so each expected area is the fill amount times 10,000.
        // All four origins and both directions are tried for every method, and the share must be
        // the same each time.
        Image image = Add<Image>("image", Screen);
        (image.Mode, image.FillMethod, image.FillAmount) = (mode, method, amount);
        for (int origin = 0; origin < 4; origin++)
            foreach (bool clockwise in new[] { true, false })
            {
                (image.FillOrigin, image.FillClockwise) = (origin, clockwise);
                Loop.Step();
                Assert.Equal(area, Paper.Area, 1f);
            }
        image.FillAmount = 7;
        Assert.Equal(1, image.FillAmount);
    }

    [Fact]
    public void A_picture_fits_into_its_rectangle_or_covers_it_without_being_stretched()
    {
        Image image = Add<Image>("image", Screen);
        image.Sprite = new() { Texture = Texture.White, TextureRect = new(0, 0, 40, 20) };
        image.KeepAspect = true;
        Loop.Step();
        // The 40 by 20 sprite grows by the smaller factor, 100 / 40 = 2.5, to 100 by 50. Cover
        // takes the larger one, 100 / 20 = 5, and gets 200 by 100, reaching beyond the sides.
        Assert.Equal(new(-50, -25, 100, 50), Paper.Quads[^1]);
        (image.KeepAspect, image.Cover) = (false, true);
        Loop.Step();
        Assert.Equal(new(-100, -50, 200, 100), Paper.Quads[^1]);
    }
}
