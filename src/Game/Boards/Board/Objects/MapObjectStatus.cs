namespace Ravok.Game;

/// <summary>Whether an object may be used. The numbers are those of the wire's enum.</summary>
public enum MapObjectStatus
{
    Null = 0,
    Normal = 1,

    /// <summary>Waits to be bought.</summary>
    Lock = 2,
}
