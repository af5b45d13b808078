namespace Ravok.Game;

// Important buildings have a wall around them, which nobody has to build: it comes and goes with the building.
public sealed partial class MapMgr
{
    const float WallInHand = 0.5f;

    /// <summary>Closes the ring around a building, as strong as the building deserves. Buildings that stand together share their walls.</summary>
    public static void RefreshSingleObjectRoundWall(MapObject mapObject, float alpa)
    {
        if (TableDataMgr.GetSingleDefendItemUpgradeTableData(mapObject.Data.Id) is not { wallLevel: > 0 and var wallId }) return;
        List<Point> ring = GetAllWallPointList(mapObject.StaticMapGridList);
        foreach (Point point in ring)
            if (GetMapGrid(point) is { } cell && currentSceneMapLoad.emptyGridList.Contains(cell)) AddWall(point, wallId, mapObject);

        foreach (Point point in ring)
        {
            if (GetEntity(point) is not { Data.IsWall: true } wall || wall.Data.Id >= wallId) continue;
            if (!point.Surrounded8List.Exists(beside => GetEntity(beside) is { Data.IsExistWall: true })) continue;
            MapObject? owner = wall.WallBelongMapObject;
            int own = wall.IdWithoutRing != 0 ? wall.IdWithoutRing : owner is null ? wall.Data.Id : 0;
            RemoveEntity(wall);
            AddWall(point, wallId, owner, own);
        }

        foreach (Point point in ring)
        {
            if (GetEntity(point) is not { Data.IsWall: true } wall) continue;
            wall.SetWallPerformance();
            wall.SetMapObjectColorAlpa(alpa);
        }
    }

    /// <summary>The cells and everything around them, each once. Some may lie outside the board.</summary>
    public static List<Point> GetAllWallPointList(List<MapGrid> mapGrids)
    {
        List<Point> points = [];
        foreach (MapGrid grid in mapGrids)
            foreach (Point point in grid.Data.Point.Surrounded8AndSelfList)
                if (!points.Contains(point)) points.Add(point);
        return points;
    }

    /// <summary>The wall around a building.</summary>
    public static List<MapObject> GetWallBelongList(MapObject mapObject) => wallEntityList.FindAll(wall => wall.WallBelongMapObject == mapObject);

    /// <summary>A building that takes another's place takes its wall too.</summary>
    public static void SetWallBelongList(List<MapObject>? walls, MapObject mapObject)
    {
        foreach (MapObject wall in walls ?? []) wall.WallBelongMapObject = mapObject;
    }

    /// <summary>All walls draw their sides anew.</summary>
    public static void ShowWallPerformance()
    {
        foreach (MapObject wall in wallEntityList) wall.InitWall();
    }

    /// <summary>
    /// A building is lifted: pictures take the place of all rings, so that it can be put down anywhere. Single walls stay, since no building
    /// brings them back; they step aside from the drop.
    /// </summary>
    public static void OnDragRefreshALL()
    {
        RemoveTakeOutWall();
        LeaveRing(DragObjectMgr.Instance.OrNull()?.dragObject, WallInHand);
        List<MapObject> walls = WallsOnBoard(wall => wall.WallBelongMapObject is not null);
        foreach (MapObject wall in walls)
        {
            MapObject copy = CopyMapObjectPropertiesModel.CopyMapObject(wall);
            copy.SetMapObjectColorAlpa(WallInHand);
            willRefreshWallList.Add(copy);
        }

        // Only now: a wall that goes changes the looks of those beside it.
        foreach (MapObject wall in walls) RemoveEntity(wall);
    }

    /// <summary>The building leaves its ring behind; those beside it close theirs.</summary>
    static void LeaveRing(MapObject? building, float alpa)
    {
        TakeBackLentStrength();
        List<MapObject> others = [];
        foreach (MapObject wall in wallEntityList.ToArray())
        {
            if (wall.WallBelongMapObject is not { } owner) continue;
            if (owner == building) RemoveEntity(wall);
            else if (!others.Contains(owner)) others.Add(owner);
        }

        foreach (MapObject owner in others) RefreshSingleObjectRoundWall(owner, alpa);
    }

    /// <summary>Walls without a building are their old selves again, until a ring closes beside them.</summary>
    static void TakeBackLentStrength()
    {
        foreach (MapObject wall in WallsOnBoard(wall => wall.IdWithoutRing != 0))
        {
            (Point place, int own) = (wall.StaticPos, wall.IdWithoutRing);
            RemoveEntity(wall);
            AddWall(place, own, null);
        }
    }

    /// <summary>Also those that were built within this frame, which <see cref="wallEntityList"/> does not know yet.</summary>
    static List<MapObject> WallsOnBoard(Func<MapObject, bool> filter) =>
        [.. mapGrid.Cast<MapGrid>().Select(grid => grid.Entity).OfType<MapObject>().Where(there => there.Data.IsWall && filter(there))];

    static void AddWall(Point point, int id, MapObject? owner, int idWithoutRing = 0)
    {
        if (AddEntity(point, id) is { } wall) (wall.WallBelongMapObject, wall.IdWithoutRing) = (owner, idWithoutRing);
    }
}
