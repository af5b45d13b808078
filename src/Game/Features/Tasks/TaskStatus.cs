namespace Ravok.Game;

public enum TaskStatus
{
    Locked = 0,
    UnLocked = 1,
    UnReceive = 2,
    Completed = 3,
}
