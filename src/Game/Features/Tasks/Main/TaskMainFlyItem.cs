/*
 * Carries a task's picture to its row and cross-fades it into a card there. RefreshFlyItem has to
 * come before each flight, because the item comes from a pool and still has the alphas of its last
 * one. When PlayTaskMainFlyAnim lands, its callback starts PlayLightAnim, whose end gives the item
 * back to the pool.
 */
using static Ravok.Game.TaskModel;

namespace Ravok.Game;

/// <summary>The picture of a new task on its way into the list, where it turns into a card.</summary>
public sealed class TaskMainFlyItem : BindableComponent
{
    [Authored] public WidgetGroup flyTaskItem = null!, taskBg = null!, taskLightBg = null!, taskContent = null!;
    [Authored] public Image flyTaskIcon = null!, taskIcon = null!;
    [Authored] public Label taskCount = null!;

    Tween? playing;

    public void RefreshFlyItem(TaskGameData task)
    {
        flyTaskIcon.Sprite = taskIcon.Sprite = task.Icon;
        taskCount.Text = task.ProgressText;
        flyTaskItem.Alpha = 1;
        taskBg.Alpha = taskLightBg.Alpha = taskContent.Alpha = 0;
    }

    /// <summary>Between two places of its canvas.</summary>
    public void PlayTaskMainFlyAnim(Vector3 start, Vector3 end, Action landed)
    {
        Transform.LocalScale = Vector3.One;
        Transform.LocalPosition = start;
        // The move is joined to the second scaling: the picture swells in place for 5 frames, then
        // shrinks while it travels for 12.
        playing = Tweens.Sequence().Append(Transform.ScaleTo(1.2f, 5 * frameTime))
            .Append(Transform.ScaleTo(0.9f, 12 * frameTime)).Join(Transform.LocalMoveTo(end, 12 * frameTime)).OnComplete(landed);
    }

    public void PlayLightAnim(Action recycle) => playing = Tweens.Sequence()
        .Append(taskLightBg.FadeTo(1, 5 * frameTime)).Join(flyTaskItem.FadeTo(0, 3 * frameTime))
        .Join(taskBg.FadeTo(1, 5 * frameTime)).Join(taskContent.FadeTo(1, 5 * frameTime)).Join(Transform.ScaleTo(1.1f, 5 * frameTime))
        .Append(Transform.ScaleTo(1, 5 * frameTime)).Join(taskLightBg.FadeTo(0, 5 * frameTime)).OnComplete(recycle);

    protected override void OnDisabled() => playing?.Kill();
}
