namespace Ravok.Game;

/// <summary>A panel that pops up, shrinks away, and takes no second click while it does.</summary>
public abstract class MiracleDialog : UIBase
{
    WidgetGroup? touch;

    protected abstract Transform Frame { get; }

    protected void Appear()
    {
        touch?.BlocksRaycasts = true;
        Frame.PlayUIAnimation(UIAnimationEnum.Appear);
    }

    protected void Close()
    {
        touch ??= Frame.Object.GetOrAdd<WidgetGroup>();
        touch.BlocksRaycasts = false;
        Frame.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(CloseAtOnce);
    }

    protected void CloseAtOnce() => UIMgr.HideUI(this);
}
