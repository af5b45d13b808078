/*
 * Asks a question with a tick box and passes the state of the tick along with an OK. OnCreate
 * hooks up the buttons, Init fills in the texts, and both buttons end in Close, which hides the
 * window after its animation.
 */
namespace Ravok.Game;

/// <summary>A question with a tick for not being asked again.</summary>
public sealed class HasToggleTipUICtrl : UIBase
{
    [Authored] public Transform panel = null!;
    [Authored] public Label titleText = null!, desText = null!, toggleText = null!, oKButtonText = null!;
    [Authored] public Button closeButton = null!, oKButton = null!;
    [Authored] public Toggle toggle = null!;

    /// <summary>Whether the tick is set.</summary>
    public Action<bool>? Event_OkButtonClick;
    public Action? Event_CancelButtonClick;

    public override void OnCreate()
    {
        toggle.IsOn = false;
        oKButton.Clicked += () =>
        {
            // Runs before Close, so the handler is called while the window is still open.
            Event_OkButtonClick?.Invoke(toggle.IsOn);
            Close();
        };
        closeButton.Clicked += () =>
        {
            Event_CancelButtonClick?.Invoke();
            Close();
        };
    }

    public override void OnShow()
    {
        // Both handlers belong to one showing; they have to be set after the window is shown.
        Event_OkButtonClick = null;
        Event_CancelButtonClick = null;
        panel.PlayUIAnimation(UIAnimationEnum.Appear);
    }

    public HasToggleTipUICtrl Init(string titleStr, string desStr, string toggleStr, string oKButtonStr)
    {
        titleText.Text = titleStr;
        desText.Text = desStr;
        toggleText.Text = toggleStr;
        oKButtonText.Text = oKButtonStr;
        return this;
    }

    void Close() => panel.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(UIMgr.HideUI<HasToggleTipUICtrl>);
}
