using System.Numerics;

namespace Ravok.Rules;

/// <summary>Fights whole battles without a scene, one after the other, on whichever thread calls it. Keep it: its second battle needs no new memory.</summary>
public sealed class OffstageBattle(DesignTables tables)
{
    public LogicBattleSystem Logic { get; } = new(tables);

    /// <summary>Told after each step, while its frame, bullets and skills are still there: the moment for <see cref="LogicBattleSystem.StateHash"/>.</summary>
    public Action<BattleOutputDataPerFrame>? Stepped { get; set; }

    public BattleResult Replay(Data.BattlePlayback playback) => Replay(BattleSetup.Of(playback), playback.Process);

    /// <summary>Fights what a game has reported, to the battle's end. Soldiers that the army hasn't got, or that stand off the board, stay away.</summary>
    public BattleResult Replay(BattleSetup setup, IEnumerable<Data.PVPItem> process)
    {
        StoredBase defence = Begin(setup);
        List<CombatUnitItemData> cards = Logic.InputData.attackerArmy;
        int[] soldiersLeft = [.. cards.Select(card => tables.Get<MonsterTableData>(card.monsterId)?.soldierNumber ?? 0)];
        Logic.Replay(process.Where(item => item.Event >= Data.PVPEventType.AttackerQuit || IsFair(item.Process)));
        while (Step()) { }
        return Result();

        // A soldier stands beside the place where its card was put down, so it may be a cell further than a card may.
        bool IsFair(Data.PVPObjectData? soldier) =>
            soldier is not null && soldier.Index < cards.Count && soldier.Id == cards[(int)soldier.Index].monsterId
            && PositionText.Read(soldier.Position) is { } place
            && LogicBattleSystem.GetThePointByCalculatePosition(place).Surrounded8AndSelfList.Exists(defence.CanDeploy)
            && soldiersLeft[soldier.Index]-- > 0;
    }

    /// <summary>Fights as a player would who puts the cards down like this, and writes his reports. Cards that a game would refuse stay in the hand.</summary>
    public BattleResult Play(BattleSetup setup, IEnumerable<Deployment> plan)
    {
        StoredBase defence = Begin(setup);
        Queue<Deployment> ahead = new(plan.Where(card => defence.CanDeploy(card.Place)).DistinctBy(card => card.Card).OrderBy(card => card.Time));
        List<Data.PVPItem> process = [];
        Logic.Event_OnCombatUnitDestoryed += ReportDeath;
        Logic.Event_OnDefensiveReinforceAppear += ReportReinforcement;
        try
        {
            do
            {
                while (ahead.TryPeek(out Deployment next) && next.Time <= Logic.battleTimerMS)
                {
                    Vector2 place = LogicBattleSystem.ConvertCalculatePositionToActualPosition(ahead.Dequeue().Place);
                    process.AddRange(Logic.Deploy(next.Card, new Vector3(place, 0), setup.ArmyIndex));
                }
            }
            while (Step());
        }
        finally
        {
            Logic.Event_OnCombatUnitDestoryed -= ReportDeath;
            Logic.Event_OnDefensiveReinforceAppear -= ReportReinforcement;
        }

        for (int i = 0; i < process.Count; i++) process[i].Flow = (uint)i + 1;
        return Result() with { Process = process };

        void ReportDeath(LogicMapObject unit) => process.Add(Logic.ReportDeath(unit));

        void ReportReinforcement() => process.Add(Logic.ReportReinforcement());
    }

    StoredBase Begin(BattleSetup setup)
    {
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
