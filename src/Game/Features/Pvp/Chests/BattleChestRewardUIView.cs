/*
 * Holds the widgets and switches between preview, key and diamonds through Offer, which leaves one
 * of three buttons visible.
 */
namespace Ravok.Game;

/// <summary>The widgets of <see cref="BattleChestRewardUICtrl"/>, and its three looks.</summary>
[Authored]
public sealed class BattleChestRewardUIView : BindableComponent
{
    public Transform panel = null!, rewardsParent = null!;
    public Button closeButton = null!, btnOk = null!, btnBuyWithKey = null!, btnBuyWithDiamond = null!, btnCancel = null!;
    public Label textTitle = null!, textTip = null!, textRemainTime = null!, textPrice4Key = null!, textPrice4Diamond = null!;
    public Image scrollViewportImage = null!;

    public void Init4PreviewReward() => Offer(btnOk);

    public void Init4BuyChestWithKey() => Offer(btnBuyWithKey);

    public void Init4BuyChestWithDiamond() => Offer(btnBuyWithDiamond);

    public void EnableScrollView(bool enable) => scrollViewportImage.RaycastTarget = enable;

    void Offer(Button offered)
    {
        foreach (Button button in (Button[])[btnOk, btnBuyWithKey, btnBuyWithDiamond]) button.Object.Active = button == offered;
        // Cancel and the remaining time go with the two purchases. A preview hides both and keeps
        // just btnOk of the offer buttons.
        btnCancel.Object.Active = textRemainTime.Object.Active = offered != btnOk;
    }
}
