using static Ravok.Rules.NoviceGuideSection;

namespace Ravok.Game;

// No step may strand the player. Each script says when its step can't be done any more, and where to go on from there.
public sealed partial class NoviceGuideMgr
{
    /// <summary>Ways out of a step, beside the id of another one: none is needed; as if it was done; the lesson is over; it begins anew some day.</summary>
    const int Stay = 0, Onward = -1, GiveUp = -2, Postpone = -3;

    /// <summary>Seconds for which a step must have been impossible: windows take their time to come and go.</summary>
    const float Grace = 1.2f;

    int lostStep;
    float lostFor;

    static int WayOutOf(NoviceGuideSection section, int step) => section switch
    {
        MergeEggGuide => WayOutOfMergeEgg(step),
        UnlockForest => WayOutOfForest(),
        NoviceGuideSection.CollectGuide => WayOutOfCollect(step),
        BuyEggGuide => WayOutOfBuyEgg(step),
        Battle_EditLineup => WayOutOfEditLineup(step),
        MathFighting => WayOutOfMatchFighting(step),
        RepairGoldMine => WayOutOfRepairGold(step),
        ReceiveFreeAPGift => FreeGiftButton() is null ? GiveUp : Stay,
        MonsterFiveMerge => WayOutOfFiveMerge(step),
        MiracleExplore => UIMgr.IsOpen<MiracleExploreUICtrl>() ? Stay : GiveUp,
        BranchProduction => WayOutOfProduction(step),
        RepairExchangeGuide => WayOutOfRepairExchange(step),
        _ => Stay,
    };

    void Supervise()
    {
        if (IsWaitOver && GuideOverlay.IsBoardInFront()) TriggerWaitingGuide();
        // What is missing may be in the player's hand.
        if (DragObjectMgr.Instance is { startResponse: true }) return;
        foreach (NoviceGuideSectionData lesson in sectionDic.Values)
        {
            int step = lesson.currentIndex;
            if (lesson.state != NoviceGuideState.Unlocked || !IsAsked(step) || WayOutOf(lesson.section, step) is not (not Stay and var way)) continue;
            (lostFor, lostStep) = (step == lostStep ? lostFor + Clock.Delta : 0, step);
            if (lostFor >= Grace) Leave(lesson, way);
            return;
        }

        lostStep = 0;
    }

    void Leave(NoviceGuideSectionData lesson, int way)
    {
        Log.Info($"Step {lostStep} of the lessons can't be done any more; way out: {way}");
        lostStep = 0;
        switch (way)
        {
            case Onward: Forward(lesson.section); break;
            case GiveUp: Finish(lesson.section); break;
            case Postpone:
                TakeDown(lesson);
                lesson.PutAt(0);
                SectionFinishHandler((int)lesson.section);
                break;
            default: UnlockTheGuide(way); break;
        }
    }
}
