using System.Numerics;

namespace Ravok.Engine;

public sealed class Dropdown : Control, IPointerClick
{
    public Action<int>? Changed;
    public IReadOnlyList<string> Options => throw new NotImplementedException();
    public int Value { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public void ClearOptions() => throw new NotImplementedException();
    public void AddOptions(IEnumerable<string> texts) => throw new NotImplementedException();

    /// <summary>Replaces the texts and keeps the value.</summary>
    public void SetOptions(IEnumerable<string> texts) => throw new NotImplementedException();
    public void OnPointerClick(PointerEvent e) => throw new NotImplementedException();
}

public sealed class InputField : Control, IPointerClick, ISelect, IDeselect
{
    [Authored] public Label? TextLabel, Placeholder;

    /// <summary>0 means no limit; counted in 16-bit units.</summary>
    [Authored] public int CharacterLimit;
    [Authored] public bool IntegerOnly, MultiLine, Password;

    /// <summary>Text so far, index, typed character; answers the character to take, or 0 to refuse. Never asked for text set by code.</summary>
    public Func<string, int, char, char>? Filter;
    public Action<string>? Changed;

    /// <summary>On loss of focus and on Enter.</summary>
    public Action<string>? EditEnded;

    public string Text { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public bool IsFocused => throw new NotImplementedException();
    public void Focus() => throw new NotImplementedException();
    public void OnPointerClick(PointerEvent e) => throw new NotImplementedException();
    public void OnSelect() => throw new NotImplementedException();
    public void OnDeselect() => throw new NotImplementedException();
}
