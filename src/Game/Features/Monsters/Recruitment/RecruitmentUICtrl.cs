/*
 * Runs the recruitment window: it shows the cards, stake, costs and free draw that the model
 * holds, and turns clicks into requests or other windows. OnCreate wires the buttons and the
 * model's static events. OnShow asks for fresh data with EventRefresHandler as the callback, which
 * checks that there are enough cards and calls RefreshUI; that fills the cards and leaves the
 * choice of buttons to MainButtonRefresh. The draw runs through Draw, Spin and Reveal, and its
 * IsDrawing flag blocks a change of stake or cards meanwhile.
 */
using static Ravok.Game.ComUtil;
using Model = Ravok.Game.RecruitmentSystemModel;

namespace Ravok.Game;

/// <summary>
/// MainButtonRefresh chooses one of these and SetFreeRecruitmentBtnByState applies it: Enable can
/// be pressed, Waiting shows a countdown, Disabled hides the button.
/// </summary>
public enum FreeRecruitmentBtnState
{
    Enable = 0,
    Waiting = 1,
    Disabled = 2,
}

/// <summary>Recruitment: three cards, a stake, and a light that stops on the card that is won.</summary>
public sealed partial class RecruitmentUICtrl : UIBase
{
    const int TextDrawsToGo = 233000006, TextGoalReached = 233000030;
    const int NotificationSwitched = 4007, RulesOpened = 4008;
    const float RateStep = 90, TipTime = 2;

    [Authored] public RecruitmentView view = null!;

    /// <summary>
    /// Kept so that the next click can kill an animation that still runs.
    /// </summary>
    Sequence? selectorMove, tip;

    public override void OnCreate()
    {
        Model.Event_Refersh += EventRefresHandler;
        Model.Event_DailyRefreshCountChanged += EventDailyRefreshCountChangedHandler;
        // Fires when the free draw's timer ends, so the button goes from Waiting to Enable without
        // redrawing the cards.
        Model.freeRecruitmentEnableEvent += MainButtonRefresh;
        view.backButton.Clicked += UIMgr.HideUI<RecruitmentUICtrl>;
        view.tipButton.Clicked += () =>
        {
            Log.Info("点击了招募玩说法明");
            GameAnalysisMgr.GameAnalysisMethod(RulesOpened, PlayerModel.GameData.Level);
            UIMgr.ShowUI<RecruitmentDescriptionUICtrl>();
        };
        view.shopButton.Clicked += () => UIMgr.ShowUI<RecruitmentShopUICtrl>();
        view.shopButton.Object.Active = false;
        view.rate1Button.Clicked += () => ChooseRate(1);
        view.rate2Button.Clicked += () => ChooseRate(2);
        view.rate3Button.Clicked += () => ChooseRate(3);
        view.recruitmentButton.Clicked += OnRecruitmentButtonClick;
        view.buyAgainButton.Clicked += OnRecruitmentButtonClick;
        view.freeRecruitmentButton.Clicked += OnFreeRecruitmentButtonClick;
        view.giveUpButton.Clicked += () => UIMgr.ShowUI<GiveUpRecruitConfirmUICtrl>()?.SetCallback(Model.ReqeustGiveUpRecruitment);
        view.refreshTipButton.Clicked += OnRefreshButtonClick;
        view.refreshButton.Clicked += OnRefreshButtonClick;
        view.desButton.Clicked += OnDesButtonClick;
        // Set before the handler is attached, so showing the stored choice neither saves nor
        // reports it.
        view.notificationToggle.IsOn = Model.refreshNotification;
        view.notificationToggle.Changed += on =>
        {
            PlayerProfile.SaveRecruitmentNotificationTip(Model.refreshNotification = on);
            Log.Info($"启用招募通知：{on}");
            GameAnalysisMgr.GameAnalysisMethod(NotificationSwitched, on ? 1 : 0);
        };
    }

