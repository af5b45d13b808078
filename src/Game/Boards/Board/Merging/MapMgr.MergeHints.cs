namespace Ravok.Game;

// A beginner who does nothing for a while is shown what could merge: a hand drags the third one to two that stand side by side, or all of one
// kind are outlined.
public sealed partial class MapMgr
{
    const float CheckPeriodTime = 5;

    /// <summary>0 for none.</summary>
    public static int checkMergeTimer;

    /// <summary>The hint is a hand that drags, not outlines.</summary>
    public static bool isExistAdjacentObject;

    /// <summary>The objects of the current hint. With a hand: two side by side, then the one to drag.</summary>
    public static readonly List<MapObject> tipList = [];

    /// <summary>Candidates by table id.</summary>
    public static readonly Dictionary<int, List<MapObject>> mergeDic = [];

    public static TutorialFingerDrag? tutorialFingerDrag;

    public static bool IsNeedShowMergeTip => PlayerModel.GameData.Level < TableDataMgr.GetConstById(Config.Define.Level516);

    public static bool CurrentSceneIsExistingTip => tipList.Count >= MERGE_NEED_COUNT;

    public static bool IsExistFingerDragTip => isExistAdjacentObject && tipList.Count == MERGE_NEED_COUNT;

    /// <summary>The board in view is one of the player's own.</summary>
    public static bool IsAtHome => GameMgr.CurrentState is GameState.MergeScene or GameState.DefensiveScene;

    static void ResetMergeHints()
    {
        checkMergeTimer = 0;
        isExistAdjacentObject = false;
        tipList.Clear();
        mergeDic.Clear();
        tutorialFingerDrag = null;
    }

    /// <summary>The wait for the next hint begins anew.</summary>
    public static void StartCheckMergeOperationOnMap()
    {
        CloseHintTimer();
        if (IsNeedShowMergeTip)
            checkMergeTimer = TimerMgr.StartTimerWithTimeInterval(CheckPeriodTime, StartCheckMergeOperationOnMapCallBack, compensation: true);
        else ClearObjectMergeTip();
    }

    public static void StartCheckMergeOperationOnMapCallBack(object? paraml)
    {
        checkMergeTimer = 0;
        if (CheckObjectCountCanMerge() && !IsHarvestBetter()) ShowHint();
        if (!IsExistFingerDragTip) StartCheckMergeOperationOnMap();
    }

    /// <summary>Ends the hint and the wait; for good once the player needs none any more.</summary>
    public static void ClearObjectMergeTip()
    {
        CloseHintTimer();
        RemoveHint();
        if (!IsNeedShowMergeTip) PlayerModel.GameData.Event_OnLevelChangedOnce -= Event_OnLevelChangedOnceHandler;
    }

    public static void OpenObjectMergeTipCheck() => StartCheckMergeOperationOnMap();

    public static void CloseObjectMergeTipCheck() => ClearObjectMergeTip();

    public static void HideMergeOperationTip()
    {
        CloseHintTimer();
        RemoveHint();
    }

    /// <summary>The player is doing something.</summary>
    public static void InterruptMergeOperationTip()
    {
        RemoveHint();
        StartCheckMergeOperationOnMap();
    }

    public static void HideMergeTip_Recheck() => InterruptMergeOperationTip();

    public static void Event_OnLevelChangedOnceHandler(int levelChange)
    {
        if (NoviceGuideMgr.Instance?.FindIsInForcedGuide() != true) StartCheckMergeOperationOnMap();
    }

    public static void Event_OneMergeCompleteCallBack(int mergeObjId) => ClearObjectMergeTip();

    public static void Event_MergeTipSwitchHandler(bool value)
    {
        if (IsAtHome && value) OpenObjectMergeTipCheck();
        else CloseObjectMergeTipCheck();
    }

    /// <summary>For whoever has closed the hints: they come back with the player's own boards.</summary>
    public static void Event_OnGameStateEnterHandler(GameState lastState, GameState currentState)
    {
        if (currentState is GameState.MergeScene or GameState.DefensiveScene) OpenObjectMergeTipCheck();
        else CloseObjectMergeTipCheck();
    }

    /// <summary>The main screens are always there; anything else covers the board.</summary>
    public static void Event_UIShowHandler(UIBase ui) => HideTipsBelowWindow(ui, true);

    public static void Event_UIHideHandler(UIBase ui) => HideTipsBelowWindow(ui, false);

