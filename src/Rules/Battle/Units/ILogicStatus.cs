namespace Ravok.Rules;

/// <summary>A state of a battle unit. It holds nothing itself, so one serves all units.</summary>
public interface ILogicStatus
{
    StatusName Name { get; }

    void StatusEnter(LogicMapObject current) { }

    void StatusUpdate(LogicMapObject current) { }

    void StatusQuit(LogicMapObject current) { }
}

/// <summary>Looks for something to do.</summary>
sealed class LogicIdleStatus : ILogicStatus
{
    public StatusName Name => StatusName.Idle;

    public void StatusUpdate(LogicMapObject current) => current.Battle.IdleStatusUpdate(current);
}

/// <summary>Walks to its target.</summary>
sealed class LogicMoveToAttackStatus : ILogicStatus
{
    public StatusName Name => StatusName.MoveToAttack;

    public void StatusEnter(LogicMapObject current) => current.Battle.MoveToAttackStatusEnter(current);

    public void StatusUpdate(LogicMapObject current) => current.Battle.MoveToAttackStatusUpdate(current);
}

/// <summary>One attack, with one strike in it.</summary>
sealed class LogicAttackingStatus : ILogicStatus
{
    public StatusName Name => StatusName.Attacking;

    public void StatusEnter(LogicMapObject current) => current.Battle.AttackingStatusEnter(current);

    public void StatusUpdate(LogicMapObject current) => current.Battle.AttackingStatusUpdate(current);

    public void StatusQuit(LogicMapObject current) => current.Battle.AttackingStatusQuit(current);
}

/// <summary>The pause after an attack.</summary>
sealed class LogicAttackWaitStatus : ILogicStatus
{
    public StatusName Name => StatusName.AttackWait;

    public void StatusEnter(LogicMapObject current) => current.Battle.AttackWaitStatusEnter(current);

    public void StatusUpdate(LogicMapObject current) => current.Battle.AttackWaitStatusUpdate(current);
}

/// <summary>A defending creature steps out of its tower.</summary>
sealed class LogicNascentStatus : ILogicStatus
{
    public StatusName Name => StatusName.Nascent;

    public void StatusEnter(LogicMapObject current) => current.Battle.NascentStatusEnter(current);

    public void StatusUpdate(LogicMapObject current) => current.Battle.NascentStatusUpdate(current);
}

/// <summary>Off the field, unless a skill brings it back.</summary>
sealed class LogicDeadStatus : ILogicStatus
{
    public StatusName Name => StatusName.DeadStatus;
}

/// <summary>A trap's fuse burns.</summary>
sealed class LogicWarningStatus : ILogicStatus
{
    public StatusName Name => StatusName.Warning;

    public void StatusEnter(LogicMapObject current) => current.Battle.WarningStatusEnter(current);

    public void StatusUpdate(LogicMapObject current) => current.Battle.WarningStatusUpdate(current);
}

/// <summary>Rapid fire at one target.</summary>
sealed class LogicHighFrequencyAttackStatus : ILogicStatus
{
    public StatusName Name => StatusName.HighFrequencyAttack;

    public void StatusEnter(LogicMapObject current) => current.Battle.HighFrequencyAttackStatusEnter(current);

    public void StatusUpdate(LogicMapObject current) => current.Battle.HighFrequencyAttackStatusUpdate(current);

    public void StatusQuit(LogicMapObject current) => current.Battle.HighFrequencyAttackStatusQuit(current);
}
