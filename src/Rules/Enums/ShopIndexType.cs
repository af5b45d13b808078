namespace Ravok.Rules;

/// <summary>How a shop row names its goods.</summary>
public enum ShopIndexType
{
    GeneralGoods = 1,
    DynamicShopItem = 2,
}
