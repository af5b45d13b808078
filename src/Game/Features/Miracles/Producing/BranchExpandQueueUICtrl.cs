/*
 * Confirms a diamond purchase: the button hands the price to a supplies check, and only a positive
 * answer closes the dialog and starts the purchase. The handler is wired once and reads the data
 * and price that OnShow stored last.
 */
namespace Ravok.Game;

/// <summary>Asks whether to buy one more place in a queue; opened with the miracle's data and the price.</summary>
public sealed class BranchExpandQueueUICtrl : MiracleDialog
{
    [Authored] public Transform outline = null!;
    [Authored] public Button closeBtn = null!, cancelBtn = null!, purchaseBtn = null!;
    [Authored] public Label purchaseBtnText = null!;

    MapObjectGameData gameData = null!;
    int costDiamond;

    protected override Transform Frame => outline;

    public override void OnCreate()
    {
        closeBtn.Clicked += Close;
        cancelBtn.Clicked += Close;
        purchaseBtn.Clicked += () => ComUtil.CheckSuppliesInsufficient(new Article((int)Data.Variable.Diamond, costDiamond), (agreed, _, _) =>
        {
            if (!agreed) return;
            CloseAtOnce();
            BranchMiracleModle.PurchaseProductionSlot(gameData, costDiamond).Forget();
        });
    }

    /// <summary>
    /// Expects the data first and the price second; the price must be a boxed int, since the cast
    /// unboxes no other number type.
    /// </summary>
    public override void OnShow(object?[] param)
    {
        Appear();
        (gameData, costDiamond) = ((MapObjectGameData)param[0]!, (int)param[1]!);
        TextColorMgr.RefreshTextAddMixText(purchaseBtnText, Data.Variable.Diamond, costDiamond);
    }
}
