namespace Ravok.Rules;

/// <summary>What a shop row sells.</summary>
public enum ShopGoodsType
{
    DiamondForGoldGoods = 1,
    ResourcesGoods = 2,
}
