namespace Ravok.Game;

/// <summary>What the trading post takes and gives.</summary>
public sealed partial class CommodityExchangeUICtrl : UIBase;
