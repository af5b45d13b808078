namespace Ravok.Game;

/// <summary>A banner that looks in from the top edge for some seconds.</summary>
public sealed class TopTipUICtrl : UIBase
{
    const float Hidden = 452, Shown = 376, MoveTime = 20 * ComUtil.FT, StayTime = 4;

    [Authored] public WidgetRect panel = null!;
    [Authored] public Image tipImage = null!;
    [Authored] public Label tipText = null!;

    int stay;

    public void Init(string des)
    {
        panel.AnchoredPosition = new(0, Hidden);
        panel.AnchorPosYTo(Shown, MoveTime).SetEase(Ease.InBack);
        tipText.Text = des;
        stay = TimerMgr.StartTimerWithTimeInterval(StayTime, CallBackHandler, compensation: true);
    }

    // No window of the manager's: nobody else gives it a camera.
    protected override void OnCreated()
    {
        if (Get<Canvas>() is { } canvas) canvas.Camera = UIMgr.UICamera;
    }

    /// <summary>Taken away before its time, it may be on show again when that time has come.</summary>
    protected override void OnDisabled() => TimerMgr.Close(stay);

    void CallBackHandler(object? paraml)
    {
        stay = 0;
        panel.AnchorPosYTo(Hidden, MoveTime).SetEase(Ease.InBack).OnComplete(() => PoolMgr_TopTipUICtrl.RecycleOneTopTipUICtrl(this));
    }
}
