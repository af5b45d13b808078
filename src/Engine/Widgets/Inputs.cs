using System.Numerics;

namespace Ravok.Engine;

public class Slider : Control, IPointerDown, IDrag
{
    [Authored] public float Min, Max = 1;
    [Authored] public bool WholeNumbers, Vertical;
    [Authored] public WidgetRect? FillRect, HandleRect;

    public Action<float>? Changed;

    public float Value { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public float Normalized { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public void OnPointerDown(PointerEvent e) => throw new NotImplementedException();
    public void OnDrag(PointerEvent e) => throw new NotImplementedException();
}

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

public sealed class ScrollView : Component, IBeginDrag, IDrag, IEndDrag, IScroll
{
    [Authored] public WidgetRect? Content, Viewport;
    [Authored] public bool Horizontal, Vertical = true, Inertia = true, Elastic = true;

    /// <summary>Normalised position, in every frame in which the content moved, whoever moved it.</summary>
    public Action<Vector2>? Scrolled;

    /// <summary>0 is left and bottom, 1 right and top.</summary>
    public Vector2 NormalizedPosition { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vector2 Velocity { get; set; }
    public void StopMovement() => Velocity = Vector2.Zero;
    public void OnBeginDrag(PointerEvent e) => throw new NotImplementedException();
    public void OnDrag(PointerEvent e) => throw new NotImplementedException();
    public void OnEndDrag(PointerEvent e) => throw new NotImplementedException();
    public void OnScroll(PointerEvent e) => throw new NotImplementedException();
}
