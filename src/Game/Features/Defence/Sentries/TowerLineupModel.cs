/*
 * Holds three static tables: creatures by kind and level, the tower of each guard, and the towers
 * that show each id. GetLineupList picks its offers from the first with the help of the second. A
 * confirmed choice goes to LineUpMonsterToTower, which first releases the old guard through
 * NextBattleMonsterToTower, then enters the new one and informs the server. The third table is
 * kept by the troops and includes previews, so it can differ from the confirmed guards. The first
 * two must have been filled by the map load before offers are asked for.
 */
namespace Ravok.Game;

/// <summary>Which creatures guard which sentry towers. The creatures stay in the village; a tower only knows their numbers.</summary>
public sealed partial class TowerLineupModel : IModel
{
    const int SentryTower = 430101, GuardPosted = 12112;

    /// <summary>What the last <see cref="GetLineupList"/> offers: one creature of each kind.</summary>
    public static readonly List<LineupSingleMonsterData> lineupUIList = [];

    /// <summary>By kind, then level by level.</summary>
    static readonly Dictionary<int, List<LineupMonsterData>> allMonsterDic = [];

    /// <summary>Each guard with its tower.</summary>
    static readonly Dictionary<MapObjectGameData, MapObject> lineupMapObjectGameDataDic = [];

    /// <summary>The towers that show a creature's id now, be it only while the player chooses.</summary>
    static readonly Dictionary<int, List<MapObject>> lineupedMonsterDic = [];

    /// <summary>
    /// A full reset also empties the table of shown ids, which ClearCache does not touch.
    /// </summary>
    static TowerLineupModel() => StaticState.OnReset(() =>
    {
        ClearCache();
        lineupedMonsterDic.Clear();
    });

    /// <summary>Fills <see cref="lineupUIList"/>, and answers with the creature that guards the tower now.</summary>
    /// <param name="camp">None for all rarities.</param>
    public static LineupSingleMonsterData? GetLineupList(RarityEnum camp, MapObject tagertTower)
    {
        lineupUIList.Clear();
        LineupSingleMonsterData? guard = null;
        foreach (List<LineupMonsterData> kind in allMonsterDic.Values)
        {
            // The first row's rarity stands for the whole kind.
            if (camp != RarityEnum.None && (int)camp != kind[0].tbData.rarity) continue;
            // Sorts a copy by descending id, so the highest one available is offered: if the only
            // creature of id 103 guards another tower, one of id 102 is offered instead. A kind
            // with none available adds nothing.
            if (FindCanLineUpMonster([.. kind.OrderByDescending(level => level.tbData.id)], tagertTower) is { } offered) lineupUIList.Add(offered);
            // Searches only kinds that passed the rarity filter, so with a narrowed list the
            // answer can be null though the tower has a guard.
            guard ??= kind.SelectMany(level => level.monsterList).FirstOrDefault(monster => Guards(monster, tagertTower));
        }

        return guard;
    }

    /// <summary>The first that is free, or guards this very tower.</summary>
    public static LineupSingleMonsterData? FindCanLineUpMonster(List<LineupMonsterData> levels, MapObject tagertTower)
    {
        LineupSingleMonsterData? found = levels.SelectMany(level => level.monsterList)
            .FirstOrDefault(monster => !monster.islineUp || Guards(monster, tagertTower));
        // Brings the displayed choice back in line with the real post, which drops a mark left by
        // a choice that was never confirmed.
        found?.islineUIUp = found.islineUp;
        return found;
    }

    public static void LineUpMonsterToTower(LineupSingleMonsterData monster, MapObject tower, LineupSingleMonsterData? oldMonster)
    {
        // The old guard leaves without a message, as the new post is reported below. Releasing
        // first also lets the same creature be confirmed again: its entry is gone before TryAdd.
        NextBattleMonsterToTower(tower, oldMonster, sendServer: false);
        MapObjectGameData guard = monster.mapObjGameData;
        // Fails when the creature still guards another tower; then nothing is posted or sent.
        if (!lineupMapObjectGameDataDic.TryAdd(guard, tower))
        {
            Log.Warning("上阵了相同的生物Key");
            return;
        }

        monster.islineUp = true;
        (tower.Data.SentryTowerMountMonsterId, tower.Data.SentryTowerMountMonsterOnlyId) = (guard.Id, guard.OnlyID);
        // Releasing an old guard removed the tower's figure and zeroed its id, so both are set
        // anew even if the preview already showed this creature.
        tower.ReplaceSentryTowerSkeleton(guard.Id);
        Server_RequestSentryMonsterBattle(tower.StaticPos, guard);
    }

