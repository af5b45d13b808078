/*
 * Registers objects in two stages and deregisters them in one. Adding only puts an object into the
 * waiting dictionary; the parameterless AddMapObjectReference, run once a frame, moves that into a
 * second dictionary and calls Register for each entry. Register sorts the object into its
 * classifications, updates handbook and tasks, reports to analysis and raises the event last.
 * Removal does not wait: it takes the object out of both dictionaries and undoes the rest
 * immediately, so the object must still have its data.
 */
namespace Ravok.Game;

// New objects wait until the operation that made them is over; then each feature learns of those it cares for.
public sealed partial class MapMgr
{
    const int NestAppeared = 10904, HeroAppeared = 10805, HeroKnown = 10701, FirstMiracle = 10708,
        MiracleAppeared = 10710, SpecialBallAppeared = 10601, ChestAppeared = 10501;

    /// <summary>Objects to register at the next frame; true for new ones.</summary>
    public static readonly Dictionary<MapObject, bool> waitingRecordReferenceMapObjectDict = new(20);

    /// <summary>
    /// The batch being worked off. Kept apart from the waiting one so that listeners can add
    /// objects while this one is enumerated.
    /// </summary>
    static readonly Dictionary<MapObject, bool> tempWaitingRecordReferenceMapObjectDict = new(20);

    /// <summary>
    /// Both have to be emptied, as the batch can still hold entries after a listener has failed.
    /// </summary>
    static void ResetRegistration()
    {
        waitingRecordReferenceMapObjectDict.Clear();
        tempWaitingRecordReferenceMapObjectDict.Clear();
    }

    /// <param name="newInstance">False for an object that was there but out of reach.</param>
    public static void AddMapObjectReference(MapObject? mapObject, bool newInstance)
    {
        // The first flag stands: an object queued as new and then again with false is still
        // registered as new.
        if (mapObject is not null) waitingRecordReferenceMapObjectDict.TryAdd(mapObject, newInstance);
    }

    /// <summary>Once a frame. What the listeners add waits for the next one.</summary>
    public static void AddMapObjectReference()
    {
        // The second count matters after a failure, when leftovers remain though nothing new is
        // waiting.
        if (waitingRecordReferenceMapObjectDict.Count == 0 && tempWaitingRecordReferenceMapObjectDict.Count == 0) return;
        foreach ((MapObject mapObject, bool isNewInstance) in waitingRecordReferenceMapObjectDict)
            tempWaitingRecordReferenceMapObjectDict.TryAdd(mapObject, isNewInstance);
        // Emptied before any listener runs; done later, it would throw away what they add.
        waitingRecordReferenceMapObjectDict.Clear();
        // Once for the whole batch, not for each object.
        RestartTimerOnAddNewObjectInScene();
        PoolMgr_ObjectTip.JudgeHideRuinsCollectTip(false);
        foreach ((MapObject mapObject, bool isNewInstance) in tempWaitingRecordReferenceMapObjectDict)
        {
            // First: should a listener fail, the others still get their turn with the next frame.
            tempWaitingRecordReferenceMapObjectDict.Remove(mapObject);
            // An object that lost its data while waiting is dropped without registration.
            if (mapObject.Data is not null) Register(mapObject, isNewInstance);
        }
    }

    /// <summary>At once, with an object that still has its data.</summary>
    public static void RemoveMapObjectReference(MapObject mapObject)
    {
        // Leaves both queues first, so an object removed before its turn is not registered
        // afterwards. A listener may thus remove another object of the batch that is running.
        waitingRecordReferenceMapObjectDict.Remove(mapObject);
        tempWaitingRecordReferenceMapObjectDict.Remove(mapObject);
        SceneObjectGestureMgr.Instance?.CancelOperate(mapObject);
        RemoveEntityClassification_Purified(mapObject);
        RemoveEntityClassification(mapObject);
        CheckMapObjectBeSqueezedOut(mapObject);
        RestartTimerOnRemoveObjectInScene();
        PoolMgr_ObjectTip.JudgeHideRuinsCollectTip(true);
        PoolMgr_ObjectTip.RemoveMapObjectObjectTip(mapObject);
        if (GameMgr.CurrentState == GameState.MergeScene) TaskMgr.UpdateTask(Config.TaskType.Have, mapObject.Data.Id, -1);
        Event_RemoveMapObjectReference_InGame?.Invoke(mapObject);
    }

