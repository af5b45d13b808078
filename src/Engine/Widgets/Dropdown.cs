/*
 * Keeps a list of texts and a chosen index, and builds the open list from scratch each time it is
 * opened. A click leads to Open, which puts a full-screen layer under the root canvas with a
 * scrolling panel and one button per option. A row's button closes the list and sets Value, which
 * clamps the index, refreshes the caption and tells the listeners. The list does not hang below
 * this control, so SwitchedOff has to close it.
 */
using System.Numerics;

namespace Ravok.Engine;

/// <summary>One of several texts, chosen from a list that opens over everything else.</summary>
public sealed class Dropdown : Control, IPointerDown, IPointerUp, IPointerClick
{
    const float RowHeight = 44;
    const int MostRows = 8;

    [Authored] List<string> options = [];
    [Authored] int value;

    /// <summary>Shows the chosen text.</summary>
    [Authored] public Label? Caption { get; set; }

    /// <summary>Background of the open list; without one it is plain.</summary>
    [Authored] public Sprite? ListSprite { get; set; }

    /// <summary>Raised only when the value really changes, from code too.</summary>
    public Action<int>? Changed;

    /// <summary>
    /// Root of the open list, with all its parts below it; null after Close.
    /// </summary>
    SceneObject? list;

    public IReadOnlyList<string> Options => options;

    public bool IsOpen => list.Alive();

    public int Value
    {
        get => value;
        set
        {
            // With no options the index is 0. The field and the caption are updated before the
            // listeners run, so they see the new state.
            value = Math.Clamp(value, 0, Math.Max(0, options.Count - 1));
            if (this.value == value) return;
            this.value = value;
            ShowChoice();
            Listeners.Call(Changed, value);
        }
    }

    public void ClearOptions()
    {
        options.Clear();
        Value = 0;
        // Needed even after the setter, which returns early when the value was 0 already and would
        // leave the old text in the caption.
        ShowChoice();
    }

    public void AddOptions(IEnumerable<string> texts)
    {
        options.AddRange(texts);
        // The index stays valid as the list only grows, but the first texts added to an empty list
        // give the caption something to show.
        ShowChoice();
    }

    /// <summary>Replaces the texts and keeps the value.</summary>
    public void SetOptions(IEnumerable<string> texts)
    {
        options = [.. texts];
        // Clamps the old index to the new count: 5 with three texts becomes 2 and raises Changed.
        // An index that still fits may now name another text, hence the call below.
        Value = value;
        ShowChoice();
    }

    /// <summary>
    /// Shows no press while switched off, unlike Button.
    /// </summary>
    public void OnPointerDown(PointerEvent e) => SetHeld(CanInteract);

    public void OnPointerUp(PointerEvent e) => SetHeld(false);

    public void OnPointerClick(PointerEvent e)
    {
        if (CanInteract) Open();
    }

