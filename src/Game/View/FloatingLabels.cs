namespace Ravok.Game;

/// <summary>Keeps the numbers that rise from the board.</summary>
public static partial class PoolMgr_MeshTextLabel
{
    public static void RecycleAllMeshTextLabel() { }
}

/// <summary>Keeps the words that rise from the board.</summary>
public static partial class PoolMgr_MeshTextGameLabel
{
    public static void RecycleAllMeshTextGameLabel() { }
}

/// <summary>Keeps the dust of cleared ruins.</summary>
public static partial class PoolMgr_ClearRuinEffect
{
    public static void RecycleAllClearRuinEffect() { }
}

/// <summary>Objects that jump along a curve.</summary>
public static partial class ParabolaFlyMgr
{
    public static void Clear() { }
}
