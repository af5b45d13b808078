namespace Ravok.Rules;

/// <summary>What a player has reached, as far as outputs depend on it.</summary>
public interface IOutputProgress
{
    /// <summary>Whether the handbook holds the object.</summary>
    bool IsUnlocked(int objectId);

    /// <summary>Whether the land area is open.</summary>
    bool MapIsUnlock(int mapId);
}

/// <summary>What rolls that no server repeats look at besides.</summary>
public interface IBoardProgress : IOutputProgress
{
    /// <summary>The highest object of the type in the handbook, or 0.</summary>
    int GetMuseumTypeHighUnlockId(int type);

    /// <summary>The highest unlocked object of the type that stands on the board, or 0.</summary>
    int GetUnlockedMiracleHighIdByType(int type);
}
