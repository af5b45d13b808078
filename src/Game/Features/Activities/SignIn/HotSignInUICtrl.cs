/*
 * Shows the model's week and passes touches on to it. The sign-in button and the day items call
 * HotSignInModel.DailySignIn and change nothing here themselves. The window redraws when it is
 * shown and when the model tells that today was signed or a new day began.
 */
namespace Ravok.Game;

/// <summary>The week of the daily sign-in.</summary>
public sealed class HotSignInUICtrl : UIBase
{
    const int TextUntilTomorrow = 232000005;

    HotSignInView view = null!;
    List<SignInRewardItem> signInRewardItemList = [];

    public override void OnCreate()
    {
        view = Get<HotSignInView>()!;
        // The last day's item goes to the end, so index 0 is day 1 and index 6 is day 7. RefreshUI
        // and the received animation rely on this order.
        signInRewardItemList = [.. view.rewardTransform, view.signInRewardItem];
        HotSignInModel.Event_DailySignInComplete += Event_DailySignInCompleteHandler;
        HotSignInModel.Event_RefreshDailySignIn += RefreshUI;
        view.closeButton.Clicked += UIMgr.HideUI<HotSignInUICtrl>;
        view.signInButton.Clicked += HotSignInModel.DailySignIn;
        foreach (SignInRewardItem item in signInRewardItemList) item.Event_ReceiveButtonClick += HotSignInModel.DailySignIn;
    }

    public override void OnShow()
    {
        view.panel.PlayUIAnimation(UIAnimationEnum.Appear);
        RefreshUI();
    }

    void RefreshUI()
    {
        foreach ((SignInRewardItem item, HotSignInData day) in signInRewardItemList.Zip(HotSignInModel.hotSignInList)) item.Refresh(day);
        view.signInButton.Object.Active = !HotSignInModel.todayIsSignIn;
        view.tipText.Object.Active = HotSignInModel.todayIsSignIn;
        view.tipText.RunTo(TimerMgr.EndOfDayTimestampMillsecond,
            seconds => string.Format(L10Mgr.GetText(TextUntilTomorrow), TimeUtil.ConvertSecondsToDateTime_Colon(seconds, false)));
    }

    void Event_DailySignInCompleteHandler()
    {
        RefreshUI();
        // Comes after RefreshUI, which hides the received animation. The current day is still the
        // one just signed.
        signInRewardItemList[HotSignInModel.currentSignInData!.day - 1].PlayReceived();
    }
}
