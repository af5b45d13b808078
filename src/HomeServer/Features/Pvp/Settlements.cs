using static Data.Variable;

namespace Ravok.HomeServer;

/// <summary>Books a battle on both sides: trophies, gold, traps, rewards, records.</summary>
public sealed class Settlements : IBattleSettler
{
    /// <summary>What every battle does, whoever has played it. The attacker's gold and rewards are left to the caller.</summary>
    /// <param name="finishedAt">The second at which it has ended.</param>
    /// <param name="room">How much gold the attacker can take home. Nobody counts a neighbour's.</param>
    public static Data.BattleRecord Book(Player attacker, FoughtBattle battle, long finishedAt, int room = int.MaxValue)
    {
        Data.BattleRecord record = BattleRecords.Of(attacker.World, battle, finishedAt);
        Plunder.Fit(record.Plunder, (uint)room);
        Player? defender = attacker.World.Players.Find(record.Defender.UserId);
        Data.PVPUpdateTrophy trophies = record.UpdateTrophy;
        // Other battles since the match may have left them fewer than were at stake.
        trophies.AttackerUpdateTrophy = Math.Max(trophies.AttackerUpdateTrophy, -attacker.Trophies);
        trophies.DefenderUpdateTrophy = Math.Max(trophies.DefenderUpdateTrophy, -(defender?.Trophies ?? 0));
        battle.Playback.UpdateTrophy = trophies.Clone();
        attacker.Change(Pvppoints, trophies.AttackerUpdateTrophy);
        if (defender is not null) Defend(defender, battle, record);
        Loans.Spend(attacker, battle);
        BattleRecords.Add(attacker, record);
        return record;
    }

    public void Settled(Player attacker, FoughtBattle battle, Network.RequestEndFightResponse reply)
    {
        Data.BattleRecord record = Book(attacker, battle, attacker.World.Now, attacker.GoldRoom);
        reply.UpdateTrophy = record.UpdateTrophy.Clone();
        Gain(Money, (int)record.Plunder.Plunder);
        Gain(FightTicket, battle.Result.Score.lootedLotteryTicket);

        int stars = battle.Result.Stars;
        bool isRevenge = battle.Type == BattleType.Revenge;
        if (isRevenge) BattleRecords.Find(attacker, battle.Avenged)?.Revenge = true;
        else BattleAllowances.AddStars(attacker, stars);
        if (stars == 0 || isRevenge && !BattleAllowances.TakeRevengeChest(attacker)) return;
        (uint key, Data.PlunderBox chest) = BattleChests.Win(attacker, stars);
        reply.BoxMap[key] = chest.Clone();

        void Gain(Data.Variable supply, int count)
        {
            if (count == 0) return;
            attacker.Change(supply, count);
            reply.RewardData.MaterialMap[(uint)supply] = count;
        }
    }

    static void Defend(Player defender, FoughtBattle battle, Data.BattleRecord record)
    {
        defender.Change(Pvppoints, record.UpdateTrophy.DefenderUpdateTrophy);
        Dictionary<uint, uint> left = Plunder.Suffer(defender, battle.Result, record.Plunder);
        BattleRecords.Add(defender, record);
        defender.Push(Cmd.PVPCmd.PushFoughtResponse, new Network.PushFoughtResponse
        {
            Player = record.Attacker,
            UpdateTrophy = record.UpdateTrophy,
            ResourceData = { left },
            DonateSoldier = battle.Playback.Process.Any(item => item.Event == Data.PVPEventType.DefenderDonateSoldierJoin)
                ? battle.Match.DefendDonateSoldier : 0,
            PlunderMoney = record.Plunder.Plundered,
            DefenderCampGold = (uint)defender.Gold,
        });
    }
}
