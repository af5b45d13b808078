namespace Ravok.Game;

/// <summary>The base of every window, view, list item and widget. Their authored fields arrive filled from the template.</summary>
public abstract class BindableComponent : Component;
