/*
 * Moves the player between the launch screen, his own two boards, a battle and the two boards of a
 * visited player. SwitchGameState records the new state and calls its enter method, which picks
 * the transition from the state that was left. Boards that are already loaded are only unbound
 * from and bound to the map manager, inside an action handed to the loading window. Boards loaded
 * as a pair are bound later, by CreateMapFinishedHandler, once neither is loading. InitializeScene
 * has to find the loaders and seed the state list before the first switch.
 */
namespace Ravok.Game;

// Where the player is, where he was, and what moves when he goes elsewhere.
public sealed partial class GameMgr
{
    /// <summary>The last state and the new current one, after the scene has been changed.</summary>
    public static Action<GameState, GameState>? Event_OnGameStateEnter;

    /// <summary>The state being left and the state being entered.</summary>
    public static Action<GameState, GameState>? Event_OnGameStateLeave;

    /// <summary>
    /// The path of states, oldest first. InitializeScene puts Login in and each switch appends, so
    /// the last entry matches CurrentState and the one before it is LastState.
    /// </summary>
    static readonly List<GameState> stateLinkList = [];

    /// <summary>
    /// Null until InitializeScene has found them in the main scene, and null again after a static
    /// reset.
    /// </summary>
    public static SceneLoaderBase mergeSceneLoader = null!, defensiveSceneLoader = null!, fightingSceneLoader = null!;
    static SceneLoaderBase visitMergeSceneLoader = null!, visitDefensiveSceneLoader = null!;

    public static SceneLoaderBase MergeSceneLoader => mergeSceneLoader;

    public static GameState CurrentState { get; internal set; } = GameState.Login;

    /// <summary>The state before the current one; the current one while there was no other.</summary>
    public static GameState LastState => stateLinkList.Count > 1 ? stateLinkList[^2] : CurrentState;

    /// <summary>The merge or defensive scene, whichever was entered last.</summary>
    public static GameState LastMainState
    {
        get
        {
            // A battle or a visit is skipped over: after Login, DefensiveScene, FightingScene this
            // gives DefensiveScene. With neither board in the list the merge scene is the default.
            int last = stateLinkList.FindLastIndex(state => state is GameState.MergeScene or GameState.DefensiveScene);
            return last < 0 ? GameState.MergeScene : stateLinkList[last];
        }
    }

    /// <summary>Also when it is the current one: a battle follows a battle.</summary>
    public static void SwitchGameState(GameState value)
    {
        Log.Info($"游戏状态离开{CurrentState}状态");
        // Raised before anything changes, so listeners still read the old state from CurrentState.
        Raise(Event_OnGameStateLeave, CurrentState, value);
        CurrentState = value;
        // Must come before the switch below: the enter methods get LastState, which is the state
        // just left only once the new one is in the list.
        stateLinkList.Add(value);
        switch (value)
        {
            case GameState.MergeScene: OnMergeSceneEnter(LastState); break;
            case GameState.DefensiveScene: OnDefensiveSceneEnter(LastState); break;
            case GameState.FightingScene: OnFightingSceneEnter(LastState); break;
            case GameState.VisitOthersMergeScene: OnFriendMergeSceneEnter(LastState); break;
            case GameState.VisitOthersDefensiveScene: OnFriendDefensiveSceneEnter(LastState); break;
        }

        // Follows as soon as the enter method returns. Nothing here waits for the loading window's
        // action or for boards that are still loading.
        Raise(Event_OnGameStateEnter, LastState, CurrentState);
        Log.Info($"游戏状态进入{value}状态");
    }

    /// <summary>A listener that fails must not leave the player between two scenes.</summary>
    static void Raise(Action<GameState, GameState>? listeners, GameState from, GameState to)
    {
        // Each listener gets its own guard, so one that throws does not keep the others from being
        // called. No listeners at all means an empty loop.
        foreach (Action<GameState, GameState> listener in Delegate.EnumerateInvocationList(listeners)) Guard.Run(() => listener(from, to));
    }

    /// <summary>Back to the launch screen; the launch chain starts again.</summary>
    public static void InLoginScene()
    {
        // With Login as the last state, the next entry into an own scene loads both boards anew
        // instead of binding the old ones.
        SwitchGameState(GameState.Login);
        LaunchMgr.VerifyLocalResources();
    }

    public static void InMergeScene() => SwitchGameState(GameState.MergeScene);

