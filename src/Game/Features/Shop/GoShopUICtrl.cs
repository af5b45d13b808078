/*
 * Fills the title, description and confirm label from fixed text ids once, when the window is
 * created, and plays its opening animation each time it is shown. Both buttons are wired to hide
 * the window.
 */
namespace Ravok.Game;

/// <summary>Diamonds are short: shall we go to the shop?</summary>
public sealed class GoShopUICtrl : UIBase
{
    [Authored] public Transform outline = null!;
    [Authored] public Label titleText = null!, describe = null!, confirmButtonText = null!;
    [Authored] public Button confirmButton = null!, closeButton = null!;

    public override void OnCreate()
    {
        titleText.SetText(201000058);
        describe.SetText(201000059);
        confirmButtonText.SetText(201000060);
        confirmButton.Clicked += UIMgr.HideUI<GoShopUICtrl>;
        closeButton.Clicked += UIMgr.HideUI<GoShopUICtrl>;
    }

    public override void OnShow() => outline.PlayUIAnimation(UIAnimationEnum.Appear);
}
