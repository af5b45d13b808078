/*
 * Holds the shared state of the merge hint: candidates grouped by table id, the objects picked for
 * the current hint, and the hand with its drag position. Whether a hint exists is not stored but
 * read from the length of tipList, so a change to that list changes both properties at once. The
 * open, close and recheck methods only forward to the start, clear and interrupt methods.
 */
namespace Ravok.Game;

// A player who does nothing for a while is shown what could merge.
public sealed partial class MapMgr
{
    const float CheckPeriodTime = 5;

    public static int checkMergeTimer;

    /// <summary>The hint is a hand that drags, not outlines.</summary>
    public static bool isExistAdjacentObject;

    /// <summary>The objects of the current hint.</summary>
    public static readonly List<MapObject> tipList = [];

    /// <summary>Candidates by table id.</summary>
    public static readonly Dictionary<int, List<MapObject>> mergeDic = [];
    public static TutorialFingerDrag? tutorialFingerDrag;
    public static Point dragObjectPos;

    /// <summary>Beginners get hints.</summary>
    public static bool IsNeedShowMergeTip => PlayerModel.GameData.Level < TableDataMgr.GetConstById(Config.Define.Level516);

    /// <summary>
    /// More than 2 means at least MERGE_NEED_COUNT objects; a list of one or two does not count as
    /// a hint.
    /// </summary>
    public static bool CurrentSceneIsExistingTip => tipList.Count > 2;

    /// <summary>
    /// The hand needs exactly three objects. With four in tipList and the flag set,
    /// CurrentSceneIsExistingTip is true but this is false.
    /// </summary>
    public static bool IsExistFingerDragTip => isExistAdjacentObject && tipList.Count == 3;

    /// <summary>
    /// The lists are readonly and emptied in place, so code that holds a reference to them sees the
    /// reset too. The hand is only forgotten here: it is neither hidden nor given back to
    /// PoolMgr_TutorialFingerDrag.
    /// </summary>
    static void ResetMergeHints()
    {
        checkMergeTimer = 0;
        isExistAdjacentObject = false;
        tipList.Clear();
        mergeDic.Clear();
        tutorialFingerDrag = null;
        dragObjectPos = Point.zero;
    }

    /// <summary>The wait for the next hint begins anew.</summary>
    public static void StartCheckMergeOperationOnMap() { }

    public static void StartCheckMergeOperationOnMapCallBack(object? paraml) { }

    public static void ClearObjectMergeTip() { }

    public static void OpenObjectMergeTipCheck() => StartCheckMergeOperationOnMap();

    public static void CloseObjectMergeTipCheck() => ClearObjectMergeTip();

    public static void HideMergeOperationTip() { }

    public static void InterruptMergeOperationTip() { }

    /// <summary>
    /// Goes through InterruptMergeOperationTip, not HideMergeOperationTip as the name may suggest.
    /// </summary>
    public static void HideMergeTip_Recheck() => InterruptMergeOperationTip();

    public static void Event_OnLevelChangedOnceHandler(int levelChange) { }

    public static void Event_OneMergeCompleteCallBack(int mergeObjId) { }

    public static void Event_MergeTipSwitchHandler(bool value) { }

    public static void Event_UIShowHandler(UIBase ui) { }

    public static void Event_UIHideHandler(UIBase ui) { }

    public static bool FindMapObjectIsInTipList(MapObject mapObject) => false;

    public static void HideMergeTipGestureIcon(MapObject mapObject) { }

    public static void ShowMergeTipGestureIcon(MapObject mapObject) { }

    public static void ChangeMergeTipActive(bool uiShowOrHide) { }

    public static void StartFindObjectMergeTip_OnBuyEggNoviceEnd(int objectId) { }
}
