namespace Ravok.Game;

/// <summary>Owns the board of one scene: builds it, shows it while it is bound and parks it out of sight otherwise.</summary>
public abstract partial class SceneLoaderBase : Component, IManualDisconnected
{
    /// <summary>A loader has built its whole board.</summary>
    public static Action<SceneLoaderBase>? Event_CreateMapFinished;

    /// <summary>A loader's board has become the playable one.</summary>
    public static Action<SceneLoaderBase>? Event_BindMapMgrFinished;

    static SceneLoaderBase() => StaticState.OnReset(() =>
    {
        Event_CreateMapFinished = null;
        Event_BindMapMgrFinished = null;
    });

    /// <summary>Whether the board has room; raised whenever that may have changed.</summary>
    public Action<bool>? Event_EmptyGridStateChange;

    /// <summary>Where the board stands while it is bound, and where it waits.</summary>
    [Authored] public Vector3 BindPosition, UnbindPosition = new(0, 600, 0);

    /// <summary>Under this stands what floats freely.</summary>
    [Authored] public Transform poolTransParent = null!;
    [Authored] public GameTileMapCollection tileMaps = null!;

    /// <summary>How the player sees the board: now, and at most.</summary>
    [Authored] public Vector3 currentCameraPos;

    /// <inheritdoc cref="currentCameraPos"/>
    [Authored] public float currentCameraSize, minCameraSize, maxCameraSize;
    [Authored] public Rect viewRange;

    public MapGrid[,]? mapGrids;
    public EntityDataMap entityDataDict = [], heroDataDict = [], skyObjectDataDict = [];
    public EntityMap entityDict = [], heroDict = [], skyObjectDict = [];

    /// <summary>Cells with land and nothing on it.</summary>
    public readonly HashSet<MapGrid> emptyGridList = [];

    public virtual int Width { get; protected set; }
    public virtual int Height { get; protected set; }

    /// <summary>The scene that this loader serves.</summary>
    public abstract GameState CurrentState { get; }

    public bool loadingMap { get; private set; }

    /// <summary>How many things the board will hold, and how many it holds already.</summary>
    public int TotalLoadCount { get; protected set; }
    public int LoadedCount { get; protected set; }

    bool autoBind;

    public virtual void Initialize() => DisconnectMgr.RegisterManualDisconnect(this);

    /// <summary>Builds the board over the next frames; binds it at the end when asked to.</summary>
    public virtual void StartLoad(MapGridGameData[,] gridDatas, EntityDataMap entityDatas, EntityDataMap heroDatas, EntityDataMap skyDatas, bool autoBind)
    {
        loadingMap = true;
        this.autoBind = autoBind;
    }

    public virtual void BindToMapMgr()
    {
        GestureMgr.Instance?.SetDisabled(false);
        Event_BindMapMgrFinished?.Invoke(this);
    }

    public virtual void UnbindFromMapMgr() { }

    public virtual void Clear() => loadingMap = false;

    void IManualDisconnected.OnManualDisconnected() => loadingMap = false;

    void IManualDisconnected.OnManualStarReconnection()
    {
        if (GameMgr.CurrentState == CurrentState) UnbindFromMapMgr();
        Clear();
    }

    void IManualDisconnected.OnManualFinishReconnection() { }

    protected override void Update()
    {
        if (!loadingMap) return;
        loadingMap = false;
        Event_CreateMapFinished?.Invoke(this);
        if (autoBind) BindToMapMgr();
    }
}
