namespace Ravok.Game;

// Cell by cell on the way: where the object may go, and what is drawn there.
public sealed partial class DragObjectMgr
{
    const int BlockedOrder = 2;

    /// <summary>Those of the held object, with their way from the middle of its first cell.</summary>
    readonly List<(MapObjectOutline Outline, Vector3 Way)> ownOutlines = [];

    /// <summary>From the lowest corner of an object's cells to the middle of its picture.</summary>
    public static Vector3 PianYi(MapObjectGameData data) => (data.Area.x, data.Area.y) switch
    {
        (1, 2) => new(-0.75f, 1.125f, 0),
        (2, 1) => new(0.75f, 1.125f, 0),
        (2, 2) => new(0, 1.5f, 0),
        (3, 3) => new(0, 2.25f, 0),
        _ => default,
    };

    /// <summary>A finger outside the window holds the object at its edge. The outermost pixels are still inside: in full screen the hand rests there.</summary>
    static Vector2 InView(Vector2 finger)
    {
        ScreenGestureTool view = ScreenGestureTool.Instance;
        Vector2 eye = ScreenGestureTool.MapCameraPos, halfPixel = new(view.PixelToOrthographicSizeRatio / 2);
        Vector2 reach = new Vector2(view.CameraOrthoHalfWidth, view.CameraOrthoHalfHeight) + halfPixel;
        return Vector2.Clamp(finger, eye - reach, eye + reach);
    }

    /// <summary>The lowest of the cells that the object would take.</summary>
    Point CellBelow(MapObject held, Vector2 finger) =>
        MapMgr.GetPoint(new(held.Data.Area == Point.one ? finger : finger - offset + new Vector2(0, LargeObjectProbe), 0));

    /// <summary>
    /// The same for a finger that has left the window: on its way out the last cell where the whole object is in view, and not under a button. Nobody
    /// would find again what lands beyond.
    /// </summary>
    Point LastCellInSight(MapObject held, Vector2 edge)
    {
        const int steps = 20;
        Point area = held.Data.Area;
        Vector2 quarter = new Vector2(MapMgr.LandTile.IsoWidth, MapMgr.LandTile.IsoHeight) / 4, half = quarter * (area.x + area.y);
        for (int i = 0; i < steps; i++)
        {
            Point cell = CellBelow(held, Vectors.Lerp(edge, ScreenGestureTool.MapCameraPos, (float)i / steps));
            Vector3 corner = MapMgr.GetWorld(cell);
            Vector2 middle = new(corner.X + quarter.X * (area.x - area.y), corner.Y + half.Y);
            if (InView(middle - half) != middle - half || InView(middle + half) != middle + half) continue;
            Vector3 screen = ScreenGestureTool.Instance.MapCamera.WorldToScreen(new(middle, 0));
            if (!GestureMgr.HidesObjects(new(screen.X, screen.Y))) return cell;
        }

        return CellBelow(held, edge);
    }

    /// <summary>The finger has come to another cell: the object goes there, if it may, and the board shows what a drop would do.</summary>
    bool JugeObjectMove(MapObject held)
    {
        if (!CheckCanMoveTo(held) || currentMapGrid == moveMapGrid) return false;
        if (moveMapGrid is not null) MapMgr.DragEndChangePosition();
        moveMapGrid = changeMapGrid = currentMapGrid!;
        if (CheckCanBePlace(held)) lastEffectiveArea = moveMapGrid;
        foreach ((MapObjectOutline outline, Vector3 way) in ownOutlines)
            outline.Transform.Position = MapMgr.GetGridPostion_Center(moveMapGrid.Data.Point) + way;
        DrawMapGridOutLine(held);
        MapMgr.DragStartChangePosition(held, moveMapGrid);
        return true;
    }

    /// <summary>Over covered land or the edge the object stays on the nearest legal side.</summary>
    bool CheckCanMoveTo(MapObject held)
    {
        footprint.Clear();
        MapObjectTableData row = held.Data.BasicTableData!;
        Point cell = currentMapGrid!.Data.Point;
        if (MapMgr.IsLegalMovement(cell, row, footprint)) return true;
        if (!MapMgr.IsLegalMovementOptimization(cell, changeMapGrid!.Data.Point, row, footprint)) return false;
        currentMapGrid = footprint[0];
        return true;
    }

    /// <summary>Whether a drop would be good here, whoever has to step aside. Needs the footprint of <see cref="CheckCanMoveTo"/>.</summary>
    bool CheckCanBePlace(MapObject held) => footprint.TrueForAll(grid =>
        grid.Data.state == MapGridState.Unlocked && (grid.Entity is not { } there || there == held || StepsAside(there)));

    /// <summary>Everything movable in the village, and in the base the walls that belong to no building.</summary>
    static bool StepsAside(MapObject there) => IsDefence ? there.Data.IsWall : there is { IsPurified: true, CanDrag: true, IsCanBeSelected: true };

    /// <summary>Marks the cells that others will not leave.</summary>
    void DrawMapGridOutLine(MapObject held)
    {
        PoolMgr_OutLine.RecycleAllMapGridOutLine();
        foreach (MapGrid grid in footprint)
        {
            if (grid.Entity is not { } there || there == held || StepsAside(there)) continue;
            MapObjectOutline mark = PoolMgr_OutLine.GetMapGridOutline();
            mark.Transform.Position = MapMgr.GetGridPostion_Center(grid.Data.Point);
            mark.Init(grid.Data.state);
            mark.SetSpriteColor(MapObjectOutline.NO_PLACE, BlockedOrder);
        }
    }

    /// <summary>The object, and everything on the board that it merges with.</summary>
    void OutlineWithKin(MapObject held)
    {
        ownOutlines.Clear();
        DrawDragOutLine(held, true);
        MapObjectGameData data = held.Data;
        if (!data.CanMerge || data.IsDetached || data.IsMSSyntheticStone) return;
        OutlineAll(data.Id);
        if (held.CanMerge)
            foreach (int kin in TableDataMgr.GetSingleMergeEventTableData(data.Id)?.mergeList ?? [])
                if (kin != data.Id) OutlineAll(kin);
        NoviceGuideMgr.CheckDragEggOperationStart(held);

        void OutlineAll(int id)
        {
            foreach (MapObject other in MapMgr.GetMapObjectsById(id, true))
                if (other != held) DrawDragOutLine(other, false);
        }
    }

    /// <param name="self">The object in hand: its outlines go with it.</param>
    void DrawDragOutLine(MapObject tagertMapObject, bool self)
    {
        if (!tagertMapObject.Data.IsDetached) PoolMgr_RangeOutline.GetDefenceRangeOutLine(tagertMapObject);
        List<MapObjectOutline> outlines = PoolMgr_OutLine.OutlineObject(tagertMapObject, self, PoolMgr_OutLine.GetDragOutline);
        if (!self || tagertMapObject.Data.IsDetached) return;
        Vector3 first = MapMgr.GetGridPostion_Center(tagertMapObject.StaticPos);
        foreach (MapObjectOutline outline in outlines) ownOutlines.Add((outline, outline.Transform.Position - first));
    }

    /// <summary>Words that hung over objects do not go with them.</summary>
    static void DrawDragTipOutLine() => PoolMgr_ObjectTip.HideAllObjectTip(ObjectTipEnum.ObjectDragTip);
}
