namespace Ravok.Game;

/// <summary>The player's defence base as the server sent it. Objects are kept by table row, then by their own id.</summary>
public sealed partial class DefensiveSceneModel : IModel
{
    /// <summary>The output that waits in a mine.</summary>
    public static Action<int>? Event_FixedOutPutCollectTip;

    static DefensiveSceneModel() => StaticState.OnReset(() =>
    {
        Event_FixedOutPutCollectTip = null;
        Reset();
    });

    public static MapGridGameData[,] MapGridDatas { get; private set; } = new MapGridGameData[0, 0];
    public static EntityDataMap EntityDataDic { get; private set; } = [];

    /// <summary>The player's monsters are strong enough for the next sealed area.</summary>
    public static bool FightDefSceneHaveUnlockSeallock() => false;

    public static bool FindHaveBuildCanUpgrade() => false;

    /// <summary>Whether a mine can be emptied, and the item of the first one.</summary>
    public static (bool Found, int Article) FindHaveResourceMineCanGain() => (false, 0);

    void IModel.Clear() => Reset();

    static void Reset()
    {
        MapGridDatas = new MapGridGameData[0, 0];
        EntityDataDic = [];
    }
}
