/*
 * Keeps the server informed while a battle runs. Report numbers each event, adds it to the pending
 * list of the battle type and sends that whole list; a successful reply removes just the events
 * that went with it. Separately, PrepareVerifyData draws times at which HandleVerifyData sends
 * digests of the units and skills in view. The settlement relies on the pending list, since it
 * asks for the result only after the reports have been answered.
 */
using Google.Protobuf;

namespace Ravok.Game;

// What the server is told. Every message repeats the items that have no receipt yet.
public sealed partial class BattleSystem
{
    const int FewestSamples = 10, MostSamples = 17;

    static readonly Network.ReportFightProcessEvent processEvent = new();
    static readonly Network.FriendMatchReportProcessEvent friendProcessEvent = new();

    /// <summary>Battle times at which digests are still to be sent, the earliest first.</summary>
    static readonly List<int> verifyTimeList = [];
    static readonly BattleVerify battleVerify = new();
    /// <summary>
    /// The number for the next item. It begins at 1, so anything above that shows that something
    /// has been reported.
    /// </summary>
    static uint processEventFlow = 1;

    /// <summary>
    /// Each kind of battle has its own message type. The list belongs to the message that is sent,
    /// so adding here is enough to include an item.
    /// </summary>
    static IList<Data.PVPItem> PendingReports => CurrentType == BattleType.Fencing ? friendProcessEvent.List : processEvent.List;

    static bool HasReported => processEventFlow > 1;

    static IMessage ReportMessage => CurrentType == BattleType.Fencing ? friendProcessEvent : processEvent;

    static void ResetReports()
    {
        processEvent.List.Clear();
        friendProcessEvent.List.Clear();
        (processEventFlow, pvpFightResponse) = (1, null);
    }

    static void Report(params IEnumerable<Data.PVPItem> items)
    {
        // Replays and shown battles run through the same code but have nothing to tell.
        if (!IsForReal && CurrentType != BattleType.Fencing) return;
        foreach (Data.PVPItem item in items)
        {
            item.Flow = processEventFlow++;
            PendingReports.Add(item);
        }

        SendReports(null);
    }

    static void SendReports(Action? acknowledged)
    {
        // List and items are noted now because both can change before the reply. If 1 and 2 are
        // sent and 3 is added meanwhile, the reply takes out 1 and 2, and 3 stays pending.
        IList<Data.PVPItem> pending = PendingReports;
        Data.PVPItem[] sent = [.. pending];
        Cmd.PVPCmd command = CurrentType == BattleType.Fencing ? Cmd.PVPCmd.FriendMatchReportProcess : Cmd.PVPCmd.ReportFightProcess;
        GameNetMgr.Send((int)command, ReportMessage, Callbak_ReportProcess, canRepeated: true);

        void Callbak_ReportProcess(InteractiveData reply)
        {
            // After a failure the items stay and go out again with the next report.
            if (!reply.successful) return;
            foreach (Data.PVPItem item in sent) pending.Remove(item);
            // A reply that comes after the player has left the settlement must not start a request
            // for a result.
            if (CurrentProgress == BattleProgress.Settlement) acknowledged?.Invoke();
        }
    }

    static void HandleDefensiveReinforce() => Report(logicBattleSystem.ReportReinforcement());

    static void HandleCombatUnitDead(LogicMapObject unit)
    {
        Report(logicBattleSystem.ReportDeath(unit));
        battleUI?.OnResourcesDropChanged();
        battleUI?.OnDestructionRateChanged();
        // Only units that can hold lottery tickets, and that still have an object in the scene,
        // play the key.
        if (unit.runtimeData.maxLotteryTicket > 0 && GetMapObjectByIndex(unit.index) is { } view) PlayKeyAnimation(view.Feet);
    }

    /// <summary>One moment in each of some equal slices of the longest battle.</summary>
    static void PrepareVerifyData()
    {
        verifyTimeList.Clear();
        // The slices follow each other, so the list is sorted without sorting: the fourth time, at
        // i = 3, lies between 3 and 4 slots.
        int count = Chance.Range(FewestSamples, MostSamples + 1), slot = LogicBattleSystem.MAX_BATTLE_TIME / count;
        for (int i = 0; i < count; i++) verifyTimeList.Add(i * slot + Chance.Range(0, slot));
    }

    static void HandleVerifyData()
    {
        // Looks only at the earliest time and sends one digest per call; if several are due, the
        // others follow with later frames.
        if (!IsForReal || verifyTimeList is not [int due, ..] || due > logicBattleSystem.battleTimerMS) return;
        verifyTimeList.RemoveAt(0);
        RequestServerVerifyData();
    }

    static void RequestServerVerifyData()
    {
        // The number of the very request that carries them: the server draws the same salts from it.
        GoRandom.Random salts = GoRandom.Random.New(GameNetMgr.GameNetwork.Flow);
        Network.ProcessCheckEvent sample = new();
        // The order counts: attackers, defenders and then skills use the same random source one
        // after another, so another order would give them other salts. The base camp is left out.
        foreach (MapObject view in attackerList.Concat(defenderList))
            if (view.LogicMapObject is { Kind: not CombatUnitEnum.Basecamp } unit) sample.List.Add(battleVerify.GetItemCheck(salts, unit));
        foreach (SkillBase view in usingSkillList) sample.List.Add(battleVerify.GetItemCheck(salts, view.logicSkill));
        GameNetMgr.Send((int)Cmd.PVPCmd.ProcessCheck, sample, null, canRepeated: true);
    }
}
