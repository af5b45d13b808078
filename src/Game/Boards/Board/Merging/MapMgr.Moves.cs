/*
 * Moves objects between cells by tap, by drop or by being pushed aside. A tap enters through
 * MoveEnd and a drop is judged by JudgingCanSuccessMove; both first ask for a merge, then whether
 * the occupants find room, and SetMapObjectEntityEnterGrid carries out the plain move.
 * FindOccupants refills the shared moveMapObjects on every call, so its content is good only until
 * the next search. Whatever cannot go through ends in FlyBack, which also registers the object on
 * its cells again if it has left them.
 */
namespace Ravok.Game;

// An object takes its new place; whoever stands there steps aside. The board changes at once, animations only follow.
public sealed partial class MapMgr
{
    const float MoveTime = 0.3f, ClickMoveDelay = 0.1f;

    /// <summary>Objects that must step aside, and those that only lean away.</summary>
    public static readonly List<MapObject> moveMapObjects = [], dragOffsetList = [];

    static void ResetMoves()
    {
        moveMapObjects.Clear();
        dragOffsetList.Clear();
        moveSendData = null;
        moveFightItemEvent = null;
    }

    /// <summary>The selected object goes to the tapped cell.</summary>
    public static void MoveEnd(MapObject mapObject, MapGrid targetGrid)
    {
        removeWallMapGridDic.Clear();
        moveMapObjects.Clear();
        List<MapObject> checkList = UnlinkForClickMove(mapObject);
        if (mapObject.CurrentStatus != StatusName.Idle) SwitchStatus(mapObject, StatusName.Idle);
        // Holds only for the animations started in this method; the last line sets it back to 0 so
        // that later moves start without the delay.
        AnimMgr.moveDelayTime = ClickMoveDelay;
        // No else is needed: on failure the check has already sent the object back.
        if (WhetherItCanBeMoved(targetGrid, mapObject, mapObject.Transform.Position))
        {
            if (CheckCanMerge(mapObject, targetGrid))
            {
                Merge(mapObject, targetGrid);
            }
            else
            {
                SetMapObjectEntityEnterGrid(mapObject, targetGrid, checkList);
                // Not before: the rings beside it would grow over cells that it still needs.
                if (GameMgr.CurrentState == GameState.DefensiveScene) OnClickMoveRefreshALL(mapObject);
                if (mapObject.Data is { IsExistWall: true })
                {
                    RefreshSingleObjectRoundWall(mapObject, 1);
                    RefreshAllObjectRoundWall();
                }
            }
        }

        AnimMgr.moveDelayTime = 0;
    }

    /// <summary>Whether everybody on the cells finds room elsewhere; the object flies back otherwise.</summary>
    public static bool WhetherItCanBeMoved(MapGrid lastEffectiveArea, MapObject tagertObject, Vector3 currentPostion)
    {
        // A tap may push aside something larger than the moved object: one cell tapped onto a 2x2
        // object passes if the 2x2 finds room. A drop refuses that, since 4 cells are more than 1.
        bool fits = HasRoomForOccupants(lastEffectiveArea, tagertObject, currentPostion, mayBeLarger: true);
        if (!fits) FlyBack(tagertObject, currentPostion);
        return fits;
    }

    /// <summary>Whether a drop may go on to the move or merge; if not, the object has found another place or is on its way back.</summary>
    public static bool JudgingCanSuccessMove(MapObject tagertObject, MapGrid lastEffectiveArea, MapGrid targetGrid)
    {
        // A running animation would go on changing the position that is read next and used as the
        // start of the way back.
        Tweens.Kill(tagertObject.Transform);
        Vector3 start = tagertObject.Transform.Position;
        moveMapObjects.Clear();
        // Asked first, since a merge needs no room for the group's members and may even happen
        // where a plain move is refused below.
        if (CheckCanMerge(tagertObject, targetGrid)) return true;
        if (lastEffectiveArea.Data.Point == tagertObject.StaticPos || lastEffectiveArea.Entity is { CurrentStatus: StatusName.Lock })
        {
            FlyBack(tagertObject, start);
            return false;
        }

        // True means that the object is already dealt with, moved or flown back, so the caller
        // must not move it again.
        if (FindEmptyPointMove(targetGrid, tagertObject, start)) return false;
        bool fits = HasRoomForOccupants(lastEffectiveArea, tagertObject, start, mayBeLarger: false);
        // Only the answer counts here; SetMapObjectEntityEnterGrid searches for the occupants
        // itself.
        moveMapObjects.Clear();
        // The pointer is over covered land and no room was found around it. The last good cell is
        // tried as the centre instead, and finding only the object's present place counts as
        // failure.
        if (fits && targetGrid.Data.state != MapGridState.Unlocked)
            fits = FindRoomAround(lastEffectiveArea.Data.Point, tagertObject) is { } room && room != tagertObject.StaticPos;
        if (!fits) FlyBack(tagertObject, start);
        return fits;
    }

