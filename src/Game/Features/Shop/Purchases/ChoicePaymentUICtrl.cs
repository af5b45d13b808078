/*
 * Lets the player pick one of two payment platforms and reports the choice through callbacks
 * instead of paying itself. PurchaseModel.Purchase shows it and then hands over the product and
 * both callbacks with RefreshUI; the toggles hold the choice until a button ends the question.
 * Confirming leads into the making of the order, cancelling only raises the cancel event.
 */
using Recharge;

namespace Ravok.Game;

/// <summary>Asks how to pay, on hosts that don't ask that themselves.</summary>
[Authored]
public sealed class ChoicePaymentUICtrl : UIBase
{
    public Transform background = null!;
    public Button closeButton = null!, weChatButton = null!, alibabaButton = null!, confirmButton = null!;
    public Label priceText = null!, productName = null!;
    public Image weChatToggleBg = null!, alibabaToggleBg = null!;
    public Toggle weChatToggle = null!, alibabaToggle = null!;

    Action<RechargePlatform>? confirmCallback;
    Action? cancelCallback;

    public override void OnCreate()
    {
        closeButton.Clicked += OnCloseButtonClick;
        confirmButton.Clicked += OnConfirmButtonClick;
        weChatButton.Clicked += () => weChatToggle.IsOn = true;
        alibabaButton.Clicked += () => alibabaToggle.IsOn = true;
        // Set before the Changed handlers are attached, so this runs no refresh; OnShow paints the
        // backgrounds for the first time.
        alibabaToggle.IsOn = true;
        weChatToggle.Changed += _ => RefreshToggleBg();
        alibabaToggle.Changed += _ => RefreshToggleBg();
    }

    public override void OnShow()
    {
        background.Appear();
        RefreshToggleBg();
    }

    public void RefreshUI(ProductIdTableData tableData, Action<RechargePlatform>? confirmCallback, Action? cancelCallback)
    {
        priceText.SetText(tableData.priceText);
        productName.Text = tableData.productName;
        (this.confirmCallback, this.cancelCallback) = (confirmCallback, cancelCallback);
    }

    void RefreshToggleBg() => (weChatToggleBg.Object.Active, alibabaToggleBg.Object.Active) = (weChatToggle.IsOn, alibabaToggle.IsOn);

    void OnConfirmButtonClick()
    {
        // weChatToggle alone decides: with it off, the result is AliPay whatever alibabaToggle
        // says.
        RechargePlatform platform = weChatToggle.IsOn ? RechargePlatform.WeChat : RechargePlatform.AliPay;
        Debug.LogD($"玩家选择支付平台: {platform}", "Purchase");
        confirmCallback?.Invoke(platform);
        UIMgr.HideUI(this);
    }

    void OnCloseButtonClick()
    {
        Debug.LogD("玩家选择取消支付", "Purchase");
        cancelCallback?.Invoke();
        UIMgr.HideUI(this);
    }
}
