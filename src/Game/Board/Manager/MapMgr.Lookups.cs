namespace Ravok.Game;

// Questions about the bound board, and the search for room on it.
public sealed partial class MapMgr
{
    /// <summary>The result of <see cref="GetMapGridsByPointAndArea"/>: read it before the next call.</summary>
    public static readonly List<MapGrid> realTimeGridList = [];

    /// <summary>Finds the nearest room for a footprint; the result list takes its cells.</summary>
    public static bool GetCanBePlaceGrids(
        Point point, MapObjectTableData tableData, List<MapGrid>? ignoreList, List<MapGrid> resultList, int radius, List<MapGrid>? isEmptyPointList) => false;

    public static bool GetCanBePlaceGrids(Point point, MapObjectTableData tableData, List<MapGrid> resultList) =>
        GetCanBePlaceGrids(point, tableData, null, resultList, -1, null);

    /// <summary>The cells of a footprint that are on the board.</summary>
    public static List<MapGrid> GetMapGridsByPointAndArea(Point point, int[] area) => realTimeGridList;

    public static void TakeOutEntity(MapObject mapObject) => currentSceneMapLoad.TakeOutEntity(mapObject);

    public static void PutInEntity(Point point, MapObject mapObject) => currentSceneMapLoad.PutInEntity(point, mapObject);

    public static Point GetPoint(Vector3 worldPos) => LandTile.WorldPosition2Coordinate(worldPos);

    public static MapGrid? GetMapGrid(Vector3 worldPos) => GetMapGrid(GetPoint(worldPos));

    public static MapGrid? GetMapGrid(int x, int y) => IsInBounds(x, y) ? mapGrid[x, y] : null;

    public static MapGrid? GetMapGrid(Point point) => GetMapGrid(point.x, point.y);

    public static MapObject? GetEntity(Point point) => GetMapGrid(point)?.Entity;

    public static List<MapObject> GetMapObjectsById(int id, bool onlyUnlocked) => currentSceneMapLoad.GetMapObjectsById(id, onlyUnlocked);

    public static List<MapObject> GetMapObjectsByType(int type, bool onlyUnlocked) => currentSceneMapLoad.GetMapObjectsByType(type, onlyUnlocked);

    public static List<MapObject> GetMapObjectsByObjectTag(int objectTag, bool onlyUnlocked) => currentSceneMapLoad.GetMapObjectsByObjectTag(objectTag, onlyUnlocked);

    public static List<MapObject> GetMapObjectsByTaskTag(int taskTag) => currentSceneMapLoad.GetMapObjectsByTaskTag(taskTag);

    public static MapObject? GetMapObjectByIdAndOnlyId(int id, int onlyId) => currentSceneMapLoad.GetMapObjectByIdAndOnlyId(id, onlyId);

    /// <summary>Puts the object back into its cells' order.</summary>
    public static void RefreshEntityLayer(MapObject mapObject) =>
        currentSceneMapLoad.SetMapObjectLayer(mapObject, mapObject.StaticPos.x, mapObject.StaticPos.y, EntitySorting);
}