    /// <summary>Puts the object there and everybody else into the nearest room. Should somebody find none, all stay where they were.</summary>
    /// <param name="checkList">Walls to join again afterwards.</param>
    public static void SetMapObjectEntityEnterGrid(MapObject targetObject, MapGrid lastEffectiveArea, List<MapObject> checkList)
    {
        Server_MoveReadyObjectData();
        Vector3 start = targetObject.Transform.Position;
        Point home = targetObject.StaticPos, target = lastEffectiveArea.Data.Point;
        // The object leaves first, so that its old cells are free when the occupants look for
        // room.
        TakeOutEntity(targetObject);
        FindOccupants(target, targetObject);
        // A copy with the old cells and positions: StaticPos changes as soon as an occupant is put
        // in elsewhere, and both the server pairs and the way back need the old values.
        List<(MapObject Object, Point Home, Vector3 Place)> crowd = moveMapObjects.ConvertAll(o => (o, o.StaticPos, o.Transform.Position));
        List<MapObject> unlinked = [];
        foreach ((MapObject occupant, _, _) in crowd)
        {
            Tweens.Kill(occupant.Transform);
            // Walls are unlinked while they still stand in their cells. Except keeps a wall that
            // two occupants share from being listed twice.
            if (occupant.Data.IsWall) unlinked.AddRange(LinkWallNode(occupant, false, 1, null).Except(unlinked));
            TakeOutEntity(occupant);
        }

        Server_MoveAddObjectData(home, target, targetObject.Data.Id);
        PoolMgr_ObjectTip.HideTipOnMoveObject(targetObject, lastEffectiveArea);
        // Must come before the search below, so that the target cells count as taken. Say A goes
        // from (2,3) to (5,3), where B stands: both are out, A takes (5,3), and B gets the nearest
        // room to (5,3), which need not be (2,3).
        PutInEntity(target, targetObject);
        foreach ((MapObject occupant, Point before, _) in crowd)
        {
            // The first cell of the room is the anchor that PutInEntity needs. No room, be it null
            // or an empty list, fails the pattern and leads to the way back below.
            if (FindRoom(target, occupant.Data.BasicTableData!) is [{ Data.Point: var place }, ..])
            {
                Server_MoveAddObjectData(before, place, occupant.Data.Id);
                PutInEntity(place, occupant);
                continue;
            }

            Log.Error($"{occupant.Data.Id}:不应放不下");
            // Everybody is taken out before anybody is put back, because an occupant placed
            // earlier in the loop may stand on the old cells of another or of the moved object.
            // The return skips Server_RequestMoveObject, so the pairs collected so far are not
            // sent.
            TakeOutEntity(targetObject);
            foreach ((MapObject moved, _, _) in crowd) TakeOutEntity(moved);
            PutInEntity(home, targetObject);
            foreach ((MapObject moved, Point old, _) in crowd) PutInEntity(old, moved);
            RejoinWalls([.. checkList, .. unlinked]);
            FlyBack(targetObject, start);
            return;
        }

        // The board is final from here on; what follows is animation, hints, walls and the
        // message. Only the moved object gets the landing callback that may start a merge, the
        // occupants do not.
        MoveOverCheckMerge(targetObject, start);
        CheckMapObjectBeSqueezedOut(targetObject);
        foreach ((MapObject occupant, _, Vector3 place) in crowd)
        {
            if (targetObject.Data.IsWall && occupant.Data.IsWall) LinkWallNode(occupant, true, 1, null);
            AnimMgr.PlayMoveAnimation(occupant, place, GetWorld(occupant.StaticPos), MoveTime);
            CheckMapObjectBeSqueezedOut(occupant);
        }

        // Next to a wall that moved in, the displaced walls were linked in the loop above.
        // Otherwise the walls that lost a neighbour are set up anew.
        if (!targetObject.Data.IsWall)
            foreach (MapObject wall in unlinked) wall.InitWall();
        RejoinWalls(checkList);
        Server_RequestMoveObject();
        NoviceGuideMgr.CheckCollectGuideFinish();
    }

