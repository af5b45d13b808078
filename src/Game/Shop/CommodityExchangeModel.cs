namespace Ravok.Game;

/// <summary>The exchange market.</summary>
public sealed class CommodityExchangeModel : IModel;
