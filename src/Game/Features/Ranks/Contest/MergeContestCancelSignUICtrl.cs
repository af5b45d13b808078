/*
 * Shows a wait button with a countdown first and swaps it for the confirm button when the time is
 * up. The caller passes what confirming shall do through SetConfirmCallback; closing by the other
 * button runs nothing.
 */
namespace Ravok.Game;

/// <summary>Asks whether to withdraw from the contest, and gives the player five seconds to think.</summary>
public sealed class MergeContestCancelSignUICtrl : UIBase
{
    const int countdownTotalSeconds = 5, TextWait = 201000071;

    [Authored] public Transform panel = null!;
    [Authored] public Button btnClose = null!, btnConfirm = null!, btnWait = null!;
    [Authored] public Label textOnBtnWait = null!;

    Action? confirmCallback;

    public override void OnCreate()
    {
        btnClose.Clicked += Close;
        btnConfirm.Clicked += () =>
        {
            Close();
            confirmCallback?.Invoke();
        };
    }

    public override void OnShow()
    {
        panel.Appear();
        StartCountdown();
    }

    /// <summary>
    /// The callback stays set after closing, so a caller with another purpose must replace it
    /// before the player can confirm.
    /// </summary>
    public void SetConfirmCallback(Action callback) => confirmCallback = callback;

    void Close() => this.Close(panel);

    void StartCountdown()
    {
        SetWaiting(true);
        // GetOrAdd reuses the label's countdown at the next opening instead of adding a second
        // one.
        textOnBtnWait.Object.GetOrAdd<Countdown>()
            .RunTo(TimerMgr.TimestampMillisecond + countdownTotalSeconds * 1000,
                left => string.Format(L10Mgr.GetText(TextWait), left), () => SetWaiting(false));
    }

    void SetWaiting(bool waiting) => (btnWait.Object.Active, btnConfirm.Object.Active) = (waiting, !waiting);
}
