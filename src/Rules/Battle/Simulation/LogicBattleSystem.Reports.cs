using System.Numerics;
using static Data.PVPEventType;

namespace Ravok.Rules;

// Between the battle and its records. Scene, replay and server all go through here, which is why they fight the same battle.
public sealed partial class LogicBattleSystem
{
    /// <summary>Recorded deployments and surrenders that are yet to come, by their time.</summary>
    readonly Queue<Data.PVPItem> recorded = new();

    /// <summary>Ends whatever was before and puts a base on the field. Its units are in the input's list, in the order of its defenders.</summary>
    /// <param name="gold">What can be taken from each building, by its own id.</param>
    /// <param name="lotteryBuild">The own id of the building that holds a raffle ticket; 0 for none.</param>
    public void SetUp(BattleInputData input, StoredBase defence, IDictionary<uint, uint> gold, int lotteryBuild)
    {
        Clear();
        foreach (StoredObject stored in defence.Defenders)
        {
            LogicMapObject unit = GetOneLogicMapObject(stored, attacker: false);
            BattleUnitRuntimeData state = unit.runtimeData;
            if (lotteryBuild != 0 && stored.OnlyId == lotteryBuild) state.maxLotteryTicket = state.remainLotteryTicket = 1;
            if (gold.TryGetValue((uint)stored.OnlyId, out uint amount)) state.maxGold = state.remainGold = (int)amount;
            input.defensiveList.Add(unit);
        }

        SetInputData(input);
    }

    /// <summary>How the soldiers of a card are reported.</summary>
    public static Data.PVPEventType JoinOf(CombatUnitItemData card) =>
        card.unitType == CombatUnitType.Creature ? AttackerArmyJoin : AttackerDonateSoldierJoin;

    /// <summary>Puts a card of the army down at a place of the scene. Its soldiers enter with the next step.</summary>
    /// <returns>An item for each soldier, still without its number.</returns>
    public List<Data.PVPItem> Deploy(int card, Vector3 position, int battleArrayIndex)
    {
        CombatUnitItemData item = InputData.attackerArmy[card];
        List<Data.PVPItem> reports = [];
        foreach (Vector3 place in GetTheCombatUnitPosition(item.monsterId, position))
        {
            Data.PVPItem report = Report(JoinOf(item));
            report.Process = new Data.PVPObjectData
            {
                Id = (uint)item.monsterId,
                Position = PositionText.Write(ConvertActualPositionToCalculatePosition(BattleMath.Flat(place))),
                Index = (uint)card,
                BattleArrayIndex = (uint)battleArrayIndex,
            };
            Queue(report);
            reports.Add(report);
        }

        return reports;
    }

    /// <summary>The battle ends with the next step.</summary>
    public Data.PVPItem Surrender()
    {
        Data.PVPItem report = Report(AttackerQuit);
        Queue(report);
        return report;
    }

    /// <summary>After the set-up: lets the deployments and the surrender of a record happen again, each at its time.</summary>
    public void Replay(IEnumerable<Data.PVPItem> process)
    {
        recorded.Clear();
        foreach (Data.PVPItem item in process.Where(item => item.Event <= AttackerQuit).OrderBy(item => item.Time)) recorded.Enqueue(item);
    }

    /// <summary>Lets one item of a record happen again, now.</summary>
    /// <returns>The item as this battle would report it, still without its number.</returns>
    public Data.PVPItem Repeat(Data.PVPItem item)
    {
        Data.PVPItem report = Report(item.Event);
        report.Process = item.Process?.Clone();
        Queue(report);
        return report;
    }

    /// <summary>The item that tells of a death, still without its number.</summary>
    public Data.PVPItem ReportDeath(LogicMapObject unit)
    {
        if (unit.Kind != CombatUnitEnum.Trap) return Report(unit.Kind == CombatUnitEnum.Hero && !unit.runtimeData.isSummons ? MonsterDestroy : ItemDestroy);
        Data.PVPItem report = Report(TrapTrigger);
        report.Process = new Data.PVPObjectData { OnlyId = (uint)unit.onlyId };
        return report;
    }

    /// <summary>The item that tells of the defender's reinforcement, still without its number.</summary>
    public Data.PVPItem ReportReinforcement()
    {
        Data.PVPItem report = Report(DefenderDonateSoldierJoin);
        report.LotteryCount = 0;
        report.Process = new Data.PVPObjectData { Id = (uint)InputData.defensiveReinforce };
        return report;
    }

    Data.PVPItem Report(Data.PVPEventType what)
    {
        Data.PVPItem report = new()
        {
            Time = (uint)battleTimerMS,
            Event = what,
            DestructionRate = OutputData.destructRate,
            Stars = (uint)OutputData.StarRating,
            LotteryCount = (uint)OutputData.lootedLotteryTicket,
        };
        foreach ((int building, int gold) in GetPlunderedMaterial()) report.PlunderMaterial[(uint)building] = (uint)gold;
        return report;
    }

    /// <summary>Soldiers are made only when they are due, as in the live battle: those that skills call in between take indices too.</summary>
    void QueueRecordedInput()
    {
        while (recorded.TryPeek(out Data.PVPItem? item) && item.Time <= battleTimerMS)
            if (recorded.Dequeue().Time == battleTimerMS) Queue(item);
    }

    /// <summary>Even a live soldier stands where its report says, rounded as that is. An item that makes no sense is passed over.</summary>
    void Queue(Data.PVPItem item)
    {
        BattleInputDataPerFrame frame = new() { time = item.Time, isEnd = item.Event == AttackerQuit };
        if (!frame.isEnd)
        {
            if (item.Process is not { } soldier || PositionText.Read(soldier.Position) is not { } place) return;
            if (Tables.Get<MonsterTableData>((int)soldier.Id) is null) return;
            LogicMapObject unit = GetOneLogicMapObject((int)soldier.Id, attacker: true);
            (unit.runtimeData.calculatePos, unit.runtimeData.attackIndex) = (place, (int)soldier.Index);
            frame.addAttack.Add(unit);
        }

        AddInputDataPerFrame(frame);
    }
}
