namespace Ravok.Game;

/// <summary>Sells the card that gives a month of bonuses.</summary>
public sealed partial class MonthCardUICtrl : UIBase;
