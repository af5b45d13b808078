/*
 * Draws the three gift rows of MergeAPShopModel, the countdown to the next day and the player's
 * holdings. OnCreate hooks RefreshUI to the model's events, so a purchase in a MergeAPShopItem
 * comes back here by way of the model and redraws everything. Opening the window also unlocks the
 * shop.
 */
namespace Ravok.Game;

/// <summary>The stamina shop.</summary>
[Authored]
public sealed class MergeAPShopUICtrl : UIBase
{
    public Transform outline = null!, tipTextContent = null!, helpTipTextContent = null!;
    public Button closeButton = null!, tipButton = null!, helpButton = null!;
    public MergeAPShopItem smallGiftItem = null!, limitGiftItem = null!, giftItem = null!;
    public RedDotComponent freeButtonRedDot = null!;
    public Countdown timeText = null!;

    /// <summary>What the player has: the bars lie under the window's shade.</summary>
    public Label holdingsText = null!;

    public override void OnCreate()
    {
        MergeAPShopModel.Event_BuyGiftOver += RefreshUI;
        MergeAPShopModel.Event_ApShopRefreshCallBack += RefreshUI;
        // Passes the present count too, because the event only tells of later changes.
        freeButtonRedDot.RegisterEvent(MergeAPShopModel.ApShopRedDot(), ref MergeAPShopModel.Event_ApShopLotteryItemReDot);
        closeButton.Clicked += () => UIMgr.HideUI(this);
        tipButton.Clicked += () => Toggle(tipTextContent, helpTipTextContent);
        helpButton.Clicked += () => Toggle(helpTipTextContent, tipTextContent);
    }

    public override void OnShow()
    {
        outline.Appear();
        MergeAPShopModel.UnlockedMergeApShop();
        RefreshUI();
        NoviceGuideMgr.CheckCollectOperateTriggerApGuide();
    }

    public void RefreshUI()
    {
        tipTextContent.Object.Active = helpTipTextContent.Object.Active = false;
        // The button stays only while the player's level still locks some small gift.
        tipButton.Object.Active = !MergeAPShopModel.FindIsUnlockAllSmallGift();
        smallGiftItem.RefreshApGiftItem(MergeAPShopModel.apSmallGift);
        limitGiftItem.RefreshApGiftItem(MergeAPShopModel.apLimitGift);
        giftItem.RefreshApGiftItem(MergeAPShopModel.apGift);
        // RefreshTime is in seconds and RunTo is given milliseconds: 1700000000 becomes
        // 1700000000000.
        timeText.RunTo(MergeAPShopModel.RefreshTime * 1000, left => ComUtil.ConvertSecondsToCountdown_Colon(left));
        holdingsText.Text = $"{Holding(Data.Variable.Ap)}    {Holding(Data.Variable.Money)}    {Holding(Data.Variable.Diamond)}";
    }

    static string Holding(Data.Variable supplies) =>
        $"{MixedTextUtil.GetMixTextString_Supplies(supplies)} {ComUtil.ConvertIntToString_K(ComUtil.GetSuppliesValue(supplies))}";

    static void Toggle(Transform tip, Transform other)
    {
        // Closes the other tip at once, without animation, so that the two don't overlap.
        other.Object.Active = false;
        if (tip.Object.Active)
        {
            AnimMgr.PlayDialogAnimation_Hide(tip);
            return;
        }

        // An inactive object has to be switched on before its animation can be seen.
        tip.Object.Active = true;
        AnimMgr.PlayDialogAnimation_Show(tip);
    }
}
