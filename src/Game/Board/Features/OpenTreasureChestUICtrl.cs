namespace Ravok.Game;

/// <summary>Shows what a chest may hold and opens it; opened with the chest.</summary>
public sealed partial class OpenTreasureChestUICtrl : UIBase
{
    /// <summary>The chest has this price.</summary>
    public void RefreshUnFreeBtnClickEvent(Article costItem) { }
}
