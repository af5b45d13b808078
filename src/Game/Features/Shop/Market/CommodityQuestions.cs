/*
 * Asks for a yes before an order is turned down or a wait is skipped for diamonds. The base class
 * owns the buttons, the slot and the closing; the subclasses supply the text, the condition and
 * the action. OnShow stores the slot and draws it through RefreshUI, Update closes the window once
 * StillHolds fails, and a click on confirm leads to Confirm and so to the model.
 */
namespace Ravok.Game;

/// <summary>A question about one slot of the trading post; opened with it. It goes away when the slot has moved on by itself.</summary>
public abstract class CommodityQuestion : UIBase
{
    [Authored] public Transform panel = null!;
    [Authored] public Button confirmButton = null!, cancelButton = null!, closeButton = null!;

    protected CommodityOrderData? orderData;

    public override void OnCreate()
    {
        cancelButton.Clicked += () => UIMgr.HideUI(this);
        closeButton.Clicked += () => UIMgr.HideUI(this);
        confirmButton.Clicked += () =>
        {
            UIMgr.HideUI(this);
            // The slot can change between the last Update and the click, so the condition is
            // checked once more. Hiding first does no harm to orderData, which this class keeps
            // until the next OnShow.
            if (orderData is not null && StillHolds(orderData)) Confirm(orderData);
        };
    }

    public override void OnShow(object? param1)
    {
        orderData = param1 as CommodityOrderData;
        // A parameter of another type leaves orderData null; the panel still appears, but
        // confirming then only closes it.
        if (orderData is null) Debug.LogError("错误,传入了非订单数据类型");
        else RefreshUI(orderData);
        panel.Appear();
    }

    protected override void Update()
    {
        if (orderData is not null && !StillHolds(orderData)) UIMgr.HideUI(this);
    }

    protected abstract void RefreshUI(CommodityOrderData slot);

    protected abstract bool StillHolds(CommodityOrderData slot);

    protected abstract void Confirm(CommodityOrderData slot);
}

/// <summary>Turn this order down?</summary>
public sealed class CommodityRefreshUICtrl : CommodityQuestion
{
    [Authored] public Image icon = null!;
    [Authored] public Label countText = null!;

    protected override void RefreshUI(CommodityOrderData slot)
    {
        icon.ShowIcon(slot.orderReward.id);
        countText.ShowCount(slot.orderReward.count);
    }

    protected override bool StillHolds(CommodityOrderData slot) => slot.OrderStatus == CommodityOrderStatus.CanExchange;

    protected override void Confirm(CommodityOrderData slot) => CommodityExchangeModel.RefreshCommodityExchangeOrder(slot);
}

/// <summary>The next order now, for diamonds?</summary>
public sealed class CommoditySkipRefreshUICtrl : CommodityQuestion
{
    [Authored] public Label confirmText = null!;

    int costDiamond;

    protected override void Update()
    {
        base.Update();
        // Redraws when the price has moved from the one shown. If the base has just closed the
        // window because the wait ended, CanSkip is false and nothing is redrawn.
        if (orderData is { CanSkip: true } && CommodityExchangeModel.RefreshFinishTaskCostDiamond(orderData) != costDiamond) RefreshUI(orderData);
    }

    protected override void RefreshUI(CommodityOrderData slot) =>
        TextColorMgr.RefreshText(confirmText, Data.Variable.Diamond, costDiamond = CommodityExchangeModel.RefreshFinishTaskCostDiamond(slot));

    /// <summary>
    /// CanSkip turns false when the wait's end time is reached, which closes the question by
    /// itself.
    /// </summary>
    protected override bool StillHolds(CommodityOrderData slot) => slot.CanSkip;

    protected override void Confirm(CommodityOrderData slot) => CommodityExchangeModel.SkipRefreshCommodityExchangeOrder(slot);
}
