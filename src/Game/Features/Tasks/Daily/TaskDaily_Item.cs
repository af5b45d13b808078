/*
 * Shows one daily task in the layout of TaskRow, coloured by whether its reward waits, and handles
 * its two buttons. Claiming goes through TaskModel, after which the event lets the window redraw
 * list and chest.
 */
namespace Ravok.Game;

/// <summary>One of the day's tasks.</summary>
public sealed class TaskDaily_Item : TaskRow
{
    const string BgColor = "#F0E2CD", IconBgColor = "#DED0BB", UnReceivedBgColor = "#FFD979", UnReceivedIconBgColor = "#FFA932";
    const int WentToTarget = 11305;

    /// <summary>Glitters while the reward waits.</summary>
    [Authored] public PuppetGraphic skeleton = null!;

    public Action? Event_ReceiveDailyTaskRewardHandler;

    public void RefreshTaskDailyItem(TaskGameData task)
    {
        Show(task);
        Paint(bgImage, BgColor, UnReceivedBgColor);
        Paint(iconBgImage, IconBgColor, UnReceivedIconBgColor);
        skeleton.Object.Active = CanReceive;
    }

    protected override void OnGoBtnClick()
    {
        UIMgr.HideUI<TaskDailyUICtrl>();
        TaskModel.GoToShowTask(TaskData);
        GameAnalysisMgr.GameAnalysisMethod(WentToTarget, TaskData.Id);
    }

    protected override void OnReceiveBtnClick()
    {
        // Kept in a local because a claim sorts the list and a redraw could bind this row to
        // another task before the reward is shown.
        TaskGameData task = TaskData;
        if (TaskModel.ReceiveReward_Daily(task)) ComUtil.ShowGainNewObjectUI(task.Reward[0], null);
        Event_ReceiveDailyTaskRewardHandler?.Invoke();
    }
}
