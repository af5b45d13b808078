using static Ravok.Rules.NoviceGuideSection;

namespace Ravok.Game;

// The first two blocks of forest: the hand opens one, the camera only looks at the other.
public sealed partial class NoviceGuideMgr
{
    public const int UnlockForest_230000 = 230000, UnlockForest_230010 = 230010, MergeUnlockLand_130000 = 130000;
    const int StartLandId = 100, FirstForestId = 101, ForestId = 102;

    /// <summary>The creatures are strong enough for the next block.</summary>
    static bool CanOpenForest =>
        !MapMgr.IsUnLockAllForest && MapMgr.ForestTip.Alive() && MyMonsterModel.monsterPower >= MapMgr.ForestTip.TableData.monsterPower;

    static void CheckTheUnlockForest()
    {
        if (Is(UnlockForest, NoviceGuideState.Completed) || !Is(MergeEggGuide, NoviceGuideState.Completed)) return;
        if (MergeSceneModel.ForestProgress > StartLandId) Finish(UnlockForest);
        else if (IsRunning(UnlockForest)) Resume(UnlockForest);
        else Begin(UnlockForest);
    }

    static void UnlockForestGuide(int step)
    {
        if (step == UnlockForest_230010) Overlay(step)?.PointAt(() => MapMgr.ForestTip?.unlockButton);
        else if (MapMgr.ForestTip.Alive()) Travel(step, MapMgr.ForestTip.lightTrans.Position);
    }

    static int WayOutOfForest() => CanOpenForest && MergeSceneModel.ForestProgress == StartLandId ? Stay : GiveUp;

    static void UnlockGuideSection__MergeUnlockLand()
    {
        if (MapMgr.MapEnabled && InVillage && MayBegin(MergeUnlockLand)
            && MyMonsterModel.monsterPower >= TableDataMgr.GetSingleMapUnlockTableData(ForestId)!.monsterPower) Begin(MergeUnlockLand);
    }

    /// <summary>It ends also where that block is open already: a lesson that runs holds up all others.</summary>
    static void OnShowTheGuide_130000()
    {
        // The creature that made them strong enough is hatching just now, and the player shall see it.
        Tweens.Delay(AnimMgr.NewbornTime, () =>
        {
            // By now another lesson may need the map where it is.
            if (MapMgr.ForestTip is { TableData.id: ForestId } sign && InVillage && !MapMgr.IsBoardLeft && !Input.PointerHeld && !FindHaveGuideOnCurrentTime())
                ScreenGestureTool.Instance.MoveCamera(sign.Transform.Position, JourneyTime);
        });
        Done(MergeUnlockLand_130000);
    }
}
