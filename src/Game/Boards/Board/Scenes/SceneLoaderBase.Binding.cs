using System.Diagnostics;

namespace Ravok.Game;

// A loaded board becomes the playable one, and steps back again.
public abstract partial class SceneLoaderBase
{
    const int SceneEntered = 20001;

    /// <summary>How the player sees the board: now, and at most.</summary>
    [Authored] public Vector3 currentCameraPos;

    /// <inheritdoc cref="currentCameraPos"/>
    [Authored] public float currentCameraSize, minCameraSize, maxCameraSize;

    /// <inheritdoc cref="currentCameraPos"/>
    [Authored] public Rect viewRange;

    /// <summary>Time goes by on the player's own boards only.</summary>
    bool Lives => CurrentState is GameState.MergeScene or GameState.DefensiveScene;

    /// <summary>The editor has no player and no clock, so nothing wakes up there.</summary>
    bool IsEdited => CurrentState == GameState.MapEditor;

    public virtual void BindToMapMgr()
    {
        long begun = Stopwatch.GetTimestamp();
        Transform.LocalPosition = BindPosition;
        MapMgr.BindScene(this, mapGrids!, entityDict, heroDict, skyObjectDict);
        foreach (MapGrid grid in mapGrids!) grid.RefreshContent();
        foreach (MapObject entity in AllOf(entityDict))
        {
            Wake(entity);
            SetMapObjectLayer(entity, entity.StaticPos.x, entity.StaticPos.y, tileMaps.entityTileMapSorting!);
        }

        // Whatever was clear has lost its tint while the board rested.
        sightChanged = true;
        foreach (MapObject hero in AllOf(heroDict)) Wake(hero);
        foreach (MapObject skyObject in AllOf(skyObjectDict)) Wake(skyObject);
        Log.Info($"BindToMapMgr cost : {Stopwatch.GetElapsedTime(begun).TotalMilliseconds:0}毫秒");
        BindToMapMgr_Finish();
        Event_BindMapMgrFinished?.Invoke(this);
        GameAnalysisMgr.GameAnalysisMethod(SceneEntered);
    }

    public virtual void UnbindFromMapMgr()
    {
        long begun = Stopwatch.GetTimestamp();
        AnimMgr.ClearThrows();
        Transform.LocalPosition = UnbindPosition;
        foreach (EntityMap objects in new[] { entityDict, heroDict, skyObjectDict })
            foreach (MapObject mapObject in AllOf(objects)) Rest(mapObject);
        if (GameMgr.CurrentState != GameState.MapEditor) GestureMgr.Instance?.SetDisabled(true);
        MapMgr.UnbindScene();
        Log.Info($"UnbindToMapMgr cost : {Stopwatch.GetElapsedTime(begun).TotalMilliseconds:0}毫秒");
        UnbindFromMapMgr_Finish();
    }

    /// <summary>The scene's own part of being bound: the base brings the camera back and lets the player touch the board.</summary>
    protected virtual void BindToMapMgr_Finish()
    {
        if (GameMgr.CurrentState == GameState.MapEditor) return;
        if (LocalDBMgr.GetData<SceneCameraData>((int)CurrentState) is { } stored)
        {
            currentCameraPos = stored.cameraPos;
            currentCameraSize = stored.cameraSize;
        }

        TakeCamera();
    }

    /// <summary>Puts the camera where the loader says, and lets the player touch the board.</summary>
    protected void TakeCamera()
    {
        ScreenGestureTool.Instance.Init(minCameraSize, viewRange, maxCameraSize);
        Camera camera = ScreenGestureTool.Instance.MapCamera;
        camera.HalfHeight = currentCameraSize;
        camera.Transform.Position = currentCameraPos;
        GestureMgr.Instance?.SetDisabled(false);
    }

    /// <summary>The counterpart: the base remembers the camera.</summary>
    protected virtual void UnbindFromMapMgr_Finish()
    {
        PoolMgr_LandSwitchAnimation.RecycleAllAnimation();
        // These windows move the camera to the object that they are about.
        if (UIMgr.IsOpen<BranchMiracleUICtrl>() || UIMgr.IsOpen<BranchMiracleDetailUICtrl>()) return;
        Camera camera = ScreenGestureTool.Instance.MapCamera;
        currentCameraPos = camera.Transform.Position;
        currentCameraSize = camera.HalfHeight;
        LocalDBMgr.SetData(new SceneCameraData { id = (int)CurrentState, cameraPos = currentCameraPos, cameraSize = currentCameraSize });
    }

    void Wake(MapObject mapObject)
    {
        if (Lives) mapObject.Data.EnableGameData();
        mapObject.EnableMapObject();
    }

    void Rest(MapObject mapObject)
    {
        if (mapObject.Data is null)
        {
            Log.Error(mapObject.Object.Name + "出现问题，有实体但没有数据");
            return;
        }

        mapObject.Data.DisableGameData();
        mapObject.DisableMapObject();
    }

    static IEnumerable<MapObject> AllOf(EntityMap objects) => objects.Values.SelectMany(ofOneId => ofOneId.Values);
}
