namespace Ravok.Game;

/// <summary>
/// The board that the player sees and touches. Of all loaded boards one is bound at a time; every operation works on that one. The
/// features of the board are files of this class.
/// </summary>
public sealed partial class MapMgr : Component
{
    /// <summary>A board has been bound; its objects are not yet awake.</summary>
    public static Action? Event_OnMapBindFinished;

    /// <summary>An object came onto the board, or became reachable there (false).</summary>
    public static Action<MapObject, bool>? Event_AddMapObjectReference_InGame;
    public static Action<MapObject>? Event_RemoveMapObjectReference_InGame;

    public static Action<MapObject, MonsterSource>? Event_AddMonster;
    public static Action<MapObject>? Event_RemoveMonster;
    public static Action<MapObjectGameData>? Event_RemoveMonsterGameData;

    public static SceneLoaderBase currentSceneMapLoad = null!;
    public static MapGrid[,] mapGrid = new MapGrid[0, 0];

    /// <summary>What stands on cells, what floats freely, and monsters; the bound scene's own dictionaries.</summary>
    public static EntityMap entityDict = [], skyObjectDict = [], monsterDict = [];

    static MapMgr() => StaticState.OnReset(Reset);

    public static MapMgr Instance { get; private set; } = null!;

    /// <summary>A board is bound.</summary>
    public static bool MapEnabled { get; set; }

    /// <summary>The player is on his way to another scene, though clouds may still close over this one: reports would go to the wrong board.</summary>
    public static bool IsBoardLeft => !MapEnabled || currentSceneMapLoad.CurrentState != GameMgr.CurrentState;

    public static bool IsInVillage => GameMgr.CurrentState == GameState.MergeScene && !IsBoardLeft;

    /// <summary>False while land opens: the player may not leave then.</summary>
    public static bool CanSwitch { get; set; } = true;

    /// <summary>For the developer console.</summary>
    public static bool isCanSpecialOffer = true;

    public static MapObject? BaseCampMapObject { get; set; }
    public static MapObject? GuildBuildMapObject { get; set; }

    public static MapGrid[,] MapGrids => mapGrid;
    public static EntityMap EntityDict => entityDict;
    public static EntityMap SkyObjectDict => skyObjectDict;
    public static EntityMap MonsterDict => monsterDict;

    public static TileMap LandTile => currentSceneMapLoad.tileMaps.landTileMap!;
    public static TileMapSorting EntitySorting => currentSceneMapLoad.tileMaps.entityTileMapSorting!;

    /// <summary>Action points that one harvest costs.</summary>
    public static int CollectCostApValue => TableDataMgr.GetConstById(Config.Define.Ap805);

    protected override void OnCreated()
    {
        Instance = this;
        PlayerGameData player = PlayerModel.GameData;
        player.Event_OnGoldCeilingChanged += Event_OnGoldCeilingChangedHandler;
        player.Event_OnGoldChanged += Event_OnGoldChangedHandler;
        player.Event_OnActionPowerChanged += Event_OnActionPowerChangedHandler;
        GameMgr.Event_OnGameStateLeave += OnGameStateLeaveHandler;
        AwakeStatusMachine();
        MapObjectGameData.ClickOutputRechargeOverEvent = Event_ClickOutputRechargeTimerOver;
        MapObjectGameData.OnSurvivalTimerOver += SurvivalTimerOverHandler;
        SceneLoaderBase.Event_BindMapMgrFinished += BindMapMgrFinishedHandler;
        MapObjectGameData.Event_CollectTimeOver += Event_CollectTimeOverHandler;
        player.Event_OnLevelChangedOnce += Event_OnLevelChangedOnceHandler;
        OneMergeCompleteCallBack += Event_OneMergeCompleteCallBack;
        NoviceGuideSystem.Event_MergeTipSwitch += Event_MergeTipSwitchHandler;
        UIMgr.Event_UIShow += Event_UIShowHandler;
        UIMgr.Event_UIHide += Event_UIHideHandler;
        Event_AddMapObjectReference_InGame += Event_AddMapObjectReference_InGameHandler;
        player.Event_OnCommonMaterialChanged += Event_OnCommonMaterialChanged;
        UnionModel.EventSys += EventSysHandler;
    }

    /// <summary>The gestures stand in the same scene: by now they exist.</summary>
    protected override void OnStarted()
    {
        if (SceneObjectGestureMgr.Instance is not { } gestures) return;
        gestures.clickMgr.Event_PressObject += Event_PressObjectHandler;
        gestures.clickMgr.Event_ClickObject += Event_ClickObjectHandler;
    }

    protected override void Update()
    {
        if (!MapEnabled) return;
        if (GameMgr.CurrentState != GameState.FightingScene) UpdateStatusMachine();
        AddMapObjectReference();
        UpdateFlyingObject();
        if (GameMgr.CurrentState is GameState.MergeScene or GameState.DefensiveScene) MergeSceneModel.CheckSuppliesWithServer(Clock.Delta);
    }

    static void Event_OnGoldChangedHandler(int value, bool isShowAnim) => RefreshFixedOutPutEntity();

    static void Event_OnGoldCeilingChangedHandler(int value) => RefreshFixedOutPutEntity();

    static void Event_OnActionPowerChangedHandler(int changeValue) => PoolMgr_ObjectTip.ShowObjectTip_OnActionPowerChanged(changeValue);

    static void OnGameStateLeaveHandler(GameState prevGameState, GameState nextState)
    {
        if (prevGameState == GameState.MergeScene && TimerMgr.GetTimerStatus(mergeContestScoreAnimTimer) == TimerStatus.Running)
            TimerMgr.Close(mergeContestScoreAnimTimer);
    }

    /// <summary>What a mine can give depends on the gold that the player can still take.</summary>
    static void RefreshFixedOutPutEntity()
    {
        if (GameMgr.CurrentState != GameState.DefensiveScene) return;
        foreach (MapObject mine in fixedOutPutEntityList) mine.RefreshFixedOutPut();
    }

    /// <summary>What drifted out of the village is gone.</summary>
    static void UpdateFlyingObject()
    {
        for (int i = 0; i < flyingObjectList.Count; i++)
        {
            MapObject flying = flyingObjectList[i];
            Vector3 place = flying.Transform.Position;
            if (!flying.CanDrag || currentSceneMapLoad.viewRange.Contains(new(place.X, place.Y))) continue;
            RemoveOneMapObject(flying);
            flyingObjectList.Remove(flying);
            i--;
        }
    }

    static void Reset()
    {
        Event_OnMapBindFinished = null;
        Event_AddMapObjectReference_InGame = null;
        Event_RemoveMapObjectReference_InGame = null;
        Event_AddMonster = null;
        Event_RemoveMonster = null;
        Event_RemoveMonsterGameData = null;
        currentSceneMapLoad = null!;
        mapGrid = new MapGrid[0, 0];
        entityDict = [];
        skyObjectDict = [];
        monsterDict = [];
        Instance = null!;
        MapEnabled = false;
        CanSwitch = isCanSpecialOffer = true;
        BaseCampMapObject = GuildBuildMapObject = mergeSceneGuildObject = null;
        placedGridList = realTimeGridList = [];
        ResetRegistration();
        ResetMerging();
        ResetMoves();
        ResetMergeHints();
        ResetClicks();
        ResetWalls();
        ResetOutputs();
        ResetStock();
        ResetChests();
        ResetHarvest();
        ResetSkyObjects();
        ResetTradingPost();
        ResetForest();
        ResetRuinsConversion();
        ResetMiracles();
        ResetFeeding();
        ResetDefence();
    }
}
