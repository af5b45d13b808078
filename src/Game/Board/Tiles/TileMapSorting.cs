namespace Ravok.Game;

/// <summary>Draws what lies in a layer from back to front.</summary>
public sealed class TileMapSorting : Component
{
    [Authored] public int sortingLayer;
    [Authored] public int orderInLayer;

    /// <summary>Orders from one row of cells to the next.</summary>
    [Authored] public int orderDelta = 100;
}
