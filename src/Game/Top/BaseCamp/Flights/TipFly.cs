namespace Ravok.Game;

/// <summary>An icon on its way.</summary>
public abstract class TipFly : BindableComponent
{
    /// <summary>The icon has reached its goal and begins to fade.</summary>
    public Action<TipFly>? Event_AnimationOver;

    /// <summary>Flies over the screen, not over the board.</summary>
    public bool isUI;

    protected TipFlyMessage data = new();
    protected Sequence? tweenAnimation;

    public TipFlyMessage Data => data;

    /// <summary>Icons that start at one point set off one after the other.</summary>
    [Authored] public bool DelayForSamePoint { get; set; }

    /// <param name="multiple">The icon's full size.</param>
    public abstract void SetData(TipFlyMessage data, float multiple);

    public abstract void MoveToTagert(float delayTime);

    /// <summary>Nobody is told that it arrived.</summary>
    public virtual void ClearAnimation()
    {
        tweenAnimation?.Kill();
        tweenAnimation = null;
    }

    /// <summary>What waits for the icon must not wait forever: it is told in time, though the icon is taken away.</summary>
    internal void ArriveUnseen()
    {
        if (tweenAnimation is not { IsAlive: true } flight) return;
        TipFlyMessage message = data;
        if (message.callback is { } callback) Tweens.Delay(MathF.Max(0, flight.Duration - flight.Elapsed), () => callback(message));
        ClearAnimation();
    }

    protected void Arrive()
    {
        tweenAnimation = null;
        TipFlyMessage arrived = data;
        arrived.callback?.Invoke(arrived);
        // The callback may have cleared all flights, and the next one may have taken this icon.
        if (data == arrived) TipFlyMgr.RecycleTipFly(this);
    }
}
