/*
 * Shows one creature with a confirm, a cancel and a close button. The caller opens it and then
 * hands RefreshUI the creature and the action to run on confirm.
 */
namespace Ravok.Game;

/// <summary>Asks whether it is to be this creature.</summary>
public sealed class TimedRechargeChoiceRewardUICtrl : UIBase
{
    [Authored] public Transform background = null!;
    [Authored] public Button confirmButton = null!, cancleButton = null!, closeButton = null!;
    [Authored] public Image objectBox = null!, objectAvatar = null!;

    Action? confirmCallback;

    public override void OnCreate()
    {
        // Subscribed before the hide handler below, so the action is invoked before the window is
        // told to close.
        confirmButton.Clicked += () => confirmCallback?.Invoke();
        foreach (Button button in new[] { confirmButton, cancleButton, closeButton }) button.Clicked += UIMgr.HideUI<TimedRechargeChoiceRewardUICtrl>;
    }

    public override void OnShow() => background.PlayUIAnimation(UIAnimationEnum.Appear);

    public void RefreshUI(int id, Action confirmCallback)
    {
        ObjectInfo info = ComUtil.GetMapObjectInfo(id);
        objectBox.Sprite = SpriteAtlasUtil.GetObjectBox(info.Rarity);
        objectAvatar.Sprite = SpriteAtlasUtil.GetObjectIcon(info, true);
        // Replaces the previous action, so one confirm runs one claim.
        this.confirmCallback = confirmCallback;
    }
}
