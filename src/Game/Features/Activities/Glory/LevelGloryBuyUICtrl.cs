/*
 * Sells the paid track and plays a short celebration once it is activated. The purchase is only
 * started here; success arrives later through the data change event, when LevelGloryData reads as
 * activated. Celebrate then waits for the reward popup to go, and HideAnimation swaps the offer
 * for the animation and closes the window at its end. OnHide resets all of this for the next
 * showing.
 */
using static Config.Define;

namespace Ravok.Game;

/// <summary>Sells the paid track of the level gifts, and celebrates when it is open.</summary>
public sealed class LevelGloryBuyUICtrl : UIBase
{
    const int TextWorth = 225000026, TextCrownPoints = 225000025, EventDeclined = 11402;
    /// <summary>
    /// Counted from the start of the sequence, not from the start of the puppet animation.
    /// </summary>
    const float CelebrationSeconds = 3.633f;

    GloryBuyView view = null!;
    Sequence? celebration;
    /// <summary>
    /// Set from the first activated event until the window hides, so that further data events do
    /// not start a second celebration.
    /// </summary>
    bool isCelebrationDue;

    static PurchaseTableData Product => TableDataMgr.GetSinglePurchaseTableData(LevelGloryActivityData.PurchaseId)!;

    public override void OnCreate()
    {
        view = Get<GloryBuyView>()!;
        view.buyButton.Clicked += () => PurchaseModel.Purchase(Recharge.RechargeItemType.Shop, Product.id, Product.productId, 0);
        view.closeButton.Clicked += OnCloseButtonClick;
        CustomizeActivityModel.Event_OnCustomizeActivityDataChanged += CustomizeActivityDataChanged;
    }

    public override void OnShow()
    {
        // Undoes what an earlier celebration left behind: mask shown, offer hidden.
        view.buySucceesMask.Object.Active = false;
        view.outLine.Object.Active = true;
        view.outLine.PlayUIAnimation(UIAnimationEnum.Appear);
        view.titleText.SetText(TextWorth, TableDataMgr.GetConstById(Level507));
        view.des2Text.Text = $"{L10Mgr.GetText(TextCrownPoints)} <color=#FFFFFF>+{Product.crownExp}</color>";
        view.buyButtonText.ShowPrice(TableDataMgr.GetConstById(Level503));
        view.discountText.Transform.Parent!.Object.Active = Product.discount > 0;
        // The fraction becomes a percentage with at most two decimals: 0.125 shows as 12.5%.
        view.discountText.Text = $"{Product.discount * 100:0.##}%";
        ShowSum(view.icon1, Level512, view.count1Text, Level508);
        ShowSum(view.icon2, Level513, view.count2Text, Level509);
        ShowSum(view.icon3, Level514, view.count3Text, Level510);
    }

    public override void OnHide()
    {
        // The sequence ends in a callback that hides this window, so it must not outlive the
        // showing it belongs to.
        celebration?.Kill();
        celebration = null;
        isCelebrationDue = false;
        view.buySucceesAnimation.Puppet.ClearTracks();
    }

    static void ShowSum(Image icon, Config.Define item, Label count, Config.Define sum)
    {
        icon.ShowIcon(TableDataMgr.GetConstById(item));
        count.ShowCount(TableDataMgr.GetConstById(sum));
    }

    static void OnCloseButtonClick()
    {
        GameAnalysisMgr.GameAnalysisMethod(EventDeclined, PlayerModel.GameData.Level);
        UIMgr.HideUI<LevelGloryBuyUICtrl>();
    }

    void CustomizeActivityDataChanged()
    {
        // The data event is shared by other activities, so it says nothing about which of them
        // changed; the state has to be checked here.
        if (CustomizeActivityModel.LevelGloryData is { Activated: true } && !isCelebrationDue && UIMgr.IsOpen<LevelGloryBuyUICtrl>()) Celebrate().Forget();
    }

    /// <summary>The popup of what came with the purchase would hide it.</summary>
    async Task Celebrate()
    {
        isCelebrationDue = true;
        // The flag is read again after the wait, because OnHide clears it if the player closes the
        // window meanwhile.
        if (!await Wait.Until(() => !UIMgr.IsOpen<GainNewObjectUICtrl>()) && isCelebrationDue) HideAnimation();
    }

    void HideAnimation()
    {
        view.outLine.SetMaskEnable(false).Object.Active = false;
        view.buySuccesTip.Alpha = 0;
        view.buySucceesMask.Color = ComUtil.ColorA_Black;
        view.buySucceesMask.Object.Active = true;
        view.buySucceesAnimation.Object.Active = false;
        // The mask darkens for 0.5 seconds, then the puppet starts; the tip fades in from 1.5 to
        // 1.8 seconds, and the window closes at 3.633.
        celebration = Tweens.Sequence()
            .Append(view.buySucceesMask.FadeTo(0.8f, 0.5f))
            .AppendCallback(() =>
            {
                view.buySucceesAnimation.Object.Active = true;
                view.buySucceesAnimation.Puppet.Play(0, "idle", false);
            })
            .Insert(1.5f, view.buySuccesTip.FadeTo(1, 0.3f))
            .InsertCallback(CelebrationSeconds, UIMgr.HideUI<LevelGloryBuyUICtrl>);
    }
}
