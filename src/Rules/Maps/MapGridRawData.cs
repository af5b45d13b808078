namespace Ravok.Rules;

/// <summary>One cell of a layout. Ids are those of map objects, 0 is none.</summary>
public sealed class MapGridRawData
{
    public int x;
    public int y;

    public int land;

    /// <summary>The object whose corner stands here; its other cells hold 0.</summary>
    public int entity;

    /// <summary>The forest whose corner stands here.</summary>
    public int forest;

    public int clound;

    /// <summary>The object's own number, 1000 + 100 x + y.</summary>
    public int od;

    /// <summary>The forest block that covers the cell.</summary>
    public int lockId;

    public bool HasEntity => entity > 0;
}
