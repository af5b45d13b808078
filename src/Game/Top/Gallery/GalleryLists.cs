/*
 * Fills two scrolling lists and builds a grid of eleven boxes by code. Show gives each list a
 * filler, which is called with a row object and an index. Since row objects are used again, a
 * filler must set everything that depends on the index.
 */
namespace Ravok.Game;

/// <summary>Lists that own no more rows than fit into view and fill them anew while they scroll.</summary>
static class GalleryLists
{
    static readonly string[] icons = ["supplies_1", "supplies_3", "supplies_11", "supplies_51", "supplies_52", "supplies_53", "supplies_57", "supplies_58"];

    public static void Fill(SceneObject page)
    {
        Show(page.Child("rows")!, 10_000, FillRow);
        Show(page.Child("sideways")!, 40, FillCard);
        SceneObject grid = page.Child("grid")!;
        for (int i = 0; i < 11; i++)
        {
            SceneObject box = new($"box {i}", grid.Transform, widget: true) { Layer = grid.Layer };
            Image frame = box.Add<Image>();
            // Five frames take turns: box 7 gets quality_box_3.
            frame.Sprite = Assets.Load<Sprite>($"Share/quality_box_{i % 5 + 1}");
            frame.Mode = ImageMode.Sliced;
            Image icon = new SceneObject("icon", box.Transform, widget: true) { Layer = grid.Layer }.Add<Image>();
            icon.Rect.Stretch(10);
            (icon.Sprite, icon.KeepAspect, icon.RaycastTarget) = (Icon(i), true, false);
            // The icon is no raycast target, so a press on it counts for the box.
            box.Add<Button>().Clicked += () => box.Active = false;
        }
    }

    static void Show(SceneObject list, int count, Action<SceneObject, int> fill)
    {
        APScrollView view = list.Get<APScrollView>()!;
        view.Initialize(false);
        // Subscribed before Refresh, so that the first rows are filled too. A second Show for the
        // same list would add a second filler.
        view.Event_OnRefreshScrollViewItem += fill;
        view.Refresh(count);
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
    /// The index wraps around the eight names: index 10 takes icons[2], which is supplies_11. It
    /// must not be negative.
    /// </summary>
    static Sprite? Icon(int index) => Assets.Load<Sprite>($"Share/{icons[index % icons.Length]}");
}
