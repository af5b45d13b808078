namespace Ravok.Game;

/// <summary>The bubble over an object that must be bought.</summary>
public sealed partial class BuyResourceConfirmCtrl : BindableComponent
{
    /// <param name="timer">The timer after which the offer ends; 0 for none.</param>
    /// <param name="isBox">The object can be looked into, which the handler does.</param>
    public void ShowUI(Article costItem, string desStr, int timer, MapObject param, bool isBox, Action? openBoxBtnHandler) { }
}

/// <summary>The bubble over an object that is there to be used.</summary>
public sealed partial class FreeResourceConfirmCtrl : BindableComponent
{
    public void ShowUI(MapObject mapObject) { }
}

/// <summary>Keeps the bubbles that are closed.</summary>
public static partial class PoolMgr_BuyResourceConfirmCtrl
{
    /// <summary>Null while there is no template for it.</summary>
    public static BuyResourceConfirmCtrl? GetBuyResourceConfirmCtrl(Vector3 position) => null;
}

/// <inheritdoc cref="PoolMgr_BuyResourceConfirmCtrl"/>
public static partial class PoolMgr_FreeResourceConfirmCtrl
{
    /// <inheritdoc cref="PoolMgr_BuyResourceConfirmCtrl.GetBuyResourceConfirmCtrl"/>
    public static FreeResourceConfirmCtrl? GetFreeResourceConfirmCtrl(MapObject mapObject) => null;
}
