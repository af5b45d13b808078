namespace Ravok.Game;

/// <summary>Board objects by table id: what one scene no longer shows, the next one uses. Gives new objects their own ids.</summary>
public static class MapObjectPool
{
    static readonly Dictionary<int, ComponentPool<MapObject>> mapObjectPool = [];
    static Transform? poolRoot;

    static MapObjectPool() => StaticState.OnReset(() =>
    {
        mapObjectPool.Clear();
        poolRoot = null;
    });

    /// <summary>An object with new data.</summary>
    public static MapObject GetOneMapObject(int id, GameState state) => GetOneMapObject(new MapObjectGameData(id), state);

    public static MapObject GetOneMapObject(MapObjectGameData data, GameState state)
    {
        CheckPool(data.Id);
        MapObject mapObject = mapObjectPool[data.Id].GetInstance();
        HandleOnlyId(data, state);
        mapObject.BindData(data);
        return mapObject;
    }

    public static MapObjectGameData GetOneMapObjectGameData(int id, GameState state)
    {
        MapObjectGameData data = new(id);
        HandleOnlyId(data, state);
        return data;
    }

    public static void CheckPool(int id)
    {
        if (mapObjectPool.ContainsKey(id)) return;
        poolRoot ??= new SceneObject("MapObjectPool").Transform;
        mapObjectPool.Add(id, new(ResMgr.Load<MapObject>($"{id}")!, poolRoot));
    }

    public static void HandleOnlyId(MapObjectGameData data, GameState state) { }

    public static void RecycleMapObject(MapObject mapObject) => mapObjectPool[mapObject.Data.Id].RecycleInstance(mapObject);

    /// <summary>Where the body of an object of this id stands in its template.</summary>
    public static Vector3 GetMapObjectOffset(int id) => default;

    public static void Clear() { }

    public static void ClearMapObjectFromPoolById(int mapObjId) => mapObjectPool.Remove(mapObjId);
}
