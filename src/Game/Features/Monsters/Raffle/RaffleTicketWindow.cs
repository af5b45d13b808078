/*
 * Sells raffle tickets for diamonds: a subclass calls Open with a count, SetBuyCount shows the
 * price, and a click on the buy button sends the request. Diamonds and tickets change when the
 * answer comes, after which OnBought runs and the window closes. Price and AreDiamondSufficient
 * are computed from buyCount on each read, so a change of count goes through SetBuyCount to reach
 * the labels.
 */
using static Data.Variable;

namespace Ravok.Game;

/// <summary>A window that sells raffle tickets for diamonds.</summary>
public abstract class RaffleTicketWindow : UIBase
{
    const float CloseTime = 0.1f;

    [Authored] public Transform panel = null!;
    [Authored] public Label textBuyCount = null!, textBuyTicketCost = null!;
    [Authored] public Button closeButton = null!, btnBuyTicket = null!;

    protected int buyCount;

    /// <summary>From the click to the next showing: a second click buys nothing.</summary>
    bool bought;

    protected int Price => buyCount * RaffleModel.DiamondBuyTicketCost;

    protected bool AreDiamondSufficient => ComUtil.AreSuppliesSufficient(Diamond, Price);

    public override void OnCreate()
    {
        closeButton.Clicked += CloseThisUI;
        btnBuyTicket.Clicked += OnBtnBuyTicketClickHandler;
        // The count stays the same; the call repaints the price, whose colour depends on the
        // diamonds held.
        PlayerModel.GameData.Event_OnDiamondChanged += _ => SetBuyCount(buyCount);
    }

    protected void Open(int count)
    {
        bought = false;
        panel.PlayUIAnimation(UIAnimationEnum.Appear);
        SetBuyCount(count);
    }

    protected virtual void SetBuyCount(int count)
    {
        buyCount = count;
        textBuyTicketCost.Text = $"{Price}";
        textBuyTicketCost.Color = AreDiamondSufficient ? Color.White : ComUtil.InsufficientSuppliesColor;
    }

    /// <summary>The player has the tickets; the window closes next.</summary>
    protected abstract void OnBought(int count);

    protected virtual void OnDiamondsShort() => GemShopUI.ShowGemShopUI();

    protected void CloseThisUI() => panel.PlayUIAnimation(UIAnimationEnum.Hide, UIAnimationDirEnum.Center, CloseTime, true)
        .OnUIComplete(() => UIMgr.HideUI(this));

    void OnBtnBuyTicketClickHandler()
    {
        if (bought) return;
        Log.Info("购买抽奖券");
        // Returns before bought is set, so the player can get diamonds and click again.
        if (!AreDiamondSufficient)
        {
            OnDiamondsShort();
            return;
        }

        bought = true;
        (int count, int price) = (buyCount, Price);
        // Count and price were copied before sending, so a change of buyCount while the request is
        // under way can't alter what is paid or given.
        RaffleModel.SendBuyTicketReq(count, price, () =>
        {
            ComUtil.ModifySupplies(Diamond, -price, true);
            ComUtil.ModifySupplies(LotteryTicket, count, true);
            OnBought(count);
            CloseThisUI();
        });
    }
}
