/*
 * Leads the player through the repair of the trading post and a first trade there. The lesson
 * follows production and begins when a production window closes or the ruin is tapped, provided
 * CanRepairPost holds. UnlockRepairExchangeGuide sets up each step, while the Trigger methods move
 * it on as the game reports the server's consent, the finished repair, the opened window and the
 * trade. One hand is shared by the lesson and the hint on the ruin that CheckRepairExchangeGuide
 * gives before it begins.
 */
using static Ravok.Rules.NoviceGuideSection;

namespace Ravok.Game;

// After the first goods the trading post is repaired, and takes them.
public sealed partial class NoviceGuideMgr
{
    const int Exchange_Journey = 410010, Exchange_Repair = 410020, Exchange_RepairTip = 410030, Exchange_Repairing = 410040;
    const int Exchange_Enter = 410050, Exchange_Trade = 410060;

    static readonly Vector2 postView = new(10, 10);
    static NoviceGuide_Hand? guideHand_RepairCommdoity;

    public static bool IsUnderRepairExchangeGuide => IsRunning(RepairExchangeGuide);

    /// <summary>
    /// False also when there is no trading post on the map, so a false answer alone doesn't promise
    /// a ruin.
    /// </summary>
    static bool IsPostRepaired => MapMgr.commodityExchange is { Data.IsCommodityExchangeRuinsObject: false };

    /// <summary>The lesson asks for nothing that the player hasn't got.</summary>
    static bool CanRepairPost => !IsPostRepaired && MapMgr.IsCanRepairExchangeRuinsObject()
        && PlayerModel.GameData.Level >= TableDataMgr.GetConstById(Config.Define.Level528)
        && (TableDataMgr.GetAllMarketTableData()[0].consumables ?? []).All(Till.Has);

    /// <summary>
    /// A card counts only when its button is visible and the player has everything it costs;
    /// otherwise the lesson would point at a trade that can't be made.
    /// </summary>
    static CommodityItem? OrderToFill => UIMgr.GetUI<CommodityExchangeUICtrl>(true)?.Object.AllBelow<CommodityItem>(includeInactive: false)
        .Find(card => card.exchangeButton.Object.ActiveInHierarchy && card.OrderData.needCostList.All(Till.Has));

    /// <summary>A production window has closed: the trading post may be next.</summary>
    public static void TryUnLockRepairExchangeGuide()
    {
        // All of this must hold at once, so calling it at a wrong moment does nothing.
        if (InVillage && UIMgr.CurrentUI is BaseCampUICtrl && Is(BranchProduction, NoviceGuideState.Completed)
            && !Is(RepairExchangeGuide, NoviceGuideState.Completed) && CanRepairPost) Begin(RepairExchangeGuide);
    }

    /// <summary>The ruin is tapped. Before it is repaired the player learns of production; true when the tap goes to the lessons.</summary>
    public static bool IsCameraMoveToProductionMiracle()
    {
        // Once the lesson has begun or is over, a tap on the ruin is no longer taken by it.
        if (!Is(RepairExchangeGuide, NoviceGuideState.Locked)) return false;
        if (Is(BranchProduction, NoviceGuideState.Completed))
        {
            if (CanRepairPost) Begin(RepairExchangeGuide);
            // Begin may not have been reached, so the answer is whether the lesson really runs; if
            // not, the tap keeps its usual effect.
            return IsUnderRepairExchangeGuide;
        }

        if (TaughtBranchMiracle is not { } miracle) return false;
        // With production still to be learned, the camera shows the miracle that teaches it, and
        // no lesson begins here.
        ScreenGestureTool.Instance.MoveCamera(miracle.Transform.Position, JourneyTime);
        return true;
    }

    /// <summary>The server has agreed to the repair.</summary>
    public static void TriggerClickExchangeRuinsGuideForward()
    {
        // Consent can arrive at the ruin or at its tip, so the lesson moves forward from whichever
        // step it is at.
        if (At(RepairExchangeGuide) is Exchange_Repair or Exchange_RepairTip) Forward(RepairExchangeGuide);
    }

