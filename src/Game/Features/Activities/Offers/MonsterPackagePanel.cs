/*
 * Shows the creature pack with its old and new price, and buys it. A press first checks whether
 * the player has enough supplies; if so the order is sent and a success is counted in the model,
 * and if not only an analytics event is recorded.
 */
namespace Ravok.Game;

/// <summary>Sells the creature pack.</summary>
public sealed class MonsterPackagePanel : CustomizeActivityPanel
{
    const int EventUnaffordable = 11905;

    [Authored] public Label title = null!, describe = null!, oldPrice = null!, newPrice = null!, discount = null!;
    [Authored] public Button buyButton = null!;
    [Authored] public List<MonsterPackageItem> itemList = [];

    MonsterPackageActivityData Pack => (MonsterPackageActivityData)BaseData!;

    public override void Refresh(CustomizeActivityLabelItemData labelData)
    {
        base.Refresh(labelData);
        CustomActivityTableData row = Pack.TableData;
        title.SetText(row.title);
        describe.SetText(row.description);
        // The discount is a factor on the present price, shown as a percentage with up to two
        // decimals: 2.5 gives "250%".
        discount.Text = $"{row.discount * 100:0.##}%";
        // The old price is worked out from the new one, and the cast cuts off the fraction: a
        // factor of 1.5 on 99 gives 148.
        oldPrice.Text = $"{(int)(row.discount * Pack.Spend.count)}";
        TextColorMgr.RefreshText(newPrice, Pack.Spend);
        Slots.Fill(itemList, Pack.RewardList, (item, reward) => item.Refresh(reward));
    }

    protected override void OnCreated() => buyButton.Clicked += () =>
    {
        // The page may show another pack by the time the player has answered.
        MonsterPackageActivityData pack = Pack;
        ComUtil.CheckSuppliesInsufficient(pack.Spend, (affordable, _, _) => CheckComsueSuppliesHandler(pack, affordable).Forget());
    };

    /// <summary>
    /// The order is built in either case, but it is sent only if affordable is true.
    /// </summary>
    static async Task CheckComsueSuppliesHandler(MonsterPackageActivityData pack, bool affordable)
    {
        Network.BuyMonsterArmyPackageEvent order = new() { Id = (uint)pack.Id, Spend = ComUtil.ConvertArticleToMaterial(pack.Spend) };
        if (!affordable) GameAnalysisMgr.GameAnalysisMethod(EventUnaffordable, pack.Id);
        else if (await ActivityUtil.RequestReward(Cmd.CustomCmd.BuyMonsterArmyPackage, order)) CustomizeActivityModel.Buy_MonsterPackage();
    }
}
