using Ravok.Engine;
using Ravok.Game;
using Ravok.HomeServer;
using Ravok.Rules;

namespace Ravok.GameTests;

// He fights battles through the real scene, and watches them again.
sealed partial class RandomVillager
{
    public World World => server.World;

    /// <summary>Returns when the base is in view and the cards are on the bar.</summary>
    public StagedBattle Attack(int baseLevel, int armyLevel, int seed)
    {
        StagedBattle battle = new(World, baseLevel, armyLevel, seed);
        Until(() => StagedBattle.IsShown);
        battle.DealCards();
        return battle;
    }

    /// <summary>Lets the battle in view run to its result.</summary>
    /// <param name="frame">Does what a frame does and says how long it is.</param>
    public void FightOut(Func<float> frame)
    {
        while (BattleSystem.CurrentProgress is BattleProgress.Reconnoiter or BattleProgress.Battle) Step(frame());
        Until(() => BattleSystem.CurrentProgress == BattleProgress.Completed);
    }

    /// <summary>One battle live, on the server and as a replay, at changing speeds and uneven frames; each fifth is given up. Differences are faults.</summary>
    public void FightThreeTimes(int seed)
    {
        Random luck = new(seed);
        int level = luck.Next(4, 37), tickets = PlayerModel.GameData.FightTicket;
        long giveUp = seed % 5 == 0 ? luck.Next(2000, 15_000) : long.MaxValue;
        StagedBattle battle = Attack(level, level + luck.Next(-2, 5), seed);
        FightOut(() =>
        {
            battle.PlayDueCards();
            if (BattleSystem.logicBattleSystem.battleTimerMS >= giveUp) BattleSystem.EndTheBattle();
            return UnevenFrame();
        });
        // He may have got more: a task that the battle has finished can pay tickets too.
        if (PlayerModel.GameData.FightTicket - tickets < BattleSystem.logicBattleSystem.OutputData.lootedLotteryTicket)
            Complain($"Battle {seed}: the server has paid {PlayerModel.GameData.FightTicket - tickets} tickets");
        // A replay has no ticket, and must go the same way without it.
        BattleSystem.logicBattleSystem.OutputData.lootedLotteryTicket = 0;
        var live = Outcome();
        CheckViews(seed);

        Data.BattlePlayback playback = StagedBattle.LastPlayback(World);
        BattleResult offstage = new OffstageBattle(World.Tables).Replay(playback);
        StagedBattle.Watch(playback);
        Until(() => StagedBattle.IsShown);
        FightOut(UnevenFrame);
        var settled = (offstage.Hash, offstage.Stars, offstage.Score.lootedGold, (long)offstage.Time);
        if (live != settled || live != Outcome()) Complain($"Battle {seed}: live {live}, on the server {settled}, replayed {Outcome()}");

        float UnevenFrame()
        {
            if (luck.Next(12) == 0) BattleSystem.ModifyBattleTimescale();
            return luck.Next(40) == 0 ? 1.5f : 0.004f + 0.2f * luck.NextSingle();
        }

        static (ulong, int, int, long) Outcome()
        {
            LogicBattleSystem logic = BattleSystem.logicBattleSystem;
            return (logic.StateHash(), logic.OutputData.StarRating, logic.OutputData.lootedGold, logic.battleTimerMS);
        }
    }

    /// <summary>Whoever lives is seen, and nobody else.</summary>
    void CheckViews(int seed)
    {
        LogicBattleSystem logic = BattleSystem.logicBattleSystem;
        HashSet<LogicMapObject> odd = [.. logic.Attackers.Concat(logic.Defenders).Where(unit => !unit.IsDead)];
        odd.SymmetricExceptWith(BattleSystem.UnitViews.Select(view => view.LogicMapObject!));
        odd.RemoveWhere(unit => unit is { Kind: CombatUnitEnum.Trap, IsDead: false, runtimeData.releasedSkill: true });
        if (odd.Count > 0) Complain($"Battle {seed}: view and simulation differ in {string.Join(", ", odd.Select(unit => unit.name))}");
        if (Clock.TimeScale != 1) Complain($"Battle {seed} has left the speed at {Clock.TimeScale}");
    }
}
