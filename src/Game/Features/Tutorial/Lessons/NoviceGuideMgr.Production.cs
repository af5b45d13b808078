/*
 * Teaches production with one order at a miracle that supplies the trading post.
 * UnlockGuideSection_BranchProduction notes the new miracle, and UnlockBranchProductionGuide
 * begins the lesson later. Steps before 60030 play in the village and lead to the miracle; from
 * 60030 on they play in its window, where FollowProduction ends each step by the state of the
 * first order in the queue. CheckUnlockTheGuide_BranchProduction picks the step that fits that
 * order when the window opens, and EndProductionGuide hands over to the repair of the trading
 * post.
 */
using static Ravok.Rules.NoviceGuideSection;

namespace Ravok.Game;

// The first miracle that makes goods for the trading post: one order is given, hurried and collected, all for nothing.
public sealed partial class NoviceGuideMgr
{
    public const int BranchProduction_60000 = 60000, BranchProduction_60010 = 60010, BranchProduction_60020 = 60020, BranchProduction_60030 = 60030;
    public const int BranchProduction_60040 = 60040, BranchProduction_60050 = 60050, BranchProduction_60060 = 60060;

    /// <summary>The lesson waits for the miracle's announcement to close.</summary>
    static bool isNeedOpenGainUI;
    static MapObject? branchMiracleObject;
    static NoviceGuide_Hand? branchProductionHand;

    /// <summary>Looked for anew when it has grown into another object.</summary>
    static MapObject? TaughtBranchMiracle => branchMiracleObject = branchMiracleObject is { Data.Id: var id } same && IsTransactionBranch(id) ? same
        : MapMgr.GetMapObjectsByObjectTag((int)MapObjectTag.BranchMiracle, true).Find(miracle => IsTransactionBranch(miracle.Data.Id));

    /// <summary>
    /// Without a miracle, type 0 is looked up, so the result can be null and callers must expect
    /// that.
    /// </summary>
    static BranchMiracleGameData? TaughtFamily => BranchMiracleModle.BranchMiracleDic.GetValueOrDefault(TaughtBranchMiracle?.Data.ObjectType ?? 0);

    /// <summary>
    /// Null stands for an empty queue as well as for a missing miracle; both read as no order given
    /// yet.
    /// </summary>
    static ProductionStatus? FirstOrder => TaughtFamily?.productionTaskList.FirstOrDefault()?.Status;

    static ProductionTaskItem? FirstOrderItem =>
        UIMgr.GetUI<BranchMiracleUICtrl>(true)?.Object.AllBelow<ProductionTaskItem>().Find(place => place.Object.ActiveInHierarchy);

    /// <summary>The miracle makes goods for the trading post.</summary>
    public static bool IsTransactionBranch(int objectId) =>
        MiracleRules.RecipeOf(TableDataMgr.Tables, objectId) is { } recipe
            && BranchMiracleModle.SupplyTypeOf(recipe.output.id) == BranchMiracleModle.marketMaterialSupplyType;

    /// <summary>
    /// Only remembers the miracle and raises the flag. The lesson begins in
    /// UnlockBranchProductionGuide.
    /// </summary>
    static void UnlockGuideSection_BranchProduction(int objectId) => (branchMiracleObject, isNeedOpenGainUI) = (FirstWithId(objectId), true);

    static void UnlockBranchProductionGuide()
    {
        if (isNeedOpenGainUI && Is(BranchProduction, NoviceGuideState.Locked)) Begin(BranchProduction);
        // The flag is lowered even when no lesson began, so one announcement gives one chance.
        isNeedOpenGainUI = false;
    }

    static void CheckTheBranchProduction()
    {
        // Stops when the lesson is missing or completed, or when no miracle can be taught.
        // Otherwise the camera's journey is left out and the lesson takes up at the tap on the
        // miracle.
        if (GetSectionData(BranchProduction) is not { state: not NoviceGuideState.Completed } lesson || TaughtBranchMiracle is null) return;
        lesson.state = NoviceGuideState.Unlocked;
        Guide.UnlockTheGuide(BranchProduction_60020);
    }

