/*
 * Draws one slot of the trading post and animates its changes between order and wait. Setting
 * OrderData stops the running animation and calls Refresh, which picks ShowOrder or ShowWait by
 * the slot's status. Clicks go to the model or open a question window, while changes are played
 * through PlayExchangeAnime and PlayRefreshAnime, which share Change. The running sequence is kept
 * in playing, so that ClearAnimeData can stop it.
 */
namespace Ravok.Game;

/// <summary>One slot of the trading post: an order, the wait for the next, or a lock.</summary>
public sealed class CommodityItem : APScrollViewItem
{
    const int TextOpensAt = 270000022, TextOrderOver = 270000028;
    const float F = ComUtil.FT;

    static readonly Vector2 iconSize = new(96, 84);
    static readonly Color normalColor = ColorUtil.ParseHexString("#f0daaf"), limitColor = ColorUtil.ParseHexString("#9674db");

    [Authored] public WidgetGroup card = null!, unlockTransform = null!, supplementTransform = null!, lockTransform = null!;
    [Authored] public PuppetGraphic skeletonAnime = null!;
    [Authored] public Image commodityItemBg = null!, unlockRewardIcon = null!;
    [Authored] public Label unlockRewardName = null!, rewardCountText = null!, limitedTimeText = null!, nextTime = null!, skipText = null!;
    [Authored] public Button exchangeButton = null!, refreshButton = null!, skipRefreshButton = null!, tipButton = null!;
    [Authored] public List<CommodityCostItem> costLayoutGroup = [];

    Sequence? playing;
    int costDiamond;

    public CommodityOrderData OrderData
    {
        get;
        set
        {
            field = value;
            Object.Name = $"slot_{Index}";
            // A sequence left over from the slot shown before would go on to change the faces of
            // the new one, so it is stopped before drawing.
            ClearAnimeData();
            Refresh();
        }
    } = null!;

    public void Refresh()
    {
        CommodityOrderStatus status = OrderData.OrderStatus;
        // At most one face is active; the status None leaves all three hidden.
        unlockTransform.Object.Active = status == CommodityOrderStatus.CanExchange;
        supplementTransform.Object.Active = status == CommodityOrderStatus.Supplementing;
        lockTransform.Object.Active = status == CommodityOrderStatus.Lock;
        commodityItemBg.Sprite = SpriteAtlasUtil.LoadSprite(OrderData.IsLimitedOrder ? "commodity_bg3" : "commodity_bg2", AtlasDef.CommodityExchange);
        if (status == CommodityOrderStatus.Supplementing) ShowWait();
        else if (status == CommodityOrderStatus.CanExchange) ShowOrder();
    }

    public void PlayEnterAnime(float delayTime)
    {
        // The card waits at 0.7 of its size until delayTime, then grows to full size within 9 * F.
        card.Transform.LocalScale = new(0.7f, 0.7f, 1);
        playing = Tweens.Sequence().Insert(delayTime, card.Transform.ScaleTo(1, 9 * F).SetEase(Ease.OutBack));
    }

    /// <summary>
    /// The callback is appended behind Change's own last step, so it runs when the card takes
    /// clicks again, at 22 * F.
    /// </summary>
    public void PlayExchangeAnime(Action callback) => Change(unlockTransform, supplementTransform, "exchange", 6 * F, 17 * F).AppendCallback(callback);

    /// <param name="refreshOrSkipRefresh">True when an order comes, false when one goes.</param>
    public void PlayRefreshAnime(bool refreshOrSkipRefresh) =>
        Change(refreshOrSkipRefresh ? supplementTransform : unlockTransform, refreshOrSkipRefresh
            ? unlockTransform : supplementTransform, "refresh", 10 * F, 25 * F);

    /// <summary>
    /// Puts back whatever the animations alter, since a killed sequence can leave the scale, the
    /// alphas and the click state midway.
    /// </summary>
    public void ClearAnimeData()
    {
        playing?.Kill();
        card.Transform.LocalScale = Vector3.One;
        card.Interactable = true;
        unlockTransform.Alpha = supplementTransform.Alpha = 1;
        skeletonAnime.Object.Active = false;
    }

    protected override void OnCreated()
    {
        exchangeButton.Clicked += OnExchangeButtonClick;
        refreshButton.Clicked += () => UIMgr.ShowUI<CommodityRefreshUICtrl>(OrderData);
        skipRefreshButton.Clicked += () =>
        {
            // The wait may have ended since the button was last drawn, so CanSkip is asked again
            // at the click.
            if (OrderData.CanSkip) Till.TopUp(Till.Diamonds(costDiamond), _ => UIMgr.ShowUI<CommoditySkipRefreshUICtrl>(OrderData));
        };
        tipButton.Clicked += () => Toast.Say(TextOpensAt, CommodityExchangeModel.FindCommodityOrderDataUnlockLevel(Index));
    }

