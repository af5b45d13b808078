namespace Ravok.Game;

/// <summary>The pages of the shop.</summary>
public enum ShopTagType
{
    None = 0,
    ResourceStoreTag = 1,
    TreasureStoreTag = 2,
    GemStoreTag = 3,
    DiamondForGoldStoreTag = 4,
}
