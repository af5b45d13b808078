/*
 * Checks how long words for the player stay, what replaces or hides them, and which objects may
 * carry a tip. The constructor opens an empty board of four by four; the tests put objects on it,
 * raise tips through AnimMgr or ShowTip, and move time with Loop. Said gathers the texts in view,
 * while tips on objects are checked through the objects themselves. A test that raises a tip on a
 * new object mostly calls GetKnown first, since the first of a kind has a tip of its own for some
 * seconds.
 */
using System.Numerics;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>Words for the player come one at a time, stay long enough and go by themselves.</summary>
public sealed class TipTests : PlayTest
{
    const int LeafNest = 700201, FallenTree = 300101;

    readonly int before;

    public TipTests()
    {
        VFXMgr.Initialize(PoolMgr.PoolRoot);
        Open("____", "____", "____", "____");
        before = Console.Count;
    }

    /// <summary>
    /// Inactive labels are left out, so words that are merely hidden count as gone. The order is
    /// third-level lines, tip canvas, floating canvas, and comparisons with several texts depend on
    /// it.
    /// </summary>
    static IEnumerable<string> Said => UIMgr.UIRoot.Object.AllBelow<ThirdLevelTip>(includeInactive: false)
        .Select(tip => tip.Transform).Append(PoolMgr.TipCanvas).Append(PoolMgr.FloatingCanvas)
        .SelectMany(place => place.Object.AllBelow<Label>(includeInactive: false)).Select(label => label.Text);

    /// <summary>The first of its kind is new for a while.</summary>
    static void GetKnown() => Loop.Advance(4);

    [Theory]
    [InlineData(ObjectTipEnum.TapObjectTip)]
    [InlineData(ObjectTipEnum.NewMapObjectTip)]
    [InlineData(ObjectTipEnum.MainMiracleExploreTip)]
    public void A_click_on_a_bubble_is_one_on_its_thing_whatever_it_says(ObjectTipEnum kind)
    {
        MapObject pebble = Put(Pebble, 1, 1);
        GetKnown();
        ScreenGestureTool.Instance.MoveCameraInstant(pebble.Transform.Position);
        List<MapObject?> clicked = [];
        ClickObjectMgr.Instance.Event_ClickObject += (_, there) => clicked.Add(there);
        // With gestures disabled the bubble still takes the click, as Click asserts, but no click
        // on an object may follow from it.
        GestureMgr.Instance!.SetDisabled(true);
        Click();
        Assert.Empty(clicked);
        GestureMgr.Instance.SetDisabled(false);
        Click();
        Assert.Equal([pebble], clicked);
        Assert.True(ClickObjectMgr.Instance.HasSelection);

        void Click()
        {
            // The tip is raised anew for each click, and one step passes before the bubble is hit.
            pebble.ShowTip(kind, "");
            Loop.Step();
            Assert.True(PointerRouter.Click(pebble.ObjectTip.bubble));
        }
    }

    [Fact]
    public void A_new_line_takes_the_place_of_the_last_one()
    {
        AnimMgr.ShowThirdLevelTip("first");
        Loop.Advance(0.9f);
        AnimMgr.ShowThirdLevelTip("second", default);
        Assert.Equal(["second"], Said);
        // The second line is now 1.7 s old and the first was raised 2.6 s ago, so the end of the
        // first must not take the second away.
        Loop.Advance(1.7f);
        Assert.Equal(["second"], Said);
        Loop.Advance(0.2f);
        Assert.Empty(Said);
    }

