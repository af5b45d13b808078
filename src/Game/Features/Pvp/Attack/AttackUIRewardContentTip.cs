/*
 * Shows a row of rewards at a given place and takes it away after two seconds, or sooner if asked
 * again for the same place. Fill stands apart from the bubble's state, so other rows of rewards
 * can be filled with it too.
 */
using System.Numerics;

namespace Ravok.Game;

/// <summary>A bubble that shows rewards for a moment.</summary>
public sealed class AttackUIRewardContentTip : BindableComponent
{
    const float tipSizeInit = 70, tipSizeAdd = 40, StaySeconds = 2;

    [Authored] public Transform rewardParent = null!;

    bool isShowingTip;
    Vector3 lastShowPos;
    Tween? hiding;

    /// <summary>Replaces a row's children by the rewards.</summary>
    /// <param name="side">Of each picture.</param>
    public static void Fill(Transform row, IEnumerable<Article> rewards, float side)
    {
        row.ClearChildren();
        foreach (Article reward in rewards)
        {
            SceneObject item = Scenes.Clone(ResMgr.Load<SceneObject>("AttackUIRewardItem")!, row);
            item.Rect.SetWidth(side);
            item.Child("RewardIcon")!.Get<Image>()!.SetSpriteWithSize(SpriteAtlasUtil.GetObjectIcon(reward.id, false), side, side);
            item.Child("TextRewardCount")!.Get<Label>()!.Text = $"x{reward.count}";
        }
    }

    /// <summary>A second call for the same place takes it away.</summary>
    public void ShowTip(Vector3 pos, List<Article> rewards)
    {
        // Must be worked out before HideTip, which clears isShowingTip.
        bool isAgain = isShowingTip && pos == lastShowPos;
        HideTip();
        if (isAgain) return;
        Object.Active = isShowingTip = true;
        Transform.LocalScale = Vector3.One;
        Transform.Position = lastShowPos = pos;
        // One reward gives a width of 70, three give 70 + 40 * 2 = 150.
        Object.Rect.SetWidth(tipSizeInit + tipSizeAdd * (rewards.Count - 1));
        Fill(rewardParent, rewards, tipSizeAdd);
        hiding = Tweens.Delay(StaySeconds, HideTip);
    }

    public void HideTip()
    {
        // Without this, the timer of an earlier tip would hide a later one before its two seconds
        // were over.
        hiding?.Kill();
        Object.Active = isShowingTip = false;
    }
}
