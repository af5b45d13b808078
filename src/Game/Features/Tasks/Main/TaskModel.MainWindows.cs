namespace Ravok.Game;

// The windows of the main tasks come one at a time: what is done, then the reward for the whole story, then what is new.
public sealed partial class TaskModel
{
    const int ApBarRestFrames = 60, ApBarFadeFrames = 30;

    /// <summary>Seconds for which the player looks at what he has done; and after which his next short pause will do.</summary>
    const float LookTime = 1, Patience = 12;

    /// <summary>The village is still to be seen behind the banners.</summary>
    internal const float BannerShade = 0.45f;

    static readonly TemplatePool<TaskMainFlyItem> taskMainFlyItemPool = new(() => PoolMgr.TipCanvas);

    /// <summary>The list of the own board that was bound last.</summary>
    static TaskMainScrollView? taskMainScrollView;

    static bool isWindowAskedFor;
    static float waited, quiet;

    /// <summary>A window of the main tasks comes as soon as the board in view is at rest.</summary>
    public static bool IsWindowDue => isWindowAskedFor && IsOnOwnBoard && UIMgr.CurrentUI is (null or BaseCampUICtrl or DefensiveSceneUICtrl);

    static bool InBase => GameMgr.CurrentState == GameState.DefensiveScene;

    /// <summary>The base shows its stamina only while a task's reward may fly there.</summary>
    static SceneObject defensiveSceneApBar => GameBarComponent.Instance.aPBar.Object;

    public static void CheckTaskMainScrollView() => taskMainScrollView.OrNull()?.RefreshScrollView();

    public static void PlayAddTaskMoveAnim() => taskMainScrollView.OrNull()?.PlayAddTaskMoveAnim(ShowAddMainTaskList.Count);

    public static Vector3 GetMainTaskWorldEndPos(int index) => taskMainScrollView.OrNull()?.endGameobject.ElementAtOrDefault(index)?.Position ?? default;

    /// <summary>The announced tasks take their places at the top of the list.</summary>
    public static void AnimEndRefreshTaskMainScrollView()
    {
        ShowMainTaskScrollViewList.InsertRange(0, ShowAddMainTaskList);
        ShowAddMainTaskList.Clear();
        CheckTaskMainScrollView();
    }

    public static void ShowTaskMainFlyItem(TaskGameData task, Vector3 startPos, Vector3 endPos, Action callback)
    {
        TaskMainFlyItem item = taskMainFlyItemPool.Get();
        item.Transform.SetParent(PoolMgr.TipCanvas, keepWorld: false);
        item.RefreshFlyItem(task);
        item.PlayTaskMainFlyAnim(OnCanvas(startPos), OnCanvas(endPos), () =>
        {
            item.PlayLightAnim(() => taskMainFlyItemPool.Recycle(item));
            callback();
        });

        static Vector3 OnCanvas(Vector3 place) => new(ComUtil.WorldToCanvasPosition((WidgetRect)PoolMgr.TipCanvas, UIMgr.UICamera!, place), 0);
    }

    /// <summary>Once a frame.</summary>
    public static void Update()
    {
        if (!IsWindowDue) return;
        waited += Clock.Delta;
        quiet = BoardRest.IsQuiet ? quiet + Clock.Delta : 0;
        if (quiet >= LookTime || waited >= Patience && quiet > 0) ShowNextMainTaskWindow();
    }

    static bool IsOnOwnBoard => GameMgr.CurrentState is GameState.MergeScene or GameState.DefensiveScene && !MapMgr.IsBoardLeft;

    static void AskForMainTaskWindow()
    {
        if (isWindowAskedFor || ShowCompletedMainTaskList.Count + ShowAddMainTaskList.Count == 0 && !IsReceiveExtraReward) return;
        isWindowAskedFor = true;
        waited = quiet = 0;
    }

    /// <summary>Whatever has to wait here comes when the window in its way closes, or with the next own board.</summary>
    static void ShowNextMainTaskWindow()
    {
        isWindowAskedFor = false;
        if (!IsOnOwnBoard) return;
        if (UIMgr.IsOpen<GainNewObjectUICtrl>() || UIMgr.IsOpen<TaskMainCompleteUICtrl>() || UIMgr.IsOpen<TaskMainExtraRewardUI>()) return;
        if (ShowCompletedMainTaskList.Count > 0)
        {
            OpenCompletedMainTaskUI();
        }
        else if (IsReceiveExtraReward)
        {
            IsReceiveExtraReward = false;
            UIMgr.ShowUI<TaskMainExtraRewardUI>();
        }
        else if (ShowAddMainTaskList.Count > 0)
        {
            UIMgr.ShowUI<TaskMainUICtrl>();
        }
    }

    static void OpenCompletedMainTaskUI()
    {
        if (ShowCompletedMainTaskList.Count > 1) ShowMainTaskScrollViewList.Sort((a, b) => a.Id.CompareTo(b.Id));
        UIMgr.ShowUI<TaskMainCompleteUICtrl>(ShowCompletedMainTaskList[0]);
    }

    static void BindMapMgrFinishedHandler(SceneLoaderBase loader)
    {
        if (loader.CurrentState is not (GameState.MergeScene or GameState.DefensiveScene)) return;
        UIBase? screen = InBase ? UIMgr.GetUI<DefensiveSceneUICtrl>(false) : UIMgr.GetUI<BaseCampUICtrl>(false);
        taskMainScrollView = screen.OrNull()?.Object.AllBelow<TaskMainScrollView>().FirstOrDefault();
        if (!InBase && GameBarComponent.Instance.aPBar.Get<WidgetGroup>() is { } faded)
        {
            Tweens.Kill(faded);
            faded.Alpha = 1;
            faded.Object.Active = true;
        }

        AskForMainTaskWindow();
    }

    static void TaskModelUIShowHandler(UIBase window)
    {
        if (window is not TaskMainCompleteUICtrl || !InBase) return;
        WidgetGroup bar = defensiveSceneApBar.GetOrAdd<WidgetGroup>();
        Tweens.Kill(bar);
        bar.Alpha = 1;
        bar.Object.Active = true;
    }

    static void TaskModelUIHideHandler(UIBase window)
    {
        // Between two of them the player would begin something that the second then covers.
        if (window is TaskMainCompleteUICtrl or TaskMainExtraRewardUI) ShowNextMainTaskWindow();
        else if (window is GainNewObjectUICtrl) AskForMainTaskWindow();
        if (!InBase) return;
        if (window is TaskMainUICtrl) taskMainScrollView.OrNull()?.PlayHideScrollViewAnim();
        if (window is not TaskMainCompleteUICtrl || UIMgr.IsOpen<TaskMainCompleteUICtrl>()) return;
        WidgetGroup bar = defensiveSceneApBar.GetOrAdd<WidgetGroup>();
        bar.FadeTo(0, ApBarFadeFrames * frameTime).SetDelay(ApBarRestFrames * frameTime).OnComplete(() =>
        {
            bar.Object.Active = false;
            bar.Alpha = 1;
        });
    }
}