    /// <summary>
    /// The spot reaches from low to low + height: 0 to 300 in the first case, -200 to 500 in the
    /// second.
    /// </summary>
    [Theory, InlineData(0, 300), InlineData(-200, 700)]
    public void A_line_does_not_cover_what_it_is_about(float low, float height)
    {
        AnimMgr.ShowThirdLevelTip("over there");
        ThirdLevelTip tip = UIMgr.UIRoot.Object.AllBelow<ThirdLevelTip>(includeInactive: false).Single();
        // A copy of the line serves as the spot, so that both positions can be compared directly.
        // Its scale is set to one for the size to count as given.
        WidgetRect line = tip.canvasGroup.Object.Rect, spot = Scenes.Clone(line, tip.Transform);
        Vector2 home = line.AnchoredPosition;
        spot.Transform.LocalScale = Vector3.One;
        spot.AnchoredPosition = new(0, low + height / 2);
        spot.SetSize(new(300, height));
        AnimMgr.KeepThirdLevelTipOff(spot);
        // The line's position is its middle, so half its height is taken off or added. In the
        // second case its lower edge must be over 500 or its upper edge under -200.
        Assert.True(line.AnchoredPosition.Y - line.Height / 2 > low + height || line.AnchoredPosition.Y + line.Height / 2 < low);

        AnimMgr.ShowThirdLevelTip("elsewhere");
        // The shift belongs to one line only; the next starts from the usual place.
        Assert.Equal(home, line.AnchoredPosition);
    }

    [Fact]
    public void Messages_have_their_time_and_end_once()
    {
        MapObject pebble = Put(Pebble, 1, 1);
        GetKnown();
        AnimMgr.ShowSecondLevelTip("a message");
        AnimMgr.ShowFirstLevelTipFromMap(pebble, "+5");
        // The floating "+5" lasts longer than 1.6 s but less than 1.8 s, while the message stays.
        Loop.Advance(1.6f);
        Assert.Equal(["a message", "+5"], Said);
        Loop.Advance(0.2f);
        Assert.Equal(["a message"], Said);

        AnimMgr.Clear();
        Assert.Empty(Said);
        AnimMgr.ShowSecondLevelTip("another");
        // The first message was cleared after 1.8 s of its roughly 6 s. If its timer still ran, it
        // would end this one after about 4.2 s.
        Loop.Advance(5.9f);
        Assert.Equal(["another"], Said);
        Loop.Advance(0.2f);
        Assert.Empty(Said);
        Assert.DoesNotContain(Console.Skip(before), line => line.StartsWith("Error"));
    }

    [Fact]
    public void Only_the_first_of_its_kind_is_called_new()
    {
        MapObject first = Put(Pebble, 1, 1), second = Put(Pebble, 3, 3);
        Loop.Advance(0.5f);
        Assert.Equal((true, false), (first.IsNewMapObjectTip, second.ShowObjectTip));
        Loop.Advance(3);
        Assert.False(first.ShowObjectTip);
    }

    [Fact]
    public void One_of_a_heap_asks_to_be_tapped_for_all()
    {
        MapObject[] heap = [Put(Wood, 0, 0), Put(Wood, 2, 0), Put(Wood, 0, 2)];
        MapObject nest = Put(LeafNest, 3, 3);
        GetKnown();
        foreach (MapObject each in (MapObject[])[.. heap, nest]) each.ShowTip(ObjectTipEnum.TapObjectTip, "");
        // The three woods do not touch, yet only one of them shows the tip; the nest is of another
        // kind and keeps its own.
        Assert.Equal([1, 0, 0, 1], heap.Append(nest).Select(Seen));
        // Removing the one that shows the tip must hand it to another wood at once, as no time
        // passes before the count.
        MapMgr.RemoveEntity(heap[0]);
        Assert.Equal([1, 0, 1], heap.Skip(1).Append(nest).Select(Seen));

        static int Seen(MapObject mapObject) => mapObject.Object.AllBelow<ObjectTip>(includeInactive: false).Count;
    }

    [Fact]
    public void A_nest_that_finds_another_place_needs_no_tip_any_more()
    {
        MapObject nest = Put(LeafNest, 1, 1);
        GetKnown();
        nest.ShowTip(ObjectTipEnum.TapObjectTip, "");
        // Dropped on its own cell the nest has not moved, so the tip stays.
        Drag(nest, 1, 1);
        Assert.True(nest.ShowObjectTip);
        Drag(nest, 3, 2);
        Assert.False(nest.ShowObjectTip);
    }

