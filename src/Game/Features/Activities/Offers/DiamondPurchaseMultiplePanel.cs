/*
 * Lists the bundles of one activity in a scroll view and handles their purchase. A row reports its
 * index, the player is asked about the price, the order goes to the server, and the model counts
 * the purchase if the request succeeds.
 */
namespace Ravok.Game;

/// <summary>Sells a list of bundles for diamonds.</summary>
public sealed class DiamondPurchaseMultiplePanel : CustomizeActivityPanel
{
    [Authored] public APScrollView scrollView = null!;
    [Authored] public Label title = null!, description = null!;

    DiamondPurchaseMultipleActivityData ContentData => (DiamondPurchaseMultipleActivityData)BaseData!;

    public override void Refresh(CustomizeActivityLabelItemData labelData)
    {
        base.Refresh(labelData);
        title.Text = labelData.GetTitle();
        description.Text = labelData.GetDescription();
        scrollView.Refresh(ContentData.ContentList.Count);
    }

    protected override void OnCreated()
    {
        scrollView.Initialize(true);
        // Attached when a row is created and not when it is refreshed, or a reused row would place
        // several orders for one press.
        scrollView.Event_OnCreateScrollViewItem += row =>
            row.Get<DiamondPurchaseMultipleActivityRewardContent>()!.Event_OnBuyButtonClick += BuyButtonClickHandler;
        scrollView.Event_OnRefreshScrollViewItem += (row, i) => row.Get<DiamondPurchaseMultipleActivityRewardContent>()!.Refresh(ContentData.ContentList[i], i);
    }

    void BuyButtonClickHandler(DiamondPurchaseMultipleActivityRewardContent content, int index)
    {
        // Id, index and price are fixed before the question, because BaseData may belong to
        // another activity when the answer comes.
        int id = ContentData.Id;
        Article price = Till.Diamonds((int)ContentData.ContentList[index].Spend);
        Till.Ask(price, _ => Buy(id, index, price).Forget());
    }

    static async Task Buy(int id, int index, Article price)
    {
        Network.BuyExchangeListActivityEvent order = new() { OnlyId = (uint)id, Index = (uint)index, Spend = ComUtil.ConvertArticleToMaterial(price) };
        // Only a successful request is counted; counting can sell out the last bundle and so
        // remove the tab.
        if (await ActivityUtil.RequestReward(Cmd.CustomCmd.BuyExchangeListActivity, order)) CustomizeActivityModel.Buy_DiamondPurchaseMultiple(id, index);
    }
}
