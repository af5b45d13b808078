/*
 * Plays the appear animation on m_Pt whenever the window is shown, and hides the window again when
 * the confirm button is clicked.
 */
namespace Ravok.Game;

/// <summary>Says for which ages the game is made.</summary>
public sealed class AgeTipUICtrl : UIBase
{
    [Authored] public Transform m_Pt = null!;
    [Authored] public Button confirmButton = null!;

    public override void OnCreate() => confirmButton.Clicked += OnConfirmBtnClick;

    public override void OnShow() => m_Pt.PlayUIAnimation(UIAnimationEnum.Appear);

    public void OnConfirmBtnClick() => UIMgr.HideUI<AgeTipUICtrl>();
}
