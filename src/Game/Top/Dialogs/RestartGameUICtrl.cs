/*
 * Shows a fixed notice whose only button calls GameMgr.Quit; nothing in this class hides the
 * window.
 */
namespace Ravok.Game;

/// <summary>The game can only go on after a restart.</summary>
public sealed class RestartGameUICtrl : UIBase
{
    const int TextTitle = 224000038, TextPleaseRestart = 224000039, TextQuit = 224000040;

    [Authored] public Transform outline = null!;
    [Authored] public Label titleText = null!, describe = null!, confirmButtonText = null!;
    [Authored] public Button confirmButton = null!;

    public override bool EscapeAsksToQuit => true;

    public override void OnCreate()
    {
        // Texts and click handler are set on creation, not in OnShow, so showing the window again
        // doesn't attach the handler twice.
        titleText.SetText(TextTitle);
        describe.SetText(TextPleaseRestart);
        confirmButtonText.SetText(TextQuit);
        confirmButton.Clicked += GameMgr.Quit;
    }

    public override void OnShow() => outline.PlayUIAnimation(UIAnimationEnum.Appear);
}
