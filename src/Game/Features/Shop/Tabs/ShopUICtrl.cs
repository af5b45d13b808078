/*
 * Runs the shop window: it gathers tabs and pages, slides the panel in and out and decides which
 * page is seen. OnCreate hooks up the tabs and files the pages by ShopTagType; OnShow starts the
 * slide and refreshes. Tab clicks, openings and the jump to the diamonds all end in ShowPage,
 * which sets the tabs, switches the pages and refreshes the one shown. Cells and pages reach the
 * window through Instance, for its mask and its bubble.
 */
namespace Ravok.Game;

/// <summary>The shop, which slides in beside the board; opened with a <see cref="ShopTagType"/> or without.</summary>
public sealed partial class ShopUICtrl : UIBase
{
    const float Width = 670, SlideInTime = 10 * ComUtil.FT, SlideOutTime = 5 * ComUtil.FT;

    /// <summary>The next opening points at the eggs.</summary>
    public static bool showItemTip;

    [Authored] public Curve curve = new(new(0, 0), new(1, 1));

    /// <summary>Takes all clicks while cells are animated.</summary>
    [Authored] public Transform maskImage = null!;

    public ShopView view = null!;

    /// <summary>
    /// The page to come back to. ShowPage may show another without changing this.
    /// </summary>
    ShopTagType currentTag = ShopTagType.ResourceStoreTag;
    List<ShopTagComponent> shopTagList = [];
    readonly Dictionary<ShopTagType, SubShopComponent> subShopDic = [];

    static ShopUICtrl() => StaticState.OnReset(() => (showItemTip, Instance) = (false, null));

    public static ShopUICtrl? Instance { get; private set; }

    public override void OnCreate()
    {
        (Instance, view) = (this, Object.Get<ShopView>()!);
        // Tabs that are off at creation are left out for good; ShowPage would otherwise switch
        // them on. The enum's values give the order.
        shopTagList = [.. view.tagParent.Object.AllBelow<ShopTagComponent>().Where(tag => tag.Object.Active).OrderBy(tag => (int)tag.shopTagType)];
        foreach (ShopTagComponent tag in shopTagList)
        {
            tag.Init();
            tag.Event_OnTapButtonClick += Event_OnTapButtonClickHandler;
        }

        // The first page of a type is the one kept. A page without a tab is only logged and can
        // still be shown from code.
        foreach (SubShopComponent page in view.subShopParent.Object.AllBelow<SubShopComponent>())
        {
            page.Initialize();
            if (!subShopDic.TryAdd(page.ShopTagType, page)) Debug.Log($"已经包含该枚举{page.ShopTagType}");
            else if (!shopTagList.Exists(tag => tag.shopTagType == page.ShopTagType)) Debug.Log($"暂时没有这个子商店的Content{page.ShopTagType}");
        }

        view.shopSwitchButton.Clicked += OnCloseButtonClick;
        view.closeButton.Clicked += OnCloseButtonClick;
        if (GestureMgr.Instance is { } gestures) gestures.Event_FingerDown += FingerDownHandler;
        view.diamondForGoldShopUI.InitShop();
    }

    public override void OnShow(object? param1)
    {
        // The parameter must be a boxed ShopTagType; null or another type throws here.
        currentTag = (ShopTagType)param1!;
        OnShow();
    }

    public override void OnShow()
    {
        // Clears a mask that an animation cut short may have left on.
        maskImage.Object.Active = false;
        // While they slide past under the pointer nobody means the goods.
        WidgetGroup goods = view.subShopParent.Object.GetOrAdd<WidgetGroup>();
        goods.Interactable = false;
        view.panelContent.PlayUIAnimation(UIAnimationEnum.Appear, UIAnimationDirEnum.Right, SlideInTime, false)
            .SetMoveIntervalValue(0, -Width).SetAlphaIntervalValue(1, 1).SetUIEase(curve).SetMaskEnable(false)
            .OnUIComplete(() =>
            {
                goods.Interactable = true;
                NoviceGuideMgr.TriggerBuyGuideClickShopButtonForward();
            });
        // The eggs are on the resource page, so the tip overrules the page asked for. This must
        // precede RefreshUI, which shows currentTag and so fills the list that the bubble
        // searches. The flag then goes out, so one request serves one opening.
        if (showItemTip) currentTag = ShopTagType.ResourceStoreTag;
        RefreshUI();
        if (showItemTip) ShowTipBar4ShopItem().Forget();
        showItemTip = false;
    }

    public override void OnHide() => HideTipBar();

    public void RefreshUI()
    {
        ShopModel.FindResourceShopDynamicGoodsOnOpenShopUI();
        view.resourceShop.aPScrollView.ScrollRect.Vertical = true;
        view.diamondForGoldShopUI.RefreshUI();
        ShowPage(currentTag);
    }

    public void Event_OnTapButtonClickHandler(ShopTagType tag)
    {
        // A tab without a page changes nothing, and the current page stays remembered.
        if (subShopDic.ContainsKey(tag)) ShowPage(currentTag = tag);
    }

    public void ShowGemShopUI()
    {
        // Away from the village the diamonds are shown anyway, so the remembered page is kept for
        // the return.
        if (GameMgr.CurrentState == GameState.MergeScene) currentTag = ShopTagType.GemStoreTag;
        ShowPage(ShopTagType.GemStoreTag);
    }

    public void OnCloseButtonClick()
    {
        HideTipBar();
        // The window is hidden only when the slide has ended; hiding it sooner would cut the
        // movement off.
        view.panelContent.PlayUIAnimation(UIAnimationEnum.Hide, UIAnimationDirEnum.Right, SlideOutTime, true)
            .SetMoveIntervalValue(-Width, 0).SetAlphaIntervalValue(1, 1).SetUIEase(Ease.Linear).OnUIComplete(UIMgr.HideUI<ShopUICtrl>);
    }

    /// <summary>Away from the village there are only diamonds: nothing else would have a place.</summary>
    void ShowPage(ShopTagType shown)
    {
        bool atHome = GameMgr.CurrentState == GameState.MergeScene;
        if (!atHome) shown = ShopTagType.GemStoreTag;
        HideTipBar();
        foreach (ShopTagComponent tag in shopTagList)
        {
            tag.Object.Active = atHome;
            tag.RefreshTagContent(shown);
        }

        foreach ((ShopTagType type, SubShopComponent page) in subShopDic) page.Object.Active = type == shown;
        // Only the page shown is refreshed, so a hidden one catches up when it is opened.
        subShopDic.GetValueOrDefault(shown)?.RefreshUI();
    }

    void FingerDownHandler(FingerMgrOperation operation, GestureEvent e)
    {
        // The handler stays subscribed while the shop is hidden, hence the tests. During the egg
        // guide a touch must not close the shop.
        if (this.Alive() && Object.Active && !NoviceGuideMgr.IsInBuyEggNoviceGuide) OnCloseButtonClick();
    }
}

/// <summary>The widgets of the shop.</summary>
[Authored]
public sealed class ShopView : BindableComponent
{
    /// <summary>
    /// Tabs and pages are searched for beneath tagParent and subShopParent, so a new one has to be
    /// placed there.
    /// </summary>
    public Transform panelContent = null!, tagParent = null!, subShopParent = null!;
    public Button shopSwitchButton = null!, closeButton = null!;
    public ResourceSubShop resourceShop = null!;
    public DiamondForGoldShopUI diamondForGoldShopUI = null!;
}
