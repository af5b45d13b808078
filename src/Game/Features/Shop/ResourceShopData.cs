namespace Ravok.Game;

/// <summary>One item of the resource shop.</summary>
public sealed class ResourceShopData : LocalDBBase
{
    /// <summary>The row of the shop table.</summary>
    public int index;
    public int buyCount;
    public int diamondBuyCount;
    public bool unLockAnimationIsPlay;
    public int lockLevel;
    public Article? article;
    public int price;
}
