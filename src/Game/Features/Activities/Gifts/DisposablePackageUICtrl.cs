/*
 * Shows the one-time pack and lets the player pick a creature before buying. The choice lives in
 * CustomizeActivityModel rather than here: Choose writes it there and refills the slots, the buy
 * button reads it back, and OnHide resets it. The offer is read afresh at each use.
 */
namespace Ravok.Game;

/// <summary>Offers the pack that is sold once, and closes when it is bought or over.</summary>
public sealed class DisposablePackageUICtrl : UIBase
{
    const int TextValue = 245100005, TextChooseFirst = 245100007, TextCardDays = 245100008;

    [Authored] public Transform outLine = null!;
    [Authored] public Button closeButton = null!, buyButton = null!;
    [Authored] public List<DPAMonsterItem> dPAMonsterItems = [];
    [Authored] public List<DPARewardItem> dPARewardItems = [];
    [Authored] public Label saleText = null!, buyButtonText = null!;
    [Authored] public Countdown endTimerText = null!;

    static DisposablePackageActivityData? Offer => CustomizeActivityModel.DisposablePackageData;

    public override void OnCreate()
    {
        closeButton.Clicked += UIMgr.HideUI<DisposablePackageUICtrl>;
        buyButton.Clicked += OnBuyButtonClick;
        foreach (DPAMonsterItem choice in dPAMonsterItems) choice.Evnet_OnItemClick += Choose;
    }

    public override void OnShow()
    {
        outLine.PlayUIAnimation(UIAnimationEnum.Appear);
        CustomizeActivityModel.DPA_CheckAutoShow();
        // Clears the choice and fills the slots before the null check, so without an offer the
        // list is filled from an empty array.
        Choose(-1);
        if (Offer is not { tableData: var row } offer) return;
        saleText.Transform.Parent!.Object.Active = row.discount > 0;
        // Turns the discount fraction into a multiple, rounded up: 0.25 gives 4. The condition
        // also keeps a zero from being divided by.
        if (row.discount > 0) saleText.SetText(TextValue, (int)MathF.Ceiling(1 / row.discount));
        buyButtonText.ShowPrice(row.recharge_code);
        endTimerText.Object.Active = offer.EndTimeStamp != 0;
        endTimerText.RunTo(offer.EndTimeStamp, ActivityUtil.InWords);
        dPARewardItems[0].RefreshItem(string.Format(L10Mgr.GetText(TextCardDays), DisposablePackageActivityData.MonthCardDays(row)));
        dPARewardItems[1].RefreshItem($"x{row.customRewardA?.FirstOrDefault()?.count ?? 0}");
        dPARewardItems[2].RefreshItem($"x{row.crownExp}");
    }

    public override void OnHide() => CustomizeActivityModel.DPA_ResetSelectIndex();

    protected override void Update()
    {
        // Polls the offer, so the window closes itself once the model drops it.
        if (Offer == null) UIMgr.HideUI<DisposablePackageUICtrl>();
    }

    static void OnBuyButtonClick()
    {
        Log.Info("点击了购买一次性礼包按钮");
        if (CustomizeActivityModel.DPA_SelectIndex < 0) Toast.Say(TextChooseFirst);
        else CustomizeActivityModel.BuyDisposablePackage();
    }

    void Choose(int index)
    {
        CustomizeActivityModel.DPA_ChangeSelectIndex(index);
        // Runs after the model has the new index, because each item compares its own index with it
        // while refreshing.
        Slots.Fill(dPAMonsterItems, Offer?.tableData.reward?.Index().ToArray() ?? [], (item, choice) => item.RefreshItem(choice.Index, choice.Item));
    }
}
