using System.Globalization;

namespace Ravok.Game;

/// <summary>Tells about the object of the village that was touched last, and what can be done with it.</summary>
public sealed partial class ObjectInfoBar : BindableComponent
{
    const string ObjectInfoBarIsShow = "ObjectInfoBarIsShow_";
    const float TextWidth = 410, ButtonWidth = 90, RowHeight = 78;
    const float FoldTime = 0.24f, FadeTime = 0.0664f, FadeDelay = 0.016666f;
    const int TextSell = 221000020;

    /// <summary>Pixels and seconds: a hand at rest moves less for so long.</summary>
    const float RestingPlace = 10, RestingTime = 1;

    /// <summary>An object that the player had his hands on goes away.</summary>
    public static Action? Event_CancelTheMapObject;

    /// <summary>Unfolds the bar.</summary>
    public static Action? Event_ShowThisBar;
    public static Action? Event_OnClickFeedBtnHandler, Event_OnClickHandbookHandler;

    [Authored]
    public Button sellButton = null!, deleteButton = null!, objectHandbookButton = null!,
        showButton = null!, collectButton = null!, feedButton = null!, msgButton = null!;
    /// <summary>On the button that feeds: who gets the food.</summary>
    [Authored] public Image eaterImage = null!;
    [Authored] public Label sellPriceText = null!, sellText = null!, nameText = null!, levelText = null!, descText = null!, strenghtText = null!;

    /// <summary>All of the bar.</summary>
    [Authored] public SceneObject objectInfoPanel = null!;

    /// <summary>What folds away: words and buttons.</summary>
    [Authored] public WidgetGroup objectContainer = null!;
    [Authored] public Image collectImage = null!, detailToggleArrowImage = null!;

    int showCountNow;
    MapObject? selectedMapObject;

    /// <summary>Where the hand is that the bar waits for, and since when.</summary>
    (Vector2 Place, float Time)? waitsFor;

    /// <summary>The player is asked about it; null when it has gone meanwhile.</summary>
    MapObject? selectingMapObject;

    static ObjectInfoBar() =>
        StaticState.OnReset(() => Event_CancelTheMapObject = Event_ShowThisBar = Event_OnClickFeedBtnHandler = Event_OnClickHandbookHandler = null);

    static int Level => PlayerModel.GameData.Level;

    static string FoldKey => $"{ObjectInfoBarIsShow}{PlayerModel.AccountData.userId}";

    bool IsFolding => Tweens.IsTweening(objectContainer.Transform) || Tweens.IsTweening(objectContainer) || Tweens.IsTweening(detailToggleArrowImage.Transform);

    /// <summary>Whether the pointer is where the bar lies, or would lie.</summary>
    bool IsUnderHand => ComUtil.JudgeClickTheSpecifiedPosition(objectContainer.Rect) || ComUtil.JudgeClickTheSpecifiedPosition(showButton.Object.Rect);

    public void RefreshObjectContainer()
    {
        objectInfoPanel.Active = selectedMapObject.Alive();
        if (!selectedMapObject.Alive() || selectedMapObject.Data.BasicTableData is not { } row) return;

        bool feeds = MapMgr.CanUpgrade(row.id).Can;
        bool details = DetailsOf(selectedMapObject) != null;
        bool deletes = row.canDelete && Level >= TableDataMgr.GetConstById(Config.Define.Level511);
        bool sells = row.canSale && !feeds && Level >= TableDataMgr.GetConstById(Config.Define.Level511)
            && Level >= TableDataMgr.GetConstById(Config.Define.Level524);
        bool handbook = MuseumModel.HaveTheMuseum(row.objectType, row.id);
        collectButton.Object.Active = false;
        msgButton.Object.Active = details;
        deleteButton.Object.Active = deletes && !feeds;
        sellButton.Object.Active = sells;
        feedButton.Object.Active = feeds;
        if (feeds && MapMgr.EaterOf(row.id) is { } eater) eaterImage.Sprite = SpriteAtlasUtil.GetMapObjectSprite(eater.Data.Id);
        objectHandbookButton.Object.Active = handbook;
        if (sells) sellPriceText.Text = SaleQuestion.Pays(row.salePrice).ToString(CultureInfo.InvariantCulture);

        // A place is kept for the deletion that feeding takes the place of.
        showCountNow = Count(details) + Count(deletes) + Count(sells) + Count(feeds) + Count(handbook);
        objectContainer.Rect.SetSize(new(TextWidth + ButtonWidth * showCountNow, RowHeight));
        strenghtText.Object.Active = false;
        nameText.SetText(row.name);
        ShowLevel(row);
        descText.SetText(row.describe);

        static int Count(bool shown) => shown ? 1 : 0;
    }

    /// <summary>Unfolds the bar without remembering it.</summary>
    public void ShowThisBar()
    {
        if (IsFolding) return;
        detailToggleArrowImage.Transform.LocalScale = Vector3.One;
        Fold(unfold: true);
    }

