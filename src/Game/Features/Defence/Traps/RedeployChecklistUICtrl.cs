/*
 * Shows the traps of the base with their charges and lets the player refill one, or every trap
 * with room by one charge. Opening it lists the traps anew, then sorts them and adds up the cost;
 * the model answers with one of two events, which sets the button and the material widgets before
 * the rows are drawn. Refills go through the model to the server. When charges change there, the
 * model raises an event for the trap, and the same sorting, summing and drawing runs again.
 */
namespace Ravok.Game;

/// <summary>The widgets of the list of traps.</summary>
public sealed class RedeployChecklistView : BindableComponent
{
    [Authored] public Transform outLine = null!;
    [Authored] public Label materialsTitle = null!, deployAllTipText = null!;
    [Authored] public Button closeBtn = null!, deploymentBtn = null!;
    [Authored] public APScrollView aPScrollView = null!;

    /// <summary>One for each material that traps take.</summary>
    [Authored] public List<RedeployMaterialCompontent> redeployComs = [];
}

/// <summary>All traps with their charges: refills one of them, or all at once.</summary>
public sealed class RedeployChecklistUICtrl : UIBase
{
    const int TextAllFull = 271000022;
    /// <summary>
    /// The position counts: each material is shown by the widget at the same index in redeployComs,
    /// so that list needs at least as many entries, in this order.
    /// </summary>
    static readonly Data.Variable[] materials = [Data.Variable.Pearl, Data.Variable.IronBlock, Data.Variable.AncientBooks, Data.Variable.Bolt];

    RedeployChecklistView view = null!;

    public override void OnCreate()
    {
        view = Get<RedeployChecklistView>()!;
        view.closeBtn.Clicked += () => view.outLine.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(UIMgr.HideUI<RedeployChecklistUICtrl>);
        view.deploymentBtn.Clicked += CheckAndRedeployAllTraps;
        view.aPScrollView.Initialize(true);
        view.aPScrollView.Event_OnCreateScrollViewItem += row => row.Get<RedeployCheckItem>()!.Event_RedeployButtonBeClicked += SingleRedeployTraps;
        // Rows read the model's list by index, so they are right only while its order is the one
        // last drawn.
        view.aPScrollView.Event_OnRefreshScrollViewItem += (row, index) =>
            row.Get<RedeployCheckItem>()!.Data = RedeployChecklistModel.redployCheckDataList[index];
        RedeployChecklistModel.Event_HaveTrapReduce += () => GetRedeployMaterial(anyRoom: true);
        RedeployChecklistModel.Event_NotHaveTrapReduce += () => GetRedeployMaterial(anyRoom: false);
        RedeployChecklistModel.Event_ChargeAddTrap += EventChargeAddTrapHandler;
    }

    public override void OnShow()
    {
        view.outLine.PlayUIAnimation(UIAnimationEnum.Appear);
        RedeployChecklistModel.GetTrapData();
        ShowData();
    }

    void ShowData()
    {
        // Comes before the refresh because it sorts the list in place, and its event fills in the
        // totals.
        RedeployChecklistModel.GetAllTrapConsumeMaterial();
        view.aPScrollView.Refresh(RedeployChecklistModel.redployCheckDataList.Count, true);
    }

    void GetRedeployMaterial(bool anyRoom)
    {
        // Grey is only a look: the button still takes clicks, and the handler then answers with a
        // message.
        view.deploymentBtn.Get<Image>()!.Material = anyRoom ? null : ComUtil.GreyMaterial;
        view.materialsTitle.Object.Active = anyRoom;
        view.deployAllTipText.Object.Active = !anyRoom;
        for (int i = 0; i < materials.Length; i++)
        {
            if (RedeployChecklistModel.trapMaterialDic.TryGetValue(materials[i], out int total)) view.redeployComs[i].SetItemData(materials[i], total);
            else view.redeployComs[i].Object.Active = false;
        }
    }

    void EventChargeAddTrapHandler(MapObject trap)
    {
        // Copied first, since ShowData sorts the same list. The entries are compared by reference,
        // so a new charge count alone is no difference, only a new order.
        List<RedeployCheckData> before = [.. RedeployChecklistModel.redployCheckDataList];
        // The entry holds its own copy of the charges, which sorting and costs go by.
        RedeployChecklistModel.GetCurSelectedTrapData(trap)?.residue = trap.Data.remainCount;
        ShowData();
        // A trap that is no longer empty moves up: the second half of a double click would pay for the one that took its place.
        if (!before.SequenceEqual(RedeployChecklistModel.redployCheckDataList)) PointerRouter.MoveOn(view.aPScrollView.Object);
    }

    static void SingleRedeployTraps(RedeployCheckItem item)
    {
        if (RedeployChecklistModel.GetSingleTrapMapObject(item.Data.trapTableData.id, item.Data.onlyId) is { } trap)
            RedeployChecklistModel.SingleRedeployTrail(trap);
    }

    static void CheckAndRedeployAllTraps()
    {
        // Taken at the click and sent later as it is. With a maximum of 5 and charges of 5, 3 and
        // 0, two traps get one charge each.
        List<RedeployCheckData> traps = RedeployChecklistModel.WithRoom();
        if (traps.Count == 0)
        {
            Toast.Say(TextAllFull);
            return;
        }

        ComUtil.CheckSuppliesInsufficient([.. RedeployChecklistModel.trapMaterialDic.Select(total => new Article((int)total.Key, total.Value))], state =>
        {
            if (state.isAllOriginSuppliesEnough || state.isDiamondEnough)
                RedeployChecklistModel.DeployTrapForServer(traps, state.replenishDiamondCount, state.costSupplies);
            else UIMgr.ShowUI<GoShopUICtrl>();
        });
    }
}