    public static bool FindMapObjectIsInTipList(MapObject mapObject) =>
        tipList.Exists(hinted => hinted.Data is { } data && data.OnlyID == mapObject.Data.OnlyID);

    public static void HideMergeTipGestureIcon(MapObject mapObject)
    {
        if (FindMapObjectIsInTipList(mapObject)) ReturnHand();
    }

    public static void ShowMergeTipGestureIcon(MapObject mapObject)
    {
        if (isExistAdjacentObject && FindMapObjectIsInTipList(mapObject) && CurrentSceneIsExistingTip) StartHand();
    }

    public static void ChangeMergeTipActive(bool uiShowOrHide)
    {
        if (!CurrentSceneIsExistingTip) return;
        if (isExistAdjacentObject)
        {
            if (tutorialFingerDrag.Alive()) tutorialFingerDrag.Object.Active = !uiShowOrHide;
        }
        else
        {
            foreach (MapObject hinted in tipList) PoolMgr_OutLine.ChangeMergeTipOutLineForMapObject(hinted, !uiShowOrHide);
        }
    }

    /// <summary>The lesson on buying eggs ends with a look at what the new egg merges with.</summary>
    public static void StartFindObjectMergeTip_OnBuyEggNoviceEnd(int objectId)
    {
        HideMergeOperationTip();
        if (!IsNeedShowMergeTip)
        {
            ClearObjectMergeTip();
            return;
        }

        StartFindObjectMergeTipCallBack_OnBuyEggNoviceEnd(objectId);
    }

    /// <summary>Shows at once what merges with such an object, whatever else there is to do.</summary>
    public static void StartFindObjectMergeTipCallBack_OnBuyEggNoviceEnd(int objectId)
    {
        if (!IsNeedShowMergeTip) return;
        mergeDic.Clear();
        if (entityDict.TryGetValue(objectId, out Dictionary<int, MapObject>? objects)) AddMergeObjectsToMergeDic(objects);
        if (MergeObjectCountIsEnough()) ShowHint();
        if (IsExistFingerDragTip) BringHintIntoView();
        else StartCheckMergeOperationOnMap();
    }

    /// <summary>Under the bars at the top nobody would see the hand.</summary>
    static void BringHintIntoView()
    {
        const float edge = 0.1f, bars = 0.25f, seconds = 0.5f;
        ScreenGestureTool view = ScreenGestureTool.Instance;
        if (tipList.TrueForAll(IsSeen)) return;
        view.MoveCamera(tipList.Aggregate(Vector3.Zero, (sum, hinted) => sum + hinted.LogicPosition / tipList.Count), seconds);

        bool IsSeen(MapObject hinted) => view.MapCamera.WorldToViewport(hinted.LogicPosition) is { X: > edge and < 1 - edge, Y: > edge and < 1 - bars };
    }

    /// <summary>May be part of a hint: free, and of a kind that merges with its like.</summary>
    public static bool MapObjectCanShowTip(MapObject? mapObject) => mapObject is not null && CanMerge(mapObject);

    /// <summary>Gathers what could merge, by kind.</summary>
    /// <returns>Whether there is anything to hint at.</returns>
    public static bool CheckObjectCountCanMerge()
    {
        if (!IsNeedShowMergeTip) return false;
        mergeDic.Clear();
        foreach (Dictionary<int, MapObject> objects in entityDict.Values) AddMergeObjectsToMergeDic(objects);
        return !NoviceGuideMgr.IsUnderBattle_EditLineupGuide && MergeObjectCountIsEnough();
    }

    public static void AddMergeObjectToMergeDic(MapObject mapObject)
    {
        if (!mergeDic.TryGetValue(mapObject.Data.Id, out List<MapObject>? candidates)) mergeDic.Add(mapObject.Data.Id, candidates = []);
        candidates.Add(mapObject);
    }

    public static bool MergeObjectCountIsEnough()
    {
        foreach (List<MapObject> candidates in mergeDic.Values)
            if (candidates.Count >= MERGE_NEED_COUNT) return true;
        return false;
    }

    /// <summary>Shows a hand if there is something for it to drag, else outlines the largest group.</summary>
    public static void GetMergeObjectTip_OnNoTip()
    {
        tipList.AddRange(MergeObjectRoundHaveSameObject());
        if (isExistAdjacentObject)
        {
            StartHand();
            return;
        }

        tipList.AddRange(mergeDic.Values.MaxBy(candidates => candidates.Count) ?? []);
        foreach (MapObject hinted in tipList) OutlineAsHint(hinted);
    }