    public override void OnShow()
    {
        EndDraw();
        view.table.Active = view.tipTrans.Object.Active = view.rateMoveMask.Object.Active = false;
        // Always anew: the cards may be another account's, be over by now, or lack a draw that the window was closed upon.
        Model.RequestGetRecruitData(() => EventRefresHandler(false));
    }

    public override void OnHide()
    {
        // Also raises drawNumber, so an answer still on its way is ignored; the next OnShow asks
        // for the cards again.
        EndDraw();
        Model.CheckReddot();
    }

    void EventRefresHandler(bool showRefreshAnim)
    {
        EndDraw();
        // RefreshUI pairs widgets and data with Zip, which stops at the shorter list, so with too
        // few cards some widgets would go unfilled.
        view.table.Active = Model.availableDrawList.Count >= view.itemList.Count;
        if (!view.table.Active) return;
        // New data may bring another stake, so the slide is ended and the selector put straight in
        // its place.
        selectorMove?.Kill(complete: true);
        view.rateMoveTrans.LocalPosition = new(SelectorPlace, 0, 0);
        RefreshUI();
        if (showRefreshAnim) view.itemList.ForEach(card => card.PlayRefreshAnimation());
    }

    /// <summary>
    /// Offset from the middle stake: 1 gives -90, 2 gives 0, 3 gives 90.
    /// </summary>
    static float SelectorPlace => (Model.curSelectRate - 2) * RateStep;

    void RefreshUI()
    {
        Log.Info($"当前选择的倍率：{Model.curSelectRate}");
        // The setter redraws even when given the same object, which is how a new stake reaches the
        // cards.
        foreach ((RecruitmentUI_Item card, RecuitmentItem data) in view.itemList.Zip(Model.availableDrawList)) card.Data = data;
        view.recruitmentCountProgressSliderText.Text = $"{Model.showWelfareMinimumValue}/{Model.ShowWelfareCount}";
        // Without the cast, whole-number division would keep the bar at 0 until the goal is
        // reached.
        view.recruitmentCountProgressSliderValue.FillAmount = (float)Model.showWelfareMinimumValue / Model.ShowWelfareCount;
        view.refreshTipTimerText.RunTo(Model.FreeRefreshTime, static seconds => seconds > 0 ? ConverTimestampToCountdown(seconds) : Literal.Of("可刷新"));
        EventDailyRefreshCountChangedHandler();
        MainButtonRefresh();
    }

    void MainButtonRefresh()
    {
        Log.Info($"剩余招募次数：{Model.RemainDrawCount}");
        // Just one of the three is true: of 3 cards, 3 left is fresh, 2 or 1 is started, 0 is
        // over. An empty list counts both as not started and as over, hence the !over.
        bool over = Model.RecruitmentOver, fresh = Model.RecruitmentNotStarted && !over, started = !fresh && !over;
        // A free draw exists only at stake 1 and before the first card is won.
        FreeRecruitmentBtnState free = !fresh || Model.curSelectRate != 1 ? FreeRecruitmentBtnState.Disabled
            : Model.CanFreeRecruit ? FreeRecruitmentBtnState.Enable : FreeRecruitmentBtnState.Waiting;
        SetFreeRecruitmentBtnByState(free);
        // The paid button gives way only to a free draw that is ready; during the countdown both
        // are shown.
        view.recruitmentButton.Object.Active = fresh && free != FreeRecruitmentBtnState.Enable;
        view.rateGroupSceneObject.Active = view.get1Of3TipText.Active = fresh;
        view.buyAgainButton.Object.Active = view.giveUpButton.Object.Active = started;
        view.refreshTipButton.Interactable = !started;
        // No draw is left to put a price on.
        if (over) return;
        TextColorMgr.RefreshText(view.recruitmentButtonText, Data.Variable.Diamond, Model.NextDrawCost);
        TextColorMgr.RefreshText(view.buyAgainButtonText, Data.Variable.Diamond, Model.NextDrawCost);
    }

