/*
 * Holds the opponent's base for the current attack as static state. LoadPvpData reads the shared
 * map layout, stores who is attacked and in which kind of battle, and then lets
 * InitializeGameData_Entity open the cells the opponent owns and place the stored objects. The
 * layout must be read first, because the second step compares sizes with it and writes into its
 * cells.
 */
namespace Ravok.Game;

/// <summary>The base that the player attacks, laid over the layout that all bases share.</summary>
public static class FightingSceneModel
{
    const string MapFile = "Defensive_Camp";
    const int OpponentFound = 12322, LastComputerPlayer = 9999;

    public static BattleType fightingType = BattleType.Match;
    public static Data.PlayerData currentPlayerData = new();
    public static Data.DefensiveData currentDefensiveData = new();

    /// <summary>
    /// After a reset Base is null and the grid is 0 by 0 until the next LoadPvpData.
    /// </summary>
    static FightingSceneModel() => StaticState.OnReset(() =>
    {
        (MapGridDatas, EntityDataDic, Base) = (new MapGridGameData[0, 0], [], null!);
        (fightingType, currentPlayerData, currentDefensiveData) = (BattleType.Match, new(), new());
    });

    public static MapGridGameData[,] MapGridDatas { get; private set; } = new MapGridGameData[0, 0];

    /// <summary>A new one for each battle: the board before it empties its own when it goes.</summary>
    public static EntityDataMap EntityDataDic { get; private set; } = [];

    /// <summary>Board and simulation are both made from this, walls included, so they can't differ.</summary>
    public static StoredBase Base { get; private set; } = null!;

    public static int MapWidth => MapGridDatas.GetLength(0);

    public static int MapHeight => MapGridDatas.GetLength(1);

    public static void LoadPvpData(BattleType battleType, Data.PlayerData playerData, Data.DefensiveData defensiveData)
    {
        Log.Info($"匹配到玩家：{playerData.UserId}");
        // Only matches are reported: user 9999 gives 0, user 10000 gives 1.
        if (battleType == BattleType.Match) GameAnalysisMgr.GameAnalysisMethod(OpponentFound, playerData.UserId > LastComputerPlayer ? 1 : 0);
        (_, _, MapGridDatas, _) = MapDataAnalyzeHelper.LoadMapDataFromResource(MapFile);
        (fightingType, currentPlayerData, currentDefensiveData) = (battleType, playerData, defensiveData);
        InitializeGameData_Entity();
    }

    static void InitializeGameData_Entity()
    {
        EntityDataDic = [];
        Base = new(TableDataMgr.Tables, currentDefensiveData);
        // Stored cells index straight into MapGridDatas below, so a base of another size is
        // replaced by one built from empty data.
        if ((Base.Width, Base.Height) != (MapWidth, MapHeight))
        {
            Log.Error($"防守场景服务器地图与本地地图尺寸不一致,服务器:[{Base.Width},{Base.Height}]、客户端:[{MapWidth},{MapHeight}]");
            Base = new(TableDataMgr.Tables, new());
        }

        foreach (MapGridGameData cell in MapGridDatas)
        {
            cell.Entity = MapObjectGameData.Null;
            // A cell without a key in the opponent's grid stays locked and keeps its forest and
            // cloud.
            bool open = Base.Width > 0 && currentDefensiveData.GridData.GridMap.ContainsKey(StoredBase.KeyOf(cell.Point));
            if (open) cell.Forest = cell.Clound = MapObjectGameData.Null;
            cell.SetState(open ? MapGridState.Unlocked : MapGridState.Locked);
        }

        foreach (StoredObject stored in Base.Objects)
        {
            // Only id and stored state are filled in before the entity goes into EntityDataDic.
            MapObjectGameData entity = MapGridDatas[stored.Cell.x, stored.Cell.y].Entity = new(stored.Id);
            entity.SetOnlyId(stored.OnlyId);
            if (stored.State is { } state) entity.LoadEntityData_DefensiveScene(state);
            EntityDataDic.Put(entity);
        }
    }
}
