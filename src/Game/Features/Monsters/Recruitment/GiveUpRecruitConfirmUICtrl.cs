/*
 * Asks for a yes or no and runs the caller's callback only on yes. Every way out goes through
 * Close, which drops the callback, so SetCallback is needed for each showing.
 */
namespace Ravok.Game;

/// <summary>Asks before the cards that are left are given up. It goes by itself when new ones are due anyway.</summary>
public sealed class GiveUpRecruitConfirmUICtrl : UIBase
{
    [Authored] public Transform panel = null!;
    [Authored] public Button closeButton = null!, confirmButton = null!, cancelButton = null!;
    [Authored] public Countdown countDownValueText = null!;

    Action? onConfirmCb;

    public override void OnCreate()
    {
        closeButton.Clicked += Close;
        cancelButton.Clicked += Close;
        confirmButton.Clicked += () =>
        {
            Log.Info("确认放弃");
            // Close clears onConfirmCb, so it is copied first, and the window is already on its
            // way out when the callback runs.
            Action? confirmed = onConfirmCb;
            Close();
            confirmed?.Invoke();
        };
    }

    public override void OnShow()
    {
        panel.PlayUIAnimation(UIAnimationEnum.Appear);
        // When the countdown ends, Close runs as if the player had cancelled.
        countDownValueText.RunTo(RecruitmentSystemModel.FreeRefreshTime, static seconds => ComUtil.ConverTimestampToCountdown(seconds), Close);
    }

    public void SetCallback(Action confirmed) => onConfirmCb = confirmed;

    void Close()
    {
        onConfirmCb = null;
        panel.PlayUIAnimation(UIAnimationEnum.Hide, UIAnimationDirEnum.Center, 0.1f, true).OnUIComplete(UIMgr.HideUI<GiveUpRecruitConfirmUICtrl>);
    }
}
