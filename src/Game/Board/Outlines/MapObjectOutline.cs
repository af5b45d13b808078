namespace Ravok.Game;

/// <summary>The outline of a cell, an object or a range.</summary>
public sealed partial class MapObjectOutline : BindableComponent;
