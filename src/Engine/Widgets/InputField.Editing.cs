/*
 * Turns the strokes and pointer events of a focused field into caret moves, selections and edits,
 * and keeps the label scrolled to the caret. OnUpdateSelected sends written letters to Insert and
 * other keys to Press, while pointer handlers find an index through IndexAt. Moves go through
 * MoveTo, which ends in ShowCaret; edits come back through ShowText. Both halves of the class
 * share text, caret and anchor, and measure places with CaretAt on the label, so the label must
 * hold the current text first. MakeParts has to run before anything can be shown.
 */
using System.Numerics;
using System.Text;

namespace Ravok.Engine;

// Caret, selection and the keys that move them.
public partial class InputField
{
    const float BlinkSeconds = 0.53f;

    /// <summary>
    /// Both are indices into text in 16-bit units. Whoever shortens the text must clamp them before
    /// ShowText, because CaretAt slices the text up to the index it is given.
    /// </summary>
    int caret, anchor;
    float lastMove;
    CaretGraphic? caretGraphic;

    public int CaretPosition { get => caret; set => MoveTo(value, select: false); }

    /// <summary>The other end of the selection; equal to <see cref="CaretPosition"/> when nothing is selected.</summary>
    public int SelectionAnchor { get => anchor; set { anchor = Math.Clamp(value, 0, text.Length); ShowCaret(); } }

    public void SelectAll()
    {
        // Set before the move, because a selecting MoveTo leaves the anchor where it is.
        anchor = 0;
        MoveTo(text.Length, select: true);
    }

