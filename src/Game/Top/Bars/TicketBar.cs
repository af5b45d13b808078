namespace Ravok.Game;

/// <summary>A bar that is only seen for a while: when its tickets matter or have just come.</summary>
public abstract class TicketBar : BaseBarComponent
{
    const float StayTime = 2, FadeTime = 1;

    WidgetGroup keyCanvas = null!;
    Sequence? leaving;

    /// <summary>It was called, whatever the window asks for.</summary>
    public bool IsVisiting { get; private set; }

    protected override bool Sparkles => true;

    /// <summary>Once it has begun to leave, neither more tickets nor being shown again keep it.</summary>
    protected virtual bool LeavesWhateverComes => false;

    protected abstract Data.Variable Ticket { get; }

    public override void Initialize()
    {
        InitAwake();
        keyCanvas = Object.GetOrAdd<WidgetGroup>();
        fillArea.Object.Active = false;
        tipButton.Interactable = false;
        AnimMgr.Event_TipFlyAnimationCompleteHandler += (variable, count) =>
        {
            if (variable == Ticket && count > 0) TicketsLanded(count);
        };
    }

    protected abstract void TicketsLanded(int count);

    protected virtual void ShowSelf()
    {
        if (!LeavesWhateverComes) leaving?.Kill();
        keyCanvas.Alpha = 1;
        Object.Active = IsVisiting = true;
    }

    protected void Leave(bool isPlayAnim)
    {
        if (LeavesWhateverComes && isPlayAnim && leaving is { IsAlive: true }) return;
        leaving?.Kill();
        if (!isPlayAnim)
        {
            Gone();
            return;
        }

        leaving = Tweens.Sequence().AppendInterval(StayTime).Append(keyCanvas.FadeTo(0, FadeTime));
        leaving.OnComplete(() =>
        {
            Gone();
            keyCanvas.Alpha = 1;
        });
    }

    protected virtual void Gone() => Object.Active = IsVisiting = false;
}
