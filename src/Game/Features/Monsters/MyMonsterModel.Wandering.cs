namespace Ravok.Game;

// Some of the collection stroll around the nest; who is new walks home.
public sealed partial class MyMonsterModel
{
    const int WANDER_MONSTER_COUNT = 4;

    /// <summary>Cells from the nest that they dare to go.</summary>
    static readonly Point wanderReach = new(0, 4);

    static readonly List<MapObject> wanderMonsterList = [], movingToNestMonsterList = [];

    /// <summary>Breath over the nest while somebody sleeps there.</summary>
    static SceneObject? sleepers;

    static MapObject? MonsterNest => MapMgr.GetMapObjectsByType(MapObjectGameData.ObjectType_BiologicalNest, true) is [var nest, ..] ? nest : null;

    public static void AddMonsterToMovingToNestList(MapObject monster) => movingToNestMonsterList.Add(monster);

    /// <summary>The monster has arrived, or will not.</summary>
    public static void RemoveMonsterFromMovingToNestList(MapObject monster)
    {
        if (!movingToNestMonsterList.Remove(monster)) return;
        monster.StopMove();
        ShowSleepers();
    }

    public static void WanderOnEnterMergeScene()
    {
        if (MonsterNest is not { } nest) return;
        if (wanderMonsterList.Count == 0) wanderMonsterList.AddRange(GetWanderMonsterByRandom(WANDER_MONSTER_COUNT, nest.Transform.LocalPosition));
        Log.Info($"生物进入合成场景时执行游荡功能，已选出怪物数量：{wanderMonsterList.Count}");
        foreach (MapObject monster in wanderMonsterList) StrollAround(nest, monster);
    }

    /// <summary>Whoever came home comes out again while few stroll: else a new village would look empty until its next start.</summary>
    public static void WanderAfterArrival(MapObjectGameData arrived)
    {
        if (wanderMonsterList.Count >= WANDER_MONSTER_COUNT || wanderMonsterList.Any(m => m.Data?.Id == arrived.Id) || MonsterNest is not { } nest) return;
        MapObject monster = MapMgr.AddMonsterSimple(arrived, nest.Transform.LocalPosition);
        wanderMonsterList.Add(monster);
        StrollAround(nest, monster);
    }

    /// <summary>The nest has grown, and the old one has gone back to its pool.</summary>
    public static void MoveToGrownNest(MapObject nest)
    {
        foreach (MapObject monster in wanderMonsterList) monster.ChangeWanderCenter(nest.EntityTransform);
        WakeSleepers();
        ShowSleepers();
    }

    static void StrollAround(MapObject nest, MapObject monster)
    {
        float range = Vector3.Distance(MapMgr.GetMapObjectCenterPoint(nest), MapMgr.GetWorld(nest.StaticPos + wanderReach));
        monster.DoWander(nest.EntityTransform, range);
        ShowSleepers();
    }

    /// <summary>Whoever neither strolls nor walks is at home.</summary>
    static void ShowSleepers()
    {
        int all = MergeSceneModel.MonsterDataDic.Values.Sum(static ofOneId => ofOneId.Count);
        bool sleeping = all > wanderMonsterList.Count + movingToNestMonsterList.Count;
        if (sleeping == sleepers is not null || GameMgr.CurrentState != GameState.MergeScene) return;
        if (sleeping && MonsterNest is { } nest)
        {
            sleepers = VFXMgr.GetVFXInstance("BiologySleep", false);
            sleepers.Transform.SetParent(nest.topInTransform ?? nest.Transform, keepWorld: false);
            sleepers.Transform.LocalPosition = default;
        }
        else
        {
            WakeSleepers();
        }
    }

    static void WakeSleepers()
    {
        VFXMgr.RecycleVFXInstance(sleepers);
        sleepers = null;
    }

    /// <summary>Of each kind one at most.</summary>
    static List<MapObject> GetWanderMonsterByRandom(int targetCount, Vector3 position)
    {
        List<MapObjectGameData> kinds = [.. MergeSceneModel.MonsterDataDic.Values.Where(ofOneId => ofOneId.Count > 0)
            .Select(ofOneId => ofOneId.Values.First())];
        while (kinds.Count > targetCount) kinds.RemoveAt(Chance.Range(0, kinds.Count));
        return kinds.ConvertAll(data => MapMgr.AddMonsterSimple(data, position));
    }

    static void RemoveWanderer(MapObjectGameData data)
    {
        if (wanderMonsterList.Find(monster => monster.Data == data) is not { } gone) return;
        wanderMonsterList.Remove(gone);
        gone.StopMove();
        MapMgr.RemoveMonsterSimple(gone);
    }

    static void OnGameStateLeaveHandler(GameState previous, GameState next)
    {
        if (previous != GameState.MergeScene) return;
        StopWanderMonsterInMergeScene();
        RemoveMonsterMovingToNest();
        WakeSleepers();
    }

    public static void StopWanderMonsterInMergeScene()
    {
        foreach (MapObject monster in wanderMonsterList)
        {
            monster.StopMove();
            MapMgr.RemoveMonsterSimple(monster);
        }

        wanderMonsterList.Clear();
    }

    /// <summary>They only leave the picture; the player keeps them.</summary>
    public static void RemoveMonsterMovingToNest()
    {
        foreach (MapObject monster in movingToNestMonsterList.ToList())
        {
            monster.StopMove();
            if (monster.Object.Active) MapMgr.RemoveMonsterEntity(monster);
        }

        movingToNestMonsterList.Clear();
    }

    /// <summary>The player gives a creature up, be it at home or still on its way there.</summary>
    public static void GiveUp(MapObjectGameData data)
    {
        if (MapMgr.GetMonsterEntityByData(data) is { } walker)
        {
            RemoveMonsterFromMovingToNestList(walker);
            MapMgr.RemoveMonster(walker);
        }
        else
        {
            MapMgr.RemoveOneMapObjectGameData(data);
        }
    }
}
