/*
 * Shows a countdown over a mine and hides itself when the time is up. Tips come from a pool: take
 * one, call Init to give it an end time and make it visible, and recycle it when the mine no
 * longer shows it.
 */
namespace Ravok.Game;

/// <summary>Tells when a touched mine will be ready.</summary>
public sealed class CollectResourcesTimerTip : BindableComponent
{
    [Authored] public Label timeText = null!;

    long end;
    int shownSecond;

    /// <param name="timeStamp">Server time in milliseconds.</param>
    public void Init(long timeStamp)
    {
        Object.Get<Canvas>()!.Camera = ScreenGestureTool.Instance.MapCamera;
        Object.Active = true;
        end = timeStamp;
        shownSecond = -1;
    }

    public void Init(float seconds) => Init(TimerMgr.TimestampMillisecond + (long)(seconds * 1000));

    protected override void Update()
    {
        // Rounding up keeps the last second visible: with 1200 ms left it reads 2, with 300 ms it
        // reads 1, and it reaches 0 only at the end.
        int left = (int)Math.Ceiling((end - TimerMgr.TimestampMillisecond) / 1000.0);
        if (left == shownSecond) return;
        shownSecond = left;
        // The tip is only hidden here; it returns to the pool through the recycle methods.
        if (left <= 0) Object.Active = false;
        else timeText.Text = ComUtil.ConvertSecondsToCountdown_Colon(left);
    }
}

/// <summary>Keeps the countdowns that no mine shows.</summary>
public static class PoolMgr_CollectResourcesTimerTip
{
    static readonly TemplatePool<CollectResourcesTimerTip> CollectResourcesTimerTipPool = new(() => PoolMgr.PoolRoot);

    public static CollectResourcesTimerTip GetCollectResourcesTimerTip() => CollectResourcesTimerTipPool.Get();

    public static void RecycleCollectResourcesTimerTip(CollectResourcesTimerTip tip) => CollectResourcesTimerTipPool.Recycle(tip);

    public static void RecycleAllCollectResourcesTimerTip() => CollectResourcesTimerTipPool.RecycleAll();
}
