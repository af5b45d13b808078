/*
 * Holds the static data of the merge board: its cells, the objects, monsters and trophy balls, and
 * how much land is open. On initialization the layout is loaded from resources, then the login
 * data is laid over it: entities first, then land, monsters, sky objects and, if open, flights.
 * Both the land step and GetForest read MapGridDatas, so the layout has to be in place before
 * them. PlaceEntities and OpenLand take their grids as parameters and work on whichever board they
 * are given.
 */
namespace Ravok.Game;

/// <summary>The player's village: the layout that came with the game, overlaid with what the server knows of it.</summary>
public sealed partial class MergeSceneModel : IModel
{
    const string MapFile = "Base_Camp";
    const int BlocksWithoutClouds = 3;

    /// <summary>
    /// The registered action clears more than IModel.Clear does: Clear leaves the land progress as
    /// it is, while this one also sets it back.
    /// </summary>
    static MergeSceneModel() => StaticState.OnReset(() =>
    {
        Reset();
        ForestProgress = 0;
        AdvancedlandProgress.Clear();
        ResetFlights();
        ResetSupplies();
    });

    /// <summary>
    /// An empty array instead of null, so that width and height are 0 and loops find nothing before
    /// a layout is loaded.
    /// </summary>
    public static MapGridGameData[,] MapGridDatas { get; private set; } = new MapGridGameData[0, 0];

    public static int MapWidth => MapGridDatas.GetLength(0);
    public static int MapHeight => MapGridDatas.GetLength(1);

    /// <summary>Objects on cells, monsters, trophy balls. The scene's loader shares them.</summary>
    public static EntityDataMap EntityDataDic { get; } = [];

    /// <inheritdoc cref="EntityDataDic"/>
    public static EntityDataMap MonsterDataDic { get; } = [];

    /// <inheritdoc cref="EntityDataDic"/>
    public static EntityDataMap SkyObjectDataDic { get; } = [];

    /// <summary>The block of land opened last: a row of the land table.</summary>
    public static int ForestProgress { get; set; }

    /// <summary>The open advanced lands: rows of the same table.</summary>
    public static HashSet<int> AdvancedlandProgress { get; } = [];

    void IModel.Initialize() => PlayerModel.GameData.Event_OnLevelChangedOnce += LevelChangedHandler;

    void IModel.InitializeGameData()
    {
        // Without a camp in the login data nothing is touched, and the model keeps what it had.
        if (LaunchMgr.LoginData?.Game is not { Camp: { } camp } game) return;
        (_, _, MapGridDatas, _) = MapDataAnalyzeHelper.LoadMapDataFromResource(MapFile);
        // Only the monster step empties its dictionary first. The entity and sky object steps add
        // to what is there, so they count on Reset having run before.
        PlaceEntities(MapGridDatas, EntityDataDic, camp);
        InitializeGameData_Terrian(camp.GridData?.UnlockProgress);
        InitializeGameData_Hero(game.Monster);
        InitializeGameData_SkyObjects(camp.AirStorage);
        if (FlightsAreOpen) InitializeGameData_FlyWillow(camp.FlyObject);
    }

    void IModel.Clear()
    {
        Reset();
        FlyingDataDic.Clear();
        ParabolaFlyMgr.Clear();
    }

    /// <summary>The next block to open.</summary>
    public static int GetCurrentLockedForest() => ForestProgress + 1;

    /// <summary>The next block, and whether the player's monsters are strong enough for it.</summary>
    public static (int Id, bool Can) CurrentForestCanUnlock()
    {
        int id = GetCurrentLockedForest();
        // A block without a table row, such as the one after the last, gives false, and the
        // monsters' power is not looked at.
        return (id, TableDataMgr.TryGetSingleMapUnlockTableData(id, out MapUnlockTableData? row) && MyMonsterModel.monsterPower >= row.monsterPower);
    }

    /// <summary>
    /// Progress moves on by one whatever the id is, as the id only goes to the tips. The two agree
    /// when the caller passes GetCurrentLockedForest().
    /// </summary>
    public static void UnlockTheForest(int id)
    {
        ForestProgress++;
        PoolMgr_ObjectTip.FindObjectShowObjectTip(id);
        MapMgr.RefreshSecondaryMiracleTipOnUnLockForest(id);
    }

    public static void UnlockTheAdvancedland(int id) => AdvancedlandProgress.Add(id);

    /// <summary>The first block that the cell belongs to; 0 for none.</summary>
    public static int GetForest(int x, int y)
    {
        // Rows are searched in table order, so the earlier row wins if two share a cell. Before a
        // layout is loaded no cell is in bounds and the answer is 0.
        foreach (MapUnlockTableData row in TableDataMgr.GetAllMapUnlockTableData())
            foreach (Point cell in CellsOf(row, MapGridDatas))
                if (cell.x == x && cell.y == y) return row.id;
        return 0;
    }

    /// <summary>The cells of a block of land that are on the board.</summary>
    static IEnumerable<Point> CellsOf(MapUnlockTableData row, MapGridGameData[,] grids)
    {
        // The area is a flat list of x and y in turn: 3, 4, 3, 5 means the cells (3,4) and (3,5).
        // A last number without a partner is ignored.
        for (int i = 0; i + 1 < row.area.Length; i += 2)
            if (MapMgr.IsInBounds(row.area[i], row.area[i + 1], grids.GetLength(0), grids.GetLength(1))) yield return new(row.area[i], row.area[i + 1]);
    }

