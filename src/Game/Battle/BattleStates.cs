/*
 * Gives four battle states, each a class that reports its StatusName through IStatus. Their enter,
 * update and quit methods are empty, so going through one of these states changes nothing on the
 * MapObject passed in. They hold no fields, and none of them starts a change to another state.
 */
namespace Ravok.Game;

/// <summary>On the way to the victim.</summary>
public sealed class MoveToAttackStatus : IStatus
{
    public StatusName Name => StatusName.MoveToAttack;

    public void StatusEnter(MapObject current) { }

    public void StatusUpdate(MapObject current) { }

    public void StatusQuit(MapObject current) { }
}

/// <summary>Strikes.</summary>
public sealed class AttackingStatus : IStatus
{
    public StatusName Name => StatusName.Attacking;

    public void StatusEnter(MapObject current) { }

    public void StatusUpdate(MapObject current) { }

    public void StatusQuit(MapObject current) { }
}

/// <summary>Between two strikes.</summary>
public sealed class AttackWaitStatus : IStatus
{
    public StatusName Name => StatusName.AttackWait;

    public void StatusEnter(MapObject current) { }

    public void StatusUpdate(MapObject current) { }

    public void StatusQuit(MapObject current) { }
}

/// <summary>Defeated.</summary>
public sealed class DeadStatus : IStatus
{
    /// <summary>
    /// The enum member itself ends in "Status" here, unlike those of the other three states.
    /// </summary>
    public StatusName Name => StatusName.DeadStatus;

    public void StatusEnter(MapObject current) { }

    public void StatusUpdate(MapObject current) { }

    public void StatusQuit(MapObject current) { }
}
