/*
 * Puts forests and clouds over the cells of a board and takes them away again. A forest spans its
 * whole footprint, a cloud a single cell. The Load and Add methods fetch an object from the pool
 * and hand it to a Bind method, which links object, cells and tile map. Removal has two steps:
 * TakeOut frees the cells, and Remove with the object returns it to the pool, so a caller can show
 * an animation in between. Uncover then wakes the entity of a freed cell or counts the cell as
 * room.
 */
namespace Ravok.Game;

// Forests and clouds over the cells. What they uncover wakes up.
public abstract partial class SceneLoaderBase
{
    /// <summary>Null when a larger forest from another cell covers this one.</summary>
    public virtual MapObject? LoadForest(MapGridGameData cell)
    {
        if (GridAt(cell.Point).Forest is not null) return null;
        MapObject forest = MapObjectPool.GetOneMapObject(cell.Forest!, CurrentState);
        BindForest(cell.Point.x, cell.Point.y, forest);
        return forest;
    }

    public virtual MapObject AddForest(int x, int y, int forest)
    {
        MapObject mapObject = MapObjectPool.GetOneMapObject(forest, CurrentState);
        BindForest(x, y, mapObject);
        return mapObject;
    }

    public void BindForest(int x, int y, MapObject mapObject)
    {
        // The position comes first, as the footprint starts from it. A 2 by 2 forest at (3,4)
        // takes (3,4), (3,5), (4,4) and (4,5); all of them must be on the board, since Footprint
        // does not check. The cells are appended, so the object's list has to be empty on arrival.
        mapObject.StaticPos = new(x, y);
        foreach (MapGrid grid in Footprint(mapObject.StaticPos, mapObject.Data))
        {
            grid.BindForest(mapObject);
            mapObject.StaticMapGridList.Add(grid);
            sightChanged = true;
        }

        tileMaps.forestTileMap!.SetSceneObjectAt(x, y, mapObject.Object);
    }

    public virtual void RemoveForest(MapGrid cell)
    {
        RemoveForest(cell.Data.Point.x, cell.Data.Point.y);
        // An entity stands in its tile map under its anchor cell only, so the other cells of a
        // large one skip this.
        if (cell.Entity is { } entity && entity.StaticPos == cell.Data.Point) tileMaps.entityTileMap!.SetSceneObjectAt(entity.StaticPos, entity.Object);
    }

    public virtual void RemoveForest(int x, int y)
    {
        // Any cell of the forest will do: the whole forest goes, not just its part on this cell.
        if (mapGrids![x, y].Forest is not { } forest) return;
        TakeOutForest(forest);
        RemoveForest(forest);
    }

    /// <summary>Only puts the object back into its pool.</summary>
    public virtual void RemoveForest(MapObject forest) => MapObjectPool.RecycleMapObject(forest);

    /// <summary>Opens its cells; the object itself stays until the caller has shown its end.</summary>
    public virtual void TakeOutForest(MapObject forest)
    {
        foreach (MapGrid grid in forest.StaticMapGridList)
        {
            grid.UnbindForest();
            Uncover(grid);
        }

        // Runs after every cell of the forest is unbound. Count is used rather than Any because
        // RefreshTheLand does the changing: Any would stop at the first changed cell and leave the
        // rest of a large entity on old ground. When a later cell leads to the same entity, its
        // land already fits and nothing is redone.
        foreach (MapGrid grid in forest.StaticMapGridList)
            if (grid.Entity is { } entity && entity.StaticMapGridList.Count(RefreshTheLand) > 0) RefreshTheLandTilesAround(entity);
        tileMaps.forestTileMap!.SetSceneObjectAt(forest.StaticPos, null);
    }

    public virtual MapObject LoadClound(MapGridGameData cell)
    {
        MapObject cloud = MapObjectPool.GetOneMapObject(cell.Clound!, CurrentState);
        BindClound(cell.Point.x, cell.Point.y, cloud);
        return cloud;
    }

    public MapObject AddClound(int x, int y, int id)
    {
        MapObject cloud = MapObjectPool.GetOneMapObject(id, CurrentState);
        BindClound(x, y, cloud);
        return cloud;
    }

    public void BindClound(int x, int y, MapObject mapObject)
    {
        MapGrid grid = mapGrids![x, y];
        grid.BindClound(mapObject);
        sightChanged = true;
        mapObject.StaticPos = new(x, y);
        mapObject.StaticMapGridList.Add(grid);
        tileMaps.cloundTileMap!.SetSceneObjectAt(x, y, mapObject.Object);
    }

    public void RemoveClound(int x, int y)
    {
        MapGrid grid = mapGrids![x, y];
        if (grid.Clound is not { } cloud) return;
        TakeOutClound(cloud);
        RemoveClound(cloud);
        // TakeOutClound redraws the cell but wakes nothing, so that happens here, and only if no
        // forest still covers the cell.
        if (grid.Forest is null) Uncover(grid);
    }

    /// <inheritdoc cref="RemoveForest(MapObject)"/>
    public void RemoveClound(MapObject cloud) => MapObjectPool.RecycleMapObject(cloud);

    /// <inheritdoc cref="TakeOutForest"/>
    public void TakeOutClound(MapObject mapObject)
    {
        foreach (MapGrid grid in mapObject.StaticMapGridList)
        {
            grid.UnbindClound();
            grid.RefreshContent();
            sightChanged = true;
        }

        tileMaps.cloundTileMap!.SetSceneObjectAt(mapObject.StaticPos, null);
    }

    void Uncover(MapGrid grid)
    {
        grid.RefreshContent();
        sightChanged = true;
        if (IsEdited) return;
        // A large entity comes by here once for each of its cells that is uncovered.
        if (grid.Entity is { } entity)
        {
            entity.Data.EnableGameData();
            entity.EnableMapObject();
            SetMapObjectLayer(entity, entity.StaticPos.x, entity.StaticPos.y, tileMaps.entityTileMapSorting!);
        }
        else
        {
            // MarkEmpty checks for remaining covers itself, so a cell that lost its forest but
            // still has a cloud is not counted as room.
            MarkEmpty(grid);
            CheckEmptyState();
        }
    }
}
