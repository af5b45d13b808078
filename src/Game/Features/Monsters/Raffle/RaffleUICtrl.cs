/*
 * Shows a tab for each raffle and fills the window with the chosen one. OnShow resets what a draw
 * may have left behind, then RefreshRaffleTab fits the tabs to RaffleModel.activityRaffleConfigs
 * and chooses one through SelectTab. SelectTab loads the art, while RefreshDrawTimesInfo and
 * RefreshDrawBtnState fill in the counters and buttons. The choice is kept in
 * RaffleModel.selectedRaffleCfg, and OnHide leaves it there. OnHide also has to put back the
 * shared bars that OnShow moved.
 */
namespace Ravok.Game;

/// <summary>The raffles: a tab for each, and the chosen one large. Shown with true, it begins with the everyday raffle.</summary>
public sealed partial class RaffleUICtrl : UIBase
{
    const int TextFree = 236000004, TextLegendWithin = 236000021;

    /// <summary>The bars step aside for the window's own buttons.</summary>
    static readonly Vector2 barShift = new(-180, 0);

    [Authored] public RaffleUIView view = null!;

    /// <summary>
    /// Grows but never shrinks. The tab at index i shows raffle i, and tabs beyond the last raffle
    /// are switched off for later use.
    /// </summary>
    readonly List<RaffleTabView> raffleTabViews = [];
    bool showNormalRaffleFirst;
    /// <summary>
    /// Where the bars stood at the first showing; null before that.
    /// </summary>
    Vector2? barHome;

    static RaffleConfigData? Selected => RaffleModel.selectedRaffleCfg;

    IEnumerable<RaffleTabView> Tabs => raffleTabViews.Where(tab => tab.Object.Active);

    public override void OnCreate()
    {
        view.btnBack.Clicked += UIMgr.HideUI<RaffleUICtrl>;
        view.btnProbability.Clicked += () => UIMgr.ShowUI<RaffleProbabilityUICtrl>();
        view.btnLookHero.Clicked += () => MonsterMsgUICtrl.ShowAlone(Selected!.HeroTableData!.id);
        view.toggleSkip.Changed += skip =>
        {
            Log.Info($"跳过动画：{skip}");
            RaffleModel.SkipDrawAnim = skip;
        };
        BindDrawButtons();
        RaffleModel.EventFreeDrawAvaliable += RefreshDrawBtnState;
    }

    public override void OnShow() => OnShow(false);

    public override void OnShow(object? param1)
    {
        showNormalRaffleFirst = param1 is true;
        ComUtil.CurrentLotteryTicketBar?.Show();
        view.toggleSkip.IsOn = RaffleModel.SkipDrawAnim;
        view.textX1Cost.Text = $"x{RaffleModel.DrawX1Cost}";
        view.textX10Cost.Text = $"x{RaffleModel.DrawX10Cost}";
        ShowDisableOperateMask(false);
        // A window hidden in the middle of a draw may still have its mask up and its buttons
        // locked, so both are reset here.
        EnableDraws(true);
        RefreshRaffleTab();
        foreach (RaffleTabView tab in Tabs) tab.DoActivityRaffleTabFlyInAnim();
        // SelectTab plays the entrance only when the choice changes; this call plays it for an
        // unchanged choice too.
        view.PlayActiveTabAnim();
        WidgetRect bars = GameBarComponent.Instance.barTransfrom;
        // The shift is always taken from the remembered home, so showing twice doesn't add up:
        // from x = 0 the bars go to -180 each time, not to -360.
        bars.AnchoredPosition = (barHome ??= bars.AnchoredPosition) + barShift;
    }

    public override void OnHide()
    {
        // Cancels cards that are still to come and brings back the top bar, which the draw
        // animation had switched off.
        StopDrawAnim();
        ComUtil.CurrentLotteryTicketBar?.Hide(false);
        if (barHome is { } home) GameBarComponent.Instance.barTransfrom.AnchoredPosition = home;
    }

