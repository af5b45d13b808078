/*
 * Plays the merge of three eggs on a patch of three by three cells. UnlockMergeEggGuide shows the
 * land from afar, brings the camera down, lays a light under the eggs with a hand that shows the
 * drag, and opens the result window. The board reports back while the drag is asked for:
 * CheckIsCorrectToDragEggObject judges the drop and CheckMergeEggOperation ends the step once the
 * merge has happened. The light, the hand and the list of raised eggs belong to the drag step and
 * are put away together by ClearMergeEgg.
 */
using static Ravok.Rules.NoviceGuideSection;

namespace Ravok.Game;

// The first lesson: three eggs become a creature.
public sealed partial class NoviceGuideMgr
{
    const int MergeEgg_Overview = 20000, MergeEgg_Descent = 20020, MergeEgg_Drag = 20030, MergeEgg_Result = 20050;
    const int FirstMergeEggId = 520301, EggTaken = 20006, sortOrderIndex = 120;
    const float OverviewSize = 12, MapGuideScale = 0.01733333f;
    const string MapGuide_20030 = "MapGuide_20030";

    static readonly Point dragObjectPoint = new(9, 7);
    /// <summary>
    /// Static fields are set in the order they are written, so dragObjectPoint and moveToPointList
    /// must stand before eggCells, which copies both.
    /// </summary>
    static readonly Point[] moveToPointList = [new(7, 8), new(8, 8)], eggCells = [dragObjectPoint, .. moveToPointList];
    static readonly Vector2 eggView = new(0, 14);

    /// <summary>The eggs that are drawn above the light on the ground.</summary>
    static readonly List<MapObject> mergeObjectList = [];
    static SceneObject? mapGuide_20030;
    static NoviceGuide_HandDragObject? guide_HandDragObject;

    public static bool IsUnderMergeEggGuide => IsRunning(MergeEggGuide);

    /// <summary>The cells on which the first lessons play.</summary>
    static IEnumerable<Point> Patch => from x in Enumerable.Range(7, 3) from y in Enumerable.Range(7, 3) select new Point(x, y);

    /// <summary>
    /// The patch covers 7 to 9 both ways. Fewer than three eggs on it is how the lesson recognises
    /// that the merge is over.
    /// </summary>
    static IEnumerable<MapObject> EggsOfPatch => Patch.Select(cell => MapMgr.GetEntity(cell)).OfType<MapObject>().Where(thing => thing.Data.IsEgg).Take(3);

    public static void CheckDragEggOperationStart(MapObject dragObject)
    {
        // The egg in hand rises to order 140, above the others at 130 and below the hand at 170.
        if (!Guide.IsAsked(MergeEgg_Drag) || dragObject.Data.Id != FirstMergeEggId) return;
        MapMgr.SetEntityLayer(dragObject, GuideLayer, sortOrderIndex + 20);
        GameAnalysisMgr.GameAnalysisMethod(EggTaken);
    }

    /// <summary>The egg is dropped on another one; if not, it goes back.</summary>
    public static bool CheckIsCorrectToDragEggObject(MapObject dragObject, MapGrid targetGrid)
    {
        // Each of the three cells will do as a target, not just the one the hand shows, but the
        // egg's own cell counts as no drop.
        if (Guide.IsAsked(MergeEgg_Drag) && targetGrid.Entity != dragObject && eggCells.Contains(targetGrid.Data.Point)) return true;
        ExplainRefusedDrop(dragObject, targetGrid);
        MapMgr.DragEndChangePosition();
        MapMgr.FlyBack(dragObject, dragObject.Transform.Position);
        return false;
    }

    /// <summary>An egg that has gone back to its cell is drawn above the light again.</summary>
    public static void KeepInLight(MapObject egg)
    {
        if (mergeObjectList.Contains(egg)) MapMgr.SetEntityLayer(egg, GuideLayer, sortOrderIndex + 20);
    }

    public static void CheckMergeEggOperation(int mergeId, List<MapObject> newMapObjects)
    {
        // The step ends with the merge itself, not with the drop, and merges of other objects
        // leave it alone.
        if (mergeId == FirstMergeEggId) Done(MergeEgg_Drag);
    }

    public static void TryFinishMergeGuide() => Done(MergeEgg_Result);

    static void HideUnlockTerrainButton() => MapMgr.ForestTip.OrNull()?.Object.Active = false;

