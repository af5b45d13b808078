using System.Numerics;

namespace Ravok.Engine;

/// <summary>
/// A text on a canvas. Markup: color=…, size=…, voffset=…, b, sprite name=… and link=… in angle brackets; unknown tags print as they are.
/// </summary>
public sealed partial class Label : Graphic, IPointerClick
{
    readonly TextBlock block;

    public Label()
    {
        block = new(new()) { Changed = OnChanged };
    }

    [Authored] public TextStyle Style { get => block.Style; set => block.Style = value; }

    /// <summary>The handler may rewrite the text.</summary>
    public Action<Label>? TextChanged;

    /// <summary>Id, text and index of a clicked link.</summary>
    public Action<string, string, int>? LinkClicked;

    [Authored]
    public string Text
    {
        get => block.Text;
        set
        {
            value ??= "";
            if (block.Text == value) return;
            block.Text = value;
            Listeners.Call(TextChanged, this);
        }
    }

    public float FontSize { get => Style.Size; set => Style.Size = value; }

    /// <summary>Without wrapping.</summary>
    public float PreferredWidth => block.PreferredWidth;

    /// <summary>At the present width.</summary>
    public float PreferredHeight => block.HeightAt(Rect.Width);
    public override Vector2 PreferredSize => new(PreferredWidth, PreferredHeight);
    public int LineCount => block.LineCountAt(Rect.Width);

    /// <summary>What the text covers, in the label's own space; it may be more than the label's rectangle.</summary>
    public Rect TextArea => block.Covered(Rect.LocalRect);

    /// <summary>A long text reaches far beyond the rectangle, most of all one that is being written.</summary>
    protected internal override Rect PaintedArea => Around(block.Covered(Rect.RawRect));

    /// <summary>The text as last drawn has a letter that no font knows.</summary>
    public bool LacksGlyphs => block.LacksGlyphs;

    /// <summary>Where the caret stands before a character, in the label's own space: its lower end and its height.</summary>
    public (Vector2 Place, float Height) CaretAt(int character) => block.CaretAt(character, Rect.LocalRect);

    /// <summary>Only links are hit; the rest of a text lets pointers through.</summary>
    protected internal override bool HitTest(Vector2 local) => block.LinkAt(local, Rect.LocalRect) >= 0;

    public void OnPointerClick(PointerEvent e)
    {
        if (!Rect.ScreenToLocal(e.Position, Canvas?.Camera, out Vector2 local)) return;
        int index = block.LinkAt(local, Rect.LocalRect);
        if (index < 0 || LinkClicked is not { } clicked) return;
        (string id, string text) = block.Link(index);
        clicked(id, text, index);
    }

    protected internal override void Draw(DrawBatch batch, Color tint)
    {
        block.Draw(batch, Rect.LocalRect, tint, PixelScale, Growth);
        if (block.IsUnfinished) LabelSharpener.Add(this);
    }

    void OnChanged()
    {
        MarkLooks();
        MarkLayout();
    }
}

/// <summary>Draws labels once more when the scale under which they were drawn has come to rest, or when letters were still missing.</summary>
static class LabelSharpener
{
    static readonly List<Label> unfinished = [];

    static LabelSharpener() => StaticState.OnReset(unfinished.Clear);

    public static void Add(Label label) => unfinished.Add(label);

    public static void Step()
    {
        foreach (Label label in unfinished)
            if (label.Alive()) label.MarkLooks();
        unfinished.Clear();
    }
}
