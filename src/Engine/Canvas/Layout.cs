using System.Numerics;

namespace Ravok.Engine;

public enum Align { UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight }

/// <summary>Places its active children in child order.</summary>
public abstract class LayoutContainer : Component
{
    /// <summary>Left, bottom, right, top.</summary>
    [Authored] public Vector4 Padding;
    [Authored] public Align ChildAlign;

    /// <summary>Also sets its own size to what the children need, on the axes chosen.</summary>
    [Authored] public bool FitWidth, FitHeight;
}

/// <summary>A row or a column.</summary>
public sealed class LineLayout : LayoutContainer
{
    [Authored] public bool Vertical;
    [Authored] public float Spacing;
    [Authored] public bool Reverse;

    /// <summary>Stretches children to share the room, or sets their preferred size.</summary>
    [Authored] public bool ExpandWidth, ExpandHeight, ControlWidth, ControlHeight;
}

public sealed class GridLayout : LayoutContainer
{
    [Authored] public Vector2 CellSize = new(100, 100);
    [Authored] public Vector2 Spacing;

    /// <summary>Fixed number of columns; 0 fits as many as the width holds.</summary>
    [Authored] public int Columns;
}

/// <summary>What a layout container may know of a child.</summary>
public sealed class LayoutHints : Component
{
    [Authored] public bool Ignore;
    [Authored] public Vector2 MinSize, PreferredSize, Flexible;
}

/// <summary>Sets its own size to the preferred size of the graphic or layout beside it.</summary>
public sealed class FitContent : Component
{
    [Authored] public bool Width, Height;
}
