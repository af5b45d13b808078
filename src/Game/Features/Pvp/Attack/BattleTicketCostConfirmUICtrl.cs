/*
 * Asks the player to confirm a paid match, either with a ticket or with diamonds. One of the two
 * Init4 methods has to run before a button is pressed, as it stores the caller's callback and
 * picks the visible confirm button. Nothing is deducted here: confirming hides the window and runs
 * the callback, in the diamond case after a look at the balance.
 */
namespace Ravok.Game;

/// <summary>The free matches are used up: asks for a ticket, or for diamonds.</summary>
public sealed class BattleTicketCostConfirmUICtrl : UIBase
{
    const int TextUseTicket = 213000166, TextCostsTicket = 213000167, TextTicketsLeft = 213000168, TextNoTickets = 213000171, TextCostsDiamonds = 213000172;
    const int TextFewDiamonds = 201000058;

    [Authored] public Transform background = null!;
    [Authored] public Label title = null!, describe = null!, textCostDiamond = null!, TextRemainTicketCnt = null!;
    [Authored] public Button closButton = null!, btnConfirm = null!, btnConfirmWidthDiamond = null!, btnCancel = null!;

    Action? confirmCallback;

    public override void OnCreate()
    {
        closButton.Clicked += Hide;
        btnCancel.Clicked += Hide;
        btnConfirm.Clicked += Confirm;
        btnConfirmWidthDiamond.Clicked += ConfirmWithDiamonds;
    }

    public override void OnShow() => background.Appear();

    public void Init4CostTicketConfirm(Action confirmCb)
    {
        Init(confirmCb, hasTicket: true);
        TextRemainTicketCnt.Text = $"{L10Mgr.GetText(TextTicketsLeft)}{ComUtil.GetSuppliesValue(Data.Variable.FightTicket)}";
    }

    public void Init4InsufficientTicket(Action confirmCb)
    {
        Init(confirmCb, hasTicket: false);
        textCostDiamond.ToText(BattleModel.MatchCostWithDiamond);
        TextColorMgr.RefreshText(textCostDiamond, Data.Variable.Diamond, BattleModel.MatchCostWithDiamond);
    }

    void Init(Action confirmCb, bool hasTicket)
    {
        confirmCallback = confirmCb;
        // Both cases set the same three widgets, so a window used again shows nothing left over
        // from the other case.
        btnConfirm.Object.Active = TextRemainTicketCnt.Object.Active = hasTicket;
        btnConfirmWidthDiamond.Object.Active = !hasTicket;
        title.SetText(hasTicket ? TextUseTicket : TextNoTickets);
        describe.SetText(hasTicket ? TextCostsTicket : TextCostsDiamonds);
    }

    void Hide() => UIMgr.HideUI(this);

    void Confirm()
    {
        Hide();
        confirmCallback?.Invoke();
    }

    void ConfirmWithDiamonds()
    {
        Hide();
        // The balance is looked up at the press and not when the window opens. With a price of 50
        // and 49 diamonds the callback is skipped: the merge scene opens the gem shop, other
        // states show a toast.
        if (ComUtil.AreSuppliesSufficient(Data.Variable.Diamond, BattleModel.MatchCostWithDiamond)) confirmCallback?.Invoke();
        else if (GameMgr.CurrentState == GameState.MergeScene) GemShopUI.ShowGemShopUI();
        else Toast.Say(TextFewDiamonds);
    }
}
