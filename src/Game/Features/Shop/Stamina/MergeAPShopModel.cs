namespace Ravok.Game;

/// <summary>The shop for action points.</summary>
public sealed class MergeAPShopModel : IModel
{
    const string UnlockedKey = "IsUnlockedMergeApShop";

    public static Action? Event_BuyGiftOver;
    public static Action? Event_ApShopRefreshCallBack;
    public static Action<int>? Event_ApShopLotteryItemReDot;

    static MergeAPShopModel() => StaticState.OnReset(() =>
    {
        Event_BuyGiftOver = Event_ApShopRefreshCallBack = null;
        Event_ApShopLotteryItemReDot = null;
    });

    public static bool IsUnlockedMergeApShop => LocalDBMgr.IsOpen && LocalDBMgr.GetBool(UnlockedKey, false);

    /// <summary>From this level on the shop can be opened.</summary>
    public static int UnlockedMergeApShopLevel => int.MaxValue;

    /// <summary>1 while the first free gift waits.</summary>
    public static int ApShopRedDot() => 0;
}
