/*
 * Lists the treasures and offers new ones, free or for diamonds. The buttons only send a request
 * to ShopModel; its events bring the result back, either to RefreshUI or to the flip animation.
 * That animation blocks clicks with the shop's mask, gives each card its new treasure halfway
 * through its turn and ends in RefreshUI, so the page always settles on the model's state.
 */
using Network;

namespace Ravok.Game;

/// <summary>The shop's page of treasures, and the ways to new ones.</summary>
public sealed class TreasureSubShop : SubShopComponent
{
    const float FirstFlip = 0.01f, BetweenFlips = 0.1f, FlipTime = 0.32f;

    [Authored] public Label refreshTimeText = null!, refreshCostText = null!;
    [Authored] public Button freeRefreshButton = null!, refreshButton = null!;
    [Authored] public SceneObject diamondRefresh = null!, freeRefresh = null!;

    public override ShopTagType ShopTagType => ShopTagType.TreasureStoreTag;

    public override void Initialize()
    {
        base.Initialize();
        ShopModel.Event_TreasureShopRefreshTimeOver += RefreshUI;
        ShopModel.Event_BuyTreasureShopComplete += RefreshUI;
        ShopModel.Event_RefreshTreasureShopStore += PlayTreasureShopRefreshAnimation;
        freeRefreshButton.Clicked += () => ShopModel.Server_RefreshRandomShop(RefreshRandomShopDataType.Free);
        // The timer is looked at again once the price is settled: if it ran out while the player
        // was deciding, the refresh is asked for as a free one. The price is already in diamonds,
        // so the number handed back is not needed.
        refreshButton.Clicked += () =>
            Till.TopUp(Till.Diamonds(ShopModel.GetCurrentRefreshCost()), _ => ShopModel.Server_RefreshRandomShop(
                TimerMgr.IsRunning(ShopModel.treasureShopRefreshTimer) ? RefreshRandomShopDataType.SpendDiamond : RefreshRandomShopDataType.Free));
    }

    public override void RefreshUI()
    {
        aPScrollView.Refresh(ShopModel.treasureShopDataList.Count);
        RefreshOffer();
        ShopModel.ReplaceSoldOutTreasures();
    }

    protected override void Event_OnRefreshScrollViewItem(SceneObject cell, int index) =>
        cell.Get<TreasureShopItem>()!.InitData(ShopModel.treasureShopDataList[index]);

    void RefreshOffer()
    {
        // While the timer runs a refresh costs diamonds; after that it is free. Exactly one of the
        // two offers is shown.
        diamondRefresh.Active = TimerMgr.IsRunning(ShopModel.treasureShopRefreshTimer);
        freeRefresh.Active = !diamondRefresh.Active;
        TextColorMgr.RefreshText(refreshCostText, Data.Variable.Diamond, ShopModel.GetCurrentRefreshCost());
        refreshTimeText.CountTo(ShopModel.treasureShopRefreshTimeStamp);
    }

    /// <summary>The cards turn over one after the other.</summary>
    void PlayTreasureShopRefreshAnimation()
    {
        // A hidden page needs no animation, since ShowPage refreshes it when it is opened, and the
        // mask would block the page in front.
        if (!ActiveAndEnabled) return;
        SceneObject mask = ShopUICtrl.Instance!.maskImage.Object;
        mask.Active = true;
        RefreshOffer();
        Sequence flips = Tweens.Sequence();
        foreach ((int place, TreasureShopItem cell) in aPScrollView.ItemList.Cast<TreasureShopItem>().Index())
        {
            // The third card, at place 2, starts at 0.21 seconds and gets its new treasure at
            // 0.53, just when Flip has it edge-on.
            float start = FirstFlip + place * BetweenFlips;
            flips.InsertCallback(start, () => cell.Flip(FlipTime)).InsertCallback(start + FlipTime, () =>
            {
                // The new stock may be shorter than the cells on show; a cell without a treasure
                // keeps its old face until the closing RefreshUI.
                if (ShopModel.treasureShopDataList.ElementAtOrDefault(cell.Index) is { } treasure) cell.InitData(treasure);
            });
        }

        // Appended after the loop, so it runs when the last card has been refilled, and also when
        // there are no cards, which would otherwise leave the mask on.
        flips.AppendCallback(() =>
        {
            mask.Active = false;
            RefreshUI();
        });
    }
}
