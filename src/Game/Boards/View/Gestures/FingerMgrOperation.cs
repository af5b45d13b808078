namespace Ravok.Game;

/// <summary>What a touch on the board is about.</summary>
public enum FingerMgrOperation
{
    /// <summary>Nothing: it belongs to a window.</summary>
    None = 0,
    OperationObject = 1,

    /// <summary>It moves or zooms the map.</summary>
    OperationMap = 2,
    OperationWallObject = 3,
    OperationTerrain = 4,
}
