namespace Ravok.Game;

// What the shops ask the lessons, and tell them.
public sealed partial class NoviceGuideMgr
{
    public static bool IsInBuyEggNoviceGuide => IsRunning(NoviceGuideSection.BuyEggGuide);

    public static bool IsUnderRepairExchangeGuide => IsRunning(NoviceGuideSection.RepairExchangeGuide);

    /// <summary>The shop has slid in.</summary>
    public static void TriggerBuyGuideClickShopButtonForward() { }

    public static void TriggerBuyEggClickGoodsBuyButtonForward() { }

    /// <summary>The server has agreed to the trading post's repair.</summary>
    public static void TriggerClickExchangeRuinsGuideForward() { }

    /// <summary>The trading post's window has opened.</summary>
    public static void TriggerClickExchangeGuideForward() { }

    public static void TriggerFirstFinishExchangeGuideForward() { }

    /// <summary>The stamina shop has opened.</summary>
    public static void CheckCollectOperateTriggerApGuide() { }

    public static void FinishReceiveFreeAPGiftGuide() { }
}
