namespace Ravok.Game;

/// <summary>On the way to the victim.</summary>
public sealed class MoveToAttackStatus : IStatus
{
    public StatusName Name => StatusName.MoveToAttack;
}

/// <summary>Strikes.</summary>
public sealed class AttackingStatus : IStatus
{
    public StatusName Name => StatusName.Attacking;
}

/// <summary>Between two strikes.</summary>
public sealed class AttackWaitStatus : IStatus
{
    public StatusName Name => StatusName.AttackWait;
}

/// <summary>Defeated.</summary>
public sealed class DeadStatus : IStatus
{
    public StatusName Name => StatusName.DeadStatus;
}