    /// <summary>
    /// A drop on covered land, or on something that does not move, goes to the nearest room instead.
    /// </summary>
    /// <returns>False when the cells may be taken the normal way.</returns>
    public static bool FindEmptyPointMove(MapGrid targetGrid, MapObject tagertObject, Vector3 currentPostion)
    {
        if (CanTakeCells(targetGrid.Data.Point, tagertObject.Data.Area)) return false;
        // Also false when there is no room at all, which leaves the decision to the caller's own
        // checks.
        if (FindRoomAround(targetGrid.Data.Point, tagertObject) is not { } found) return false;
        Point home = tagertObject.StaticPos;
        // The object's own cells count as free, so the nearest room can be the place it came from.
        // That is no move, and the server hears nothing.
        if (found == home)
        {
            FlyBack(tagertObject, currentPostion);
            return true;
        }

        Server_MoveReadyObjectData();
        Server_MoveAddObjectData(home, found, tagertObject.Data.Id);
        TakeOutEntity(tagertObject);
        PutInEntity(found, tagertObject);
        AnimMgr.PlayMoveAnimation(tagertObject, currentPostion, GetWorld(found), MoveTime);
        if (DragObjectMgr.Instance is { } drag)
        {
            RejoinWalls(drag.wallRefreshCheck);
            drag.wallRefreshCheck.Clear();
        }

        Server_RequestMoveObject();
        return true;
    }

    /// <summary>
    /// Neither looks for occupants nor records the move for the server; the caller has to see to
    /// both.
    /// </summary>
    public static MapObject MoveEntityToPoint(Point point, MapObject mapObject)
    {
        Vector3 start = mapObject.Transform.Position;
        TakeOutEntity(mapObject);
        PutInEntity(point, mapObject);
        AnimMgr.PlayMoveAnimation(mapObject, start, GetWorld(point), MoveTime);
        return mapObject;
    }

    public static void MoveOverCheckMerge(MapObject mapobject, Vector3 startPostion) =>
        AnimMgr.PlayMoveAnimation(mapobject, startPostion, GetWorld(mapobject.StaticPos), MoveTime, MoveOverCallBack);

    /// <summary>An object that lands beside its like merges, where such merges are allowed. Never while the player holds the next one.</summary>
    public static void MoveOverCallBack(MapObject mapobject)
    {
        // The object may have gone, or the board been left, while the animation ran. The search
        // below also clears JudgeMergeList and resetPosList, which CancelMoveAnimation needs to
        // put back what the hover of a held object has shifted.
        if (mapobject.Data is null || IsBoardLeft || DragObjectMgr.Instance is { dragObject: not null }) return;
        if (CheckCanMergeNoShowTip(mapobject, mapobject.StaticMapGridList[0])) Merge(mapobject, mapobject.StaticMapGridList[0]);
    }

