namespace Ravok.Game;

/// <summary>A message with one button, which closes it and then does what the caller asked for.</summary>
public abstract class CommonDialog_1Button : UIBase
{
    [Authored] public Transform background = null!;
    [Authored] public Label title = null!, describe = null!, confirmText = null!;
    [Authored] public Button confirmButton = null!;

    Action? callback;

    public void RefreshUI(string title, string describe, string buttonText, Action? callback)
    {
        this.title.Text = title;
        this.describe.Text = describe;
        confirmText.Text = buttonText;
        this.callback = callback;
    }

    public override void OnCreate() => confirmButton.Clicked += () =>
    {
        UIMgr.HideUI(this);
        callback?.Invoke();
    };

    public override void OnShow() => background.PlayUIAnimation(UIAnimationEnum.Appear);
}

public sealed class CommonDialog_Small_1Button : CommonDialog_1Button;

/// <summary>The same with room for a longer text.</summary>
public sealed class CommonDialog_Middle_1Button : CommonDialog_1Button;
