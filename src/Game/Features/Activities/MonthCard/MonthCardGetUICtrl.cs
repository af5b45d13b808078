/*
 * Plays the card animation once the panel has appeared, and closes itself after 3.4 seconds
 * counted from OnShow.
 */
namespace Ravok.Game;

/// <summary>Shows off a new month card for a moment.</summary>
public sealed class MonthCardGetUICtrl : UIBase
{
    const float Seconds = 3.4f;

    [Authored] public Transform panel = null!;
    [Authored] public PuppetGraphic card = null!;

    int timer;

    public override void OnShow()
    {
        card.Object.Active = false;
        panel.PlayUIAnimation(UIAnimationEnum.Appear).OnUIComplete(() =>
        {
            card.Object.Active = true;
            card.Puppet.Play(0, "idle", false);
        });
        timer = TimerMgr.StartTimerWithTimeInterval(Seconds, _ => UIMgr.HideUI<MonthCardGetUICtrl>());
    }

    /// <summary>
    /// Stops the timer on an early close, so that it cannot hide a later showing.
    /// </summary>
    public override void OnHide() => TimerMgr.Close(timer);
}
