namespace Ravok.Engine;

/// <summary>Alpha, input and raycasts of everything below it.</summary>
public sealed class WidgetGroup : Component
{
    /// <summary>Multiplies down the tree, through nested canvases.</summary>
    [Authored] public float Alpha { get; set => Change(ref field, value); } = 1;

    /// <summary>Off, the controls below it are disabled and go on swallowing presses.</summary>
    [Authored] public bool Interactable { get; set => Change(ref field, value); } = true;

    /// <summary>Off, pointers pass through everything below it.</summary>
    [Authored] public bool BlocksRaycasts { get; set => Change(ref field, value); } = true;

    /// <summary>On, the buttons below it look as before and go on swallowing presses, but no longer report clicks.</summary>
    public bool Leaving { get; set; }

    /// <summary>
    /// While the object grows or shrinks, the scale at which it will rest, and 0 otherwise. Texts below it are made for that scale only: nobody
    /// can read them on the way.
    /// </summary>
    public float RestingScale { get; set; }

    internal override void SwitchedOn() => Mark();

    internal override void SwitchedOff() => Mark();

    void Change<T>(ref T value, T now) where T : IEquatable<T>
    {
        if (value.Equals(now)) return;
        value = now;
        Mark();
    }

    void Mark()
    {
        if (HasObject) Canvas.BlockOf(Transform)?.MarkArrangement();
    }
}

/// <summary>Clips what stands below it to its rectangle, for drawing and for hits.</summary>
public sealed class Viewport : Component
{
    internal override void SwitchedOn() => Canvas.BlockOf(Transform)?.MarkArrangement();

    internal override void SwitchedOff() => Canvas.BlockOf(Transform)?.MarkArrangement();
}
