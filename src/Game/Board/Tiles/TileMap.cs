/*
 * Converts between cells and positions on a board of diamonds, and keeps one object per cell in a
 * flat array, row after row. Bounds come from mapWidth and mapHeight, so the array must be
 * allocated to match them, as ResizeMap does, before a cell is read or set. Placing an object also
 * moves it in the scene and raises the two events in turn.
 */
namespace Ravok.Game;

/// <summary>One layer of a board: lays cells out in its own plane, and knows what lies in each.</summary>
public sealed partial class TileMap : Component
{
    [Authored] public int mapWidth = 25, mapHeight = 25;

    /// <summary>The size of a cell's diamond.</summary>
    [Authored] public float isoWidth = 3, isoHeight = 1.5f;

    /// <summary>Column, row and object, before and after the layer's own order is applied.</summary>
    public Action<int, int, SceneObject>? OnSetSceneObject, OnSetSceneObjectCompleted;

    SceneObject?[] sceneObjectArray = [];

    public int MapWidth => mapWidth;
    public int MapHeight => mapHeight;
    public float IsoWidth => isoWidth;
    public float IsoHeight => isoHeight;

    public bool IsInBounds(int x, int y) => x >= 0 && y >= 0 && x < mapWidth && y < mapHeight;

    public bool IsInBounds(Point point) => IsInBounds(point.x, point.y);

    /// <summary>
    /// With a width of 25, column 3 of row 2 is index 3 + 2 * 25 = 53.
    /// </summary>
    public int GetMapIndex(int x, int y) => x + y * mapWidth;

    public SceneObject? GetSceneObjectAt(int x, int y) => IsInBounds(x, y) ? sceneObjectArray[GetMapIndex(x, y)] : null;

    public SceneObject? GetSceneObjectAt(Point point) => GetSceneObjectAt(point.x, point.y);

    /// <summary>
    /// Answers false outside the map. Null empties the cell without touching the former object's
    /// transform or raising events; an object placed anew is not taken out of its earlier cell.
    /// </summary>
    public bool SetSceneObjectAt(int x, int y, SceneObject? obj)
    {
        if (!IsInBounds(x, y)) return false;
        sceneObjectArray[GetMapIndex(x, y)] = obj;
        if (obj is null) return true;
        obj.Transform.SetParent(Transform, keepWorld: false);
        obj.Transform.LocalPosition = Coordinate2LocalPosition(x, y, false);
        OnSetSceneObject?.Invoke(x, y, obj);
        OnSetSceneObjectCompleted?.Invoke(x, y, obj);
        return true;
    }

    public bool SetSceneObjectAt(Point point, SceneObject? obj) => SetSceneObjectAt(point.x, point.y, obj);

    /// <summary>
    /// Only forgets the objects; they stay in the scene under this layer.
    /// </summary>
    public void Clear() => Array.Clear(sceneObjectArray);

    /// <summary>The cell's lowest corner, or its middle.</summary>
    public Vector3 Coordinate2LocalPosition(float x, float y, bool isGridCenter) =>
        new(isoWidth / 2 * (x - y), isoHeight / 2 * (x + y + (isGridCenter ? 1 : 0)), 0);

    public Vector3 Coordinate2LocalPosition(Point point, bool isGridCenter) => Coordinate2LocalPosition(point.x, point.y, isGridCenter);

    public Vector3 Coordinate2WorldPosition(float x, float y, bool isGridCenter) => Transform.ToWorld(Coordinate2LocalPosition(x, y, isGridCenter));

    public Vector3 Coordinate2WorldPosition(Point point, bool isGridCenter) => Coordinate2WorldPosition(point.x, point.y, isGridCenter);

    public Vector2 World2CoordinateFloat(Vector3 worldPosition)
    {
        Vector3 local = Transform.ToLocal(worldPosition);
        // Undoes Coordinate2LocalPosition. With cells of 3 by 1.5, the corner of cell (3, 1) lies
        // at (3, 3), which gives 3/3 + 3/1.5 = 3 and 3/1.5 - 3/3 = 1. The middle of that cell
        // gives 3.5 and 1.5.
        return new(local.X / isoWidth + local.Y / isoHeight, local.Y / isoHeight - local.X / isoWidth);
    }

    public Point WorldPosition2Coordinate(Vector3 worldPosition) => new(World2CoordinateFloat(worldPosition));

    /// <summary>
    /// Sizes below 1 are ignored. Any other call starts with an empty array, even at the same size,
    /// so objects must be set again afterwards.
    /// </summary>
    public void ResizeMap(int newWidth, int newHeight)
    {
        if (newWidth < 1 || newHeight < 1) return;
        mapWidth = newWidth;
        mapHeight = newHeight;
        sceneObjectArray = new SceneObject?[newWidth * newHeight];
    }
}
