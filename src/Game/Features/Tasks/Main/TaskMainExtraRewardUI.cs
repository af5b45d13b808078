/*
 * Thanks the player and lets diamonds fly, with ribbons thrown when the puppet's animation sends
 * its "shoot" event. Both buttons end in OnCloseBtnClick, which plays the exit and then hides the
 * window; only the receive button adds the flight. The ribbon effects come from VFXMgr and go back
 * to it before a new throw and on hiding.
 */
namespace Ravok.Game;

/// <summary>Thanks the player for the last main task. The diamonds came with that task: here they only fly.</summary>
public sealed class TaskMainExtraRewardUI : UIBase
{
    const int TextTitle = 244000001, TextThanks = 244000002, TextTake = 244000003;
    const string Shoot = "shoot";

    [Authored] public Transform outline = null!, vfx_1 = null!, vfx_2 = null!;
    [Authored] public Label titleText = null!, desText = null!, rewardCount = null!, receiveBtnText = null!;
    [Authored] public Button closeBtn = null!, receiveBtn = null!;
    [Authored] public Image diamondIcon = null!;
    [Authored] public PuppetGraphic skeletonGraphic = null!;

    SceneObject? vfxObject_1, vfxObject_2;

    public override void OnCreate()
    {
        receiveBtn.Clicked += OnReceiveBtnClick;
        closeBtn.Clicked += OnCloseBtnClick;
        skeletonGraphic.Puppet.Event += (_, name) =>
        {
            if (name == Shoot) ThrowRibbons();
        };
    }

    public override void OnShow()
    {
        outline.PlayUIAnimation(UIAnimationEnum.Appear);
        titleText.SetText(TextTitle);
        desText.SetText(TextThanks);
        receiveBtnText.SetText(TextTake);
        rewardCount.ShowCount(TaskModel.TaskMainExtraDiamondCount);
        // The exit turns both buttons off, so each showing has to turn them on again.
        receiveBtn.Interactable = closeBtn.Interactable = true;
        skeletonGraphic.PlayIn();
        titleText.Alpha = 0;
        // Waits 10 FT and fades for 5, so the title is fully visible at 15 FT.
        titleText.FadeTo(1, 5 * ComUtil.FT).SetDelay(10 * ComUtil.FT);
    }

    public override void OnHide() => RecycleRibbons();

    void ThrowRibbons()
    {
        // The fields hold one pair, so an earlier throw is returned before a repeated event
        // replaces it.
        RecycleRibbons();
        vfxObject_1 = VFXMgr.PlayTaskMainCompleteExtraRewardEffects(vfx_1);
        vfxObject_2 = VFXMgr.PlayTaskMainCompleteExtraRewardEffects(vfx_2);
    }

    void RecycleRibbons()
    {
        VFXMgr.RecycleVFXInstance(vfxObject_1);
        VFXMgr.RecycleVFXInstance(vfxObject_2);
        // Cleared so that the next call does not return the same effects twice.
        vfxObject_1 = vfxObject_2 = null;
    }

    void OnReceiveBtnClick()
    {
        AnimMgr.PlayUIToUISuppliesTipFlyAnim(new((int)Data.Variable.Diamond, TaskModel.TaskMainExtraDiamondCount), diamondIcon.Transform.Position, false);
        OnCloseBtnClick();
    }

    void OnCloseBtnClick()
    {
        // Keeps a second click during the exit from sending the diamonds off again.
        receiveBtn.Interactable = closeBtn.Interactable = false;
        outline.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(() => UIMgr.HideUI(this));
    }
}
