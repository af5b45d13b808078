/*
 * Keeps an index of the player's creatures and the totals drawn from it. InitData makes an empty
 * entry for each level from the table, and BindMonsterInstanceData then fills the entries from
 * MergeSceneModel.MonsterDataDic. In the merge scene the add and remove events of MapMgr keep them
 * current: each handler changes a level's monsterList and calls Count, which updates totals and
 * red dots and then tells the listeners. allMonsterDic and allMonsterDataList hold the same
 * MyMonsterData objects, so a change made through one is seen through the other.
 */
namespace Ravok.Game;

/// <summary>The player's creatures by kind and level, their number and their power.</summary>
public sealed partial class MyMonsterModel : IModel
{
    /// <summary>So many merge into two.</summary>
    public const int Five = 5;

    public static Action? Event_MonsterCountChange;

    /// <summary>How many merges of five wait.</summary>
    public static Action<int>? Event_RedDotCountChange;

    /// <summary>The levels of every kind that there is, owned or not, in the order of the table.</summary>
    public static readonly OrderedDictionary<int, List<MyMonsterData>> allMonsterDic = [];
    /// <summary>
    /// One entry for each key of allMonsterDic. chooseObjectTypeList holds the same objects, so
    /// selected and redCount are shared.
    /// </summary>
    public static readonly List<MyMonsterTypeData> objectTypeList = [];

    /// <summary>The kinds that the player has, the rarest first. <see cref="ChooseMonsterType"/> puts a new list here.</summary>
    public static List<MyMonsterTypeData> chooseObjectTypeList = [];
    /// <summary>
    /// At binding it takes in every creature, while monsterPower adds only those whose kind has an
    /// entry.
    /// </summary>
    public static int monsterCount;

    /// <summary>The strength of all creatures together.</summary>
    public static int monsterPower;

    /// <summary>Merging all asks first.</summary>
    public static bool IsOpenFiveTipsUI = true;

    /// <summary>
    /// The levels of allMonsterDic in one row, kind after kind. This order decides which level
    /// GetCanMergeMaxCountMonster finds first and which one GetNextMonsterMsg steps to.
    /// </summary>
    static readonly List<MyMonsterData> allMonsterDataList = [];

    static MyMonsterModel() => StaticState.OnReset(() =>
    {
        Event_MonsterCountChange = null;
        Event_RedDotCountChange = null;
        monsterCount = monsterPower = 0;
        IsOpenFiveTipsUI = true;
        ClearTables();
        wanderMonsterList.Clear();
        movingToNestMonsterList.Clear();
        sleepers = null;
    });

    void IModel.Initialize()
    {
        MapMgr.Event_AddMonster += Event_AddMonsterHandler;
        MapMgr.Event_RemoveMonster += Event_RemoveMonsterHandler;
        MapMgr.Event_RemoveMonsterGameData += Event_RemoveMonsterGameDataHandler;
        MapMgr.Event_OnMapBindFinished += OnMapBindFinishHandler;
        GameMgr.Event_OnGameStateLeave += OnGameStateLeaveHandler;
    }

    void IModel.InitializeDependentData()
    {
        // Has to precede the binding, which fills existing entries and makes none.
        InitData();
        // Boards ask for the power while they are still being built.
        BindMonsterInstanceData();
    }

    void IModel.Clear()
    {
        ClearTables();
        Event_RedDotCountChange?.Invoke(0);
    }

    /// <summary>Makes the empty levels of all kinds.</summary>
    public static void InitData()
    {
        // Without this a second call would list each level twice.
        ClearTables();
        foreach (MapObjectTableData row in TableDataMgr.GetAllMapObjectTableData())
        {
            if (!ObjectInfo.IsCreature(row) || !row.putIn) continue;
            // TryAdd succeeds only for the first row of a kind, so three rows of one kind give one
            // type entry and three levels.
            if (allMonsterDic.TryAdd(row.objectType, [])) objectTypeList.Add(new(row));
            allMonsterDic[row.objectType].Add(new(row));
        }

        allMonsterDataList.AddRange(allMonsterDic.Values.SelectMany(levels => levels));
    }

