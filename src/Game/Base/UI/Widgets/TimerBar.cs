namespace Ravok.Game;

/// <summary>Shows what is left of a timer.</summary>
public sealed class TimerBar : BindableComponent
{
    [Authored] public Label timeCountText = null!;

    int timer, shownSecond;
    bool isPlay;

    public void Show(int timer)
    {
        this.timer = timer;
        isPlay = true;
        shownSecond = -1;
    }

    protected override void OnCreated() => timeCountText.Text = "";

    protected override void Update()
    {
        if (!isPlay) return;
        float left = TimerMgr.GetRemainTimeToSecond(timer);
        // The text changes once a second, not once a frame.
        if ((int)TimeUtil.Split(left).TotalSeconds is var second && second == shownSecond) return;
        shownSecond = second;
        timeCountText.Text = TimeUtil.ConvertSecondsToDateTime_Colon(left, true);
    }
}
