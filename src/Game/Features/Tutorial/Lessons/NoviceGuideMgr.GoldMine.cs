/*
 * Guides the player's first visit to the base: to the gold mine, through its repair and harvest,
 * on to the sign of area 101, and back out. CheckTheRepairGold begins, restarts or postpones the
 * lesson according to the scene and the state of the mine. Steps look up the mine, its bar and the
 * sign through properties instead of keeping them, since these come and go. WayOutOfRepairGold
 * reads the same properties to skip what is done or return to a step whose bar or window was
 * closed.
 */
using static Ravok.Rules.NoviceGuideSection;

namespace Ravok.Game;

// The first visit to the base: the gold mine is repaired and emptied, and an area opens.
public sealed partial class NoviceGuideMgr
{
    public const int RepairGold_250000 = 250000, RepairGold_250020 = 250020, RepairGold_250030 = 250030, RepairGold_250050 = 250050;
    public const int RepairGold_250060 = 250060, RepairGold_250065 = 250065, RepairGold_250070 = 250070, RepairGold_250080 = 250080;
    public const int RepairGold_250090 = 250090;

    /// <summary>No step of the lesson, but a hint in the village that leads to it.</summary>
    const int RepairGold_Invitation = 250010;

    const int GoldMineType = 4701, FirstAreaId = 101;
    const float FarewellTime = 10;

    /// <summary>
    /// Runs during the farewell step; 0 means that none is kept.
    /// </summary>
    static int repairGoldTimer;

    static MapObject? GoldMine => MapMgr.GetMapObjectsByType(GoldMineType, true).FirstOrDefault();

    /// <summary>
    /// False for a mine in ruins, and also when there is no mine.
    /// </summary>
    static bool IsMineRepaired => GoldMine is { Data.IsRuins: false };

    /// <summary>
    /// The sign may belong to another area, and then counts as none.
    /// </summary>
    static FightSeallockTipComponent? FirstAreaSign => MapMgr.defendForestSeallockTipComponent.OrNull() is { data.id: FirstAreaId } sign ? sign : null;

    /// <summary>Of the bar that a tap on a ruin brings.</summary>
    static Button? RepairButton => DefensiveSceneUICtrl.Instance?.view.semicircleComponentUI.uiItemList
        .Find(item => item.type == SemicircleComponentType.RepairRuins && item.Object.ActiveInHierarchy)?.button;

    static void CheckTheRepairGold()
    {
        if (GameMgr.CurrentState != GameState.DefensiveScene)
        {
            // Who leaves half-way is not held to it in the village, and hears the rest when he is back.
            if (IsRunning(RepairGoldMine)) Instance!.Leave(GetSectionData(RepairGoldMine)!, Postpone);
        }
        else if (IsRunning(RepairGoldMine))
        {
            // Resumes at one of two points: the harvest if the mine is repaired, otherwise the
            // journey at the start. The steps between need a bar or window that may be gone.
            Guide.UnlockTheGuide(IsMineRepaired ? RepairGold_250060 : RepairGold_250000);
        }
        else if (Is(RepairGoldMine, NoviceGuideState.Locked) && Is(MathFighting, NoviceGuideState.Completed))
        {
            Begin(RepairGoldMine);
        }
    }

    /// <summary>From the first battle until the player has been to his base, a hand shows the way there.</summary>
    static void InviteToBase()
    {
        // Closed first, so that the hint goes away when its conditions fail and is set up afresh
        // when they hold.
        Guide.CloseTheGuide(RepairGold_Invitation);
        if (!InVillage || !Is(RepairGoldMine, NoviceGuideState.Locked) || !Is(MathFighting, NoviceGuideState.Completed)) return;
        Guide.ShowTheGuide(RepairGold_Invitation);
        // Points at nothing while another guide is showing.
        Overlay(RepairGold_Invitation)?.PointAt(() => FindHaveGuideOnCurrentTime() ? null : BaseCampUICtrl.Instance?.view.defensiveEntranceButton);
    }

    static void UnlockRepairGoldGuide(int step)
    {
        switch (step)
        {
            // Without a mine the journey ends where the camera already is.
            case RepairGold_250000: Travel(step, GoldMine?.LogicPosition ?? MapCamera.Transform.Position); break;
            case RepairGold_250020: Overlay(step)?.Follow(() => GuideSpot.Of(GoldMine)); break;
            case RepairGold_250030: Overlay(step)?.PointAt(() => RepairButton); break;
            case RepairGold_250050:
                // The free repair goes first while its button is active, then the paid one; null
                // until the window is there.
                Overlay(step)?.PointAt(() => UIMgr.GetUI<RepairRuinUICtrl>(true) is { } offer
                    ? offer.freeButton.Object.Active ? offer.freeButton : offer.repairButton : null);
                break;
            case RepairGold_250060:
                Overlay(step)?.PointAt(() => GoldMine is { Data.CanGainFixedOutPut: true } mine ? mine.OutputReceiveItem.receiveButton : null);
                break;
            case RepairGold_250065:
                // A missing sign is logged, and the journey then stays at the camera's own place.
                if (FirstAreaSign is null) Log.Warning("tipComponent为空或不存要解锁的地块Id:101");
                Travel(step, (FirstAreaSign?.Transform ?? MapCamera.Transform).Position);
                break;
            case RepairGold_250070: Overlay(step)?.PointAt(() => FirstAreaSign?.unLockStateButton); break;
            case RepairGold_250080:
                Overlay(step)?.PointAt(() => DefensiveSceneUICtrl.Instance?.view.baseCampEntranceButton);
                // Ends the step after 10 seconds even if the player does not follow the hand.
                repairGoldTimer = TimerMgr.StartTimerWithTimeInterval(FarewellTime, _ => Done(step), compensation: true);
                break;
            // Shows nothing and is finished at once.
            case RepairGold_250090: Done(step); break;
        }
    }

    /// <summary>
    /// The missing mine is ruled out first, so the arms below may read it freely. A mine repaired
    /// during the early steps waits while it upgrades, then goes to the harvest. A closed bar or
    /// offer leads back to the tap on the mine, unless the server is still repairing. Nothing to
    /// gain, or gold at its limit, passes the harvest over.
    /// </summary>
    static int WayOutOfRepairGold(int step) => step switch
    {
        _ when GoldMine is null => GiveUp,
        RepairGold_250020 or RepairGold_250030 or RepairGold_250050 when IsMineRepaired => GoldMine.upgrading ? Stay : RepairGold_250060,
        RepairGold_250030 when RepairButton is null => RepairGold_250020,
        RepairGold_250050 when GuideOverlay.IsBoardInFront() && !MapMgr.ruinsServerRepairing => RepairGold_250020,
        RepairGold_250060 when !GoldMine.Data.CanGainFixedOutPut || PlayerModel.GameData.IsGoldReacheUpperLimit => Onward,
        RepairGold_250070 when FirstAreaSign is not { unLockStateButton.Object.ActiveInHierarchy: true } => Onward,
        _ => Stay,
    };

    static void ClearRepairGoldGuide()
    {
        // A timer left running would report the farewell step as done after the lesson has been
        // cleared.
        TimerMgr.Close(repairGoldTimer);
        repairGoldTimer = 0;
    }
}
