namespace Ravok.Game;

/// <summary>Asks whether the player really wants to leave.</summary>
public sealed class QuitGameUICtrl : UIBase
{
    QuitGameView view = null!;

    public override bool EscapeAsksToQuit => true;

    public override void OnCreate()
    {
        view = Object.Get<QuitGameView>()!;
        view.okButtonText.SetText(200000056);
        view.cancelButtonText.SetText(200000057);
        view.okButton.Clicked += GameMgr.Quit;
        view.cancelButton.Clicked += UIMgr.HideUI<QuitGameUICtrl>;
        view.closeButton.Clicked += UIMgr.HideUI<QuitGameUICtrl>;
    }

    public override void OnShow()
    {
        view.titleText.SetText(200000054);
        view.itemDesText.SetText(200000055);
        view.outLine.PlayUIAnimation(UIAnimationEnum.Appear);
    }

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
