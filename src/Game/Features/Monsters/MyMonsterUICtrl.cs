namespace Ravok.Game;

/// <summary>The player's creatures.</summary>
public sealed partial class MyMonsterUICtrl : UIBase;
