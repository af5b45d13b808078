namespace Ravok.Game;

/// <summary>A bar on the board that follows a countdown and tells what is left of it.</summary>
public sealed class SpriteSlider : Component
{
    const int Fills = 1;

    [Authored] public SpriteRenderer spriteRenderer = null!;
    [Authored] public WorldLabel timeText = null!;
    [Authored] public SetSpriteAndSkeletonLayer setLayer = null!;

    /// <summary>Of the full bar.</summary>
    Vector2 full;
    TimeFormData? timeFormData;
    Tween? tweener;
    int timer, der = Fills, shownSecond;
    float maxValue;

    /// <param name="der">1 for a bar that fills as time passes; any other empties.</param>
    public SpriteSlider Init(bool showText, string layerName, int layerIndex, int der)
    {
        this.der = der;
        timer = 0;
        maxValue = 0;
        // The last user's countdown would win over the new one.
        timeFormData = null;
        tweener?.Kill();
        spriteRenderer.Size = default;
        setLayer.SetLayerData(layerName, layerIndex);
        timeText.Object.Active = showText;
        timeText.Text = "";
        return this;
    }

    /// <param name="maxValue">Seconds from empty to full.</param>
    public void SetTimer(int timer, float maxValue, int der)
    {
        this.timer = timer;
        Follow(maxValue, der);
    }

    /// <inheritdoc cref="SetTimer(int, float, int)"/>
    public void SetTimer(TimeFormData timeFormData, float maxValue, int der)
    {
        this.timeFormData = timeFormData;
        Follow(maxValue, der);
    }

    /// <summary>A negative share changes nothing.</summary>
    public void SetValue(float progress, int der)
    {
        this.der = der;
        if (progress >= 0) Show(progress);
    }

    /// <summary>Runs there.</summary>
    public void SetValue(float progress, float time, int der)
    {
        this.der = der;
        if (progress < 0) return;
        tweener?.Kill();
        tweener = Tweens.To(() => spriteRenderer.Size.X / full.X, Show, MathF.Min(1, progress), time).SetEase(Ease.Linear);
    }

    protected override void OnCreated() => full = spriteRenderer.Size;

    protected override void Update()
    {
        int running = timeFormData is { IsOpen: true } ? timeFormData.needTimer : timer;
        if (running == 0 || TimerMgr.GetTimerStatus(running) == TimerStatus.Closed) return;
        float left = TimerMgr.GetRemainTimeToSecond(running), passed = maxValue > 0 ? (maxValue - left) / maxValue : 1;
        Show(der == Fills ? passed : 1 - passed);
        int second = (int)MathF.Ceiling(left);
        if (second == shownSecond) return;
        shownSecond = second;
        timeText.Text = ComUtil.ConvertSecondsToCountdown_Colon(left);
    }

    void Follow(float maxValue, int der)
    {
        this.maxValue = maxValue;
        this.der = der;
        shownSecond = -1;
    }

    void Show(float share) => spriteRenderer.Fill(full, Math.Clamp(share, 0, 1));
}

/// <summary>Keeps the bars that no object shows.</summary>
public static class PoolMgr_SpriteSlider
{
    static readonly TemplatePool<SpriteSlider> SpriteSliderPool = new(() => PoolMgr.ObjectCanvas);

    public static SpriteSlider GetSpriteSlider() => SpriteSliderPool.Get();

    public static void RecycleOneSpriteSlider(SpriteSlider slider) => SpriteSliderPool.Recycle(slider);

    public static void RecycleAllSpriteSlider() => SpriteSliderPool.RecycleAll();
}
