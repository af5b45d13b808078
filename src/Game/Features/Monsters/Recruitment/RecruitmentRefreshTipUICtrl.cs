/*
 * Offers a paid refresh of the recruitment cards. OnShow starts the countdown and shows price and
 * count, Confirm sends the request, and the window hides once new cards have come. The refresh
 * count comes from the model, whose event redraws it.
 */
using Model = Ravok.Game.RecruitmentSystemModel;

namespace Ravok.Game;

/// <summary>Offers new cards for diamonds, and warns when free ones are near.</summary>
public sealed class RecruitmentRefreshTipUICtrl : UIBase
{
    const int TextOffer = 233000014, TextFreeSoon = 233000015, TextLeftToday = 233000016, Refreshed = 13901, SoonSeconds = 180;

    [Authored] public Transform outLine = null!;
    [Authored] public Countdown describe = null!;
    [Authored] public Label tipText = null!, confirmButtonText = null!;
    [Authored] public Button confirmButton = null!, closeButton = null!;

    /// <summary>A second click pays nothing.</summary>
    bool paid;

    public override void OnCreate()
    {
        Model.Event_DailyRefreshCountChanged += ShowCount;
        closeButton.Clicked += UIMgr.HideUI<RecruitmentRefreshTipUICtrl>;
        confirmButton.Clicked += Confirm;
    }

    public override void OnShow()
    {
        paid = false;
        outLine.PlayUIAnimation(UIAnimationEnum.Appear);
        // The text is chosen from the seconds left, so it can change while the window is open: 180
        // still shows the offer, 179 the warning.
        describe.RunTo(Model.FreeRefreshTime, static seconds =>
            seconds < SoonSeconds ? string.Format(L10Mgr.GetText(TextFreeSoon), ComUtil.ConverTimestampToCountdown3((int)seconds)) : L10Mgr.GetText(TextOffer));
        ShowCount();
    }

    void ShowCount()
    {
        // Grey is only the look; Confirm itself turns the click away when no refresh is left.
        confirmButton.Get<Image>()!.Sprite = SpriteAtlasUtil.LoadSprite(Model.RemainDialyRefreshCount < 1 ? "button_grey" : "button_green", AtlasDef.Share);
        confirmButtonText.Text = $"{Model.RecriutmentRefreshNeedDiamond}";
        tipText.SetText(TextLeftToday, Math.Max(0, Model.RemainDialyRefreshCount));
    }

    void Confirm()
    {
        if (paid || Model.RemainDialyRefreshCount <= 0) return;
        // Stays set until the next showing, so one showing sends at most one request.
        paid = true;
        Log.Info("手动刷新招募数据");
        Model.RequestRefresh(Model.RecriutmentRefreshNeedDiamond, () =>
        {
            GameAnalysisMgr.GameAnalysisMethod(Refreshed);
            UIMgr.HideUI<RecruitmentRefreshTipUICtrl>();
        });
    }
}
