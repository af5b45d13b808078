namespace Ravok.Game;

/// <summary>
/// Owns the board of one scene for the whole run: builds it over several frames, shows it while it is bound and parks it out of sight
/// otherwise, so that going home is no reload.
/// </summary>
public abstract partial class SceneLoaderBase : Component, IManualDisconnected
{
    /// <summary>A loader has built its whole board.</summary>
    public static Action<SceneLoaderBase>? Event_CreateMapFinished;

    /// <summary>A loader's board has become the playable one.</summary>
    public static Action<SceneLoaderBase>? Event_BindMapMgrFinished;

    /// <summary>Whether the board has room; raised whenever that may have changed.</summary>
    public Action<bool>? Event_EmptyGridStateChange;

    /// <summary>Where the board stands while it is bound, and where it waits.</summary>
    [Authored] public Vector3 BindPosition, UnbindPosition = new(0, 600, 0);

    /// <summary>Under this stands what floats freely.</summary>
    [Authored] public Transform poolTransParent = null!;
    [Authored] public GameTileMapCollection tileMaps = null!;

    public MapGridGameData[,] mapGridDatas = new MapGridGameData[0, 0];

    /// <summary>The cells; null until a board is loaded.</summary>
    public MapGrid[,]? mapGrids;

    /// <summary>What stands on cells, monsters, and what else floats freely. The data belongs to the scene's model.</summary>
    public EntityDataMap entityDataDict = [], heroDataDict = [], skyObjectDataDict = [];

    /// <inheritdoc cref="entityDataDict"/>
    public readonly EntityMap entityDict = [], heroDict = [], skyObjectDict = [];

    /// <summary>Cells with land and nothing on it.</summary>
    public readonly HashSet<MapGrid> emptyGridList = [];

    static SceneLoaderBase() => StaticState.OnReset(() => Event_CreateMapFinished = Event_BindMapMgrFinished = null);

    /// <summary>The scene that this loader serves.</summary>
    public abstract GameState CurrentState { get; }

    public virtual int Width => mapGridDatas.GetLength(0);
    public virtual int Height => mapGridDatas.GetLength(1);

    /// <summary>The plain ground of this board, and the water that some objects stand in.</summary>
    public virtual int ObjectID_Land => 620501;

    /// <inheritdoc cref="ObjectID_Land"/>
    public virtual int ObjectID_Water => 620503;

    /// <summary>Once, when the main scene starts.</summary>
    public virtual void Initialize()
    {
        if (tileMaps.cloundTileMap is { } clounds) clounds.OnSetSceneObjectCompleted += CloundTileMapSetSceneObjectHandler;
        if (tileMaps.forestTileMap is { } forests) forests.OnSetSceneObjectCompleted += ForestTileMapSetSceneObjectHandler;
        if (tileMaps.entityTileMap is { } entities) entities.OnSetSceneObjectCompleted += EntityTileMapSetSceneObjectHandler;
        DisconnectMgr.RegisterManualDisconnect(this);
    }

    void IManualDisconnected.OnManualDisconnected()
    {
        SaveTrophyBalls();
        Stop();
    }

    void IManualDisconnected.OnManualStarReconnection()
    {
        // While clouds close over a change of scene the old board is still the bound one.
        if (MapMgr.MapEnabled && MapMgr.currentSceneMapLoad == this) UnbindFromMapMgr();
        Clear();
    }

    void IManualDisconnected.OnManualFinishReconnection() { }

    protected void SaveTrophyBalls()
    {
        if (!skyObjectDict.TryGetValue(MapObjectGameData.ObjectId_TrophyBall, out Dictionary<int, MapObject>? balls)) return;
        foreach (MapObject ball in balls.Values) ball.SaveTrophyBallCacheData();
    }
}
