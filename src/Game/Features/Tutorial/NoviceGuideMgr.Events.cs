/*
 * Routes events of the game and of the lesson engine to the scripts of the single lessons.
 * Initialize registers the handlers. Three of them follow the engine: a step opens, a step is
 * about to finish, a section ends; each picks the script by section, uploads the progress and sets
 * the gestures again. The others listen to the loaded board, the museum and the windows, and try
 * to begin, resume or end lessons from there. Analytics ids go out only if the table knows them.
 */
using static Ravok.Rules.NoviceGuideSection;

namespace Ravok.Game;

// Tells each lesson's script what happens.
public sealed partial class NoviceGuideMgr
{
    /// <summary>The player has tapped beside the hole.</summary>
    public static void GuideErrorOperateAnlysis(int step)
    {
        // A step without data is ignored here, while the handlers below take the step's data for
        // granted.
        if (Guide.GetGuide(step) is not { } guide) return;
        Report(guide.errorOperate_GameAnlysisId1);
        // Checked apart from the first id, so either may be missing from the table. This one also
        // carries the pointer's position as text, with 0 as the third coordinate.
        if (IsReported(guide.errorOperate_GameAnlysisId2))
            GameAnalysisMgr.GameAnalysisMethod(guide.errorOperate_GameAnlysisId2, new Vector3(Input.PointerPosition, 0).ToString());
    }

    static bool IsReported(int eventId) => TableDataMgr.TryGetSingleGameAnlysisTableData(eventId, out _);

    static void Report(int eventId)
    {
        if (IsReported(eventId)) GameAnalysisMgr.GameAnalysisMethod(eventId);
    }

    /// <summary>
    /// UnlockTheGuide derives the section as step / 10_000, so step 20030 arrives here with section
    /// 2.
    /// </summary>
    static void GuideUnlockHandler(int section, int step)
    {
        Request_UpdateNoviceGuide();
        SetGestureEnable();
        Report(Guide.GetGuide(step)!.start_GameAnlysisId);
        // A section without an arm yields null and runs no script, though its step has been
        // uploaded and reported above. The lambdas only adapt scripts that take no step.
        Action<int>? script = (NoviceGuideSection)section switch
        {
            MergeEggGuide => UnlockMergeEggGuide,
            UnlockForest => UnlockForestGuide,
            NoviceGuideSection.CollectGuide => GuideUnlockHandler_Collect,
            BuyEggGuide => UnlockBuyEggGuide,
            MergeUnlockLand => _ => OnShowTheGuide_130000(),
            Battle_EditLineup => UnlockEditLineupGuide,
            MathFighting => UnlockMatchFightingGuide,
            RepairGoldMine => UnlockRepairGoldGuide,
            ReceiveFreeAPGift => UnlockReceiveFreeAPGift,
            MonsterFiveMerge => UnlockMonsterFiveMerge,
            MiracleExplore => _ => Overlay(step)?.Over<MiracleExploreUICtrl>(),
            BranchProduction => UnlockProductionGuide,
            RepairExchangeGuide => UnlockRepairExchangeGuide,
            GameStart => GuideUnlockHandler_GameStart,
            _ => null,
        };
        script?.Invoke(step);
    }

    static void GuideWillFinishHandler(int section, int step)
    {
        Request_UpdateNoviceGuide();
        SetGestureEnable();
        Report(Guide.GetGuide(step)!.finish_GameAnlysisId);
        switch ((NoviceGuideSection)section)
        {
            case MergeEggGuide: FinishMergeEggGuide(step); break;
            case BuyEggGuide: FinishBuyEggGuide(step); break;
            case RepairExchangeGuide: FinishRepairExchangeGuide(step); break;
            case NoviceGuideSection.CollectGuide: HideCollectGuideHand(); break;
        }
    }

