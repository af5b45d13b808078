/*
 * Offers to finish a running order, either for diamonds or free during the lesson. OnShow settles
 * which of the two applies, and Update then follows the order's progress and, if it is to be paid
 * for, its falling price. A click goes to SkipProductionWaitTime after a check of the player's
 * diamonds, or straight to GuideFinishProductionEvent.
 */
namespace Ravok.Game;

/// <summary>Asks whether to have an order done at once, for diamonds; opened with the order and the miracle's table id.</summary>
public sealed class BranchSkipTaskUICtrl : MiracleDialog
{
    const int TextFree = 266200048;

    [Authored] public Transform outline = null!;
    [Authored] public Button closeBtn = null!, cancelBtn = null!, purchaseBtn = null!;
    [Authored] public Label count = null!, timeText = null!, purchaseBtnText = null!;
    [Authored] public Image outputIcon = null!, inProductionBg = null!;

    ProductionTaskGameData? taskData;
    /// <summary>
    /// Handed by reference to ShowDiamonds and then used for the check on a click. OnShow resets it
    /// to -1, which is no real price.
    /// </summary>
    int costDiamond;
    bool isGuideSkipProduction;

    protected override Transform Frame => outline;

    public override void OnCreate()
    {
        closeBtn.Clicked += Close;
        cancelBtn.Clicked += Close;
        purchaseBtn.Clicked += OnPurchaseBtnClick;
    }

    public override void OnShow(object?[] param)
    {
        Appear();
        taskData = (ProductionTaskGameData)param[0]!;
        // Free only if the free finish is still unused and the lesson is about this miracle.
        isGuideSkipProduction = BranchMiracleModle.IsGuideFinishProduction && ProductionDataItem.IsTaughtAt((int)param[1]!);
        (purchaseBtn.Interactable, costDiamond) = (true, -1);
        if (isGuideSkipProduction)
        {
            // A price of nothing keeps the label from turning red.
            TextColorMgr.RefreshText(purchaseBtnText, Data.Variable.Diamond, 0);
            purchaseBtnText.Text = L10Mgr.GetText(TextFree);
        }

        outputIcon.Sprite = SpriteAtlasUtil.LoadSprite(taskData.TableData.productListIcon ?? "", AtlasDef.BaseCamp);
        count.ShowCount(taskData.TableData.output.count);
        MiracleLooks.CountDown(timeText, taskData.EndTime);
        // Called at once, so that progress and price belong to this order from the start.
        Update();
    }

    protected override void Update()
    {
        if (taskData is null) return;
        inProductionBg.FillAmount = taskData.Progress;
        if (!isGuideSkipProduction) MiracleLooks.ShowDiamonds(purchaseBtnText, BranchMiracleModle.RefreshFinishTaskCostDiamond(taskData), ref costDiamond);
    }

    void OnPurchaseBtnClick()
    {
        // Kept in a local, because the answer may come after the window has been opened for
        // another order.
        ProductionTaskGameData task = taskData!;
        if (isGuideSkipProduction)
        {
            FinishForFree(task).Forget();
            return;
        }

        // Checks against the price on display; SkipProductionWaitTime works out the price anew
        // from the time left when it runs.
        ComUtil.CheckSuppliesInsufficient(new Article((int)Data.Variable.Diamond, costDiamond), (agreed, _, _) =>
        {
            if (!agreed) return;
            Close();
            BranchMiracleModle.SkipProductionWaitTime(task).Forget();
        });
    }

    /// <summary>The order's end closes the window.</summary>
    async Task FinishForFree(ProductionTaskGameData task)
    {
        // Blocks a second request while the first is under way.
        purchaseBtn.Interactable = false;
        await BranchMiracleModle.GuideFinishProductionEvent(task);
        // The window may have been destroyed during the await. If it is still there, a refusal
        // must leave the button usable.
        if (purchaseBtn.Alive()) purchaseBtn.Interactable = true;
    }
}
