/*
 * Shows one gift in one of three states: locked, ready to claim, or claimed. Init sets the state
 * from the crown record and lets a ready gift pulse; a touch on a ready gift masks its whole row
 * and sends the claim through the model. The model's change event then has the panel rebuild the
 * items.
 */
namespace Ravok.Game;

/// <summary>One gift of a crown level. A touch takes all gifts of that level.</summary>
public sealed class CrownRewardItem : BindableComponent
{
    const int TextNotReached = 226000006;

    [Authored] public Image itemIcon = null!;
    [Authored] public Label TextCount = null!, TextName = null!, TextLv = null!;
    [Authored] public SceneObject Mask = null!, lockMark = null!;
    [Authored] public Button btnCrownRewardItem = null!;

    CrownPrivilegeActivityData crown = null!;
    int lv;
    /// <summary>
    /// Null until a gift has pulsed, hence the null checks before Kill.
    /// </summary>
    Tween? scaleSequence;

    public void Init(Article article, int lv, CrownPrivilegeActivityData crown)
    {
        (this.lv, this.crown) = (lv, crown);
        TextName.Text = ComUtil.GetMapObjectInfo(article.id).Name;
        TextCount.ShowCount(article.count);
        itemIcon.SetSpriteWithSize(SpriteAtlasUtil.GetObjectIcon(article.id, false), 80, 80);
        TextLv.ShowGrade(article.id);
        lockMark.Active = !crown.Unlocked(lv);
        // Must come before the pulse is started, because SetClaimed kills a running pulse and
        // resets the icon's scale.
        SetClaimed(crown.Received(lv));
        if (crown.Unlocked(lv) && !crown.Received(lv)) DoScaleAnim();
    }

    protected override void OnCreated() => btnCrownRewardItem.Clicked += OnCrownItemClickHandler;

    /// <summary>
    /// The pulse loops without end, so it has to be stopped together with the item.
    /// </summary>
    protected override void OnDestroyed() => scaleSequence?.Kill();

    void OnCrownItemClickHandler()
    {
        if (crown.Received(lv))
        {
            Log.Info("奖励已领取过");
        }
        else if (!crown.Unlocked(lv))
        {
            Toast.Say(TextNotReached);
        }
        else
        {
            // One claim covers the level, so all its items are masked at once. This happens before
            // the reply, and the disabled buttons hold back a second touch meanwhile.
            foreach (Transform sibling in Transform.Parent!.Children) sibling.Get<CrownRewardItem>()?.SetClaimed(true);
            // The change that follows moves the page on to the next level that waits.
            CustomizeActivityModel.ReceiveReward_CrownPrivilege(lv, null);
        }
    }

    void SetClaimed(bool claimed)
    {
        Mask.Active = claimed;
        TextCount.Object.Active = btnCrownRewardItem.Interactable = !claimed;
        scaleSequence?.Kill();
        // A pulse killed in mid-beat would leave the icon enlarged.
        itemIcon.Transform.LocalScale = Vector3.One;
    }

    void DoScaleAnim()
    {
        Sequence pulse = Tweens.Sequence();
        for (int beat = 0; beat < 2; beat++)
            pulse.Append(itemIcon.Transform.ScaleTo(1.2f, 0.35f).SetEase(Ease.Linear)).Append(itemIcon.Transform.ScaleTo(1, 0.15f).SetEase(Ease.Linear));
        // Two beats of 0.35 + 0.15 make 1, and the pause adds another 1, so the icon beats during
        // half of each round.
        scaleSequence = pulse.AppendInterval(1).SetLoops(-1);
    }
}
