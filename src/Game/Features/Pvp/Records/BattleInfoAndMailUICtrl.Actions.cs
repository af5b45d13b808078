/*
 * Handles what the player does with a row of the record list: open a menu about the other player,
 * watch the replay or take revenge. The menu works on currentCombatRecord, which ShowMenu sets and
 * HideViewMenuButton clears, while Replay and Revenge get their record from the row. Both send
 * their request through Ask, which holds the interaction flag until the answer comes, so that a
 * second replay or revenge can't start meanwhile. A good answer ends in GameMgr.InFightingScene,
 * after BattleModel has been given what the battle needs.
 */
using System.Numerics;

namespace Ravok.Game;

// What a record leads to: its replay, a revenge, the other player.
public sealed partial class BattleInfoAndMailUICtrl
{
    const int TextReplayTooOld = 209000011, TextCheated = 209000034, TextAvenged = 209000044, EventReplay = 12603, EventRevenge = 12309;

    /// <summary>Lower numbers are nobody whom one could visit.</summary>
    const int FirstPlayerId = 1_000_001;

    /// <summary>How far the menu moves, at the list's upper and lower edge, to stay inside the window.</summary>
    const float MenuShift = 110;

    /// <summary>The row whose menu is open.</summary>
    CombatRecordItemData? currentCombatRecord;

    /// <summary>A replay or a revenge has been asked for.</summary>
    bool interaction;

    void BindMenu()
    {
        Bind(view.visitButton, other => VisitOthersModel.RequestVisitOtherPlayer((int)other.UserId, false));
        Bind(view.addFriendButton, other => FriendModel.RequestAddFriend((int)other.UserId));
        Bind(view.blockButton, other => FriendModel.AddBlackList(other));
        Bind(view.reportButton, other => UIMgr.ShowUI<ReportUICtrl>(other));

        void Bind(Button button, Action<Data.PlayerData> act) => button.Clicked += () =>
        {
            // The record is read at the click, not when the button is bound, and before the hiding
            // below clears it.
            if (currentCombatRecord is { } record) act(record.OtherPlayer);
            HideViewMenuButton();
        };
    }

    void ShowMenu(CombatRecordItem row)
    {
        // The pattern also fails for a row that has no Data yet.
        if (row.Data is not { OtherPlayer.UserId: >= FirstPlayerId }) return;
        currentCombatRecord = row.Data;
        view.menuButtons.Object.Active = true;
        view.menuButtons.Position = row.avatar.Transform.Position + new Vector3(0.55f, 0, 0);
        // The menu's height above the middle, as a share of half the list's height: at Y 150 in a
        // list 600 high it is 0.5, which moves the content by -55. The clamp keeps the shift
        // within 110 either way.
        float height = view.menuButtons.AnchoredPosition.Y / (view.scrollView.Object.Rect.Height * 0.5f);
        view.menuContent.AnchoredPosition = view.menuContent.AnchoredPosition with { Y = -Math.Clamp(height, -1, 1) * MenuShift };
        AnimMgr.PlayDialogAnimation_Show(view.menuButtons);
    }

    void HideViewMenuButton()
    {
        currentCombatRecord = null;
        // The closing animation is only for a menu that can be seen; otherwise the flag alone is
        // cleared, so that the menu doesn't reappear with its parent.
        if (view.menuButtons.Object.ActiveInHierarchy) AnimMgr.PlayDialogAnimation_Hide(view.menuButtons);
        else view.menuButtons.Object.Active = false;
    }

    void Replay(CombatRecordItemData record)
    {
        if (interaction) return;
        // Counted before the check for a replay, so clicks that end in a toast are included.
        GameAnalysisMgr.GameAnalysisMethod(EventReplay, record.IsAttacker ? 2 : 1);
        HideViewMenuButton();
        if (!record.HasReplay)
        {
            Toast.Say(record.recoedData.Cheat ? TextCheated : TextReplayTooOld);
            return;
        }

        Ask<Network.GetFightHistoryResponse>(Cmd.PVPCmd.GetFightHistory, new Network.GetFightHistoryEvent { HistoryId = record.recoedData.Id }, exchange =>
        {
            // A failed exchange ends here without a word; only a successful one without a history
            // is reported as too old.
            if (!exchange.successful) return;
            if (exchange.responseData?.History is not { } history)
            {
                Toast.Say(TextReplayTooOld);
                return;
            }

            BattleModel.ReplyCombatRecord(history);
            GameMgr.InFightingScene(BattleType.Replay, history.Defender, history.DefensiveData);
        });
    }

    void Revenge(CombatRecordItemData record)
    {
        if (interaction) return;
        HideViewMenuButton();
        string id = record.recoedData.Id;
        if (record.recoedData.Revenge) Toast.Say(TextAvenged);
        else BattleModel.CheckCanCambat(hasArmy =>
        {
            // The armies may first have had to be stored, and the player has gone on meanwhile.
            if (!hasArmy || interaction || !Object.ActiveInHierarchy) return;
            Ask<Network.MatchCommonResponse>(Cmd.PVPCmd.Revenge, new Network.RevengeEvent { Id = id }, exchange => Callback_Revenge(exchange, id));
            GameAnalysisMgr.GameAnalysisMethod(EventRevenge, PlayerModel.GameData.Level);
        });
    }

    static void Callback_Revenge(InteractiveData<Network.MatchCommonResponse> exchange, string id)
    {
        // This check has to come first, as the lines below use responseData without a test for
        // null.
        if (!BattleModel.IsMatched(exchange)) return;
        Network.MatchCommonResponse reply = exchange.responseData!;
        BattleModel.RefreshCurrentRevengeId(id);
        BattleModel.MatchPlayer(reply);
        GameMgr.InFightingScene(BattleType.Revenge, reply.Defender, reply.Defensive);
    }

    void Ask<T>(Cmd.PVPCmd command, Google.Protobuf.IMessage request, Action<InteractiveData<T>> answered) where T : class, Google.Protobuf.IMessage<T>, new()
    {
        // Set before sending and cleared before answered runs, for failed exchanges too, so the
        // handler may itself start another request.
        interaction = true;
        ComUtil.ShowLinkServerUI(true);
        GameNetMgr.Send<T>((int)command, request, exchange =>
        {
            interaction = false;
            ComUtil.HideLinkServerUI();
            answered(exchange);
        }, canRepeated: true);
    }
}
