/*
 * Turns three buttons into one yes-or-no answer: close and cancel give false, delete gives true.
 * The dialog deletes nothing itself; it hands the answer to the callback set through SetCallback,
 * logs an agreement, and hides.
 */
namespace Ravok.Game;

/// <summary>Asks before all read mail is deleted.</summary>
public sealed class MailAllDeleteUICtrl : UIBase
{
    const int EventDeletedAll = 12602;

    [Authored] public Transform outLine = null!;
    [Authored] public Button closeButton = null!, cancelButton = null!, deleteButton = null!;

    Action<bool>? callback;

    public override void OnCreate()
    {
        closeButton.Clicked += () => Answer(false);
        cancelButton.Clicked += () => Answer(false);
        deleteButton.Clicked += () => Answer(true);
    }

    public override void OnShow() => outLine.Appear();

    public void SetCallback(Action<bool>? callback) => this.callback = callback;

    void Answer(bool agreed)
    {
        callback?.Invoke(agreed);
        if (agreed) GameAnalysisMgr.GameAnalysisMethod(EventDeletedAll);
        UIMgr.HideUI(this);
    }
}