    /// <summary>Those who would have to step aside lean away.</summary>
    public static void DragTagertLeftOffset(MapObject tagertObject, MapGrid mapGrid)
    {
        dragOffsetList.Clear();
        // The order matters: FindOccupants fills moveMapObjects, which the second half then tests.
        // One occupant that cannot step aside, or one cell that is not unlocked, and nobody leans.
        bool free = FindOccupants(mapGrid.Data.Point, tagertObject).TrueForAll(grid => grid.Data.state == MapGridState.Unlocked)
            && moveMapObjects.TrueForAll(o => o is { IsPurified: true, CanDrag: true, IsCanBeSelected: true, Data.IsWall: false });
        if (free)
        {
            dragOffsetList.AddRange(moveMapObjects);
            // A third of the way to the left neighbour: with cells 1.5 apart, an occupant leans by
            // 0.5.
            Vector3 aside = (GetWorld(mapGrid.Data.Point.Left) - GetWorld(mapGrid.Data.Point)) / 3;
            foreach (MapObject occupant in dragOffsetList) occupant.Transform.MoveTo(HomeOf(occupant) + aside, DRAG_OFFSET_TIME);
        }

        // The leaning objects live on in dragOffsetList, which DragTagertLeftOffsetToNormol needs
        // to bring them back.
        moveMapObjects.Clear();
    }

    /// <summary>
    /// Those removed or no longer idle since the hover are left alone, as something else now
    /// governs their position.
    /// </summary>
    public static void DragTagertLeftOffsetToNormol()
    {
        foreach (MapObject occupant in dragOffsetList)
            if (occupant is { Data: not null, CurrentStatus: StatusName.Idle }) occupant.Transform.MoveTo(HomeOf(occupant), DRAG_OFFSET_TIME);
        dragOffsetList.Clear();
    }

    /// <summary>Takes back everything that a hover has shown.</summary>
    public static void DragEndChangePosition()
    {
        CancelMoveAnimation();
        PoolMgr_OutLine.RecycleAllMergeOutLine();
        if (GameMgr.CurrentState != GameState.DefensiveScene) DragTagertLeftOffsetToNormol();
    }

    public static void CancelMoveAnimation()
    {
        AnimMgr.CancelMergeAnimation();
        // The first entry is the dropped object itself, which the player may still hold; only the
        // rest of the group goes back.
        foreach (MapObject member in JudgeMergeList.Skip(1))
        {
            Tweens.Kill(member.Transform);
            AnimMgr.ResetScale(member.Transform, Vector3.One);
            // The scale is restored for every member, but a place to return to exists only for one
            // that is still attached and has cells.
            if (member.Data is not { IsDetached: false } || member.StaticMapGridList.Count == 0) continue;
            AnimMgr.ResetPos(member.Transform, HomeOf(member));
            if (member.CurrentStatus != StatusName.Idle) SwitchStatus(member, StatusName.Idle);
        }

        foreach (MapObject aside in resetPosList)
        {
            if (aside.StaticMapGridList.Count == 0) continue;
            Tweens.Kill(aside.Transform);
            if (aside.Data is { IsDetached: false }) AnimMgr.ResetPos(aside.Transform, HomeOf(aside));
        }
    }

    /// <summary>A hint that has lost one of its objects is over.</summary>
    public static void CheckMapObjectBeSqueezedOut(MapObject movedObj)
    {
        if (FindMapObjectIsInTipList(movedObj)) InterruptMergeOperationTip();
    }

    /// <summary>Stands at once where its cells are.</summary>
    public static void ReturnToCell(MapObject mapObject) => mapObject.Transform.Position = HomeOf(mapObject);

    /// <summary>
    /// Z comes from the depth of the cell, not from the grid position, so every return to a cell
    /// must go through here to keep the drawing order.
    /// </summary>
    static Vector3 HomeOf(MapObject mapObject) => GetWorld(mapObject.StaticPos) with { Z = currentSceneMapLoad.GetEntityDepth(mapObject.StaticPos) };

    /// <summary>The object returns to its cells, which in the defence base it has left while it was held.</summary>
    /// <param name="atOnce">Nobody will see the way.</param>
    public static void FlyBack(MapObject mapObject, Vector3 start, bool atOnce = false)
    {
        // One cell that holds nobody or somebody else is enough to show that the object is not
        // registered where it belongs.
        if (mapObject.StaticMapGridList.Exists(grid => grid.Entity != mapObject)) PutInAgain(mapObject);
        RefreshEntityLayer(mapObject);
        NoviceGuideMgr.KeepInLight(mapObject);
        Vector3 home = HomeOf(mapObject);
        // Only X and Y are compared, since Z is mere depth. An object that has not left its place
        // is set down without an animation.
        if (atOnce || (start.X == home.X && start.Y == home.Y)) ReturnToCell(mapObject);
        else AnimMgr.PlayMoveAnimation(mapObject, start, home, MoveTime);
    }

