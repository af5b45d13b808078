/*
 * Lists a chest's possible contents from its tap event row and starts its opening. OnShow takes
 * the chest as its parameter, rebuilds outputDataList and hides both open buttons, so
 * RefreshFreeBtn or RefreshUnFreeBtnClickEvent must run after it to bring one back. The scroll
 * view asks by index for a line's height and content, both read from outputDataList. A free click
 * opens the chest through MapMgr once the hide animation has ended, while a paid click first goes
 * through the supplies check and its callback.
 */
using System.Globalization;

namespace Ravok.Game;

/// <summary>Shows what a chest may hold and opens it; opened with the chest.</summary>
public sealed class OpenTreasureChestUICtrl : UIBase
{
    const int Looked = 4001, TextOpen = 221000026;
    const float LineWidth = 762;

    [Authored] public Transform outline = null!;
    [Authored] public Image chestIcon = null!, costIcon = null!;
    [Authored] public Label openFreeText = null!, costText = null!;
    [Authored] public Button closeButton = null!, openFreeButton = null!, openButton = null!;
    [Authored] public APScrollView scrollView = null!;

    readonly List<TreasureChestOutputData> outputDataList = [];
    MapObject mapObject = null!;
    Article costArticle = new();
    TapEventTableData tapData = null!;
    bool isUseFightTicket;

    public override void OnCreate()
    {
        closeButton.Clicked += OnCloseBtnClick;
        openFreeButton.Clicked += OnOpenFreeChestBtnClick;
        openButton.Clicked += OnUnfreeOpenBtnClick;
        scrollView.Initialize(false);
        scrollView.Event_OnCalculateItemSize = CalculateItemSizeHandler;
        scrollView.Event_OnRefreshScrollViewItem += RefreshScrollViewItemHandler;
    }

    public override void OnShow(object? param)
    {
        mapObject = (MapObject)param!;
        isUseFightTicket = false;
        outline.PlayUIAnimation(UIAnimationEnum.Appear);
        int id = mapObject.Data.Id;
        chestIcon.Sprite = SpriteAtlasUtil.GetObjectIcon(id, false);
        RefreshTreasureChestOutputData();
        scrollView.Refresh(outputDataList.Count, true);
        openFreeButton.Object.Active = openButton.Object.Active = false;
        GameAnalysisMgr.GameAnalysisMethod(Looked, id);
    }

    public void RefreshTreasureChestOutputData()
    {
        outputDataList.Clear();
        tapData = TableDataMgr.GetSingleTapEventTableData(mapObject.Data.Id)!;
        Add(tapData.outputCountA, tapData.outputA, false);
        Add(tapData.outputCountB, tapData.outputB, false);
        Add(tapData.outputCountC, tapData.outputC, false);
        Add(tapData.extraOutputCount, tapData.extraOutput, true);

        void Add(Range? count, ItemRate[]? list, bool isExtra)
        {
            // A group that lacks its count or its list gives no line, so a chest shows between
            // zero and four. The extra group alone carries a rate; the others get 0.
            if (count is not null && list is not null) outputDataList.Add(new(count, list, isExtra, isExtra ? tapData.extraOutputRate : 0));
        }
    }

    /// <summary>Nobody has locked it.</summary>
    public void RefreshFreeBtn()
    {
        openFreeButton.Object.Active = true;
        openFreeText.SetText(TextOpen);
    }

    /// <summary>The chest has this price.</summary>
    public void RefreshUnFreeBtnClickEvent(Article costItem)
    {
        costArticle = costItem;
        // Remembered for OnCloseUI, which hides the ticket bar if the price was in tickets. OnShow
        // resets it, so a free chest shown later does not inherit it.
        isUseFightTicket = costItem.id == (int)Data.Variable.FightTicket;
        openButton.Object.Active = true;
        costIcon.Sprite = SpriteAtlasUtil.GetObjectIcon(costItem.id, false);
        costText.Text = costItem.count.ToString(CultureInfo.InvariantCulture);
        TextColorMgr.RefreshText(costText, costItem);
    }

    public Vector2 CalculateItemSizeHandler(int index) => new(LineWidth, outputDataList[index].itemHeight);

    public void RefreshScrollViewItemHandler(SceneObject go, int index) => go.Get<TreasureChestItem>()!.RefreshItem(outputDataList[index]);

    public void OnOpenFreeChestBtnClick() => OnCloseUI(() => MapMgr.ClickOutput(mapObject));

    public void OnUnfreeOpenBtnClick() => ComUtil.CheckSuppliesInsufficient(costArticle, CheckConsumeSuppliesHandler);

    public void OnCloseBtnClick() => OnCloseUI(null);

    /// <summary>
    /// Called back by the supplies check. After a refusal, or if the chest has lost its Data
    /// meanwhile, nothing is opened and the window stays.
    /// </summary>
    public void CheckConsumeSuppliesHandler(bool ok, int costCount, int diamondCount)
    {
        if (!ok || mapObject.Data is null) return;
        MapMgr.Event_TreasureChestInteractionComplete(mapObject, costCount, diamondCount);
        OnCloseUI(null);
    }

    /// <summary>
    /// The chest can lose its Data while the hide animation runs, so Data is tested again before
    /// the follow-up. The paid path passes null because it has already reported the opening to
    /// MapMgr.
    /// </summary>
    void OnCloseUI(Action? then) => outline.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(() =>
    {
        UIMgr.HideUI(this);
        if (isUseFightTicket) ComUtil.CurrentFightTicketBar?.HideKeyBar(true);
        if (mapObject.Data is not null) then?.Invoke();
    });
}
