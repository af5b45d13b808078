/*
 * Switches one window between the chains of a category and the pages of a chain, with museumType
 * telling which is on view. Both forms of OnShow end in RefreshUI, which picks the view; then come
 * the tabs and last the list, which must be filled before its scroll view refreshes, since the
 * refresh handlers index into it. A page that is given a new entry calls back to have it claimed,
 * and the claim lowers the shared count, whose event redraws the title and the button here.
 */
using static Ravok.Game.MuseumModel;

namespace Ravok.Game;

/// <summary>The handbook: the chains of a category, and the pages of a chain. Opened with category, item type and index.</summary>
public sealed partial class MuseumUICtrl : UIBase
{
    const int TextNextNew = 219000002, Claimed = 13001;
    const float Below = -700;
    const int TextCreatures = 219000004, TextMiracles = 219000014, TextThings = 219000015, TextDefences = 219000019;

    /// <summary>
    /// Stands in the order of the category keys, which begin at 1: category 3 reads place 2,
    /// TextThings.
    /// </summary>
    static readonly int[] categoryTitles = [TextCreatures, TextMiracles, TextThings, TextDefences];
    static readonly Vector3 bubbleOffset = new(0, 0.9f, 0);

    [Authored] public ScreenAdaptationUtil screenAdaptationUtil = null!;

    readonly List<MuseumUI_TabData> tabList = [];
    List<MuseumUI_TypeData> typeList = [];
    List<MuseumUI_ObjectData> objectList = [];
    MuseumUIType museumType;
    MuseumView view = null!;
    int category;

    /// <summary>While the pages move to their place none is shown: showing a new page claims it.</summary>
    bool isTurning;

    public enum MuseumUIType
    {
        Nil = 0,

        /// <summary>The chains of a category.</summary>
        Type = 1,

        /// <summary>The pages of a chain.</summary>
        Object = 2,
    }

    IEnumerable<MuseumUI_ObjectItem> PagesInView => view.museumItemAPScrollView.ItemList.Cast<MuseumUI_ObjectItem>();

    /// <summary>
    /// An object without a page comes back as the miracles with type 0. That is not NoType, so the
    /// page view opens, not the chains.
    /// </summary>
    public static void ShowPageOf(int itemId)
    {
        (int category, int type, int index) = GetTypeAndItemIndexByItemId(GetTypeOf(itemId)?.ItemTypeId ?? 0, itemId);
        UIMgr.ShowUI<MuseumUICtrl>([category, type, index]);
    }

    public override void OnCreate()
    {
        view = Get<MuseumView>()!;
        view.locationButtonText.SetText(TextNextNew);
        // The event is static and would hold on to this window; OnDestroyed takes the handler off
        // again.
        Event_MuseumNeedPlayAnimationCountChanged += EventMuseumNeedPlayAnimationCountChangedHandler;
        view.closeButton.Clicked += OnCloseButtonClick;
        view.backButton.Clicked += () => GetTabListForTab(category);
        view.locationButton.Clicked += ShowNextNew;
        CreateTabs();

        view.museumTypeAPScrollView.Initialize(false);
        view.museumTypeAPScrollView.Event_OnRefreshScrollViewItem += (card, index) => card.Get<MuseumUI_TypeItem>()!.Data = typeList[index];
        view.museumTypeAPScrollView.Event_OnCreateScrollViewItem += card =>
        {
            card.Get<MuseumUI_TypeItem>()!.Event_MuseumTypeItemButtonClick += EventMuseumTypeItemButtonClickHandler;
            card.Get<MuseumUI_TypeItem>()!.Event_MuseumTypeItemUnlock += EventMuseumTypeITemUnlockHandler;
        };

        view.museumItemAPScrollView.Initialize(false);
        view.museumItemAPScrollView.Event_OnRefreshScrollViewItem += (card, index) =>
        {
            // A card passed over here keeps its old entry until the second refresh in ShowPages.
            if (!isTurning) card.Get<MuseumUI_ObjectItem>()!.Data = objectList[index];
        };
        view.museumItemAPScrollView.Event_OnCreateScrollViewItem += card =>
        {
            card.Get<MuseumUI_ObjectItem>()!.Event_ObjectItemButtonClick += EventObjectItemButtonClickHandler;
            card.Get<MuseumUI_ObjectItem>()!.Event_ObjectItemUnlock += EventObjectItemUnlockHandler;
        };

        // Read once, so that each change of the safe area is added to the first height and not to
        // the last sum.
        float height = view.background.Height;
        screenAdaptationUtil.Event_AdaptationChange += safe => view.background.SetHeight(height + safe.OffsetMin.Y);
    }

