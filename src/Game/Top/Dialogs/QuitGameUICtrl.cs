/*
 * Offers two ways out: the ok button calls GameMgr.Quit, while the cancel and close buttons only
 * hide the window. OnShow picks the question to fit the state of the battle, and SetTitleAndDes
 * can replace it.
 */
namespace Ravok.Game;

/// <summary>Asks whether the player really wants to leave.</summary>
public sealed class QuitGameUICtrl : UIBase
{
    const int TextTitle = 200000054, TextQuestion = 200000055, TextInBattle = 200000058, TextLooking = 200000059, TextQuit = 200000056, TextStay = 200000057;

    QuitGameView view = null!;

    public override void OnCreate()
    {
        view = Object.Get<QuitGameView>()!;
        view.okButtonText.SetText(TextQuit);
        view.cancelButtonText.SetText(TextStay);
        view.okButton.Clicked += GameMgr.Quit;
        view.cancelButton.Clicked += UIMgr.HideUI<QuitGameUICtrl>;
        view.closeButton.Clicked += UIMgr.HideUI<QuitGameUICtrl>;
    }

    public override void OnShow()
    {
        view.titleText.SetText(TextTitle);
        // An undecided battle is tested first, so its text wins over the one for looking on; the
        // plain question is left for when neither holds.
        view.itemDesText.SetText(BattleSystem.IsUndecided ? TextInBattle : BattleSystem.IsOnlyLooking ? TextLooking : TextQuestion);
        view.outLine.PlayUIAnimation(UIAnimationEnum.Appear);
    }

    /// <summary>
    /// Call it after OnShow, which writes both labels anew and would overwrite these texts.
    /// </summary>
    public void SetTitleAndDes(string title, string des)
    {
        view.titleText.Text = title;
        view.itemDesText.Text = des;
    }
}

[Authored]
public sealed class QuitGameView : BindableComponent
{
    public Transform outLine = null!;
    public Label itemDesText = null!, titleText = null!, okButtonText = null!, cancelButtonText = null!;
    public Button closeButton = null!, okButton = null!, cancelButton = null!;
}
