/*
 * Merges, strengthens and collects creatures by random steps, and provides what these steps cost.
 * GiveCreatures and FundCreatures change the game's own state and send the server a debug message
 * with the same change, so that both sides keep the same count; the operations call them before
 * the request that uses the goods up. Answers that come by callback are waited for with Until
 * before an operation returns. SeeCreatures then writes the collection and the raffle counters
 * down as named values.
 */
using Ravok.Game;
using Ravok.Rules;
using static Data.Variable;

namespace Ravok.GameTests;

sealed partial class RandomVillager
{
    static IEnumerable<MyMonsterData> CreatureLevels => MyMonsterModel.allMonsterDic.Values.SelectMany(levels => levels);

    [Operation(5)]
    string MergeCreatures()
    {
        // One draw in three merges everything at once, if the game allows it; otherwise a single
        // level with enough creatures and a rule for merging is picked.
        if (chance.Next(3) == 0 && MyMonsterModel.CheckCanFiveMerge())
        {
            MyMonsterModel.DisposableMonster();
            CloseWindows();
            return "merge all creatures";
        }

        List<MyMonsterData> ready = [.. CreatureLevels.Where(level => level.monsterList.Count >= MergeRules.NeedCount && level.HasMergeRule)];
        if (ready.Count == 0) return "no creatures to merge";
        MyMonsterModel.MergeMonster(ready[chance.Next(ready.Count)]);
        return "merge creatures";
    }

    [Operation(1)]
    string BreakThrough()
    {
        IReadOnlyList<MonsterBreakthroughTableData> rows = TableDataMgr.Tables.All<MonsterBreakthroughTableData>();
        MonsterBreakthroughTableData row = rows[chance.Next(rows.Count)];
        // Gives 3 to 7 creatures, as the upper limit is excluded, and then lets 0.2 to 7.8 seconds
        // go by.
        GiveCreatures(row.id, chance.Next(3, 8));
        Pass(chance.Next(1, 40) * 0.2f);
        // Those he had before count too: with 8 needed, 3 new ones are enough if 5 were there.
        if (MyMonsterModel.GetDesignatedIDMonster(row.id)!.monsterList.Count < row.needCreatureNumber) return "too few to break through";
        foreach (Article cost in row.consumeResource) FundCreatures((Data.Variable)cost.id, cost.count);
        MyMonsterModel.Server_RequestBreakThroughMonster(row.id, "");
        return "break through";
    }

    [Operation(3)]
    string DrawInRaffle()
    {
        if (RaffleModel.activityRaffleConfigs is not { Count: > 0 } raffles) return "no raffle yet";
        RaffleModel.selectedRaffleCfg = raffles[chance.Next(raffles.Count)];
        // The order of these matters, as ten reads free: a free draw is never one of ten, and only
        // a paid one gets tickets first.
        bool free = RaffleModel.CanFreeDraw(true), ten = !free && chance.Next(2) == 0, won = false;
        if (!free) FundCreatures(LotteryTicket, ten ? RaffleModel.DrawX10Cost : RaffleModel.DrawX1Cost);
        if (free) RaffleModel.SendRaffleDrawFreeReq(_ => won = true);
        else if (ten) RaffleModel.SendRaffleDrawX10Req(_ => won = true);
        else RaffleModel.SendRaffleDrawX1Req(_ => won = true);
        Until(() => won);
        return free ? "draw for free" : ten ? "draw ten" : "draw one";
    }

    [Operation(1)]
    string Recruit()
    {
        // One flag serves two waits. The first answer sets it to true, and the answer to the draw
        // sets it back to false, which the second wait looks for.
        bool answered = false;
        RecruitmentSystemModel.RequestGetRecruitData(() => answered = true);
        Until(() => answered);
        // A stage from 1 to HighestRate is chosen only when recruiting has not started.
        if (RecruitmentSystemModel.RecruitmentNotStarted) RecruitmentSystemModel.RequestStageChange(chance.Next(RecruitRules.HighestRate) + 1);
        int cost = RecruitmentSystemModel.NextDrawCost;
        FundCreatures(Diamond, cost);
        RecruitmentSystemModel.ReqeustRecruitment(false, cost, _ => answered = false);
        Until(() => !answered);
        return "recruit";
    }

    public void GiveCreatures(int id, int count)
    {
        Network.AddMonsterEvent added = new();
        // Each creature enters the game before its part of the message is made from it. With a
        // count of 0, which March may ask for, an empty message goes out.
        for (int i = 0; i < count; i++)
            added.Add.Add(new Data.AddSingleMonster { Monster = ComUtil.ConverMapObjectToSingleMonster(MapMgr.AddMonster(default, id, default)) });
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.AddMonster, added);
    }

    public void FundCreatures(Data.Variable supply, int count)
    {
        // The message holds amounts without a sign, and the field tells the direction: 50 goes out
        // as Add 50, -50 as Deduct 50. The game's own stock takes the signed count.
        Data.Material change = ComUtil.ConvertArticleToMaterial((int)supply, Math.Abs(count));
        Network.DebugUpdateMaterialEvent gift = count > 0 ? new() { Add = change } : new() { Deduct = change };
        GameNetMgr.Send((int)Cmd.GameSerCmd.DebugUpdateMaterial, gift, null, canRepeated: true);
        ComUtil.ModifySupplies(supply, count, false);
        Settle();
    }

    [Sight]
    void SeeCreatures(Dictionary<string, Value> seen)
    {
        Settle();
        seen["creatures"] = MyMonsterModel.monsterCount;
        seen["creature power"] = MyMonsterModel.monsterPower;
        foreach (MyMonsterData level in CreatureLevels) seen[$"collected {level.monsterTbData.id}"] = level.monsterList.Count;
        // Raffles without any draw so far are left out.
        foreach (RaffleConfigData raffle in RaffleModel.activityRaffleConfigs)
            if (RaffleModel.CountersOf(raffle) is { Num: > 0 } counters)
                seen[$"raffle {raffle.raffleHeroType}"] = new($"{counters.Num} drawn, legend in {counters.BaseNum}");
    }
}
