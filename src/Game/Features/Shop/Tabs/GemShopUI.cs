namespace Ravok.Game;

/// <summary>The shop's page of diamonds.</summary>
public static partial class GemShopUI
{
    public static void ShowGemShopUI() => UIMgr.ShowUI<ShopUICtrl>();
}