    public void RefreshRaffleTab()
    {
        List<RaffleConfigData> raffles = RaffleModel.activityRaffleConfigs;
        view.outlineCanvasGroup.Object.Active = view.btnProbability.Object.Active = raffles.Count > 0;
        while (raffleTabViews.Count < raffles.Count) AddTab();
        foreach ((int i, RaffleTabView tab) in raffleTabViews.Index())
        {
            // Going from five raffles to three leaves tabs 0 to 2 on and switches 3 and 4 off.
            tab.Object.Active = i < raffles.Count;
            if (tab.Object.Active) tab.Refresh(raffles[i]);
        }

        // An empty list has no first or last raffle to choose.
        if (raffles.Count == 0) return;
        // With true the last raffle is chosen and the list scrolled to its end, where y is 0;
        // otherwise the first, where y is 1.
        SelectTab(showNormalRaffleFirst ? raffles[^1] : raffles[0]);
        view.raffleTabScrollView.NormalizedPosition = new(0, showNormalRaffleFirst ? 0 : 1);
        // SelectTab returns early when the choice is unchanged, so the counters are refreshed here
        // as well.
        RefreshDrawTimesInfo();
    }

    public void SelectTab(RaffleConfigData raffle)
    {
        if (raffle == Selected) return;
        RaffleModel.selectedRaffleCfg = raffle;
        Log.Info($"当前选中抽奖：{raffle.type}, {raffle.raffleHeroType}");
        foreach ((int i, RaffleTabView tab) in Tabs.Index())
        {
            tab.SetTabSize(tab.config == raffle);
            // The second of five tabs scrolls to 1 - 1/4 = 0.75. The Max keeps a lone tab from
            // dividing zero by zero and gives 1.
            if (tab.config == raffle) view.raffleTabScrollView.ScrollTo(new(0, 1 - (float)i / Math.Max(1, raffleTabViews.Count - 1)), 0.2f);
        }

        bool special = raffle.type == RaffleType.Special;
        view.raffleName.Object.Active = special;
        view.imgSpecialRaffleBg.Sprite = ResMgr.Load<Sprite>(special ? $"raffle_bg_{raffle.raffleHeroType}" : "raffle_bg_normal_1866x1244");
        // The old portrait goes first, so portraits don't pile up; if the new one can't be loaded,
        // the place stays empty.
        view.rafflePortrait.ClearChildren();
        if (ResMgr.Load<SceneObject>(special ? $"RafflePortrait_{raffle.raffleHeroType}" : "RafflePortrait_Normal") is { } portrait)
            Scenes.Clone(portrait, view.rafflePortrait);
        RefreshDrawTimesInfo();
        // Comes after the portrait is cloned, because the entrance looks it up below
        // rafflePortrait to move it.
        view.PlayActiveTabAnim();
    }

    void AddTab()
    {
        RaffleTabView tab = Scenes.Clone(view.raffleTabView, view.tabsParent);
        tab.Object.Name = $"tab{raffleTabViews.Count}";
        // The handler reads tab.config at the click, so a reused tab selects the raffle it shows
        // now, not the one it was made for.
        tab.buttonTab.Clicked += () =>
        {
            Log.Info($"选中tab : {tab.config.name}");
            SelectTab(tab.config);
        };
        raffleTabViews.Add(tab);
    }

    public void RefreshDrawTimesInfo()
    {
        if (Selected is { type: RaffleType.Special, HeroTableData: { } hero }) view.textRaffleName.SetText(hero.name);
        if (RaffleModel.CountersOf(Selected) is { } counters)
        {
            view.textRemainValue.Text = $"{counters.LeftCount}/{RaffleOdds.DAILY_DRAW_TIME_MAX}";
            // The tip counts the coming draw too: a BaseNum of 9 is shown as 10.
            view.textMustGetLegendTip.SetText(TextLegendWithin, counters.BaseNum + 1);
        }

        RefreshDrawBtnState();
    }

    /// <summary>Only the everyday raffle has a free draw; it takes the place of the single one.</summary>
    void RefreshDrawBtnState()
    {
        // Without a choice or the server's data the buttons stay as they are.
        if (Selected is null || RaffleModel.serverLotteryDrawData is not { } everyday) return;
        bool normal = Selected.type == RaffleType.Normal, free = RaffleModel.CanFreeDraw(false);
        // The free and the single button exclude each other. A special raffle has neither the free
        // button nor the countdown; the everyday one shows the countdown while no free draw is
        // ready.
        view.btnFreeDraw.Object.Active = normal && free;
        view.btnX1Draw.Object.Active = !view.btnFreeDraw.Object.Active;
        view.textFreeCountdown.Object.Active = normal && !free;
        view.textFreeCountdown.RunTo(everyday.NextFreeTime * 1000,
            static seconds => $"{L10Mgr.GetText(TextFree)} {ComUtil.ConvertSecondsToCountdown_Colon(seconds)}");
        foreach (RaffleTabView tab in Tabs) tab.RefreshRedDot();
    }
}