    public void OnPointerDown(PointerEvent e)
    {
        // A press on an unfocused field places no caret: the click focuses it, and OnSelect then
        // selects the whole text.
        if (!IsFocused) return;
        e.DragAtOnce = true;
        if (!IndexAt(e, out int index)) return;
        if (e.ClickCount > 2) SelectAll();
        else if (e.ClickCount == 2)
        {
            anchor = Word(index, -1);
            MoveTo(Word(index, 1), select: true);
        }
        else MoveTo(index, Input.IsHeld(Key.LeftShift) || Input.IsHeld(Key.RightShift));
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!IsFocused && CanInteract) Focus();
    }

    public void OnDrag(PointerEvent e)
    {
        // From the second click on, dragging is ignored, so the word or whole text just selected
        // stays selected.
        if (IsFocused && e.ClickCount < 2 && IndexAt(e, out int index)) MoveTo(index, select: true);
    }

    public void OnUpdateSelected()
    {
        if (!IsFocused) return;
        if (!CanInteract)
        {
            Unfocus();
            return;
        }
        // Ctrl is for what follows it.
        bool control = Input.IsHeld(Key.LeftControl) && !Input.WentDown(Key.LeftControl);
        foreach (Stroke stroke in Input.Strokes)
        {
            control |= stroke.Key == Key.LeftControl;
            // Checked for each stroke, since an earlier one may have ended the editing, as Enter
            // does; caret and anchor are then 0, and further letters would land at the front.
            if (!IsFocused) return;
            // Whatever else is held, as Ctrl+Alt in place of AltGr: a key that writes commands nothing.
            if (stroke.Letters != "") Insert(stroke.Letters);
            else Press(stroke, control);
        }

        Blink();
    }

    void Press(Stroke stroke, bool control)
    {
        bool select = Input.IsHeld(Key.LeftShift) || Input.IsHeld(Key.RightShift);
        int from = Math.Min(caret, anchor), to = Math.Max(caret, anchor);
        switch (stroke.Key)
        {
            // Without Shift, an arrow first collapses a selection to its end on that side instead
            // of stepping on from the caret.
            case Key.Left: MoveTo(from < to && !select ? from : control ? Word(caret, -1) : Beside(caret, -1), select); break;
            case Key.Right: MoveTo(from < to && !select ? to : control ? Word(caret, 1) : Beside(caret, 1), select); break;
            case Key.Up: MoveTo(LineBeside(1), select); break;
            case Key.Down: MoveTo(LineBeside(-1), select); break;
            // The search runs backwards over the characters before the caret. In "ab\ncd" with the
            // caret at 4 it finds the break at 2 and goes to 3; finding none gives -1 + 1 = 0, the
            // start of the text.
            case Key.Home: MoveTo(MultiLine && !control ? text.LastIndexOf('\n', Math.Max(0, caret - 1), Math.Max(0, caret)) + 1 : 0, select); break;
            case Key.End: MoveTo(MultiLine && !control && text.IndexOf('\n', caret) is >= 0 and var end ? end : text.Length, select); break;
            // At the start of the text the range is empty, so Erase changes nothing; the same
            // holds for Delete at the end.
            case Key.Backspace: Erase(from < to ? from : control ? Word(caret, -1) : Beside(caret, -1), to); break;
            case Key.Delete: Erase(from, from < to ? to : control ? Word(caret, 1) : Beside(caret, 1)); break;
            case Key.A when control: SelectAll(); break;
            case Key.V when control: Insert(Devices.Window.Clipboard ?? ""); break;
            case Key.C or Key.X when control && from < to && !Password:
                Devices.Window.Clipboard = text[from..to];
                if (stroke.Key == Key.X) Erase(from, to);
                break;
            case Key.Enter when MultiLine: Insert("\n"); break;
            // In a multi-line field the case above has already taken Enter, so just Escape leaves
            // it.
            case Key.Enter or Key.Escape when !stroke.Repeats: Unfocus(); break;
        }
    }

    void MoveTo(int index, bool select)
    {
        caret = Math.Clamp(index, 0, text.Length);
        // Never between the halves of one character.
        if (caret > 0 && caret < text.Length && char.IsSurrogatePair(text[caret - 1], text[caret])) caret--;
        if (!select) anchor = caret;
        // Restarts the blinking, so that the caret is lit right after a move.
        lastMove = Clock.RealTime;
        ShowCaret();
    }

    int Beside(int index, int way)
    {
        // Steps over a surrogate pair as a whole: if units 1 and 2 form one, going right from 1
        // gives 3 and going left from 3 gives 1.
        int next = index + way;
        if (next <= 0 || next >= text.Length) return Math.Clamp(next, 0, text.Length);
        return char.IsSurrogatePair(text[next - 1], text[next]) ? next + way : next;
    }

    /// <summary>The next border of a word on that side.</summary>
    int Word(int index, int way)
    {
        // Passes white space first, then the word behind it: in "one two", going right from 3 ends
        // at 7 and going left from 7 ends at 4. Near answers null at either end of the text, which
        // stops both loops.
        int at = index;
        while (Near(at) is { } c && char.IsWhiteSpace(c)) at += way;
        while (Near(at) is { } c && !char.IsWhiteSpace(c)) at += way;
        return at;

        char? Near(int i) => way < 0 ? i > 0 ? text[i - 1] : null : i < text.Length ? text[i] : null;
    }

    int LineBeside(int way)
    {
        if (TextLabel.OrNull() is not { } label) return caret;
        (Vector2 place, float height) = CaretAt(label, caret);
        // Aims at the middle of the neighbouring line, with y growing upwards: for a height of 20
        // that is 30 above the caret's foot for way 1, and 10 below it for way -1.
        return NearestTo(label, place + new Vector2(0, height * (0.5f + way)));
    }

    bool IndexAt(PointerEvent e, out int index)
    {
        index = 0;
        if (TextLabel.OrNull() is not { } label || !label.Rect.ScreenToLocal(e.Position, e.Camera, out Vector2 local)) return false;
        index = NearestTo(label, local);
        return true;
    }

    /// <summary>The nearest line counts first, then the nearest place in it.</summary>
    int NearestTo(Label label, Vector2 point)
    {
        int nearest = 0;
        float least = float.MaxValue;
        // The end of the text is a place too. Beside would stay there for ever, so the last step
        // adds 1 to leave the loop.
        for (int i = 0; i <= text.Length; i = i < text.Length ? Beside(i, 1) : i + 1)
        {
            (Vector2 place, float height) = CaretAt(label, i);
            // Zero for a point within the line's height. A point 5 units off costs 5000, which
            // outweighs ordinary distances along the line.
            float beside = MathF.Max(0, MathF.Max(place.Y - point.Y, point.Y - place.Y - height)), distance = beside * 1000 + MathF.Abs(place.X - point.X);
            if (distance < least) (nearest, least) = (i, distance);
        }
        return nearest;
    }

    /// <summary>The label counts whole characters, the text their 16-bit units.</summary>
    (Vector2 Place, float Height) CaretAt(Label label, int index)
    {
        int characters = 0;
        foreach (Rune _ in text.AsSpan(0, index).EnumerateRunes()) characters++;
        return label.CaretAt(characters);
    }

    void Blink()
    {
        // One round lasts 1.06 seconds: 0.6 after the last move the caret is dark, at 1.2 it is
        // lit again. Redrawing is asked for just when this changes.
        bool lit = (Clock.RealTime - lastMove) % (2 * BlinkSeconds) < BlinkSeconds;
        if (caretGraphic.Alive() && caretGraphic.IsLit != lit)
        {
            caretGraphic.IsLit = lit;
            caretGraphic.MarkLooks();
        }
    }

    void ShowText()
    {
        if (TextLabel.Alive()) TextLabel.Text = Shown;
        if (Placeholder.Alive()) Placeholder.Enabled = text.Length == 0;
        lastMove = Clock.RealTime;
        ShowCaret();
    }

    /// <summary>Shifts the text so that the caret stays in view, and no further than the text reaches: what is left of a long one stays in view too.</summary>
    void ShowCaret()
    {
        // Text can be set before MakeParts has run; there is nothing to scroll then, and
        // JustCreated calls ShowText afterwards.
        if (!caretGraphic.Alive() || !TextLabel.Alive()) return;
        caretGraphic.MarkLooks();
        WidgetRect line = TextLabel.Rect;
        if (line.Parent is not WidgetRect area) return;
        Vector2 shift = default;
        if (IsFocused)
        {
            Rect view = area.LocalRect;
            // Where the label stands when unshifted. Subtracting it from the view's edges puts
            // them on the same scale as the caret's places.
            Vector2 now = line.AnchoredPosition, home = new Vector2(line.LocalPosition.X, line.LocalPosition.Y) - now;
            (Vector2 first, float height) = CaretAt(TextLabel, 0);
            (Vector2 last, _) = CaretAt(TextLabel, text.Length);
            (Vector2 at, float tall) = CaretAt(TextLabel, caret);
            // Lines run downwards, so the last line's foot is the low end of the text and the
            // first line's top the high end.
            if (MultiLine) shift.Y = Shift(now.Y, view.Y - home.Y, view.YMax - home.Y, at.Y, at.Y + tall, last.Y, first.Y + height);
            else shift.X = Shift(now.X, view.X - home.X, view.XMax - 2 - home.X, at.X, at.X, first.X, last.X);
        }
        line.AnchoredPosition = shift;
    }

    /// <summary>
    /// Moves just enough to show the caret, then clamps to the text's ends. With a view of 0 to 100
    /// and text of 0 to 250, a caret at 180 shifts 0 to -80; if the text then shrinks to 120, the
    /// limit is -20. Text that fits gets 0, and as the limits lie on either side of 0, Clamp never
    /// gets them reversed.
    /// </summary>
    static float Shift(float now, float viewLow, float viewHigh, float caretLow, float caretHigh, float textLow, float textHigh) => Math.Clamp(
        Math.Max(Math.Min(now, viewHigh - caretHigh), viewLow - caretLow),
        Math.Min(0, viewHigh - textHigh),
        Math.Max(0, viewLow - textLow));

    void MakeParts()
    {
        SceneObject? area = Object.Transform.DirectChild("Text Area");
        if (area is null)
        {
            area = new("Text Area", Transform, widget: true) { Layer = Object.Layer };
            area.Rect.Stretch();
            (area.Rect.OffsetMin, area.Rect.OffsetMax) = (new(14, 4), new(-14, -4));
            // Moves just labels directly under the field; one that a template has put deeper keeps
            // its place.
            foreach (Label? label in (ReadOnlySpan<Label?>)[Placeholder, TextLabel])
                if (label.Alive() && ReferenceEquals(label.Transform.Parent, Transform)) Fill(label, area.Rect);
        }
        if (area.Get<Viewport>() is null) area.Add<Viewport>();
        if (!TextLabel.Alive())
        {
            TextLabel = new SceneObject("Text", area.Rect, widget: true) { Layer = Object.Layer }.Add<Label>();
            Fill(TextLabel, area.Rect);
            TextLabel.Color = new(0.32f, 0.22f, 0.14f);
            TextLabel.Style.Align = MultiLine ? Align.UpperLeft : Align.MiddleLeft;
        }
        // Applies to a template's label too: characters taken as markup would upset the count that
        // CaretAt relies on.
        TextLabel.Style.Markup = false;
        // ShowCaret shifts along one axis, so long lines must wrap in a multi-line field and must
        // not in a single-line one.
        TextLabel.Style.Wrap = MultiLine;
        SceneObject? child = area.Transform.DirectChild("Caret");
        if (child is null)
        {
            child = new("Caret", area.Rect, widget: true) { Layer = Object.Layer };
            child.Rect.Stretch();
            child.Rect.SetAsFirstSibling();
        }
        caretGraphic = child.GetOrAdd<CaretGraphic>();
        caretGraphic.Field = this;
    }

    static void Fill(Label label, WidgetRect area)
    {
        label.Transform.SetParent(area, keepWorld: false);
        label.Rect.Stretch();
    }

    /// <summary>Draws the selection and the caret behind the text.</summary>
    sealed class CaretGraphic : Graphic
    {
        static readonly Color selection = new(0.55f, 0.78f, 0.95f, 0.6f);

        public InputField? Field;
        public bool IsLit = true;

        public CaretGraphic() => RaycastTarget = false;

        protected internal override void Draw(DrawBatch batch, Color tint)
        {
            if (Field is not { IsFocused: true } field || field.TextLabel.OrNull() is not { } label) return;
            // Label and caret are siblings under the area, and scrolling moves just the label;
            // this difference carries its places over into the caret's space.
            Vector3 offset = label.Transform.LocalPosition - Transform.LocalPosition;
            Vector2 shift = new(offset.X, offset.Y);
            int from = Math.Min(field.caret, field.anchor), to = Math.Max(field.caret, field.anchor);
            for (int i = from; i < to; i = field.Beside(i, 1))
            {
                (Vector2 place, float height) = field.CaretAt(label, i);
                (Vector2 next, _) = field.CaretAt(label, field.Beside(i, 1));
                // The last character of a line reaches to its end, and the next place is a line below.
                float width = next.Y == place.Y ? next.X - place.X : label.Style.Size * 0.3f;
                batch.Quad(Texture.White, new Rect(shift.X + place.X, shift.Y + place.Y, width, height), new(0, 0, 1, 1), selection * tint);
            }
            // Blinking hides the caret alone; the selection above stays drawn.
            if (!IsLit) return;
            (Vector2 at, float tall) = field.CaretAt(label, field.caret);
            if (tall <= 0) tall = label.Style.Size * 1.2f;
            // The width of 2 is what ShowCaret keeps free at the view's right edge.
            batch.Quad(Texture.White, new Rect(shift.X + at.X, shift.Y + at.Y, 2, tall), new(0, 0, 1, 1), label.Color * tint);
        }
    }
}
