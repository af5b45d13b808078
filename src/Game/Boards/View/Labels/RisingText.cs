namespace Ravok.Game;

/// <summary>What floating labels have in common: they rise, fade while they still hang there, and are given back.</summary>
sealed class RisingText
{
    public const float RiseTime = 0.8f, FadeTime = 0.8f;

    const float FadeDelay = 0.6f, Life = 1.5f;

    public static readonly Color Green = new(0.7490196f, 0.92156863f, 0.32941177f), Yellow = new(0.9882353f, 0.8784314f, 0.16862746f);

    Tween? rise, fade;
    int timer;

    public void Start(Tween rise, Tween fade, Action recycle)
    {
        this.rise = rise;
        this.fade = fade.SetDelay(FadeDelay);
        timer = TimerMgr.StartTimerWithTimeInterval(Life, _ => recycle(), compensation: true);
    }

    public void Stop()
    {
        rise?.Kill();
        fade?.Kill();
        TimerMgr.Close(timer);
        timer = 0;
    }
}
