/*
 * Shows one reward and animates its slot in and out. ShowCopies uses this slot as the pattern for
 * the others and fills them from the rewards. Both animations share playing, so starting one ends
 * the other.
 */
using static Ravok.Game.TaskModel;

namespace Ravok.Game;

/// <summary>One reward of a main task.</summary>
public sealed class TaskMain_RewardItem : BindableComponent
{
    [Authored] public WidgetGroup rewardCanvas = null!;
    [Authored] public CommonRewardItem cell = null!;

    Tween? playing;

    /// <summary>Shows the rewards in copies of this slot, which are kept in the list for the next time.</summary>
    public void ShowCopies(List<TaskMain_RewardItem> slots, IReadOnlyList<Article> rewards)
    {
        Slots.Grow(slots, rewards.Count, this, Transform.Parent);
        Slots.Fill(slots, rewards, (slot, reward) => slot.RefreshRewardItem(reward));
    }

    public void RefreshRewardItem(Article article)
    {
        // PlayOutAnimation leaves the slot transparent, so a reused one has to be made visible
        // again.
        rewardCanvas.Alpha = 1;
        cell.RefreshRewardItem(article);
    }

    public void PlayInAnimation(int waitFrame)
    {
        playing?.Kill();
        rewardCanvas.Alpha = 0;
        Transform.LocalScale = new(0.7f);
        // Different waits let slots appear one after another. With waitFrame 6 the slot starts to
        // show after 6 frames and is at rest after 6 + 8 + 4 + 5 = 23.
        playing = Tweens.Sequence().AppendInterval(waitFrame * frameTime)
            .Append(Transform.ScaleTo(1.1f, 8 * frameTime)).Join(rewardCanvas.FadeTo(1, 8 * frameTime))
            .Append(Transform.ScaleTo(0.9f, 4 * frameTime)).Append(Transform.ScaleTo(1, 5 * frameTime));
    }

    public void PlayOutAnimation()
    {
        playing?.Kill();
        playing = Tweens.Sequence().Append(Transform.ScaleTo(1.1f, 5 * frameTime))
            .Append(Transform.ScaleTo(0.7f, 6 * frameTime)).Join(rewardCanvas.FadeTo(0, 6 * frameTime));
    }
}
