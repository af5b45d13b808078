/*
 * Rebuilds the model's tables each time a map has been bound in the defensive scene, then keeps
 * them current through the MapMgr events. The order is fixed: clear, create an empty entry for
 * each eligible table row, link guards to towers, then enlist the creatures. Enlist needs both
 * earlier steps, since it drops creatures without an entry and takes their guard flags from the
 * links.
 */
namespace Ravok.Game;

// The lists are made whenever the base comes into view, and follow the village from then on.
public sealed partial class TowerLineupModel
{
    void IModel.Initialize()
    {
        MapMgr.Event_AddMonster += (monster, _) => Enlist(monster.Data);
        MapMgr.Event_RemoveMonster += monster => Strike(monster.Data);
        // A second Strike for the same creature changes nothing, as its entry and its post are
        // already gone.
        MapMgr.Event_RemoveMonsterGameData += Strike;
        MapMgr.Event_OnMapBindFinished += OnMapLoadFinishHandler;
    }

    void IModel.Clear() => ClearCache();

    /// <summary>
    /// Leaves lineupedMonsterDic alone: the troops add and remove their own records there.
    /// </summary>
    public static void ClearCache()
    {
        allMonsterDic.Clear();
        lineupMapObjectGameDataDic.Clear();
        lineupUIList.Clear();
    }

    public static void Enlist(MapObjectGameData monster)
    {
        // Skips creatures whose type or id has no entry, and those already listed, so a repeated
        // event does not raise the count.
        if (LevelOf(monster) is not { } level || level.monsterList.Exists(known => known.mapObjGameData == monster)) return;
        bool guards = lineupMapObjectGameDataDic.ContainsKey(monster);
        level.monsterList.Add(new(monster) { islineUp = guards, islineUIUp = guards });
    }

    static void OnMapLoadFinishHandler()
    {
        if (GameMgr.CurrentState != GameState.DefensiveScene) return;
        ClearCache();
        InitData();
        ImportSceneData();
    }

    static void InitData()
    {
        foreach (MapObjectTableData row in TableDataMgr.GetAllMapObjectTableData())
        {
            if (row is not { detachGrid: true, group: (int)MapobjectGroupEnum.Monster, putIn: true }) continue;
            // A kind's list is created just before its first row is added, so none is empty;
            // GetLineupList relies on that when it reads the first element.
            if (!allMonsterDic.TryGetValue(row.objectType, out List<LineupMonsterData>? kind)) allMonsterDic.Add(row.objectType, kind = []);
            kind.Add(new(row));
        }
    }

    /// <summary>Runs before the towers wake, so one whose guard is gone never shows it.</summary>
    static void ImportSceneData()
    {
        foreach (MapObject tower in MapMgr.GetMapObjectsById(SentryTower, true))
        {
            MapObjectGameData post = tower.Data;
            Log.Info($"岗哨 {tower.MapObjectName} 上驻扎的英雄id为：{post.SentryTowerMountMonsterId}");
            MapObjectGameData? guard =
                GameMgr.mergeSceneLoader.GetMapObjecGameDatatByIdAndOnlyId(post.SentryTowerMountMonsterId, post.SentryTowerMountMonsterOnlyId);
            // TryAdd also fails if the creature already guards an earlier tower. The first tower
            // then keeps it, and this one is emptied like one whose guard was not found.
            if (guard is not null && lineupMapObjectGameDataDic.TryAdd(guard, tower)) continue;
            Log.Info($"{tower.MapObjectName}哨塔上没有挂载的生物");
            post.SentryTowerMountMonsterId = post.SentryTowerMountMonsterOnlyId = 0;
        }

        foreach (Dictionary<int, MapObjectGameData> ofOneId in GameMgr.mergeSceneLoader.heroDataDict.Values)
            foreach (MapObjectGameData monster in ofOneId.Values) Enlist(monster);
    }

    /// <summary>The server empties the tower by itself when it hears that the creature is gone.</summary>
    static void Strike(MapObjectGameData monster)
    {
        LevelOf(monster)?.monsterList.RemoveAll(known => known.mapObjGameData == monster);
        // Does nothing for a creature that guards no tower.
        Release(monster);
    }
}