    /// <summary>A hand replaces outlines as soon as there is something for it to drag; nothing replaces a hand.</summary>
    public static void GetMergeObjectTip_OnReplaceTip()
    {
        if (IsExistFingerDragTip) return;
        List<MapObject> best = MergeObjectRoundHaveSameObject();
        if (!isExistAdjacentObject) return;
        RemoveHint();
        isExistAdjacentObject = true;
        tipList.AddRange(best);
        StartHand();
    }

    /// <summary>There is room, strength, and a ruin worth both: the player should rather do that.</summary>
    static bool IsHarvestBetter() => currentSceneMapLoad.emptyGridList.Count > 0
        && ComUtil.AreApSufficient(CollectCostApValue) && PoolMgr_ObjectTip.FindIsExistMergeRuinsInUnLockEntity();

    static void ShowHint()
    {
        if (CurrentSceneIsExistingTip) GetMergeObjectTip_OnReplaceTip();
        else GetMergeObjectTip_OnNoTip();
    }

    static void AddMergeObjectsToMergeDic(Dictionary<int, MapObject> objects)
    {
        if (objects.Count < MERGE_NEED_COUNT) return;
        foreach (MapObject mapObject in objects.Values)
            if (MapObjectCanShowTip(mapObject)) AddMergeObjectToMergeDic(mapObject);
    }

    /// <summary>Two side by side, and the third of their kind that is nearest; empty when there are no such three.</summary>
    public static List<MapObject> MergeObjectRoundHaveSameObject()
    {
        ObjectCanMergeTipData best = new();
        foreach (List<MapObject> candidates in mergeDic.Values)
        {
            if (candidates.Count < MERGE_NEED_COUNT) continue;
            foreach (MapObject one in candidates)
            {
                Point place = one.LogicPoint;
                if (place.Surrounded4List.Select(GetEntity)
                    .FirstOrDefault(o => o?.Data.Id == one.Data.Id && o != one && MapObjectCanShowTip(o)) is not { } beside) continue;
                if (SortMergeListByDistance([one, beside], candidates, out int distance) is not { } third) continue;
                if (best.distance < 0 || distance < best.distance) best.GetCanMergeObjectTipData(distance, [one, beside, third]);
            }
        }

        isExistAdjacentObject = best.tipList.Count > 0;
        return best.tipList;
    }

    /// <summary>The one that is nearest to the first of the pair.</summary>
    public static MapObject? SortMergeListByDistance(List<MapObject> pair, List<MapObject> candidates, out int distance)
    {
        Point place = pair[0].LogicPoint;
        MapObject? third = candidates.Where(o => !pair.Contains(o)).MinBy(o => DistanceSquared(o.LogicPoint - place));
        distance = third is null ? 0 : DistanceSquared(third.LogicPoint - place);
        return third;
    }

    static void StartHand()
    {
        if (!tutorialFingerDrag.Alive()) tutorialFingerDrag = PoolMgr_TutorialFingerDrag.GetTutorialFingerDrag();
        tutorialFingerDrag?.InitShowIcon(tipList[2].StaticPos, tipList[0].StaticPos, tipList[0].Data.Id);
    }

    static void ReturnHand()
    {
        if (tutorialFingerDrag.Alive()) PoolMgr_TutorialFingerDrag.RecycleOneTutorialFingerDrag(tutorialFingerDrag);
        tutorialFingerDrag = null;
    }

    public static void OutlineAsHint(MapObject hinted)
    {
        MapObjectOutline outline = PoolMgr_OutLine.GetMergeTipOutLine();
        outline.InitMergeTipRange();
        outline.parentMapObject = hinted;
        outline.Transform.Position = GetGridPostion_Center(hinted.StaticPos) with { Z = 0 };
        outline.PlayBreathAnimation();
    }

    static void CloseHintTimer()
    {
        TimerMgr.Close(checkMergeTimer);
        checkMergeTimer = 0;
    }

    static void RemoveHint()
    {
        ReturnHand();
        foreach (MapObject hinted in tipList) PoolMgr_OutLine.RecycleMergeTipOutLineForMapObject(hinted);
        isExistAdjacentObject = false;
        tipList.Clear();
        mergeDic.Clear();
    }

    static void HideTipsBelowWindow(UIBase ui, bool covered)
    {
        if (!IsAtHome || !MapEnabled || ui is BaseCampUICtrl or DefensiveSceneUICtrl) return;
        PoolMgr_ObjectTip.ChangeAllObjectTipActive(covered);
        ChangeMergeTipActive(covered);
    }
}
