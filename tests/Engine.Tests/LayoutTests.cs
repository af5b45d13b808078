/*
 * Checks how widget rectangles, line and grid layouts, and tree bounds come out, using numbers
 * that can be worked out by hand. Widget builds a rectangle of a given size under an optional
 * parent, and Words stands for a text whose height depends on its width. No test steps the loop:
 * sizes and positions are read straight after a change, so the layout must be settled by the read
 * itself.
 */
using System.Numerics;
using Ravok.Engine;

namespace Ravok.EngineTests;

public sealed class LayoutTests : Headless
{
    static WidgetRect Widget(string name, WidgetRect? parent = null, float width = 100, float height = 100)
    {
        WidgetRect rect = new SceneObject(name, parent, widget: true).Rect;
        rect.SetSize(new(width, height));
        return rect;
    }

    /// <summary>A graphic with a content of its own: so wide in one line, or wrapped into lines of 10.</summary>
    sealed class Words : Graphic
    {
        [Authored] public float Length { get; set { field = value; MarkLayout(); } }

        /// <summary>
        /// The height follows the current width: 250 long in a width of 100 gives 3 lines and 30.
        /// The lower bound of 1 keeps a width of zero from dividing by zero.
        /// </summary>
        public override Vector2 PreferredSize => new(Length, 10 * MathF.Ceiling(Length / Math.Max(1, Rect.Width)));
    }

    /// <summary>
    /// In the third case the anchors span the parent's left edge: width 0 + 60, height 200 - 20 =
    /// 180. The pivot lies at half height, 100, so the bottom is 100 - 90 = 10.
    /// </summary>
    [Theory]
    // anchors, pivot, position, size delta in a parent of 400 × 200 → size and lower left corner seen from the parent's
    [InlineData(0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 0, 0, 100, 50, 100, 50, 150, 75)]
    [InlineData(0, 0, 1, 1, 0.5f, 0.5f, 0, 0, 0, 0, 400, 200, 0, 0)]
    [InlineData(0, 0, 0, 1, 0, 0.5f, 10, 0, 60, -20, 60, 180, 10, 10)]
    [InlineData(1, 1, 1, 1, 1, 1, -5, -5, 50, 50, 50, 50, 345, 145)]
    [InlineData(0.5f, 0, 1, 0, 0, 0, 0, 0, 0, 30, 200, 30, 200, 0)]
    public void A_rectangle_hangs_between_its_anchors(float minX, float minY, float maxX, float maxY, float pivotX,
        float pivotY, float x, float y, float deltaX, float deltaY, float width, float height, float left, float bottom)
    {
        WidgetRect parent = Widget("parent", null, 400, 200), rect = Widget("rect", parent);
        // An off-centre pivot in the parent shows that anchors refer to its rectangle and not to
        // its pivot; the corners are compared for the same reason.
        parent.Pivot = new(0.25f, 1);
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new(minX, minY), new(maxX, maxY), new(pivotX, pivotY));
        (rect.AnchoredPosition, rect.SizeDelta) = (new(x, y), new(deltaX, deltaY));

        Assert.Equal(new Vector2(width, height), rect.Size);
        Span<Vector3> corners = stackalloc Vector3[4], outer = stackalloc Vector3[4];
        rect.GetWorldCorners(corners);
        parent.GetWorldCorners(outer);
        Assert.Equal(new Vector3(left, bottom, 0), corners[0] - outer[0]);
        Assert.Equal(new Vector3(width, height, 0), corners[2] - corners[0]);

        Vector3 place = rect.Position;
        // New anchors change what the offsets refer to, so they must be recomputed for place and
        // size to hold.
        rect.SetAnchorsKeepingPlace(new(0, 1), new(0, 1));
        Assert.Equal(place, rect.Position);
        Assert.Equal(new Vector2(width, height), rect.Size);
        rect.Position = place + Vector3.UnitX;
        Assert.Equal(place + Vector3.UnitX, rect.Position);

