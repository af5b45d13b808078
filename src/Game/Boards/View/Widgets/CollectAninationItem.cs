/*
 * Fills a ring and turns its arrow once over an object, then asks that object to hide it. One Init
 * takes the time from the work clip that fits the object's width and plays it in a loop; the other
 * is given the time and shows the ring alone. Both go through CloseTimer first, since a ring from
 * the pool may still bear the state of its last use.
 */
namespace Ravok.Game;

/// <summary>The ring that closes while an object is harvested, with the work that is done there.</summary>
public sealed class CollectAninationItem : BindableComponent
{
    const float Scale = 0.01f, Afterglow = 0.2f;

    /// <summary>By the width of the object.</summary>
    static readonly (string? Clip, float Height)[] works = [("1x1", 0.5f), ("2x2", 1), ("3x3", 1.5f)];

    [Authored] public Canvas canvas = null!;
    [Authored] public Image blueImage = null!;
    [Authored] public WidgetRect arrowImage = null!;
    [Authored] public PuppetGraphic skeleton = null!;

    SkeletonAnimationTime? skeletonAnimationTime;
    int timer;

    /// <returns>Seconds until the ring is closed.</returns>
    public float Init(MapObject mapobject)
    {
        string? clip = WorkAt(mapobject).Clip;
        // Without a clip, or without a known length for it, this is 0 and the ring closes at once.
        float duration = clip is null ? 0 : skeletonAnimationTime?.timeDic.GetValueOrDefault(clip)?.time ?? 0;
        Init(mapobject, duration);
        // Must follow the call above, which switches the skeleton off.
        skeleton.Object.Active = true;
        if (clip is not null) skeleton.Puppet.Play(0, clip, loop: true);
        return duration;
    }

    /// <summary>The ring alone, without work in it.</summary>
    /// <param name="time">Seconds until it is closed.</param>
    public void Init(MapObject mapobject, float time)
    {
        // A hide timer left from an earlier start would take the new ring away too soon.
        CloseTimer();
        skeleton.Object.Active = false;
        canvas.Camera = ScreenGestureTool.Instance.MapCamera;
        Transform.SetParent(mapobject.bottomTransform ?? mapobject.Transform, keepWorld: false);
        (Transform.LocalPosition, Transform.LocalScale) = (new(0, WorkAt(mapobject).Height, 0), new(Scale));
        blueImage.FillTo(1, time).SetEase(Ease.Linear);
        arrowImage.LocalRotateTo(new(0, 0, -360), time, full: true).SetEase(Ease.Linear);
        // Counted from the start: a ring that closes after 2 seconds is hidden after 2.2.
        timer = TimerMgr.StartTimerWithTimeInterval(time + Afterglow, _ => mapobject.HideMsCollectAnimationItem(), compensation: true);
    }

    public void CloseTimer()
    {
        TimerMgr.Close(timer);
        timer = 0;
        // The tweens die before the values are reset, or they would go on writing over them.
        Tweens.Kill(blueImage);
        Tweens.Kill(arrowImage);
        blueImage.FillAmount = 0;
        arrowImage.LocalEuler = default;
    }

    protected override void OnCreated() => skeletonAnimationTime = ComUtil.GetSkeletonAnimationTime(skeleton.Data);

    /// <summary>
    /// Width 1 takes the first entry. A width outside 1 to 3 gives the default pair: no clip, and
    /// height 0.
    /// </summary>
    static (string? Clip, float Height) WorkAt(MapObject mapobject) => works.ElementAtOrDefault(mapobject.Data.Area.x - 1);
}

/// <summary>Keeps the rings that no object shows.</summary>
public static class PoolMgr_CollectAninationItem
{
    static readonly TemplatePool<CollectAninationItem> CollectAninationItemPool = new(() => PoolMgr.PoolRoot);

    public static CollectAninationItem GetCollectAninationItem() => CollectAninationItemPool.Get();

    public static void RecycleCollectAninationItem(CollectAninationItem ring)
    {
        ring.CloseTimer();
        CollectAninationItemPool.Recycle(ring);
    }

    public static void RecycleAllCollectAninationItem() => CollectAninationItemPool.RecycleAll();
}
