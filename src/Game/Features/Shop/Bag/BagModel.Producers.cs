namespace Ravok.Game;

// The way from a material to the miracle that makes it.
public sealed partial class BagModel
{
    const int TextNoProducer = 269100008;

    /// <summary>Its miracle is shown as soon as the village is in view.</summary>
    static BagItemData? waitingToGetSupply;

    public static bool IsTheSupplyBeProduced(int supplyId) => RecipeOf(supplyId) is not null;

    /// <summary>The object type of the miracle that makes it; 0 when none does.</summary>
    public static int FindProduceMiracleType(int supplyId) =>
        RecipeOf(supplyId) is { } recipe ? TableDataMgr.GetSingleMapObjectTableData(recipe.unlockID)!.objectType : 0;

    public static void ToGetSupplies(BagItemData bagItemData)
    {
        if (ProducerOf(bagItemData) is null)
        {
            Toast.Say(TextNoProducer, L10Mgr.GetText(bagItemData.tbData!.name));
            return;
        }

        UIMgr.HideUI<ShopBuildingTwoPageUICtrl>();
        UIMgr.HideUI<ShopBuildingUICtrl>();
        UIMgr.HideUI<BagUICtrl>();
        if (GameMgr.CurrentState is not (GameState.MergeScene or GameState.DefensiveScene)) return;
        waitingToGetSupply = bagItemData;
        if (GameMgr.CurrentState == GameState.DefensiveScene) GameMgr.InMergeScene();
        else ShowSupplyMiracle();
    }

    /// <summary>Its workshop; the handbook while there are only pieces of it.</summary>
    static void ShowSupplyMiracle()
    {
        if (waitingToGetSupply is not { } wanted || GameMgr.CurrentState != GameState.MergeScene) return;
        waitingToGetSupply = null;
        if (ProducerOf(wanted) is not { } producer) return;
        int type = FindProduceMiracleType(wanted.Id);
        if (producer.Data.IsMiracle && BranchMiracleModle.BranchMiracleDic.ContainsKey(type))
        {
            UIMgr.ShowUI<BranchMiracleUICtrl>(producer);
            return;
        }

        MuseumUICtrl.ShowPageOf(producer.Data.Id);
    }

    static ProductionTableData? RecipeOf(int supplyId) => TableDataMgr.GetAllProductionTableData().FirstOrDefault(recipe => recipe.output?.id == supplyId);

    static MapObject? ProducerOf(BagItemData supply) =>
        FindProduceMiracleType(supply.Id) is > 0 and var type ? GameMgr.mergeSceneLoader.GetMapObjectsByType(type, true).LastOrDefault() : null;
}