    static void ShowUnlockTerrainButton() => MapMgr.ForestTip.OrNull()?.Object.Active = !MapMgr.IsUnLockAllForest;

    static void CheckMergeEggGuide()
    {
        // A running lesson with fewer than three eggs left has had its merge, so it is finished;
        // resuming it would ask for eggs that are gone.
        if (Is(MergeEggGuide, NoviceGuideState.Locked)) Begin(MergeEggGuide);
        else if (IsUnderMergeEggGuide && EggsOfPatch.Count() < 3) Finish(MergeEggGuide);
        else if (IsUnderMergeEggGuide) Resume(MergeEggGuide);
    }

    static void UnlockMergeEggGuide(int step)
    {
        switch (step)
        {
            case MergeEgg_Overview:
                // Nothing is asked of the player here, so the step is done as soon as the camera
                // is set. The descent that follows is done only when the camera arrives.
                ScreenGestureTool.Instance.ScaleCameraInstant(OverviewSize);
                ScreenGestureTool.Instance.MoveCamera(new(0, 15, 0), 0);
                HideUnlockTerrainButton();
                Done(step);
                break;
            case MergeEgg_Descent: Descend(eggView, CloseUp, () => Done(step)); break;
            case MergeEgg_Drag: ShowMergeEggNoviceHand(); break;
            case MergeEgg_Result: UIMgr.ShowUI<MergeEggDisPlayUICtrl>(); break;
        }
    }

    static void FinishMergeEggGuide(int step)
    {
        if (step == MergeEgg_Drag) ClearMergeEgg();
    }

    /// <summary>
    /// An empty starting cell returns the drag's own number instead of Stay, because the hand has
    /// nothing to show until the eggs are arranged again.
    /// </summary>
    static int WayOutOfMergeEgg(int step) => step switch
    {
        MergeEgg_Drag when EggsOfPatch.Count() < 3 => Onward,
        MergeEgg_Drag when MapMgr.GetEntity(dragObjectPoint) is null => MergeEgg_Drag,
        MergeEgg_Result when !UIMgr.IsOpen<MergeEggDisPlayUICtrl>() => Onward,
        _ => Stay,
    };

    static void ShowMergeEggNoviceHand()
    {
        // The drag can be shown more than once. Without this the old light would lose its only
        // reference and stay on the map, and the list would hold eggs twice.
        ClearMergeEgg();
        if (!Arrange(FirstMergeEggId, eggCells)) return;
        // After a login the camera is wherever it was left.
        ScreenGestureTool.Instance.ScaleCameraInstant(CloseUp);
        ScreenGestureTool.Instance.MoveCameraInstant(new(eggView, 0));

        mapGuide_20030 = Scenes.Clone(ResMgr.Load<SceneObject>(MapGuide_20030)!, PoolMgr.PoolRoot);
        mapGuide_20030.Get<Canvas>()!.Camera = MapCamera;
        mapGuide_20030.Transform.LocalScale = new(MapGuideScale);
        // The light is centred on cell (8, 8), the middle of the patch, and laid flat at depth 0.
        mapGuide_20030.Transform.Position = MapMgr.GetGridPostion_Center(moveToPointList[1]) with { Z = 0 };
        // The eggs are gathered after Arrange, so that the list holds those that now stand on the
        // cells.
        mergeObjectList.AddRange(EggsOfPatch);
        foreach (MapObject egg in mergeObjectList) MapMgr.SetEntityLayer(egg, GuideLayer, sortOrderIndex + 10);
        ShowDrag(MergeEgg_Drag, ref guide_HandDragObject, dragObjectPoint, moveToPointList[1], eggCells);
        ShowUnlockTerrainButton();
    }

    static void ClearMergeEgg()
    {
        RecycleNoviceGuideDragObjectHand(ref guide_HandDragObject);
        Scenes.Destroy(mapGuide_20030);
        mapGuide_20030 = null;
        // Merged eggs may be gone by now, so only living ones return to the board's layer. The
        // list is emptied afterwards, or KeepInLight would raise them again.
        foreach (MapObject egg in mergeObjectList.Where(egg => egg.Alive())) MapMgr.SetEntityLayer(egg, "UnlockedEntity", sortOrderIndex + 20);
        mergeObjectList.Clear();
    }
}
