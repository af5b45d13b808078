namespace Ravok.Rules;

// How units are made, enter the field and change sides.
public sealed partial class LogicBattleSystem
{
    public const int ATTACKER_INDEX_OFFSET = 1_000_000;

    readonly BattlePool<LogicMapObject> logicMapObjectPool;
    readonly Dictionary<int, LogicMapObject> attackerDic = [], defenderDic = [];

    /// <summary>All who ever entered, and those on the field: attackers by their index, defenders as they came.</summary>
    readonly List<LogicMapObject> attackerList = [], activeAttackerList = [], defenderList = [], activeDefenderList = [];

    int attackerIndex, defenderIndex;

    /// <summary>All who have entered for the attacker, the dead too.</summary>
    public IReadOnlyList<LogicMapObject> Attackers => attackerList;

    /// <summary>All who have entered for the defender, the dead too.</summary>
    public IReadOnlyList<LogicMapObject> Defenders => defenderList;

    /// <summary>A new unit with the next index of its side. It is not on the field yet.</summary>
    public LogicMapObject GetOneLogicMapObject(int id, bool attacker)
    {
        LogicMapObject unit = logicMapObjectPool.Take();
        if (Tables.Get<MapObjectTableData>(id) is { } thing) unit.SetLogicMapObjectData(thing);
        if (Tables.Get<MonsterTableData>(id) is { } monster) unit.SetLogicMapObjectData(monster);
        if (Tables.Get<TowerTableData>(id) is { } tower) unit.SetLogicMapObjectData(tower);
        if (Tables.Get<TrapTableData>(id) is { } trap) unit.SetLogicMapObjectData(trap);
        if (Tables.Get<HouseTableData>(id) is { } house) unit.SetLogicMapObjectData(house);
        unit.runtimeData.hp = unit.staticData.maxHP;
        unit.index = attacker ? attackerIndex++ : defenderIndex++;
        unit.name = $"{unit.id}_{unit.index}";
        return unit;
    }

    public LogicMapObject GetOneLogicMapObject(StoredObject mapObject, bool attacker)
    {
        LogicMapObject unit = GetOneLogicMapObject(mapObject.Id, attacker);
        unit.onlyId = mapObject.OnlyId;
        unit.runtimeData.sentinelCreatureId = mapObject.SentryCreature;
        unit.runtimeData.bottomGrid = mapObject.Cell;
        unit.runtimeData.calculatePos = mapObject.Middle;
        return unit;
    }

    public LogicMapObject GetLogicMapobject(int index) => (index < ATTACKER_INDEX_OFFSET ? defenderDic : attackerDic)[index];

    /// <param name="newCombatUnit">False for one that comes back to life.</param>
    /// <param name="addMapObject">The scene is to show it.</param>
    public void AddCombatUnit(LogicMapObject unit, bool newCombatUnit, bool addMapObject)
    {
        if (unit.IsAttack) AddAttacker(unit, newCombatUnit, addMapObject);
        else AddDefender(unit, newCombatUnit, addMapObject);
    }

    /// <summary>A defender that is won over stays unseen by its old side, and keeps no attack alive.</summary>
    public void SquadChange(LogicMapObject unit)
    {
        int oldIndex = unit.index;
        (unit.IsAttack ? activeAttackerList : activeDefenderList).Remove(unit);
        (unit.IsAttack ? attackerList : defenderList).Remove(unit);
        (unit.IsAttack ? attackerDic : defenderDic).Remove(oldIndex);
        unit.index = unit.IsAttack ? defenderIndex++ : attackerIndex++;
        if (unit.IsAttack) EnrolAttacker(unit);
        else AddDefender(unit, newCombatUnit: true, addMapObject: false);

        RemoveMainAttackRelate(unit);
        SwitchStatus(unit, StatusName.Idle);
        currentFrameOutputData.squadChangedUnits.TryAdd(unit, oldIndex);
    }

    /// <summary>What has to fall for the base to be beaten.</summary>
    static bool IsBuilding(LogicMapObject unit) => unit.Kind is not (CombatUnitEnum.Trap or CombatUnitEnum.Hero or CombatUnitEnum.Wall);

    static void InsertByIndex(List<LogicMapObject> units, LogicMapObject unit)
    {
        int place = units.Count;
        while (place > 0 && units[place - 1].index > unit.index) place--;
        units.Insert(place, unit);
    }

    void AddAttacker(LogicMapObject unit, bool newCombatUnit, bool addMapObject)
    {
        InsertByIndex(activeAttackerList, unit);
        if (newCombatUnit) EnrolAttacker(unit);
        if (addMapObject) currentFrameOutputData.addAttackerUnits.Add(unit);
    }

    void EnrolAttacker(LogicMapObject unit)
    {
        InsertByIndex(attackerList, unit);
        attackerDic.Add(unit.index, unit);
    }

    void AddDefender(LogicMapObject unit, bool newCombatUnit, bool addMapObject)
    {
        activeDefenderList.Add(unit);
        if (addMapObject) currentFrameOutputData.addDefenderUnits.Add(unit);
        if (!newCombatUnit) return;
        defenderList.Add(unit);
        defenderDic.Add(unit.index, unit);
    }

    void ClearLogicMapObject()
    {
        foreach (LogicMapObject unit in attackerList.Concat(defenderList))
        {
            unit.Clear();
            logicMapObjectPool.Return(unit);
        }

        attackerDic.Clear();
        attackerList.Clear();
        activeAttackerList.Clear();
        defenderDic.Clear();
        defenderList.Clear();
        activeDefenderList.Clear();
        ClearWalls();
    }
}
