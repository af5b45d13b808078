using static Ravok.Rules.NoviceGuideSection;

namespace Ravok.Game;

// What scripts do with the board: locks, journeys of the camera, hands.
public sealed partial class NoviceGuideMgr
{
    const float JourneyTime = 0.7f, CloseUp = 6;
    const string GuideLayer = "NoviceGuide";
    const int HandOrder = 170;

    static readonly TemplatePool<NoviceGuide_Hand> handPool = new(() => PoolMgr.PoolRoot);
    static readonly TemplatePool<NoviceGuide_HandDragObject> handDragObjectPool = new(() => PoolMgr.PoolRoot);
    static Tween? mapCameraMoveTween;

    enum Allowed { Nothing, Taps, TapsAndDrags, All }

    public static Camera MapCamera => ScreenGestureTool.Instance.MapCamera;

    public static NoviceGuide_Hand GetNoviceGuideHand() => handPool.Get();

    public static NoviceGuide_HandDragObject GetNoviceGuide_HandDragObject() => handDragObjectPool.Get();

    public static void RecycleNoviceGuideHand(ref NoviceGuide_Hand? hand)
    {
        hand.OrNull()?.Clear();
        handPool.Recycle(hand);
        hand = null;
    }

    public static void RecycleNoviceGuideDragObjectHand(ref NoviceGuide_HandDragObject? hand)
    {
        hand.OrNull()?.Clear();
        handDragObjectPool.Recycle(hand);
        hand = null;
    }

    public static void DisableGestureOperation() => Allow(Allowed.Nothing);

    public static void EnableGestureOperation() => Allow(Allowed.All);

    public static void CameraScaleAnime(float size, float seconds, Action? callback) => MapCamera.HalfHeightTo(size, seconds).OnComplete(callback);

    /// <summary>The callback comes also when somebody else takes the camera away.</summary>
    public static void CameraMoveAnime(Vector2 target, float seconds, Action? callback, Ease ease = Ease.OutQuad)
    {
        ScreenGestureTool.Instance.Rest();
        mapCameraMoveTween = MapCamera.Transform.MoveTo(new(target, MapCamera.Transform.Position.Z), seconds).SetEase(ease);
        if (callback is not null) Tweens.Delay(seconds, callback);
    }

    /// <summary>Where several lessons run, the one that stands first here decides.</summary>
    static void SetGestureEnable() => Allow(
        isWatchingLand ? Allowed.Nothing
        : At(BranchProduction) == BranchProduction_60010 || IsRunning(GameStart) ? Allowed.Taps
        : IsRunning(NoviceGuideSection.CollectGuide) ? Allowed.TapsAndDrags
        : At(RepairExchangeGuide) is Exchange_Journey or Exchange_Repairing ? Allowed.Nothing
        : At(RepairExchangeGuide) is Exchange_RepairTip or Exchange_Enter || At(RepairGoldMine) == RepairGold_250020 ? Allowed.Taps
        : At(RepairGoldMine) < RepairGold_250080 ? Allowed.Nothing
        : At(MathFighting) <= MatchFighting_240050 ? Allowed.Taps
        : IsRunning(UnlockForest) || At(BuyEggGuide) < BuyEgg_Close || At(MergeEggGuide) == MergeEgg_Overview ? Allowed.Nothing
        : At(MergeEggGuide) == MergeEgg_Drag ? Allowed.TapsAndDrags
        : Allowed.All);

    /// <summary>The step of a lesson that runs.</summary>
    static int? At(NoviceGuideSection section) => IsRunning(section) ? StepOf(section) : null;

    static void Allow(Allowed allowed)
    {
        if (GestureMgr.Instance is not { } gestures || !MapMgr.MapEnabled) return;
        (gestures.DisableClick, gestures.DisableDrag, gestures.DisablePinch) = (allowed < Allowed.Taps, allowed < Allowed.TapsAndDrags, allowed < Allowed.All);

        // The end of a touch that is cut off is never heard of.
        if (gestures.DisableClick) gestures.fingerMgrOperation = FingerMgrOperation.None;
        if (!gestures.DisableDrag) return;
        gestures.draging = false;
        if (DragObjectMgr.Instance is { startResponse: true } hand) hand.Cancel();
    }

