/*
 * Keeps the guards of sentry towers and the charges of traps in the state that the base holds for
 * each building. Posting and withdrawing a guard both go through Post, where null empties the
 * tower. Refill gathers the traps, checks them all and then charges once, so a request is filled
 * whole or not at all.
 */
using Google.Protobuf;
using static Cmd.DefensiveCmd;

namespace Ravok.HomeServer;

/// <summary>What waits for attackers: creatures on sentry towers, and charges in traps.</summary>
sealed class DefenceGuards : IFeature
{
    public void Register(CommandTable on)
    {
        on.Ask(SentryMonsterBattle, (Player player, Network.SentryMonsterBattleEvent posted) => Post(player, posted.Coordinate, posted.SentryMonster));
        on.Ask(SentryMonsterOut, (Player player, Network.SentryMonsterOutEvent left) => Post(player, left.Coordinate, null));
        on.Ask<Network.DeployTrapEvent>(DeployTrap, Refill);
    }

    static IMessage? Post(Player player, Config.Coordinate tower, Data.SentryMonsterItem? guard)
    {
        uint cell = DefenceBoard.Number(tower);
        bool owned = guard is null || player.Monsters.TryGetValue(guard.Id, out Data.MonsterItem? kind) && kind.List.ContainsKey(guard.OnlyId);
        if (!owned || player.Base.At(cell)?.Id != DefenceBoard.SentryTower)
        {
            player.World.Fault($"Player {player.Id} has no sentry tower at {tower}, or no creature {guard} for it.");
            return null;
        }

        // A creature guards one tower at a time, so it leaves its old one first. Done after the
        // next line, this would clear the new post as well.
        if (guard is not null) player.Base.Dismiss(guard.OnlyId);
        player.Base.StateAt(cell).SentryMonster = guard;
        return null;
    }

    /// <summary>The game pays only with the answer, so it may ask twice for what it can have once: then it learns the true charges.</summary>
    static Network.DeployTrapResponse Refill(Player player, Network.DeployTrapEvent refill)
    {
        Network.DeployTrapResponse answer = new();
        // StateAt gives the live state, so the charges added at the end show in both the base and
        // the answer. A trap that isn't found, or is named twice, leaves fewer entries than were
        // asked for, and the count below turns the request down.
        foreach (Network.DeployTrapInfo asked in refill.Info)
            if (player.Base.Find(asked.OnlyId) is { } cell) answer.Build[asked.OnlyId] = player.Base.StateAt(cell);

        int most = player.World.Tables.Constant(Config.Define.Defense1014);
        bool payable = player.Material.Diamond >= refill.Diamond && refill.Spend.All(cost => player.Held(cost.Variable) >= cost.Count);
        if (!payable || answer.Build.Count != refill.Info.Count || answer.Build.Values.Any(trap => trap.Count >= most))
        {
            answer.Code = Network.DeployTrapResponse.Types.Code.Retry;
            return answer;
        }

        // Costs are added up by material: traps at 50, 50 and 30 of the same one make a single
        // article of 130. A trap without a cost adds nothing.
        IEnumerable<Article> price =
            from trap in answer.Build.Values
            let charge = player.World.Tables.Need<TrapTableData>((int)trap.BuildingId).resetCost
            where charge is not null
            group charge.count by charge.id into material
            select new Article(material.Key, material.Sum());
        player.Charge(price, refill.Spend, refill.Diamond);
        foreach (Data.Building trap in answer.Build.Values) trap.Count++;
        return answer;
    }
}
