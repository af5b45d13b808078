using System.Numerics;

namespace Ravok.Rules;

/// <summary>Fights whole battles without a scene, one after the other, on whichever thread calls it. Keep it: its second battle needs no new memory.</summary>
public sealed class OffstageBattle(DesignTables tables)
{
    /// <summary>What a game would have reported of the battle so far.</summary>
    readonly List<Data.PVPItem> told = [];

    public LogicBattleSystem Logic { get; } = new(tables);

    /// <summary>Told after each step, while its frame, bullets and skills are still there: the moment for <see cref="LogicBattleSystem.StateHash"/>.</summary>
    public Action<BattleOutputDataPerFrame>? Stepped { get; set; }

    public BattleResult Replay(Data.BattlePlayback playback) => Replay(BattleSetup.Of(playback), playback.Process);

    /// <summary>Fights what a game has reported, to the battle's end. Soldiers whom no game would have let in stay away.</summary>
    public BattleResult Replay(BattleSetup setup, IEnumerable<Data.PVPItem> process)
    {
        DeploymentRules rules = new(tables, Begin(setup), Logic.InputData.attackerArmy, setup.ArmyIndex);
        Queue<Data.PVPItem> ahead = new(process.Where(item => item.Event <= Data.PVPEventType.AttackerQuit));
        int refused = 0;
        do
        {
            while (ahead.TryPeek(out Data.PVPItem? next) && next.Time <= Logic.battleTimerMS)
            {
                ahead.Dequeue();
                bool inTime = next.Time == Logic.battleTimerMS;
                if (next.Event == Data.PVPEventType.AttackerQuit ? inTime : inTime && rules.Allow(next)) told.Add(Logic.Repeat(next));
                else refused++;
            }
        }
        while (Step());

        refused += ahead.Count(item => item.Event != Data.PVPEventType.AttackerQuit);
        return Result() with { Refused = refused };
    }

    /// <summary>The same, with this battle's own reports in place of the game's: what a player is paid for, and what others get to see.</summary>
    public BattleResult Judge(BattleSetup setup, IEnumerable<Data.PVPItem> process) => WithReports(() => Replay(setup, process));

    /// <summary>Fights as a player would who puts the cards down like this, and writes his reports. Cards that a game would refuse stay in the hand.</summary>
    public BattleResult Play(BattleSetup setup, IEnumerable<Deployment> plan) => WithReports(() =>
    {
        StoredBase defence = Begin(setup);
        Queue<Deployment> ahead = new(plan.Where(card => defence.CanDeploy(card.Place)).DistinctBy(card => card.Card).OrderBy(card => card.Time));
        do
        {
            while (ahead.TryPeek(out Deployment next) && next.Time <= Logic.battleTimerMS)
            {
                Vector2 place = LogicBattleSystem.ConvertCalculatePositionToActualPosition(ahead.Dequeue().Place);
                told.AddRange(Logic.Deploy(next.Card, new Vector3(place, 0), setup.ArmyIndex));
            }
        }
        while (Step());

        return Result();
    });

    BattleResult WithReports(Func<BattleResult> fight)
    {
        Logic.Event_OnCombatUnitDestoryed += ReportDeath;
        Logic.Event_OnDefensiveReinforceAppear += ReportReinforcement;
        try
        {
            BattleResult result = fight();
            for (int i = 0; i < told.Count; i++) told[i].Flow = (uint)i + 1;
            return result with { Process = [.. told] };
        }
        finally
        {
            Logic.Event_OnCombatUnitDestoryed -= ReportDeath;
            Logic.Event_OnDefensiveReinforceAppear -= ReportReinforcement;
        }

        void ReportDeath(LogicMapObject unit) => told.Add(Logic.ReportDeath(unit));

        void ReportReinforcement() => told.Add(Logic.ReportReinforcement());
    }

    StoredBase Begin(BattleSetup setup)
    {
        told.Clear();
        StoredBase defence = new(tables, setup.Defence);
        BattleInputData input = new() { defensiveReinforce = setup.DefenderReinforce };
        input.attackerArmy.AddRange(setup.Cards());
        Logic.SetUp(input, defence, setup.Gold, setup.LotteryBuild);
        Logic.StartCompute();
        return defence;
    }

    bool Step()
    {
        bool goesOn = Logic.Step();
        BattleOutputDataPerFrame frame = Logic.battleFrameQueue.Dequeue();
        Stepped?.Invoke(frame);
        Logic.RecycleBattleFrameData(frame);
        for (int i = Logic.Bullets.Count - 1; i >= 0; i--)
            if (!Logic.Bullets[i].isAlive) Logic.RecycleLogicBullet(Logic.Bullets[i]);
        for (int i = Logic.Skills.Count - 1; i >= 0; i--)
            if (!Logic.Skills[i].isAlive) Logic.RecycleLogicSkill(Logic.Skills[i]);
        return goesOn;
    }

    BattleResult Result() => new(
        Logic.OutputData, (int)Logic.battleTimerMS, Logic.GetPlunderedMaterial(),
        [.. Logic.Defenders.Where(unit => unit is { Kind: CombatUnitEnum.Trap, IsDead: true }).Select(trap => trap.onlyId)], Logic.StateHash());
}
