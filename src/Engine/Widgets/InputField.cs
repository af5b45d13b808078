using System.Globalization;
using System.Numerics;

namespace Ravok.Engine;

/// <summary>A text that the player writes. Takes what the system's input method commits, so every script works.</summary>
/// <remarks>
/// Its text stands under a child "Text Area", which clips it, beside a child "Caret" that draws caret and selection; what a template
/// leaves out is made.
/// </remarks>
public partial class InputField : Control, IPointerDown, IPointerClick, IDrag, ISelect, IDeselect, IUpdateSelected
{
    [Authored] string text = "";

    [Authored] public Label? TextLabel { get; set; }
    [Authored] public Label? Placeholder { get; set; }

    /// <summary>0 means no limit; counted in 16-bit units.</summary>
    [Authored] public int CharacterLimit { get; set; }
    [Authored] public bool IntegerOnly { get; set; }
    [Authored] public bool MultiLine { get; set; }
    [Authored] public bool Password { get; set; }

    /// <summary>Text so far, index, typed character; answers the character to take, or 0 to refuse. Never asked for text set by code.</summary>
    public Func<string, int, char, char>? Filter;

    /// <summary>Raised only when the text really changes, from code too.</summary>
    public Action<string>? Changed;

    /// <summary>On loss of focus and on Enter.</summary>
    public Action<string>? EditEnded;

    /// <summary>The field that takes the keyboard now: keys then mean text and no commands.</summary>
    public static InputField? Focused => PointerRouter.Selected is { } selected && selected.Get<InputField>() is { IsFocused: true } writing ? writing : null;

    public bool IsFocused { get; private set; }

    /// <summary>Never null.</summary>
    public string Text
    {
        get => text;
        set
        {
            value ??= "";
            if (CharacterLimit > 0 && value.Length > CharacterLimit) value = value[..CharacterLimit];
            if (text == value) return;
            text = value;
            caret = Math.Min(caret, text.Length);
            anchor = Math.Min(anchor, text.Length);
            ShowText();
            Listeners.Call(Changed, text);
        }
    }

    public void Focus() => PointerRouter.Selected = Object;

    public void Unfocus()
    {
        if (ReferenceEquals(PointerRouter.Selected, Object)) PointerRouter.Selected = null;
        EndEditing();
    }

    public void OnSelect()
    {
        if (!CanInteract) return;
        IsFocused = true;
        anchor = 0;
        caret = text.Length;
        ShowCaret();
    }

    public void OnDeselect() => EndEditing();

    internal override void JustCreated()
    {
        MakeParts();
        ShowText();
    }

    internal override void SwitchedOff()
    {
        base.SwitchedOff();
        if (IsFocused) Unfocus();
    }

    void EndEditing()
    {
        if (!IsFocused) return;
        IsFocused = false;
        caret = anchor = 0;
        ShowCaret();
        Listeners.Call(EditEnded, text);
    }

    /// <summary>What was typed or pasted takes the place of the selection, as far as limit and filter let it.</summary>
    void Insert(ReadOnlySpan<char> typed)
    {
        if (caret != anchor) Erase(Math.Min(caret, anchor), Math.Max(caret, anchor));
        for (int i = 0; i < typed.Length; i++)
        {
            // Half a character is none: both halves have to pass.
            bool pair = i + 1 < typed.Length && char.IsSurrogatePair(typed[i], typed[i + 1]);
            char first = Pass(typed[i], 0), second = pair ? Pass(typed[i + 1], 1) : '\0';
            if (pair) i++;
            if (first == '\0' || pair && second == '\0' || !pair && char.IsSurrogate(first)) continue;
            int length = pair ? 2 : 1;
            if (CharacterLimit > 0 && text.Length + length > CharacterLimit) return;
            int at = caret;
            caret = anchor = at + length;
            string before = text;
            // The caret moves first: a listener may rewrite the text and with it the caret's place.
            text = pair ? text.Insert(at, $"{first}{second}") : text.Insert(at, first.ToString());
            ShowText();
            Listeners.Call(Changed, text);
            caret = Math.Min(caret, text.Length);
            anchor = Math.Min(anchor, text.Length);
            if (text == before) return;
        }
    }

    char Pass(char c, int offset)
    {
        if (char.IsControl(c) && (c != '\n' || !MultiLine)) return '\0';
        if (IntegerOnly && !char.IsAsciiDigit(c) && !(c == '-' && caret == 0 && !text.StartsWith('-'))) return '\0';
        if (Filter is not { } filter) return c;
        try
        {
            return filter(text, Math.Min(caret + offset, text.Length), c);
        }
        catch (Exception e)
        {
            Log.Exception(e);
            return '\0';
        }
    }

    void Erase(int from, int to)
    {
        caret = anchor = from;
        if (from < to) Text = text.Remove(from, to - from);
    }

    /// <summary>The text as it is shown.</summary>
    string Shown => Password ? new string('•', new StringInfo(text).LengthInTextElements) : text;
}
