namespace Ravok.Game;

/// <summary>Gifts for purchases within a time.</summary>
public sealed partial class TimedRechargeUICtrl : UIBase;
