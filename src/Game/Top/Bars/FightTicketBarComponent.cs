/*
 * Shows battle tickets on a bar that stays hidden until it is called for. Refresh hides it and, in
 * a fight, notes the amount held; ShowKeyBar brings it in. When tickets land, the bar counts to
 * the new amount and leaves again.
 */
using static Data.Variable;

namespace Ravok.Game;

/// <summary>Tickets for battles.</summary>
public sealed class FightTicketBarComponent : TicketBar
{
    /// <summary>
    /// Tickets held at the last Refresh during a fight, the base to which landed ones are added.
    /// </summary>
    int playerInitKeyCountInBattle;

    protected override Data.Variable Ticket => FightTicket;

    static int Amount => PlayerModel.GameData.FightTicket;

    public override void Initialize()
    {
        base.Initialize();
        barEnum = SuppliesBarEnum.FightTicketBar;
        addButton.Object.Active = false;
        PlayerModel.GameData.Event_OnFightTicketChanged += count =>
        {
            // Only losses count from here; gains wait for TicketsLanded.
            if (count < 0) SetValueWithAnimation(Amount, CountTime);
        };
    }

    public override void Refresh(bool isPlayValueChangeAnim)
    {
        ComUtil.CurrentFightTicketBar = this;
        // Hides the bar itself; its slot in the row stays active in GameBarComponent.ShowBar.
        Object.Active = false;
        if (isPlayValueChangeAnim) SetValueWithAnimation(Amount, CountTime);
        else SetValueWithoutAnimation(Amount);
        if (GameMgr.CurrentState == GameState.FightingScene) playerInitKeyCountInBattle = Amount;
    }

    public void ShowKeyBar() => ShowSelf();

    public void HideKeyBar(bool isPlayAnim) => Leave(isPlayAnim);

    protected override void TicketsLanded(int count)
    {
        // In a fight the player's current amount is not asked: 3 at the last Refresh and a count
        // of 2 give 5.
        SetValueWithAnimation(GameMgr.CurrentState == GameState.FightingScene ? playerInitKeyCountInBattle + count : Amount, CountTime);
        HideKeyBar(true);
    }
}
