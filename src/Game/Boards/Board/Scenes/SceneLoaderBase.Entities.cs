namespace Ravok.Game;

// What stands on cells.
public abstract partial class SceneLoaderBase
{
    /// <summary>Null when a larger object from another cell covers this one. The scene's binding wakes the object.</summary>
    public MapObject? LoadEntity(MapGridGameData cell)
    {
        if (GridAt(cell.Point).Entity is not null) return null;
        if (cell.Entity!.BasicTableData is null)
        {
            // The server still has it there: nothing else may take its cell.
            Log.Error($"{cell.Entity.Id} at {cell.Point} is in no table.");
            cell.SetState(MapGridState.Locked);
            return null;
        }

        MapObject entity = MapObjectPool.GetOneMapObject(cell.Entity!, CurrentState);
        entityDict.Put(entity);
        entity.StaticPos = cell.Point;
        foreach (MapGrid grid in Footprint(cell.Point, entity.Data))
        {
            entity.StaticMapGridList.Add(grid);
            grid.BindEntity(entity);
            emptyGridList.Remove(grid);
            sightChanged = true;
        }

        tileMaps.entityTileMap!.SetSceneObjectAt(cell.Point, entity.Object);
        return entity;
    }

    public MapObject AddEntity(int x, int y, int id) => AddEntity(x, y, new MapObjectGameData(id));

    /// <exception cref="InvalidOperationException">Something stands there already.</exception>
    public MapObject AddEntity(int x, int y, MapObjectGameData data)
    {
        if (mapGrids![x, y].Entity is { } occupant)
            throw new InvalidOperationException($"添加物品异常：（{x},{y}）格子上已经存在物品{occupant.Object.Name}不能在往此格子上添加物品了");
        data.RefreshClickOutputCurrentCount();
        MapObject entity = MapObjectPool.GetOneMapObject(data, CurrentState);
        entityDataDict.Put(data);
        entityDict.Put(entity);
        PutInEntity(new(x, y), entity);
        return entity;
    }

    public void RemoveEntity(int x, int y) => RemoveEntity(mapGrids![x, y].Entity!);

    public void RemoveEntity(MapObject entity)
    {
        TakeOutEntity(entity);
        entityDataDict.Drop(entity.Data);
        entityDict.Drop(entity.Data);
        MapObjectPool.RecycleMapObject(entity);
    }

    /// <summary>Frees its cells; the object stays on the board and remembers them.</summary>
    public void TakeOutEntity(MapObject mapObject)
    {
        bool landChanged = false;
        foreach (MapGrid grid in mapObject.StaticMapGridList)
        {
            // Taken out before, it may remember cells where others stand by now.
            if (grid.Entity != mapObject) continue;
            grid.UnbindEntity();
            sightChanged = true;
            MarkEmpty(grid);
            landChanged = RefreshTheLand(grid);
        }

        if (landChanged) ShowLandSwitch(mapObject);
        TellWater(mapObject, WaterRippleMgr.Event_ChangeVector);
        TileMap entities = tileMaps.entityTileMap!;
        if (entities.GetSceneObjectAt(mapObject.StaticPos) == mapObject.Object) entities.SetSceneObjectAt(mapObject.StaticPos, null);
        CheckEmptyState();
    }

    /// <summary>Puts an object that was taken out onto other cells.</summary>
    public void PutInEntity(Point point, MapObject mapObject)
    {
        mapObject.StaticPos = point;
        mapObject.StaticMapGridList.Clear();
        mapObject.StaticMapGridList.AddRange(Footprint(point, mapObject.Data));
        bool landChanged = false;
        foreach (MapGrid grid in mapObject.StaticMapGridList)
        {
            grid.BindEntity(mapObject);
            emptyGridList.Remove(grid);
            sightChanged = true;
            landChanged = RefreshTheLand(grid);
        }

        if (landChanged) ShowLandSwitch(mapObject);
        TellWater(mapObject, WaterRippleMgr.Event_BirthNewWater);
        CheckEmptyState();
        if (!IsEdited && mapObject.IsUnLocked) mapObject.Data.EnableGameData();
        if (!IsEdited) mapObject.EnableMapObject();
        tileMaps.entityTileMap!.SetSceneObjectAt(point, mapObject.Object);
    }

    /// <summary>Tells whether the board has room.</summary>
    public void CheckEmptyState()
    {
        Event_EmptyGridStateChange?.Invoke(emptyGridList.Count > 0);
        if (!IsEdited) NoviceGuideMgr.CheckEmptyGridStateChangeHandler(emptyGridList.Count > 0);
    }

    /// <summary>What still lies under trees or clouds is no room.</summary>
    void MarkEmpty(MapGrid grid)
    {
        if (grid is { Entity: null, Forest: null, Clound: null }) emptyGridList.Add(grid);
    }

    /// <summary>Nobody asks for the water of a board that is out of view.</summary>
    void TellWater(MapObject mapObject, Action<Point>? change)
    {
        if (mapObject.Data.BasicTableData is not { specialTerrain: StandsInWater } || !MapMgr.MapEnabled || MapMgr.currentSceneMapLoad != this) return;
        foreach (MapGrid grid in mapObject.StaticMapGridList) change?.Invoke(grid.Data.Point);
    }

    MapGrid GridAt(Point point) => mapGrids![point.x, point.y];

    IEnumerable<MapGrid> Footprint(Point anchor, MapObjectGameData data)
    {
        for (int i = 0; i < data.Area.x; i++)
            for (int j = 0; j < data.Area.y; j++) yield return mapGrids![anchor.x + i, anchor.y + j];
    }
}
