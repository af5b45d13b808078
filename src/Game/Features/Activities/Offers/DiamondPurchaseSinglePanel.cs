/*
 * Fills the shared bundle page from a single offer and buys it for diamonds. A press leads to the
 * question about the price, then to the request, and on success to the count in the model.
 */
namespace Ravok.Game;

/// <summary>Sells one bundle for diamonds.</summary>
public sealed class DiamondPurchaseSinglePanel : BundlePanel
{
    DiamondPurchaseSingleActivityData ContentData => (DiamondPurchaseSingleActivityData)BaseData!;

    public override void Refresh(CustomizeActivityLabelItemData labelData)
    {
        base.Refresh(labelData);
        Data.ExchangeActivityItem offer = ContentData.Content;
        ShowBundle(offer.Reward, offer.Price, offer.BuyCount, offer.MaxBuyCount);
        TextColorMgr.RefreshText(priceText, Data.Variable.Diamond, (int)offer.Spend);
    }

    protected override void OnBuyButtonClick()
    {
        // The page may show another offer by the time the player has answered the question.
        DiamondPurchaseSingleActivityData tab = ContentData;
        // The same article is shown in the question and sent in the order, so the player pays the
        // price he agreed to.
        Article price = Till.Diamonds((int)tab.Content.Spend);
        Till.Ask(price, _ => Buy(tab, price).Forget());
    }

    /// <summary>
    /// Static, and given its tab, so nothing after the wait can depend on what the page shows by
    /// then.
    /// </summary>
    static async Task Buy(DiamondPurchaseSingleActivityData tab, Article price)
    {
        Network.BuyExchangeActivityEvent order = new() { OnlyId = (uint)tab.Id, Spend = ComUtil.ConvertArticleToMaterial(price) };
        if (await ActivityUtil.RequestReward(Cmd.CustomCmd.BuyExchangeActivity, order, ActivityUtil.Articles(tab.Content.Reward)))
            CustomizeActivityModel.Buy_DiamondPurchaseSingle(tab.Id);
    }
}
