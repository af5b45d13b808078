/*
 * Shows one task in a row that the scroll view may refill with another. The two handlers are
 * attached once, in OnCreated, and read taskData only when they fire, so they act on the task
 * shown at that moment.
 */
namespace Ravok.Game;

/// <summary>One open main task in the list: its picture and its count, which flashes when it has risen.</summary>
public sealed class TaskMainScrollView_Item : APScrollViewItem
{
    const string Flash = "effect_renwuexup";

    [Authored] public Button button = null!;
    [Authored] public Image taskIcon = null!;
    [Authored] public Label taskCount = null!;
    [Authored] public PuppetGraphic skeleton = null!;

    public Action<TaskGameData>? Event_OnBtnClickHandler;

    TaskGameData taskData = null!;

    public void RefreshTaskItem(TaskGameData task)
    {
        taskData = task;
        taskIcon.Sprite = task.Icon;
        taskCount.Text = task.ProgressText;
        skeleton.Object.Active = task.IsNeedPlayUpAnim;
        // The clip plays once; its end reaches the Complete handler, which calls
        // CloseMainTaskUpAnim on the task.
        if (task.IsNeedPlayUpAnim) skeleton.Puppet.Play(0, Flash, false);
    }

    protected override void OnCreated()
    {
        button.Clicked += () => Event_OnBtnClickHandler?.Invoke(taskData);
        skeleton.Puppet.Complete += _ => taskData.CloseMainTaskUpAnim();
    }
}
