/*
 * Finds the board's live objects, or their data, in the loader's dictionaries, which are keyed
 * first by id and then by onlyId. Searches by type or tag take matching rows from TableDataMgr and
 * gather the objects of each row's id through WithId. The list searches return a new list, so
 * changing it leaves the board as it was.
 */
namespace Ravok.Game;

// Finding objects of the board, whether they stand, walk or float.
public abstract partial class SceneLoaderBase
{
    public MapObject? GetMapObjectByIdAndOnlyId(int id, int onlyId) => WithId(id)?.GetValueOrDefault(onlyId);

    /// <summary>
    /// The first dictionary that holds the id decides: even if its inner dictionary is empty, the
    /// later ones are not tried and the answer is null.
    /// </summary>
    public MapObjectGameData? GetMapObjecGameDatatByIdAndOnlyId(int id, int onlyId) =>
        (entityDataDict.GetValueOrDefault(id) ?? heroDataDict.GetValueOrDefault(id) ?? skyObjectDataDict.GetValueOrDefault(id))?.GetValueOrDefault(onlyId);

    public List<MapObject> GetMapObjectsById(int id, bool onlyUnlocked) => Collect([], id, onlyUnlocked);

    public List<MapObject> GetMapObjectsByType(int type, bool onlyUnlocked) => Collect(TableDataMgr.GetObjectsByType(type), onlyUnlocked);

    public List<MapObject> GetMapObjectsByObjectTag(int objectTag, bool onlyUnlocked) =>
        Collect(TableDataMgr.GetObjectsByIdentification(objectTag), onlyUnlocked);

    public List<MapObject> GetMapObjectsByTaskTag(int taskTag) => Collect(TableDataMgr.GetObjectsByTaskTag(taskTag), onlyUnlocked: true);

    /// <summary>Looks only at what stands on cells.</summary>
    public MapObject? GetMapObjectGameDataByOnlyId(int onlyId)
    {
        // The outer key is the id, unknown here, so each id's objects are tried until one has this
        // onlyId.
        foreach (Dictionary<int, MapObject> entities in entityDict.Values)
            if (entities.TryGetValue(onlyId, out MapObject? entity)) return entity;
        return null;
    }

    /// <summary>All objects of one id are of one sort.</summary>
    Dictionary<int, MapObject>? WithId(int id) =>
        entityDict.GetValueOrDefault(id) ?? heroDict.GetValueOrDefault(id) ?? skyObjectDict.GetValueOrDefault(id);

    List<MapObject> Collect(IReadOnlyList<MapObjectTableData> rows, bool onlyUnlocked)
    {
        List<MapObject> found = [];
        foreach (MapObjectTableData row in rows) Collect(found, row.id, onlyUnlocked);
        return found;
    }

    /// <summary>
    /// Appends to the caller's list, so several rows can share one; an id with no objects adds
    /// nothing.
    /// </summary>
    List<MapObject> Collect(List<MapObject> found, int id, bool onlyUnlocked)
    {
        if (WithId(id) is not { } objects) return found;
        foreach (MapObject mapObject in objects.Values)
            if (!onlyUnlocked || mapObject.IsPurified) found.Add(mapObject);
        return found;
    }
}