    void SetFreeRecruitmentBtnByState(FreeRecruitmentBtnState state)
    {
        Log.Info($"设置免费招募按钮的状态为：{state}");
        view.freeRecruitmentButton.Object.Active = state != FreeRecruitmentBtnState.Disabled;
        view.freeRecruitmentButton.Interactable = view.textFreeCallCenter.Active = view.redDot4FreeRecruit.Active = state == FreeRecruitmentBtnState.Enable;
        view.textFreeCallUp.Active = view.textFreeCallRemainTime.Object.Active = state == FreeRecruitmentBtnState.Waiting;
        view.textFreeCallRemainTime.RunTo(Model.freeRecruitAvailableTimeStamp, static seconds => ConverTimestampToCountdown(seconds));
    }

    void EventDailyRefreshCountChangedHandler() =>
        view.refreshButtonImage.Sprite = SpriteAtlasUtil.LoadSprite(Model.RemainDialyRefreshCount < 1 ? "buttong_unRefresh" : "button_refresh",
            AtlasDef.BaseCamp);

    void ChooseRate(int rate)
    {
        if (IsDrawing) return;
        // The stake sets the price of the draws and the level of the cards, so it is fixed once
        // the first card is won.
        if (!Model.RecruitmentNotStarted)
        {
            Log.Error("阶段一旦定死，不能再进行选择");
            return;
        }

        Model.RequestStageChange(rate);
        RefreshUI();
        (Transform selector, Image flash) = (view.rateMoveTrans, view.rateMoveMask);
        // Killed where it stands, so the new slide starts from there; scale, colour and visibility
        // are then set anew, as the old run may have left them halfway.
        selectorMove?.Kill();
        selector.LocalScale = Vector3.One;
        flash.Color = ColorA_Black;
        flash.Object.Active = true;
        // The slide takes 8 * FT. In the first half the selector shrinks to 0.8 and the flash
        // rises to 0.4, in the second both go back, and the appended callback hides the flash at
        // the very end.
        selectorMove = Tweens.Sequence().Append(selector.LocalMoveXTo(SelectorPlace, 8 * FT)).Join(flash.FadeTo(0.4f, 4 * FT))
            .Join(selector.ScaleTo(0.8f, 4 * FT))
            .Insert(4 * FT, selector.ScaleTo(1, 4 * FT)).Insert(4 * FT, flash.FadeTo(0, 4 * FT)).AppendCallback(() => flash.Object.Active = false);
    }

    void OnRefreshButtonClick()
    {
        // IsDrawing is tested first because CanPay opens a window when diamonds are short. Nothing
        // is spent here.
        if (!IsDrawing && CanPay(Model.RecriutmentRefreshNeedDiamond)) UIMgr.ShowUI<RecruitmentRefreshTipUICtrl>();
    }

    /// <summary>Whoever cannot is shown the way to the shop.</summary>
    static bool CanPay(int diamonds)
    {
        if (AreSuppliesSufficient(Data.Variable.Diamond, diamonds)) return true;
        UIMgr.ShowUI<GoShopUICtrl>();
        return false;
    }

    void OnDesButtonClick()
    {
        // With a goal of 10 and a value of 8 this is 2; from 0 down the other text is shown.
        int toGo = Model.ShowWelfareCount - Model.showWelfareMinimumValue;
        view.tipText.SetText(toGo < 1 ? TextGoalReached : TextDrawsToGo, toGo);
        // Otherwise the hiding callback of the earlier tip would close the new one too soon.
        tip?.Kill();
        view.tipTrans.Object.Active = true;
        view.tipTrans.LocalScale = Vector3.Zero;
        // Inserted at 2 seconds from the start, not after the growth, so the 0.2 seconds of
        // growing are part of that time.
        tip = Tweens.Sequence().Append(view.tipTrans.ScaleTo(1, 0.2f)).InsertCallback(TipTime, () => view.tipTrans.Object.Active = false);
    }
}
