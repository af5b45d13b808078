namespace Ravok.Game;

/// <summary>The base of every window: the controller on the root of the window's template, whose name is the window's.</summary>
public abstract class UIBase : BindableComponent
{
    public Canvas UICanvas { get; internal set; } = null!;

    /// <summary>The window's name, which its object bears.</summary>
    public string ObjectName { get; internal set; } = "";

    /// <summary>The window opened just before this one, while both are open.</summary>
    public UIBase? PreviousUI { get; internal set; }
    public UIBase? NextUI { get; internal set; }

    /// <summary>Screens and dead ends: escape has nothing to close there, and asks whether to leave the game. Other windows swallow it.</summary>
    public virtual bool EscapeAsksToQuit => false;

    /// <summary>Once, after the window's object was made.</summary>
    public virtual void OnCreate() { }

    /// <summary>At each showing, in the form in which it was asked for.</summary>
    public virtual void OnShow() { }

    /// <inheritdoc cref="OnShow()"/>
    public virtual void OnShow(object? param1) { }

    /// <inheritdoc cref="OnShow()"/>
    public virtual void OnShow(object?[] param) { }

    public virtual void OnHide() { }
}
