/*
 * Keeps the running paid sign-in as two linked pieces: the server's record in
 * ServerPaidSignActivity and the tab built from it in PaidSigninActivityData.
 * LoadServerData_PaidSignInActivityData sets both and starts the end timer, whose callback drops
 * the record and empties the tab list. GetRewardState judges a gift from the record and the
 * current day, and the due gifts, the red dot and ClaimReward rest on its answer. Claims and
 * purchases are written into the local record by way of Unlock, then announced by
 * OnPaidSignInChanged.
 */
namespace Ravok.Game;

// A week of gifts in three rows: a free one, and two that are bought and make up for missed days.
public sealed partial class CustomizeActivityModel
{
    public static Action<SignRewardLevel>? BuySignInRewardEvent;
    public static Action<int>? Event_RedDotCountChange;

    public static readonly List<CustomizeActivityLabelItemData> CurrentLabelItemDataListExtra = [];

    public static PaidSigninActivityData? PaidSigninActivityData { get; private set; }

    /// <summary>As the server last told it, with the claims and purchases since; null while none runs.</summary>
    public static Network.SignActivityItem? ServerPaidSignActivity { get; private set; }

    public static int CurrentSignActivityId => (int)(ServerPaidSignActivity?.Config.Identify ?? 0);

    public static bool Pay1Unlock => ProgressOf(SignRewardLevel.Pay1) is { Unlock: true };

    public static bool Pay2Unlock => ProgressOf(SignRewardLevel.Pay2) is { Unlock: true };

    public static int GetPaidSignInReddotCnt() => PaidSigninActivityData?.GetRedDot() ?? 0;

    public static RewardClaimState GetRewardState(SignRewardLevel level, int day)
    {
        Data.SignCustomItem? progress = ProgressOf(level);
        // Without a tab today is 0, so an unclaimed gift in an open row counts as still to come.
        int today = PaidSigninActivityData?.GetDay() ?? 0;
        // An entry's own Unlock flag decides; only when the row has no entry does the level count.
        // So with no entries the free row is open, while Pay1 and Pay2 are Locked.
        if (!(progress?.Unlock ?? level == SignRewardLevel.Free)) return RewardClaimState.Locked;
        if (progress?.Receive.Contains((uint)day) == true) return RewardClaimState.UnlockClaimed;
        if (day > today) return RewardClaimState.UnlockFutureClaim;
        // Either purchase reopens past days in the free row too. On day 5 an unclaimed free gift
        // of day 3 is UnlockMissed with nothing bought, but UnlockCanClaim once Pay1 or Pay2 is
        // open.
        return day == today || Pay1Unlock || Pay2Unlock ? RewardClaimState.UnlockCanClaim : RewardClaimState.UnlockMissed;
    }

    /// <summary>What one claim would take now.</summary>
    public static IEnumerable<(SignRewardLevel Level, int Day)> DuePaidSignInGifts() =>
        from level in Enum.GetValues<SignRewardLevel>()
        from day in Enumerable.Range(1, ServerPaidSignActivity?.Config.Template.SignInRewards.Count ?? 0)
        where GetRewardState(level, day) == RewardClaimState.UnlockCanClaim
        select (level, day);

    public static async Task<bool> ClaimReward()
    {
        // Taken before the request: midnight may pass while it is under way.
        (SignRewardLevel Level, int Day)[] due = [.. DuePaidSignInGifts()];
        // The request names the activity but no row or day, so one success marks the whole due
        // list as received.
        Network.ReceivedPaidSignActivityRewardEvent claim = new() { ActIdentify = (uint)CurrentSignActivityId };
        if (!await ActivityUtil.RequestReward(Cmd.CustomCmd.ReceivedPaidSignActivityReward, claim)) return false;
        // Unlock makes the row's entry if there is none, so a first free claim has a place to be
        // noted. It gives null if the activity ended during the wait, and then nothing is noted.
        foreach ((SignRewardLevel level, int day) in due) Unlock(level)?.Receive.Add((uint)day);
        OnPaidSignInChanged();
        return true;
    }

    public static void BuyAdvancedPaidSignIn() =>
        BuyPaidSignIn(Recharge.RechargeItemType.BackstageAdvancePaidSignActivity, ServerPaidSignActivity?.Config.Template.AdvancedRechargeCode);

    public static void BuyLuxuryPaidSignIn() =>
        BuyPaidSignIn(Recharge.RechargeItemType.BackstageLuxuryPaidSignActivity, ServerPaidSignActivity?.Config.Template.LuxuryRechargeCode);

    static void BuyPaidSignIn(Recharge.RechargeItemType type, uint? product)
    {
        // The product is null when no activity runs, and then no purchase is started.
        if (product != null) PurchaseModel.Purchase(type, CurrentSignActivityId, (int)product, 0);
    }

    static void BuyPaidSignInComplete(SignRewardLevel level)
    {
        // The row is opened before the events go out, so listeners and the red dot already see the
        // past days that have become due.
        Unlock(level);
        BuySignInRewardEvent?.Invoke(level);
        OnPaidSignInChanged();
    }

    static Data.SignCustomItem? ProgressOf(SignRewardLevel level) => ServerPaidSignActivity?.Item?.Data.GetValueOrDefault((uint)level + 1);

    static Data.SignCustomItem? Unlock(SignRewardLevel level)
    {
        if (ServerPaidSignActivity is not { } running) return null;
        // Item and the row's entry are created on demand. An existing entry is put back as it is,
        // which keeps the days already received.
        Data.SignCustomItem progress = (running.Item ??= new()).Data[(uint)level + 1] = ProgressOf(level) ?? new();
        progress.Unlock = true;
        return progress;
    }

    static void OnPaidSignInChanged()
    {
        OnCustomizeActivityDataChange();
        Event_RedDotCountChange?.Invoke(GetPaidSignInReddotCnt());
    }

    static void LoadServerData_PaidSignInActivityData(Network.SignActivityItem paidSignActivity)
    {
        ServerPaidSignActivity = paidSignActivity;
        PaidSigninActivityData?.Clear();
        // A reload of the same activity keeps the tab object; another Identify gets a new one. The
        // old tab has been cleared in both cases.
        if (PaidSigninActivityData?.Identify != paidSignActivity.Config.Identify) PaidSigninActivityData = new(paidSignActivity);
        CurrentLabelItemDataListExtra.Clear();
        CurrentLabelItemDataListExtra.Add(PaidSigninActivityData);
        PaidSigninActivityData.EndTimer = StartEndTimer(PaidSigninActivityData.EndTimestamp, PaidSignInActivityTimerCallback);
    }

    static void PaidSignInActivityTimerCallback()
    {
        Debug.LogI("付费签到活动结束");
        if (UIMgr.IsOpen<CustomizeActivityExtraUICtrl>()) UIMgr.HideUI<CustomizeActivityExtraUICtrl>();
        CurrentLabelItemDataListExtra.Clear();
        // Without the record DuePaidSignInGifts has no days to go through, so the red dot count is
        // 0 although the tab object remains.
        ServerPaidSignActivity = null;
    }
}