    public static void InDefensiveScnene() => SwitchGameState(GameState.DefensiveScene);

    public static void InFightingScene(BattleType battleType, Data.PlayerData playerData, Data.DefensiveData defensiveData)
    {
        // The battle's data has to be there before the switch, because entering the state starts a
        // load from FightingSceneModel.
        FightingSceneModel.LoadPvpData(battleType, playerData, defensiveData);
        SwitchGameState(GameState.FightingScene);
    }

    public static void InFriendMergeScene() => SwitchGameState(GameState.VisitOthersMergeScene);

    public static void InFriendDefensiveScene() => SwitchGameState(GameState.VisitOthersDefensiveScene);

    static void OnMergeSceneEnter(GameState last)
    {
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_bgm_main);
        UIMgr.HideAllUI();
        EnterOwnScene(last, mergeSceneLoader, defensiveSceneLoader, GameState.DefensiveScene);
    }

    static void OnDefensiveSceneEnter(GameState last)
    {
        UIMgr.HideAllUI();
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_bgm_defence);
        EnterOwnScene(last, defensiveSceneLoader, mergeSceneLoader, GameState.MergeScene);
    }

    static void EnterOwnScene(GameState last, SceneLoaderBase scene, SceneLoaderBase otherScene, GameState otherState)
    {
        // The state left decides how much work is needed. Entering the state that is already
        // current matches no case, so the bound board stays as it is.
        switch (last)
        {
            case GameState.Login:
                // Both own boards are loaded whichever is entered, so that later changes between
                // them need no load. CreateMapFinishedHandler binds the right one.
                ShowLoading(mergeSceneLoader, defensiveSceneLoader);
                mergeSceneLoader.StartLoad(
                    MergeSceneModel.MapGridDatas, MergeSceneModel.EntityDataDic, MergeSceneModel.MonsterDataDic, MergeSceneModel.SkyObjectDataDic, false);
                defensiveSceneLoader.StartLoad(
                    DefensiveSceneModel.MapGridDatas, DefensiveSceneModel.EntityDataDic, MergeSceneModel.MonsterDataDic, [], false);
                break;
            // The other board is a parameter, not a constant, hence the guard. Both boards stay
            // loaded: going from defensive to merge only unbinds the one and binds the other.
            case var _ when last == otherState:
                ShowClouds(scene, () => Exchange(otherScene, scene));
                break;
            case GameState.FightingScene:
                ShowClouds(scene, () =>
                {
                    // The battle's board is released before memory is compacted, so that its space
                    // can be regained. The own board was only unbound when the battle began and
                    // needs no new load.
                    fightingSceneLoader.UnbindFromMapMgr();
                    fightingSceneLoader.Clear();
                    Loop.CompactMemory();
                    scene.BindToMapMgr();
                });
                break;
            case GameState.VisitOthersMergeScene:
                // A visit loads both of the other player's boards, so both are cleared on the way
                // home, whichever was in view.
                ShowClouds(scene, () => Exchange(visitMergeSceneLoader, scene, visitMergeSceneLoader, visitDefensiveSceneLoader));
                break;
            case GameState.VisitOthersDefensiveScene:
                ShowClouds(scene, () => Exchange(visitDefensiveSceneLoader, scene, visitMergeSceneLoader, visitDefensiveSceneLoader));
                break;
        }
    }

    static void OnFightingSceneEnter(GameState last)
    {
        UIMgr.HideAllUI();
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_bgm_battle);
        SceneLoaderBase? left = last switch
        {
            GameState.MergeScene => mergeSceneLoader,
            GameState.DefensiveScene => defensiveSceneLoader,
            GameState.FightingScene => fightingSceneLoader,
            _ => null,
        };
        // Login and the visiting states have no loader here, so no battle board is loaded from
        // them.
        if (left == null) return;
        ShowClouds(fightingSceneLoader, () =>
        {
            left.UnbindFromMapMgr();
            // Only a battle that follows a battle clears what it leaves. An own board stays loaded
            // for the return.
            if (left == fightingSceneLoader) left.Clear();
            // Each battle has other objects, and the gaps between them would add up.
            Loop.CompactMemory();
            fightingSceneLoader.StartLoad(FightingSceneModel.MapGridDatas, FightingSceneModel.EntityDataDic, [], [], true);
        });
    }

    static void OnFriendMergeSceneEnter(GameState last)
    {
        UIMgr.HideAllUI();
        if (last == GameState.VisitOthersDefensiveScene)
        {
            // Both visited boards were loaded on arrival, so changing between them is an exchange
            // without clearing.
            ShowClouds(visitMergeSceneLoader, () => Exchange(visitDefensiveSceneLoader, visitMergeSceneLoader));
        }
        else if (OwnLoader(last) is { } own)
        {
            // Coming from home, the own board is unbound at once but kept loaded. VisitOthersModel
            // must already be filled, since the load reads it here.
            own.UnbindFromMapMgr();
            ShowLoading(visitMergeSceneLoader, visitDefensiveSceneLoader);
            LoadVisitedScenes();
        }
    }

    static void OnFriendDefensiveSceneEnter(GameState last)
    {
        UIMgr.HideAllUI();
        if (last == GameState.VisitOthersMergeScene)
        {
            ShowClouds(visitDefensiveSceneLoader, () => Exchange(visitMergeSceneLoader, visitDefensiveSceneLoader));
        }
        else if (OwnLoader(last) is { } own)
        {
            LoadVisitedScenes();
            // The action runs when either board exists, perhaps the other one: the binding waits for CreateMapFinishedHandler.
            UIMgr.ShowUI<GameSceneLoadingUI>()?.ShowCloundEnter([visitMergeSceneLoader, visitDefensiveSceneLoader], own.UnbindFromMapMgr);
        }
    }

    static SceneLoaderBase? OwnLoader(GameState state) => state switch
    {
        GameState.MergeScene => mergeSceneLoader,
        GameState.DefensiveScene => defensiveSceneLoader,
        _ => null,
    };

    static void LoadVisitedScenes()
    {
        visitMergeSceneLoader.StartLoad(VisitOthersModel.MapGridDatas_MergeScene, VisitOthersModel.EntityDataDic_MergeScene, [], [], false);
        visitDefensiveSceneLoader.StartLoad(VisitOthersModel.MapGridDatas_DefensiveScene, VisitOthersModel.EntityDataDic_DefensiveScene, [], [], false);
    }

    /// <summary>Boards that were loaded together are shown when both exist.</summary>
    static void CreateMapFinishedHandler(SceneLoaderBase loader)
    {
        // The handler runs for each finished board. While the partner is still loading the flag is
        // false and nothing is bound; the later call binds.
        bool ownReady = !mergeSceneLoader.loadingMap && !defensiveSceneLoader.loadingMap;
        bool visitedReady = !visitMergeSceneLoader.loadingMap && !visitDefensiveSceneLoader.loadingMap;
        switch (CurrentState)
        {
            // The conditions on LastState admit only entries that loaded a pair. A merge scene
            // entered after a battle, for example, is bound by its own cloud action and must not
            // be bound here.
            case GameState.MergeScene when LastState == GameState.Login && ownReady:
                mergeSceneLoader.BindToMapMgr();
                break;
            case GameState.DefensiveScene when LastState == GameState.Login && ownReady:
                defensiveSceneLoader.BindToMapMgr();
                break;
            case GameState.VisitOthersMergeScene when LastState != GameState.VisitOthersDefensiveScene && visitedReady:
                visitMergeSceneLoader.BindToMapMgr();
                break;
            case GameState.VisitOthersDefensiveScene when LastState != GameState.VisitOthersMergeScene && visitedReady:
                visitDefensiveSceneLoader.BindToMapMgr();
                break;
        }
    }

    static void Exchange(SceneLoaderBase left, SceneLoaderBase entered, params ReadOnlySpan<SceneLoaderBase> cleared)
    {
        // The old board lets go of the map manager before it is cleared and before the new one
        // takes over. The cleared loaders may include the one being left, but must not include the
        // one entered.
        left.UnbindFromMapMgr();
        foreach (SceneLoaderBase loader in cleared) loader.Clear();
        entered.BindToMapMgr();
    }

    static void ShowLoading(params List<SceneLoaderBase> loaders) => UIMgr.ShowUI<GameSceneLoadingUI>()?.ShowLoading(loaders);

    /// <summary>
    /// The action carries the actual change of boards, so the caller returns with the state already
    /// switched while the window decides when the boards follow.
    /// </summary>
    static void ShowClouds(SceneLoaderBase loader, Action entered) => UIMgr.ShowUI<GameSceneLoadingUI>()?.ShowCloundEnter(loader, entered);
}
