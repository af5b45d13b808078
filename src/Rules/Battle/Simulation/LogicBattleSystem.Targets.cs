using System.Numerics;
using System.Runtime.InteropServices;

namespace Ravok.Rules;

// Who attacks whom. Every order here is total, so the same battle always picks the same targets.
public sealed partial class LogicBattleSystem
{
    const int MostCandidates = 3, NearCells = 10;
    const double TooDear = 1_000_000;

    /// <summary>The order in which it lists its entries decides who plans first, and so who gets which draw.</summary>
    readonly Dictionary<LogicMapObject, LogicOnceAttackRelate> onceAttackRelateDic = [];

    readonly BattlePool<LogicOnceAttackRelate> onceAttackPool = new(() => new LogicOnceAttackRelate());
    readonly List<LogicMapObject> targetList = [], victimList = [];
    readonly List<LogicOnceAttackRelate> tempAttackRelateList = [];
    readonly List<Rank> ranks = [];
    readonly List<Node> chosenPath = [];

    /// <summary>Ranges are in cells: the largest to the victim's edge, the least to its middle.</summary>
    public static bool IsInAttackRange(double maxRange, double minRange, Vector2 attackerPos, double victimVolume, Vector2 victimPos)
    {
        double distance = BattleMath.Distance(attackerPos, victimPos);
        return distance <= (maxRange + victimVolume) * gridWidth && minRange * gridWidth <= distance;
    }

    public static bool IsPriorityTarget(int attackerPriority, int victimType) => (victimType & ~attackerPriority) == 0;

    /// <summary>The other side's units in range, traps left out. The list is good until the next search.</summary>
    /// <param name="offensive">An attacker is looking.</param>
    public List<LogicMapObject> GetEnemyUnitWithinRange(Vector2 position, double maxRange, double minRange, bool offensive)
    {
        targetList.Clear();
        foreach (LogicMapObject unit in CollectionsMarshal.AsSpan(offensive ? activeDefenderList : activeAttackerList))
        {
            if (unit.Kind == CombatUnitEnum.Trap) continue;
            if (IsInAttackRange(maxRange, minRange, position, unit.staticData.volumeRadius, unit.runtimeData.calculatePos)) targetList.Add(unit);
        }

        return targetList;
    }

    /// <summary>The same, nearest first.</summary>
    public List<LogicMapObject> GetEnemyUnitWithinRange_Sort(Vector2 position, double maxRange, double minRange, bool offensive)
    {
        ranks.Clear();
        foreach (LogicMapObject unit in GetEnemyUnitWithinRange(position, maxRange, minRange, offensive)) ranks.Add(new Rank(0, unit, position));
        return Best(ranks.Count);
    }

    public LogicMapObject? GetTargetForTowerDefender(LogicMapObject defender) =>
        NearestPreferred(defender, defender.staticData.maxAttackDistance, defender.staticData.minAttackDistance);

    public LogicMapObject? GetTargetForMonsterDefender(LogicMapObject defender) => NearestPreferred(defender, defender.staticData.viewRadius, 0);

    /// <summary>The best target of an attacking creature, or a wall on the way to it, and the points to walk. They are good until the next search.</summary>
    public (LogicMapObject? Target, List<Vector2> Path) GetTargetForAttacker(LogicMapObject attacker)
    {
        ScreeningTarget(attacker);
        (LogicMapObject? target, List<Node> nodes) = ChoiceTheTarget(attacker);
        positionList.Clear();
        return (target is null || nodes.Count == 0 ? target : ShapePath(attacker, target, nodes, endAtWall: true), positionList);
    }

    /// <summary>Drops the other targets of a shot that are no longer fit, and fills their places.</summary>
    public void CorrectTheTarget(LogicMapObject attacker)
    {
        LogicOnceAttackRelate relate = onceAttackRelateDic[attacker];
        (List<LogicMapObject> others, BattleUnitStaticData unit) = (relate.secondaryTagret, attacker.staticData);
        for (int i = others.Count - 1; i >= 0; i--)
            if (others[i].IsDead || others[i] == relate.mainTarget || !attacker.Reaches(others[i])) others.RemoveAt(i);
        if (others.Count >= unit.attackTarget - 1) return;

        Vector2 position = attacker.runtimeData.calculatePos;
        ranks.Clear();
        foreach (LogicMapObject enemy in GetEnemyUnitWithinRange(position, unit.maxAttackDistance, unit.minAttackDistance, attacker.IsAttack))
            if (enemy != relate.mainTarget && !others.Contains(enemy))
                ranks.Add(new Rank(Prefers(attacker, enemy) ? 0 : (int)enemy.Kind, enemy, position));
        others.AddRange(Best(unit.attackTarget - 1 - others.Count));
    }

    /// <summary>Only the main target changes: path and other targets stay.</summary>
    public LogicOnceAttackRelate RecordMainAttackRelate(LogicMapObject attacker, LogicMapObject? target)
    {
        if (!onceAttackRelateDic.TryGetValue(attacker, out LogicOnceAttackRelate? relate)) onceAttackRelateDic.Add(attacker, relate = onceAttackPool.Take());
        (relate.attacker, relate.mainTarget) = (attacker, target);
        return relate;
    }

