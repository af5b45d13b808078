/*
 * Fills its texts and attaches its handlers in OnCreate, then brings the toggle in line with
 * TaskModel.IsShowMatch5PlusPanel in OnShow.
 */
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
        toggle.Changed += isOn => TaskModel.IsShowMatch5PlusPanel = !isOn;
        confirmButton.Clicked += () => UIMgr.HideUI(this);
        // Hiding waits for the closing animation to complete, whereas the confirm button hides the
        // window at once.
        closeButton.Clicked += () => outline.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(() => UIMgr.HideUI(this));
    }

    public override void OnShow(object? param1)
    {
        outline.PlayUIAnimation(UIAnimationEnum.Appear);
        // Inverted here and in the Changed handler, so the two cancel out: a flag of true unticks
        // the box, and false from the box writes true back.
        toggle.IsOn = !TaskModel.IsShowMatch5PlusPanel;
    }
}
