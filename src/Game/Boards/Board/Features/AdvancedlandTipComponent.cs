namespace Ravok.Game;

/// <summary>The sign over an advanced land: a lock, or an invitation.</summary>
public sealed class AdvancedlandTipComponent : BindableComponent
{
    const int LockTouched = 10403, Opened = 10402, OpenedForFree = 10404, FreeForPayers = 5, ForItsPrice = 2;

    [Authored] public Transform lockstate = null!, unlockState = null!;
    [Authored] public Button lockedButton = null!, unlockButton = null!;

    MapUnlockTableData? tableData;

    bool IsStrongEnough => tableData is { } row && MyMonsterModel.monsterPower >= row.monsterPower;

    public void Show(MapUnlockTableData row)
    {
        tableData = row;
        Transform.Position = MapMgr.GetGridPosition_Bottom(row.barPos[0], row.barPos[1]);
        Refresh();
    }

    protected override void OnCreated()
    {
        // The sign itself is scaled down from pixels to the board.
        CameraChangeIconScaleMgr.AddTransform(lockstate);
        CameraChangeIconScaleMgr.AddTransform(unlockState);
        lockedButton.Clicked += ShowConditions;
        unlockButton.Clicked += ShowOffer;
        MyMonsterModel.Event_MonsterCountChange += Refresh;
        PurchaseModel.Event_PurchaseComplete += PurchaseCompleted;
        PurchaseModel.Event_GetNewPurchaseData += OpenIfOwned;
    }

    protected override void OnDestroyed()
    {
        CameraChangeIconScaleMgr.RemoveTransform(lockstate);
        CameraChangeIconScaleMgr.RemoveTransform(unlockState);
        MyMonsterModel.Event_MonsterCountChange -= Refresh;
        PurchaseModel.Event_PurchaseComplete -= PurchaseCompleted;
        PurchaseModel.Event_GetNewPurchaseData -= OpenIfOwned;
    }

    void Refresh()
    {
        lockstate.Object.Active = !IsStrongEnough;
        unlockState.Object.Active = IsStrongEnough;
    }

    void ShowConditions()
    {
        if (NoviceGuideMgr.ShowNoviceGuideThirdTip()) return;
        Debug.Log("弹出提示解锁条件页面");
        SealUnlockConditionUICtrl.tableData = tableData!;
        UIMgr.ShowUI<SealUnlockConditionUICtrl>();
        GameAnalysisMgr.GameAnalysisMethod(LockTouched, tableData!.id);
        ClickHighAreaHandler();
    }

    void ShowOffer()
    {
        UIMgr.ShowUI<BuyHighAreaUICtrl>(tableData);
        ClickHighAreaHandler();
    }

    /// <summary>Whatever the sign says, the player has shown interest.</summary>
    public void ClickHighAreaHandler() => Report(18);

    /// <summary>Each of these lands has three events of its own: looked at, to be bought, bought.</summary>
    void Report(int first)
    {
        if (tableData!.id is >= 402 and <= 404 and var land) GameAnalysisMgr.GameAnalysisMethod(first + 3 * (land - 402));
    }

    /// <summary>What the player has bought may become known only after the village has been built.</summary>
    void OpenIfOwned(Recharge.GetPurchaseDataResponse purchases)
    {
        if (Object.Active && MapMgr.MapEnabled && GameMgr.CurrentState == GameState.MergeScene && MapMgr.currentSceneMapLoad == GameMgr.mergeSceneLoader)
            MapMgr.CheckAdvancedland();
    }

    void PurchaseCompleted(Recharge.OrderItemInfo order)
    {
        if (tableData is not { } row || MergeSceneModel.AdvancedlandProgress.Contains(row.id)) return;
        if (row.type == ForItsPrice)
        {
            if (order.Type != Recharge.RechargeItemType.Shop || TableDataMgr.GetSinglePurchaseTableData(row.purchaseId)?.productId != order.PurchaseCodeId)
                return;
            GameAnalysisMgr.GameAnalysisMethod(Opened, row.id);
            UIMgr.HideUI<BuyHighAreaUICtrl>();
            // Elsewhere another board is in view: the village opens the land when the player comes back.
            if (GameMgr.CurrentState == GameState.MergeScene) MapMgr.UnlockTheAdvancedland(row);
            Report(20);
        }
        // A free gift, which has no price code, makes nobody a payer.
        else if (row.type == FreeForPayers && order.PurchaseCodeId != 0 && IsStrongEnough && GameMgr.CurrentState == GameState.MergeScene)
        {
            GameAnalysisMgr.GameAnalysisMethod(OpenedForFree, 1);
            GameAnalysisMgr.GameAnalysisMethod(Opened, row.id);
            MapMgr.UnlockTheAdvancedland(row);
        }
    }
}
