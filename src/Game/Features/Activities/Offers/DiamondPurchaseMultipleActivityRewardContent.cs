/*
 * Draws one row of the bundle list and reports a press on its buy button, together with the row's
 * current index, to the panel. The row itself buys nothing.
 */
namespace Ravok.Game;

/// <summary>One bundle in a list of them.</summary>
public sealed class DiamondPurchaseMultipleActivityRewardContent : BindableComponent
{
    [Authored] public DiamondPurchaseRewardItem[] rewardList = [];
    [Authored] public Button buyButton = null!;
    [Authored] public Label originalPrice = null!, currentPrice = null!, limitedText = null!;
    [Authored] public SceneObject mask = null!, soldOutButton = null!;

    public Action<DiamondPurchaseMultipleActivityRewardContent, int>? Event_OnBuyButtonClick;

    int index;

    public void Refresh(Data.ExchangeActivityItem data, int index)
    {
        // Kept for the click handler, which is attached once while the row can be refreshed for
        // another position.
        this.index = index;
        DiamondPurchaseRewardItem.Show(rewardList, data.Reward);
        originalPrice.Text = $"{data.Price}";
        TextColorMgr.RefreshText(currentPrice, Data.Variable.Diamond, (int)data.Spend);
        limitedText.Text = ActivityUtil.Bought(data.BuyCount, data.MaxBuyCount);
        // Sold out at 3 of 3, for example: the mask and the sold-out button appear, and the buy
        // button gives way to them.
        mask.Active = soldOutButton.Active = data.BuyCount >= data.MaxBuyCount;
        buyButton.Object.Active = !mask.Active;
    }

    protected override void OnCreated() => buyButton.Clicked += () => Event_OnBuyButtonClick?.Invoke(this, index);
}