    static void PutInAgain(MapObject mapObject)
    {
        Point home = mapObject.StaticPos;
        // All old cells are still empty, so the object goes back where the server already believes
        // it to be, and no message is needed.
        if (mapObject.StaticMapGridList.TrueForAll(grid => grid.Entity is null))
        {
            PutInEntity(home, mapObject);
            return;
        }

        // Something has come to stand there meanwhile.
        if (FindRoomAround(home, mapObject) is not { } found) return;
        Server_MoveReadyObjectData();
        PutInEntity(found, mapObject);
        // StaticPos is read after PutInEntity and so names the new place, while home keeps the old
        // one.
        Server_MoveAddObjectData(home, mapObject.StaticPos, mapObject.Data.Id);
        Server_RequestMoveObject();
    }

    /// <summary>Fills <see cref="moveMapObjects"/> with everybody else on the cells of a footprint.</summary>
    /// <returns>Those cells.</returns>
    static List<MapGrid> FindOccupants(Point target, MapObject mapObject)
    {
        moveMapObjects.Clear();
        List<MapGrid> cells = GetMapGridsByPointAndArea(target, mapObject.Data.Area);
        // An occupant that covers several of the cells is listed once, otherwise it would be
        // moved, and reported, more than once.
        foreach (MapGrid grid in cells)
            if (grid.Entity is { } occupant && occupant != mapObject && !moveMapObjects.Contains(occupant)) moveMapObjects.Add(occupant);
        return cells;
    }

    /// <summary>Leaves them in <see cref="moveMapObjects"/>.</summary>
    static bool HasRoomForOccupants(MapGrid target, MapObject mapObject, Vector3 from, bool mayBeLarger)
    {
        // A rehearsal that changes no cell. The list of taken cells starts with the footprint and
        // grows by each room found, so that two occupants are not promised the same place.
        List<MapGrid> taken = FindOccupants(target.Data.Point, mapObject);
        Point near = GetPoint(from);
        foreach (MapObject occupant in moveMapObjects)
        {
            if (!mayBeLarger && occupant.StaticMapGridList.Count > mapObject.StaticMapGridList.Count) return false;
            // Cells that the object gives up by moving, without those it keeps. A 2x1 object going
            // from (3,4) and (4,4) to (4,4) and (5,4) frees only (3,4). Once that is promised to
            // the first occupant, the list is empty for the second.
            List<Point> freed = [.. mapObject.StaticMapGridList.Except(taken).Select(grid => grid.Data.Point)];
            if (FindRoom(near, occupant.Data.BasicTableData!, taken, freed) is not { } room) return false;
            taken.AddRange(room);
        }

        return true;
    }

    /// <summary>
    /// Each cell must exist and be unlocked. An occupant blocks only if it can't be dragged and is
    /// no wall; whether it finds room elsewhere is not asked here.
    /// </summary>
    static bool CanTakeCells(Point target, Point area)
    {
        for (int i = 0; i < area.x; i++)
            for (int j = 0; j < area.y; j++)
                if (GetMapGrid(target.x + i, target.y + j) is not { Data.state: MapGridState.Unlocked } cell
                    || cell.Entity is { CanDrag: false, Data.IsWall: false }) return false;
        return true;
    }

    /// <summary>The object's own cells count as free.</summary>
    static Point? FindRoomAround(Point point, MapObject mapObject)
    {
        List<Point> own = mapObject.StaticMapGridList.ConvertAll(grid => grid.Data.Point);
        if (FindRoom(point, mapObject.Data.BasicTableData!, freed: own) is [{ Data.Point: var anchor }, ..]) return anchor;
        Log.Error("拖动结束了物体确找不到位置放入场景了");
        return null;
    }
}
