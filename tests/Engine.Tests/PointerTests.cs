/*
 * Checks how presses, hovers, drags, gestures and clicks from code reach components on the scene.
 * A test lays out widgets, moves the simulated pointer with Press, Point, Release or Click, and
 * compares what Heard returns with a line of "name.event" words, so the order of the calls is
 * checked along with the receivers. Ear and its subclasses write to one static list; the
 * constructor empties it and so does reading it through Heard, which means an assertion sees what
 * has come since the last read. The picking test works without the pointer and asks Picking which
 * collider lies in front.
 */
using System.Numerics;
using Ravok.Engine;

namespace Ravok.EngineTests;

public sealed class PointerTests : Stage
{
    /// <summary>Writes down what reaches it.</summary>
    class Ear : Component, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit
    {
        /// <summary>
        /// Shared by Ear and its subclasses, so calls to different objects keep their true order.
        /// xUnit runs the tests of one class one after another, so they do not mix here.
        /// </summary>
        public static readonly List<string> Heard = [];

        protected void Note(string what) => Heard.Add($"{Name}.{what}");

        public void OnPointerDown(PointerEvent e) => Note("down");
        public void OnPointerUp(PointerEvent e) => Note("up");
        public void OnPointerClick(PointerEvent e) => Note("click");
        public void OnPointerEnter(PointerEvent e) => Note("enter");
        public void OnPointerExit(PointerEvent e) => Note("exit");
    }

    sealed class DragEar : Ear, IBeginDrag, IDrag, IEndDrag
    {
        /// <summary>
        /// Passes a drag on: the begin handler puts it into the event's DragObject, whereupon this
        /// object hears the end of its drag and the named one hears a begin.
        /// </summary>
        public SceneObject? HandsTo;

        public void OnBeginDrag(PointerEvent e)
        {
            Note("begin");
            if (HandsTo is not null) e.DragObject = HandsTo;
        }

        public void OnDrag(PointerEvent e) => Note("drag");
        public void OnEndDrag(PointerEvent e) => Note("end");
    }

    static string Heard()
    {
        string all = string.Join(' ', Ear.Heard);
        Ear.Heard.Clear();
        return all;
    }

    public PointerTests() => Ear.Heard.Clear();

    [Fact]
    public void The_widget_on_top_decides_and_the_nearest_handler_above_it_hears()
    {
        // The panel spans x -200 to 200 and carries the button at 100. Neither image handles the
        // pointer: the icon's events go up to its button, while the cover, over x -200 to -100 and
        // no child of the panel, stops them.
        Ear panel = Add<Ear>("panel", Screen, 0, 0, 400, 400), button = Add<Ear>("button", panel.Transform, 100, 0);
        Add<Image>("icon", button.Transform);
        Add<Image>("cover", Screen, -150, 0, 100, 400);
        Point(100, 0);
        Assert.Equal("button.enter panel.enter", Heard());
        Click(100, 0);
        Assert.Equal("button.down button.up button.click", Heard());
        Click(0, 100);
        Assert.Equal("button.exit panel.down panel.up panel.click", Heard());
        Click(-150, 0);
        Assert.Equal("panel.exit", Heard());

        // Down on one and up on another is no click; a disabled handler lets its parent hear.
        Press(100, 0);
        // Set without a step of the loop, so the move and the release arrive together. The exit is
        // told before the up, and no click follows.
        Window.Next.Pointer = At(0, 5);
        Release();
        Assert.Equal("button.enter panel.enter button.down button.exit button.up", Heard());
        button.Enabled = false;
        Click(100, 0);
        Assert.Equal("panel.down panel.up panel.click", Heard());
    }

    [Fact]
    public void A_drag_cancels_the_click_goes_on_anywhere_and_can_be_handed_on()
    {
        DragEar list = Add<DragEar>("list", Screen, 0, 0, 400, 400);
        Ear row = Add<Ear>("row", list.Transform);
        Press(0, 0);
        // Nine units of movement still allow a click; the eleven further down make a drag.
        Press(0, 9);
        Window.Next.Pointer = At(0, 4);
        Release();
        Assert.Equal("row.enter list.enter row.down row.up row.click", Heard());
        Press(0, 0);
        Press(0, 11);
        Press(600, 300);
        Release();
        // The row gets its up as soon as the drag begins, and no click comes after it. At (600,
        // 300) the pointer has left both widgets, yet the list goes on hearing the drag.
        Assert.Equal("row.down row.up list.begin list.drag row.exit list.exit list.drag list.end", Heard());

        DragEar outer = Add<DragEar>("outer", Screen, 0, 0, 10, 10);
        // Behind the list, so the press still lands on the row and outer gets the drag by being
        // handed it.
        outer.Transform.SetAsFirstSibling();
        list.HandsTo = outer.Object;
        Press(0, 0);
        Press(0, 20);
        Release();
        Assert.Equal("row.enter list.enter row.down row.up list.begin list.end outer.begin outer.drag outer.end", Heard());
        Assert.NotNull(row);
    }

