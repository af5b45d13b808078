namespace Ravok.Game;

/// <summary>The shop for action points.</summary>
public sealed partial class MergeAPShopUICtrl : UIBase;
