namespace Ravok.Game;

// The ground below the objects. Land turns into water under what stands in water, and takes its shape from the land around it.
public abstract partial class SceneLoaderBase
{
    const int StandsOnLand = 0, StandsInWater = 1;

    /// <summary>The ground's own id in the layout does not count: the board knows what its land looks like.</summary>
    public virtual MapObject LoadLand(MapGridGameData cell)
    {
        bool water = cell is { state: MapGridState.Unlocked, Entity.BasicTableData.specialTerrain: StandsInWater };
        return AddLand(cell.Point.x, cell.Point.y, water ? ObjectID_Water : ObjectID_Land);
    }

    public virtual MapObject AddLand(int x, int y, int landId)
    {
        MapObject land = MapObjectPool.GetOneMapObject(landId, CurrentState);
        BindLand(x, y, land);
        return land;
    }

    public virtual void BindLand(int x, int y, MapObject mapObject)
    {
        MapGrid grid = mapGrids![x, y];
        grid.BindLand(mapObject);
        mapObject.StaticPos = new(x, y);
        mapObject.StaticMapGridList.Add(grid);
        tileMaps.landTileMap!.SetSceneObjectAt(x, y, mapObject.Object);
    }

    public virtual void RemoveLand(int x, int y)
    {
        MapGrid grid = mapGrids![x, y];
        MapObjectPool.RecycleMapObject(grid.Land!);
        grid.UnbindLand();
        tileMaps.landTileMap!.SetSceneObjectAt(x, y, null);
    }

    /// <summary>Lets the land follow what stands on it. Answers whether it changed.</summary>
    public bool RefreshTheLand(MapGrid cell)
    {
        if (cell.Land is not { Data.Id: var land }) return false;
        int wanted = cell.Entity switch
        {
            null => ObjectID_Land,
            { Data.BasicTableData.specialTerrain: StandsInWater, IsUnLocked: true } => ObjectID_Water,
            { Data.BasicTableData.specialTerrain: StandsOnLand, IsUnLocked: true } => ObjectID_Land,
            _ => land,
        };
        // Other ground, such as a visited board's, stays as it is.
        if (wanted == land || (land != ObjectID_Land && land != ObjectID_Water)) return false;
        Point point = cell.Data.Point;
        RemoveLand(point.x, point.y);
        AddLand(point.x, point.y, wanted);
        return true;
    }

    public void RefreshAllLand()
    {
        foreach (MapGrid grid in mapGrids!) RefreshTheLandTile(grid);
    }

    /// <summary>Lets the land's edges follow the land around it.</summary>
    public void RefreshTheLandTile(MapGrid cell)
    {
        if (cell.Land is not { } land || land.Object.Get<CustomRuleTile>() is not { } tile) return;
        Point point = cell.Data.Point;
        IReadOnlyList<SceneObject?> near = tileMaps.landTileMap!.GetNeighbours(point);
        int existSame = 0, missingSame = 0, existAll = 0, missingAll = 0;
        for (int i = 0; i < near.Count; i++)
        {
            // Hidden ground is none: what stands there brings its own.
            int bit = 1 << i, id = near[i] is { Active: true } ground ? ground.Get<MapObject>()!.Data.Id : 0;
            if (id == 0) missingAll |= bit;
            else existAll |= bit;
            if (id == land.Data.Id) existSame |= bit;
            else missingSame |= bit;
        }

        if (tile.Refresh(existSame, missingSame, existAll, missingAll, (point.x + point.y) % 2 == 1))
            tileMaps.landTileMapSorting?.OnTileMapSetSceneObject(point.x, point.y, land.Object);
    }

    public void PlayLandSwitchAnimation(Vector3 position, string animationName)
    {
        if (PoolMgr_LandSwitchAnimation.GetAnimation() is not { } splash) return;
        splash.Transform.LocalPosition = position;
        splash.Puppet.Play(0, animationName, loop: false);
        splash.Puppet.Advance(0);
    }

    /// <summary>Lets the land below an object and around it follow a change below it.</summary>
    public void RefreshTheLandTilesAround(MapObject mapObject)
    {
        foreach (MapGrid grid in mapObject.StaticMapGridList)
        {
            RefreshTheLandTile(grid);
            foreach (Point step in Point.neighbour)
            {
                Point near = grid.Data.Point + step;
                if (tileMaps.landTileMap!.IsInBounds(near)) RefreshTheLandTile(GridAt(near));
            }
        }
    }

    void ShowLandSwitch(MapObject mapObject)
    {
        RefreshTheLandTilesAround(mapObject);
        bool water = GridAt(mapObject.StaticPos).Land!.Data.Id == ObjectID_Water;
        PlayLandSwitchAnimation(mapObject.LogicPosition, (water ? "appear" : "disappear") + mapObject.Data.Area.x);
    }
}