    /// <summary>Counts the village's creatures anew.</summary>
    public static void BindMonsterInstanceData()
    {
        List<MapObjectGameData> all = [.. MergeSceneModel.MonsterDataDic.Values.SelectMany(ofOneId => ofOneId.Values)];
        monsterCount = all.Count;
        monsterPower = all.Where(monster => allMonsterDic.ContainsKey(monster.ObjectType)).Sum(PowerOf);
        foreach (MyMonsterData level in allMonsterDataList)
        {
            // Emptied even when the player has none of the level, so creatures of an earlier
            // binding do not stay.
            level.monsterList.Clear();
            if (MergeSceneModel.MonsterDataDic.TryGetValue(level.monsterTbData.id, out var owned)) level.monsterList.AddRange(owned.Values);
            // Merging and stepping between levels read canOperateList, so it must follow
            // monsterList.
            level.GetCanOperateList();
        }

        ChooseMonsterType();
    }

    /// <summary>
    /// Kinds with equal SortValue keep the order of the table, as the sort is stable. Whoever holds
    /// the former list does not see the change.
    /// </summary>
    public static void ChooseMonsterType() => chooseObjectTypeList =
        [.. objectTypeList.Where(kind => allMonsterDic[kind.objectType].Exists(IsOwned)).OrderByDescending(kind => kind.SortValue)];

    /// <summary>The levels of which the player has somebody.</summary>
    public static List<MyMonsterData> GetMonsterRefresh(List<MyMonsterData> levels) => levels.FindAll(IsOwned);

    /// <summary>The next level that the player has, across kinds.</summary>
    public static MapObjectTableData? GetNextMonsterMsg(MapObjectTableData data) => OwnedAfter(allMonsterDataList, data);

    /// <summary>
    /// Walks the reversed sequence, so what comes after is the level before. Enumerable.Reverse is
    /// named in full because the list's own Reverse would turn the shared list round in place.
    /// </summary>
    public static MapObjectTableData? GetLastMonsterMsg(MapObjectTableData data) => OwnedAfter(Enumerable.Reverse(allMonsterDataList), data);

    /// <summary>What the player has up to a level, the rarest first.</summary>
    public static List<MyMonsterData> GetDesignatedLevelMonster(int level) =>
        [.. allMonsterDataList.Where(entry => entry.monsterTbData.level <= level && IsOwned(entry)).OrderByDescending(entry => entry.monsterTbData.rarity)];

    /// <summary>
    /// Null for an id without an entry, such as a row that InitData passed over.
    /// </summary>
    public static MyMonsterData? GetDesignatedIDMonster(int id) => allMonsterDataList.Find(level => level.monsterTbData.id == id);

    public static void CheckRedDot()
    {
        foreach (MyMonsterTypeData kind in objectTypeList)
        {
            kind.redCount = 0;
            foreach (MyMonsterData level in allMonsterDic[kind.objectType])
            {
                // Refreshed before CanFiveMerge reads it. Through Count this also brings
                // canOperateList up to date after each arrival or loss.
                level.GetCanOperateList();
                // A level of 7 adds all 7, one of 4 adds nothing, nor does a level without a merge
                // rule.
                if (level.CanFiveMerge) kind.redCount += level.canOperateList.Count;
            }

            kind.Event_RedDotChange?.Invoke(kind.redCount);
        }

        Event_RedDotCountChange?.Invoke(GetTypeRedDotCount(0) / Five);
    }

    /// <summary>Creatures that wait for a merge of five; only the first page has any.</summary>
    public static int GetTypeRedDotCount(int index) => index == 0 ? objectTypeList.Sum(kind => kind.redCount) : 0;