        parent.SetSize(new(500, 300));
        rect.Stretch(10);
        Assert.Equal(new Vector2(480, 280), rect.Size);
        Assert.Equal((new Vector2(10), new Vector2(-10)), (rect.OffsetMin, rect.OffsetMax));
    }

    [Fact]
    public void Moving_to_another_parent_is_settled_in_the_same_call()
    {
        WidgetRect left = Widget("left", null, 200, 100), right = Widget("right", null, 600, 100), bar = Widget("bar", left);
        right.Position = new(1000, 0, 0);
        (bar.AnchorMin, bar.AnchorMax) = (Vector2.Zero, Vector2.One);
        bar.SizeDelta = Vector2.Zero;
        WidgetRect icon = Widget("icon", bar, 20, 20);
        icon.AnchorMin = icon.AnchorMax = new(1, 0.5f);
        // The icon hangs at the bar's right edge, which is 200 / 2 = 100 here and 1000 + 600 / 2 =
        // 1300 under the other parent.
        Assert.Equal(100, icon.Position.X);
        bar.SetParent(right, keepWorld: false);
        Assert.Equal((600, 1300), (bar.Width, icon.Position.X));
    }

    [Fact]
    public void A_line_follows_its_children_at_the_next_read_on_inactive_objects_too()
    {
        WidgetRect row = Widget("row", null, 300, 50);
        row.Object.Active = false;
        LineLayout line = row.Object.Add<LineLayout>();
        (line.Spacing, line.ChildAlign, line.Padding) = (10, Align.MiddleCenter, new(20, 0, 0, 0));
        WidgetRect a = Widget("a", row, 50, 20), b = Widget("b", row, 30, 50), c = Widget("c", row, 40, 50);
        // 300 - 20 padding - 140 content leaves 140: the first starts at 20 + 70.
        Assert.Equal(new float[] { 115, 165, 210 }, Lefts(a, b, c));

        b.Object.Active = false;
        // An inactive child gives up its width and its gap: 100 of content in 280 starts at 20 +
        // 90 = 110.
        Assert.Equal(new float[] { 135, 190 }, Lefts(a, c));
        b.Object.Active = true;
        // A scale of zero hides b but still takes up its 30, so the line again starts at 90, now
        // with c in front.
        b.LocalScale = Vector3.Zero;
        c.SetAsFirstSibling();
        Assert.Equal(new float[] { 165, 215, 110 }, Lefts(a, b, c));
        (c.AnchorMin, c.AnchorMax, c.SizeDelta) = (new(0, 0), new(0, 1), new(40, -10));
        row.SetHeight(80);
        // Stretched anchors leave the height to the row, 80 - 10 = 70, while the line goes on
        // placing c horizontally.
        Assert.Equal((new Vector2(40, 70), 110), (c.Size, c.LocalPosition.X - row.LocalRect.X));
        a.SetWidth(90);
        Assert.Equal(new float[] { 165, 235, 90 }, Lefts(a, b, c));

        // Measures from the row's left edge to each child's pivot, here its centre: a child 50
        // wide starting at 90 gives 115.
        float[] Lefts(params WidgetRect[] rects) => [.. rects.Select(r => r.LocalPosition.X - row.LocalRect.X)];
    }

    [Fact]
    public void Containers_fit_to_texts_through_several_floors()
    {
        WidgetRect window = Widget("window", null, 500, 500);
        WidgetRect column = Widget("column", window);
        LineLayout rows = column.Object.Add<LineLayout>();
        (rows.Vertical, rows.FitHeight, rows.ControlWidth, rows.ExpandWidth, rows.ControlHeight, rows.Spacing) = (true, true, true, true, true, 5);
        column.SetWidth(100);
        Words title = Widget("title", column).Object.Add<Words>(), text = Widget("text", column).Object.Add<Words>();
        title.Length = 80;
        text.Length = 250;
        Assert.Equal(10 + 5 + 30, column.Height);

        // A copy is right before anything has run, and so is the template it was made from.
        SceneObject copy = Scenes.Clone(column.Object, window);
        Assert.Equal(45, copy.Rect.Height);
        copy.Rect.SetWidth(50);
        // At half the width the title needs 2 lines and the text 5, while the template keeps its
        // own 45.
        Assert.Equal(20 + 5 + 50, copy.Rect.Height);
        Assert.Equal(45, column.Height);

        text.Length = 20;
        Assert.Equal(25, column.Height);
        LayoutHints hints = text.Object.Add<LayoutHints>();
        hints.MinSize = new(0, 40);
        Assert.Equal(55, column.Height);
        hints.Ignore = true;
        // An ignored child takes its spacing along, leaving just the title's 10.
        Assert.Equal(10, column.Height);
    }

    [Fact]
    public void Children_share_what_is_left_and_give_way_when_it_is_too_little()
    {
        WidgetRect row = Widget("row", null, 300, 50);
        LineLayout line = row.Object.Add<LineLayout>();
        (line.ControlWidth, line.ExpandWidth) = (true, true);
        WidgetRect[] parts = [.. "abc".Select(c => Widget(c.ToString(), row))];
        foreach (WidgetRect part in parts) part.Object.Add<Words>().Length = 50;
        // Each prefers 50, and the 150 left over is shared equally.
        Assert.Equal(new float[] { 100, 100, 100 }, parts.Select(p => p.Width));
        parts[1].Object.Add<LayoutHints>().Flexible = new(1, 0);
        // Once one child is flexible it takes the whole surplus: 50 + 150 = 200.
        Assert.Equal(new float[] { 50, 200, 50 }, parts.Select(p => p.Width));
        parts[1].Object.Get<LayoutHints>()!.MinSize = new(50, 0);
        row.SetWidth(90);
        // The minimum of 50 holds, so the other two share the remaining 40.
        Assert.Equal(new float[] { 20, 50, 20 }, parts.Select(p => p.Width));
    }

    [Fact]
    public void A_grid_fills_rows_as_wide_as_it_is()
    {
        WidgetRect grid = Widget("grid", null, 250, 10);
        GridLayout cells = grid.Object.Add<GridLayout>();
        (cells.CellSize, cells.Spacing, cells.FitHeight) = (new(60, 40), new(10, 5), true);
        WidgetRect[] items = [.. Enumerable.Range(0, 5).Select(i => Widget($"{i}", grid))];
        // Three cells and two gaps take 200 of the 250, a fourth would need 270; five items thus
        // make two rows.
        Assert.Equal(40 + 5 + 40, grid.Height);
        // Positions go to the cell's centre, with y counting down from the top.
        Assert.Equal(new Vector2(140 + 30, -20), items[2].AnchoredPosition);
        Assert.Equal(new Vector2(30, -65), items[3].AnchoredPosition);
        cells.Columns = 2;
        Assert.Equal(130, grid.Height);
        Assert.Equal(new Vector2(100, -65), items[3].AnchoredPosition);
        Assert.Equal(new Vector2(60, 40), items[3].Size);
    }

    [Fact]
    public void Bounds_take_in_the_whole_tree_as_it_is_turned_and_scaled()
    {
        WidgetRect root = Widget("root", null, 100, 100), wing = Widget("wing", root, 40, 20), hidden = Widget("hidden", root, 900, 900);
        root.Position = new(7, -10000, 0);
        hidden.Object.Active = false;
        wing.AnchoredPosition = new(60, 0);
        // Bounds are relative to the root, so its own position does not show. The wing reaches
        // from 40 to 80, and the inactive widget counts for nothing.
        Assert.Equal(new Rect(-50, -50, 130, 100), root.TreeBounds());
        wing.LocalScale = new(-2, 1, 0);
        // Doubled and mirrored, the wing spans 60 ± 40 and reaches 100.
        Assert.Equal(new Rect(-50, -50, 150, 100), root.TreeBounds());
    }
}
