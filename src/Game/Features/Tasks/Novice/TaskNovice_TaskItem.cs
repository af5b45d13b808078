/*
 * Draws one task as a row of the list and passes its two buttons on to TaskModel, one to search
 * and one to claim.
 */
namespace Ravok.Game;

/// <summary>One task of the first week.</summary>
public sealed class TaskNovice_TaskItem : TaskRow
{
    const string InCompleteBgColor = "#F0E2CD", InCompleteIconBgColor = "#DED0BB", InCompleteTitleColor = "#7D5526";
    const string InCompleteDesColor = "#987956", InCompleteLineColor = "#CDBFA5";
    const string UnReceivedBgColor = "#DDEBED", UnReceivedIconBgColor = "#BED6DA", UnReceivedTitleColor = "#557A91";
    const string UnReceivedDesColor = "#7795A6", UnReceivedLineColor = "#B5C8D0";

    [Authored] public Label desText = null!;
    [Authored] public Image splitLine = null!;

    /// <summary>
    /// The scroll view calls this with whatever task stands at the row's index, so everything that
    /// differs between tasks has to be set here again.
    /// </summary>
    public void RefreshTaskItem(TaskGameData task)
    {
        Show(task);
        desText.SetText(task.Describe);
        Paint(bgImage, InCompleteBgColor, UnReceivedBgColor);
        Paint(iconBgImage, InCompleteIconBgColor, UnReceivedIconBgColor);
        Paint(taskName, InCompleteTitleColor, UnReceivedTitleColor);
        Paint(rewardText, InCompleteTitleColor, UnReceivedTitleColor);
        Paint(desText, InCompleteDesColor, UnReceivedDesColor);
        Paint(splitLine, InCompleteLineColor, UnReceivedLineColor);
    }

    protected override void OnGoBtnClick() => TaskModel.GoToShowTask(TaskData);

    protected override void OnReceiveBtnClick()
    {
        // An empty answer means the claim was refused, as on a second tap, and no window opens.
        // Otherwise the list holds the task's reward and any stage rewards together.
        if (TaskModel.ReceiveReward_Novice(TaskData) is { Count: > 0 } paid) ComUtil.ShowGainNewObjectUI(paid, null);
    }
}
