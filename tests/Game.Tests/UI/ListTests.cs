/*
 * Drives scrolling lists, and a progress bar, through the frame loop and checks which rows exist
 * and where they stand. The list tests build theirs with List, whose callbacks fill the two shared
 * fields: made counts created row objects and shown holds the index last drawn into an object. A
 * test then moves the content, resizes something or calls Refresh. Most checks follow a
 * Loop.Advance, because the list takes up such changes in a frame.
 */
using System.Numerics;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public sealed class ListTests : UITest
{
    /// <summary>
    /// Overwritten when a row object is reused, so a row that was moved without being redrawn still
    /// holds its old index here.
    /// </summary>
    readonly Dictionary<SceneObject, int> shown = [];
    int made;

    [Fact]
    public void Ten_thousand_rows_need_no_more_objects_than_fit_into_view()
    {
        // Rows are 100 units high and the view is 500, so five fill it; up to seven leaves room
        // for spare ones at the edges.
        APScrollView list = List(ScrollDirection.TopToBottom, rows: 10_000);
        int few = made;
        Assert.InRange(few, 5, 7);
        for (int i = 0; i < 200; i++)
        {
            // The steps grow: from i = 14 on (518 units) one frame jumps further than the whole
            // view, so no row on show can be kept. The sum, 736,300, stays short of the list's
            // end.
            list.Content.AnchoredPosition += new Vector2(0, i * 37);
            Loop.Advance(1 / 60f);
            // Compares the index a row claims with the one last drawn into its object.
            Assert.Equal(list.ItemList.Select(row => row.Index), list.ItemList.Select(row => shown[row.Object]));
        }
        // One more object is allowed because an offset between two rows touches six of them: at 37
        // units, rows 0 to 5 are in view.
        Assert.InRange(made, few, few + 1);
        // Checked without advancing the loop, so the jump has to take effect within the call.
        list.MoveToTargetPosition(9_999, true);
        Assert.Equal(9_999, list.ItemList[^1].Index);
        Assert.Equal(1_000_000 - 500, list.ContentOffset.Y);

        // A cleared list must not fill itself again when its content moves; only the next Refresh
        // brings rows back.
        list.Clear();
        list.Content.AnchoredPosition -= new Vector2(0, 5_000);
        Loop.Advance(0.1f);
        Assert.Empty(list.ItemList);
        list.Refresh(10_000);
        Assert.InRange(list.ItemList.Count, few, few + 1);
    }

    /// <summary>
    /// axis is the vector component the list runs along (0 for X, 1 for Y), way the sign in which
    /// its rows proceed.
    /// </summary>
    [Theory]
    [InlineData(ScrollDirection.TopToBottom, 1, -1)]
    [InlineData(ScrollDirection.BottomToTop, 1, 1)]
    [InlineData(ScrollDirection.LeftToRight, 0, 1)]
    [InlineData(ScrollDirection.RightToLeft, 0, -1)]
    public void Rows_follow_each_other_from_the_lists_start(ScrollDirection direction, int axis, int way)
    {
        APScrollView list = List(direction, rows: 30);
        // Positions are row centres: half a row from the start, then a full row further, so -50
        // and -150 from top to bottom.
        Assert.Equal([way * 50, way * 150], [list.ItemList[0].Position[axis], list.ItemList[1].Position[axis]]);
        Assert.Equal(3_000, list.Content.Size[axis]);

        // The content moves against the direction of its rows. 500 units push rows 0 to 4 out and
        // bring row 5 to the edge.
        list.Content.AnchoredPosition = (axis == 0 ? Vector2.UnitX : Vector2.UnitY) * way * -500;
        Loop.Advance(0.02f);
        Assert.Contains(5, list.ItemList.Select(row => row.Index));
        Assert.DoesNotContain(0, list.ItemList.Select(row => row.Index));
    }

    [Fact]
    public void Grids_fill_their_lines_and_short_lists_stay_at_the_start()
    {
        // Five rows in two columns make three lines. With two gaps of 10 and the padding of 7 + 9
        // the content is 336 high, less than the view.
        APScrollView list = List(ScrollDirection.TopToBottom, rows: 5, columns: 2, spacing: 10, padding: new(0, 0, 7, 9));
        Assert.Equal(3 * 100 + 2 * 10 + 16, list.Content.Height);
        Assert.Equal(list.ItemList[0].Position.X, list.ItemList[2].Position.X);
        Assert.Equal(110, list.ItemList[1].Position.X - list.ItemList[0].Position.X);
        // Content shorter than the view has nowhere to scroll, so Refresh has to undo this offset.
        list.Content.AnchoredPosition = new(0, 80);
        list.Refresh(3);
        Assert.Equal(0, list.ContentOffset.Y);
        Assert.Equal(3, list.ItemList.Count);
        list.Refresh(0);
        Assert.Empty(list.ItemList);
    }

    [Fact]
    public void A_double_click_does_not_hit_the_row_that_moves_up_and_fast_clicks_go_on()
    {
        int left = 5;
        APScrollView list = List(ScrollDirection.TopToBottom, rows: 0);
        // Attached while the list is still empty, since a row created earlier would have no
        // button.
        list.Event_OnCreateScrollViewItem += row =>
        {
            row.Add<EmptyGraphic>();
            row.Add<Button>().Clicked += () => list.Refresh(--left);
        };
        list.Refresh(left);
        // Each pair is the pause after a click and the row count expected right after that click.
        // The click 0.1 s after the first is swallowed and leaves 4; the one 0.2 s later counts
        // again, so a swallowed click does not prolong the wait.
        foreach ((float pause, int rows) in ((float, int)[])[(0.1f, 4), (0.2f, 4), (0.4f, 3), (0, 2)])
        {
            Loop.Advance(0.02f);
            (Window.Next.Pointer, Window.Next.Buttons) = (PointerRouter.PointOf(list.GetItem(0)!.Object)!.Value, 1);
            // Press and release fall into separate frames, so that the router sees both states of
            // the button.
            Loop.Step();
            Window.Next.Buttons = 0;
            Loop.Step();
            Assert.Equal(rows, left);
            Loop.Advance(pause);
        }
    }

    [Fact]
    public void Rows_have_sizes_of_their_own_and_grow()
    {
        APScrollView list = List(ScrollDirection.TopToBottom, rows: 0);
        list.Event_OnCalculateItemSize = index => new(100, 50 + 10 * index);
        list.Refresh(4, true);
        Assert.Equal(50 + 60 + 70 + 80, list.Content.Height);
        // The centre of row 2 lies below rows 0 and 1 and half of its own 70 units.
        Assert.Equal(-(50 + 60 + 35), list.GetItem(2)!.Position.Y);
        // Growing row 0 from 50 to 150 must push the later rows down by 100 in the next frame.
        list.GetItem(0)!.Size = new(100, 150);
        Loop.Advance(0.02f);
        Assert.Equal(-(150 + 60 + 35), list.GetItem(2)!.Position.Y);
    }

    [Fact]
    public void The_wheel_moves_a_list_and_a_pulled_window_fills_it_anew()
    {
        APScrollView list = List(ScrollDirection.TopToBottom, rows: 100);
        Vector3 middle = UIMgr.UICamera!.WorldToScreen(list.Transform.Position);
        Window.Next.Pointer = new(middle.X, middle.Y);
        // The pointer has to rest over the list before the wheel turns.
        Loop.Advance(0.02f);
        Window.Next.Wheel = -3;
        Loop.Advance(0.5f);
        Assert.InRange(list.ContentOffset.Y, 100, 500);

        int before = list.ItemList.Count;
        // Doubling the height of the view makes room for five more rows, give or take one.
        list.Rect.SetHeight(1_000);
        Loop.Advance(0.05f);
        Assert.InRange(list.ItemList.Count, before + 4, before + 6);
    }

    [Fact]
    public void A_bar_runs_through_whole_turns()
    {
        SceneObject o = new("bar", null, widget: true);
        APSlider bar = o.Add<APSlider>();
        bar.foreArea = o.Rect;
        bar.foreground = new SceneObject("fill", o.Transform, widget: true).Add<Image>();
        bar.isDynamic = true;
        // Seconds for a whole turn: 0.3 s moves the bar from 0.8 to about 0.95, and 1.3 is reached
        // after 1 s.
        bar.Time = 2;
        List<string> told = [];
        bar.Event_OnValueReachMax += _ => told.Add("full");
        bar.Event_OnAnimationCompleted += () => told.Add("there");
        bar.SetValueWithOutAnimation(0.8f);
        bar.Value = 1.3f;
        Loop.Advance(0.3f);
        Assert.InRange(bar.foreground.Rect.Width, 90, 99);
        Loop.Advance(0.8f);
        // Passing 1 reports "full" on the way; the bar then starts over and ends at 0.3 of its
        // width.
        Assert.Equal(["full", "there"], told);
        Assert.Equal(30, bar.foreground.Rect.Width, 0.01f);
    }

    APScrollView List(ScrollDirection direction, int rows, int columns = 1, float spacing = 0, Vector4 padding = default)
    {
        SceneObject screen = new("screen", null, widget: true);
        screen.Add<Canvas>().Camera = UIMgr.UICamera;
        SceneObject o = new("list", screen.Transform, widget: true), content = new("content",
            o.Transform, widget: true), row = new("row", content.Transform, widget: true);
        o.Rect.SizeDelta = new(500);
        o.Add<EmptyGraphic>();
        o.Add<ScrollView>().Content = content.Rect;
        row.Add<APScrollViewItem>();
        APScrollView list = o.Add<APScrollView>();
        (list.direction, list.itemTemplate, list.column, list.spacing, list.padding) = (direction, row, columns, new(spacing), padding);
        // The handlers go on before Initialize and Refresh, so the counts include the first rows.
        list.Event_OnCreateScrollViewItem += _ => made++;
        list.Event_OnRefreshScrollViewItem += (item, index) => shown[item] = index;
        list.Initialize(false);
        list.Refresh(rows);
        Loop.Advance(0.02f);
        return list;
    }
}
