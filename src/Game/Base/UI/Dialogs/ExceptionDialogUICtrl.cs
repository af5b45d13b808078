/*
 * Shows a title and a description with one button, which closes the window and then runs the
 * callback, if there is one. OnCreate hooks up the button once, and RefreshUI replaces texts and
 * callback.
 */
namespace Ravok.Game;

/// <summary>Shows developers what went wrong.</summary>
public sealed class ExceptionDialogUICtrl : UIBase
{
    const int TextOk = 200000022;

    [Authored] public Transform background = null!;
    [Authored] public Label title = null!, describe = null!, confirmText = null!;
    [Authored] public Button confirmButton = null!;

    Action? callback;

    public void RefreshUI(string title, string describe, Action? callback)
    {
        this.title.Text = title;
        this.describe.Text = describe;
        this.callback = callback;
    }

    public override void OnCreate()
    {
        confirmText.SetText(TextOk);
        confirmButton.Clicked += () =>
        {
            // Hidden before the callback runs, so the callback finds the window closed.
            UIMgr.HideUI<ExceptionDialogUICtrl>();
            callback?.Invoke();
        };
    }

    public override void OnShow() => background.PlayUIAnimation(UIAnimationEnum.Appear);
}
