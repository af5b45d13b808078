using static Ravok.Game.TaskModel;

namespace Ravok.Game;

/// <summary>The open main tasks at the side of the main screen.</summary>
public sealed class TaskMainScrollView : BindableComponent
{
    const float viewPortTop = 12.5f, distance = 87;

    /// <summary>The step of the first lesson with which the main screen appears.</summary>
    const int ScreenAppearsStep = 20030;

    [Authored] public APScrollView scrollView = null!;
    [Authored] public WidgetRect viewPortRect = null!;
    [Authored] public WidgetGroup group = null!;

    /// <summary>Where the first rows stand: new tasks fly there.</summary>
    [Authored] public List<Transform> endGameobject = [];

    public void RefreshScrollView()
    {
        Tweens.Kill(group);
        Tweens.Kill(viewPortRect);
        group.Alpha = IsHiddenByGuide() ? 0 : 1;
        group.BlocksRaycasts = group.Alpha > 0;
        SetTop(-viewPortTop);
        Object.Active = IsShowMainTaskScrollView();
        scrollView.Initialize(false);
        scrollView.Refresh(ShowMainTaskScrollViewList.Count);
        if (ShowMainTaskScrollViewList.Count > 1) scrollView.MoveToTargetPosition(0, true);
    }

    /// <summary>The rows move down to make room for new ones.</summary>
    public void PlayAddTaskMoveAnim(int count) =>
        Tweens.To(() => viewPortRect.OffsetMax.Y, SetTop, -count * distance - viewPortTop, 5 * frameTime).SetTarget(viewPortRect);

    public void PlayHideScrollViewAnim() => group.FadeTo(0, 30 * frameTime).SetDelay(30 * frameTime).OnComplete(() => Object.Active = false);

    protected override void OnCreated()
    {
        Event_MainTaskChangedHandler += OnMainTaskChanged;
        scrollView.Event_OnCreateScrollViewItem += row => row.Get<TaskMainScrollView_Item>()!.Event_OnBtnClickHandler += OnMainTaskBtnClickHandler;
        scrollView.Event_OnRefreshScrollViewItem += (row, index) =>
        {
            if (index < ShowMainTaskScrollViewList.Count) row.Get<TaskMainScrollView_Item>()!.RefreshTaskItem(ShowMainTaskScrollViewList[index]);
        };
    }

    protected override void OnDestroyed() => Event_MainTaskChangedHandler -= OnMainTaskChanged;

    /// <summary>A list that is put away stays so: the base shows its own only while new tasks arrive.</summary>
    void OnMainTaskChanged()
    {
        if (Object.Active) RefreshScrollView();
    }

    static void OnMainTaskBtnClickHandler(TaskGameData task) => UIMgr.ShowUI<TaskMainDetailUICtrl>(task);

    static bool IsHiddenByGuide() => NoviceGuideMgr.GetSectionData(NoviceGuideSection.MergeEggGuide)?.state switch
    {
        NoviceGuideState.Locked => true,
        NoviceGuideState.Unlocked => NoviceGuideMgr.Instance?.GetGuide(ScreenAppearsStep)?.state != NoviceGuideState.Completed,
        _ => false,
    };

    void SetTop(float offset) => viewPortRect.OffsetMax = viewPortRect.OffsetMax with { Y = offset };
}
