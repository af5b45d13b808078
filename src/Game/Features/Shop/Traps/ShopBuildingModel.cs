namespace Ravok.Game;

/// <summary>The shop of defence buildings.</summary>
public sealed class ShopBuildingModel : IModel;
