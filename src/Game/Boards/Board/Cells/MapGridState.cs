namespace Ravok.Game;

public enum MapGridState
{
    None = 0,

    /// <summary>Covered by forest or cloud, or without land.</summary>
    Locked = 1,

    /// <summary>Objects may stand, move, merge and appear here.</summary>
    Unlocked = 2,
}
