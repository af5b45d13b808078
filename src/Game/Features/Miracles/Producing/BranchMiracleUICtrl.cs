/*
 * Shows one miracle's growth, its queue and its recipe, and leads to the windows that explain
 * them. OnShow binds the miracle and its family, and RefreshUI then draws everything from their
 * present state. Later changes arrive through Event_TaskChangedStateHandler, which calls RefreshUI
 * again while the window is open. The slots take their orders from the family's list by index, so
 * a slot's position is also the order's place in the queue.
 */
namespace Ravok.Game;

/// <summary>A branch miracle's recipe and its queue of orders; opened with the miracle.</summary>
public sealed class BranchMiracleUICtrl : MiracleDialog
{
    internal const int FeedingExplained = 4006;
    const float FlyingIconScale = 0.85f;

    [Authored] public Transform outline = null!, taskItemParent = null!;
    [Authored] public BranchOutputBar outputBar = null!;
    [Authored] public Button closeBtn = null!, detailBtn = null!, helpBtn = null!, treasureBtn = null!, rewardDetailBtn = null!;
    [Authored] public Label titleText = null!, expSliderText = null!;
    [Authored] public Image miracleIcon = null!;
    [Authored] public APSlider expAPSlider = null!;
    [Authored] public ObjectGradeStar gradeStar = null!;
    [Authored] public ProductionTaskItem taskItem = null!;
    [Authored] public ProductionDataItem dataItem = null!;

    readonly List<ProductionTaskItem> taskItemList = [];
    BranchMiracleGameData gameData = null!;

    public MapObject miracleObject { get; private set; } = null!;

    protected override Transform Frame => outline;

    /// <summary>
    /// The family must have a recipe: OnShow and RefreshUI use it without a check.
    /// </summary>
    ProductionTableData Recipe => gameData.TableData!;

    public override void OnCreate()
    {
        closeBtn.Clicked += () =>
        {
            CloseAtOnce();
            UIMgr.ShowUI<BaseCampUICtrl>();
            NoviceGuideMgr.TryUnLockRepairExchangeGuide();
        };
        detailBtn.Clicked += () => UIMgr.ShowUI<BranchMiraclePlayTipUICtrl>()?.Init(Recipe.output.id);
        helpBtn.Clicked += () =>
        {
            UIMgr.ShowUI<BranchMiracleFeedDetailsUICtrl>(miracleObject);
            GameAnalysisMgr.GameAnalysisMethod(FeedingExplained, miracleObject.Data.Id);
        };
        treasureBtn.Clicked += () => UIMgr.ShowUI<MiracleStageRewardUICtrl>(miracleObject.Data);
        rewardDetailBtn.Clicked += () => UIMgr.ShowUI<BranchMiracleStarsLevelRewardUICtrl>(miracleObject.Data.Id);
        // Subscribed once for the window's whole life and not at each showing, so the handler also
        // runs while the window is hidden.
        BranchMiracleModle.Event_TaskChangedStateHandler += TaskChangedStateHandler;
    }

    public override void OnShow(object? param1)
    {
        if (UIMgr.IsOpen<ChatUICtrl>()) UIMgr.HideUI<ChatUICtrl>();
        UIMgr.HideUI<BaseCampUICtrl>();
        Appear();
        miracleObject = (MapObject)param1!;
        // Throws unless the miracle's family is already in the dictionary.
        gameData = BranchMiracleModle.BranchMiracleDic[miracleObject.Data.ObjectType];
        miracleIcon.Sprite = SpriteAtlasUtil.GetMapObjectSprite(miracleObject.Data.Id);
        titleText.SetText(miracleObject.Data.BasicTableData!.name);
        // Empties the bar before RefreshUI, so that it does not start from the value of the
        // miracle shown before.
        expAPSlider.SetValueWithOutAnimation(0);
        RefreshUI();
        outputBar.RefreshOutputBar(Recipe.output.id);
        BranchMiracleModle.ShowTrapPlayTipOnce(Recipe);
    }

    public override void OnHide()
    {
        foreach (ProductionTaskItem slot in taskItemList) slot.ReleaseOutputs();
    }

    public void RefreshUI()
    {
        MiracleLooks.ShowGrowth(miracleObject, expAPSlider, expSliderText, gradeStar);
        List<ProductionTaskGameData> tasks = gameData.productionTaskList;
        // Orders may outnumber the places to be shown; taking the larger number keeps each of them
        // visible.
        int total = Math.Max(gameData.GetAllShowQueueCount(), tasks.Count), usable = BranchMiracleModle.GetMiracleUnlockedQueueCount(miracleObject.Data);
        Slots.Grow(taskItemList, total, taskItem, taskItemParent);
        // The order of the cases matters, as each relies on the earlier ones having failed. Say
        // there are 2 orders, 3 usable places, a 4th that comes with the next star, and 5 in all.
        // Slots 0 and 1 show orders, 2 is empty, 3 is locked and names the star that opens it, and
        // 4 is for sale because no star reaches it.
        Slots.Fill(taskItemList, total, (slot, i) =>
        {
            if (i < tasks.Count) slot.RefreshUnlockedTask(miracleObject, tasks[i], PlayReceiveSuppliesAnim);
            else if (i < usable) slot.RefreshEmptyTaskItem(i == usable - 1);
            else if (Enumerable.Range(1, MiracleRules.MostStars).FirstOrDefault(star => i < gameData.QueueCountAt(star)) is > 0 and var opensAt)
                slot.RefreshLockedTaskItem(opensAt);
            else slot.RefreshPurchaseTaskItem(miracleObject);
        });
        // What is left of the usable places; zero or less means that the queue is full.
        dataItem.RefreshDataItem(miracleObject, Recipe, usable - tasks.Count);
    }

    /// <summary>What has gone into the bag flies from its place to the number at the top.</summary>
    public void PlayReceiveSuppliesAnim(Dictionary<int, ProductionTaskGameData> collected)
    {
        foreach ((int place, ProductionTaskGameData task) in collected)
        {
            // The key is the place the order was collected from, which is also the index of the
            // slot that showed it.
            Vector3 from = taskItemList[place].Transform.Position, to = outputBar.iconCentrePos.Position;
            TipFlyMgr.Instance.PlayFlyAnimations(task.TableData.output, from, to, TipFlyType.UIToUI, Land, FlyingIconScale, true);
        }

        void Land(TipFlyMessage icon) => outputBar.SetSuppliesUIEffect();
    }

    public void TaskChangedStateHandler()
    {
        // Redrawing needs a miracle and a family, which are missing until the first OnShow.
        if (UIMgr.IsOpen<BranchMiracleUICtrl>()) RefreshUI();
    }

    /// <summary>
    /// The event is static and would otherwise keep the destroyed window and go on calling it.
    /// </summary>
    protected override void OnDestroyed() => BranchMiracleModle.Event_TaskChangedStateHandler -= TaskChangedStateHandler;
}
