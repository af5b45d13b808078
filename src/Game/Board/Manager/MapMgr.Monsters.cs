namespace Ravok.Game;

// Monsters on the board, and the guild's building.
public sealed partial class MapMgr
{
    /// <summary>The guild's building beside the village.</summary>
    public static MapObject? mergeSceneGuildObject;

    public static MapObject AddMonster(Vector3 pos, int id, MonsterSource source) => throw new NotImplementedException();

    public static MapObject AddMonster(Vector3 position, MapObjectGameData gameData, MonsterSource source) => throw new NotImplementedException();

    public static void RemoveMonster(MapObject mapObject) { }

    /// <summary>Only what is seen of it; the player keeps it.</summary>
    public static void RemoveMonsterEntity(MapObject mapObject) { }

    /// <summary>For scenery and lessons: nobody is told.</summary>
    public static MapObject AddMonsterSimple(MapObjectGameData data, Vector3 pos) => throw new NotImplementedException();

    public static void RemoveMonsterSimple(MapObject mapObject) { }

    public static MapObject? GetMonsterEntityByData(MapObjectGameData data) => monsterDict.GetValueOrDefault(data.Id)?.GetValueOrDefault(data.OnlyID);

    /// <summary>For developers.</summary>
    public static void RemoveAllMonster() { }

    public static void RemoveOneMapObjectGameData(MapObjectGameData data) { }

    public static void RemoveMonsterGameData(MapObjectGameData data) { }

    /// <summary>The best monster of each kind above a level.</summary>
    public static List<int> GetMonsterListByMonsterLevel(int level) => [];

    public static void RefreshGuildObjectByGuildLevel() { }

    public static void EventSysHandler(EUnionCode code, object? tuple) { }
}
