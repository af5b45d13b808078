namespace Ravok.Game;

// Walls join the walls beside them; a moved one leaves its neighbours and finds new ones.
public sealed partial class MapMgr
{
    /// <summary>Walls join only those right beside them.</summary>
    public const int WALL_CHECK_DISCTANCE = 1;

    public static readonly List<MapObject> wallEntityList = [], wallLineEntityList = [], findWallList = [];

    /// <summary>Objects with a ring of wall around them.</summary>
    public static readonly List<MapObject> wallObjectEntityList = [];

    /// <summary>Copies of walls that a drag shows.</summary>
    public static readonly List<MapObject> willRefreshWallList = [];

    /// <summary>Cells that lose wall by the current move: nothing else may go there.</summary>
    public static readonly Dictionary<MapGrid, Network.ObjectInfo> removeWallMapGridDic = [];

    static void ResetWalls()
    {
        foreach (List<MapObject> list in new[] { wallEntityList, wallLineEntityList, findWallList, wallObjectEntityList, willRefreshWallList }) list.Clear();
        removeWallMapGridDic.Clear();
    }

    /// <summary>A wall leaves its neighbours, or finds new ones. All that join it draw their sides anew.</summary>
    /// <param name="action">False before the wall leaves its cells, true once it stands on others.</param>
    /// <param name="ignoreList">Cells whose walls count as absent.</param>
    /// <returns>When it leaves: the wall and its neighbours, to be joined again.</returns>
    public static List<MapObject> LinkWallNode(MapObject mapObject, bool action, float alpa, List<MapGrid>? ignoreList)
    {
        List<MapObject> unlinked = action ? [] : [mapObject];
        foreach (MapGrid grid in mapObject.StaticMapGridList)
        {
            WallLinkFind search = new(mapObject.StaticMapGridList[0], WALL_CHECK_DISCTANCE, ignoreList, WallLinkDerEnum.Null);
            foreach (MapGrid cell in search.FindNextWallNode(grid, mapObject.Data.Id % 100, false).Walls.Values)
            {
                MapObject wall = cell.Entity!;
                if (!action && !unlinked.Contains(wall)) unlinked.Add(wall);
                if (mapObject.Data.IsWall) wall.InitWall();
            }
        }

        if (mapObject.Data.IsWall) mapObject.InitWall();
        return unlinked;
    }

    /// <summary>The walls beside the cell draw their sides anew.</summary>
    public static void RefreshSurrounding(MapObject wallObject)
    {
        foreach (Point side in wallObject.StaticPos.Surrounded4List)
            if (GetEntity(side) is { Data.IsWall: true } wall) wall.InitWall();
    }

    public static void RefreshAllObjectRoundWall()
    {
        // Building a ring adds and removes walls, which are objects of the board too.
        foreach (MapObject walled in wallObjectEntityList.ToArray())
            if (walled.IsPurified) RefreshSingleObjectRoundWall(walled, 1);
    }

    public static void RemoveTakeOutWall()
    {
        foreach (MapObject copy in willRefreshWallList)
        {
            copy.SetMapObjectColorAlpa(1);
            CopyMapObjectPropertiesModel.RecycleOneMapobject(copy);
        }

        willRefreshWallList.Clear();
    }

    /// <summary>A click has sent a building elsewhere: its old ring goes, and the rings that it left gaps in close.</summary>
    public static void OnClickMoveRefreshALL(MapObject clickMapObject) => LeaveRing(clickMapObject, 1);

    /// <returns>Walls to join again after the move.</returns>
    static List<MapObject> UnlinkForClickMove(MapObject mapObject)
    {
        if (!mapObject.Data.IsWall) return [];
        List<MapObject> unlinked = LinkWallNode(mapObject, false, 1, null);
        mapObject.HideAllAround();
        if (DragObjectMgr.Instance is not { } drag) return unlinked;
        // Its neighbours look past it while it counts as held.
        drag.dragEndObject = mapObject;
        RefreshSurrounding(mapObject);
        drag.dragEndObject = null;
        return unlinked;
    }

    static void RejoinWalls(List<MapObject> walls)
    {
        foreach (MapObject wall in walls)
            if (wall.Data is not null) LinkWallNode(wall, true, 1, null);
    }

    /// <summary>The copies that a drag has shown give way to the real walls. Single ones may have stepped aside, away from a ring.</summary>
    public static void RebuildWalls()
    {
        RemoveTakeOutWall();
        TakeBackLentStrength();
        RefreshAllObjectRoundWall();
    }
}
