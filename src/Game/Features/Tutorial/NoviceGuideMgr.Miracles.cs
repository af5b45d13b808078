namespace Ravok.Game;

// The lessons about exploring and about production.
public sealed partial class NoviceGuideMgr
{
    /// <summary>False while the lesson about exploring runs: the list of trips must stand still.</summary>
    public static Action<bool>? Event_MiracleExploreGuideStateChangeHandler;

    /// <summary>The miracle makes goods for the trading post.</summary>
    public static bool IsTransactionBranch(int objectId) =>
        MiracleRules.RecipeOf(TableDataMgr.Tables, objectId) is { } recipe
            && BranchMiracleModle.SupplyTypeOf(recipe.output.id) == BranchMiracleModle.marketMaterialSupplyType;

    /// <summary>A production window has closed: the trading post may be next.</summary>
    public static void TryUnLockRepairExchangeGuide() { }
}