    protected override void Update()
    {
        // Compares the present price with the one on display and redraws only when they differ.
        // The pattern also covers a card that has no order yet.
        if (OrderData is { CanSkip: true } && CommodityExchangeModel.RefreshFinishTaskCostDiamond(OrderData) != costDiamond) ShowWait();
    }

    void OnExchangeButtonClick()
    {
        // Holds on to the slot and its reward, because the card may show another slot, or the slot
        // another order, by the time TopUp calls back.
        CommodityOrderData slot = OrderData;
        Article asked = slot.orderReward;
        Till.TopUp(slot.needCostList, (_, diamonds) =>
        {
            // While the question was open, the offer may have ended and the next one come.
            if (slot.orderReward == asked && slot.OrderStatus == CommodityOrderStatus.CanExchange)
                CommodityExchangeModel.ExchangeCommodityExchangeOrderReward(slot, diamonds);
            else Toast.Say(TextOrderOver);
        });
        NoviceGuideMgr.TriggerFirstFinishExchangeGuideForward();
    }

    void ShowWait()
    {
        skipRefreshButton.Object.Active = OrderData.CanSkip;
        nextTime.CountTo(OrderData.refreshEndTimeStamp);
        // The price is stored while it is drawn: Update compares against it, and the skip button
        // asks TopUp for the same amount.
        TextColorMgr.RefreshText(skipText, Data.Variable.Diamond, costDiamond = CommodityExchangeModel.RefreshFinishTaskCostDiamond(OrderData));
    }

    void ShowOrder()
    {
        ObjectInfo reward = ComUtil.GetMapObjectInfo(OrderData.orderReward.id);
        unlockRewardIcon.SetSpriteWithSize(SpriteAtlasUtil.GetObjectIcon(reward, false), iconSize);
        unlockRewardName.SetText(reward.NameById);
        rewardCountText.ShowCount(OrderData.orderReward.count);
        limitedTimeText.Object.Active = OrderData.IsLimitedOrder;
        limitedTimeText.CountTo(OrderData.limitedEndTimeStamp);
        Slots.Fill(costLayoutGroup, OrderData.needCostList, (entry, cost) => entry.Refresh(cost, OrderData.IsLimitedOrder ? limitColor : normalColor));
    }

    /// <summary>One face fades in a flash and the other comes; the card takes no click meanwhile.</summary>
    Sequence Change(WidgetGroup going, WidgetGroup coming, string clip, float goesAt, float comesAt)
    {
        // Must come before the settings below, as it makes the card clickable, the alphas 1 and
        // the skeleton inactive, which would undo them.
        ClearAnimeData();
        card.Interactable = false;
        skeletonAnime.Object.Active = true;
        skeletonAnime.Puppet.Play(0, clip, false);
        coming.Alpha = 0;
        // For an exchange the old face fades from 6 * F to 12 * F, Refresh swaps the faces at 17 *
        // F, and the new one is fully there at 22 * F. Refresh has to wait for comesAt, because it
        // switches off the old face at once. The old face gets its alpha back at the end, so that
        // it is visible when its turn comes again.
        return playing = Tweens.Sequence().Insert(goesAt, going.FadeTo(0, 6 * F)).InsertCallback(comesAt, Refresh).Insert(comesAt, coming.FadeTo(1, 5 * F))
            .AppendCallback(() => (going.Alpha, card.Interactable, skeletonAnime.Object.Active) = (1, true, false));
    }
}

/// <summary>One thing that an order asks for.</summary>
public sealed class CommodityCostItem : BindableComponent
{
    internal const string ShortColor = "#FF7777";

    [Authored] public Button detailButton = null!;
    [Authored] public Image content = null!, icon = null!;
    [Authored] public Label countText = null!;

    int supplyId;

    public void Refresh(Article article, Color tint)
    {
        (supplyId, content.Color) = (article.id, tint);
        icon.Sprite = SpriteAtlasUtil.GetSuppliedIcon(article.id);
        countText.Text = Till.HeldOfNeeded(article, ShortColor);
    }

    /// <summary>
    /// Hooked up once; supplyId is read at the click, so the button follows whatever cost Refresh
    /// last put here.
    /// </summary>
    protected override void OnCreated() => detailButton.Clicked += () => BagItemDetailUICtrl.Open(supplyId);
}
