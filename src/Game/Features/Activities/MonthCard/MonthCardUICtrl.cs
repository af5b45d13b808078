/*
 * Shows the month card's benefits and price, starts its purchase, and lets the player collect the
 * daily reward. OnShow fills in the texts from the card's table row and then calls RefreshUI,
 * which sets everything that depends on the state in MonthCardModel. RefreshUI also runs on the
 * model's red dot event, so an open window follows a change of state without being shown again.
 */
namespace Ravok.Game;

/// <summary>Sells and extends the month card, and hands out its daily reward.</summary>
public sealed class MonthCardUICtrl : UIBase
{
    const int TextDaily = 220000053, TextBattles = 220000054, TextStamina = 220000055, TextLoans = 220000063;
    const int TextCrownPoints = 225000025, TextRunsFor = 220000051, TextToday = 220000056, EventClosed = 11816;

    [Authored] public Transform outline = null!;
    [Authored] public Button closeButton = null!, buyButton = null!, receiveButton = null!;
    [Authored] public Label extraText = null!, productCount = null!, buyBtnText = null!, rewardText = null!;
    [Authored] public Label productDes_1 = null!, productDes_2 = null!, productDes_3 = null!, productDes_5 = null!;
    [Authored] public Countdown remainDays = null!, countdownText = null!;
    [Authored] public SceneObject unReceived = null!, received = null!;

    static PurchaseTableData Card => MonthCardModel.TableData;

    public override void OnCreate()
    {
        // The handler is attached on creation, so RefreshUI can run before OnShow has filled in
        // the texts; it must not rely on them.
        MonthCardModel.Event_MonthCardRedDotChange += RefreshUI;
        closeButton.Clicked += OnCloseButtonClick;
        buyButton.Clicked += () => PurchaseModel.Purchase(Recharge.RechargeItemType.Shop, Card.id, Card.productId, 0);
        receiveButton.Clicked += () => MonthCardModel.ReceiveMonthCardReward().Forget();
    }

    public override void OnShow()
    {
        outline.PlayUIAnimation(UIAnimationEnum.Appear);
        Article[] daily = Card.dailyReward!;
        productCount.Text = $"{Card.diamondCount}";
        extraText.Text = $"{L10Mgr.GetText(TextCrownPoints)}\n<size=30><color=#FFFFFF>{Card.crownExp}</color></size>";
        // Reads two entries by index, so the card's row needs at least two daily rewards; the gift
        // line further down takes a list of any length.
        productDes_1.SetText(TextDaily, daily[0].count, daily[1].count);
        productDes_2.SetText(TextBattles, MonthCardModel.MonthCardFreeMatchCount);
        productDes_3.SetText(TextStamina, MonthCardModel.MonthCardExtraAddAp);
        productDes_5.SetText(TextLoans, TableDataMgr.GetConstById(Config.Define.MonthCard411));
        buyBtnText.SetText(Card.priceText);
        IEnumerable<string> gifts = daily.Select(gift => $" {gift.count} {MixedTextUtil.GetMixTextString_Supplies((Data.Variable)gift.id)}");
        rewardText.Text = $"<color=#FFFFFF>{L10Mgr.GetText(TextToday)}</color> {string.Join(" <voffset=-4><size=40>+</size></voffset>", gifts)}";
        RefreshUI();
        Log.Info($"打开月卡界面，玩家是否拥有月卡：{MonthCardModel.HasMonthCard}；玩家今日是否已领取月卡奖励：{MonthCardModel.HaveReceiveTodayReward}；");
    }

    static void OnCloseButtonClick()
    {
        UIMgr.HideUI<MonthCardUICtrl>();
        GameAnalysisMgr.GameAnalysisMethod(EventClosed, Card.id);
    }

    void RefreshUI()
    {
        // Without a card EndTimestamp is 0, and hiding the label here keeps the countdown to 0 out
        // of sight.
        remainDays.Object.Active = receiveButton.Object.Active = MonthCardModel.HasMonthCard;
        received.Active = MonthCardModel.HaveReceiveTodayReward;
        // Derived from the flag just set, so exactly one of the two marks is shown, and the button
        // can be pressed only while the reward is open.
        unReceived.Active = receiveButton.Interactable = !received.Active;
        // EndTimestamp is in seconds and RunTo takes milliseconds, hence the factor; the end of
        // the day below comes in milliseconds already.
        remainDays.RunTo(MonthCardModel.EndTimestamp * 1000, seconds => L10Mgr.GetText(TextRunsFor) + ComUtil.ConverTimestampToCountdown4(seconds));
        countdownText.RunTo(TimerMgr.EndOfDayTimestampMillsecond, seconds => ComUtil.ConvertSecondsToCountdown_Colon(seconds));
    }
}