    protected override void OnCreated()
    {
        showButton.Clicked += OnShowButtonClick;
        objectHandbookButton.Clicked += OnObjectHandbookButtonClick;
        deleteButton.Clicked += OnDeleteButtonClick;
        sellButton.Clicked += OnSellButtonClick;
        feedButton.Clicked += OnFeedButtonClick;
        msgButton.Clicked += OnMsgButtonClick;
        if (ClickObjectMgr.Instance.Alive()) ClickObjectMgr.Instance.Event_PressObject += Event_PressObjectHandler;
        SettingModel.Event_ChangeLanguage += EventChangeLanguageHandler;
        Event_CancelTheMapObject += EventCancelTheMapObjectHandler;
        Event_ShowThisBar += ShowThisBar;
        MapMgr.Event_RemoveMapObjectReference_InGame += RemoveOneMapObjectHandler;
        detailToggleArrowImage.Transform.LocalEuler = Vector3.Zero;
        EventChangeLanguageHandler();
        RefreshObjectContainer();
    }

    /// <summary>The bar outlives a login: the next one may bring another player and always brings new objects.</summary>
    protected override void OnEnabled()
    {
        if (selectedMapObject is { } known && (known.Data is not { } data || MapMgr.GetMapObjectByIdAndOnlyId(data.Id, data.OnlyID) != known))
            RemoveOneMapObjectHandler(known);
        if (!IsFolding) InitShowButtonActive();
    }

    /// <summary>Whoever taps at an object or goes on to the next one must not hit the bar instead: it waits until his hand is elsewhere or at rest.</summary>
    protected override void Update()
    {
        if (waitsFor is not { } hand) return;
        bool rises = IsUnderHand;
        if (Input.PointerHeld || rises && Vector2.Distance(Input.PointerPosition, hand.Place) > RestingPlace)
        {
            waitsFor = (Input.PointerPosition, Clock.RealTime);
            return;
        }

        if (rises && Clock.RealTime < hand.Time + RestingTime) return;
        waitsFor = null;
        objectInfoPanel.Active = selectedMapObject.Alive();
        if (rises && objectInfoPanel.Active) PointerRouter.HasRisen(objectInfoPanel);
    }

    void Event_PressObjectHandler(Vector2 position, MapObject? mapObject)
    {
        if (mapObject is null || GameMgr.CurrentState != GameState.MergeScene) return;
        selectedMapObject = mapObject;
        RefreshObjectContainer();
        waitsFor = IsUnderHand ? (Input.PointerPosition, Clock.RealTime) : null;
        objectInfoPanel.Active = waitsFor is null;
    }

    void RemoveOneMapObjectHandler(MapObject mapObject)
    {
        if (mapObject == selectingMapObject) selectingMapObject = null;
        if (mapObject != selectedMapObject) return;
        selectedMapObject = null;
        RefreshObjectContainer();
    }

    void EventCancelTheMapObjectHandler() => selectingMapObject = null;

    /// <summary>The level is no bound text: it would stay behind. All else waits, as another board may be in view.</summary>
    void EventChangeLanguageHandler()
    {
        sellText.SetText(TextSell);
        if (selectedMapObject?.Data?.BasicTableData is { } row) ShowLevel(row);
    }

    void ShowLevel(MapObjectTableData row) => levelText.Text = $"<color=#BFEB54>- {string.Format(L10Mgr.GetText(RewardLooks.TextLevel), row.level)}</color>";

    void OnShowButtonClick()
    {
        if (IsFolding) return;
        bool shown = objectContainer.Object.Active;
        SaveShowButtonActive(!shown);
        detailToggleArrowImage.Transform.LocalScale = new(shown ? -1 : 1, 1, 1);
        Fold(!shown);
    }

    void Fold(bool unfold)
    {
        float end = unfold ? 1 : 0;
        Ease ease = unfold ? Ease.OutBack : Ease.InBack;
        Transform row = objectContainer.Transform;
        objectContainer.Object.Active = true;
        objectContainer.Alpha = 1 - end;
        row.LocalScale = new(1 - end, 1, 1);
        objectContainer.FadeTo(end, FadeTime).SetEase(ease).SetDelay(FadeDelay);
        row.ScaleXTo(end, FoldTime).SetEase(ease).OnComplete(() => objectContainer.Object.Active = unfold);
    }

    void SaveShowButtonActive(bool shown) => LocalDBMgr.SetBool(FoldKey, shown);

    bool LoadShowButtonActive() => LocalDBMgr.GetBool(FoldKey, true);

    void InitShowButtonActive()
    {
        bool shown = LoadShowButtonActive();
        objectContainer.Object.Active = shown;
        objectContainer.Alpha = shown ? 1 : 0;
        objectContainer.Transform.LocalScale = new(shown ? 1 : 0, 1, 1);
        detailToggleArrowImage.Transform.LocalScale = new(shown ? 1 : -1, 1, 1);
    }
}