    /// <summary>A step that is nothing but a journey of the camera. It ends on time, also when somebody else takes the camera away.</summary>
    static void Travel(int step, Vector3 target, float seconds = JourneyTime)
    {
        ScreenGestureTool.Instance.MoveCamera(target, seconds);
        Tweens.Delay(seconds, () => Done(step));
    }

    /// <summary>The camera comes down onto a place, and the player watches.</summary>
    static void Descend(Vector2 target, float size, Action? arrived)
    {
        float seconds = MapCamera.HalfHeight <= 8 ? 0.8f : 1;
        DisableGestureOperation();
        CameraScaleAnime(size, seconds, null);
        CameraMoveAnime(target, seconds, () =>
        {
            SetGestureEnable();
            arrived?.Invoke();
        });
    }

    static Vector2 Flat(Vector3 place) => new(place.X, place.Y);

    static MapObject? FirstWithId(int id) => MapMgr.GetMapObjectsById(id, true).FirstOrDefault();

    /// <summary>The hand taps an object of the village wherever it goes.</summary>
    static void TapOn(NoviceGuide_Hand hand, Func<MapObject?> thing)
    {
        hand.ShowClick(default, GuideLayer, HandOrder);
        hand.follows = () => InVillage && UIMgr.CurrentUI is BaseCampUICtrl && thing() is { Data: not null } there ? there.LogicPosition : null;
    }

    /// <summary>Any of a lesson's three may be dropped on another, and the third joins them wherever it stands.</summary>
    /// <returns>The two others; null when no lesson asks for a merge there.</returns>
    public static MapObject[]? OthersOfThree(MapObject held, MapGrid below)
    {
        Point[] cells = Guide.IsAsked(MergeEgg_Drag) ? eggCells : IsMerge(CollectGuideCurrentStep) ? specifiedPoints[CollectGuideCurrentStep] : [];
        if (!cells.Contains(below.Data.Point)) return null;
        MapObject[] others = [.. cells.Select(MapMgr.GetEntity).OfType<MapObject>()
            .Where(piece => piece != held && piece.Data.Id == held.Data.Id && piece.CanParticipateMerge)];
        return others.Length == 2 ? others : null;
    }

    /// <summary>A lesson has sent back what was dropped; a change of mind needs no words.</summary>
    public static void ExplainRefusedDrop(MapObject held, MapGrid target)
    {
        int step = IsUnderMergeEggGuide ? MergeEgg_Drag : CollectGuideCurrentStep;
        if (Guide.IsAsked(step) && held.StaticPos != target.Data.Point)
            Overlay(step)?.Object.GetBelow<NoviceGuideUI_ActualClickRange>()?.PointBack();
    }

    /// <summary>The light is on all cells, what stands there can be taken, and the hand shows one way.</summary>
    static void ShowDrag(int step, ref NoviceGuide_HandDragObject? hand, Point from, Point to, Point[] cells)
    {
        if (MapMgr.GetEntity(from) is not { } dragged) return;
        GuideSpot lit = SpotOf(cells);
        Overlay(step)?.Follow(() => lit);
        hand ??= GetNoviceGuide_HandDragObject();
        hand.ShowDrag(Flat(CellSpot(from).Middle), Flat(MapMgr.GetGridPostion_Center(to)), GuideLayer, HandOrder, dragged.Data.Id);
    }

    static GuideSpot SpotOf(IEnumerable<Point> cells) => cells.Select(CellSpot).Aggregate((all, one) => all.With(one));

    /// <summary>A cell with what stands on it.</summary>
    static GuideSpot CellSpot(Point cell) => GuideSpot.OnBoard(MapMgr.GetGridPostion_Center(cell) + new Vector3(0, 0.2f, 0), 2.2f, 1.9f);
}
