namespace Ravok.Game;

/// <summary>The player's merge scene as the server sent it. Objects are kept by table row, then by their own id.</summary>
public sealed partial class MergeSceneModel : IModel
{
    static MergeSceneModel() => StaticState.OnReset(() =>
    {
        Reset();
        ForestProgress = 0;
    });

    public static MapGridGameData[,] MapGridDatas { get; private set; } = new MapGridGameData[0, 0];
    public static EntityDataMap EntityDataDic { get; private set; } = [];
    public static EntityDataMap MonsterDataDic { get; private set; } = [];
    public static EntityDataMap SkyObjectDataDic { get; private set; } = [];

    /// <summary>The forest block opened last: a row of the land table.</summary>
    public static int ForestProgress { get; set; }

    public static int GetCurrentLockedForest() => ForestProgress + 1;

    void IModel.Clear() => Reset();

    static void Reset()
    {
        MapGridDatas = new MapGridGameData[0, 0];
        EntityDataDic = [];
        MonsterDataDic = [];
        SkyObjectDataDic = [];
    }
}
