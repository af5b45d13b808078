/*
 * Checks whether the player holds enough of one supply and, if not, shows a window that offers to
 * cover the rest with diamonds. Check is the way in: enough stock answers the callback at once,
 * otherwise RefreshUI stores the request with its price and fills the window. Confirming compares
 * the present shortfall with that price, then answers the callback or goes through Check again;
 * closing runs closeCallback instead. No supplies change here: the callback only learns
 * affordability, shortfall and cost.
 */
namespace Ravok.Game;

/// <summary>One supply is short: offers diamonds for the rest.</summary>
public sealed class InsufficientSuppliesUICtrl : UIBase
{
    const int TextGoldShort = 201000036, TextBuyGold = 201000028, TextTicketsShort = 233000032, TextBuyTickets = 233000033;

    [Authored] public Transform outline = null!;
    [Authored] public Label title = null!;
    [Authored] public Button closButton = null!;
    [Authored] public SceneObject baseSupplies = null!, otherSupplies = null!;
    [Authored] public Label baseDescribe = null!, otherDescribe = null!, insufficientCount = null!, cancleBtnText = null!, confirmBtnText = null!;
    [Authored] public Image supplieIIcon = null!;
    [Authored] public Button cancleButton = null!, confirmButton = null!;

    Data.Variable variable;
    int targetCount, consumeDiamond;
    Action<bool, int, int>? callback;
    Action? closeCallback;

    /// <summary>
    /// Worked out at each use, as the stock may change while the window is open: a target of 100
    /// with 60 in stock gives 40, and 0 or less means that nothing is short.
    /// </summary>
    int Missing => targetCount - ComUtil.GetSuppliesValue(variable);

    /// <summary>Only asks for what is short.</summary>
    public static void Check(Data.Variable variable, int needCount, Action<bool, int, int>? callback, Action? closeCallback)
    {
        if (ComUtil.AreSuppliesSufficient(variable, needCount)) callback?.Invoke(true, 0, 0);
        else UIMgr.ShowUI<InsufficientSuppliesUICtrl>()?.RefreshUI(variable, needCount, callback, closeCallback);
    }

    public override void OnCreate()
    {
        closButton.Clicked += OnCloseButtonClick;
        cancleButton.Clicked += OnCloseButtonClick;
        confirmButton.Clicked += OnConfirmButtonClick;
    }

    public override void OnShow()
    {
        outline.PlayUIAnimation(UIAnimationEnum.Appear);
        PointerRouter.HasRisen(Object);
    }

    /// <param name="callback">Whether the player has the diamonds, what is missing, what that costs.</param>
    public void RefreshUI(Data.Variable variable, int targetCount, Action<bool, int, int>? callback, Action? closeCallback)
    {
        (this.variable, this.targetCount, this.callback, this.closeCallback) = (variable, targetCount, callback, closeCallback);
        int needCount = Missing;
        // Kept as the price that the player sees, for OnConfirmButtonClick to compare with.
        consumeDiamond = ComUtil.GetSuppliesDiamondCost(variable, needCount);
        TextColorMgr.RefreshText(confirmBtnText, Data.Variable.Diamond, consumeDiamond);

        bool common = variable is Data.Variable.Money or Data.Variable.FightTicket;
        baseSupplies.Active = common;
        // For money and fight tickets the cancel button is hidden too, which leaves closButton as
        // the way to decline.
        otherSupplies.Active = cancleButton.Object.Active = !common;
        if (common)
        {
            title.SetText(variable == Data.Variable.Money ? TextGoldShort : TextTicketsShort);
            baseDescribe.SetText(variable == Data.Variable.Money ? TextBuyGold : TextBuyTickets);
            return;
        }

        title.SetText(SuppliesReplenishUICtrl.TextMoreNeeded);
        otherDescribe.SetText(SuppliesReplenishUICtrl.TextBuyMissing);
        cancleBtnText.SetText(SuppliesReplenishUICtrl.TextNotNow);
        supplieIIcon.Sprite = SpriteAtlasUtil.GetSuppliedIcon((int)variable);
        insufficientCount.Text = $"x{needCount}";
    }

    void OnConfirmButtonClick()
    {
        // Hidden first, because Check may show this same window again.
        UIMgr.HideUI<InsufficientSuppliesUICtrl>();
        int missing = Missing;
        // If 40 were short for 8 diamonds and 50 are short for 10 now, the player is asked again;
        // if the stock suffices by now, Check answers true with zeros.
        if (missing < 1 || ComUtil.GetSuppliesDiamondCost(variable, missing) != consumeDiamond)
        {
            // Raiders may have come while the player thought, and his yes was for another price.
            Check(variable, targetCount, callback, closeCallback);
            return;
        }

        // Without a price the shortfall would cost nothing.
        bool affordable = ComUtil.HasDiamondPrice(variable) && ComUtil.AreSuppliesSufficient(Data.Variable.Diamond, consumeDiamond);
        callback?.Invoke(affordable, missing, consumeDiamond);
    }

    void OnCloseButtonClick()
    {
        UIMgr.HideUI<InsufficientSuppliesUICtrl>();
        Action? closed = closeCallback;
        // Cleared before the call, so that a second click cannot run it twice.
        closeCallback = null;
        closed?.Invoke();
    }
}