    /// <summary>
    /// Leave calls this too for a postponed lesson, after setting it back to 0, so the lesson need
    /// not be completed here.
    /// </summary>
    static void SectionFinishHandler(int section)
    {
        switch ((NoviceGuideSection)section)
        {
            case MergeEggGuide: ClearMergeEgg(); break;
            case BuyEggGuide: ClearBuyEggGuide(); break;
            case MathFighting: InviteToBase(); break;
            case RepairGoldMine: ClearRepairGoldGuide(); break;
            case MonsterFiveMerge: ClearMonsterFiveMergeGuide(); break;
            case NoviceGuideSection.CollectGuide: EndCollectGuide(); break;
            case BranchProduction: EndProductionGuide(); break;
            case MiracleExplore: EndExploreGuide(); break;
            case RepairExchangeGuide: ClearRepairExchangeData(); break;
        }

        SetGestureEnable();
        // A lesson that ends half-way has no last step for the main screen to hear of.
        UIMgr.GetUI<BaseCampUICtrl>(true)?.RefreshUIByGuide();
        // Comes before the upload, so that whatever it changes in the lessons' state is sent
        // along.
        UnlockGuideSection_EditLineup();
        Request_UpdateNoviceGuide();
    }

    /// <summary>Lessons begin, go on after a login, or end because the board is beyond them.</summary>
    static void MapBindFinishedHandler(SceneLoaderBase loader)
    {
        CheckGameStartGuide(loader);
        if (InVillage)
        {
            // The order is a priority: MayBegin refuses while a lesson runs, so one begun by an
            // earlier check bars later ones that ask it.
            CheckMergeEggGuide();
            CheckTheUnlockForest();
            CheckCollectGuide();
            CheckBuyEggGuide();
            CheckTheEditLineup();
            CheckTheMiracleExplore();
            if (IsRunning(MonsterFiveMerge)) Finish(MonsterFiveMerge);
            CheckTheBranchProduction();
            CheckRepairExchangeGuide();
        }

        CheckTheMathFighting();
        CheckTheRepairGold();
        InviteToBase();
        // Asked after the checks, because they may have started a forced lesson, during which the
        // merge hints stay off.
        Event_MergeTipSwitch?.Invoke(!Guide.FindIsInForcedGuide());
    }

    static void NewItemMuseumUnlockHandler(int objectId)
    {
        // Takes the first such object on the board; if there is none, nothing is unlocked.
        if (TableDataMgr.GetSingleMapObjectTableData(objectId)?.objectIdentification == (int)MapObjectTag.MainMiracle
            && MapMgr.GetMapObjectsById(objectId, true) is [var miracle, ..]) UnlockGuideSection_MiracleExploreHandObject(miracle);
        if (InVillage && Is(BranchProduction, NoviceGuideState.Locked) && IsTransactionBranch(objectId)) UnlockGuideSection_BranchProduction(objectId);
    }

    static void UIShowHandler(UIBase window)
    {
        // For a production window the shown miracle must be the one being taught; opening another
        // one's window leaves the lesson alone.
        if (window is MiracleExploreUICtrl) UnlockGuideSection__MiracleExplore();
        else if (window is BranchMiracleUICtrl shown && IsRunning(BranchProduction) && shown.miracleObject == TaughtBranchMiracle)
            CheckUnlockTheGuide_BranchProduction();
    }

    void UIHideHandler(UIBase window)
    {
        if (window is TaskMainUICtrl or TaskMainCompleteUICtrl && IsWaitOver) TriggerWaitingGuide();
        // Looks at the window now in front, not at the one that hides. Done ignores the call
        // unless that step is being asked for.
        if (UIMgr.CurrentUI is MyMonsterUICtrl) Done(FiveMerge_Result);
        // Lowered before the line-up lesson is tried, so that this attempt already meets the new
        // value.
        if (window is GainNewMiracleUICtrl) isNeedWaitUnlockEditLineupGuide = false;
        UnlockGuideSection_EditLineup();
        if (window is GainNewMiracleUICtrl) UnlockBranchProductionGuide();
    }

    /// <summary>
    /// 0 means that no step waits. Supervise asks this as well, each frame that it runs, so a
    /// waiting step doesn't depend on a window closing.
    /// </summary>
    bool IsWaitOver => waitingGuide != 0 && TaskModel.ShowAddMainTaskList.Count == 0 && !CheckTheWaitingConditions();
}
