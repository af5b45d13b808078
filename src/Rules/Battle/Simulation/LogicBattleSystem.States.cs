/*
 * Runs the state machine that moves units from idling to walking, warning and attacking.
 * MapObjectCompute gives living units their turn, attackers before defenders, through the state
 * object that currentStatus points to. Those objects are static and shared between units, so what
 * a unit must remember lies in its runtimeData and in its entry of onceAttackRelateDic. The idle
 * handlers look for a target, store it in that entry and only then switch state, because the
 * walking state reads the entry as soon as it is entered.
 */
using System.Numerics;
using static Ravok.Rules.StatusName;

namespace Ravok.Rules;

// The states of units, but for those of the attack itself. The order of the tests in each is part of the battle.
public sealed partial class LogicBattleSystem
{
    /// <summary>Types of traps that are set off in ways of their own.</summary>
    internal const int ConvertingTrap = 4209, ShieldingTrap = 4210;

    /// <summary>
    /// In units of calculated space, not cells: the first walk ends less than 6 units from the
    /// start, and 0.2 units from its goal counts as arrived.
    /// </summary>
    const float FirstWalk = 2 * gridWidth, FirstWalkDone = 0.2f;

    /// <summary>Each state at the place of its name's number.</summary>
    static readonly ILogicStatus[] StatusMachineDic =
    [
        .. new ILogicStatus[]
        {
            new LogicIdleStatus(), new LogicNascentStatus(), new LogicWarningStatus(), new LogicMoveToAttackStatus(),
            new LogicAttackingStatus(), new LogicAttackWaitStatus(), new LogicHighFrequencyAttackStatus(), new LogicDeadStatus(),
        }.OrderBy(state => state.Name),
    ];

    /// <summary>Quits and enters, also when the state stays the same, and tells the scene.</summary>
    public void SwitchStatus(LogicMapObject unit, StatusName newStatus)
    {
        // The cast turns a negative number into a huge one, so one comparison guards both ends of
        // the array.
        if ((uint)newStatus >= StatusMachineDic.Length)
        {
            host?.LogError($"要切换的状态未注册，请先注册该状态！状态名：{newStatus}");
            return;
        }

        StatusName oldStatus = unit.runtimeData.currentStatus;
        // Quit must run before currentStatus is overwritten, since StateOf looks the state object
        // up by that field.
        StateOf(unit).StatusQuit(unit);
        unit.runtimeData.currentStatus = newStatus;
        StateOf(unit).StatusEnter(unit);
        currentFrameOutputData.statusChangedUnits.Add((unit, oldStatus, newStatus));
    }

    internal void IdleStatusUpdate(LogicMapObject unit)
    {
        if (unit.AffectedByFreeze()) return;
        if (unit.IsAttack) AttackerIdleStatusUpdate(unit);
        else DefenderIdleStatusUpdate(unit);
    }

    /// <summary>
    /// Throws if the unit has no entry yet, so a target must be recorded before the switch to this
    /// state.
    /// </summary>
    internal void MoveToAttackStatusEnter(LogicMapObject unit) => onceAttackRelateDic[unit].secondaryTagret.Clear();

    internal void MoveToAttackStatusUpdate(LogicMapObject unit)
    {
        if (unit.AffectedByFreeze()) return;
        LogicOnceAttackRelate relate = onceAttackRelateDic[unit];
        LogicMapObject target = relate.mainTarget!;
        // An attacker's path may end at a cell from which it can already shoot, so an empty path
        // means arrival. Walls, and whatever a defender chases, are tested for reach instead.
        bool followsPathToItsEnd = unit.IsAttack && target.Kind != CombatUnitEnum.Wall;
        if (IsLost(unit, target)) SwitchStatus(unit, Idle);
        else if (followsPathToItsEnd ? relate.pathList.Count == 0 : unit.Reaches(target)) SwitchStatus(unit, Attacking);
        else if (unit.IsAttack) unit.MoveToPosition(relate);
        else unit.MoveToPosition(target.runtimeData.calculatePos);
    }

    internal void NascentStatusEnter(LogicMapObject unit) => unit.runtimeData.nascentPosition = RandomOnePosition(unit.runtimeData.calculatePos, FirstWalk);

    internal void NascentStatusUpdate(LogicMapObject unit)
    {
        if (unit.AffectedByFreeze()) return;
        // The search comes before the walk, so an enemy in view cuts the first walk short.
        if (GetTargetForMonsterDefender(unit) is { } target) Engage(unit, target, MoveToAttack);
        else if (BattleMath.Distance(unit.runtimeData.calculatePos, unit.runtimeData.nascentPosition) <= FirstWalkDone) SwitchStatus(unit, Idle);
        else unit.MoveToPosition(unit.runtimeData.nascentPosition);
    }

