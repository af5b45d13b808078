namespace Ravok.Game;

// Objects come onto the board and leave it.
public sealed partial class MapMgr
{
    public static MapObject? AddEntity(int x, int y, int id) => null;

    public static MapObject? AddEntity(int x, int y, MapObjectGameData data) => null;

    public static MapObject? AddEntity(Point point, int id) => AddEntity(point.x, point.y, id);

    public static MapObject? AddEntity(MapGrid grid, int id) => AddEntity(grid.Data.Point, id);

    public static MapObject? AddEntity(MapGrid grid, MapObjectGameData data) => AddEntity(grid.Data.Point.x, grid.Data.Point.y, data);

    public static void RemoveEntity(int x, int y) => RemoveEntity(mapGrid[x, y].Entity!);

    public static void RemoveEntity(MapObject mapObject) { }

    /// <summary>Any object, by its kind.</summary>
    public static void RemoveOneMapObject(MapObject mapObject) { }

    public static MapObject? GetEntity(Vector3 worldPos) => GetEntity(GetPoint(worldPos));

    public static MapObject? GetEntity(MapObjectGameData gameData) => entityDict.GetValueOrDefault(gameData.Id)?.GetValueOrDefault(gameData.OnlyID);

    public static MapObject? GetMiracleObjectByType(int type) => GetMapObjectsByType(type, true).Find(o => o.Data.IsMiracle);

    /// <summary>Lifts an object out of its cells' order, for as long as it is dragged.</summary>
    public static void SetEntityLayer(MapObject mapobject, string sortingLayerName, int sortingOrder) { }

    /// <summary>For developers: sweeps the village.</summary>
    public static void RemoveAllEntity() { }

    /// <summary>Monsters, trophy balls and whatever else floats freely.</summary>
    public static MapObject? AddOneMapObject_Floating(int id, Vector3 pos) => null;
}
