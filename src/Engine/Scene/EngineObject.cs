namespace Ravok.Engine;

/// <summary>Anything that can be destroyed or unloaded while somebody still holds a reference to it.</summary>
/// <remarks>
/// A dead object compares equal to null with == and !=. The operators ?., ?? and "is null" look at the reference alone:
/// ask <see cref="EngineObjectExtensions.Alive"/> before using them on something that may be gone.
/// </remarks>
public abstract class EngineObject
{
    public virtual string Name { get; set; } = "";

    public bool IsDestroyed { get; protected internal set; }

    /// <summary>Its copy while a clone is being made, else null.</summary>
    internal EngineObject? twin;

    /// <summary>An asset gives back what it holds outside the managed heap.</summary>
    protected internal virtual void Release() { }

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        if (ReferenceEquals(a, b)) return true;
        bool noA = a is null || a.IsDestroyed, noB = b is null || b.IsDestroyed;
        return noA && noB;
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public override bool Equals(object? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

    public override string ToString() => $"{GetType().Name}({Name})";
}

public static class EngineObjectExtensions
{
    /// <summary>Neither null nor destroyed; tells the compiler so.</summary>
    public static bool Alive([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this EngineObject? o) => o is { IsDestroyed: false };

    /// <summary>The object itself, or a true null when it is destroyed: safe before ?. and ??.</summary>
    public static T? OrNull<T>(this T? o) where T : EngineObject => o.Alive() ? o : null;
}
