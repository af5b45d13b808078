/*
 * Finds a layout by name and builds from it a grid of cells and a map of the entities on them.
 * Both load methods pass through Read, which throws where Find gives null, and then through
 * Analyze, whose flag separates play from editing. Folder is shared by all lookups and is cleared
 * when the static state is reset.
 */
namespace Ravok.Game;

/// <summary>Turns the layouts that came with the game into cells and objects.</summary>
public static class MapDataAnalyzeHelper
{
    static MapDataAnalyzeHelper() => StaticState.OnReset(() => Folder = null);

    /// <summary>Layouts in this folder go before those that came with the game: the editor's, and a designer's drafts.</summary>
    public static string? Folder { get; set; }

    /// <summary>Null when there is no such layout.</summary>
    public static MapRawData? Find(string mapFileName)
    {
        // The draft is read from disk at each call, so a changed file counts from the next load
        // on.
        if (Folder is not null && Path.Combine(Folder, mapFileName + ".json") is var draft && File.Exists(draft))
            return MapRawData.Read(File.ReadAllText(draft));
        return ResMgr.Have(mapFileName) && ResMgr.Load<TextAsset>(mapFileName) is { } packed ? MapRawData.Read(packed.Text) : null;
    }

    public static (int Width, int Height, MapGridGameData[,] Grids, EntityDataMap Entities) LoadMapDataFromResource(string mapFileName) =>
        Analyze(Read(mapFileName), forEditor: false);

    /// <summary>For the map editor: forests know their block, sentry towers their monster.</summary>
    public static (int Width, int Height, MapGridGameData[,] Grids, EntityDataMap Entities) LoadEditorMapDataFromResource(string mapFileName) =>
        Analyze(Read(mapFileName), forEditor: true);

    internal static (int Width, int Height, MapGridGameData[,] Grids, EntityDataMap Entities) Analyze(MapRawData map, bool forEditor)
    {
        // Cells that the layout does not list stay null in the array.
        MapGridGameData[,] grids = new MapGridGameData[map.width, map.height];
        EntityDataMap entities = [];
        foreach (MapGridRawData cell in map.dataList)
        {
            MapGridGameData grid = new()
            {
                Point = new(cell.x, cell.y),
                Clound = ObjectOf(cell.clound),
                Forest = ObjectOf(cell.forest),
                Land = ObjectOf(cell.land)
            };
            if (cell.HasEntity)
            {
                grid.Entity = EntityOf(cell, forEditor ? map : null);
                // Two entities with the same table id and instance id share one entry: the later
                // replaces the earlier here, though each cell keeps its own.
                entities.Put(grid.Entity);
            }

            // Forest goes before cloud when a cell has both. The test is the same as in ObjectOf,
            // so no group id is written to MapObjectGameData.Null.
            if (forEditor && cell.forest >= 1) grid.Forest.gridGroupId = cell.lockId;
            else if (forEditor && cell.clound >= 1) grid.Clound.gridGroupId = cell.lockId;
            // Forest 0, cloud 0 and land 7 give an unlocked cell; with cloud 3, or with land 0, it
            // is locked.
            grid.SetState(cell is { forest: <= 0, clound: <= 0, land: not 0 } ? MapGridState.Unlocked : MapGridState.Locked);
            grids[cell.x, cell.y] = grid;
        }

        return (map.width, map.height, grids, entities);
    }

    static MapObjectGameData ObjectOf(int id) => id >= 1 ? new(id) : MapObjectGameData.Null;

    /// <summary>
    /// A null layout means play: only then are collect data set up, and no tower is given a
    /// monster.
    /// </summary>
    static MapObjectGameData EntityOf(MapGridRawData cell, MapRawData? edited)
    {
        MapObjectGameData entity = new(cell.entity);
        entity.SetOnlyId(cell.od);
        if (edited is null && entity.CanCollect) entity.InitCollectData(new(cell.x, cell.y));
        foreach (SentryTowerClassData tower in edited?.stList ?? [])
            if (tower.x == cell.x && tower.y == cell.y) entity.towerMonsterId = tower.monsterId;
        return entity;
    }

    static MapRawData Read(string mapFileName) =>
        Find(mapFileName) ?? throw new FileNotFoundException($"The layout {mapFileName} is missing from the game's assets.");
}
