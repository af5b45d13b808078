namespace Ravok.Game;

/// <summary>Buys the tickets that a draw lacks, and lets it go on. Shown with their number.</summary>
public sealed class RaffleBuyTicketQuicklyUICtrl : RaffleTicketWindow
{
    Action? onBuyTicketFinishCallback;

    public override void OnShow(object? param1)
    {
        onBuyTicketFinishCallback = null;
        Open((int)param1!);
        textBuyCount.Text = $"x{buyCount}";
    }

    public void BuyTicketFinishCallback(Action cb) => onBuyTicketFinishCallback = cb;

    protected override void OnBought(int count) => onBuyTicketFinishCallback?.Invoke();

    protected override void OnDiamondsShort()
    {
        CloseThisUI();
        base.OnDiamondsShort();
    }
}
