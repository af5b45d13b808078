/*
 * Brings monsters onto the board and takes them off, whether they are seen or exist only as data.
 * The scene builds the object, then Welcome shows it, queues it for registration and raises
 * Event_AddMonster. The Simple pair goes to the scene alone and skips all of that. Removal has one
 * path for a visible monster and another for bare data, and both raise their event only in the
 * player's own village.
 */
namespace Ravok.Game;

// Monsters on the board: they walk, and stand on no cell.
public sealed partial class MapMgr
{
    public static MapObject AddMonster(Vector3 pos, int id, MonsterSource source) => Welcome(currentSceneMapLoad.AddHero(id, pos), source);

    public static MapObject AddMonster(Vector3 position, MapObjectGameData gameData, MonsterSource source)
    {
        // This overload gives the scene no position, so x and y are set afterwards while z stays
        // as the scene chose it: a monster at z = -3 sent to (4, 5, 0) ends at (4, 5, -3).
        MapObject monster = currentSceneMapLoad.AddHero(gameData);
        monster.Transform.Position = new(position.X, position.Y, monster.Transform.Position.Z);
        return Welcome(monster, source);
    }

    /// <summary>One that the server has granted. Had the player left before the answer came, it waits for him in the nest.</summary>
    public static MapObjectGameData AddMonster(Vector3 position, Data.AddSingleMonster granted, MonsterSource source)
    {
        MapObjectGameData monster = new((int)granted.Monster.MonsterId);
        // The server's number has to be in place before the monster is stored or registered, since
        // lookups go by Id and OnlyID together.
        monster.SetOnlyId((int)granted.Monster.Attribute.OnlyId);
        // On the board, the registration queue sees to handbook and tasks, so they must not be
        // updated here as well.
        if (IsInVillage)
        {
            AddMonster(position, monster, source);
            return monster;
        }

        // Away from the village no object is made and nothing is queued, so storing, handbook and
        // both task counts are done by hand. The state is passed as MergeScene whatever the
        // current one is.
        MapObjectPool.HandleOnlyId(monster, GameState.MergeScene);
        MergeSceneModel.MonsterDataDic.Put(monster);
        MyMonsterModel.BindMonsterInstanceData();
        TowerLineupModel.Enlist(monster);
        MuseumModel.TryUnlockMuseum(monster.Id);
        TaskMgr.UpdateTask(Config.TaskType.Have, monster.Id, 1);
        TaskMgr.UpdateTask(Config.TaskType.Get, monster.Id, 1);
        return monster;
    }

    public static void RemoveMonster(MapObject mapObject)
    {
        // Raised before deregistering, so listeners still find the monster registered and its data
        // intact.
        if (GameMgr.CurrentState == GameState.MergeScene) Event_RemoveMonster?.Invoke(mapObject);
        RemoveMapObjectReference(mapObject);
        currentSceneMapLoad.RemoveHero(mapObject);
    }

    /// <summary>Only what is seen of it; the player keeps it.</summary>
    public static void RemoveMonsterEntity(MapObject mapObject) => currentSceneMapLoad.RemoveHeroEntity(mapObject);

    /// <summary>For scenery and lessons: nobody is told.</summary>
    public static MapObject AddMonsterSimple(MapObjectGameData data, Vector3 pos) => currentSceneMapLoad.AddHeroSimple(data, pos);

    public static void RemoveMonsterSimple(MapObject mapObject) => currentSceneMapLoad.RemoveHeroSimple(mapObject);

    /// <summary>
    /// Null also for a monster that exists only as data, which is how RemoveAllMonster tells the
    /// unseen from the seen.
    /// </summary>
    public static MapObject? GetMonsterEntityByData(MapObjectGameData data) => monsterDict.GetValueOrDefault(data.Id)?.GetValueOrDefault(data.OnlyID);

    /// <summary>A monster that the player has but does not see.</summary>
    public static void RemoveOneMapObjectGameData(MapObjectGameData data)
    {
        // Anything but a detached monster is passed over silently.
        if (data is { IsDetached: true, MapObjectGroup: MapobjectGroupEnum.Monster }) RemoveMonsterGameData(data);
    }

    public static void RemoveMonsterGameData(MapObjectGameData data)
    {
        if (GameMgr.CurrentState == GameState.MergeScene)
        {
            Log.Info($"移除生物数据：{data.Id}, onlyId:{data.OnlyID}");
            Event_RemoveMonsterGameData?.Invoke(data);
        }

        currentSceneMapLoad.RemoveHeroGameData(data);
    }

    /// <summary>The best monster of each kind above a level.</summary>
    public static List<int> GetMonsterListByMonsterLevel(int level) => [.. monsterDict.Values.SelectMany(ofOneId => ofOneId.Values)
        .Where(monster => monster.Data.BasicTableData!.level > level)
        .GroupBy(monster => monster.Data.ObjectType, (_, kind) => kind.Max(monster => monster.Data.Id))];

    /// <summary>For developers.</summary>
    public static void RemoveAllMonster()
    {
        if (GameMgr.CurrentState != GameState.MergeScene) return;
        Network.DebugRemoveMonsterEvent removed = new();
        // Those in the nest first, or they would come out in the others' place.
        foreach (MapObjectGameData unseen in currentSceneMapLoad.heroDataDict.Values.SelectMany(ofOneId => ofOneId.Values).ToList())
        {
            // Visible ones are left to the loop below, which also removes their objects; taking
            // them here would report them twice.
            if (GetMonsterEntityByData(unseen) is not null) continue;
            removed.Remove.Add(ComUtil.ConverMapObjectGameDataToSingleMonster(unseen));
            RemoveMonsterGameData(unseen);
        }

        foreach (MapObject monster in monsterDict.Values.SelectMany(ofOneId => ofOneId.Values).ToList())
        {
            // Converted before the removal, while the object still has the data that the message
            // needs.
            removed.Remove.Add(ComUtil.ConverMapObjectToSingleMonster(monster));
            SwitchStatus(monster, StatusName.Idle);
            RemoveMonster(monster);
        }

        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.DebugRemoveMonster, removed);
    }

    /// <summary>
    /// The event fires at once but registration waits for the next frame, so a listener must not
    /// expect the monster to be classified or counted yet.
    /// </summary>
    static MapObject Welcome(MapObject monster, MonsterSource source)
    {
        monster.Object.Active = true;
        AddMapObjectReference(monster, true);
        Event_AddMonster?.Invoke(monster, source);
        return monster;
    }
}