    /// <summary>The collection handbook takes note of the object.</summary>
    public static void MapObjectBecomeAvailable(MapObject mapObject)
    {
        if (GameMgr.CurrentState == GameState.MergeScene) MuseumModel.TryUnlockMuseum(mapObject);
    }

    public static void RestartTimerOnAddNewObjectInScene()
    {
        // Without a guide manager the comparison gives null, which counts as no forced guide, so
        // the check starts.
        if (GameMgr.CurrentState == GameState.MergeScene && NoviceGuideMgr.Instance?.FindIsInForcedGuide() != true) StartCheckMergeOperationOnMap();
    }

    public static void RestartTimerOnRemoveObjectInScene() => RestartTimerOnAddNewObjectInScene();

    static void Register(MapObject mapObject, bool isNewInstance)
    {
        // Done for old objects too: one that was out of reach joins this classification only now.
        // The general one below takes new objects alone.
        AddEntityClassification_Purified(mapObject);
        // The handbook also counts finds in DefensiveScene, while tasks and analysis are for the
        // village only.
        if (GameMgr.CurrentState is GameState.MergeScene or GameState.DefensiveScene) MuseumModel.TryUnlockMuseum(mapObject);
        if (GameMgr.CurrentState == GameState.MergeScene)
        {
            TaskMgr.UpdateTask(Config.TaskType.Have, mapObject.Data.Id, 1);
            TaskMgr.UpdateTask(Config.TaskType.Get, mapObject.Data.Id, 1);
            TellOfArrival(mapObject);
        }

        if (isNewInstance)
        {
            PoolMgr_ObjectTip.ShowMapObjectTip(mapObject);
            AddEntityClassification(mapObject);
            if (GameMgr.CurrentState != GameState.FightingScene) AnimMgr.PlayNewbornAnimation(mapObject, 0);
        }

        // Last, so that listeners find the object classified and the task counts up to date.
        Event_AddMapObjectReference_InGame?.Invoke(mapObject, isNewInstance);
    }

    /// <summary>
    /// The blocks are not exclusive, so one object can send several reports; only special ball and
    /// chest rule each other out.
    /// </summary>
    static void TellOfArrival(MapObject mapObject)
    {
        MapObjectGameData data = mapObject.Data;
        if (data.IsMonsterNest) GameAnalysisMgr.GameAnalysisMethod(NestAppeared, data.Id);
        if (data.CombatUnitType == CombatUnitEnum.Hero)
        {
            GameAnalysisMgr.GameAnalysisMethod(HeroAppeared, data.Id);
            // Register has already tried to unlock the entry, so a hero unlocked by this very
            // arrival counts as known.
            if (MuseumModel.IsUnlocked(data.Id)) GameAnalysisMgr.GameAnalysisMethod(HeroKnown, data.Id);
        }

        if (data.IsMiracle)
        {
            // Reports the player's level, where the other miracle report carries the object's id.
            if (data.Id == TableDataMgr.GetFirstMiracleObjectByType(data.ObjectType))
                GameAnalysisMgr.GameAnalysisMethod(FirstMiracle, PlayerModel.GameData.Level);
            GameAnalysisMgr.GameAnalysisMethod(MiracleAppeared, data.Id);
            if (data.IsMainMiracle) ExploreModel.UnlockedExploreTask(data.Id);
            if (data.IsBranchMiracle) BranchMiracleModle.UnlockedBranchMiracle(mapObject);
        }

        // For the chest, integer division drops the last three digits of the id, so 460101 would
        // give 460, and the rest is compared with the chest kind.
        if (data.IsSpecialBall) GameAnalysisMgr.GameAnalysisMethod(SpecialBallAppeared);
        else if (data.IsTreasureChest && data.Id / 1000 == MapObjectGameData.Diamond_Chest) GameAnalysisMgr.GameAnalysisMethod(ChestAppeared, data.Id);
    }
}