    public void RemoveMainAttackRelate(LogicMapObject unit)
    {
        if (!onceAttackRelateDic.Remove(unit, out LogicOnceAttackRelate? relate)) return;
        relate.Clear();
        onceAttackPool.Return(relate);
    }

    public LogicOnceAttackRelate? GetOnceAttackRelateByAttacker(LogicMapObject attacker) => onceAttackRelateDic.GetValueOrDefault(attacker);

    /// <summary>All who are after the victim. The list is good until the next call.</summary>
    public List<LogicOnceAttackRelate> GetLogicAttackRelateByVictim(LogicMapObject victim)
    {
        tempAttackRelateList.Clear();
        foreach (LogicOnceAttackRelate relate in onceAttackRelateDic.Values)
            if (relate.mainTarget == victim) tempAttackRelateList.Add(relate);
        return tempAttackRelateList;
    }

    /// <summary>A search whose result can be struck one by one: a blow may set off a skill that searches at once.</summary>
    internal List<LogicMapObject> GetVictims(Vector2 position, double maxRange, double minRange, bool offensive)
    {
        victimList.Clear();
        victimList.AddRange(GetEnemyUnitWithinRange(position, maxRange, minRange, offensive));
        return victimList;
    }

    static bool Prefers(LogicMapObject unit, LogicMapObject target) => IsPriorityTarget(unit.staticData.attackPriority, (int)target.Kind);

    LogicMapObject? NearestPreferred(LogicMapObject defender, double maxRange, double minRange)
    {
        Vector2 position = defender.runtimeData.calculatePos;
        ranks.Clear();
        foreach (LogicMapObject enemy in GetEnemyUnitWithinRange(position, maxRange, minRange, offensive: false))
            ranks.Add(new Rank(Prefers(defender, enemy) ? 0 : 1, enemy, position));
        return ranks.Count == 0 ? null : Best(1)[0];
    }

    /// <summary>The nearest few of the best class that there is: preferred and near, preferred, near, the rest.</summary>
    void ScreeningTarget(LogicMapObject attacker)
    {
        Vector2 position = attacker.runtimeData.calculatePos;
        int bestClass = int.MaxValue;
        ranks.Clear();
        foreach (LogicMapObject unit in CollectionsMarshal.AsSpan(activeDefenderList))
        {
            if (unit.Kind is CombatUnitEnum.Trap or CombatUnitEnum.Wall) continue;
            bool near = IsInAttackRange(NearCells, 0, position, unit.staticData.volumeRadius, unit.runtimeData.calculatePos);
            int itsClass = (Prefers(attacker, unit) ? 0 : 2) + (near ? 0 : 1);
            if (itsClass > bestClass) continue;
            if (itsClass < bestClass) ranks.Clear();
            bestClass = itsClass;
            ranks.Add(new Rank(0, unit, position));
        }

        Best(MostCandidates);
    }

    /// <summary>The first candidate in reach, else the cheapest to walk to. One without a path costs nothing, and is attacked from where the unit is.</summary>
    (LogicMapObject? Target, List<Node> Nodes) ChoiceTheTarget(LogicMapObject attacker)
    {
        chosenPath.Clear();
        foreach (LogicMapObject candidate in targetList)
            if (attacker.Reaches(candidate)) return (candidate, chosenPath);

        (LogicMapObject? choice, double least) = (null, TooDear);
        foreach (LogicMapObject candidate in targetList)
        {
            (List<Node> nodes, double cost) = GetTheTargetPath(attacker, candidate);
            if (cost >= least) continue;
            (choice, least) = (candidate, cost);
            chosenPath.Clear();
            chosenPath.AddRange(nodes);
        }

        return (choice, chosenPath);
    }

    /// <summary>Fills the list of targets with the first so many of the ranked units.</summary>
    List<LogicMapObject> Best(int count)
    {
        Span<Rank> rest = CollectionsMarshal.AsSpan(ranks);
        targetList.Clear();
        for (; targetList.Count < count && !rest.IsEmpty; rest = rest[1..])
        {
            int best = 0;
            for (int i = 1; i < rest.Length; i++)
                if (rest[i].IsBefore(rest[best])) best = i;
            targetList.Add(rest[best].Unit);
            rest[best] = rest[0];
        }

        return targetList;
    }

    void ClearOnceAttackRelate()
    {
        foreach (LogicMapObject unit in onceAttackRelateDic.Keys) RemoveMainAttackRelate(unit);
        onceAttackRelateDic.Clear();
    }

    /// <summary>A unit's place among candidates: by group, then by distance in thousandths, then by index.</summary>
    readonly struct Rank(int group, LogicMapObject unit, Vector2 from)
    {
        readonly long order = ((long)group << 32) + (int)(1000 * Math.Sqrt(BattleMath.SquaredLength(unit.runtimeData.calculatePos - from)));

        public LogicMapObject Unit { get; } = unit;

        public bool IsBefore(in Rank other) => order != other.order ? order < other.order : Unit.index < other.Unit.index;
    }
}
