/*
 * Guides the player through the first match: the attack window, the battle, and the chest after
 * it. CheckTheMathFighting begins the section or picks the step to resume at,
 * UnlockMatchFightingGuide puts up what a step shows, and WayOutOfMatchFighting answers whether a
 * step stays or gives way to another. They judge by the state of the game at the moment of the
 * call, so a section left half done can be taken up again.
 */
using static Ravok.Rules.NoviceGuideSection;

namespace Ravok.Game;

// The first attack, from the match to its chest.
public sealed partial class NoviceGuideMgr
{
    /// <summary>
    /// The numbers are compared with &lt; and &gt;, so they have to rise in the order of play.
    /// </summary>
    public const int MatchFighting_240000 = 240000, MatchFighting_240010 = 240010, MatchFighting_240030 = 240030, MatchFighting_240040 = 240040;
    public const int MatchFighting_240050 = 240050, MatchFighting_240060 = 240060, MatchFighting_240070 = 240070, MatchFighting_240080 = 240080;
    public const int MatchFighting_240085 = 240085, MatchFighting_240088 = 240088;

    static bool CanMatch => HasArmy && (BattleModel.FreeMatchCount > 0 || ComUtil.AreSuppliesSufficient(Data.Variable.FightTicket, 1));

    /// <summary>
    /// The first card on show that is not yet used; null without the battle window or when all are
    /// used.
    /// </summary>
    static Button? UnusedCard =>
        UIMgr.GetUI<BattleUICtrl>(true)?.GetArmyFormation().Find(item => item is { Object.ActiveInHierarchy: true, data.used: false })?.masterButton;

    static void CheckTheMathFighting()
    {
        if (GameMgr.CurrentState == GameState.FightingScene) Done(MatchFighting_240010);
        if (!InVillage) return;
        // A battle is not resumed from the village: step 240050 goes on at the chest, 240088,
        // while 240010 starts over at 240000.
        if (Is(MathFighting, NoviceGuideState.Locked) && Is(Battle_EditLineup, NoviceGuideState.Completed)) Begin(MathFighting);
        else if (At(MathFighting) is { } step) Guide.UnlockTheGuide(step > MatchFighting_240010 ? MatchFighting_240088 : MatchFighting_240000);
    }

    static void UnlockMatchFightingGuide(int step)
    {
        switch (step)
        {
            case MatchFighting_240000 when !UIMgr.IsOpen<AttackUICtrl>():
                // Its button can be listened to only when the window is there.
                if (UIMgr.ShowUI<AttackUICtrl>(AttackUIType.PVP) is not null) Guide.ShowTheGuide(step);
                break;
            case MatchFighting_240030:
                Overlay(step)?.Over<BattleUICtrl>()
                    .Follow(() => GuideSpot.Of(MapMgr.GetMapObjectsByType(MapObjectGameData.ObjectType_BaseCamp, false).FirstOrDefault()));
                break;
            case MatchFighting_240040: Overlay(step)?.PointAt(() => UnusedCard); break;
            case MatchFighting_240050 or MatchFighting_240060:
                // Points at a card until one is chosen, then at the ground. The place is kept once
                // found, so the sign does not jump as cells fill; while OpenGround finds none, it
                // is asked again.
                Vector3? ground = null;
                Overlay(step)?.Over<BattleUICtrl>().Follow(() => !BattleSystem.CanGesture() ? null
                    : BattleModel.CurrentCombatUnit is not { used: false, selected: true } ? GuideSpot.OfWidget(UnusedCard)
                    : (ground ??= OpenGround()) is { } place ? GuideSpot.OnBoard(place, 3, 2) : null);
                break;
            case MatchFighting_240088 when BattleChestModel.battleChestList.Count == 0:
                Log.Info("战斗结束，不存战斗宝箱，直接结束当前引导");
                Guide.FinishTheGuide(step);
                break;
            case MatchFighting_240088:
                if (!UIMgr.IsOpen<AttackUICtrl>()) UIMgr.ShowUI<AttackUICtrl>(AttackUIType.PVP);
                Overlay(step)?.PointAt(() => UIMgr.GetUI<AttackUICtrl>(true)?.btnOpenChest);
                break;
        }
    }

    /// <summary>Where a card may be put down, as near as can be to a place right of the middle, which the army and the guide leave free.</summary>
    static Vector3? OpenGround() => MapMgr.battleIgnoreGridList.SelectMany(cell => cell.Surrounded4List).Where(FightingSceneModel.Base.CanDeploy)
        .Select(cell => (Vector3?)MapMgr.GetGridPostion_Center(cell))
        .MinBy(place => Vector2.Distance(Flat(MapCamera.WorldToViewport(place!.Value)), new(0.65f, 0.45f)));

    /// <summary>
    /// The first match wins, so outside the village the step is postponed before tickets are looked
    /// at. A settled battle turns 240030 to 240060 into 240070, which then waits until the confirm
    /// button can be pressed.
    /// </summary>
    static int WayOutOfMatchFighting(int step) => step switch
    {
        MatchFighting_240000 when !InVillage => Postpone,
        MatchFighting_240000 when !CanMatch => GiveUp,
        MatchFighting_240000 when GuideOverlay.IsBoardInFront() => step,
        MatchFighting_240010 when UIMgr.CurrentUI is AttackUICtrl or BaseCampUICtrl => MatchFighting_240000,
        // The battle may be over before every card is down.
        > MatchFighting_240010 and < MatchFighting_240070 when BattleSystem.CurrentProgress >= BattleProgress.Settlement => MatchFighting_240070,
        MatchFighting_240070 when UIMgr.GetUI<BattleUICtrl>(true)?.normalSettlement.confimButton
            is { Object.ActiveInHierarchy: true, CanInteract: true } => Onward,
        MatchFighting_240088 when !UIMgr.IsOpen<AttackUICtrl>() => Onward,
        _ => Stay,
    };
}
