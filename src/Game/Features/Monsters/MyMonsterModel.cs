namespace Ravok.Game;

/// <summary>The player's collection of monsters.</summary>
public sealed partial class MyMonsterModel : IModel
{
    public static Action? Event_MonsterCountChange;

    /// <summary>How many merges wait.</summary>
    public static Action<int>? Event_RedDotCountChange;

    /// <summary>The strength of all monsters together.</summary>
    public static int monsterPower;

    /// <summary>All merges of one request draw from it.</summary>
    public static GoRandom.Random MergeRandom = GoRandom.Random.New(0);

    static MyMonsterModel() => StaticState.OnReset(() =>
    {
        Event_MonsterCountChange = null;
        Event_RedDotCountChange = null;
        monsterPower = 0;
        wanderMonsterList.Clear();
        movingToNestMonsterList.Clear();
        sleepers = null;
    });

    public static int GetTypeRedDotCount(int index) => 0;

    public static void CheckRedDot() => Event_RedDotCountChange?.Invoke(GetTypeRedDotCount(0));

    void IModel.Initialize()
    {
        MapMgr.Event_AddMonster += (monster, _) => Count(monster.Data, 1);
        MapMgr.Event_RemoveMonster += monster => Count(monster.Data, -1);
        MapMgr.Event_RemoveMonsterGameData += data => Count(data, -1);
        MapMgr.Event_OnMapBindFinished += () =>
        {
            if (GameMgr.CurrentState != GameState.MergeScene) return;
            MapMgr.RefreshForestTip();
            MapMgr.RefreshAdvancedlandTip();
        };
        WatchWalkers();
    }

    void IModel.InitializeDependentData() =>
        monsterPower = MergeSceneModel.MonsterDataDic.Values.SelectMany(ofOneId => ofOneId.Values).Sum(monster => monster.MonsterTableData?.monsterPower ?? 0);

    void IModel.Clear() => monsterPower = 0;

    static void Count(MapObjectGameData monster, int sign)
    {
        if (GameMgr.CurrentState != GameState.MergeScene) return;
        monsterPower += sign * (monster.MonsterTableData?.monsterPower ?? 0);
        Event_MonsterCountChange?.Invoke();
    }
}
