using static Ravok.Rules.NoviceGuideSection;

namespace Ravok.Game;

// A hand on the first main miracle leads to its trips.
public sealed partial class NoviceGuideMgr
{
    const int ExploreGuideBegun = 20138, ExploreGuideEnded = 20139;

    /// <summary>False while the lesson about exploring runs: the list of trips must stand still.</summary>
    public static Action<bool>? Event_MiracleExploreGuideStateChangeHandler;

    static NoviceGuide_HandDragObject? miracleExploreHand;
    static MapObject? mainMiracleObject;

    static MapObject? FirstMainMiracle => MapMgr.GetMapObjectsByObjectTag((int)MapObjectTag.MainMiracle, true).FirstOrDefault();

    /// <summary>A tap on a miracle that holds something takes that out, which needs a free cell.</summary>
    public static void CheckEmptyGridStateChangeHandler(bool haveEmpty)
    {
        if (mainMiracleObject?.Data is null || !InVillage) return;
        if (haveEmpty && miracleExploreHand is null) UnlockGuideSection_MiracleExploreHandObject(mainMiracleObject);
        else if (!haveEmpty && mainMiracleObject.Data.stockDataList.Count > 0) RecycleNoviceGuideDragObjectHand(ref miracleExploreHand);
    }

    static void CheckTheMiracleExplore()
    {
        if (IsRunning(MiracleExplore)) GetSectionData(MiracleExplore)!.PutAt(0);
        if (Is(MiracleExplore, NoviceGuideState.Locked) && FirstMainMiracle is { } miracle) UnlockGuideSection_MiracleExploreHandObject(miracle);
    }

    static void UnlockGuideSection_MiracleExploreHandObject(MapObject miracle)
    {
        if (!InVillage || !MayBegin(MiracleExplore)) return;
        mainMiracleObject = miracle;
        if (miracle.Data.stockDataList.Count > 0 && MapMgr.currentSceneMapLoad.emptyGridList.Count == 0) return;
        // A miracle that grows is another object.
        TapOn(miracleExploreHand ??= GetNoviceGuide_HandDragObject(),
            () => FindHaveGuideOnCurrentTime() ? null : mainMiracleObject = mainMiracleObject is { Data.IsMiracle: true } same ? same : FirstMainMiracle);
    }

    static void UnlockGuideSection__MiracleExplore()
    {
        if (!MayBegin(MiracleExplore) || UIMgr.CurrentUI is not MiracleExploreUICtrl) return;
        Begin(MiracleExplore);
        Event_MiracleExploreGuideStateChangeHandler?.Invoke(false);
        GameAnalysisMgr.GameAnalysisMethod(ExploreGuideBegun);
    }

    static void EndExploreGuide()
    {
        RecycleNoviceGuideDragObjectHand(ref miracleExploreHand);
        mainMiracleObject = null;
        Event_MiracleExploreGuideStateChangeHandler?.Invoke(true);
        GameAnalysisMgr.GameAnalysisMethod(ExploreGuideEnded);
    }
}
