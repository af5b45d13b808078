namespace Ravok.Game;

/// <summary>A card on its way to its place.</summary>
public sealed class GainObjectMoveItem : GainObjectCard
{
    [Authored] public WidgetGroup canvasGroup = null!;

    Action? callback;

    /// <summary>Flies to the middle of its parent, once around itself, and calls back there.</summary>
    public Sequence RefreshGainObjectMoveItem(Article article, float moveTime, Action callback)
    {
        this.callback = callback;
        Fill(article);
        return PlayAnimation(moveTime);
    }

    public Sequence PlayAnimation(float moveTime)
    {
        canvasGroup.Alpha = 1;
        Transform.LocalEuler = Vector3.Zero;
        Sequence flight = Tweens.Sequence()
            .Append(Transform.LocalMoveXTo(0, moveTime))
            .Join(Transform.LocalRotateTo(new(0, 360, 0), moveTime, full: true).SetEase(Ease.InOutCubic));
        flight.OnComplete(() =>
        {
            callback?.Invoke();
            canvasGroup.Alpha = 0;
            PoolMgr_GainObjectMoveItem.RecycleGainObjectMoveItem(this);
        });
        return flight;
    }
}
