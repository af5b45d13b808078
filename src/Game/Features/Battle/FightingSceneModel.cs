/*
 * Holds what kind of battle is fought and against whom. LoadPvpData has to run before BattleModel
 * refreshes its cards, because fightingType decides there whether a stored battle is read. A reset
 * puts new empty collections in place, so references taken earlier go stale.
 */
namespace Ravok.Game;

/// <summary>The base that the player attacks.</summary>
public static class FightingSceneModel
{
    static FightingSceneModel() => StaticState.OnReset(() =>
    {
        MapGridDatas = new MapGridGameData[0, 0];
        EntityDataDic = [];
        Opponent = null;
    });

    public static MapGridGameData[,] MapGridDatas { get; private set; } = new MapGridGameData[0, 0];
    public static EntityDataMap EntityDataDic { get; private set; } = [];
    public static BattleType fightingType;
    public static Data.PlayerData? Opponent { get; private set; }

    public static void LoadPvpData(BattleType battleType, Data.PlayerData playerData, Data.DefensiveData defensiveData)
    {
        fightingType = battleType;
        Opponent = playerData;
    }
}
