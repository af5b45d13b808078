/*
 * Builds the defence base from two sources when a login carries defence data: a layout loaded from
 * a resource, and the server's list of grid cells, which overrides it. PlaceEntities overlays the
 * cells and indexes their objects in EntityDataDic by table id, then by OnlyID; the terrain step
 * then opens the unlocked areas. RebirthBlockTime and OnlyID are worked out last, because OnlyID
 * is read from the finished index. All of it is static state, which Reset empties on Clear and on
 * a static reset.
 */
namespace Ravok.Game;

/// <summary>The player's defence base: the layout that came with the game, overlaid with what the server knows of it.</summary>
public sealed partial class DefensiveSceneModel : IModel
{
    const string MapFile = "Defensive_Camp";
    const int FirstArea = 100;

    /// <summary>The output that waits in a mine.</summary>
    public static Action<int>? Event_FixedOutPutCollectTip;

    static DefensiveSceneModel() => StaticState.OnReset(() =>
    {
        Event_FixedOutPutCollectTip = null;
        Reset();
    });

    public static MapGridGameData[,] MapGridDatas { get; private set; } = new MapGridGameData[0, 0];

    /// <summary>Objects on cells. The scene's loader shares them.</summary>
    public static EntityDataMap EntityDataDic { get; } = [];

    /// <summary>The open areas: rows of the table of areas.</summary>
    public static readonly List<int> defensiveForestProgressList = [];

    public static int MapWidth => MapGridDatas.GetLength(0);

    public static int MapHeight => MapGridDatas.GetLength(1);

    /// <summary>Server time in seconds from which the next obstacles are due.</summary>
    public static long RebirthBlockTime { get; set; }

    /// <summary>The highest number of anything in the base; obstacles that grow count on from it.</summary>
    public static long OnlyID { get; set; }

    public static MapObjectGameData? FindData(int onlyId) =>
        EntityDataDic.Values.Select(ofOneId => ofOneId.GetValueOrDefault(onlyId)).FirstOrDefault(data => data is not null);

    void IModel.Initialize()
    {
        MapMgr.Event_FixedOutPutRefreshTimerOver += Event_FixedOutPutRefreshTimerOverHandler;
        // The wait for the next mine is set up again whenever a board has been bound, so a change
        // of scene starts or ends it.
        SceneLoaderBase.Event_BindMapMgrFinished += _ => AwaitNextMine();
    }

    void IModel.InitializeGameData()
    {
        // Without defence data the grid stays as it was, 0 by 0 after a Reset.
        if (LaunchMgr.LoginData?.Defensive is not { } defensive) return;
        (_, _, MapGridDatas, _) = MapDataAnalyzeHelper.LoadMapDataFromResource(MapFile);
        // This only adds to the index, so objects of an earlier login would stay in it unless
        // Reset ran first.
        PlaceEntities(MapGridDatas, EntityDataDic, defensive);
        InitializeGameData_Terrian(defensive.GridData?.UnlockFoggyId ?? 0);
        // The server sends milliseconds and the property holds seconds, so 5500 becomes 5. Zero or
        // no grid data means obstacles are due from now.
        RebirthBlockTime = defensive.GridData is { RebirthBlockTime: > 0 and var grown } ? grown / 1000 : TimerMgr.TimestampSecond;
        // DefaultIfEmpty supplies a 0, so a base without objects gives 0 where Max would otherwise
        // throw.
        OnlyID = EntityDataDic.Values.SelectMany(ofOneId => ofOneId.Keys).DefaultIfEmpty().Max();
    }

    void IModel.Clear() => Reset();

    /// <summary>Lays what the server lists over the cells of the layout.</summary>
    internal static void PlaceEntities(MapGridGameData[,] grids, EntityDataMap entities, Data.DefensiveData defensive)
    {
        (int width, int height) = (grids.GetLength(0), grids.GetLength(1));
        (int serverWidth, int serverHeight) = ((int)(defensive.GridData?.Size?.Width ?? 0), (int)(defensive.GridData?.Size?.Height ?? 0));
        // Missing grid data counts as 0 by 0 and so fails against any layout with cells. After a
        // mismatch the cells keep what the layout gave them and the index gets nothing.
        if ((serverWidth, serverHeight) != (width, height))
        {
            Log.Error($"防守场景服务器地图与本地地图尺寸不一致,服务器:[{serverWidth},{serverHeight}]、客户端:[{width},{height}]");
            return;
        }

        foreach ((uint key, Data.Grid grid) in defensive.GridData!.GridMap)
        {
            (int x, int y) = ComUtil.DeserializePointId((int)key);
            if (!MapMgr.IsInBounds(x, y, width, height)) continue;
            // A listed cell loses its layout object even when its Id is 0, which is how the server
            // clears a cell. Cells it does not list keep theirs.
            grids[x, y].Entity = MapObjectGameData.Null;
            if (grid.Id == 0) continue;
            MapObjectGameData entity = new((int)grid.Id);
            grids[x, y].Entity = entity;
            entity.SetOnlyId((int)grid.OnlyId);
            if (defensive.BuildingData?.BuildingMap.TryGetValue(grid.OnlyId, out Data.Building? building) == true)
                entity.LoadEntityData_DefensiveScene(building);
        }

        // This runs after the overlay so that the index holds the surviving layout objects as well
        // as the server's.
        foreach (MapGridGameData cell in grids)
        {
            cell.SetState(MapGridState.Locked);
            if (cell.Entity is not { Id: > 0 } entity) continue;
            if (!entities.TryGetValue(entity.Id, out Dictionary<int, MapObjectGameData>? ofOneId)) entities.Add(entity.Id, ofOneId = []);
            // Two objects with the same id and OnlyID share one entry, and the one visited last
            // wins.
            ofOneId[entity.OnlyID] = entity;
        }
    }

    /// <summary>Areas open in the order of their ids.</summary>
    static void InitializeGameData_Terrian(uint lastOpen)
    {
        defensiveForestProgressList.Clear();
        // The first area is open whatever the server says: 0 gives only 100, while 102 gives 100,
        // 101 and 102.
        for (int id = FirstArea; id <= Math.Max(FirstArea, lastOpen); id++) defensiveForestProgressList.Add(id);
        OpenAreas(MapGridDatas, Math.Max(FirstArea, lastOpen));
    }

    internal static void OpenAreas(MapGridGameData[,] grids, uint lastOpen)
    {
        foreach (DefensiveUnlockTableData row in TableDataMgr.GetAllDefensiveUnlockTableData())
        {
            if (row.id > lastOpen) continue;
            foreach (Point cell in CellsOf(row).Where(cell => MapMgr.IsInBounds(cell, grids.GetLength(0), grids.GetLength(1))))
            {
                grids[cell.x, cell.y].UnbindForest();
                grids[cell.x, cell.y].UnbindClound();
            }
        }
    }

    static void Reset()
    {
        TimerMgr.Stop(ref nextMineTimer);
        // The grid is replaced but the dictionary and list are emptied in place, because others
        // hold references to those instances.
        MapGridDatas = new MapGridGameData[0, 0];
        EntityDataDic.Clear();
        defensiveForestProgressList.Clear();
    }
}
