/*
 * Fills the page with a long vertical list, a long sideways one and a grid of eleven boxes that
 * vanish when clicked. Both lists go through Recycler, which clones just enough rows for the
 * viewport and, on each scroll, moves those that left the view to the indices that came into it.
 * What a row shows comes from FillRow or FillCard, which must set all that differs between
 * indices, since a row still carries its former content.
 */
using System.Numerics;

namespace Ravok.Game;

/// <summary>Lists that own no more rows than fit into view and fill them anew while they scroll.</summary>
static class GalleryLists
{
    static readonly string[] icons = ["supplies_1", "supplies_3", "supplies_11", "supplies_51", "supplies_52", "supplies_53", "supplies_57", "supplies_58"];

    public static void Fill(SceneObject page)
    {
        SceneObject row = page.Child("row")!;
        ScrollView rows = page.Child("rows")!.Get<ScrollView>()!, cards = page.Child("sideways")!.Get<ScrollView>()!;
        rows.VerticalBar = page.Child("bar")!.Get<Scrollbar>();
        // The result can be dropped, because the handler on the list's Scrolled event keeps the
        // recycler reachable.
        _ = new Recycler(rows, row, 10_000, 90, FillRow);

        _ = new Recycler(cards, page.Child("card")!, 1_000, 130, FillCard);
        SceneObject grid = page.Child("grid")!;
        for (int i = 0; i < 11; i++)
        {
            SceneObject box = new($"box {i}", grid.Transform, widget: true) { Layer = grid.Layer };
            Image frame = box.Add<Image>();
            frame.Sprite = Assets.Load<Sprite>($"Share/quality_box_{i % 5 + 1}");
            frame.Mode = ImageMode.Sliced;
            Image icon = new SceneObject("icon", box.Transform, widget: true) { Layer = grid.Layer }.Add<Image>();
            icon.Rect.Stretch(10);
            (icon.Sprite, icon.KeepAspect, icon.RaycastTarget) = (Icon(i), true, false);
            box.Add<Button>().Clicked += () => box.Active = false;
        }
    }

    static void FillRow(SceneObject row, int index)
    {
        row.Child("icon")!.Get<Image>()!.Sprite = Icon(index);
        row.Child("title")!.Get<Label>()!.Text = $"Row {index + 1}";
        row.Child("text")!.Get<Label>()!.Text = $"第 {index + 1} 行，共一万行";
    }

    static void FillCard(SceneObject card, int index)
    {
        card.Get<Image>()!.Sprite = Assets.Load<Sprite>($"Share/quality_box_{index % 5 + 1}");
        card.Child("icon")!.Get<Image>()!.Sprite = Icon(index);
        card.Child("title")!.Get<Label>()!.Text = $"{index + 1}";
    }

    /// <summary>
    /// The names repeat: with eight of them, index 8 shows the first again.
    /// </summary>
    static Sprite? Icon(int index) => Assets.Load<Sprite>($"Share/{icons[index % icons.Length]}");

    sealed class Recycler
    {
        /// <summary>
        /// The row for index i sits in slot i % rows.Count; Index is what it shows now, -1 before
        /// its first filling.
        /// </summary>
        readonly List<(SceneObject Row, int Index)> rows = [];
        readonly ScrollView list;
        readonly int count, axis;
        readonly float step;
        readonly Action<SceneObject, int> fill;

        public Recycler(ScrollView list, SceneObject template, int count, float step, Action<SceneObject, int> fill)
        {
            (this.list, this.count, this.step, this.fill) = (list, count, step, fill);
            // Serves as the component to read from a Vector2 and as an anchor value: 1 pins the
            // content to the top edge, 0 to the left one.
            axis = list.Vertical ? 1 : 0;
            WidgetRect content = list.Content!;
            content.AnchorMin = new(0, axis);
            content.AnchorMax = new(axis, 1);
            content.Pivot = axis == 1 ? new(0.5f, 1) : new(0, 0.5f);
            content.AnchoredPosition = Vector2.Zero;
            content.SizeDelta = axis == 1 ? new(0, count * step) : new(count * step, 0);
            // One row more for the fraction cut off by the cast, one for the row half scrolled
            // out: a view of 800 with a step of 90 gives 8 + 2 = 10.
            int needed = (int)(list.Viewport!.Size[axis] / step) + 2;
            for (int i = 0; i < needed; i++)
            {
                SceneObject row = Scenes.Clone(template, content);
                row.Rect.AnchorMin = row.Rect.AnchorMax = axis == 1 ? new(0.5f, 1) : new(0, 0.5f);
                row.Rect.Pivot = new(0.5f);
                rows.Add((row, -1));
            }
            list.Scrolled += _ => Update();
            // Nothing has scrolled yet, so the first rows are filled here.
            Update();
        }

        void Update()
        {
            Vector2 at = list.Content!.AnchoredPosition;
            // Pulling beyond either end must not give an index outside the list, hence the clamp;
            // scrolled down by 200 with a step of 90, the first is 2.
            int first = Math.Clamp((int)((axis == 1 ? at.Y : -at.X) / step), 0, Math.Max(0, count - rows.Count));
            for (int i = first; i < first + rows.Count; i++)
            {
                (SceneObject row, int index) = rows[i % rows.Count];
                // Going from first 2 to 3 with ten rows, only slot 2 changes, from index 2 to 12;
                // the other nine are left alone.
                if (index == i) continue;
                rows[i % rows.Count] = (row, i);
                row.Rect.AnchoredPosition = axis == 1 ? new(0, -(i + 0.5f) * step) : new((i + 0.5f) * step, 0);
                fill(row, i);
            }
        }
    }
}
