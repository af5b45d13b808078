/*
 * Fills the paid sign-in's page from the server record that CustomizeActivityModel holds. Refresh
 * writes the title, the dates and the two buy rows, then rebuilds signInRewardsList. The scroll
 * view's callback reads that list by index to fill its columns, so the list has to be rebuilt
 * before the scroll view is refreshed. The buy buttons hand over to the model, and a row's new
 * state shows at a later Refresh.
 */
namespace Ravok.Game;

/// <summary>The days of the paid sign-in side by side; the last one stands fixed at the end.</summary>
public sealed class PaidSignInPanel : CustomizeActivityPanel
{
    [Authored] public Label textActivityName = null!, textActivityDesc = null!, textActivityTime = null!;
    [Authored] public Button btnPay1 = null!, btnPay2 = null!;
    [Authored] public Label textPercentValBtnPay1 = null!, text4BtnPay1 = null!, textPercentValBtnPay2 = null!, text4BtnPay2 = null!;
    [Authored] public RewardColumnItem tailRewardItem = null!;
    [Authored] public APScrollView scrollview = null!;

    /// <summary>For each day its three gifts, by row.</summary>
    readonly List<Article?[]> signInRewardsList = [];

    public override void Refresh(CustomizeActivityLabelItemData labelData)
    {
        base.Refresh(labelData);
        var activity = (PaidSigninActivityData)labelData;
        Log.Info($"今天是活动的第{activity.GetDay()}天");
        // Nothing below runs without a record or with an empty free row. This also ensures that
        // the list has a last element to take further down.
        if (CustomizeActivityModel.ServerPaidSignActivity?.Config is not { Template.SignInRewards.Count: > 0 } config) return;
        textActivityName.Text = activity.GetTitle();
        textActivityDesc.Text = activity.GetDescription();
        (long start, long end) = activity.GetTime();
        // The end is treated as exclusive: one that falls on midnight at the start of the 8th is
        // shown as the 7th.
        textActivityTime.Text = $"{ActivityUtil.DateOf(start):yyyy-MM-dd} ~ {ActivityUtil.DateOf(end - 1):yyyy-MM-dd}";

        Config.SignInTemplate template = config.Template;
        ShowRow(btnPay1, CustomizeActivityModel.Pay1Unlock, text4BtnPay1, template.AdvancedRechargeCode, textPercentValBtnPay1, template.AdvancedDiscount);
        ShowRow(btnPay2, CustomizeActivityModel.Pay2Unlock, text4BtnPay2, template.LuxuryRechargeCode, textPercentValBtnPay2, template.LuxuryDiscount);
        ConstructActivityRewardsData(config);
        // The last day goes to tailRewardItem, so the scroll view gets one less: of 7 days,
        // indices 0 to 5 scroll and index 6 stands fixed.
        scrollview.Refresh(signInRewardsList.Count - 1);
        tailRewardItem.Refresh(signInRewardsList.Count - 1, signInRewardsList[^1], isLastItem: true);
    }

    protected override void OnCreated()
    {
        scrollview.Initialize(true);
        // Subscribed once; the list is read at each call, so later rebuilds are picked up.
        scrollview.Event_OnRefreshScrollViewItem += (column, index) =>
            column.Get<RewardColumnItem>()!.Refresh(index, signInRewardsList[index], isLastItem: false);
        btnPay1.Clicked += () =>
        {
            Log.Info("付费1档");
            CustomizeActivityModel.BuyAdvancedPaidSignIn();
        };
        btnPay2.Clicked += () =>
        {
            Log.Info("付费2档");
            CustomizeActivityModel.BuyLuxuryPaidSignIn();
        };
    }

    static void ShowRow(Button buy, bool unlocked, Label price, uint product, Label percent, float discount)
    {
        buy.Object.Active = !unlocked;
        price.ShowPrice((int)product);
        // The discount is a fraction: 0.25 is shown as 25% and 0.125 as 12.5%.
        percent.Text = $"{discount * 100:0.##}%";
    }

    void ConstructActivityRewardsData(Data.BackstagePaidSignActivityData config)
    {
        IList<uint>[] rows = [config.Template.SignInRewards, config.Template.AdvancedRewards, config.Template.LuxuryRewards];
        signInRewardsList.Clear();
        // The free row sets the number of days. A paid row that is shorter yields id 0 for the
        // days it lacks, which is then looked up like any other id.
        for (int day = 0; day < rows[0].Count; day++) signInRewardsList.Add([.. rows.Select(row => GetSignInRewardById(row.ElementAtOrDefault(day)))]);

        // Takes just the first article of a reward. An unknown id or an empty list gives null, and
        // the cell for it hides itself.
        Article? GetSignInRewardById(uint id) =>
            config.Reward.GetValueOrDefault(id)?.List is [var first, ..] ? ComUtil.ConvertConfigItemToArticle(first) : null;
    }
}
