namespace Ravok.Game;

/// <summary>How a renderer was sorted before the board moved it to its cell's depth.</summary>
public sealed class SortingOrderTag : Component
{
    [Authored] public int sortingOrder;
    [Authored] public float zOrder;
    [Authored] public int sortingLayer;

    public string objectName { get; private set; } = "";

    protected override void OnCreated() => objectName = Object.Name;
}

/// <summary>The board leaves this renderer's sorting alone.</summary>
public sealed class SortingOrderTagImmune : Component;
