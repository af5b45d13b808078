/*
 * Shows one new task and later lets its picture go. RefreshTaskItem fills the slot and at once
 * plays it in; PlayOutAnimation needs the task kept from there, as it hands it to the flying item.
 */
using static Ravok.Game.TaskModel;

namespace Ravok.Game;

/// <summary>One new task on its scroll.</summary>
public sealed class TaskMain_TaskItem : BindableComponent
{
    [Authored] public PuppetGraphic skeleton = null!;
    [Authored] public WidgetGroup iconCanvas = null!;
    [Authored] public Image taskIcon = null!;
    [Authored] public Label taskName = null!;

    TaskGameData taskData = null!;
    Tween? playing;

    public void RefreshTaskItem(TaskGameData task)
    {
        taskData = task;
        taskIcon.Sprite = task.Icon;
        taskName.SetText(task.Name);
        PlayInAnimation();
    }

    public void PlayOutAnimation(Vector3 endPos, Action callback)
    {
        playing?.Kill();
        taskName.Alpha = 1;
        skeleton.PlayOut();
        playing = Tweens.Sequence().AppendInterval(5 * frameTime).AppendCallback(() =>
        {
            // The slot's own picture disappears in the same step in which the flying one starts
            // from its place, so the player sees a single picture move.
            iconCanvas.Alpha = 0;
            ShowTaskMainFlyItem(taskData, taskIcon.Transform.Position, endPos, callback);
        }).Append(taskName.FadeTo(0, 6 * frameTime));
    }

    protected override void OnDisabled() => playing?.Kill();

    void PlayInAnimation()
    {
        playing?.Kill();
        iconCanvas.Alpha = taskName.Alpha = 0;
        skeleton.PlayIn();
        // The name is full after 9 frames, and only then does the picture fade in, until frame 15.
        playing = Tweens.Sequence().AppendInterval(2 * frameTime).Append(taskName.FadeTo(1, 7 * frameTime)).Append(iconCanvas.FadeTo(1, 6 * frameTime));
    }
}
