namespace Ravok.Game;

/// <summary>The trap shop.</summary>
public sealed partial class ShopBuildingUICtrl : UIBase;
