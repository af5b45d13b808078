namespace Ravok.Game;

/// <summary>The page of a single bundle: what is in it, what that is worth, and how often it has been bought.</summary>
public abstract class BundlePanel : CustomizeActivityPanel
{
    [Authored] public Label title = null!, description = null!, totalDiamond = null!, priceText = null!, limitedText = null!;
    [Authored] public DiamondPurchaseRewardItem[] rewardList = [];
    [Authored] public Button buyButton = null!;

    public override void Refresh(CustomizeActivityLabelItemData labelData)
    {
        base.Refresh(labelData);
        title.Text = labelData.GetTitle();
        description.Text = labelData.GetDescription();
    }

    protected void ShowBundle(IEnumerable<Config.Item> rewards, uint worth, uint bought, uint most)
    {
        DiamondPurchaseRewardItem.Show(rewardList, rewards);
        totalDiamond.Text = $"{worth}";
        limitedText.Text = ActivityUtil.Bought(bought, most);
    }

    protected abstract void OnBuyButtonClick();

    protected override void OnCreated() => buyButton.Clicked += OnBuyButtonClick;
}
