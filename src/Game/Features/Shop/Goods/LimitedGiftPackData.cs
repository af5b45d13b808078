/*
 * Holds one limited pack: its table data, its contents and how often it was bought.
 * InitDataFromServer takes over the count and rewards, BuyLimitPackage counts a purchase, and
 * ResetLimitedGiftData starts again from 0 when LimitedGiftPackTypeData resets its packs. That
 * class also reads IsSoldOut to pick the pack on offer.
 */
namespace Ravok.Game;

/// <summary>One pack that may be bought a few times a day, week or month.</summary>
public sealed class LimitedGiftPackData
{
    public int purchaseId;

    /// <summary>A <see cref="Config.PurchaseType"/>.</summary>
    public int type;
    public int buyCount;
    public Config.LimitedPurchase purchaseTableData = new();
    public readonly List<Article> rewardList = [];

    public int LimitCount => (int)purchaseTableData.LimitBuyCount;
    public int RechargeCode => (int)purchaseTableData.RechargeCode;
    public float Discount => purchaseTableData.Discount;
    public int PriceText => (int)purchaseTableData.PriceText;
    public int OriginalPriceText => (int)purchaseTableData.OriginalPriceText;
    public List<Article> RewardList => rewardList;
    /// <summary>
    /// With a limit of 3 the third purchase sells it out; with a limit of 0 it is sold out from the
    /// start.
    /// </summary>
    public bool IsSoldOut => buyCount >= LimitCount;

    /// <summary>Crown points come last, and only those see them who have a crown.</summary>
    public void InitDataFromServer(int purchaseId, int type, Data.PurchaseItem item)
    {
        (this.purchaseId, this.type, buyCount) = (purchaseId, type, (int)item.BuyCount);
        // The ids and the count are already taken over here; without rewards in the answer, the
        // earlier reward list stays.
        if (item.ExtReward.Count == 0)
        {
            Debug.LogError("服务端返回限购礼包奖励数据为空");
            return;
        }

        const uint Crown = (uint)Data.Variable.CrownExp;
        rewardList.Clear();
        rewardList.AddRange(item.ExtReward.Where(reward => reward.Key != Crown).Select(reward => new Article((int)reward.Key, reward.Value)));
        if (item.ExtReward.TryGetValue(Crown, out int points) && points > 0 && PurchaseModel.IsPurchasedPlayer) rewardList.Add(new((int)Crown, points));
    }

    public void BuyLimitPackage()
    {
        if (LimitCount < buyCount) Debug.LogError($"错误,礼包{purchaseId}购买次数超出上限");
        else buyCount++;
    }

    public void ResetLimitedGiftData() => buyCount = 0;
}