    /// <summary>The tower's guard leaves it.</summary>
    public static void NextBattleMonsterToTower(MapObject tower, LineupSingleMonsterData? oldMonster, bool sendServer)
    {
        // The flag belongs to the creature the caller passes, while the link is looked up by tower
        // below; a null creature skips only this step.
        oldMonster?.islineUp = false;
        // The table is keyed by guard, so finding one by its tower means walking the pairs. An
        // unguarded tower yields a default pair with a null key and ends here.
        if (lineupMapObjectGameDataDic.FirstOrDefault(pair => pair.Value == tower).Key is not { } guard) return;
        if (sendServer) Server_RequestSentryMonsterOutEvent(tower.StaticPos, guard);
        Release(guard);
    }

    public static void AddToLineupedMonsterDic(int monsterId, MapObject sentryTower)
    {
        if (!lineupedMonsterDic.TryGetValue(monsterId, out List<MapObject>? towers)) lineupedMonsterDic.Add(monsterId, towers = []);
        // A tower is listed once per id, so the list's length is the number of towers.
        if (!towers.Contains(sentryTower)) towers.Add(sentryTower);
    }

    public static void RemoveFromLineupedMonsterDic(int monsterId, MapObject sentryTower)
    {
        // The condition itself removes the tower. Once the last one is gone the key goes too; an
        // unknown id or tower changes nothing.
        if (lineupedMonsterDic.TryGetValue(monsterId, out List<MapObject>? towers) && towers.Remove(sentryTower) && towers.Count == 0)
            lineupedMonsterDic.Remove(monsterId);
    }

    /// <summary>
    /// Counts towers that show the id, including one where it is only being previewed.
    /// </summary>
    public static int GetLineupedMonsterCount(int monsterId) => lineupedMonsterDic.GetValueOrDefault(monsterId)?.Count ?? 0;

    /// <summary>How many like it the player has.</summary>
    public static int GetMonsterNumber4SentryTower(LineupSingleMonsterData data) => LevelOf(data.mapObjGameData)?.monsterList.Count ?? 0;

    /// <summary>How many like it guard no tower.</summary>
    public static int GetTheNumberOfNoLineUp(LineupSingleMonsterData data) => LevelOf(data.mapObjGameData)?.GetCanLineUpCount(data.mapObjGameData.Id) ?? 0;

    /// <summary>
    /// A creature without a post yields null, which does not match a tower.
    /// </summary>
    static bool Guards(LineupSingleMonsterData monster, MapObject tower) => lineupMapObjectGameDataDic.GetValueOrDefault(monster.mapObjGameData) == tower;

    /// <summary>
    /// Finds the kind by object type, then the level by id. Null means that no entry was made for
    /// it, and the counting methods turn that into 0.
    /// </summary>
    static LineupMonsterData? LevelOf(MapObjectGameData monster) =>
        allMonsterDic.GetValueOrDefault(monster.ObjectType)?.Find(level => level.tbData.id == monster.Id);

    /// <summary>
    /// Cuts the link from the guard's side and empties the tower. The islineUp flag is left to the
    /// callers: one clears it, the other removes the creature's entry altogether.
    /// </summary>
    static void Release(MapObjectGameData guard)
    {
        if (!lineupMapObjectGameDataDic.Remove(guard, out MapObject? tower)) return;
        tower.Data.SentryTowerMountMonsterId = 0;
        tower.RemoveSentryTowerSkeleton();
    }

    static void Server_RequestSentryMonsterBattle(Point tagerPoint, MapObjectGameData monsterData)
    {
        // When sending is not allowed, the local change stands and neither the analytics event nor
        // the message goes out.
        if (!ComUtil.CanSendToServerForDefensive) return;
        GameAnalysisMgr.GameAnalysisMethod(GuardPosted);
        Network.SentryMonsterBattleEvent posted = new() { Coordinate = ComUtil.ConvertPointToCoordinate(tagerPoint), SentryMonster = OnWire(monsterData) };
        GameNetMgr.Send((int)Cmd.DefensiveCmd.SentryMonsterBattle, posted, null, canRepeated: true);
    }

    static void Server_RequestSentryMonsterOutEvent(Point tagerPoint, MapObjectGameData data)
    {
        if (!ComUtil.CanSendToServerForDefensive) return;
        Network.SentryMonsterOutEvent left = new() { Coordinate = ComUtil.ConvertPointToCoordinate(tagerPoint), SentryMonster = OnWire(data) };
        GameNetMgr.Send((int)Cmd.DefensiveCmd.SentryMonsterOut, left, null, canRepeated: true);
    }

    /// <summary>
    /// Sends both numbers, the same pair by which ImportSceneData finds the guard again.
    /// </summary>
    static Data.SentryMonsterItem OnWire(MapObjectGameData monster) => new() { Id = (uint)monster.Id, OnlyId = (uint)monster.OnlyID };
}
