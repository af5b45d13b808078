namespace Ravok.Game;

// Straight runs of wall, and the pieces that join two walls which stand apart.
public sealed partial class MapMgr
{
    const int Up = 1, Down = 2, Left = 4, Right = 8, WallTypeFactor = 100;

    /// <summary>
    /// Towards which sides a wall shows a piece: up 1, down 2, left 4, right 8. Walls below and to the left reach out by themselves, and one in
    /// the player's hand counts as gone.
    /// </summary>
    public static int GetWallShowValue(MapObject wall) =>
        (Neighbours(wall, static other => other.Data.IsWall || other.Data.IsWallLink) & (Up | Right))
        | (Neighbours(wall, other => other.Data.IsWallLink && !other.IsBelongWall(wall)) & (Down | Left));

    /// <summary>On which sides walls adjoin: the bits of <see cref="GetWallShowValue"/>.</summary>
    public static int GetWallNearbyWallValue(MapObject wall) => Neighbours(wall, static other => other.Data.IsWall);

    /// <summary>On which sides the cell has room: the bits of <see cref="GetWallShowValue"/>.</summary>
    public static int GetWallNearValue(Point point)
    {
        return Side(point.Up, Up) | Side(point.Down, Down) | Side(point.Left, Left) | Side(point.Right, Right);

        static int Side(Point at, int bit) => GetMapGrid(at) is { Data.state: MapGridState.Unlocked, Entity: null } ? bit : 0;
    }

    /// <summary>Adds the walls that follow a wall without a gap to <see cref="findWallList"/>.</summary>
    /// <param name="der">The way: one of the bits.</param>
    public static void FindOneDerWall(MapObject wall, int der)
    {
        Point step = der switch { Up => Point.zero.Up, Down => Point.zero.Down, Left => Point.zero.Left, Right => Point.zero.Right, _ => Point.zero };
        if (step == Point.zero) return;
        for (Point at = wall.StaticPos + step; GetEntity(at) is { Data.IsWall: true } next; at += step)
            if (!findWallList.Contains(next)) findWallList.Add(next);
    }

    /// <summary>The straight run that a wall is part of, the longer one at a crossing. What leads away from the run is hidden.</summary>
    /// <returns>A list that the next call fills anew.</returns>
    public static List<MapObject> GetWallOneDerMapObject(MapObject wall)
    {
        int beside = GetWallNearbyWallValue(wall);
        bool isColumn = beside == (Up | Down) || (beside != (Left | Right) && CountRun(wall, Up, Down) > CountRun(wall, Left, Right));
        CountRun(wall, isColumn ? Up : Left, isColumn ? Down : Right);
        findWallList.Add(wall);
        foreach (MapObject piece in findWallList) piece.HideAround(isColumn ? Left | Right : Up | Down);
        return findWallList;
    }

    /// <summary>The two walls that a piece joins; the piece remembers them. Null, and nothing else, when it does not have two.</summary>
    public static List<MapGrid>? FindLinkGridList(MapGrid grid)
    {
        MapObject link = grid.Entity!;
        if (FindLinkGridList(grid, (WallLinkDerEnum)link.Data.WallLinkDerValue) is not { } ends) return null;
        link.SetLinkWallObject(ends[0], ends[1], 1);
        return ends;
    }

    /// <summary>The two walls that a piece on the cell would join.</summary>
    public static List<MapGrid>? FindLinkGridList(MapGrid grid, WallLinkDerEnum wallLinkDer)
    {
        Dictionary<int, MapGrid> walls = new WallLinkFind(grid, WALL_CHECK_DISCTANCE, null, wallLinkDer).FindNextWallNode(grid, 1, true).Walls;
        return walls.Count == 2 ? [.. walls.Values] : null;
    }

    /// <summary>All pieces between the two walls that one of them joins.</summary>
    public static List<MapObject> GetAllWallLinkInWall(MapObject link)
    {
        if (!wallLineEntityList.Contains(link) || link.linkMapObject is not [var one, var other]) return [];
        (Point a, Point b) = (one.Data.Point, other.Data.Point);
        if (a.x != b.x && a.y != b.y) return [];
        List<Point> way = [];
        for (int x = Math.Min(a.x, b.x); x <= Math.Max(a.x, b.x); x++)
            for (int y = Math.Min(a.y, b.y); y <= Math.Max(a.y, b.y); y++) way.Add(new(x, y));
        return LinksOn(way);
    }

