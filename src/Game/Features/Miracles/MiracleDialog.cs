namespace Ravok.Game;

/// <summary>A panel that pops up, shrinks away, and takes no second click while it does.</summary>
public abstract class MiracleDialog : UIBase
{
    protected abstract Transform Frame { get; }

    protected void Appear() => Frame.Appear();

    protected void Close() => this.Close(Frame);

    protected void CloseAtOnce() => UIMgr.HideUI(this);
}
