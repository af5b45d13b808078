/*
 * Bars for two kinds of tickets on a shared base that handles showing, lingering and fading. The
 * base listens for the end of the fly animation and passes landings of its own ticket kind to
 * TicketsLanded, where each bar decides how to count up. ShowSelf and Leave share one fade
 * sequence, and each stops the running one first, so the latest call wins. Initialize must run
 * before either, as it fetches the group that is faded.
 */
using static Data.Variable;

namespace Ravok.Game;

/// <summary>A bar that is only seen for a while: when its tickets matter or have just come.</summary>
public abstract class TicketBar : BaseBarComponent
{
    const float StayTime = 2, FadeTime = 1;

    WidgetGroup keyCanvas = null!;
    Sequence? leaving;

    protected override bool Sparkles => true;

    protected abstract Data.Variable Ticket { get; }

    protected abstract int Amount { get; }

    public override void Initialize()
    {
        InitAwake();
        keyCanvas = Object.GetOrAdd<WidgetGroup>();
        fillArea.Object.Active = false;
        tipButton.Interactable = false;
        // Each call adds another handler, so Initialize is meant to run once for a bar.
        AnimMgr.Event_TipFlyAnimationCompleteHandler += (variable, count) =>
        {
            if (variable == Ticket && count > 0) TicketsLanded(count);
        };
    }

    protected abstract void TicketsLanded(int count);

    protected virtual void ShowSelf()
    {
        // A fade stopped halfway leaves the bar partly transparent, hence the full alpha after it.
        leaving?.Kill();
        keyCanvas.Alpha = 1;
        Object.Active = true;
    }

    protected void Leave(bool isPlayAnim)
    {
        leaving?.Kill();
        if (!isPlayAnim)
        {
            Gone();
            return;
        }

        // Stays 2 s, then fades for 1 s, so the bar is gone 3 s after the call.
        leaving = Tweens.Sequence().AppendInterval(StayTime).Append(keyCanvas.FadeTo(0, FadeTime));
        leaving.OnComplete(() =>
        {
            Gone();
            // Made opaque again once hidden, so that switching the object on later shows it even
            // without ShowSelf.
            keyCanvas.Alpha = 1;
        });
    }

    protected virtual void Gone() => Object.Active = false;
}

/// <summary>Tickets for battles.</summary>
public sealed class FightTicketBarComponent : TicketBar
{
    int playerInitKeyCountInBattle;

    protected override Data.Variable Ticket => FightTicket;

    protected override int Amount => PlayerModel.GameData.FightTicket;

    public override void Initialize()
    {
        base.Initialize();
        barEnum = SuppliesBarEnum.FightTicketBar;
        addButton.Object.Active = false;
        PlayerModel.GameData.Event_OnFightTicketChanged += count =>
        {
            // Only spending is shown at once. Gains wait for TicketsLanded, so the number rises
            // when the flying tickets arrive.
            if (count < 0) SetValueWithAnimation(Amount, CountTime);
        };
    }

    public override void Refresh(bool isPlayValueChangeAnim)
    {
        ComUtil.CurrentFightTicketBar = this;
        // A refresh also hides the bar; ShowKeyBar brings it back.
        Object.Active = false;
        if (isPlayValueChangeAnim) SetValueWithAnimation(Amount, CountTime);
        else SetValueWithoutAnimation(Amount);
        if (GameMgr.CurrentState == GameState.FightingScene) playerInitKeyCountInBattle = Amount;
    }

    public void ShowKeyBar() => ShowSelf();

    public void HideKeyBar(bool isPlayAnim) => Leave(isPlayAnim);

    protected override void TicketsLanded(int count)
    {
        // In a battle the number is built from the amount noted at the last refresh there: 5 then
        // and 2 landing count up to 7. Elsewhere the player's real amount is shown.
        SetValueWithAnimation(GameMgr.CurrentState == GameState.FightingScene ? playerInitKeyCountInBattle + count : Amount, CountTime);
        HideKeyBar(true);
    }
}

/// <summary>Tickets for the raffle.</summary>
public sealed class LotteryTicketBarComponent : TicketBar
{
    protected override Data.Variable Ticket => LotteryTicket;

    protected override int Amount => PlayerModel.GameData.LotteryTicket;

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
        // Switched on before the bars are refreshed, so that the refresh finds this one active.
        // Gone switches it off again.
        GameBarComponent.Instance.lotteryTicketBar.Object.Active = true;
        GameBarComponent.Instance.RefreshBarTransfrom();
        ShowSelf();
    }

    public void Hide(bool isPlayAnim) => Leave(isPlayAnim);

    protected override void TicketsLanded(int count) => SetValueWithAnimation(Amount, CountTime);

    protected override void Gone()
    {
        base.Gone();
        GameBarComponent.Instance.lotteryTicketBar.Object.Active = false;
    }
}