    public override void OnShow()
    {
        SlideIn();
        ShowNextNew();
    }

    /// <summary>
    /// The order is category, type, index. NoType as the type opens the chains, and the index then
    /// goes unused.
    /// </summary>
    public override void OnShow(object?[] param)
    {
        SlideIn();
        RefreshUI(Convert.ToInt32(param[0]), Convert.ToInt32(param[1]), Convert.ToInt32(param[2]));
    }

    public override void OnHide() => StopReveals();

    public void RefreshUI(int tab, int type, int index)
    {
        if (type == NoType) GetTabListForTab(tab);
        else GetTabListForType(tab, type, index);
    }

    protected override void OnDestroyed() => Event_MuseumNeedPlayAnimationCountChanged -= EventMuseumNeedPlayAnimationCountChangedHandler;

    /// <summary>
    /// With nothing new the model answers with the creatures and NoType, so this ends at their
    /// chains.
    /// </summary>
    void ShowNextNew()
    {
        (int tab, int type, int index) = GetShowMuseumUIData();
        RefreshUI(tab, type, index);
    }

    void GetTabListForTab(int tab)
    {
        // Must come before ShowChains, which ends by writing the title, and that depends on
        // museumType.
        SetView(MuseumUIType.Type);
        ShowTabs(ShownCategories, tab);
        ShowChains(tab);
    }

    /// <param name="index">The page to show; null for the first new one.</param>
    void GetTabListForType(int tab, int type, int? index)
    {
        SetView(MuseumUIType.Object);
        // Kept for the back button, which returns to the chains of this category.
        category = tab;
        ShowTabs(museumDict[tab].Keys, type);
        // A type that the category lacks gives null, and ShowPages then shows an empty list.
        ShowPages(museumDict[tab].GetValueOrDefault(type), index);
    }

    void SetView(MuseumUIType type)
    {
        museumType = type;
        view.museumTypeAPScrollView.Object.Active = type == MuseumUIType.Type;
        view.museumItemAPScrollView.Object.Active = view.backButton.Object.Active = type == MuseumUIType.Object;
    }

    void ShowChains(int tab)
    {
        // Set here too, because a click on a category tab comes straight to this method.
        category = tab;
        typeList = [.. museumDict[tab].Values];
        view.museumTypeAPScrollView.Refresh(typeList.Count);
        // A marked type keeps the list at its start. Otherwise the first chain with a new entry is
        // centred, and a failed search, -1, becomes 0.
        int centre = MapCloudNeedTypeId > 0 ? 0 : Math.Max(0, typeList.FindIndex(type => type.HaveNeedPlayUnLockAnimation()));
        if (typeList.Count > 0) view.museumTypeAPScrollView.MoveTargetToCenter(centre);
        EventMuseumNeedPlayAnimationCountChangedHandler();
    }

    /// <summary>
    /// Binding a page claims its entry, so the list is first sized and moved with binding off, then
    /// refreshed to bind what is in view. With ten entries, the seventh being the first new one,
    /// and a null index, centre is 6 and the list goes there before any page is bound.
    /// </summary>
    void ShowPages(MuseumUI_TypeData? type, int? index)
    {
        // Reveals must end first: a page that is still playing ignores being given the same entry
        // again.
        StopReveals();
        objectList = type?.itemDataList ?? [];
        APScrollView pages = view.museumItemAPScrollView;
        int centre = index ?? Math.Max(0, objectList.FindIndex(entry => entry.NeedPlayAnimation));
        bool glides = MapCloudNeedMapObjectId > 0;
        isTurning = true;
        pages.Refresh(objectList.Count);
        // The check also covers the empty list, where centre is 0 and so is the count. A marked
        // object starts the list at 0, to glide from there after the second refresh.
        if (centre < objectList.Count) pages.MoveTargetToCenter(glides ? 0 : centre);
        isTurning = false;
        pages.Refresh(objectList.Count);
        if (glides && centre < objectList.Count) pages.MoveTargetToCenterAnimated(centre);
        EventMuseumNeedPlayAnimationCountChangedHandler();
    }

