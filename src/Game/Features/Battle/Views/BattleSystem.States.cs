/*
 * Moves a unit's view from one state to the next and holds what the states do on entering,
 * updating and leaving. SwitchStatus finds the state object by name, lets the old one quit and the
 * new one enter. Targets are looked up afresh through GetTargetByAttacker and may be null.
 * DeadStatusEnter is the way out of the battle: it strikes the view from the unit lists, takes it
 * off the board and leaves rubble or loot.
 */
using System.Numerics;

namespace Ravok.Game;

// What a unit's view does in each of the simulation's states.
public sealed partial class BattleSystem
{
    /// <summary>
    /// One state object serves all views, so what belongs to a single unit must be kept on its
    /// MapObject. Two states with the same Name would make ToDictionary throw.
    /// </summary>
    static readonly Dictionary<StatusName, IStatus> StatusMachineDic = new IStatus[]
    {
        new IdleStatus(), new MoveToAttackStatus(), new AttackingStatus(), new AttackWaitStatus(), new PatrolStatus(), new DeadStatus(),
        new WarningStatus(), new HighFrequencyAttackStatus(),
    }.ToDictionary(status => status.Name);

    public static void SwitchStatus(MapObject item, StatusName newStatus)
    {
        // Checked before anything changes, so an unregistered state leaves the view in its old
        // one. ApplyBattleLogic relies on this, as it looks up CurrentStatus without a fallback.
        if (!StatusMachineDic.TryGetValue(newStatus, out IStatus? next))
        {
            Log.Error($"要切换的状态未注册，请先注册该状态！状态名：{newStatus}");
            return;
        }

        item.LastStatus = item.CurrentStatus;
        // The old state quits while CurrentStatus still names it; a view whose current state isn't
        // registered skips this.
        StatusMachineDic.GetValueOrDefault(item.CurrentStatus)?.StatusQuit(item);
        item.CurrentStatus = newStatus;
        next.StatusEnter(item);
    }

    /// <summary>Before the battle nobody moves in step.</summary>
    public static void IdleStatusEnter(MapObject view) => view.IdleStatusEnter(showIdle2: true, random: CurrentProgress != BattleProgress.Battle);

    public static void MoveToAttackStatusEnter(MapObject view)
    {
        view.PVP_MoveToAttackStatusEnter();
        if (!view.showLock || view.LogicMapObject is not { IsAttack: true }) return;
        // The unit's one chance is spent here, before the gate and the target are checked. An
        // attacker that sets out while canLocking is false shows no mark later unless showLock is
        // set again.
        view.showLock = false;
        if (!canLocking || GetTargetByAttacker(view) is not { } target) return;
        canLocking = false;
        BattleComponent_Locking marker = GetOneBattleLocking();
        marker.Transform.Position = target.Feet;
        marker.Refresh();
    }

    public static void AttackingStatusEnter(MapObject view)
    {
        view.PVP_AttackingStatusEnter(GetTargetByAttacker(view));
        StartAiming(view);
    }

    public static void AttackingStatusUpdate(MapObject view) => view.PVP_AttackingStatusUpdate(GetTargetByAttacker(view));

    public static void AttackWaitStatusEnter(MapObject view) => view.AttackWaitStatusEnter();

    public static void HighFrequencyAttackStatusEnter(MapObject view)
    {
        view.HighFrequencyAttackStatusEnter();
        StartAiming(view);
    }

    public static void HighFrequencyAttackStatusUpdate(MapObject view) => view.HighFrequencyAttackStatusUpdate(GetTargetByAttacker(view));

    public static void HighFrequencyAttackStatusQuit(MapObject view)
    {
        view.HighFrequencyAttackStatusQuit();
        // Only this type stops tracking on leaving; without an aiming entry nothing happens.
        if (view.Data.ObjectType == SpecialIk_4103) updateAttackingWaitIk.GetValueOrDefault(view)?.Tracks = false;
    }

    /// <summary>A hidden trap shows itself.</summary>
    public static void WarningStatusEnter(MapObject view)
    {
        view.Object.Active = true;
        view.WarningStatusEnter();
    }

    /// <summary>
    /// The view must be bound to a logic unit. A base camp plays its own animation. A building with
    /// a death clip falls as a copy that brings its own effect, while traps, creatures and
    /// buildings without the clip get the effect at once. AddBuilding also calls this directly for
    /// a trap that makes way.
    /// </summary>
    public static void DeadStatusEnter(MapObject view)
    {
        LogicMapObject unit = view.LogicMapObject!;
        if (unit.Kind == CombatUnitEnum.Basecamp) PlayBasecampDestroyedAnimation(view);
        else if (unit.Kind == CombatUnitEnum.Trap || !FallingBuildings.Add(view)) FightingSystem.PlayDeadEffect(view);
        FightingSystem.PlayDeathSound(view);
        StopAiming(view);
        HideSide(view);
        // From here GetMapObjectByIndex no longer finds the unit, so later frame data for it is
        // passed over.
        Strike(view, unit.index);
        if (view.Data.IsMonster)
        {
            // Creatures were added through the scene and not through MapMgr, so they leave the
            // same way and skip the cell, loot and wall steps.
            MapMgr.currentSceneMapLoad.RemoveHero(view);
            return;
        }

        (Point cell, ItemRate[] remains, bool wall) = (view.StaticPos, view.Data.deathOutput, view.Data.IsWall);
        if (unit.Kind != CombatUnitEnum.Trap && remains.Length == 0) LeaveRubble(view);
        MapMgr.RemoveOneMapObject(view);
        // Neighbouring walls are refreshed only after the removal, so that they take their shape
        // without this one.
        if (wall)
            foreach (Point side in cell.Surrounded4List)
                if (MapMgr.GetEntity(side) is { Data.IsWall: true } neighbour) neighbour.SetWallPerformance();
        CalculateDeathOutput(cell, remains);
    }

    static void CalculateDeathOutput(Point cell, ItemRate[] outputs)
    {
        // The loot takes the cell just vacated. An empty table puts nothing there; in that case,
        // traps aside, rubble has been left.
        if (outputs.Length > 0) MapMgr.AddEntity(cell, TableDataMgr.CalculateOutput(outputs));
    }
}
