namespace Ravok.Game;

/// <summary>The shop; opened with a <see cref="ShopTagType"/> or without.</summary>
public partial class ShopUICtrl : UIBase
{
    /// <summary>The next opening points at the eggs.</summary>
    public static bool showItemTip;

    static ShopUICtrl() => StaticState.OnReset(() => showItemTip = false);
}
