/*
 * Ties the states of a battle's objects to what is seen of them. The classes hold no data: each
 * gives its name and hands the object on to BattleSystem or, for the patrol, straight to its move
 * animation. Most calls are dropped while BattleSystem.IsInView is false.
 */
namespace Ravok.Game;

/// <summary>On the way to the victim.</summary>
public sealed class MoveToAttackStatus : IStatus
{
    public StatusName Name => StatusName.MoveToAttack;

    public void StatusEnter(MapObject current)
    {
        // IsInView is asked at the moment of entering; a state entered out of view does not catch
        // up on this call by itself.
        if (BattleSystem.IsInView) BattleSystem.MoveToAttackStatusEnter(current);
    }
}

/// <summary>Strikes.</summary>
public sealed class AttackingStatus : IStatus
{
    public StatusName Name => StatusName.Attacking;

    public void StatusEnter(MapObject current)
    {
        if (BattleSystem.IsInView) BattleSystem.AttackingStatusEnter(current);
    }

    /// <summary>
    /// Asks for the view again at each update, so showing can stop or set in while the state lasts.
    /// </summary>
    public void StatusUpdate(MapObject current)
    {
        if (BattleSystem.IsInView) BattleSystem.AttackingStatusUpdate(current);
    }
}

/// <summary>Between two strikes.</summary>
public sealed class AttackWaitStatus : IStatus
{
    public StatusName Name => StatusName.AttackWait;

    public void StatusEnter(MapObject current)
    {
        if (BattleSystem.IsInView) BattleSystem.AttackWaitStatusEnter(current);
    }
}

/// <summary>A defending creature walks to its post.</summary>
public sealed class PatrolStatus : IStatus
{
    /// <summary>
    /// The patrol goes by the name Nascent, so a search by name has to use that.
    /// </summary>
    public StatusName Name => StatusName.Nascent;

    /// <summary>
    /// Does not ask for IsInView, so the creature gets its move animation in any case.
    /// </summary>
    public void StatusEnter(MapObject current) => current.PlayMoveAnimation();
}

/// <summary>Defeated.</summary>
public sealed class DeadStatus : IStatus
{
    public StatusName Name => StatusName.DeadStatus;

    public void StatusEnter(MapObject current)
    {
        if (BattleSystem.IsInView) BattleSystem.DeadStatusEnter(current);
    }
}

/// <summary>A trap is about to go off.</summary>
public sealed class WarningStatus : IStatus
{
    public StatusName Name => StatusName.Warning;

    /// <summary>
    /// Passed on without the view check, unlike the strikes and the defeat; WarningStatusEnter is
    /// thus reached out of view as well.
    /// </summary>
    public void StatusEnter(MapObject current) => BattleSystem.WarningStatusEnter(current);
}

/// <summary>Fires without a pause.</summary>
public sealed class HighFrequencyAttackStatus : IStatus
{
    public StatusName Name => StatusName.HighFrequencyAttack;

    public void StatusEnter(MapObject current)
    {
        if (BattleSystem.IsInView) BattleSystem.HighFrequencyAttackStatusEnter(current);
    }

    public void StatusUpdate(MapObject current)
    {
        if (BattleSystem.IsInView) BattleSystem.HighFrequencyAttackStatusUpdate(current);
    }

    /// <summary>
    /// Entering, updating and quitting are checked separately, so the quit call depends on the view
    /// at that moment and not on whether the entry was shown.
    /// </summary>
    public void StatusQuit(MapObject current)
    {
        if (BattleSystem.IsInView) BattleSystem.HighFrequencyAttackStatusQuit(current);
    }
}
