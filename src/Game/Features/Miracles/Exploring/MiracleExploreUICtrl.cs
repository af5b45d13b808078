/*
 * Shows a main miracle's growth and a list of its exploration tasks. OnShow stores the miracle and
 * calls RfreshUI, which redraws everything and reads the task list anew; task changes and the
 * collect button call it as well. RfreshUI makes the first card at most, and Update adds the
 * missing ones frame by frame. Cards stay in taskItems for later showings, and the card at an
 * index shows the task at the same index.
 */
namespace Ravok.Game;

/// <summary>A main miracle's explorations, a card for each; opened with the miracle.</summary>
public sealed class MiracleExploreUICtrl : MiracleDialog
{
    /// <summary>
    /// How many cards RfreshUI itself may bring into being; Update makes the others.
    /// </summary>
    const int CardsAtOnce = 1;

    internal const int TextTitle = 243000001;
    const int TextCollectAll = 243000008, TipsOpened = 14309, StarRewardsOpened = 14310;

    [Authored] public Transform panel = null!, taskItemParent = null!;
    [Authored] public Label titleText = null!, expSliderText = null!, receiveAllButtonText = null!;
    [Authored] public Image panelBg = null!, textBg = null!, miracleIcon = null!;
    [Authored] public MiracleDecorationPanel decorationPanel = null!;
    [Authored] public ObjectGradeStar gradeStar = null!;
    [Authored] public APSlider expSlider = null!;
    [Authored] public Button closeButton = null!, tipsButton = null!, starRewardButton = null!, receiveAllButton = null!;
    [Authored] public ScrollView scrollRect = null!;
    [Authored] public ExploreTaskItem taskItem = null!;

    readonly List<ExploreTaskItem> taskItems = [];
    List<ExploreTaskGameData> tasks = [];
    MapObject mircaleObject = null!;
    int miracleType;

    protected override Transform Frame => panel;

    public override void OnCreate()
    {
        receiveAllButtonText.SetText(TextCollectAll);
        closeButton.Clicked += Close;
        tipsButton.Clicked += () =>
        {
            GameAnalysisMgr.GameAnalysisMethod(TipsOpened, mircaleObject.Data.Id);
            UIMgr.ShowUI<MiracleFeedDetailsUICtrl>(mircaleObject.Data.Id);
        };
        starRewardButton.Clicked += () =>
        {
            GameAnalysisMgr.GameAnalysisMethod(StarRewardsOpened, mircaleObject.Data.Id);
            UIMgr.ShowUI<MiracleStageRewardUICtrl>(mircaleObject.Data);
        };
        receiveAllButton.Clicked += () =>
        {
            // Not awaited, so the redraw below may come before the collecting has finished.
            ExploreModel.ReceiveAllExploreTaskReward(mircaleObject).Forget();
            RfreshUI();
        };
        // Both events are static and hold on to this window until OnDestroyed removes the
        // handlers.
        ExploreModel.Event_TaskChangedStateHandler += RfreshUI;
        NoviceGuideMgr.Event_MiracleExploreGuideStateChangeHandler += RefreshScrollRect;
    }

    public override void OnShow(object? param1)
    {
        mircaleObject = (MapObject)param1!;
        miracleType = mircaleObject.Data.ObjectType;
        Appear();
        // The guide's event can switch vertical scrolling off, so each opening switches it on
        // again.
        RefreshScrollRect(true);
        // Emptied before RfreshUI so that the bar doesn't start from the value of the miracle
        // shown before.
        expSlider.SetValueWithOutAnimation(0);
        RfreshUI();
        // Leftover movement would carry the list away from the top, where the next line puts it.
        scrollRect.StopMovement();
        scrollRect.NormalizedPosition = new(0, 1);
    }

    public void RfreshUI()
    {
        // The task event can arrive while the window is closed, or when the miracle has no data
        // any more.
        if (!UIMgr.IsOpen<MiracleExploreUICtrl>() || mircaleObject.Data is not { } miracle) return;
        panelBg.Sprite = OwnOrCommon("panel_bg");
        textBg.Sprite = OwnOrCommon("text_bg");
        decorationPanel.RefreshMiracleDecoration(miracleType);
        miracleIcon.Sprite = SpriteAtlasUtil.GetMapObjectSprite(miracle.Id);
        titleText.SetText(TextTitle, MiracleLooks.NameOf(miracle.Id));
        MiracleLooks.ShowGrowth(mircaleObject, expSlider, expSliderText, gradeStar);
        starRewardButton.Object.Active = !MiracleLooks.IsFullyGrown(miracle);
        RefreshReceivedAllBtnEnable();

        tasks = ExploreModel.TasksOf(miracle.Id);
        // With three tasks and no cards yet, one card is made here and the other two in the next
        // two frames. Cards from an earlier showing are kept and filled at once.
        Slots.Grow(taskItems, Math.Min(CardsAtOnce, tasks.Count), taskItem, taskItemParent);
        Slots.Fill(taskItems, tasks.Count, ShowTask);
    }

    /// <summary>While the panel still pops up, one card more in each frame: all at once would make the first opening jerk.</summary>
    protected override void Update()
    {
        // Once there is a card for each task, this ends every later frame early.
        if (taskItems.Count >= tasks.Count) return;
        Slots.Grow(taskItems, taskItems.Count + 1, taskItem, taskItemParent);
        taskItems[^1].Object.Active = true;
        // The new card's index is the new count less one: growing from one card to two shows
        // tasks[1].
        ShowTask(taskItems[^1], taskItems.Count - 1);
    }

    /// <summary>
    /// Also returns whether anything waits to be collected, for callers that need the answer.
    /// </summary>
    public bool RefreshReceivedAllBtnEnable()
    {
        bool waiting = ExploreModel.MiracleHaveUnReceiveTaskRewards(mircaleObject.Data.Id);
        receiveAllButton.Interactable = waiting;
        // A null material gives the picture its normal colours back.
        receiveAllButton.Object.Get<Image>()!.Material = waiting ? null : ComUtil.GreyMaterial;
        return waiting;
    }

    public void RefreshScrollRect(bool isVertical) => scrollRect.Vertical = isVertical;

    protected override void OnDestroyed()
    {
        ExploreModel.Event_TaskChangedStateHandler -= RfreshUI;
        NoviceGuideMgr.Event_MiracleExploreGuideStateChangeHandler -= RefreshScrollRect;
    }

    /// <summary>
    /// Reads tasks when called, so index has to be below the count of the current list.
    /// </summary>
    void ShowTask(ExploreTaskItem card, int index) => card.RefreshTaskItem(mircaleObject, tasks[index]);

    /// <summary>
    /// For type 7 and "panel_bg" it tries "7_panel_bg" first and falls back to "explore_panel_bg".
    /// </summary>
    Sprite? OwnOrCommon(string picture) => Assets.TryLoad($"{AtlasDef.Explore}/{miracleType}_{picture}", out Sprite? own)
        ? own
        : SpriteAtlasUtil.LoadSprite($"explore_{picture}", AtlasDef.Explore);
}
