/*
 * Shows a recipe with its price and starts one order or as many as there is room for.
 * RefreshDataItem must come first, since the buttons act on the miracle, recipe and free places it
 * stores. A click passes through AfterWarning, which may put a warning in between, and then
 * through Pay, which settles the cost before the model sends the request. The lesson's free order
 * skips Pay.
 */
namespace Ravok.Game;

/// <summary>A branch miracle's recipe, with the buttons that order it.</summary>
public sealed class ProductionDataItem : BindableComponent
{
    const int TextNoPlace = 268000003, TextMakeFree = 268000014;

    [Authored] public Image itemIcon = null!, outputIcon = null!;
    [Authored] public Label timeText = null!, title = null!, outputCount = null!, makeBtnText = null!, makeAllCostText = null!;
    [Authored] public Button makeBtn = null!, makeAllBtn = null!;

    MapObject miracleObject = null!;
    ProductionTableData tableData = null!;
    int coundProductionCount;
    bool isGuideStartProduction;

    /// <summary>The lesson about production runs, and this is a miracle that it is about.</summary>
    public static bool IsTaughtAt(int miracleId) =>
        NoviceGuideMgr.GetSectionData(NoviceGuideSection.BranchProduction)?.state == NoviceGuideState.Unlocked && NoviceGuideMgr.IsTransactionBranch(miracleId);

    /// <param name="coundProductionCount">Free places in the queue.</param>
    public void RefreshDataItem(MapObject miracle, ProductionTableData recipe, int coundProductionCount)
    {
        (miracleObject, tableData, this.coundProductionCount) = (miracle, recipe, coundProductionCount);
        // Settled at each refresh, and used for both the button's text and what the button does.
        isGuideStartProduction = BranchMiracleModle.IsGuideStartProduction && IsTaughtAt(miracle.Data.Id);
        itemIcon.Sprite = SpriteAtlasUtil.LoadSprite(recipe.productListIcon ?? "", AtlasDef.BaseCamp);
        timeText.Text = ComUtil.ConverTimestampToCountdown(recipe.time);
        title.SetText(recipe.productListName);
        outputIcon.ShowIcon(recipe.output.id);
        outputCount.ShowCount(recipe.output.count);
        // With no free place this button goes, while the one for a single order stays and says why
        // it cannot be used.
        makeAllBtn.Object.Active = coundProductionCount > 0;
        makeBtnText.Text = isGuideStartProduction ? L10Mgr.GetText(TextMakeFree) : Price(1);
        // A recipe that costs nothing leaves this empty; the other button already says that it is
        // free.
        makeAllCostText.Text = recipe.consumables is null ? "" : Price(coundProductionCount);
    }

    public void OnMakeBtnClick()
    {
        if (coundProductionCount < 1) Toast.Say(TextNoPlace);
        else AfterWarning(MakeOneTask);
    }

    /// <summary>
    /// Needs no check for room, because the button is hidden when there is none.
    /// </summary>
    public void OnMakeAllBtnClick() => AfterWarning(MakeAllTask);

    public void MakeOneTask()
    {
        if (isGuideStartProduction) BranchMiracleModle.GuideSatrtProductionEvent(miracleObject).Forget();
        else Pay(1, (cost, diamonds) => BranchMiracleModle.AddAProductionTask(miracleObject, cost, diamonds));
    }

    public void MakeAllTask()
    {
        // Copied, because a refresh may change the field while the player is being asked; the
        // number ordered must stay the number that was priced.
        int count = coundProductionCount;
        Pay(count, (cost, diamonds) => BranchMiracleModle.AddAllProductionTask(miracleObject, count, cost, diamonds));
    }

    protected override void OnCreated()
    {
        makeBtn.Clicked += OnMakeBtnClick;
        makeAllBtn.Clicked += OnMakeAllBtnClick;
    }

    /// <summary>
    /// The price of all the orders together: 20 apiece for 3 orders shows 60.
    /// </summary>
    string Price(int orders) => tableData.consumables is { } cost
        ? $"<size=30>{MixedTextUtil.GetMixTextString_Supplies((Data.Variable)cost.id)}</size> {cost.count * orders}"
        : L10Mgr.GetText(TextMakeFree);

    void AfterWarning(Action make)
    {
        // The handler is set after ShowUI, since the window's OnShow clears it. If the player
        // cancels, make is never run.
        if (!BranchMiracleModle.IsShowProductionTipsUI(tableData)) make();
        else UIMgr.ShowUI<BranchProductionTipsUICtrl>(tableData.output.id)?.ContinueBtnClickHandler = make;
    }

    void Pay(int orders, Func<Article?, int, Task> start)
    {
        // A recipe without consumables passes null, which AddAllProductionTask takes as free.
        if (tableData.consumables is not { } cost)
        {
            start(null, 0).Forget();
            return;
        }

        // The question covers the whole cost at once, and nothing starts unless the player agrees.
        // What is passed on is the count from the answer and not the full cost, with the diamonds
        // that make up for what is lacking.
        ComUtil.CheckSuppliesInsufficient(new Article(cost.id, cost.count * orders), (agreed, count, diamonds) =>
        {
            if (agreed) start(new(cost.id, count), diamonds).Forget();
        });
    }
}
