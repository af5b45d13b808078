namespace Ravok.Game;

/// <summary>
/// One layer of a board: a rectangle of cells in the object's own plane, with at most one scene object in each. It does not own them.
/// </summary>
public sealed partial class TileMap : Component
{
    /// <summary>The result of <see cref="GetNeighbours(int, int)"/> of every tile map: read it before the next call.</summary>
    static readonly SceneObject?[] nearTileList = new SceneObject?[9];

    /// <summary>Column, row and object, before and after a layer's own order is applied.</summary>
    public Action<int, int, SceneObject>? OnSetSceneObject, OnSetSceneObjectCompleted;

    /// <summary>Names an object by its cell's index; otherwise it is called after its cell and itself.</summary>
    public Func<int, SceneObject, string>? OnRenameSceneObject;

    SceneObject?[] sceneObjectArray = [];

    static TileMap() => StaticState.OnReset(() => Array.Clear(nearTileList));

    public bool IsInBounds(int x, int y) => x >= 0 && y >= 0 && x < mapWidth && y < mapHeight;

    public bool IsInBounds(Point point) => IsInBounds(point.x, point.y);

    public int GetMapIndex(int x, int y) => x + y * mapWidth;

    public SceneObject? GetSceneObjectAt(int x, int y) => IsInBounds(x, y) ? sceneObjectArray[GetMapIndex(x, y)] : null;

    public SceneObject? GetSceneObjectAt(Point point) => GetSceneObjectAt(point.x, point.y);

    /// <summary>Puts an object into a cell, or null to empty it. False outside the map.</summary>
    public bool SetSceneObjectAt(int x, int y, SceneObject? obj)
    {
        if (!IsInBounds(x, y)) return false;
        sceneObjectArray[GetMapIndex(x, y)] = obj;
        if (obj is null) return true;
        obj.Name = OnRenameSceneObject?.Invoke(GetMapIndex(x, y), obj) ?? $"[{x},{y}]_{OwnName(obj.Name)}";
        obj.Transform.SetParent(Transform, keepWorld: false);
        obj.Transform.LocalPosition = Coordinate2LocalPosition(x, y, placeInGridCenter);
        OnSetSceneObject?.Invoke(x, y, obj);
        OnSetSceneObjectCompleted?.Invoke(x, y, obj);
        return true;
    }

    public bool SetSceneObjectAt(Point point, SceneObject? obj) => SetSceneObjectAt(point.x, point.y, obj);

    public bool SetSceneObjectAt(Vector2 worldPosition, SceneObject? obj) => SetSceneObjectAt(WorldPosition2Coordinate(new(worldPosition, 0)), obj);

    public void Clear() => Array.Clear(sceneObjectArray);

    /// <summary>The cell, then its sides from below counter-clockwise, then its corners likewise; null outside the map.</summary>
    public IReadOnlyList<SceneObject?> GetNeighbours(int x, int y)
    {
        nearTileList[0] = GetSceneObjectAt(x, y);
        for (int i = 0; i < Point.neighbour.Length; i++) nearTileList[i + 1] = GetSceneObjectAt(x + Point.neighbour[i].x, y + Point.neighbour[i].y);
        return nearTileList;
    }

    public IReadOnlyList<SceneObject?> GetNeighbours(Point point) => GetNeighbours(point.x, point.y);

    /// <summary>One of the eight cells around is empty or missing.</summary>
    public bool IsEdge(int x, int y)
    {
        foreach (Point step in Point.neighbour)
            if (GetSceneObjectAt(x + step.x, y + step.y) is null) return true;
        return false;
    }

    public bool IsEdge(Point point) => IsEdge(point.x, point.y);

    /// <summary>Objects keep their place in the list of cells, not their coordinates: resize before filling.</summary>
    public void ResizeMap(int newWidth, int newHeight)
    {
        if (newWidth < 1 || newHeight < 1 || (newWidth == mapWidth && newHeight == mapHeight)) return;
        SceneObject?[] old = sceneObjectArray;
        mapWidth = newWidth;
        mapHeight = newHeight;
        MeasureLayout();
        if (old.Length == MapLength) return;
        sceneObjectArray = new SceneObject?[MapLength];
        Array.Copy(old, sceneObjectArray, Math.Min(old.Length, MapLength));
    }

    protected override void OnCreated() => Initialize();

    public void Initialize()
    {
        MeasureLayout();
        if (sceneObjectArray.Length != MapLength) sceneObjectArray = new SceneObject?[MapLength];
    }

    static string OwnName(string name) => name.Split('_') is [_, var own, ..] ? own : name;
}