    internal void WarningStatusEnter(LogicMapObject unit) => unit.runtimeData.warningTimer = 0;

    internal void WarningStatusUpdate(LogicMapObject unit)
    {
        unit.runtimeData.warningTimer += COMPUTE_DELTA_MILLISECOND;
        if (unit.runtimeData.warningTimer >= unit.staticData.triggerTime) SwitchStatus(unit, Attacking);
    }

    static ILogicStatus StateOf(LogicMapObject unit) => StatusMachineDic[(int)unit.runtimeData.currentStatus];

    /// <summary>
    /// A target that has changed sides is as lost as a dead one.
    /// </summary>
    static bool IsLost(LogicMapObject unit, LogicMapObject target) => target.IsDead || target.IsAttack == unit.IsAttack;

    void MapObjectCompute()
    {
        // Death is tested at the unit's own turn, so one killed earlier in this pass no longer
        // acts.
        foreach (LogicMapObject unit in attackerList)
            if (!unit.IsDead) StateOf(unit).StatusUpdate(unit);
        foreach (LogicMapObject unit in defenderList)
            if (unit.Kind != CombatUnitEnum.Wall && !unit.IsDead) StateOf(unit).StatusUpdate(unit);
    }

    void AttackerIdleStatusUpdate(LogicMapObject unit)
    {
        if (unit.Kind != CombatUnitEnum.Hero) return;
        (LogicMapObject? target, List<Vector2> path) = unit.AffectedByTaunt().Decoy is { } decoy
            ? GetThePathToTheTarget(unit, decoy)
            : GetTargetForAttacker(unit);
        if (target is null) return;
        // A path from GetTargetForAttacker is the shared positionList, which the next search
        // overwrites, so it has to be used at once.
        Pursue(unit, target, path);
        SwitchStatus(unit, MoveToAttack);
    }

    void DefenderIdleStatusUpdate(LogicMapObject unit)
    {
        switch (unit.Kind)
        {
            // The guard itself does the search. A tower that finds nobody matches no case and
            // stays idle.
            case CombatUnitEnum.Tower when GetTargetForTowerDefender(unit) is { } target:
                Engage(unit, target, unit.staticData.highFrequencyAttack ? HighFrequencyAttack : Attacking);
                break;
            // Integer division drops the last two digits: 421003 / 100 gives 4210. This kind
            // starts its warning without any enemy near, hence the null target.
            case CombatUnitEnum.Trap when unit.id / 100 == ShieldingTrap:
                Engage(unit, null, Warning);
                break;
            case CombatUnitEnum.Trap when WhoSetsOff(unit) is { } target:
                Engage(unit, target, Warning);
                break;
            case CombatUnitEnum.Hero when !unit.runtimeData.nascented:
                // Set before the switch, so that the next idle turn goes on to the search for
                // targets.
                unit.runtimeData.nascented = true;
                SwitchStatus(unit, Nascent);
                break;
            case CombatUnitEnum.Hero when GetTargetForMonsterDefender(unit) is { } target:
                Engage(unit, target, MoveToAttack);
                break;
            case CombatUnitEnum.Leaguage:
                CallReinforcement(unit);
                break;
        }
    }

    /// <summary>A trap that wins creatures over waits for one that is weak enough.</summary>
    LogicMapObject? WhoSetsOff(LogicMapObject trap)
    {
        // Takes the first fit in list order, not the nearest. A converting trap's id is also the
        // id of its skill row.
        foreach (LogicMapObject near in GetEnemyUnitWithinRange(trap.runtimeData.calculatePos, trap.staticData.triggerRange, 0, offensive: false))
            if (trap.id / 100 != ConvertingTrap || LogicSkill_13.CanWinOver(Tables.Need<SkillTableData>(trap.id), near)) return near;
        return null;
    }

    void CallReinforcement(LogicMapObject post)
    {
        if (OutputData.defensiveUsedReinforce || Tables.Get<MonsterTableData>(InputData.defensiveReinforce) is not { } creature) return;
        // Measured from the post, but with the view of the creature to come: a viewRadius of 8 and
        // an enemy volume of 1 reach (8 + 1) * 3 = 27 units.
        if (GetEnemyUnitWithinRange(post.runtimeData.calculatePos, creature.viewRadius, 0, offensive: false).Count == 0) return;
        // Raised before the event and the sending, so a second post in the same pass calls nobody.
        OutputData.defensiveUsedReinforce = true;
        Event_OnDefensiveReinforceAppear?.Invoke();
        SendOut(creature, post, battleTimerMS + COMPUTE_DELTA_MILLISECOND);
    }

    void Engage(LogicMapObject unit, LogicMapObject? target, StatusName status)
    {
        RecordMainAttackRelate(unit, target);
        SwitchStatus(unit, status);
    }
}
