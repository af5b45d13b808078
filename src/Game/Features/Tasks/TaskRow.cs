namespace Ravok.Game;

/// <summary>What a row of the daily and of the novice tasks both show: the task, its first reward, and the one button that its status allows.</summary>
public abstract class TaskRow : APScrollViewItem
{
    const int TextReward = 229000049, TextCollect = 229000059, TextGo = 229000060;

    [Authored] public Image bgImage = null!, iconBgImage = null!, iconImage = null!, rewardIcon = null!;
    [Authored] public Label taskName = null!, taskCount = null!, rewardText = null!, rewardCount = null!, goBtnText = null!, receiveBtnText = null!;
    [Authored] public Button goBtn = null!, receiveBtn = null!;
    [Authored] public SceneObject completedMask = null!, bgMask = null!;

    protected TaskGameData TaskData { get; private set; } = null!;

    protected bool CanReceive => TaskData.Status == TaskStatus.UnReceive;

    protected override void OnCreated()
    {
        goBtn.Clicked += OnGoBtnClick;
        receiveBtn.Clicked += OnReceiveBtnClick;
    }

    protected void Show(TaskGameData task)
    {
        TaskData = task;
        iconImage.Sprite = task.Icon;
        taskName.SetText(task.Name);
        taskCount.Text = task.ProgressText;
        rewardText.SetText(TextReward);
        rewardIcon.ShowIcon(task.Reward[0].id);
        rewardCount.ShowCount(task.Reward[0].count);
        goBtnText.SetText(TextGo);
        receiveBtnText.SetText(TextCollect);
        goBtn.Object.Active = task.Status == TaskStatus.UnLocked;
        receiveBtn.Object.Active = CanReceive;
        completedMask.Active = bgMask.Active = task.Status == TaskStatus.Completed;
    }

    /// <summary>One colour while the task runs or is over, another while its reward waits.</summary>
    protected void Paint(Graphic part, string usual, string waiting) => part.Color = ColorUtil.ParseHexString(CanReceive ? waiting : usual);

    protected abstract void OnGoBtnClick();

    protected abstract void OnReceiveBtnClick();
}
