/*
 * Runs the window of the three-day gifts. Every change, be it a new pick or a data event from
 * CustomizeActivityModel, goes through RefreshUI, which redraws all of it from the current offer.
 * The button leads to the shop before payment. Afterwards it claims at once, or through the
 * confirmation window while day 1 is still open.
 */
namespace Ravok.Game;

/// <summary>The three days of gifts: leads to the shop until they are paid for, and then hands them out.</summary>
public sealed class TimedRechargeUICtrl : UIBase
{
    const int TextChoose = 245000017, TextChosen = 245000018, TextToShop = 245000007, TextCollect = 245000008, TextNothingYet = 245000010;

    [Authored] public Transform outline = null!;
    [Authored] public Button closeButton = null!, receiveButton = null!;
    [Authored] public Countdown receiveText = null!, countdown = null!;
    [Authored] public Label firstDayDescribe = null!;
    [Authored] public TimedRecharge_FirstDayItem[] firstDay = [];
    [Authored] public TimedRecharge_OtherDayItem[] otherDay = [];

    /// <summary>
    /// Zero-based position in the first day's list; it is only local until a claim sends the
    /// creature's id.
    /// </summary>
    int selectIndex;

    static TimedRechargeActivityData? Offer => CustomizeActivityModel.TimedRechargeData;

    public override void OnCreate()
    {
        closeButton.Clicked += UIMgr.HideUI<TimedRechargeUICtrl>;
        receiveButton.Clicked += OnReceiveButtonClick;
        foreach (TimedRecharge_FirstDayItem choice in firstDay) choice.Evnet_OnItemClick += OnFirstItemClickHandler;
        CustomizeActivityModel.Event_OnCustomizeActivityDataChanged += () =>
        {
            // The handler stays subscribed while the window is hidden, hence the check.
            if (UIMgr.IsOpen<TimedRechargeUICtrl>()) RefreshUI();
        };
    }

    public override void OnShow()
    {
        selectIndex = 0;
        outline.PlayUIAnimation(UIAnimationEnum.Appear);
        RefreshUI();
    }

    void RefreshUI()
    {
        if (Offer is not { } offer)
        {
            UIMgr.HideUI<TimedRechargeUICtrl>();
            return;
        }

        firstDayDescribe.SetText(offer.Received(1) ? TextChosen : TextChoose);
        Slots.Fill(firstDay, [.. Enumerable.Range(0, offer.RewardList[0].Count)], (choice, i) => choice.Refresh(offer, i, i == selectIndex));
        // Array slot 0 is day 2, since day 1 has its own items.
        for (int i = 0; i < otherDay.Length; i++) otherDay[i].Refresh(offer, i + 2);

        countdown.Object.Active = !offer.Recharged && offer.EndTimestamp != 0;
        countdown.RunTo(offer.EndTimestamp, ActivityUtil.InWords);
        // Paid, but no unlocked day is left to take; this greys the button and turns its text into
        // a clock.
        bool waits = offer.Recharged && offer.CanReceivedDay().Count == 0;
        receiveButton.Get<Image>()!.Sprite = SpriteAtlasUtil.LoadSprite(waits ? "button_grey" : "button_green", AtlasDef.Share);
        // Stopped first, because the countdown and the plain text share one label and a running
        // clock could overwrite the text.
        receiveText.Stop();
        // With day 1 taken, this counts to the start of day 2.
        if (waits) receiveText.RunTo(offer.UnlockTime(offer.ReceivedDay + 1), ActivityUtil.AsClock);
        else receiveText.Get<Label>()!.Text = L10Mgr.GetText(offer.Recharged ? TextCollect : TextToShop);
    }

    void OnFirstItemClickHandler(int index)
    {
        selectIndex = index;
        RefreshUI();
    }

    void OnReceiveButtonClick()
    {
        if (Offer is not { } offer) return;
        if (!offer.Recharged)
        {
            UIMgr.HideUI<TimedRechargeUICtrl>();
            GemShopUI.ShowGemShopUI();
        }
        else if (offer.CanReceivedDay() is [var first, ..])
        {
            // Days come in ascending order, so a first entry above 1 means the creature is already
            // taken and needs no confirmation.
            if (first > 1) RequestReceiveReward().Forget();
            else UIMgr.ShowUI<TimedRechargeChoiceRewardUICtrl>()?.RefreshUI(offer.RewardList[0][selectIndex].id, () => RequestReceiveReward().Forget());
        }
        else
        {
            Toast.Say(TextNothingYet);
        }
    }

    async Task RequestReceiveReward()
    {
        // Works the days out again, as time may have passed in the confirmation window.
        if (Offer is not { } offer || offer.CanReceivedDay() is not [var first, ..] days) return;
        // 0 means no creature is part of this claim, and Receive then leaves the remembered choice
        // alone.
        int choice = first == 1 ? offer.RewardList[0][selectIndex].id : 0;
        // One request takes all open days: on the third day with nothing taken, it sends 1, 2 and
        // 3.
        Network.ReceivedTimeRechargeRewardEvent claim =
            new() { Id = (uint)offer.Id, Day = { days.Select(day => (uint)day) }, ReceivedMonsterId = (uint)choice };
        if (await ActivityUtil.RequestReward(Cmd.CustomCmd.ReceivedTimeRechargeReward, claim)) CustomizeActivityModel.ReceiveReward_TimedRecharge(days, choice);
    }
}
