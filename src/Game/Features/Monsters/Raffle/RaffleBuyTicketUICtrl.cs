/*
 * Lets the player set a number of tickets and shows how many they would then own. The step buttons
 * go through Step, which limits the number, and SetBuyCount, which redraws the figures and
 * disables the buttons that can't move it further. OnBought then shows the tickets gained.
 */
using static Data.Variable;

namespace Ravok.Game;

/// <summary>Buys as many raffle tickets as the player chooses.</summary>
public sealed class RaffleBuyTicketUICtrl : RaffleTicketWindow
{
    const int NUMBER_9 = 9;

    [Authored] public Label textBeforeCount = null!, textAfterCount = null!;
    [Authored] public Button btnMin = null!, btnMax = null!, btnMinus = null!, btnPlus = null!, btnBuyDiamond = null!;

    /// <summary>
    /// Whole tickets only: 250 diamonds at 100 each give 2, and a price of 0 gives 0 instead of a
    /// division by zero. Step uses the current count as its upper limit where that is larger, so at
    /// a count of 1 with no diamonds the limits are 1 and 1; Math.Clamp throws when they cross.
    /// </summary>
    static int CanBuyTicketCountMax => RaffleModel.DiamondBuyTicketCost > 0 ? PlayerModel.GameData.Diamond / RaffleModel.DiamondBuyTicketCost : 0;

    public override void OnCreate()
    {
        base.OnCreate();
        // Moves by nine, not straight to the end: 15 becomes 6, and 5 stops at 1.
        btnMin.Clicked += () => Step(-NUMBER_9);
        btnMax.Clicked += () => Step(NUMBER_9);
        // One handler serves click and long press, so the button must carry a LongPressDetector.
        btnMinus.Clicked += btnMinus.Get<LongPressDetector>()!.OnLongPress = () => Step(-1);
        btnPlus.Clicked += btnPlus.Get<LongPressDetector>()!.OnLongPress = () => Step(1);
        btnBuyDiamond.Clicked += () =>
        {
            UIMgr.HideUI(this);
            GemShopUI.ShowGemShopUI();
        };
    }

    public override void OnShow() => Open(1);

    protected override void SetBuyCount(int count)
    {
        base.SetBuyCount(count);
        int owned = ComUtil.GetSuppliesValue(LotteryTicket);
        textBuyCount.Text = $"{count}";
        textBeforeCount.Text = $"{owned}";
        textAfterCount.Text = $"{owned + count}";
        foreach (Button less in (Button[])[btnMin, btnMinus]) SetButton(less, count > 1, "round_btn_orange");
        foreach (Button more in (Button[])[btnMax, btnPlus]) SetButton(more, count < CanBuyTicketCountMax, "round_btn_green");
    }

    protected override void OnBought(int count) => ComUtil.ShowGainNewObjectUI(new Article((int)LotteryTicket, count), null);

    /// <summary>Down to one, and up to what the diamonds buy.</summary>
    void Step(int by) => SetBuyCount(Math.Clamp(buyCount + by, 1, Math.Max(buyCount, CanBuyTicketCountMax)));

    static void SetButton(Button button, bool enable, string sprite)
    {
        button.Enabled = enable;
        button.Get<Image>()!.Sprite = SpriteAtlasUtil.LoadSprite(enable ? sprite : "round_btn_gray", AtlasDef.Raffle);
    }
}
