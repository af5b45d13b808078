/*
 * A confirmation window whose confirm button quits the game, while cancel and close both just hide
 * it. The buttons are wired in OnCreate and not in OnShow, so showing it again does not attach the
 * handlers twice.
 */
namespace Ravok.Game;

/// <summary>Asks whether the player really wants to leave.</summary>
public sealed class QuitGameUICtrl : UIBase
{
    [Authored] public Transform outLine = null!;
    [Authored] public Label titleText = null!, itemDesText = null!, okButtonText = null!, cancelButtonText = null!;
    [Authored] public Button okButton = null!, cancelButton = null!, closeButton = null!;

    public override void OnCreate()
    {
        okButtonText.SetText(200000056);
        cancelButtonText.SetText(200000057);
        okButton.Clicked += GameMgr.Quit;
        cancelButton.Clicked += UIMgr.HideUI<QuitGameUICtrl>;
        closeButton.Clicked += UIMgr.HideUI<QuitGameUICtrl>;
    }

    public override void OnShow()
    {
        titleText.SetText(200000054);
        itemDesText.SetText(200000055);
        outLine.PlayUIAnimation(UIAnimationEnum.Appear);
    }
}
