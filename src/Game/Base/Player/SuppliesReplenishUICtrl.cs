/*
 * Checks a list of costs against what the player holds and, where some are short, offers to make
 * up the rest with diamonds. Check sorts the costs; if none is short it answers the callback at
 * once, otherwise it shows the window and hands both lists to Refresh, which prices the gap and
 * remembers what was held. Confirming compares that memory with the present holdings, then either
 * answers or asks again. Nothing is spent here: the callback receives a SuppliesReplenishState and
 * has to do the paying.
 */
namespace Ravok.Game;

/// <summary>Several supplies are short: offers diamonds for all that is missing.</summary>
public sealed class SuppliesReplenishUICtrl : UIBase
{
    const string ShortColor = "#E3574D", EnoughColor = "#ffffff";
    internal const int TextMoreNeeded = 201100001, TextBuyMissing = 201100002, TextNotNow = 201100003;

    [Authored] public Transform outline = null!, suppliesParent = null!;
    [Authored] public Label titleText = null!, desText = null!, cancelBtnText = null!, okBtnText = null!;
    [Authored] public Button closeBtn = null!, cancelBtn = null!, okBtn = null!;

    /// <summary>The button's picture and price, as wide as the price is long.</summary>
    [Authored] public WidgetRect okBtnContent = null!;

    /// <summary>
    /// What was held of each short supply when the price was worked out: both the amount to spend
    /// and the mark by which a later change is noticed.
    /// </summary>
    readonly List<Article> suppliesNotEnoughToRemain = [];
    List<Article> suppliesEnough = [], suppliesNotEnough = [];
    Action<SuppliesReplenishState>? replenishOverCallback;
    int replenishDiamondCount;

    /// <summary>Only asks for what is short.</summary>
    public static void Check(List<Article> supplies, Action<SuppliesReplenishState>? callback)
    {
        List<Article> enough = [], notEnough = [];
        foreach (Article cost in supplies) (ComUtil.AreSuppliesSufficient((Data.Variable)cost.id, cost.count) ? enough : notEnough).Add(cost);
        if (notEnough.Count == 0) callback?.Invoke(new() { isAllOriginSuppliesEnough = true, costSupplies = enough });
        else UIMgr.ShowUI<SuppliesReplenishUICtrl>()?.Refresh(notEnough, enough, callback);
    }

    public override void OnCreate()
    {
        closeBtn.Clicked += OnCloseBtnClick;
        cancelBtn.Clicked += OnCloseBtnClick;
        okBtn.Clicked += OnOkBtnClick;
    }

    public override void OnShow()
    {
        outline.PlayUIAnimation(UIAnimationEnum.Appear);
        titleText.SetText(TextMoreNeeded);
        desText.SetText(TextBuyMissing);
        cancelBtnText.SetText(TextNotNow);
        PointerRouter.HasRisen(Object);
    }

    public void Refresh(List<Article> suppliesNotEnough, List<Article> suppliesEnough, Action<SuppliesReplenishState>? callback)
    {
        this.suppliesNotEnough = suppliesNotEnough;
        this.suppliesEnough = suppliesEnough;
        replenishOverCallback = callback;
        // Rows from an earlier showing would otherwise stay above the new ones.
        suppliesParent.ClearChildren();
        if (ResMgr.Load<SuppliesReplenishItem>(nameof(SuppliesReplenishItem)) is { } template)
            foreach (Article cost in suppliesNotEnough) Scenes.Clone(template, suppliesParent).init(cost);
        replenishDiamondCount = CalcReplenishDiamond();
        bool affordable = ComUtil.AreSuppliesSufficient(Data.Variable.Diamond, replenishDiamondCount);
        okBtnText.Text = $"<color={(affordable ? EnoughColor : ShortColor)}>{replenishDiamondCount}</color>";
        okBtnContent.RebuildLayout();
    }

    /// <summary>
    /// For a cost of 100 with 30 held, 70 are priced in diamonds and 30 are remembered as the part
    /// still to be paid from the supply itself.
    /// </summary>
    int CalcReplenishDiamond()
    {
        suppliesNotEnoughToRemain.Clear();
        int diamonds = 0;
        foreach (Article cost in suppliesNotEnough)
        {
            var supplies = (Data.Variable)cost.id;
            int have = ComUtil.GetSuppliesValue(supplies);
            suppliesNotEnoughToRemain.Add(new(cost.id, have));
            if (cost.count > have) diamonds += ComUtil.GetSuppliesDiamondCost(supplies, cost.count - have);
            else Debug.LogError($"错误,该物资:{supplies}_{cost.id}数量充足");
        }

        return diamonds;
    }

    /// <summary>
    /// Supplies that sufficed may change as long as they still suffice. A short one must be held in
    /// exactly the same amount, since the price shown rests on it: 30 that became 40 would make 70
    /// missing into 60.
    /// </summary>
    bool IsStillTheSame() => suppliesEnough.TrueForAll(cost => ComUtil.AreSuppliesSufficient((Data.Variable)cost.id, cost.count))
        && suppliesNotEnoughToRemain.TrueForAll(held => ComUtil.GetSuppliesValue((Data.Variable)held.id) == held.count);

    void OnOkBtnClick()
    {
        if (replenishDiamondCount == 0 || !suppliesNotEnough.TrueForAll(cost => ComUtil.HasDiamondPrice((Data.Variable)cost.id)))
        {
            Debug.LogError("计算有误，补充物资需要的钻石不应该为0");
            return;
        }

        // The button can be hit again while the window shrinks away, and paying has changed what is held.
        Action<SuppliesReplenishState>? answer = replenishOverCallback;
        // A second press then finds no answer to give and only closes the window again.
        replenishOverCallback = null;
        if (answer is not null && !IsStillTheSame())
        {
            // Raiders may have come while the player thought, and his yes was for another price.
            UIMgr.HideUI<SuppliesReplenishUICtrl>();
            // Sorts all costs afresh, so the callback may now be answered without a window if
            // nothing is short any more.
            Check([.. suppliesEnough, .. suppliesNotEnough], answer);
            return;
        }

        // Diamonds are counted anew, as they may have changed since the label was coloured. If
        // they fall short, the answer carries no price and no costs.
        bool affordable = ComUtil.AreSuppliesSufficient(Data.Variable.Diamond, replenishDiamondCount);
        answer?.Invoke(new()
        {
            isNeedDiamond = true,
            isDiamondEnough = affordable,
            replenishDiamondCount = affordable ? replenishDiamondCount : 0,
            costSupplies = affordable ? [.. suppliesEnough, .. suppliesNotEnoughToRemain] : [],
        });
        OnCloseBtnClick();
    }

    /// <summary>
    /// Closing without a yes drops the callback unanswered, so a caller must not wait for it.
    /// </summary>
    void OnCloseBtnClick()
    {
        replenishOverCallback = null;
        outline.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(UIMgr.HideUI<SuppliesReplenishUICtrl>);
    }
}
