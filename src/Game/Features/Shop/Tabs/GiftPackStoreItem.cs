/*
 * Shows a limited pack with its price, rewards and the time until it is refreshed, or its sold-out
 * face. Assigning GiftPackData is the way in: the setter stores the pack and runs Init, which
 * redraws the cell, and the click handler reads the same property when clicked. Slots.Fill hands
 * each reward to a GiftPackageReward, which draws its icon, count and grade.
 */
using Config;

namespace Ravok.Game;

/// <summary>The pack of the day, the week or the month that is on offer.</summary>
public sealed class GiftPackStoreItem : APScrollViewItem
{
    const int TextDailyPack = 220000011, TextFree = 220000009, CountSize = 22;

    [Authored] public SceneObject normalTransform = null!, soldOutTransform = null!, refreshLine = null!, discountTag = null!;
    [Authored] public Image priceTextBg = null!;
    [Authored] public Label nameText = null!, refreshTimeText = null!, remainCountText = null!;
    [Authored] public Label priceText = null!, originalPriceText = null!, discountText = null!;
    [Authored] public Button buyButton = null!;
    [Authored] public List<GiftPackageReward> giftPackageRewardList = [];

    public LimitedGiftPackData GiftPackData
    {
        get;
        set
        {
            field = value;
            Init(value);
        }
    } = null!;

    protected override void OnCreated() => buyButton.Clicked += () => ShopModel.BuyGiftPackStoreObject(GiftPackData);

    void Init(LimitedGiftPackData pack)
    {
        // Counted from the daily pack, so that one gets period 0, text 220000011 and gift_tag_1,
        // and the next type gets 220000012 and gift_tag_2. Texts and sprites must therefore follow
        // the order of the purchase types.
        int period = pack.type - (int)PurchaseType.DailyPackage;
        Object.Name = $"pack_{pack.type}";
        nameText.SetText(TextDailyPack + period);
        priceTextBg.Sprite = SpriteAtlasUtil.LoadSprite($"gift_tag_{period + 1}", AtlasDef.Shop);

        int timer = ShopModel.GetLimitGiftPackageRefreshTimerId(pack.type);
        // The countdown starts only while the timer runs; otherwise the whole line is hidden. This
        // is done before the sold-out return, so a sold-out pack also shows when it comes back.
        refreshLine.Active = TimerMgr.GetTimerStatus(timer) == TimerStatus.Running;
        if (refreshLine.Active)
            refreshTimeText.Object.GetOrAdd<Countdown>().RunTo(TimerMgr.GetEndTimeToMillsecond(timer), left => ComUtil.ConverTimestampToCountdown2(left));

        soldOutTransform.Active = pack.IsSoldOut;
        normalTransform.Active = !pack.IsSoldOut;
        // A sold-out pack needs no price or rewards, so those widgets keep what they last held.
        if (pack.IsSoldOut) return;
        remainCountText.Text = Till.Left(ShopModel.GetGiftPackageRemainCount(pack), CountSize);
        priceText.SetText(pack.PriceText == 0 ? TextFree : pack.PriceText);
        // A free pack, whose price text is 0, bears no tag, and without the tag the original price
        // is hidden too.
        discountTag.Active = pack.PriceText != 0 && pack.Discount != 0;
        // Here the stored fraction is shown as it is: 0.3 reads 30%.
        discountText.Text = $"{MathF.Round(pack.Discount * 100)}%";
        originalPriceText.Object.Active = discountTag.Active && pack.OriginalPriceText != 0;
        if (originalPriceText.Object.Active) originalPriceText.SetText(pack.OriginalPriceText);
        Slots.Fill(giftPackageRewardList, pack.RewardList, (cell, reward) => cell.Init(reward));
    }
}

/// <summary>One of the things in a pack.</summary>
[Authored]
public sealed class GiftPackageReward : BindableComponent
{
    const float MaxSize = 70;

    public Image rewardIcon = null!;
    public Label countText = null!, levelText = null!;

    public void Init(Article reward)
    {
        rewardIcon.SetSpriteWithSize(SpriteAtlasUtil.GetObjectIcon(reward.id, false), MaxSize, MaxSize);
        countText.ShowCount(reward.count);
        levelText.ShowGrade(reward.id);
    }
}
