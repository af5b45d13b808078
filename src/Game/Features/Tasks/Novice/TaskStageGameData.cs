namespace Ravok.Game;

/// <summary>A reward on the way through the first week, paid with the claim that reaches its number of tasks.</summary>
public sealed class TaskStageGameData(NoviceTaskRewardTableData row)
{
    public NoviceTaskRewardTableData TableData => row;

    public bool HaveReceived { get; private set; }

    public void ReceiveReward() => HaveReceived = true;
}
