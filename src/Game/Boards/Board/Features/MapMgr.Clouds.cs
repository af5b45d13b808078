/*
 * Animates the clouds of one block at a time, whose cells come from CloudsOf. A touch makes the
 * whole block wobble until a timer or a touch on another block ends it, and clickedCloundId
 * remembers which block that is. LiftClouds gives each cloud its own sequence, which removes the
 * cloud, plays the lift and lets the tree under it grow. Running sequences stay in liftList, so
 * that FinishLifts can complete them early.
 */
namespace Ravok.Game;

// Clouds hide the land that comes later. They wobble when they are touched, and lift once their block is the third in line.
public sealed partial class MapMgr
{
    const float WobbleTime = 3.334f, CloudHeight = 0.27f, FirstLift = 0.01f, LastLift = 0.66f;

    /// <summary>The block whose clouds wobble, and the timer that ends it.</summary>
    public static int clickedCloundId, clickCloundTimer;

    static readonly List<Sequence> liftList = [];

    public static void PlayCloudClickAnimation(MapObject cloud)
    {
        if (GameMgr.CurrentState != GameState.MergeScene || !CanSwitch) return;
        int block = MergeSceneModel.GetForest(cloud.StaticPos.x, cloud.StaticPos.y);
        // Cells of no block are ignored, and a block that wobbles already is not started again.
        if (block == 0 || block == clickedCloundId) return;
        // Has to come before the new id is set, because stopping puts the id back to -1.
        StopCloudClickAnimation();
        clickedCloundId = block;
        foreach (MapObject each in CloudsOf(TableDataMgr.GetSingleMapUnlockTableData(block)!))
        {
            MergeSceneUnlockAnimation wobble = MergeSceneUnlockAnimation.GetMergeSceneUnlockAnimation();
            wobble.Transform.SetParent(each.EntityTransform, keepWorld: false);
            wobble.Transform.LocalPosition = new(0, CloudHeight, 0);
            (string layer, int order) = each.GetSortingLayer();
            wobble.PlayCloudClickAnimation(layer, order);
        }

        clickCloundTimer = TimerMgr.StartTimerWithTimeInterval(WobbleTime, _ => StopCloudClickAnimation());
    }

    public static void StopCloudClickAnimation()
    {
        clickedCloundId = -1;
        // An old timer left running would cut the wobble of the next block short.
        TimerMgr.Close(clickCloundTimer);
        MergeSceneUnlockAnimation.RecycleAllCloudClickAnimation();
    }

    /// <returns>Seconds until the last tree stands in the light.</returns>
    static float LiftClouds(MapUnlockTableData row)
    {
        float longest = 0;
        foreach (MapObject cloud in CloudsOf(row).ToList())
        {
            // The cell, the tree and the sorting are read now, because the first callback takes
            // the cloud away.
            Point cell = cloud.StaticPos;
            MapObject? tree = GetMapGrid(cell)!.Forest;
            // Each cloud starts at its own moment, so they do not lift all at once.
            float start = Chance.Range(FirstLift, LastLift);
            MergeSceneUnlockAnimation lift = MergeSceneUnlockAnimation.GetMergeSceneUnlockAnimation();
            lift.Object.Active = false;
            lift.Transform.Position = cloud.EntityTransform.Position + new Vector3(0, CloudHeight, 0);
            (string layer, int order) = cloud.GetSortingLayer();
            float end = start + lift.GetCloundUnlockAnimationTime();
            Sequence sequence = Tweens.Sequence();
            sequence.InsertCallback(start, () =>
            {
                GameMgr.MergeSceneLoader.RemoveClound(cell.x, cell.y);
                // The tree stays hidden while the cloud lifts, and comes back through Grow at the
                // end.
                if (tree is not null) tree.Object.Active = false;
                lift.Object.Active = true;
                lift.PlayCloudUnlockAnimation(layer, order);
            }).InsertCallback(end, () =>
            {
                lift.Object.Active = false;
                if (tree is not null) Grow(tree);
            }).OnComplete(() =>
            {
                liftList.Remove(sequence);
                MergeSceneUnlockAnimation.RecycleMergeSceneUnlockAnimaiton(lift);
            });
            liftList.Add(sequence);
            // A start of 0.4 and an animation of 2 seconds end at 2.4; the latest end is returned,
            // or 0 without clouds. The growth of the tree, 0.85 seconds, comes on top of that.
            longest = Math.Max(longest, end);
        }

        return longest;
    }

    /// <summary>Whoever leaves the board finds it clear when he comes back.</summary>
    static void FinishLifts()
    {
        // Goes over a copy, because a sequence takes itself out of liftList when it completes.
        foreach (Sequence lift in liftList.ToArray()) lift.Kill(complete: true);
    }

    static void Grow(MapObject tree)
    {
        tree.Object.Active = true;
        tree.Transform.LocalScale = Vector3.Zero;
        // Grows past full size to 1.1, sinks to 0.95 and settles at 1.
        Tweens.Sequence().Append(tree.Transform.ScaleTo(1.1f, 0.4f)).Append(tree.Transform.ScaleTo(0.95f, 0.3f)).Append(tree.Transform.ScaleTo(1, 0.15f));
    }

    static IEnumerable<MapObject> CloudsOf(MapUnlockTableData row)
    {
        // Walks the flat x and y pairs of the area and passes over cells that are missing or have
        // no cloud.
        for (int i = 0; i + 1 < row.area.Length; i += 2)
            if (GetMapGrid(row.area[i], row.area[i + 1])?.Clound is { } cloud) yield return cloud;
    }
}
