/*
 * Shows the limited packs and, if there is streak data, a row of daily rewards with a progress
 * bar. ShopModel holds the packs and the streak. The first Refresh with streak data builds the day
 * items, and each one after that only updates them. The bar stays at its earlier length after a
 * purchase until the reward popup is hidden, and then grows by a day.
 */
namespace Ravok.Game;

/// <summary>The limited packs, and below them the rewards for buying one on several days in a row.</summary>
public sealed class LimitedGiftPackageUI : CustomizeActivityPanel
{
    /// <summary>
    /// Seven days fill 7 * 0.122 = 0.854 of the bar; the rest is kept for the "7+" item.
    /// </summary>
    const float SliderAverage = 0.122f, GrowSeconds = 0.5f;
    const int DaysOnSlider = 7, Day = 86400;

    [Authored] public APScrollView scrollView = null!;
    [Authored] public Transform openTransform = null!, closeTransform = null!, signInRewardTransform = null!;
    [Authored] public Image slider = null!;
    [Authored] public Label signInText = null!;
    [Authored] public LimitSignInRewardItem rewardItem = null!;

    readonly List<LimitSignInRewardItem> limitSignInItemList = [];

    /// <summary>The bar shows today's purchase already; until then it waits at the streak that the page first saw.</summary>
    bool isPlayAnime;
    /// <summary>
    /// The streak as it stood when the page was created; it is not updated later.
    /// </summary>
    int yesterdayPurchaseDay;
    Tween? sliderAnime;

    public override void Refresh(CustomizeActivityLabelItemData labelData)
    {
        base.Refresh(labelData);
        scrollView.ScrollRect.Horizontal = false;
        scrollView.Refresh(ShopModel.giftPackTypeList.Count);
        signInText.Text = $"{ShopModel.LimitPurchaseDays}";
        openTransform.Object.Active = ShopModel.IsHaveLimitSignData();
        closeTransform.Object.Active = !ShopModel.IsHaveLimitSignData();
        if (!ShopModel.IsHaveLimitSignData()) return;
        // The items are clones that stay in the list, so building them again would double the row.
        if (limitSignInItemList.Count == 0) InitLimitSignInReward();
        RefreshSignInReward();
    }

    protected override void OnCreated()
    {
        scrollView.Initialize(true);
        scrollView.Event_OnRefreshScrollViewItem += (cell, index) =>
            cell.Get<GiftPackStoreItem>()!.GiftPackData = ShopModel.giftPackageDic[ShopModel.giftPackTypeList[index]].GetCurrentShowGiftPackData();
        UIMgr.Event_UIHide += UIHideHandler;
        isPlayAnime = ShopModel.TodayIsPurchase();
        yesterdayPurchaseDay = ShopModel.LimitPurchaseDays;
    }

    /// <summary>
    /// Three days give 0.366; eight or more fill the bar.
    /// </summary>
    static float FillOf(int days) => days > DaysOnSlider ? 1 : SliderAverage * days;

    void InitLimitSignInReward()
    {
        // AddDay appends to the list, so Count + 1 is the number of the next day, starting at 1.
        foreach (Config.RechargeSignInReward day in ShopModel.rechargeSignInList) AddDay(day, $"{limitSignInItemList.Count + 1}");
        // The last configured day appears a second time, for the days after the seventh; the list
        // must not be empty.
        AddDay(ShopModel.rechargeSignInList[^1], "7+");
    }

    void AddDay(Config.RechargeSignInReward day, string name)
    {
        SceneObject made = Scenes.Clone(rewardItem.Object, signInRewardTransform);
        made.Active = true;
        LimitSignInRewardItem item = made.Get<LimitSignInRewardItem>()!;
        item.Refresh(ActivityUtil.Articles(day.Reward));
        item.SetDayText(name);
        limitSignInItemList.Add(item);
    }

    void RefreshSignInReward()
    {
        int days = Math.Max(0, ShopModel.LimitPurchaseDays);
        long sinceBought = TimerMgr.EndOfDayTimestampSecond - ShopModel.LastPurchaseTimeStamp;
        // Measured back from the end of today: a purchase at 10:00 today is 50400 seconds back and
        // counts as today, one at 10:00 yesterday is 136800 back and lets the streak go on. With
        // no days yet, a streak can begin.
        bool today = days > 0 && sinceBought is > 0 and <= Day, goesOn = days == 0 || sinceBought is > Day and <= 2 * Day;
        // The item to highlight, or -1 if today is done. With two days and the last purchase
        // yesterday, items 0 and 1 are masked and item 2 is next; a long streak stays on the last
        // item.
        int next = goesOn ? Math.Min(days, limitSignInItemList.Count - 1) : -1;
        for (int i = 0; i < limitSignInItemList.Count && (today || goesOn); i++)
        {
            limitSignInItemList[i].SetMask(i < days && i != next);
            limitSignInItemList[i].RefreshRewardBg(i == next);
        }

        // Until the animation has had its turn, the bar goes no further than the streak at
        // creation, so that a new purchase still has room to grow.
        slider.FillAmount = FillOf(isPlayAnime ? days : Math.Min(days, yesterdayPurchaseDay));
    }

    /// <summary>The bar grows when the player has put away the popup of his purchase.</summary>
    void UIHideHandler(UIBase hidden)
    {
        if (hidden is not GainNewObjectUICtrl || !ActiveAndEnabled) return;
        sliderAnime?.Kill(true);
        sliderAnime = null;
        // The growth is shown once for each page object; the flag is never cleared.
        if (isPlayAnime) return;
        isPlayAnime = true;
        int days = ShopModel.LimitPurchaseDays;
        // On day 3 the bar starts at 0.244 and grows to 0.366; beyond day 7 it is full at once,
        // without an animation.
        slider.FillAmount = FillOf(days > DaysOnSlider ? days : Math.Max(0, days - 1));
        if (days <= DaysOnSlider) sliderAnime = slider.FillTo(FillOf(days), GrowSeconds);
    }
}
