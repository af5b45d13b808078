/*
 * Two windows and the widget holders for plain popups. The restart window offers a single button,
 * which quits the game, as the player has to start it again by hand. The reading window takes its
 * widgets from a DesPopupView on its own object and gets its text from the caller.
 */
namespace Ravok.Game;

/// <summary>The game can only go on after a restart.</summary>
public sealed class RestartGameUICtrl : UIBase
{
    [Authored] public Transform outline = null!;
    [Authored] public Label titleText = null!, describe = null!, confirmButtonText = null!;
    [Authored] public Button confirmButton = null!;

    public override void OnCreate()
    {
        titleText.SetText(224000038);
        describe.SetText(224000039);
        confirmButtonText.SetText(224000040);
        confirmButton.Clicked += GameMgr.Quit;
    }

    public override void OnShow() => outline.PlayUIAnimation(UIAnimationEnum.Appear);
}

/// <summary>Something to read.</summary>
public sealed class DesPopupUICtrl : UIBase
{
    DesPopupView view = null!;

    public override void OnCreate()
    {
        // The window's object must carry the view; everything else in this class reads through it.
        view = Object.Get<DesPopupView>()!;
        view.closeButton.Clicked += UIMgr.HideUI<DesPopupUICtrl>;
    }

    public override void OnShow() => view.outLine.PlayUIAnimation(UIAnimationEnum.Appear);

    /// <summary>
    /// Works only after OnCreate, which fetches the view. The strings are shown as given, not
    /// looked up by text id.
    /// </summary>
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

/// <summary>The widgets of a plain question, for windows that want no more.</summary>
[Authored]
public sealed class PopUpCommonView : BindableComponent
{
    public Transform outLine = null!;
    public Label titleText = null!, contentText = null!, cancelButtonText = null!, confirmButtonText = null!;
    public Button closeButton = null!, cancelButton = null!, confirmButton = null!;
}
