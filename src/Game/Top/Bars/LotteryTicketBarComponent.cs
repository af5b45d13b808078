/*
 * Keeps the raffle ticket bar's number in step with the player's ticket count and decides when the
 * bar is on screen. Show activates it at once; an animated Hide goes through TicketBar.Leave,
 * which waits two seconds, fades for one and ends in Gone, where the bar is switched off.
 */
using static Data.Variable;

namespace Ravok.Game;

/// <summary>Tickets for the raffle.</summary>
public sealed class LotteryTicketBarComponent : TicketBar
{
    protected override Data.Variable Ticket => LotteryTicket;

    /// <summary>
    /// With this set, ShowSelf does not stop a running departure and a second animated Leave
    /// returns early.
    /// </summary>
    protected override bool LeavesWhateverComes => true;

    static int Amount => PlayerModel.GameData.LotteryTicket;

    public override void Initialize()
    {
        base.Initialize();
        barEnum = SuppliesBarEnum.LotteryTicketBar;
        addButton.Object.Active = true;
        PlayerModel.GameData.Event_OnLotteryTicketChanged += _ => SetValueWithAnimation(Amount, CountTime);
    }

    public override void Refresh(bool isPlayValueChangeAnim)
    {
        ComUtil.CurrentLotteryTicketBar = this;
        if (isPlayValueChangeAnim) SetValueWithAnimation(Amount, CountTime);
        else SetValueWithoutAnimation(Amount);
    }

    public override void OnAddButtonClick() => UIMgr.ShowUI<RaffleBuyTicketUICtrl>();

    public void Show()
    {
        GameBarComponent.Instance.lotteryTicketBar.Object.Active = true;
        GameBarComponent.Instance.RefreshBarTransfrom();
        ShowSelf();
    }

    public void Hide(bool isPlayAnim) => Leave(isPlayAnim);

    /// <summary>Its pause between sparkles never ends: only the first tickets sparkle.</summary>
    protected override void Update() { }

    /// <summary>
    /// The landed count is ignored, because the number shown is read from the player's data.
    /// </summary>
    protected override void TicketsLanded(int count) => SetValueWithAnimation(Amount, CountTime);

    protected override void Gone()
    {
        base.Gone();
        GameBarComponent.Instance.lotteryTicketBar.Object.Active = false;
    }
}