    /// <summary>The trading post stands repaired.</summary>
    public static void TriggerRepairAnimeFinishGuideForward() => Done(Exchange_Repairing);

    /// <summary>The trading post's window has opened.</summary>
    public static void TriggerClickExchangeGuideForward() => Done(Exchange_Enter);

    public static void TriggerFirstFinishExchangeGuideForward() => Done(Exchange_Trade);

    static void CheckRepairExchangeGuide()
    {
        // The journey is left out here. A repaired post leads straight to entering it, and a ruin
        // to the repair.
        if (IsUnderRepairExchangeGuide) Guide.UnlockTheGuide(IsPostRepaired ? Exchange_Enter : Exchange_Repair);
        else if (Is(RepairExchangeGuide, NoviceGuideState.Locked) && Is(BranchProduction, NoviceGuideState.Completed) && CanRepairPost) PointAtRuinedPost();
    }

    /// <summary>
    /// A hand already out is used again, so repeated calls don't take more from the pool. It points
    /// at nothing as soon as the repair can no longer be paid.
    /// </summary>
    static void PointAtRuinedPost() => TapOn(guideHand_RepairCommdoity ??= GetNoviceGuideHand(), () => CanRepairPost ? MapMgr.commodityExchange : null);

    static void UnlockRepairExchangeGuide(int step)
    {
        // This must come before the switch, because Exchange_Repair puts the hand out again.
        ClearRepairExchangeData();
        switch (step)
        {
            case Exchange_Journey: Descend(postView, WiderView, () => Done(step)); break;
            case Exchange_Repair:
                PointAtRuinedPost();
                Overlay(step)?.Follow(() => GuideSpot.Of(MapMgr.commodityExchange));
                break;
            case Exchange_RepairTip: MapMgr.RefreshCommodityRuinsObjectTip(true); break;
            // The camera moves only if it isn't at (10, 10) already. Nothing is called on arrival,
            // since this step ends with the repair and not with the journey.
            case Exchange_Repairing when Flat(MapCamera.Transform.Position) != postView: Descend(postView, WiderView, null); break;
            case Exchange_Enter: Overlay(step)?.Follow(() => GuideSpot.Of(MapMgr.commodityExchange)); break;
            case Exchange_Trade:
                // The orders stand still while one is pointed at; FinishRepairExchangeGuide lets
                // them scroll again when the step ends.
                LetOrdersScroll(false);
                Overlay(step)?.PointAt(() => OrderToFill?.exchangeButton);
                break;
        }
    }

    static void FinishRepairExchangeGuide(int step)
    {
        ClearRepairExchangeData();
        if (step == Exchange_Trade) LetOrdersScroll(true);
    }

    /// <summary>
    /// Outside the village, 410020 with a ruin is postponed, but 410040 is given up because the
    /// repair is already under way. The repaired post is checked before CanRepairPost, which is
    /// false for it as well and would postpone the lesson instead of leading to the entrance.
    /// </summary>
    static int WayOutOfRepairExchange(int step) => step switch
    {
        _ when !InVillage => IsPostRepaired || step > Exchange_RepairTip ? GiveUp : Postpone,
        Exchange_Repair or Exchange_RepairTip when IsPostRepaired => Exchange_Enter,
        Exchange_Repair or Exchange_RepairTip when !CanRepairPost => Postpone,
        Exchange_Trade when OrderToFill is null => Onward,
        _ => Stay,
    };

    static void LetOrdersScroll(bool scrolls) => UIMgr.GetUI<CommodityExchangeUICtrl>(false)?.view.aPScrollView.ScrollRect.Horizontal = scrolls;

    /// <summary>
    /// Only the reference held here is given back to the pool; the next PointAtRuinedPost takes a
    /// hand anew.
    /// </summary>
    static void ClearRepairExchangeData() => RecycleNoviceGuideHand(ref guideHand_RepairCommdoity);
}
