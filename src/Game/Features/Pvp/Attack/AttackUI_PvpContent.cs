/*
 * Shows the player's rank and takes him from the match button to a fight. A click passes the
 * warning about full gold, then the check for an army, then the choice of price: a free match, a
 * ticket or diamonds. Request_Match sends the request, and only a successful answer in
 * Callback_Match pays the price and changes the scene. The field matching spans that exchange and
 * keeps a second request from starting.
 */
using static Data.Variable;

namespace Ravok.Game;

/// <summary>The attack window's page with the rank and the way to an opponent.</summary>
public sealed class AttackUI_PvpContent : BindableComponent
{
    const int EventEditor = 10113, EventAttackAfterLesson = 10131, EventDiamondsSpent = 10716, EventMatched = 12301, EventTrophyLead = 12302;

    /// <summary>Whether a full store of gold is worth a warning; until the program ends.</summary>
    static bool showFightTip = true;

    [Authored] public Button rankingDetailButton = null!, editorButton = null!, matchButton = null!;
    [Authored] public Image rangeIcon = null!;
    [Authored] public Label trophyCount = null!, rankName = null!;
    [Authored] public RedDot redPoint = null!;

    bool matching;
    /// <summary>
    /// The trophies at the last refresh, against which a rise in rank is measured. OnCreated sets
    /// it to the present count, so that trophies won long ago aren't taken for a rise.
    /// </summary>
    int lastTrophy;

    static AttackUI_PvpContent() => StaticState.OnReset(() => showFightTip = true);

    static int Trophies => ComUtil.GetSuppliesValue(Pvppoints);

    public void Show(AttackUICtrl window)
    {
        RefreshUI();
        if (BattleModel.NeedShowStarAnimation) window.PlayStarAnimation();
    }

    public void RefreshUI()
    {
        // Showing the page again frees the match button even if an earlier request was never
        // answered.
        matching = false;
        redPoint.Refresh();
        trophyCount.Text = $"{Trophies}";
        RankTableData rank = BattleModel.Rank;
        rangeIcon.Sprite = SpriteAtlasUtil.GetRankIconByTrophy(Trophies);
        rankName.SetText(rank.name);
        // Only a higher rankRange opens the window; a fall passes in silence. lastTrophy is
        // updated after this, as the window needs the old count to start from.
        if (BattleModel.RankOf(lastTrophy).rankRange < rank.rankRange) UIMgr.ShowUI<RankChangedUI>()?.RefreshUI(lastTrophy, rank.rankRange);
        lastTrophy = Trophies;
    }

    protected override void OnCreated()
    {
        editorButton.Clicked += OnEditorButtonClick;
        matchButton.Clicked += OnMatchButtonClick;
        rankingDetailButton.Clicked += OnRankingDetailButtonClick;
        redPoint.RegisterShowText(false);
        redPoint.RegisterCalculator(BattleModel.CheckLineupHasFull);
        redPoint.RegisterTrigger(ref BattleModel.Event_OnLineupChanged);
        redPoint.RegisterTrigger(ref PlayerModel.GameData.Event_OnLevelChanged);
        redPoint.RegisterTrigger(ref MyMonsterModel.Event_MonsterCountChange);
        lastTrophy = Trophies;
    }

    static void OnEditorButtonClick()
    {
        GameAnalysisMgr.GameAnalysisMethod(EventEditor, PlayerModel.GameData.Level);
        UIMgr.ShowUI<EditArmyUICtrl>();
    }

    static void OnRankingDetailButtonClick()
    {
        LeaderboardModel.Server_GetPersonRankEvent(true);
        LeaderboardModel.Server_GetAllianceRankEvent();
    }

    /// <summary>
    /// The warning appears only when gold has reached its ceiling and the player hasn't declined
    /// it. Going to the shop ends the attempt, while OK goes on to the armies; both keep the
    /// player's choice about further warnings.
    /// </summary>
    void OnMatchButtonClick()
    {
        if (!showFightTip || PlayerModel.GameData.Gold < PlayerModel.GameData.GoldCeiling)
        {
            CheckArmies();
        }
        else if (UIMgr.ShowUI<GoldToCelingGoShopUICtrl>() is { } warning)
        {
            warning.Event_GoShopButtonClick += never => showFightTip = !never;
            warning.Event_OkButtonClick += never =>
            {
                showFightTip = !never;
                CheckArmies();
            };
        }
    }

