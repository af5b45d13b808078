/*
 * Asks for a confirmation and calls back only when OK is clicked. Both buttons play the hide
 * animation, after which the window closes and the handler runs.
 */
namespace Ravok.Game;

/// <summary>A question that has to be confirmed.</summary>
public sealed class DoubleConfirmTipUICtrl : UIBase
{
    [Authored] public Transform panel = null!;
    [Authored] public Label titleText = null!, desText = null!, oKButtonText = null!;
    [Authored] public Button closeButton = null!, oKButton = null!;

    public Action? Event_OkButtonClick;

    public override void OnCreate()
    {
        // The handler is read at the click and kept through the animation.
        oKButton.Clicked += () => Close(Event_OkButtonClick);
        closeButton.Clicked += () => Close(null);
    }

    public override void OnShow()
    {
        // Drops the last showing's handler, so callers set theirs after showing the window.
        Event_OkButtonClick = null;
        panel.PlayUIAnimation(UIAnimationEnum.Appear);
    }

    public DoubleConfirmTipUICtrl Init(string titleStr, string desStr, string oKButtonStr)
    {
        titleText.Text = titleStr;
        desText.Text = desStr;
        oKButtonText.Text = oKButtonStr;
        return this;
    }

    void Close(Action? then) => panel.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(() =>
    {
        UIMgr.HideUI<DoubleConfirmTipUICtrl>();
        then?.Invoke();
    });
}
