namespace Ravok.Game;

/// <summary>Where the instance ids of each kind of object begin.</summary>
public enum OnlyIdInterval
{
    Entity = 10_000_000,
    Hero_Client = 20_000_000,
    Hero_Server = 25_000_000,

    /// <summary>Trophy balls.</summary>
    ObjectCarrier_Client = 30_000_000,
    ObjectCarrier_Server = 35_000_000,
    Land = 170_000_000,
    Forest = 180_000_000,
    Clound = 190_000_000,

    /// <summary>Walls, what floats freely, and data without a table row.</summary>
    Other = 2_000_000_000,
}
