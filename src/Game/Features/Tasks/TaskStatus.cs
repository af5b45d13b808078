namespace Ravok.Game;

/// <summary>How far a task is; it only ever moves forward.</summary>
public enum TaskStatus
{
    Locked = 0,
    UnLocked = 1,

    /// <summary>Done; the reward waits.</summary>
    UnReceive = 2,
    Completed = 3,
}
