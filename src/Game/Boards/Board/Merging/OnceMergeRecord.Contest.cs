/*
 * Reports the group's size to the contest before StartMerge changes the board, then after one
 * second flies the returned score from the pointer to the camp window's contest button.
 */
namespace Ravok.Game;

// Each merge counts while a contest runs.
public sealed partial class OnceMergeRecord
{
    const int ContestPoints = 14;
    const float FlightDelay = 1, FlightScale = 0.85f;

    static void ReportToContest(int id, int group)
    {
        if (!MergeContestModel.IsSignedUp || !MergeContestModel.IsActivityTime) return;
        int score = MergeContestModel.ReportMergeScore(id, group);
        // Taken now, as the pointer may have moved by the time the timer fires.
        Vector3 from = ScreenGestureTool.Instance.UICamera.ScreenToWorld(new(Input.PointerPosition, 0));
        MapMgr.mergeContestScoreAnimTimer = TimerMgr.StartTimerWithTimeInterval(FlightDelay, _ =>
        {
            MapMgr.mergeContestScoreAnimTimer = 0;
            // With no camp window only the flight is lost; the score is already reported.
            if (UIMgr.GetUI<BaseCampUICtrl>(false) is not { view: { icon4MergeContestBtn: var icon, tipFlyEndPos4MergeContestBtn: var end } }) return;
            TipFlyMgr.Instance.PlayFlyAnimations(new Article(ContestPoints, score), new(from.X, from.Y + 1, 0), end.Position, TipFlyType.UIToUI, _ =>
            {
                if (UIMgr.IsOpen<BaseCampUICtrl>()) VFXMgr.PlayGetMergeContestScoreEffect(icon, end);
            }, FlightScale, showNumber: true);
        });
    }
}
