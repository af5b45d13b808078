/*
 * Describes the phone binding tab: the server gives only the id, and the reward is looked up by it
 * in the table at each read, null without a row.
 */
namespace Ravok.Game;

/// <summary>The gift for binding a phone number.</summary>
public sealed class BindingPhoneNumberData : CustomizeActivityLabelItemData
{
    const int TextTitle = 239000001;

    public BindingPhoneNumberData(Network.BackstageCustomActivityItem serverData) : base(TextTitle) => Id = (int)serverData.Id;

    public List<Article>? rewardList => TableDataMgr.GetSingleCustomActivityTableData(Id)?.reward;

    public override CustomizeActivityType ActivityType => CustomizeActivityType.BindingPhoneNumber;
}
