namespace Ravok.Rules;

/// <summary>Kinds of action-point packs.</summary>
public enum APPackageType
{
    apSmallGift = 1,
    limitBuyGift = 2,
    noLimitBuyGift = 3,
}
