namespace Ravok.Game;

/// <summary>
/// Board objects by table id: what one board takes off, the next one uses. Gives new objects ids of their own, which with the table id
/// name an object to the server.
/// </summary>
public static class MapObjectPool
{
    static readonly Dictionary<int, ComponentPool<MapObject>> mapObjectPool = [];

    /// <summary>The last id given or seen, by scene and kind.</summary>
    static readonly Dictionary<(GameState, OnlyIdInterval), int> onlyIdDic = [];
    static readonly Dictionary<int, Vector3> objectOffestDic = [];
    static Transform? poolRoot;

    static MapObjectPool() => StaticState.OnReset(() =>
    {
        mapObjectPool.Clear();
        onlyIdDic.Clear();
        objectOffestDic.Clear();
        poolRoot = null;
    });

    /// <summary>An object with new data.</summary>
    public static MapObject GetOneMapObject(int id, GameState state) => GetOneMapObject(new MapObjectGameData(id), state);

    /// <summary>An object for data that may have its own id already.</summary>
    public static MapObject GetOneMapObject(MapObjectGameData data, GameState state)
    {
        MapObject mapObject = Pool(data.Id).GetInstance();
        HandleOnlyId(data, state);
        objectOffestDic.TryAdd(data.Id, mapObject.entityLocalPosition);
        mapObject.BindData(data);
        return mapObject;
    }

    /// <summary>New data that no object shows yet.</summary>
    public static MapObjectGameData GetOneMapObjectGameData(int id, GameState state)
    {
        CheckPool(id);
        MapObjectGameData data = new(id);
        HandleOnlyId(data, state);
        return data;
    }

    /// <summary>Prepares the pool of an id.</summary>
    public static void CheckPool(int id) => Pool(id);

    /// <summary>Takes note of the id that the data has, or gives it the next one of its kind.</summary>
    public static void HandleOnlyId(MapObjectGameData data, GameState state)
    {
        OnlyIdInterval interval = GetOnlyIdInterval(data);
        int last = onlyIdDic.GetValueOrDefault((state, interval), (int)interval);
        if (data.OnlyID < 1) data.SetOnlyId(last + 1);
        onlyIdDic[(state, interval)] = Math.Max(last, data.OnlyID);
    }

    public static OnlyIdInterval GetOnlyIdInterval(MapObjectGameData data) => data switch
    {
        { BasicTableData: null } => OnlyIdInterval.Other,
        { IsLand: true } => OnlyIdInterval.Land,
        { IsForest: true } => OnlyIdInterval.Forest,
        { IsClound: true } => OnlyIdInterval.Clound,
        { IsDetached: true, IsMonster: true } => OnlyIdInterval.Hero_Client,
        { IsDetached: true, IsTrophyBall: true } => data.IsServerTrophyBall ? OnlyIdInterval.ObjectCarrier_Server : OnlyIdInterval.ObjectCarrier_Client,
        { IsDetached: true } or { IsWall: true } => OnlyIdInterval.Other,
        _ => OnlyIdInterval.Entity,
    };

    public static void RecycleMapObject(MapObject mapObject)
    {
        if (mapObject.Data is { } data)
        {
            if (mapObjectPool.TryGetValue(data.Id, out ComponentPool<MapObject>? pool)) pool.RecycleInstance(mapObject);
            data.DisableGameData();
        }

        mapObject.ClearMapObject();
        // Clearing shows the body again, and ground is its own body.
        mapObject.Object.Active = false;
    }

    /// <summary>Where the body of an object of this id stands in its template.</summary>
    public static Vector3 GetMapObjectOffset(int id)
    {
        if (objectOffestDic.TryGetValue(id, out Vector3 offset)) return offset;
        ComponentPool<MapObject> pool = Pool(id);
        MapObject measured = pool.GetInstance();
        objectOffestDic[id] = measured.entityLocalPosition;
        pool.RecycleInstance(measured);
        return objectOffestDic[id];
    }

    /// <summary>Forgets which ids were given.</summary>
    public static void Clear() => onlyIdDic.Clear();

    /// <summary>Forgets the objects of one id that wait.</summary>
    public static void ClearMapObjectFromPoolById(int mapObjId) => mapObjectPool.Remove(mapObjId);

    static ComponentPool<MapObject> Pool(int id)
    {
        if (mapObjectPool.TryGetValue(id, out ComponentPool<MapObject>? pool)) return pool;
        poolRoot ??= new SceneObject("MapObjectPool").Transform;
        return mapObjectPool[id] = new(ResMgr.Load<MapObject>($"{id}") ?? throw new InvalidOperationException($"No template shows object {id}."), poolRoot);
    }
}
