namespace Ravok.Game;

/// <summary>The shops for resources, chests, diamonds and gold.</summary>
public sealed class ShopModel : IModel
{
    public static Action<int>? Event_RedDotCountChange;

    /// <summary>What is sold for money in diamonds, by product id.</summary>
    public static readonly List<int> diamondList = [];

    static ShopModel() => StaticState.OnReset(() =>
    {
        Event_RedDotCountChange = null;
        diamondList.Clear();
    });

    public static int GetShopRedCount() => 0;

    /// <summary>The gold shop still has an egg.</summary>
    public static bool IsThereEggItemRemainInGoldShop() => false;

    /// <summary>The player's gold reaches for the cheapest egg.</summary>
    public static bool CanPlayerBuyAnyEggInGoldShop() => false;
}
