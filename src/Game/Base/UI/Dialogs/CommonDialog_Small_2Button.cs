/*
 * Asks a question with two buttons and runs the callback that belongs to the one clicked. OnCreate
 * hooks up the buttons, RefreshUI fills in texts and callbacks, and both clicks end in Answer.
 */
namespace Ravok.Game;

/// <summary>A question with two answers. Each closes it and then does what the caller asked for.</summary>
public class CommonDialog_Small_2Button : UIBase
{
    [Authored] public Transform background = null!;
    [Authored] public Label title = null!, describe = null!, confirmText = null!, cancleText = null!;
    [Authored] public Button confirmButton = null!, cancleButton = null!;

    Action? confirmCallback, cancleCallback;

    public void RefreshUI(string title, string describe, string confirmText, Action? confirmCallback, string cancleText, Action? cancleCallback)
    {
        this.title.Text = title;
        this.describe.Text = describe;
        this.confirmText.Text = confirmText;
        this.cancleText.Text = cancleText;
        this.confirmCallback = confirmCallback;
        this.cancleCallback = cancleCallback;
    }

    public override void OnCreate()
    {
        // The field is read at the click, so the callback from the latest RefreshUI is the one
        // that runs.
        confirmButton.Clicked += () => Answer(confirmCallback);
        cancleButton.Clicked += () => Answer(cancleCallback);
    }

    public override void OnShow() => background.PlayUIAnimation(UIAnimationEnum.Appear);

    void Answer(Action? callback)
    {
        // Hidden first, so the callback already finds this window closed.
        UIMgr.HideUI(this);
        callback?.Invoke();
    }
}
