/*
 * Numbers the states of a board object consecutively; they are not bits to combine, as 3 is
 * AttackWait, not MoveToAttack with Attacking.
 */
namespace Ravok.Rules;

/// <summary>What a board object is doing.</summary>
public enum StatusName
{
    /// <summary>
    /// Zero makes this the value of a field never set.
    /// </summary>
    Idle = 0,
    MoveToAttack = 1,
    Attacking = 2,
    AttackWait = 3,
    Nascent = 4,
    DeadStatus = 5,
    Warning = 6,
    HighFrequencyAttack = 7,
    MoveToSleep = 8,
    EnterHomeAnimation = 9,
    Sleeping = 10,
    QuitHomeAnimation = 11,
    MoveToPollute = 12,
    Polluting = 13,
    MoveToCollect = 14,
    Collecting = 15,
    Select = 16,
    Drag = 17,
    WanderStatus = 18,
    DeadAnimationStatus = 19,
    Merge = 20,
    Lock = 21,
    MergeAnimation = 22,
    Building = 23,
    TransportStatus = 24,
}