    /// <summary>The miracle's window has opened: the lesson goes on from what its queue holds.</summary>
    static void CheckUnlockTheGuide_BranchProduction()
    {
        // The open window fulfils the tap. A lesson that already stands at collecting is left
        // there.
        if (StepOf(BranchProduction) != BranchProduction_60060) Guide.FinishTheGuide(BranchProduction_60020);
        // An empty queue leads to making, goods that wait to be received lead to collecting, and
        // any other state leads to hurrying.
        Guide.UnlockTheGuide(FirstOrder switch
        {
            null => BranchProduction_60030,
            ProductionStatus.UnReceive => BranchProduction_60060,
            _ => BranchProduction_60040,
        });
    }

    static void UnlockProductionGuide(int step)
    {
        // The hand belongs to the tap alone, so each step puts it away first and 60020 takes a new
        // one.
        RecycleNoviceGuideHand(ref branchProductionHand);
        if (TaughtBranchMiracle is not { } miracle) return;
        switch (step)
        {
            case BranchProduction_60000: Travel(step, (miracle.topTransform ?? miracle.Transform).Position); break;
            // The miracle is asked for anew each time, so the light keeps to it when it grows into
            // another object.
            case BranchProduction_60010: Overlay(step)?.Follow(() => GuideSpot.Of(TaughtBranchMiracle)); break;
            case BranchProduction_60020: TapOn(branchProductionHand = GetNoviceGuideHand(), () => TaughtBranchMiracle); break;
            case BranchProduction_60030:
                Overlay(step)?.PointAt(() => UIMgr.GetUI<BranchMiracleUICtrl>(true)?.dataItem.makeBtn);
                Overlay(step)?.Object.GetBelow<NoviceGuideUI_Dialog>()!.describe.SetText(Guide.GetGuide(step)!.describe,
                    [L10Mgr.GetText(miracle.Data.BasicTableData!.name), ComUtil.GetMapObjectInfo(TaughtFamily!.TableData!.output.id).Name]);
                break;
            case BranchProduction_60040: Overlay(step)?.PointAt(() => FirstOrderItem?.skipBtn); break;
            case BranchProduction_60050: Overlay(step)?.PointAt(() => UIMgr.GetUI<BranchSkipTaskUICtrl>(true)?.purchaseBtn); break;
            case BranchProduction_60060: Overlay(step)?.PointAt(() => FirstOrderItem?.receiveBtn); break;
        }
    }

    /// <summary>The steps in the window follow the order, not the clicks: those wait for the server.</summary>
    static void FollowProduction()
    {
        // A lesson that doesn't run gives null, which fails the comparison just as the village
        // steps do.
        if (At(BranchProduction) is not (>= BranchProduction_60030 and var step) || !InVillage) return;
        bool done = step switch
        {
            BranchProduction_60030 => FirstOrder is not null,
            BranchProduction_60040 => UIMgr.IsOpen<BranchSkipTaskUICtrl>() || FirstOrder != ProductionStatus.InProduction,
            BranchProduction_60050 => FirstOrder != ProductionStatus.InProduction,
            _ => FirstOrder != ProductionStatus.UnReceive,
        };
        if (done) Done(step);
    }

    /// <summary>
    /// Order matters: with the miracle's window closed, 60030 to 60060 all return to the tap at
    /// 60020, whatever the later cases say. If just the hurry window is closed, 60050 goes back one
    /// step to 60040.
    /// </summary>
    static int WayOutOfProduction(int step) => step switch
    {
        _ when !InVillage || TaughtBranchMiracle is null => Postpone,
        >= BranchProduction_60030 when !UIMgr.IsOpen<BranchMiracleUICtrl>() => BranchProduction_60020,
        BranchProduction_60030 when !BranchMiracleModle.IsGuideStartProduction => GiveUp,
        BranchProduction_60040 when !BranchMiracleModle.IsGuideFinishProduction => GiveUp,
        BranchProduction_60050 when !UIMgr.IsOpen<BranchSkipTaskUICtrl>() => BranchProduction_60040,
        _ => Stay,
    };

    static void EndProductionGuide()
    {
        // Forgotten here, so that a later use searches the map again.
        branchMiracleObject = null;
        RecycleNoviceGuideHand(ref branchProductionHand);
        // The player may have closed the window before the lesson was over.
        TryUnLockRepairExchangeGuide();
    }
}