    [Fact]
    public void A_ruin_asks_for_a_tap_again_when_the_window_over_it_has_closed()
    {
        MapObject ruin = Put(FallenTree, 1, 1);
        GetKnown();
        ruin.ShowTip(ObjectTipEnum.CollectRuinsTip, "");
        // The tip's object is kept, because the same one must be hidden under the window and come
        // back.
        SceneObject tip = ruin.ObjectTip.Object;
        UIMgr.ShowUI<Match5PlusTipUICtrl>(null as object);
        Assert.False(tip.Active);
        UIMgr.HideUI<Match5PlusTipUICtrl>();
        Assert.True(tip.Active);
    }

    [Fact]
    public void The_size_of_a_large_group_is_told_until_the_drag_is_broken_off()
    {
        // Five pebbles fill the row from (0, 0) to (3, 0) and the cell (0, 1). The sixth lies
        // apart at (3, 3) and is carried to them.
        for (int i = 0; i < 5; i++) Put(Pebble, i % 4, i / 4);
        MapObject held = Put(Pebble, 3, 3);
        GetKnown();
        PickUp(held);
        Carry(1, 0);
        Assert.Single(Counts());
        DragObjectMgr.Instance!.CancelOperation(null);
        Assert.Empty(Counts());

        static List<MergeTip> Counts() => PoolMgr.PoolRoot.Root.Object.AllBelow<MergeTip>(includeInactive: false);
    }

    [Fact]
    public void Pictures_without_words_hide_every_tip()
    {
        MapObject old = Put(Pebble, 1, 1), later = Put(Pebble, 3, 3), ruin = Put(FallenTree, 2, 0);
        ruin.ShowTip(ObjectTipEnum.CollectRuinsTip, "");
        SceneObject mark = ruin.ObjectTip.Object;
        old.ShowTip(ObjectTipEnum.TapObjectTip, "");
        AnimMgr.ShowThirdLevelTip("a line");
        DebugUI_VisualBranchInterface.OnHideTipTextToggleChanged(true);
        // Raised while tips are hidden, this one must stay unseen now but appear once the switch
        // is turned back.
        later.ShowTip(ObjectTipEnum.TapObjectTip, "");
        AnimMgr.ShowThirdLevelTip("another line");
        Assert.Empty(Said);
        Assert.Equal((false, false), (old.ObjectTip.Object.Active, later.ObjectTip.Object.Active));
        // Closing a window normally brings a ruin's tip back; the switch must outweigh that.
        UIMgr.ShowUI<Match5PlusTipUICtrl>(null as object);
        UIMgr.HideUI<Match5PlusTipUICtrl>();
        Assert.False(mark.Active);
        DebugUI_VisualBranchInterface.OnHideTipTextToggleChanged(false);
        Assert.Equal((true, true), (old.ObjectTip.Object.Active, later.ObjectTip.Object.Active));
    }

    [Fact]
    public void A_speech_bubble_fits_its_words_and_closes_by_itself()
    {
        MessageDialogueWindowInMap bubble = Scenes.Clone(Assets.Load<MessageDialogueWindowInMap>(nameof(MessageDialogueWindowInMap))!);
        SpriteRenderer panel = bubble.dialoguePanelRender;
        Assert.False(panel.Object.Active);
        bubble.Show("Hello", 3, canEat: true);
        Assert.Equal(bubble.dialogueUpAndDownText.PreferredWidth + 0.4f, panel.Size.X, 0.001f);
        float line = panel.Size.Y;
        Loop.Advance(3);
        bubble.Show("Somebody who has quite a lot to say speaks in several lines.", 3, canEat: true);
        // Long words no longer widen the panel: it stops at 3 and grows in height instead.
        Assert.Equal(3, panel.Size.X);
        Assert.True(panel.Size.Y > 1.8f * line);
        // The second Show starts the time afresh: the bubble is still open 7.9 s after the first
        // and closes about 5 s after the second.
        Loop.Advance(4.9f);
        Assert.True(panel.Object.Active);
        Loop.Advance(0.2f);
        Assert.False(panel.Object.Active);
    }
}
