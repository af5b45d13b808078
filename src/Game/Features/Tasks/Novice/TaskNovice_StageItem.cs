namespace Ravok.Game;

/// <summary>A reward on the bar of the first week, with the number of tasks that earns it.</summary>
public sealed class TaskNovice_StageItem : BindableComponent
{
    const int TextTasks = 229000061;

    [Authored] public Label countText = null!;
    [Authored] public SceneObject unReceiveImg = null!, receivedImg = null!, receivedMaskImg = null!;
    [Authored] public List<TaskNovice_StageRewardItem> rewardItemList = [];

    public void RefreshStageRewardItem(TaskStageGameData stage)
    {
        countText.Text = $"<size=24><color=#FFE23D>{stage.TableData.needTime}</color></size> {L10Mgr.GetText(TextTasks)}";
        unReceiveImg.Active = !stage.HaveReceived;
        receivedImg.Active = receivedMaskImg.Active = stage.HaveReceived;
        Slots.Fill(rewardItemList, stage.TableData.reward, (item, reward) => item.RefreshRewardItem(reward, stage.HaveReceived));
    }
}