    /// <summary>What the server lists is the truth; cells that it does not list are as the layout has them.</summary>
    internal static void PlaceEntities(MapGridGameData[,] grids, EntityDataMap entities, Data.CampData camp)
    {
        (int width, int height) = ((int)(camp.MapSize?.Width ?? 0), (int)(camp.MapSize?.Height ?? 0));
        // A missing map size counts as 0 by 0. On a mismatch nothing has been changed yet: the
        // layout stays as loaded and the entity dictionary gets nothing.
        if (width != grids.GetLength(0) || height != grids.GetLength(1))
        {
            Log.Error($"合成场景服务器地图与本地地图尺寸不一致,服务器:[{width},{height}]、客户端:[{grids.GetLength(0)},{grids.GetLength(1)}]");
            return;
        }

        foreach (Data.GridInfo info in camp.GridData?.Grid.Values ?? [])
        {
            Point point = new((int)info.Coordinate.X, (int)info.Coordinate.Y);
            if (!MapMgr.IsInBounds(point, grids.GetLength(0), grids.GetLength(1))) continue;
            MapGridGameData grid = grids[point.x, point.y];
            grid.SetState(MapGridState.Locked);
            if (info.Entity is { Id: not 0 } entity)
            {
                grid.Entity = new((int)entity.Id);
                grid.Entity.InitCollectData(point);
                grid.Entity.LoadEntityData_MergeScene(entity);
            }
            else if (grid.Entity is not { IsCommodityExchangeRuinsObject: true })
            {
                // Listed without an entity, the cell is empty for the server, so the layout's
                // object goes. Only one flagged as IsCommodityExchangeRuinsObject stays.
                grid.Entity = MapObjectGameData.Null;
            }
        }

        // Collected only after the overlay, so that the dictionary holds the server's objects and
        // the layout's remaining ones, but none that were replaced.
        foreach (MapGridGameData grid in grids)
            if (grid.Entity is { Id: not 0 } entity) entities.Put(entity);
    }

    /// <summary>Open blocks lose trees and clouds; the next ones show their trees.</summary>
    internal static void OpenLand(MapGridGameData[,] grids, Data.UnlockProcessData? progress)
    {
        int opened = (int)(progress?.Land ?? 0);
        int next = 0;
        foreach (MapUnlockTableData row in TableDataMgr.GetAllMapUnlockTableData())
        {
            // With 5 blocks open, rows 1 to 5 lose clouds and trees, and rows 6, 7 and 8 lose only
            // clouds. Row 9 raises the counter to 4 and ends the loop. This needs the table in
            // ascending order of id, since an open row after the break would be missed.
            if (row.id > opened && ++next > BlocksWithoutClouds) break;
            foreach (Point cell in CellsOf(row, grids))
            {
                grids[cell.x, cell.y].UnbindClound();
                if (row.id <= opened) grids[cell.x, cell.y].UnbindForest();
            }
        }

        // Advanced lands are opened by their own ids, because the loop above may end before it
        // reaches their rows. An id without a row is skipped.
        foreach (uint id in progress?.AdvancedLand ?? [])
        {
            if (!TableDataMgr.TryGetSingleMapUnlockTableData((int)id, out MapUnlockTableData? row)) continue;
            foreach (Point cell in CellsOf(row, grids))
            {
                grids[cell.x, cell.y].UnbindClound();
                grids[cell.x, cell.y].UnbindForest();
            }
        }
    }

    /// <summary>
    /// Missing progress means no open block; OpenLand then still takes the clouds from the first
    /// three.
    /// </summary>
    static void InitializeGameData_Terrian(Data.UnlockProcessData? progress)
    {
        ForestProgress = (int)(progress?.Land ?? 0);
        AdvancedlandProgress.Clear();
        foreach (uint id in progress?.AdvancedLand ?? []) AdvancedlandProgress.Add((int)id);
        OpenLand(MapGridDatas, progress);
    }

    static void InitializeGameData_Hero(Data.MonsterData? monsters)
    {
        MonsterDataDic.Clear();
        // The outer key is the id that monsters of one kind share, the inner one belongs to the
        // single monster. Two kinds with 2 and 3 monsters make five data objects.
        foreach ((uint id, Data.MonsterItem ofOneId) in monsters?.List ?? [])
        {
            foreach ((uint onlyId, Data.MonsterAttribute attribute) in ofOneId.List)
            {
                MapObjectGameData monster = new((int)id);
                monster.SetOnlyId((int)onlyId);
                monster.SetDonateResetTime(attribute.DonateResetTime);
                MapObjectPool.HandleOnlyId(monster, GameState.MergeScene);
                MonsterDataDic.Put(monster);
            }
        }
    }

    static void InitializeGameData_SkyObjects(Data.AirStorageData? airStorage)
    {
        foreach (Data.AirStorageItem item in airStorage?.Data.Values ?? [])
        {
            MapObjectGameData ball = new(MapObjectGameData.ObjectId_TrophyBall);
            ball.LoadTrophyBallData(item);
            ball.LoadTrophyBallPos();
            SkyObjectDataDic.Put(ball);
        }
    }

    static void Reset()
    {
        // The grid array is replaced, so whoever kept the old one still sees the old cells. The
        // dictionaries are emptied in place, because the scene's loader shares the same instances.
        MapGridDatas = new MapGridGameData[0, 0];
        EntityDataDic.Clear();
        MonsterDataDic.Clear();
        SkyObjectDataDic.Clear();
    }
}
