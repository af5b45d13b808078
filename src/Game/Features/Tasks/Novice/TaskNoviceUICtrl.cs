/*
 * Shows one day of the week that TaskModel holds. OnCreate wires tabs, list and event; OnShow and
 * the midnight handler then call RefreshUI, which chooses the current day. Choosing a day refills
 * taskList, from which the rows read by index, and RefreshProgress sorts it and redraws rows, tabs
 * and stage bar. Later changes arrive through Event_NoviceTaskRedDotChange and redraw the day
 * already chosen.
 */
using static Ravok.Game.TaskModel;

namespace Ravok.Game;

/// <summary>The tasks of the first seven days, a tab for each, over the bar of the rewards along the way.</summary>
public sealed class TaskNoviceUICtrl : UIBase
{
    const int TextTitle = 229000041, TextFirstDay = 229000042, TextStages = 229000062;

    [Authored] public Transform outline = null!;
    [Authored] public Label titleText = null!, totalRewardText = null!, taskTotalFlagText = null!;
    [Authored] public Button closeBtn = null!;
    [Authored] public List<TaskNovice_DaysTogItem> togList = [];
    [Authored] public APScrollView scrollView = null!;
    [Authored] public APSlider progress = null!;
    [Authored] public List<TaskNovice_StageItem> rewardList = [];

    readonly List<TaskGameData> taskList = [];

    public override void OnCreate()
    {
        closeBtn.Clicked += OnCloseBtnClick;
        Event_NoviceTaskRedDotChange += OnTasksChanged;
        // The order of togList decides the day, and the text ids must be consecutive: the third
        // tab gets day 3 and text 229000044.
        for (int i = 0; i < togList.Count; i++)
        {
            togList[i].dayIndex = i + 1;
            togList[i].SetTogItemText(TextFirstDay + i);
            togList[i].Event_OnToggleClickHandler += OnDaysTogClickHandler;
        }

        scrollView.Initialize(false);
        scrollView.Event_OnRefreshScrollViewItem += (row, index) => row.Get<TaskNovice_TaskItem>()!.RefreshTaskItem(taskList[index]);
    }

    public override void OnShow()
    {
        outline.PlayUIAnimation(UIAnimationEnum.Appear).SetMaskClickCallBack(OnCloseBtnClick);
        RecelyTrophyBall();
        titleText.SetText(TextTitle);
        totalRewardText.SetText(TextStages);
        RefreshUI();
    }

    /// <summary>After the last claim of the week its button leaves the main screen.</summary>
    public override void OnHide()
    {
        if (IsCloseNoviceTask()) BaseCampUICtrl.Instance?.RefreshUIByLevel();
    }

    /// <summary>
    /// After the week LogOnToday is 8, which has no tab, so day 7 is shown.
    /// </summary>
    public void RefreshUI() => OnDaysTogClickHandler(Math.Min(LogOnToday, NoviceDays));

    public void MoveToTopPosition()
    {
        if (taskList.Count > 0) scrollView.MoveToTargetPosition(0, true);
    }

    /// <summary>
    /// The event is static and outlives the window; without this it would go on calling a destroyed
    /// one.
    /// </summary>
    protected override void OnDestroyed() => Event_NoviceTaskRedDotChange -= OnTasksChanged;

    /// <summary>After a claim, and when a harvest or a reward arrives behind the window.</summary>
    void OnTasksChanged()
    {
        // A hidden window can skip this, as OnShow redraws everything.
        if (Object.Active) RefreshProgress();
    }

    void OnDaysTogClickHandler(int day)
    {
        // Tabs are switched before RefreshProgress, since their text colour is read from the
        // toggle.
        foreach (TaskNovice_DaysTogItem tab in togList) tab.RefreshTogIsOn(day);
        taskList.Clear();
        // Copies the day's tasks, so that sorting leaves the model's own list in its order.
        taskList.AddRange(NoviceTaskDataDic.GetValueOrDefault(day) ?? []);
        RefreshProgress();
        MoveToTopPosition();
    }

    void RefreshProgress()
    {
        // Sorting comes before the refresh because rows look up their task by position.
        taskList.Sort(RefreshTaskListOrder);
        scrollView.Refresh(taskList.Count);
        foreach (TaskNovice_DaysTogItem tab in togList) tab.RefreshTogItem();
        RefreshStageTaskProgress();
    }

    /// <summary>The stages are read anew each time: every login makes new ones.</summary>
    void RefreshStageTaskProgress()
    {
        // At least 1, so that a week without stages does not divide zero by zero. The bar and the
        // rewards share this divisor: with a total of 30, a stage at 15 stands at 0.5, just where
        // the bar is after 15 claims.
        float total = Math.Max(1, NoviceTotalTaskCount);
        progress.SetValueWithOutAnimation(Math.Min(1, NoviceCompletedTaskCount / total));
        taskTotalFlagText.Text = $"{NoviceCompletedTaskCount} /{NoviceTotalTaskCount}";
        Slots.Fill(rewardList, NoviceTaskStageDataList, (item, stage) =>
        {
            item.RefreshStageRewardItem(stage);
            item.Rect.AnchorMin = item.Rect.AnchorMax = new(stage.TableData.needTime / total, 0.5f);
        });
    }

    void OnCloseBtnClick() => UIMgr.HideUI(this);
}
