/*
 * Fills the shared bundle page from a money offer and hands the purchase to PurchaseModel, without
 * counting it here.
 */
namespace Ravok.Game;

/// <summary>Sells one bundle for money.</summary>
public sealed class RechargePackagePanel : BundlePanel
{
    [Authored] public Label discountText = null!;

    Data.BackstageCustomRechargeActivityData Pack => ((RechargePackageActivityData)BaseData!).ActivityData;

    public override void Refresh(CustomizeActivityLabelItemData labelData)
    {
        base.Refresh(labelData);
        ShowBundle(Pack.Reward, Pack.Price, Pack.BuyCount, Pack.MaxBuyCount);
        priceText.ShowPrice((int)Pack.RechargeCode);
        // Hides the label's parent, so that the badge around the text goes with it.
        discountText.Transform.Parent!.Object.Active = Pack.Discount > 0;
        // A Discount of 25 is shown as "250%".
        discountText.Text = $"{Pack.Discount * 10:0.##}%";
    }

    protected override void OnBuyButtonClick()
    {
        if (Pack.BuyCount < Pack.MaxBuyCount)
            PurchaseModel.Purchase(Recharge.RechargeItemType.BackstageCustomRecharge, (int)Pack.OnlyId, (int)Pack.RechargeCode, 0);
    }
}
