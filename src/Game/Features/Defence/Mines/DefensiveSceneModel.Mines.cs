namespace Ravok.Game;

// The base counts its mines' time only while it is in view. For the village, one timer waits for the next that is full.
public sealed partial class DefensiveSceneModel
{
    static int nextMineTimer;

    static void AwaitNextMine()
    {
        TimerMgr.Stop(ref nextMineTimer);
        if (GameMgr.CurrentState != GameState.MergeScene) return;
        MapObjectGameData? next = TableDataMgr.GetAllTimeEventTableData().SelectMany(row => OnOpenGround(row.id)).Select(mine => mine.Data)
            .Where(mine => mine.FixedOutPutRemainTime > 0).MinBy(mine => mine.FixedOutPutTimeStamp);
        if (next is null) return;
        nextMineTimer = TimerMgr.StartTimerWithMillisecondTimestamp(next.FixedOutPutTimeStamp, _ =>
        {
            nextMineTimer = 0;
            Event_FixedOutPutCollectTip?.Invoke(next.FixedOutPutArticle.id);
            AwaitNextMine();
        });
    }
}
