namespace Ravok.Game;

/// <summary>The shop's page of diamonds.</summary>
public sealed class GemShopUI : SubShopComponent
{
    public override ShopTagType ShopTagType => ShopTagType.GemStoreTag;

    /// <summary>Opens the shop at this page, in front of whatever sent the player here.</summary>
    public static void ShowGemShopUI() => (UIMgr.CurrentUI as ShopUICtrl ?? UIMgr.ShowUI<ShopUICtrl>())?.ShowGemShopUI();

    public override void Initialize()
    {
        base.Initialize();
        ShopModel.Event_RefreshPurchaseData += RefreshUI;
    }

    public override void RefreshUI() => aPScrollView.Refresh(ShopModel.diamondList.Count);

    protected override void Event_OnRefreshScrollViewItem(SceneObject cell, int index) => cell.Get<GemStoreItem>()!.RefereshItem(ShopModel.diamondList[index]);
}
