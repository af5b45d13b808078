namespace Ravok.Game;

/// <summary>Explains why merging five is better than merging three; opened with the task that asks for it.</summary>
public sealed class Match5PlusTipUICtrl : UIBase
{
    const int TextTitle = 229000051, TextRule = 229000052, TextNotAgain = 229000053, TextConfirm = 229000054;

    [Authored] public Transform outline = null!;
    [Authored] public Label tittle = null!, describe = null!, tipText = null!, confirmText = null!;
    [Authored] public Button closeButton = null!, confirmButton = null!;
    [Authored] public Toggle toggle = null!;

    public override void OnCreate()
    {
        tittle.SetText(TextTitle);
        describe.SetText(TextRule);
        tipText.SetText(TextNotAgain);
        confirmText.SetText(TextConfirm);
        toggle.Changed += OnToggleValueChanged;
        confirmButton.Clicked += OnConfirmButtonClick;
        closeButton.Clicked += OnCloseButtonClick;
    }

    public override void OnShow(object? param1)
    {
        outline.Appear();
        toggle.IsOn = !TaskModel.IsShowMatch5PlusPanel;
    }

    /// <summary>Ticked, the window stays away until the next start of the game.</summary>
    public void OnToggleValueChanged(bool isOn) => TaskModel.IsShowMatch5PlusPanel = !isOn;

    public void OnConfirmButtonClick() => UIMgr.HideUI(this);

    public void OnCloseButtonClick() => this.Close(outline);
}
