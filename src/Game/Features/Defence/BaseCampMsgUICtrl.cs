namespace Ravok.Game;

/// <summary>Tells about the base camp and upgrades it; opened with it.</summary>
public sealed partial class BaseCampMsgUICtrl : UIBase
{
    /// <summary>Turns to the page about the next level.</summary>
    public void RefreshUpgradeUI() { }
}