    static void OnMapBindFinishHandler()
    {
        // Comes before the strollers are chosen, and counts anew whatever changed on boards where
        // the handlers ignore events.
        BindMonsterInstanceData();
        if (GameMgr.CurrentState == GameState.MergeScene)
        {
            Log.Info("地图绑定完成，现进入合成场景");
            MapMgr.RefreshForestTip();
            MapMgr.RefreshAdvancedlandTip();
            WanderOnEnterMergeScene();
        }
        else if (GameMgr.CurrentState == GameState.DefensiveScene)
        {
            MapMgr.RefreshDefendForestTip();
        }

        Log.Info($"当前古兽之力：{monsterPower}");
    }

    static void Event_AddMonsterHandler(MapObject monster, MonsterSource source)
    {
        if (LevelAtHome(monster.Data) is not { } level) return;
        // Listed before Count runs, since the red dots and the listeners read the lists.
        level.monsterList.Add(monster.Data);
        Count(monster.Data, 1);
        MapMgr.RefreshMainMiracleCanExlporeTip();
        Log.Info($"新增生物{monster.Object.Name}, onlyId:{monster.Data.OnlyID}, 是否激活：{monster.Object.Active}");
        monster.MoveToNest(source);
    }

    static void Event_RemoveMonsterHandler(MapObject monster)
    {
        // Remove answers false for a creature that is no longer listed, so a second event for it
        // does not lower the totals again.
        if (LevelAtHome(monster.Data)?.monsterList.Remove(monster.Data) == true) Count(monster.Data, -1);
    }

    static void Event_RemoveMonsterGameDataHandler(MapObjectGameData data)
    {
        // The same guard as for a creature with a figure on the board: whoever is not listed
        // changes nothing.
        if (LevelAtHome(data)?.monsterList.Remove(data) != true) return;
        Log.Info($"移除了生物:{data.Id} {data.OnlyID}，精灵之力：{monsterPower}, 本次减少：{PowerOf(data)}");
        // If the creature was strolling, its figure has to leave the scene with it.
        RemoveWanderer(data);
        Count(data, -1);
        Log.Info($"减少精灵之力后的值：{monsterPower}");
        MapMgr.RefreshMainMiracleCanExlporeTip();
    }

    /// <summary>Null on other boards: what happens there is counted at the next binding.</summary>
    static MyMonsterData? LevelAtHome(MapObjectGameData monster) => GameMgr.CurrentState == GameState.MergeScene ? GetDesignatedIDMonster(monster.Id) : null;

    /// <summary>
    /// The order matters: totals first, then CheckRedDot, which refreshes canOperateList, and the
    /// listeners last, since the collection window asks CheckCanFiveMerge when it redraws.
    /// </summary>
    static void Count(MapObjectGameData monster, int sign)
    {
        monsterCount += sign;
        monsterPower += sign * PowerOf(monster);
        CheckRedDot();
        Event_MonsterCountChange?.Invoke();
    }

    /// <summary>
    /// A creature without a monster row adds no power.
    /// </summary>
    static int PowerOf(MapObjectGameData monster) => monster.MonsterTableData?.monsterPower ?? 0;

    static bool IsOwned(MyMonsterData level) => level.monsterList.Count > 0;

    /// <summary>
    /// Skips up to and past the given level, then takes the first with usable creatures: of levels
    /// with 2, 0 and 3, the first leads to the third. Null if the id is unknown or nobody follows.
    /// </summary>
    static MapObjectTableData? OwnedAfter(IEnumerable<MyMonsterData> levels, MapObjectTableData data) =>
        levels.SkipWhile(level => level.monsterTbData.id != data.id).Skip(1).FirstOrDefault(level => level.canOperateList.Count > 0)?.monsterTbData;

    /// <summary>
    /// Empties the lists but leaves the creatures in MergeSceneModel alone, so InitData and a new
    /// binding can restore the index.
    /// </summary>
    static void ClearTables()
    {
        allMonsterDic.Clear();
        objectTypeList.Clear();
        chooseObjectTypeList = [];
        allMonsterDataList.Clear();
    }
}