    public void Open()
    {
        // Does nothing when already open, without options, or without a root canvas whose
        // transform is a WidgetRect. Whether the control can be used is checked by the click, not
        // here.
        if (IsOpen || options.Count == 0 || Object.GetAbove<Canvas>()?.RootCanvas is not { } root || root.Transform is not WidgetRect screen) return;
        // A full-size layer of its own takes the click that closes the list.
        list = new("Dropdown List", screen, widget: true) { Layer = Object.Layer };
        list.Rect.Stretch();
        Canvas above = list.Add<Canvas>();
        (above.OverrideSorting, above.SortingLayerId, above.SortingOrder) = (true, root.SortingLayerId, Math.Max(root.SortingOrder, 0) + 10000);
        list.Add<EmptyGraphic>();
        list.Add<Button>().Clicked += Close;

        // At most eight rows are visible and the rest scroll: 3 options give 144, 20 give 364. The
        // extra 12 makes room for the viewport's margin of 6 at top and bottom.
        float height = Math.Min(options.Count, MostRows) * RowHeight + 12;
        Image panel = Part<Image>("Panel", list.Rect);
        (panel.Sprite, panel.Mode, panel.Color) = (ListSprite, ImageMode.Sliced, ListSprite.Alive() ? Color.White : new(0.99f, 0.95f, 0.86f));
        WidgetRect box = panel.Rect;
        box.SetSize(new(Rect.Width, height));
        Place(box, screen, height);

        Part<Viewport>("Viewport", box);
        // Child 0 is the viewport made just above, so nothing may be added to the panel before it.
        WidgetRect view = (WidgetRect)box.GetChild(0), content = Part<EmptyGraphic>("Content", view).Rect;
        view.Stretch(6);
        content.SetAnchors(new(0, 1), new(1, 1));
        content.Pivot = new(0.5f, 1);
        (content.AnchoredPosition, content.SizeDelta) = (default, new(0, options.Count * RowHeight));
        ScrollView scroll = panel.Object.Add<ScrollView>();
        (scroll.Content, scroll.Viewport) = (content, view);
        for (int i = 0; i < options.Count; i++) AddRow(content, i);
        // Leaves four rows above the chosen one where the ends allow it: with 20 options, value 10
        // scrolls by 264, while value 19 asks for 660 and is held at 528, the 880 of content less
        // the 352 in view.
        content.AnchoredPosition = new(0, Math.Clamp((value - MostRows / 2) * RowHeight, 0, Math.Max(0, content.Height - view.Height)));
    }

    public void Close()
    {
        // The field is cleared first, so that nothing run by Destroy finds the old layer in it.
        SceneObject? open = list;
        list = null;
        Scenes.Destroy(open);
    }

    internal override void JustCreated() => ShowChoice();

    internal override void SwitchedOff()
    {
        base.SwitchedOff();
        Close();
    }

    /// <summary>Below the control, or above it where the screen ends.</summary>
    void Place(WidgetRect box, WidgetRect screen, float height)
    {
        Rect own = Rect.LocalRect;
        Vector3 low = screen.ToLocal(Rect.ToWorld(new(own.Center.X, own.Y, 0))), high = screen.ToLocal(Rect.ToWorld(new(own.Center.X, own.YMax, 0)));
        // With the control's lower edge at -200 and the screen's at -540, a height of 144 fits
        // below, but 364 would reach -564 and goes above.
        bool below = low.Y - height > screen.LocalRect.Y;
        // The pivot is the edge facing the control, so the position set next holds for a list of
        // whatever height.
        box.Pivot = new(0.5f, below ? 1 : 0);
        box.LocalPosition = new(low.X, below ? low.Y - 4 : high.Y + 4, 0);
    }

    void AddRow(WidgetRect content, int index)
    {
        Image back = Part<Image>($"Option {index}", content);
        back.Color = index == value ? new(0.96f, 0.84f, 0.58f) : new(1, 1, 1, 0);
        back.Rect.SetAnchors(new(0, 1), new(1, 1));
        back.Rect.Pivot = new(0.5f, 1);
        (back.Rect.AnchoredPosition, back.Rect.SizeDelta) = (new(0, -index * RowHeight), new(0, RowHeight));
        back.Object.Add<Button>().Clicked += () =>
        {
            // Closes before setting the value, so listeners of Changed run with the list gone and
            // may open it again.
            Close();
            Value = index;
        };
        Label label = Part<Label>("Text", back.Rect);
        label.Rect.Stretch();
        label.Rect.OffsetMin = new(14, 0);
        (label.Style.Align, label.Style.Size, label.Style.Markup, label.Color) = (Align.MiddleLeft,
            Caption.OrNull()?.Style.Size ?? 24, false, new(0.32f, 0.22f, 0.14f));
        label.Text = options[index];
    }

    /// <summary>
    /// Gives each part this control's layer, as Open does for the list's root.
    /// </summary>
    T Part<T>(string name, WidgetRect parent) where T : Component, new() => new SceneObject(name, parent, widget: true) { Layer = Object.Layer }.Add<T>();

    void ShowChoice()
    {
        // The index can lie past the end, as with an empty list, and the caption is blank then.
        if (Caption.Alive()) Caption.Text = value < options.Count ? options[value] : "";
    }
}
