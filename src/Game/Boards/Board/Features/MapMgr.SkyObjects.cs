/*
 * Puts objects in the sky of the current board and registers them among the map's objects. Flying
 * objects go through the same AddSkyObject, then get their flight data, are woken and are listed
 * in flyingObjectList, so that ClearFlyingObjectList can remove them together.
 */
namespace Ravok.Game;

// Objects that float over the board, and those that drift across it.
public sealed partial class MapMgr
{
    public static readonly List<MapObject> flyingObjectList = [];

    static void ResetSkyObjects() => flyingObjectList.Clear();

    public static MapObject AddSkyObject(int id, Vector3 position)
    {
        MapObject mapObject = currentSceneMapLoad.AddSkyObject(id, position);
        AddMapObjectReference(mapObject, true);
        return mapObject;
    }

    public static void RemoveSkyObject(MapObject mapObject)
    {
        RemoveMapObjectReference(mapObject);
        currentSceneMapLoad.RemoveSkyObject(mapObject);
    }

    /// <param name="outputTableId">The row of the table of flights that it belongs to.</param>
    public static MapObject AddFlyingObject(Vector3 position, int id, int outputTableId, float windSpeed)
    {
        MapObject flying = AddSkyObject(id, position);
        // The table row and wind speed are set before Wake, so they are in place when the object
        // is enabled.
        flying.Data.SetFlyingObjectTableData(outputTableId, windSpeed);
        Wake(flying);
        flyingObjectList.Add(flying);
        return flying;
    }

    public static void ClearFlyingObjectList()
    {
        foreach (MapObject flying in flyingObjectList) RemoveSkyObject(flying);
        // Emptied after the loop, since changing a list while foreach walks it throws.
        flyingObjectList.Clear();
    }

    static void Wake(MapObject mapObject)
    {
        mapObject.Data.EnableGameData();
        mapObject.EnableMapObject();
    }
}
