namespace Ravok.Game;

/// <summary>The shop.</summary>
public partial class ShopUICtrl : UIBase;
