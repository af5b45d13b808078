/*
 * Keeps the reply of a visit and, for each of two scenes, a grid and a map of entities, in static
 * members that both Clear and the static reset empty through Reset.
 */
namespace Ravok.Game;

/// <summary>The scenes of the player who is being visited.</summary>
public sealed class VisitOthersModel : IModel
{
    static VisitOthersModel() => StaticState.OnReset(Reset);

    /// <summary>The last visit's reply.</summary>
    public static Network.VisitFriendResponse? VisitFriendData { get; set; }
    public static MapGridGameData[,] MapGridDatas_MergeScene { get; private set; } = new MapGridGameData[0, 0];
    public static EntityDataMap EntityDataDic_MergeScene { get; private set; } = [];
    public static MapGridGameData[,] MapGridDatas_DefensiveScene { get; private set; } = new MapGridGameData[0, 0];
    public static EntityDataMap EntityDataDic_DefensiveScene { get; private set; } = [];

    public static void RequestVisitOtherPlayer(int uid, bool isDebugUI) { }

    void IModel.Clear() => Reset();

    static void Reset()
    {
        VisitFriendData = null;
        // Both scenes can share this array because it has no cells to write to, while the entity
        // maps can grow and so are made separately.
        MapGridDatas_MergeScene = MapGridDatas_DefensiveScene = new MapGridGameData[0, 0];
        EntityDataDic_MergeScene = [];
        EntityDataDic_DefensiveScene = [];
    }
}
