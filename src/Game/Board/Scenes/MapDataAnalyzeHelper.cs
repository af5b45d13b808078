/*
 * Reads a layout asset by name and builds from it the grid array and the entity map. Both loaders
 * share Analyze and differ only in the callback, which runs once a cell's layers and state are set
 * but before the cell enters the array. The entity map is keyed by entity id, then by od, and
 * shares its records with the cells.
 */
namespace Ravok.Game;

/// <summary>Turns the layouts that came with the game into cells and objects.</summary>
public static class MapDataAnalyzeHelper
{
    public static (int Width, int Height, MapGridGameData[,] Grids, EntityDataMap Entities) LoadMapDataFromResource(string mapFileName) =>
        Analyze(mapFileName, (cell, grid, _) =>
        {
            if (grid.Entity!.CanCollect) grid.Entity.InitCollectData(grid.Point);
        });

    /// <summary>For the map editor: forests know their block, sentry towers their monster.</summary>
    public static (int Width, int Height, MapGridGameData[,] Grids, EntityDataMap Entities) LoadEditorMapDataFromResource(string mapFileName) =>
        Analyze(mapFileName, (cell, grid, map) =>
        {
            if (grid.Forest != MapObjectGameData.Null) grid.Forest!.gridGroupId = cell.lockId;
            // A layout without a tower list counts as having none; if two towers name the same
            // cell, the later one wins.
            foreach (SentryTowerClassData tower in map.stList ?? [])
                if (grid.Entity != MapObjectGameData.Null && tower.x == cell.x && tower.y == cell.y) grid.Entity!.towerMonsterId = tower.monsterId;
        });

    static (int, int, MapGridGameData[,], EntityDataMap) Analyze(string mapFileName, Action<MapGridRawData, MapGridGameData, MapRawData> complete)
    {
        string text = ResMgr.Load<TextAsset>(mapFileName)?.Text ?? throw new FileNotFoundException($"The layout {mapFileName} is missing from the game's assets.");
        MapRawData map = MapRawData.Read(text);
        MapGridGameData[,] grids = new MapGridGameData[map.width, map.height];
        EntityDataMap entities = [];
        foreach (MapGridRawData cell in map.dataList)
        {
            MapGridGameData grid = new() { Point = new(cell.x, cell.y), Clound = ObjectOf(cell.clound), Forest = ObjectOf(cell.forest), Land = ObjectOf(cell.land) };
            if (cell.HasEntity)
            {
                grid.Entity = new(cell.entity);
                grid.Entity.SetOnlyId(cell.od);
                if (!entities.TryGetValue(cell.entity, out Dictionary<int, MapObjectGameData>? ofOneId)) entities.Add(cell.entity, ofOneId = []);
                // A repeated pair of id and od replaces the earlier record in the map, though the
                // earlier cell keeps its own.
                ofOneId[cell.od] = grid.Entity;
            }

            // With forest 0, clound 0 and land 5 the cell is Unlocked; forest 12 or land 0 makes
            // it Locked.
            grid.SetState(cell is { forest: <= 0, clound: <= 0, land: not 0 } ? MapGridState.Unlocked : MapGridState.Locked);
            complete(cell, grid, map);
            // Cells that the layout doesn't list stay null in the array.
            grids[cell.x, cell.y] = grid;
        }

        return (map.width, map.height, grids, entities);
    }

    static MapObjectGameData ObjectOf(int id) => id >= 1 ? new(id) : MapObjectGameData.Null;
}
