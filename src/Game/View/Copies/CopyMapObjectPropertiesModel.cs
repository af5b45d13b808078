namespace Ravok.Game;

/// <summary>Pictures of board objects for animations: the object itself may already be gone.</summary>
public static partial class CopyMapObjectPropertiesModel
{
    /// <summary>A copy that stands where the object stands.</summary>
    public static MapObject CopyMapObject(MapObject mapObject) => GetOneMapobject(mapObject.Data.Id, mapObject);

    public static MapObject GetOneMapobject(int id) => GetOneMapobject(id, null);

    public static MapObject GetOneMapobject(MapObject mapObject) => GetOneMapobject(mapObject.Data.Id, null);

    public static void RecycleOneMapobject(MapObject copy)
    {
        if (!copy.IsCopyMapObject)
        {
            Log.Error($"{copy.Name} is no copy.");
        }
        else
        {
            copy.IsCopyMapObject = false;
            MapObjectPool.RecycleMapObject(copy);
        }
    }

    public static List<MapObject> GetCopyMergeMapObject(List<MapObject> mapObjects) => [.. mapObjects.Select(CopyMapObject)];

    /// <summary>Null takes back every copy of the last merge.</summary>
    public static void RecycleMergeMapObject(MapObject? copy)
    {
        if (copy is not null) RecycleOneMapobject(copy);
    }

    public static void ClearAllCopyMapObject() { }

    static MapObject GetOneMapobject(int id, MapObject? at)
    {
        MapObject copy = MapObjectPool.GetOneMapObject(id, GameMgr.CurrentState);
        copy.IsCopyMapObject = true;
        if (at is not null) copy.Transform.Position = at.Transform.Position;
        return copy;
    }
}
