/*
 * Hosts the guard list as a sliding window: OnShow starts the animation and passes the tower on,
 * and Close returns to the defence screen once the slide out has ended.
 */
namespace Ravok.Game;

/// <summary>Slides in below a sentry tower while its guard is chosen. Opened with the tower.</summary>
public sealed class TowerLineupUICtrl : UIBase
{
    const float Shade = 0.1f, SlideFrom = 1344, HideTime = 0.1f;

    [Authored] public LineupSubinterface lineupSubinterface = null!;

    public override void OnCreate()
    {
        lineupSubinterface.OnCreate();
        // Both outcomes close alike, because the list has already applied or undone the choice
        // when it raises either event.
        lineupSubinterface.Event_OnAdjustmentButtonClick += Close;
        lineupSubinterface.Event_OnReturnButtonClick += Close;
    }

    public override void OnShow(object? param1)
    {
        lineupSubinterface.Transform.PlayUIAnimation(UIAnimationEnum.Appear, UIAnimationDirEnum.Down)
            .SetMaskEnable(true).SetMaskAlphaIntervalValue(0, Shade).SetMoveIntervalValue(SlideFrom, 0);
        lineupSubinterface.Show((MapObject)param1!);
    }

    void Close() => lineupSubinterface.Transform.PlayUIAnimation(UIAnimationEnum.Hide, UIAnimationDirEnum.Down, HideTime, true).OnUIComplete(() =>
    {
        UIMgr.HideUI<TowerLineupUICtrl>();
        UIMgr.ShowUI<DefensiveSceneUICtrl>();
    });
}