    [Fact]
    public void Only_the_first_finger_counts_and_nothing_without_focus()
    {
        Add<Ear>("left", Screen, -200, 0);
        Add<Ear>("right", Screen, 200, 0);
        Window.Next.Touches.AddRange([At(-200, 0), At(200, 0)]);
        Loop.Step();
        Window.Next.Touches.Clear();
        Loop.Step();
        Assert.DoesNotContain("right", Heard());

        Press(200, 0);
        Heard();
        // Losing the focus ends the press with an up but no click, so nothing stays held; the
        // return of the focus adds nothing.
        Window.IsFocused = false;
        Release();
        Assert.Equal("right.up", Heard());
        Window.IsFocused = true;
        Loop.Step();
        Assert.Equal("", Heard());
    }

    [Fact]
    public void A_click_from_code_fails_on_a_covered_button()
    {
        int clicks = 0;
        Button button = Add<Button>("button", Screen);
        button.Clicked += () => clicks++;
        Add<Image>("icon", button.Transform).Color = Color.Red;
        Assert.True(PointerRouter.Click(button.Object));
        // At 75 with a width of 200 it spans x -25 to 175. The button's middle is hidden, but its
        // left part is free, and that is enough for the click.
        Image cover = Add<Image>("cover", Screen, 75, 0, 200, 200);
        Assert.True(PointerRouter.Click(button.Object));
        cover.Rect.AnchoredPosition = default;
        Assert.False(PointerRouter.Click(button.Object));
        cover.Object.Active = false;
        button.Object.Active = false;
        Assert.False(PointerRouter.Click(button.Object));
        button.Object.Active = true;
        button.Rect.AnchoredPosition = new(5000, 0);
        Assert.False(PointerRouter.Click(button.Object));
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void Listeners_run_in_order_may_leave_and_do_not_silence_each_other()
    {
        List<string> heard = [];
        Button button = Add<Button>("button", Screen);
        // Declared before it is assigned because the lambda has to name itself in order to leave
        // the event.
        Action first = null!;
        first = () =>
        {
            heard.Add("first");
            button.Clicked -= first;
        };
        button.Clicked += first;
        button.Clicked += () => throw new InvalidOperationException("expected");
        button.Clicked += () => heard.Add("last");
        Click(0, 0);
        Click(0, 0);
        Assert.Equal(["first", "last", "last"], heard);
        Assert.Equal(2, Console.Forget("expected"));

        // A switched-off button goes on swallowing presses.
        Ear below = Add<Ear>("below", Screen, 0, 0, 300, 300);
        // Behind the button, where it would hear whatever the button let through. It gets nothing,
        // not even an enter, whether the button or the group around it is switched off.
        below.Transform.SetAsFirstSibling();
        Heard();
        button.Interactable = false;
        Click(0, 0);
        button.Interactable = true;
        WidgetGroup group = Screen.Object.Add<WidgetGroup>();
        group.Interactable = false;
        Click(0, 0);
        Assert.Equal((3, ""), (heard.Count, Heard()));
    }

    [Fact]
    public void No_click_hits_what_has_moved_up_under_the_pointer()
    {
        int taken = 0;
        Button row = Add<Button>("row", Widget("list", Screen, 0, 0, 400, 400));
        row.Clicked += () =>
        {
            taken++;
            // Tells the router that what lies below the list has changed places. The click that
            // follows at once is dropped, and that uses the block up, so the third click counts
            // again.
            PointerRouter.MoveOn(row.Transform.Parent!.Object);
        };
        Click(0, 0);
        Click(0, 0);
        Assert.Equal(1, taken);
        Click(0, 0);
        Assert.Equal(2, taken);

        // The rows move while the button is down: somebody else has taken one.
        Loop.Advance(1);
        Press(0, 0);
        // Falls between down and up, so the row under the pointer at the release need not be the
        // one that was pressed.
        PointerRouter.MoveOn(row.Transform.Parent!.Object);
        Release();
        Assert.Equal(2, taken);
        Click(0, 0);
        Assert.Equal(3, taken);

        // They move because the same press has ended what was being written elsewhere.
        InputField search = Add<InputField>("search", Screen, 0, 300);
        search.EditEnded += _ => PointerRouter.MoveOn(row.Transform.Parent!.Object);
        search.Focus();
        // Lets the block set by the last click lapse. The one that drops the next click then comes
        // from EditEnded, when the press ends the editing.
        Loop.Advance(1);
        Click(0, 0);
        Assert.Equal(3, taken);
        Click(0, 0);
        Assert.Equal(4, taken);
    }

    [Fact]
    public void The_second_half_of_a_double_click_acts_on_nothing_that_has_only_just_come_into_its_place()
    {
        Ear behind = Add<Ear>("behind", Screen), window = Add<Ear>("window", Screen, 0, 0, 300, 300), next = Add<Ear>("next", Screen);
        SceneObject board = new("board");
        board.Add<GestureRecognizer>();
        board.Add<Finger>();

        // The window closes, or another takes its place: neither what lies behind nor what comes has been meant, the board included. The third click is.
        foreach (SceneObject? there in (SceneObject?[])[behind.Object, next.Object, null])
        {
            Show(window.Object);
            Click(0, 0);
            Show(there);
            // Also when the picture has stood still meanwhile.
            if (there is null) Loop.Step(2);
            Assert.Equal("", AfterClick());
            string click = there is null ? "board.touch board.tap board.lift"
                : $"board.touch {there.Name}.down board.tap board.lift {there.Name}.up {there.Name}.click";
            Assert.Equal(click, AfterClick());
            Loop.Advance(1);
        }

        // Whoever taps away at the board means none of the taps that fall on what they have opened, until he has had time to notice.
        const string windowClick = "board.touch window.down board.tap board.lift window.up window.click";
        Click(0, 0);
        Show(window.Object);
        // Taps 0.2 seconds apart, and a dropped one does not use up the block here. The sixth
        // keeps the same rhythm but comes about a second after the window, and gets through.
        for (int i = 0; i < 5; i++)
        {
            Assert.Equal("", AfterClick());
            Loop.Advance(0.2f);
        }

        Assert.Equal(windowClick, AfterClick());

        // What nobody may hit by chance takes none of the taps at a button, however many there are, but the first click of a calm hand.
        Show(behind.Object);
        Loop.Advance(1);
        Click(0, 0);
        Show(window.Object);
        PointerRouter.HasRisen(window.Object);
        for (int i = 0; i < 9; i++)
        {
            Assert.Equal("", AfterClick());
            // Gaps of 0.2 and 0.35 seconds in turn put the ninth tap more than two seconds after
            // the window, and it is still dropped: for a risen window the pause counts, not the
            // time since it came. The last gap, 0.2 + 0.4, is long enough.
            Loop.Advance(i % 2 == 0 ? 0.2f : 0.35f);
        }

        Loop.Advance(0.4f);
        Assert.Equal(windowClick, AfterClick());

        // Where it comes up by itself, it takes no click that comes at once either, but the next one and those beside.
        foreach ((float seconds, float x, string heard) in ((float, float, string)[])[(0.3f, 0, ""), (0.3f, 20, windowClick), (0.6f, 0, windowClick)])
        {
            Loop.Advance(2);
            PointerRouter.HasRisen(window.Object);
            Loop.Advance(seconds);
            Assert.Equal(heard, AfterClick(x));
            Loop.Advance(0.4f);
            Assert.Equal(windowClick, AfterClick(x));
            // Brings the pointer back before the next round, so that the window rises with it at 0
            // and 20 is truly beside it.
            Point(0, 0);
        }

        // A button that asks the next question.
        PointerRouter.MoveOn(window.Object);
        Assert.Equal("", AfterClick());

        // Whoever waits, or clicks elsewhere, has seen what is there.
        foreach ((float seconds, float x) in ((float, float)[])[(0.4f, 0), (0, 40)])
        {
            Loop.Advance(1);
            Click(0, 0);
            PointerRouter.MoveOn(window.Object);
            Loop.Advance(seconds);
            Assert.Equal(windowClick, AfterClick(x));
        }

        // On the board the second half counts where the first has hit, unless the map has moved under the pointer.
        Show(null);
        Camera map = new SceneObject("MapCamera").Add<Camera>();
        board.Get<GestureRecognizer>()!.Camera = map;
        Loop.Advance(1);
        const string tap = "board.touch board.tap board.lift";
        Assert.Equal((tap, tap), (AfterClick(), AfterClick()));
        Heard();
        for (int x = 0; x < 60; x += 12)
        {
            // A hand that goes on slowly while it taps.
            Press(x, 0);
            Point(x + 5, 0);
            Release();
            Assert.Equal(tap, Heard());
        }

        Assert.Equal(tap, AfterClick(60));
        // The pointer stays at 60 while the board shifts beneath it, so the next tap would hit
        // another spot and is dropped.
        map.Transform.Position += new Vector3(map.HalfHeight / 4, 0, 0);
        Assert.Equal(("", tap), (AfterClick(60), AfterClick(60)));

        void Show(SceneObject? shown)
        {
            foreach (Ear one in (Ear[])[behind, window, next]) one.Object.Active = one.Object == shown;
        }

        // The pointer moves first and the list is emptied afterwards, so enters and exits caused
        // by the move stay out of the result.
        string AfterClick(float x = 0)
        {
            Point(x, 0);
            Heard();
            Click(x, 0);
            return Heard();
        }
    }

    [Fact]
    public void A_click_from_code_leaves_alone_what_the_hand_holds()
    {
        Ear held = Add<Ear>("held", Screen), other = Add<Ear>("other", Screen, 200, 0);
        Press(0, 0);
        // Has its own down, up and click and leaves the press in progress alone, so held still
        // gets its click on release.
        PointerRouter.Click(other.Object);
        Release();
        Assert.Equal("held.enter held.down other.down other.up other.click held.up held.click", Heard());
        Assert.NotNull(held);
    }

    sealed class Finger : Ear, IGestureListener
    {
        public void OnFingerDown(GestureEvent e) => Note("touch");
        public void OnFingerUp(GestureEvent e) => Note("lift");
        public void OnTap(GestureEvent e) => Note("tap");
        public void OnLongPress(GestureEvent e) => Note("long");
        public void OnDrag(GestureEvent e) => Note("drag");
        public void OnPinch(GestureEvent e) => Note("pinch");
    }

    [Fact]
    public void Board_objects_are_picked_by_what_is_drawn_in_front()
    {
        Collider low = Pickable("low", 0, 0, 0), high = Pickable("high", 5, 0, 0), near = Pickable("near", 5, 0, -1);
        Collider bare = new SceneObject("bare").Add<CircleCollider>();
        List<Collider> all = [];
        Picking.All(default, all);
        // The higher sorting order comes first, the smaller z decides between equals (-1 before
        // 0), and a collider without a renderer comes last.
        Assert.Equal([near, high, low, bare], all);
        low.Object.Get<SpriteRenderer>()!.SortingLayerName = "Floating";
        Assert.Same(low, Picking.First(default));
        low.Object.Layer = ObjectLayer.Cloud;
        Assert.Same(near, Picking.First(default, ~(1 << ObjectLayer.Cloud)));
        near.Transform.LocalScale = new(0, 1, 1);
        high.Object.Active = false;
        low.Enabled = false;
        Assert.Same(bare, Picking.First(default));

        PolygonCollider wedge = new SceneObject("wedge").Add<PolygonCollider>();
        wedge.Points = [new(0, 0), new(10, 0), new(10, 10)];
        wedge.Transform.Position = new(100, 0, 0);
        // Mirrored at x 100, so (92, 6) becomes (8, 6) in the wedge's own terms, below its slope
        // where y equals x, and (92, 9) becomes (8, 9), above it. The z scale of 0 must not spoil
        // this conversion.
        wedge.Transform.LocalScale = new(-1, 1, 0);
        Assert.Same(wedge, Picking.First(new(92, 6)));
        Assert.Null(Picking.First(new(92, 9)));

        static Collider Pickable(string name, int order, float x, float z)
        {
            SceneObject o = new(name);
            o.Transform.Position = new(x, 0, z);
            o.Add<SpriteRenderer>().SortingOrder = order;
            return o.Add<BoxCollider>();
        }
    }
}
