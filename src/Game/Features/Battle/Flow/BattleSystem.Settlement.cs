/*
 * Ends a battle in two steps. StartSettlement clears the field and sets the phase to Settlement;
 * then a replay completes at once, while real and friendly battles first wait until their reports
 * are answered and ask the server to close the fight. CompleteSettlement sets Completed, and
 * TryShowSettlement opens the panel when the last effects are gone. The replies check the phase,
 * so one that arrives after the battle was cleared changes nothing.
 */
namespace Ravok.Game;

// From the last step to the panel with the result.
public sealed partial class BattleSystem
{
    const int ShareLooted = 12321;

    static Network.RequestEndFightResponse? pvpFightResponse;

    /// <summary>The result waits for the last star and for the camp's fall.</summary>
    public static void TryShowSettlement()
    {
        // Gives up silently while something still plays, so it has to be called again when the
        // effect is over.
        if (CurrentProgress != BattleProgress.Completed || basecampDestroyed is { Object.Active: true } || starPool.Shown.Count > 0) return;
        if (pvpFightResponse is { } reply) battleUI?.ShowSettlement(reply);
        else battleUI?.ShowSettlement();
    }

    static void StartSettlement()
    {
        // An index, not a factor: entry 0 is the normal speed of 1.
        SetSpeed(0);
        // Must be set before any request, because the replies are dropped in every other phase.
        CurrentProgress = BattleProgress.Settlement;
        battleUI?.StartSettlement();
        ClearBullet();
        ClearSkill();
        DropHand();
        MapMgr.HideBattleIgnoreGrid();
        if (IsReplay) CompleteSettlement();
        else if (IsForReal) PVPSettlement();
        else if (CurrentType == BattleType.Fencing) FencingSettlement();
    }

    static void PVPSettlement()
    {
        if (logicBattleSystem.Calculating) AfterAllReports("PVP", Request_PVPSettlement);
        else ComUtil.QuitTheFightingScene();
    }

    static void FencingSettlement() => AfterAllReports("友谊赛", Request_FencingSettlement);

    /// <summary>
    /// Runs the request at once if nothing is pending. Otherwise it sends the reports again and
    /// leaves the request to their successful reply.
    /// </summary>
    static void AfterAllReports(string kind, Action request)
    {
        if (PendingReports.Count == 0)
        {
            Log.Info($"{kind}战斗结算时：所有的战报都已发送并且受到回复；开始进行结算。");
            request();
            return;
        }

        Log.Info($"{kind}战斗结算时发现，存在战报发送后尚未收到回复的情况：{ReportMessage};再次尝试发送。");
        SendReports(request);
    }

    static void Request_PVPSettlement() => GameNetMgr.Send<Network.RequestEndFightResponse>(
        (int)Cmd.PVPCmd.RequestEndFight,
        new Network.RequestEndFightEvent { Time = (uint)logicBattleSystem.battleTimerMS, Version = TableDataMgr.GetTableDataVersion() },
        Callback_PVPSettlement, canRepeated: true);

    static void Callback_PVPSettlement(InteractiveData<Network.RequestEndFightResponse> reply)
    {
        if (!reply.successful || CurrentProgress != BattleProgress.Settlement) return;
        // A reply without data becomes an empty response, so the panel still takes the path with a
        // server result.
        pvpFightResponse = reply.responseData ?? new();
        BattleModel.PVPSettlement(CurrentType, pvpFightResponse);
        BattleOutputData score = logicBattleSystem.OutputData;
        // With no gold to win the share is 0, which avoids a division by zero.
        int percent = score.maxGold > 0 ? (int)(score.lootedGold * 100f / score.maxGold) : 0;
        // Integer division rounds the percentage up to a step of 5: 41 gives 45 / 5 * 5 = 45 and
        // so 0.45, while 40 gives 44 / 5 * 5 = 40 and stays 0.4.
        GameAnalysisMgr.GameAnalysisMethod(ShareLooted, (percent + 4) / 5 * 5 / 100f);
        CompleteSettlement();
    }

    static void Request_FencingSettlement() => GameNetMgr.Send(
        (int)Cmd.PVPCmd.FriendMatchRequestEnd,
        new Network.FriendMatchRequestEndEvent { Time = (uint)logicBattleSystem.battleTimerMS, Version = TableDataMgr.GetTableDataVersion() },
        Callback_FencingSettlement, canRepeated: true);

    static void Callback_FencingSettlement(InteractiveData reply)
    {
        if (reply.successful && CurrentProgress == BattleProgress.Settlement) CompleteSettlement();
    }

    static void CompleteSettlement()
    {
        // Comes first, because TryShowSettlement does nothing before this phase.
        CurrentProgress = BattleProgress.Completed;
        TryShowSettlement();
    }
}
