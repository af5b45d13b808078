/*
 * Shows the player's action power as amount/ceiling, with a countdown beside it while one runs.
 * Initialize hooks the bar to the player's events, and each change then counts the number over
 * CountTime through the base class. Refresh instead sets the number at once and makes this the
 * current bar in ComUtil, while Update only keeps the countdown going.
 */
namespace Ravok.Game;

/// <summary>Stamina, its limit, and when the next point comes.</summary>
public sealed class APBarComponent : BaseBarComponent
{
    [Authored] public Label countDownText = null!;
    [Authored] public RedDotComponent? redDotComponent;

    /// <summary>
    /// Second last written to the countdown; -1 matches no time that is left, so the first one is
    /// written.
    /// </summary>
    int shownSecond = -1;

    protected override bool Sparkles => true;

    static PlayerGameData Player => PlayerModel.GameData;

    public override void Initialize()
    {
        // Comes first because it switches fillArea on, which this bar then hides.
        InitAwake();
        barEnum = SuppliesBarEnum.APBar;
        fillArea.Object.Active = false;
        tipButton.Interactable = false;
        redDotComponent?.RegisterEvent(MergeAPShopModel.ApShopRedDot(), ref MergeAPShopModel.Event_ApShopLotteryItemReDot);
        InitBarData(Player.ActionPower, Player.ActionPowerCeiling);
        Player.Event_OnActionPowerChanged += _ => SetValueWithAnimation(Player.ActionPower, CountTime);
        // A level raises the ceiling, also where it fills nothing up.
        Player.Event_OnLevelChanged += _ => SetValueWithAnimation(Player.ActionPower, CountTime);
    }

    public override void Refresh(bool isPlayValueChangeAnim)
    {
        ComUtil.CurrentApBar = this;
        RefreshBarData(Player.ActionPower, Player.ActionPowerCeiling);
        // Ends a running count and forgets rewards in flight, whatever the flag says.
        SetValueWithoutAnimation(Player.ActionPower);
        RefreshAddBtn();
        ShowCountDown();
    }

    public void RefreshAddBtn() =>
        addButton.Object.Active = Player.Level >= MergeAPShopModel.UnlockedMergeApShopLevel || MergeAPShopModel.IsUnlockedMergeApShop;

    /// <summary>
    /// Reads the ceiling afresh, so a level that changes only the ceiling shows it when the count
    /// completes.
    /// </summary>
    public override void Animation_RefreshCountText(int value) => countText.Text = $"{value}/{Player.ActionPowerCeiling}";

    public override void OnAddButtonClick()
    {
        if (NoviceGuideMgr.ShowNoviceGuideThirdTip()) return;
        UIMgr.ShowUI<MergeAPShopUICtrl>();
        NoviceGuideMgr.CheckClickAPShopOperation();
    }

    protected override void Update()
    {
        base.Update();
        ShowCountDown();
    }

    void ShowCountDown()
    {
        bool counting = Player.actionPowerTimeFormData.IsOpen;
        countDownText.Object.Active = counting;
        if (!counting) return;
        // Rounding to milliseconds before the whole division absorbs float error: 59.9996 gives
        // 60000 / 1000 = 60, while 59.9 gives 59.
        float left = Player.actionPowerTimeFormData.RemainTime;
        // The text changes once a second, not once a frame.
        if ((int)MathF.Round(left * 1000) / 1000 is var second && second == shownSecond) return;
        shownSecond = second;
        countDownText.Text = TimeUtil.ConvertSecondsToDateTime_Colon(left, false);
    }
}
