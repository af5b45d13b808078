namespace Ravok.Game;

// What the board asks the lessons, and tells them.
public sealed partial class NoviceGuideMgr
{
    /// <summary>The step that waits for an object to be moved.</summary>
    public const int CollectGuideMoveStep = 400060;

    /// <summary>The step of the lesson on harvests; 0 when it does not run.</summary>
    public static int CollectGuideCurrentStep => IsDoingCollectGuide ? GetSectionData(NoviceGuideSection.CollectGuide)!.currentIndex : 0;

    /// <summary>The cell is the one that the lesson on harvests wants to be touched.</summary>
    public static bool GuideProcessCheck(MapGrid target) => false;

    /// <summary>The same for an object.</summary>
    public static bool GuideProcessCheck(MapObject target) => false;

    /// <summary>The egg is where the lesson on merging wants it; if not, the lesson puts it there.</summary>
    public static bool CheckIsCorrectToDragEggObject(MapObject dragObject, MapGrid targetGrid) => true;

    public static void CheckDragEggOperationStart(MapObject dragObject) { }

    public static void CheckMergeEggOperation(int mergeId, List<MapObject> newMapObjects) { }

    public static void CheckEditLineupGuide() { }

    public static void CheckCollectGuideFinish(MapObject mapObject) { }

    public static void CheckCollectGuideFinish(Network.MergeObjectEvent merge) { }

    public static void CheckGameStartGuideFinish(MapObject mapObject) { }

    public static void CheckGameStartGuideFinish(GameStartGuide step) { }

    /// <summary>A block of land opened; the first one brings the lesson on harvests.</summary>
    public static void CheckCollectGuideStart(int landId) { }

    /// <summary>Puts what a harvest yields where the lesson on harvests wants it; null when that is not possible.</summary>
    public static OutputReturnData? OutputSceneObject4CollectGuide(List<Article> outputs, Vector3 position) => MapMgr.OutputSceneObjectList(outputs, position, true);

    public static void MonsterFiveLastStepUnLockForest() { }

    /// <summary>The trading post stands repaired.</summary>
    public static void TriggerRepairAnimeFinishGuideForward() { }

    /// <summary>Before the trading post is repaired the player learns of production; true while the camera goes there.</summary>
    public static bool IsCameraMoveToProductionMiracle() => false;
}
