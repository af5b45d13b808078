/*
 * Supplies pooled puppets that stand in for a cloud, a forest or advanced land, and plays the
 * cloud's clips. A caller takes an instance from the pool, which is built on first use, starts one
 * animation and gives the instance back later. Click wobbles loop without an end, so they are also
 * listed in cloudClickAnimationList until RecycleAllCloudClickAnimation takes them back.
 */
namespace Ravok.Game;

/// <summary>Clouds that wobble or lift, in place of the cloud itself.</summary>
public sealed class MergeSceneUnlockAnimation : BindableComponent
{
    const string Wobble = "click2", Lift = "unlock";

    static readonly List<MergeSceneUnlockAnimation> cloudClickAnimationList = new(20);
    static ComponentPool<MergeSceneUnlockAnimation>? animationPool;

    [Authored] public PuppetRenderer cloud = null!;

    /// <summary>What else may open.</summary>
    [Authored] public PuppetRenderer? forest, advanceland;

    static MergeSceneUnlockAnimation() => StaticState.OnReset(() =>
    {
        // With the pool dropped, the next request loads the prefab again and builds a new one.
        animationPool = null;
        cloudClickAnimationList.Clear();
    });

    public static MergeSceneUnlockAnimation GetMergeSceneUnlockAnimation()
    {
        animationPool ??= new(ResMgr.Load<MergeSceneUnlockAnimation>(nameof(MergeSceneUnlockAnimation))!, GameMgr.MergeSceneLoader.poolTransParent);
        return animationPool.GetInstance();
    }

    public static void RecycleAllCloudClickAnimation()
    {
        foreach (MergeSceneUnlockAnimation wobble in cloudClickAnimationList) RecycleMergeSceneUnlockAnimaiton(wobble);
        cloudClickAnimationList.Clear();
    }

    public static void RecycleAllMergeSceneUnlockAnimaiton() => animationPool?.RecycleAllInstance();

    /// <summary>
    /// Needs the pool to exist, so an instance must have been requested first.
    /// RecycleAllMergeSceneUnlockAnimaiton does nothing without a pool.
    /// </summary>
    public static void RecycleMergeSceneUnlockAnimaiton(MergeSceneUnlockAnimation instance) => animationPool!.RecycleInstance(instance);

    public void ShowAnimation(bool showCloud, bool showForest, bool showAdvanceland)
    {
        cloud.Object.Active = showCloud;
        if (forest is not null) forest.Object.Active = showForest;
        if (advanceland is not null) advanceland.Object.Active = showAdvanceland;
    }

    /// <summary>In front of the cloud with this place in the drawing order, until it is taken back.</summary>
    public void PlayCloudClickAnimation(string sortingLayer, int sortingOrder)
    {
        PlayCloud(Wobble, loop: true, sortingLayer, sortingOrder + 1);
        cloudClickAnimationList.Add(this);
    }

    public void PlayCloudUnlockAnimation(string sortingLayer, int sortingOrder) => PlayCloud(Lift, loop: false, sortingLayer, sortingOrder);

    /// <summary>
    /// Gives 0 when the cloud has no data, so a caller that waits this long does not wait at all.
    /// </summary>
    public float GetCloundUnlockAnimationTime() => cloud.Data?.DurationOf(Lift) ?? 0;

    public void PlayForestUnlockAnimation() => ShowAnimation(false, true, false);

    public void PlayAdvancedUnlockAnimation() => ShowAnimation(false, false, true);

    void PlayCloud(string clip, bool loop, string sortingLayer, int sortingOrder)
    {
        ShowAnimation(true, false, false);
        (cloud.SortingLayerName, cloud.SortingOrder) = (sortingLayer, sortingOrder);
        // A pooled instance may have played another clip before, so the puppet is set up afresh
        // ahead of Play.
        cloud.Puppet.Initialize(overwrite: true);
        cloud.Puppet.Play(0, clip, loop);
        cloud.Puppet.Advance(0);
    }
}
