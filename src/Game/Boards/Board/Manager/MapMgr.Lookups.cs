namespace Ravok.Game;

// Questions about the bound board, and the search for room on it.
public sealed partial class MapMgr
{
    /// <summary>What <see cref="GetMapGridsByPointAndArea"/> found last.</summary>
    public static IReadOnlyList<MapGrid> realTimeGridList { get; private set; } = [];

    static readonly HashSet<Point> takenPoints = [];

    /// <summary>The cells of the nearest room for a footprint, the anchor first; null when there is none.</summary>
    /// <param name="taken">Cells that are promised to somebody else.</param>
    /// <param name="freed">Cells that count as free, whoever stands there.</param>
    /// <param name="radius">Columns and rows to search around the point; -1 the whole board.</param>
    public static List<MapGrid>? FindRoom(
        Point point, MapObjectTableData tableData, List<MapGrid>? taken = null, List<Point>? freed = null, int radius = -1)
    {
        takenPoints.Clear();
        foreach (MapGrid grid in taken ?? []) takenPoints.Add(grid.Data.Point);
        foreach (MapGrid grid in removeWallMapGridDic.Keys) takenPoints.Add(grid.Data.Point);
        bool isSmall = tableData.area is [1, 1];
        List<MapGrid> anchors = SpiralOrder(point, tableData.area, currentSceneMapLoad.Width, currentSceneMapLoad.Height, radius);
        List<MapGrid> room = [];
        return Find(outOfSight: false) || isSmall && Find(outOfSight: true) ? room : null;

        // Where the player would not see it, a small thing goes only when there is no other room, or that very cell is asked for.
        bool Find(bool outOfSight)
        {
            foreach (MapGrid anchor in anchors)
            {
                room.Clear();
                Point cell = anchor.Data.Point;
                if (IsRoom(cell) && (!isSmall || outOfSight || cell == point || !currentSceneMapLoad.IsOutOfSight(cell))) return true;
            }

            return false;
        }

        bool IsRoom(Point anchor)
        {
            for (int i = 0; i < tableData.area[0]; i++)
            {
                for (int j = 0; j < tableData.area[1]; j++)
                {
                    Point cell = anchor + new Point(i, j);
                    if (GetMapGrid(cell) is not { Land: not null, Data.state: MapGridState.Unlocked } grid || takenPoints.Contains(cell)) return false;
                    if (grid.Entity is not null && freed?.Contains(cell) != true) return false;
                    room.Add(grid);
                }
            }

            return true;
        }
    }

    /// <summary>The same for callers with a list of their own, which takes the cells.</summary>
    public static bool GetCanBePlaceGrids(
        Point point, MapObjectTableData tableData, List<MapGrid>? ignoreList, List<MapGrid> resultList, int radius, List<Point>? isEmptyPointList)
    {
        List<MapGrid>? room = FindRoom(point, tableData, ignoreList, isEmptyPointList, radius);
        resultList.Clear();
        resultList.AddRange(room ?? []);
        return room != null;
    }

    /// <inheritdoc cref="GetCanBePlaceGrids(Point, MapObjectTableData, List{MapGrid}?, List{MapGrid}, int, List{Point}?)"/>
    public static bool GetCanBePlaceGrids(Point point, MapObjectTableData tableData, List<MapGrid> resultList) =>
        GetCanBePlaceGrids(point, tableData, null, resultList, -1, null);

    /// <summary>The cells of a footprint that are on the board.</summary>
    public static List<MapGrid> GetMapGridsByPointAndArea(Point point, Point area)
    {
        List<MapGrid> cells = [];
        for (int i = 0; i < area.x; i++)
        {
            for (int j = 0; j < area.y; j++)
            {
                Point cell = point + new Point(i, j);
                if (GetMapGrid(cell) is { } grid) cells.Add(grid);
                else Log.Error($"{cell} is not on the board.");
            }
        }

        realTimeGridList = cells;
        return cells;
    }

    public static void TakeOutEntity(MapObject mapObject) => currentSceneMapLoad.TakeOutEntity(mapObject);

    public static void PutInEntity(Point point, MapObject mapObject) => currentSceneMapLoad.PutInEntity(point, mapObject);

    public static Point GetPoint(Vector3 worldPos) => LandTile.WorldPosition2Coordinate(worldPos);

    public static MapGrid? GetMapGrid(Vector3 worldPos) => GetMapGrid(GetPoint(worldPos));

    public static MapGrid? GetMapGrid(int x, int y) => IsInBounds(x, y) ? mapGrid[x, y] : null;

    public static MapGrid? GetMapGrid(Point point) => GetMapGrid(point.x, point.y);

    public static MapObject? GetEntity(Point point) => GetMapGrid(point)?.Entity;

    public static List<MapObject> GetMapObjectsById(int id, bool onlyUnlocked) => currentSceneMapLoad?.GetMapObjectsById(id, onlyUnlocked) ?? [];

    public static List<MapObject> GetMapObjectsByType(int type, bool onlyUnlocked) => currentSceneMapLoad?.GetMapObjectsByType(type, onlyUnlocked) ?? [];

    public static List<MapObject> GetMapObjectsByObjectTag(int objectTag, bool onlyUnlocked) =>
        currentSceneMapLoad?.GetMapObjectsByObjectTag(objectTag, onlyUnlocked) ?? [];

    public static List<MapObject> GetMapObjectsByTaskTag(int taskTag) => currentSceneMapLoad?.GetMapObjectsByTaskTag(taskTag) ?? [];

    public static MapObject? GetMapObjectByIdAndOnlyId(int id, int onlyId) => currentSceneMapLoad?.GetMapObjectByIdAndOnlyId(id, onlyId);

    /// <summary>Puts the object back into its cells' order.</summary>
    public static void RefreshEntityLayer(MapObject mapObject) =>
        currentSceneMapLoad.SetMapObjectLayer(mapObject, mapObject.StaticPos.x, mapObject.StaticPos.y, EntitySorting);
}
