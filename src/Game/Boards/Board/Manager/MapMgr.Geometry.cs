namespace Ravok.Game;

// Where things are, and where they may be. Footprints are square or one row longer than wide, and hang on their lowest cell.
public sealed partial class MapMgr
{
    /// <summary>What <see cref="SpiralOrder"/> found last.</summary>
    public static IReadOnlyList<MapGrid> placedGridList { get; private set; } = [];

    /// <summary>Steps from a cell to those around it, the nearest first.</summary>
    static Point[] stepsAround = [];

    public static bool IsInBounds(int x, int y) => currentSceneMapLoad is { Width: var width, Height: var height } && IsInBounds(x, y, width, height);

    public static bool IsInBounds(Point point) => IsInBounds(point.x, point.y);

    public static bool IsInBounds(Point point, int width, int height) => IsInBounds(point.x, point.y, width, height);

    public static bool IsInBounds(int x, int y, int width, int height) => x >= 0 && y >= 0 && x < width && y < height;

    /// <summary>Whether the far corner of a footprint is on the board.</summary>
    public static bool CheckAreaIntheBoundary(Point point, Point area) => IsInBounds(point + area - Point.one);

    /// <summary>The lowest corner of the cell's diamond, in the world.</summary>
    public static Vector3 GetGridPosition_Bottom(int x, int y) => GetGridPosition_Bottom(new Point(x, y));

    /// <inheritdoc cref="GetGridPosition_Bottom(int, int)"/>
    public static Vector3 GetGridPosition_Bottom(Point point) => LandTile.Coordinate2WorldPosition(point, false);

    /// <inheritdoc cref="GetGridPosition_Bottom(int, int)"/>
    public static Vector3 GetWorld(Point point) => GetGridPosition_Bottom(point);

    public static Vector3 GetGridPostion_Center(int x, int y) => GetGridPostion_Center(new Point(x, y));

    public static Vector3 GetGridPostion_Center(Point point) => GetGridPosition_Bottom(point) + new Vector3(0, LandTile.IsoHeight * 0.5f, 0);

    /// <summary>The middle of the object's footprint, in the world.</summary>
    public static Vector3 GetMapObjectCenterPoint(MapObject mapObject)
    {
        Vector3 center = GetGridPostion_Center(mapObject.StaticPos);
        Point area = mapObject.Data.Area;
        if (area.y < area.x) Log.Error("目前逻辑不存在此类地形块");
        if (area.y < area.x) return center;
        center.Y += LandTile.IsoHeight * 0.5f * (area.y - 1);
        return area.x == area.y ? center : center + new Vector3(-LandTile.IsoWidth * 0.25f, -LandTile.IsoHeight * 0.25f, 0);
    }

    /// <summary>What lies around all the cells on which something could be put down; null without any.</summary>
    public static Rect? GetOpenLand()
    {
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (MapGrid? grid in mapGrid)
        {
            if (grid is not { Data.state: not MapGridState.Locked, Land: not null }) continue;
            Vector3 middle = GetGridPostion_Center(grid.Data.Point);
            Vector2 center = new(middle.X, middle.Y), half = new(LandTile.IsoWidth / 2, LandTile.IsoHeight / 2);
            (min, max) = (Vector2.Min(min, center - half), Vector2.Max(max, center + half));
        }

        return min.X > max.X ? null : new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }

    /// <summary>Whether an object of the row may stand there, whoever stands there now. The list takes its cells up to the first illegal one.</summary>
    public static bool IsLegalMovement(Point point, MapObjectTableData tableData, List<MapGrid> list)
    {
        for (int i = 0; i < tableData.area[0]; i++)
        {
            for (int j = 0; j < tableData.area[1]; j++)
            {
                if (GetMapGrid(point.x + i, point.y + j) is not { Data.state: not MapGridState.Locked, Land: not null } grid) return false;
                list.Add(grid);
            }
        }

        return true;
    }

    /// <summary>Tries the cells beside the last legal one, on the way to the pointer.</summary>
    public static bool IsLegalMovementOptimization(Point inputPoint, Point stayChange, MapObjectTableData tableData, List<MapGrid> list)
    {
        list.Clear();
        if (IsLegalMovement(stayChange + new Point(Math.Sign(inputPoint.x - stayChange.x), 0), tableData, list)) return true;
        list.Clear();
        return IsLegalMovement(stayChange + new Point(0, Math.Sign(inputPoint.y - stayChange.y)), tableData, list);
    }

    /// <summary>
    /// Cells where the footprint may find room, the nearest first. A coarse choice, by a square as wide as the footprint: test each one.
    /// </summary>
    /// <param name="calculateRadius">Columns and rows around the point; below 1 the whole board.</param>
    public static List<MapGrid> SpiralOrder(Point point, int[] area, int width, int height, int calculateRadius)
    {
        List<MapGrid> anchors = [];
        int radius = calculateRadius >= 1 ? calculateRadius : Math.Max(width, height), side = area[0];
        foreach (Point step in StepsAround(radius))
        {
            if (DistanceSquared(step) > 2 * radius * radius) break;
            if (Math.Abs(step.x) > radius || Math.Abs(step.y) > radius) continue;
            Point anchor = point + step;
            if (IsInBounds(anchor, width - side + 1, height - side + 1) && IsOpen(anchor, side)) anchors.Add(mapGrid[anchor.x, anchor.y]);
        }

        placedGridList = anchors;
        return anchors;

        static bool IsOpen(Point anchor, int side)
        {
            for (int i = 0; i < side; i++)
                for (int j = 0; j < side; j++)
                    if (mapGrid[anchor.x + i, anchor.y + j].Data.state == MapGridState.Locked) return false;
            return true;
        }
    }

    /// <summary>Room for a new object, beside others of its kind if there are any.</summary>
    public static bool GetCanBePlaceGrids_SameType(Point point, MapObjectTableData tableData, List<MapGrid>? ignoreList, List<MapGrid> resultList)
    {
        MapObject? kin = Nearest(GetMapObjectsById(tableData.id, true))
            ?? Nearest(GetMapObjectsByType(tableData.objectType, true).FindAll(o => !o.Data.IsDetached));
        return GetCanBePlaceGrids(kin?.StaticPos ?? point, tableData, ignoreList, resultList, -1, null);

        MapObject? Nearest(List<MapObject> objects) =>
            objects.Where(o => ignoreList is null || !o.StaticMapGridList.Exists(ignoreList.Contains)).MinBy(o => DistanceSquared(o.StaticPos - point));
    }

    /// <summary>The diamonds are squares seen from the side: what is near on the ground is near in columns and rows.</summary>
    static int DistanceSquared(Point step) => step.x * step.x + step.y * step.y;

    static Point[] StepsAround(int radius)
    {
        int side = 2 * radius + 1;
        if (stepsAround.Length < side * side)
            stepsAround = [.. Enumerable.Range(0, side * side).Select(i => new Point(i / side - radius, i % side - radius)).OrderBy(DistanceSquared)];
        return stepsAround;
    }
}
