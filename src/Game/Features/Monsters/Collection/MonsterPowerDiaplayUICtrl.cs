namespace Ravok.Game;

/// <summary>Tells what creature power is and where it comes from.</summary>
public sealed class MonsterPowerDiaplayUICtrl : UIBase
{
    [Authored] public Transform outline = null!;

    public override void OnShow() => outline.PlayUIAnimation(UIAnimationEnum.Appear).SetMaskClickCallBack(UIMgr.HideUI<MonsterPowerDiaplayUICtrl>);

    public override void OnCreate() => outline.Get<Button>()!.Clicked += UIMgr.HideUI<MonsterPowerDiaplayUICtrl>;
}