    void CheckArmies()
    {
        if (matching) return;
        // The answer comes through a callback, possibly later, which is why Request_Match checks
        // matching once more.
        BattleModel.CheckCanCambat(hasArmy =>
        {
            if (hasArmy) DoMatch();
        });
    }

    /// <summary>
    /// The cheapest way comes first. A free match starts without a question, a ticket has to be
    /// confirmed, and without tickets the dialog offers diamonds.
    /// </summary>
    void DoMatch()
    {
        if (BattleModel.FreeMatchCount > 0) Request_Match(Nil, 0);
        else if (ComUtil.AreSuppliesSufficient(FightTicket, 1)) Ask()?.Init4CostTicketConfirm(() => Request_Match(FightTicket, 1));
        else Ask()?.Init4InsufficientTicket(PayWithDiamonds);

        static BattleTicketCostConfirmUICtrl? Ask() => UIMgr.ShowUI<BattleTicketCostConfirmUICtrl>();
    }

    void PayWithDiamonds()
    {
        // Read when the player agrees, so the check, the request and the report all use the same
        // price.
        int price = BattleModel.MatchCostWithDiamond;
        if (!ComUtil.AreSuppliesSufficient(Diamond, price))
        {
            GemShopUI.ShowGemShopUI();
            return;
        }

        Request_Match(Diamond, price);
        GameAnalysisMgr.GameAnalysisMethod(EventDiamondsSpent, "PVP匹配消耗", price);
    }

    void Request_Match(Data.Variable variable, int count)
    {
        // Two clicks may both have waited for the armies to be stored.
        if (matching || !Object.ActiveInHierarchy) return;
        // Midnight may have come while the dialog asked for the price.
        if (BattleModel.FreeMatchCount > 0) (variable, count) = (Nil, 0);
        matching = true;
        ComUtil.ShowLinkServerUI(true);
        // Tickets travel as Spend and diamonds as Exchange. One ticket gives a Spend of 1 and an
        // Exchange of 0; 50 diamonds give no Spend and an Exchange of 50; a free match gives
        // neither.
        Data.Material? spend = variable == FightTicket ? new() { Variable = variable, Count = (uint)count } : null;
        uint exchange = variable == Diamond ? (uint)count : 0;
        string version = TableDataMgr.GetTableDataVersion();
        (Cmd.PVPCmd command, Google.Protobuf.IMessage request) = BattleModel.IsFirstAttack
            ? (Cmd.PVPCmd.GuideMatch, (Google.Protobuf.IMessage)new Network.GuideMatchEvent { Spend = spend, Exchange = exchange, Version = version })
            : (Cmd.PVPCmd.Match, new Network.PVPMatchEvent { Type = Network.PVPMatchType.Match, Spend = spend, Exchange = exchange, Version = version });
        // The price is bound to this request, so the callback pays what was asked for here,
        // including a switch to a free match above.
        GameNetMgr.Send<Network.MatchCommonResponse>((int)command, request, reply => Callback_Match(reply, new((int)variable, count)), canRepeated: true);
    }

    void Callback_Match(InteractiveData<Network.MatchCommonResponse> exchange, Article price)
    {
        // Undone before the result is looked at, so that a failed request leaves the button
        // usable.
        matching = false;
        ComUtil.HideLinkServerUI();
        if (!BattleModel.IsMatched(exchange)) return;
        Network.MatchCommonResponse reply = exchange.responseData!;
        // A price of 0 marks a free match. The second condition keeps the count from falling below
        // zero if it changed while the server was asked.
        if (price.count == 0 && BattleModel.FreeMatchCount > 0) BattleModel.FreeMatch!.RemainingCount--;
        Till.Pay(price);
        BattleModel.MatchPlayer(reply);
        BattleModel.changeOpponentTimes = 0;
        GameMgr.InFightingScene(BattleType.Match, reply.Defender, reply.Defensive);
        GameAnalysisMgr.GameAnalysisMethod(EventMatched);
        // The lead in hundreds, rounded up: 1250 trophies against 1000 give 2.5 and so 3, while
        // 1000 against 1250 give -2.
        GameAnalysisMgr.GameAnalysisMethod(EventTrophyLead, (int)MathF.Ceiling((PlayerModel.GameData.PvpScore - (int)reply.Defender.Trophy) / 100f));
        if (NoviceGuideMgr.GetSectionData(NoviceGuideSection.MathFighting)?.state == NoviceGuideState.Completed)
            GameAnalysisMgr.GameAnalysisMethod(EventAttackAfterLesson, PlayerModel.GameData.Level);
    }
}