    /// <summary>The pieces that lead from a wall to the walls around it.</summary>
    public static List<MapObject> FindAllWallLinkForWall(MapObject wall)
    {
        MapGrid cell = wall.StaticMapGridList[0];
        return LinksOn(new WallLinkFind(cell, WALL_CHECK_DISCTANCE, null, WallLinkDerEnum.Null).FindNextWallNode(cell, 1, false)
            .Paths.Values.SelectMany(path => path));
    }

    /// <summary>The pieces that join two walls.</summary>
    public static List<MapObject> FindRelatednessWallLink(MapObject a, MapObject b) =>
        wallLineEntityList.FindAll(link => link.IsBelongWall(a) && link.IsBelongWall(b));

    /// <summary>Brings all pieces between walls to the level of the first wall, and lets each find its ends.</summary>
    public static void InitLinkWallNode()
    {
        int level = TableDataMgr.GetSingleMapObjectTableData(MapObjectGameData.WALL_TYPE * WallTypeFactor + 1)?.level ?? 0;
        foreach (MapObject link in wallLineEntityList.ToArray())
        {
            if (link.Data.BasicTableData!.level >= level)
            {
                FindLinkGridList(link.StaticMapGridList[0]);
                continue;
            }

            (int id, Point place) = (link.Data.ObjectType * WallTypeFactor + level, link.StaticPos);
            List<MapGrid> ends = [.. link.linkMapObject];
            RemoveOneMapObject(link);
            if (AddEntity(place, id) is not { } built) continue;
            built.linkMapObject.AddRange(ends);
            FindLinkGridList(built.StaticMapGridList[0]);
        }
    }

    // Whoever has only the data of a wall finds what shows it.

    public static MapObject? FindWallMapObject(MapObjectGameData data) => FindByData(wallEntityList, data, "没有找到 防御塔计时器回调的MapObject");

    public static MapObject? FindWallObjectMapObject(MapObjectGameData data) => FindByData(wallObjectEntityList, data, "没有找到有墙包围的物体计时器回调的MapObject");

    public static MapObject? FindWallLineMapObject(MapObjectGameData data) => FindByData(wallLineEntityList, data, "没有找到 墙链接计时器回调的MapObject");

    public static MapObject? FindShowAttackRangeMapObject(MapObjectGameData data) =>
        FindByData(showAttackRangeEntityList, data, "没有找到 展示攻击范围的物体计时器回调的MapObject");

    public static void ResetWallObjectData() => wallObjectEntityList.Clear();

    public static void ResetWallLineData() => wallLineEntityList.Clear();

    public static void ResetShowAttackRangeData() => showAttackRangeEntityList.Clear();

    static MapObject? FindByData(List<MapObject> list, MapObjectGameData data, string otherwise)
    {
        MapObject? found = list.Find(mapObject => mapObject.Data == data);
        if (found is null) Log.Error(otherwise);
        return found;
    }

    /// <summary>Leaves the run, without the wall itself, in <see cref="findWallList"/>.</summary>
    static int CountRun(MapObject wall, int one, int other)
    {
        findWallList.Clear();
        FindOneDerWall(wall, one);
        FindOneDerWall(wall, other);
        return findWallList.Count;
    }

    static List<MapObject> LinksOn(IEnumerable<Point> cells) => [.. cells.Select(GetEntity).OfType<MapObject>().Where(there => there.Data.IsWallLink)];

    static int Neighbours(MapObject wall, Predicate<MapObject> counts)
    {
        Point cell = wall.StaticPos;
        return Side(cell.Up, Up) | Side(cell.Down, Down) | Side(cell.Left, Left) | Side(cell.Right, Right);

        int Side(Point at, int bit) =>
            GetEntity(at) is { Data: not null } other && other != DragObjectMgr.Instance.OrNull()?.dragEndObject && counts(other) ? bit : 0;
    }
}
