/*
 * Shows the trading post's orders as cards in a scrolling list and keeps them in step with the
 * exchange model. OnShow stores the post and calls RefreshUI, which refills the list; the scroll
 * view then hands each card its order by index. Model events name an order slot, CardOf finds the
 * card that shows it, and that card plays the change. OnHide stops what is still moving.
 */
namespace Ravok.Game;

/// <summary>The trading post's orders; opened with the post.</summary>
public sealed class CommodityExchangeUICtrl : UIBase
{
    const int TextDeal = 270000023;
    const float ListWidth = 909;

    public CommodityExchangeView view = null!;

    MapObject? exchangeObject;
    Tween? unrolling;

    static CommodityExchangeData Market => CommodityExchangeModel.ExchangeData;

    IEnumerable<CommodityItem> Cards => view.aPScrollView.ItemList.Cast<CommodityItem>();

    public override void OnCreate()
    {
        view = Object.Get<CommodityExchangeView>()!;
        view.closeButton.Clicked += () => UIMgr.HideUI(this);
        view.upgradeButton.Clicked += () => UIMgr.ShowUI<CommodityExchangeUpgradeUICtrl>(exchangeObject);
        view.aPScrollView.Initialize(false);
        // Assigning OrderData is what draws the card: its setter stops old animations and
        // refreshes the contents.
        view.aPScrollView.Event_OnRefreshScrollViewItem += (card, index) => card.Get<CommodityItem>()!.OrderData = Market.commodityOrderList[index];
        CommodityExchangeModel.Event_CommodityExchangeReward += ShowDeal;
        CommodityExchangeModel.Event_CommodityExchangeRefresh += (slot, skipped) => CardOf(slot)?.PlayRefreshAnime(skipped);
        Market.Event_CommodityRefreshFinish += slot => CardOf(slot)?.PlayRefreshAnime(true);
        Market.Event_OrderLimitedExchangeEnd += slot => CardOf(slot)?.PlayRefreshAnime(false);
    }

    public override void OnShow(object? param1)
    {
        exchangeObject = (MapObject?)param1;
        view.panel.Appear();
        // Under the repair guide the entrance is left out, so the list is at full width before the
        // guide is moved forward.
        RefreshUI(!NoviceGuideMgr.IsUnderRepairExchangeGuide);
        if (NoviceGuideMgr.IsUnderRepairExchangeGuide) NoviceGuideMgr.TriggerClickExchangeGuideForward();
    }

    public override void OnHide()
    {
        exchangeObject = null;
        unrolling?.Kill();
        // Brings the cards back to rest, so that none stays half faded or deaf to clicks after a
        // change was cut short.
        foreach (CommodityItem card in Cards) card.ClearAnimeData();
    }

    public void RefreshUI(bool isPlayAnime)
    {
        view.aPScrollView.ScrollRect.Horizontal = true;
        view.aPScrollView.Refresh(Market.commodityOrderList.Count);
        view.titleText.SetText(ComUtil.GetMapObjectInfo(Market.tradingTableData!.marketId).NameById);
        view.levelText.SetText(RewardLooks.TextLevel, Market.CurrentLevel);
        // Hiding the window can stop a deal's animation before its callback has taken the mask
        // off, so each refresh takes it off.
        view.animeMask.Active = false;
        view.curtain.SetWidth(isPlayAnime ? 0 : ListWidth);
        RefreshUpgrade();
        if (isPlayAnime) PlayEnterAnime();
    }

    public void PlayEnterAnime()
    {
        // Each card starts 2 * FT after the one before it, and the curtain takes 3 * FT for each
        // item. With six items the last card starts at 10 * FT and the curtain is fully open at 18
        // * FT.
        foreach ((int place, CommodityItem card) in Cards.Index()) card.PlayEnterAnime(2 * place * ComUtil.FT);
        unrolling = Tweens.To(() => view.curtain.Width, view.curtain.SetWidth, ListWidth, 3 * view.aPScrollView.ItemList.Count * ComUtil.FT);
    }

    void RefreshUpgrade()
    {
        view.upgradeButton.Object.Active = view.upgradeTipText.Object.Active = !CommodityExchangeModel.IsMaxLevel();
        view.upgradeButtonAnime.Object.Active = CommodityExchangeModel.IsCanUpgrade();
    }

    /// <summary>
    /// The model's events still arrive while the window is hidden; null then makes the callers skip
    /// the animation. Null also comes back when no card shows the slot.
    /// </summary>
    CommodityItem? CardOf(CommodityOrderData slot) => Object.Active ? Cards.FirstOrDefault(card => card.OrderData == slot) : null;

    void ShowDeal(CommodityOrderData slot, List<Article> gained)
    {
        Toast.Say(TextDeal);
        // The toast comes even without a card, but the rest needs one to animate.
        if (CardOf(slot) is not { } fulfilled) return;
        RefreshUpgrade();
        // The other cards are redrawn at once because the deal may have changed what the player
        // holds. The fulfilled card is left out: its own animation refreshes it midway, and doing
        // so now would swap its face too early.
        foreach (CommodityItem other in Cards.Where(card => card != fulfilled)) other.Refresh();
        view.animeMask.Active = true;
        fulfilled.PlayExchangeAnime(() =>
        {
            view.animeMask.Active = false;
            ComUtil.ShowGainNewObjectUI(gained, null);
        });
    }
}

/// <summary>The widgets of the trading post.</summary>
[Authored]
public sealed class CommodityExchangeView : BindableComponent
{
    public Transform panel = null!;
    public Label titleText = null!, levelText = null!, upgradeTipText = null!;
    public Button upgradeButton = null!, closeButton = null!;
    public PuppetGraphic upgradeButtonAnime = null!;
    public APScrollView aPScrollView = null!;

    /// <summary>Shows as much of the list as it is wide.</summary>
    public WidgetRect curtain = null!;
    public SceneObject animeMask = null!;
}
