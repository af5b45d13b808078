namespace Ravok.Game;

// Cell by cell on the way: where the object may go, and what is drawn there.
public sealed partial class DragObjectMgr
{
    /// <summary>One for each cell of the held object, with the step from its first cell.</summary>
    const int BlockedOrder = 2;

    readonly List<(MapObjectOutline Outline, Point Step)> ownOutlines = [];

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
        grid.Data.state == MapGridState.Unlocked
        && (grid.Entity is not { } there || there == held || (!IsDefence && there is { IsPurified: true, CanDrag: true, IsCanBeSelected: true })));

    /// <summary>The object's own outlines go with it; cells that others will not leave are marked.</summary>
    void MoveOutlines(MapObject held, Point cell)
    {
        foreach ((MapObjectOutline outline, Point step) in ownOutlines) outline.Transform.Position = MapMgr.GetGridPostion_Center(cell + step);
        PoolMgr_OutLine.RecycleAllMapGridOutLine();
        foreach (MapGrid grid in footprint)
        {
            if (grid.Entity is not { } there || there == held || (!IsDefence && there is { IsPurified: true, CanDrag: true })) continue;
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
        List<MapObjectOutline> own = PoolMgr_OutLine.OutlineObject(held, true, PoolMgr_OutLine.GetDragOutline);
        for (int i = 0; i < held.StaticMapGridList.Count; i++) ownOutlines.Add((own[i], held.StaticMapGridList[i].Data.Point - held.StaticPos));
        PoolMgr_RangeOutline.GetDefenceRangeOutLine(held);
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
                if (other != held) PoolMgr_OutLine.OutlineObject(other, false, PoolMgr_OutLine.GetDragOutline);
        }
    }
}
