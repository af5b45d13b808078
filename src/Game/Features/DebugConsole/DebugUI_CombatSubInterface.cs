/*
 * Turns typed ids into an attack, a visit or a battle replay. Attack and replay wait for a server
 * answer, hand it to BattleModel and then enter the fighting scene; a visit is left to
 * VisitOthersModel. AtHome guards the start of all three and is asked again when an attack or
 * replay answer arrives, because the player can change scenes meanwhile. In AtHome the two states
 * form one pattern, so the board must not have been left in either of them.
 */
namespace Ravok.Game;

/// <summary>The console's page that attacks or visits anybody, and replays any battle.</summary>
public sealed class DebugUI_CombatSubInterface : Component
{
    const string VerifyKey = "Combat_Verify";

    [Authored] public InputField userIdInput = null!, visitOtherInput = null!, battleReplayInput = null!;
    [Authored] public Button attackButton = null!, visitOtherButton = null!, battleReplayButton = null!;
    [Authored] public Toggle battleVerify = null!;

    /// <summary>The way to another board begins on one's own, and the player may have left that before an answer comes.</summary>
    static bool AtHome => GameMgr.CurrentState is GameState.MergeScene or GameState.DefensiveScene && !MapMgr.IsBoardLeft;

    protected override void OnCreated()
    {
        attackButton.Clicked += OnAttackButtonClick;
        visitOtherButton.Clicked += OnVisitButtonClick;
        battleReplayButton.Clicked += OnBattleReplayButtonClick;
        // Unset counts as 1, so the toggle starts on. It is restored before the handler is
        // attached, so that loading the value does not write it back.
        battleVerify.IsOn = Preferences.GetInt(VerifyKey, 1) != 0;
        battleVerify.Changed += on =>
        {
            Preferences.SetInt(VerifyKey, on ? 1 : 0);
            Preferences.Save();
        };
    }

    void OnAttackButtonClick()
    {
        // The price depends on the player's own score. Without a rank row or a cost, the supply
        // check below is skipped.
        Article? cost = TableDataMgr.GetSingleRankTableDataByTrophy(PlayerModel.GameData.PvpScore)?.replacementCost;
        if (userIdInput.Text.Length == 0) AnimMgr.ShowThirdLevelTip(Literal.Of("玩家Id不能为空"));
        else if (!int.TryParse(userIdInput.Text, out int defender)) AnimMgr.ShowThirdLevelTip(Literal.Of("玩家Id只能是数字"));
        else if (cost is not null && !ComUtil.AreSuppliesSufficient((Data.Variable)cost.id, cost.count)) AnimMgr.ShowThirdLevelTip(Literal.Of("体力不足"));
        else if (AtHome) BattleModel.CheckCanCambat(hasArmy => Attack(defender, hasArmy));
    }

    static void Attack(int defender, bool hasArmy)
    {
        Network.OrientationMatchEvent request = new() { AttackerId = (uint)PlayerModel.AccountData.userId, DefenderId = (uint)defender };
        if (hasArmy) GameNetMgr.Send<Network.MatchCommonResponse>((int)Cmd.PVPCmd.OrientationMatch, request, Callback_Attack, canRepeated: true);
        else AnimMgr.ShowThirdLevelTip(Literal.Of("阵容不能为空"));
    }

    static void Callback_Attack(InteractiveData<Network.MatchCommonResponse> exchange)
    {
        // An answer marked successful but lacking a defender counts as a failure and falls through
        // to the tip.
        if (exchange is { successful: true, responseData: { Defender: not null } match })
        {
            // A good match that arrives too late is dropped without a message.
            if (!AtHome) return;
            BattleModel.MatchPlayer(match);
            GameMgr.InFightingScene(BattleType.Match, match.Defender, match.Defensive);
            return;
        }

        // A wrong id is no reason to lose the connection.
        exchange.successful = true;
        AnimMgr.ShowThirdLevelTip(Literal.Of("失败：具体原因找服务器查询"));
    }

    void OnVisitButtonClick()
    {
        if (visitOtherInput.Text.Length == 0) AnimMgr.ShowThirdLevelTip(Literal.Of("输入好友id的是空"));
        else if (AtHome && int.TryParse(visitOtherInput.Text, out int host)) VisitOthersModel.RequestVisitOtherPlayer(host, true);
    }

    void OnBattleReplayButtonClick()
    {
        // The id goes to the server as text, so it is not parsed here.
        if (battleReplayInput.Text.Length == 0) AnimMgr.ShowThirdLevelTip(Literal.Of("输入回放id的是空"));
        else if (AtHome) Replay(battleReplayInput.Text).Forget();
    }

    static async Task Replay(string id)
    {
        ComUtil.ShowLinkServerUI(showInteracting: true);
        InteractiveData<Network.GetFightHistoryResponse> reply = await GameNetMgr.SendAsync<Network.GetFightHistoryResponse>(
            (int)Cmd.PVPCmd.DebugGetFightHistory, new Network.GetFightHistoryEvent { HistoryId = id }, canRepeated: true);
        // The overlay comes down before the reply is judged, so a refused or late replay does not
        // leave it on the screen.
        ComUtil.HideLinkServerUI();
        if (!AtHome || reply is not { successful: true, responseData.History: { } battle }) return;
        BattleModel.ReplyCombatRecord(battle);
        GameMgr.InFightingScene(BattleType.Replay, battle.Defender, battle.DefensiveData);
    }
}
