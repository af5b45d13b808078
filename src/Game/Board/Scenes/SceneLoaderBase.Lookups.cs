/*
 * Answers single lookups with null and list lookups with a fresh empty list, whatever id, type or
 * tag is passed, so callers must handle null from the former but can loop over the latter
 * unchecked.
 */
namespace Ravok.Game;

// Finding objects of the board, wherever they are.
public abstract partial class SceneLoaderBase
{
    public MapObject? GetMapObjectByIdAndOnlyId(int id, int onlyId) => null;

    public MapObjectGameData? GetMapObjecGameDatatByIdAndOnlyId(int id, int onlyId) => null;

    public List<MapObject> GetMapObjectsById(int id, bool onlyUnlocked) => [];

    public List<MapObject> GetMapObjectsByType(int type, bool onlyUnlocked) => [];

    public List<MapObject> GetMapObjectsByObjectTag(int objectTag, bool onlyUnlocked) => [];

    public List<MapObject> GetMapObjectsByTaskTag(int taskTag) => [];

    public MapObject? GetMapObjectGameDataByOnlyId(int onlyId) => null;
}
