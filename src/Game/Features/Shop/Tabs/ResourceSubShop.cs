/*
 * Lists the resources in a sorted copy of the shop's goods. RefreshUI builds and sorts DataList
 * and then redraws the list, whose callback hands each cell its entry by index. The egg bubble
 * looks up its cell by the same index, so list and cells must keep one order.
 */
namespace Ravok.Game;

/// <summary>The shop's page of eggs, seeds and tools.</summary>
public sealed class ResourceSubShop : SubShopComponent
{
    [Authored] public Label refreshTimeText = null!;

    public override ShopTagType ShopTagType => ShopTagType.ResourceStoreTag;

    /// <summary>What can be had comes first. A purchase doesn't sort anew: nothing moves under the pointer.</summary>
    public List<ResourceShopData> DataList { get; private set; } = [];

    public override void Initialize()
    {
        base.Initialize();
        ShopModel.Event_RefreshResourceStore += RefreshUI;
        ShopModel.Event_BuyResourceSuccess += () =>
        {
            ShopUICtrl.Instance?.HideTipBar();
            aPScrollView.Refresh(DataList.Count);
        };
        // The bubble is placed once, at the egg's position, and would stay behind when the list
        // moves.
        aPScrollView.Event_OnBeginDrag += () => ShopUICtrl.Instance?.HideTipBar();
    }

    public override void RefreshUI()
    {
        // False sorts before true: unlocked goods lead, then those under their limit, then
        // bought-out ones still to be had for diamonds, then free ones, and the index settles
        // ties.
        DataList =
        [
            .. from goods in ShopModel.shopResourceDataList
               orderby !goods.IsUnlockGoods, goods.IsBuyLimit, goods.IsBuyLimit && !goods.IsCanDiamondBuyAfterSoldOut, !goods.IsFreeGoods, goods.index
               select goods,
        ];
        aPScrollView.Refresh(DataList.Count);
        refreshTimeText.CountTo(TimerMgr.EndOfDayTimestampSecond);
    }

    protected override void Event_OnRefreshScrollViewItem(SceneObject cell, int index) => cell.Get<ShopResourceStoreItem>()!.ResourceShopData = DataList[index];
}
