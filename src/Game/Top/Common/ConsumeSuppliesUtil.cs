namespace Ravok.Game;

/// <summary>
/// Checks one cost before a feature spends it, and offers diamonds for a shortfall. Answers with whether it may be spent, how much of the
/// supply and how many diamonds; it spends nothing itself.
/// </summary>
public static class ConsumeSuppliesUtil
{
    const int TextMoreNeeded = 201100001;

    static Action<bool, int, int>? callBack;
    static int costCount;

    static ConsumeSuppliesUtil() => StaticState.OnReset(() =>
    {
        callBack = null;
        costCount = 0;
    });

    /// <summary>One check is pending at a time: a new one takes the place of the last.</summary>
    public static void Check(Data.Variable supplies, int costCount, Action<bool, int, int>? callBack, bool isOpenTipUI)
    {
        ConsumeSuppliesUtil.callBack = callBack;
        ConsumeSuppliesUtil.costCount = costCount;
        bool enough = ComUtil.AreSuppliesSufficient(supplies, costCount);
        if (supplies == Data.Variable.Diamond)
        {
            if (!enough) Refuse();
            else if (ComUtil.USEGEM_TIP || !isOpenTipUI) callBack?.Invoke(true, costCount, 0);
            else if (UIMgr.ShowUI<UseGemTipUICtrl>([new Article((int)supplies, costCount), 0]) is { } question)
                question.Event_InteractionComplete += ConsumeDiamondCallBack;
        }
        else if (enough)
        {
            callBack?.Invoke(true, costCount, 0);
        }
        else if (ComUtil.HasDiamondPrice(supplies))
        {
            UIMgr.ShowUI<InsufficientSuppliesUICtrl>()?.RefreshUI(supplies, costCount, InsufficientCallback, null);
        }
        else
        {
            // Without a price the shortfall would cost nothing.
            callBack?.Invoke(false, 0, 0);
            Toast.Say(TextMoreNeeded);
        }
    }

    public static void ConsumeDiamondCallBack(bool haveSufficientSupplies, object? param)
    {
        if (haveSufficientSupplies) callBack?.Invoke(true, costCount, 0);
        else Refuse();
    }

    public static void InsufficientCallback(bool diamondEnough, int needVariable, int needDiamond)
    {
        if (diamondEnough) callBack?.Invoke(true, costCount - needVariable, needDiamond);
        else Refuse();
    }

    static void Refuse()
    {
        callBack?.Invoke(false, 0, 0);
        UIMgr.ShowUI<GoShopUICtrl>();
    }
}
