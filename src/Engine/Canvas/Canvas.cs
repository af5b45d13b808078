using System.Numerics;

namespace Ravok.Engine;

public enum CanvasMode { Screen, World }

/// <summary>
/// Draws the widgets below it as one block of its camera's list. A nested canvas with <see cref="OverrideSorting"/> is a block of its own.
/// </summary>
public sealed class Canvas : Renderer
{
    /// <summary>Screen fills its camera's view and follows it; World stands where its transform puts it.</summary>
    [Authored] public CanvasMode Mode;
    [Authored] public bool OverrideSorting;

    /// <summary>Whether pointers find the widgets of this canvas.</summary>
    [Authored] public bool Raycaster = true;

    /// <summary>The area that always fits into the view of a screen canvas.</summary>
    [Authored] public Vector2 ReferenceSize = new(1334, 750);

    /// <summary>Without a camera it is drawn by the interface camera but never hit.</summary>
    public Camera? Camera { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public Canvas RootCanvas => throw new NotImplementedException();

    /// <summary>Screen pixels for one canvas unit.</summary>
    public float ScaleFactor => throw new NotImplementedException();

    public override Rect Bounds => throw new NotImplementedException();

    protected internal override void Draw(DrawBatch batch) => throw new NotImplementedException();

    /// <summary>Puts screen canvases before their cameras and settles every layout; the loop calls it before drawing.</summary>
    internal static void SettleAll() { }

    /// <summary>Every hit graphic of every canvas under a screen point, topmost first.</summary>
    public static void Raycast(Vector2 screen, List<Graphic> hits) => throw new NotImplementedException();
}

/// <summary>Alpha, input and raycasts of everything below it.</summary>
public sealed class WidgetGroup : Component
{
    [Authored] public float Alpha = 1;
    [Authored] public bool Interactable = true;
    [Authored] public bool BlocksRaycasts = true;
}

/// <summary>Clips what stands below it to its rectangle, for drawing and for hits.</summary>
public sealed class Viewport : Component;
