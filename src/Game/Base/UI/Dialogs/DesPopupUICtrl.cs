/*
 * Shows a title and a text with a button to close them. The widgets sit in a DesPopupView on the
 * same object; OnCreate fetches it, so it has to run before OnShow or SetTileAndContent.
 */
namespace Ravok.Game;

/// <summary>Something to read.</summary>
public sealed class DesPopupUICtrl : UIBase
{
    DesPopupView view = null!;

    public override void OnCreate()
    {
        view = Object.Get<DesPopupView>()!;
        view.closeButton.Clicked += UIMgr.HideUI<DesPopupUICtrl>;
    }

    public override void OnShow() => view.outLine.PlayUIAnimation(UIAnimationEnum.Appear);

    public void SetTileAndContent(string title, string content)
    {
        view.titleText.Text = title;
        view.contentText.Text = content;
    }
}

[Authored]
public sealed class DesPopupView : BindableComponent
{
    public Transform outLine = null!;
    public Label titleText = null!, contentText = null!;
    public Button closeButton = null!;
}
