/*
 * Takes the player through a merge of five in the creature collection, then to the forest if there
 * is land to open. It begins when the collection is in view and a row there offers its merge
 * button. Showing the merge step also notes whether a main task is one short, and the merge itself
 * reads that note to hold back the praise. WayOutOfFiveMerge handles a collection that was closed
 * or a button that is gone, and the clearing method resets the arrow and the note.
 */
using static Ravok.Rules.NoviceGuideSection;

namespace Ravok.Game;

// Five creatures of a kind become two, and their power may open land.
public sealed partial class NoviceGuideMgr
{
    const int FiveMerge_Merge = 310000, FiveMerge_Result = 310010, FiveMerge_Praise = 310020;
    const int FiveMerge_Journey = 310040, FiveMerge_Forest = 310050;
    const float WiderView = 6.5f;

    /// <summary>The merge will bring the banner of a main task, and the guide lets it pass first.</summary>
    static bool isWillFinishTask;
    static NoviceGuide_Arrow? guide_Arrow;

    /// <summary>
    /// The first row with enough creatures whose button is active; null when the collection is not
    /// there or no row qualifies.
    /// </summary>
    static Button? FiveMergeButton => UIMgr.GetUI<MyMonsterUICtrl>(true)?.Object.AllBelow<MonsterMsgItemCtrl>(includeInactive: false)
        .Find(row => row.Data.monsterList.Count >= MyMonsterModel.Five && row.monsterMsgView.mergeButton.Object.ActiveInHierarchy)?.monsterMsgView.mergeButton;

    /// <summary>The collection has slid into view.</summary>
    public static void TryTriggerMonsterFiveMergeGuide()
    {
        // A lesson still running when the collection comes into view again is finished, not shown
        // once more.
        if (IsRunning(MonsterFiveMerge)) Finish(MonsterFiveMerge);
        else if (MayBegin(MonsterFiveMerge) && InVillage && FiveMergeButton is not null) Begin(MonsterFiveMerge);
    }

    /// <summary>The player has merged a level of the collection.</summary>
    public static void MonsterFiveMergeOperation()
    {
        if (!Guide.IsAsked(FiveMerge_Merge)) return;
        Done(FiveMerge_Merge);
        if (isWillFinishTask) Instance!.waitingGuide = FiveMerge_Praise;
        // Used up here, so that it can't delay a later merge.
        isWillFinishTask = false;
    }

    /// <summary>A block of forest has opened.</summary>
    public static void MonsterFiveLastStepUnLockForest() => Done(FiveMerge_Forest);

    /// <summary>
    /// Asked before the merge, so it looks for a task exactly one short: 4 of 5 counts, 3 of 5 and
    /// 5 of 5 do not.
    /// </summary>
    static bool FindTaskIsUnLockAndWillFinish(Config.TaskType taskType) => TaskModel.MainTaskDataDic.Values
        .Any(task => task.Type == taskType && task.Status == TaskStatus.UnLocked && task.CurrentCount + 1 == task.CompleteCount);

    static void UnlockMonsterFiveMerge(int step)
    {
        switch (step)
        {
            case FiveMerge_Merge:
                isWillFinishTask = FindTaskIsUnLockAndWillFinish(Config.TaskType.Match5Plus);
                Overlay(step)?.PointAt(() => FiveMergeButton);
                break;
            case FiveMerge_Praise: Overlay(step)?.Over<MyMonsterUICtrl>(); break;
            // The condition holds for both steps and must stand above their own cases, which take
            // the forest tip as present.
            case FiveMerge_Journey or FiveMerge_Forest when !CanOpenForest: Done(step); break;
            case FiveMerge_Journey:
                ScreenGestureTool.Instance.ScaleCameraInstant(WiderView);
                DisableGestureOperation();
                Travel(step, MapMgr.ForestTip!.Transform.Position, FocusTime);
                break;
            case FiveMerge_Forest:
                guide_Arrow ??= PoolMgr_NoviceGuide_Arrow.GetNoviceGuide_Arrow();
                guide_Arrow.ShowNoviceGuideArrow(MapMgr.ForestTip!.Transform, L10Mgr.GetText(Guide.GetGuide(step)!.describe));
                break;
        }
    }

    /// <summary>
    /// The first match wins. A merge step without its button gives up, while the result and the
    /// praise jump to the journey once the collection is closed.
    /// </summary>
    static int WayOutOfFiveMerge(int step) => step switch
    {
        FiveMerge_Merge when FiveMergeButton is null => GiveUp,
        FiveMerge_Result when UIMgr.CurrentUI is MyMonsterUICtrl => Onward,
        < FiveMerge_Journey when !UIMgr.IsOpen<MyMonsterUICtrl>() => FiveMerge_Journey,
        FiveMerge_Forest when !InVillage || !CanOpenForest => GiveUp,
        _ => Stay,
    };

    static void ClearMonsterFiveMergeGuide()
    {
        // The arrow goes back to its pool through the callback, and the field is dropped so that
        // the next lesson fetches a new one.
        guide_Arrow.OrNull()?.HideNoviceGuideArrow(PoolMgr_NoviceGuide_Arrow.RecycleAllNoviceGuide_Arrow);
        (guide_Arrow, isWillFinishTask) = (null, false);
    }
}