    void StopReveals()
    {
        foreach (MuseumUI_ObjectItem page in PagesInView) page.StopAnimatPlay();
    }

    /// <summary>
    /// Runs on each change of the count and at the end of both ShowChains and ShowPages. The chains
    /// count claimed entries, the pages unlocked ones, so a new entry is in the second number
    /// before it is in the first.
    /// </summary>
    void EventMuseumNeedPlayAnimationCountChangedHandler()
    {
        view.locationButton.Object.Active = NeedPlayAnimation > 0 && museumType == MuseumUIType.Object;
        if (museumType == MuseumUIType.Type)
        {
            (int total, int claimed) = GetMuseumTypeCount(category);
            view.titleText.Text = string.Format(L10Mgr.GetText(categoryTitles[category - MuseumKey_Monster]), claimed, total);
        }
        else
        {
            // Before the first showing, museumType is Nil and the list is empty: the title then
            // has no name and reads 0/0.
            string name = objectList is [var first, ..] ? L10Mgr.GetText(GetTypeOf(first.ItemId)!.TableData.name) : "";
            view.titleText.Text = $"{name} <size=36>(<color=#ffe229>{objectList.Count(entry => entry.IsUnLock)}</color>/{objectList.Count})</size>";
        }
    }

    void EventMuseumTypeItemButtonClickHandler(MuseumUI_TypeItem card)
    {
        // A chain with nothing unlocked does not open. The null index leads to its first new page,
        // or to page 0.
        if (card.Data.HaveUnLockObject()) GetTabListForType(card.Data.TableData.handbookType, card.Data.ItemTypeId, null);
    }

    /// <summary>
    /// The card changes while its scale is 0, so the change itself is not seen.
    /// </summary>
    static void EventMuseumTypeITemUnlockHandler(MuseumUI_TypeItem card) =>
        Tweens.Sequence().Append(card.Transform.ScaleTo(0, 1)).AppendCallback(card.PlayUnlockAnimation).Append(card.Transform.ScaleTo(1, 1));

    static void EventObjectItemButtonClickHandler(MuseumUI_ObjectItem card)
    {
        // The bubble needs both an unlocked entry and detachGrid in its row.
        if (card.Data is { IsUnLock: true, TableData.detachGrid: true }) ComUtil.ShowItemMsgUpDown(card.Data.ItemId, card.IconPosition + bubbleOffset, 1);
    }

    /// <summary>
    /// The claim is sent first, and the gift is then added here without waiting for an answer.
    /// Experience is no part of it: the model gave that when the object was unlocked.
    /// </summary>
    static void EventObjectItemUnlockHandler(MuseumUI_ObjectItem card)
    {
        GameAnalysisMgr.GameAnalysisMethod(Claimed, card.Data.ItemId);
        PlayUnLockAnimation(card.Data);
        foreach (Article gift in card.Data.TableData.handBookEnergy ?? []) ComUtil.ModifySupplies(gift, false);
    }

    /// <summary>
    /// Comes up from -700, runs on to 8 and settles at 0, in 6 + 2 + 3 = 11 steps of FT. A click on
    /// the mask closes the window like the button.
    /// </summary>
    void SlideIn() => view.panel.PlayUIAnimation(UIAnimationEnum.Appear, UIAnimationDirEnum.Up, 6 * ComUtil.FT, true)
        .SetMaskAnimationTime(5 * ComUtil.FT).SetMoveIntervalValue(Below, 0).SetUIEase(Ease.InBack).SetMaskClickCallBack(OnCloseButtonClick)
        .OnUIComplete(() => Tweens.Sequence().Append(view.panel.AnchorPosTo(new(0, 8), 2 * ComUtil.FT))
            .Append(view.panel.AnchorPosTo(default, 3 * ComUtil.FT)));

    /// <summary>
    /// The window is hidden only when the slide has ended, so OnHide and its stop of the reveals
    /// come after it.
    /// </summary>
    void OnCloseButtonClick() => view.panel.PlayUIAnimation(UIAnimationEnum.Hide, UIAnimationDirEnum.Down, 4 * ComUtil.FT, true)
        .SetUIEase(Ease.InBack).SetAnimationAttribute(ChangeEnum.Alpha, 1, 0.75f, 4 * ComUtil.FT).SetMoveIntervalValue(0, Below)
        .OnUIComplete(() => UIMgr.HideUI(this));
}
