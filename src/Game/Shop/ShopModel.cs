namespace Ravok.Game;

/// <summary>The shops for resources, chests, diamonds and gold.</summary>
public sealed class ShopModel : IModel
{
    public static Action<int>? Event_RedDotCountChange;

    static ShopModel() => StaticState.OnReset(() => Event_RedDotCountChange = null);

    public static int GetShopRedCount() => 0;

    /// <summary>The gold shop still has an egg.</summary>
    public static bool IsThereEggItemRemainInGoldShop() => false;

    /// <summary>The player's gold reaches for the cheapest egg.</summary>
    public static bool CanPlayerBuyAnyEggInGoldShop() => false;
}
