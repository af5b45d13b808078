namespace Ravok.Game;

/// <summary>The lottery.</summary>
public sealed class RaffleModel : IModel
{
    public static Action<int>? Event_RefreshRaffleRedDot;

    /// <summary>The timer that ends when the next free draw is due; 0 without one.</summary>
    public static int freeDrawCountdownTimer;

    /// <summary>The feature has just opened and the player has not looked yet.</summary>
    public static bool isNeedShowNewFeatureRedDotMind;

    static RaffleModel() => StaticState.OnReset(() =>
    {
        Event_RefreshRaffleRedDot = null;
        freeDrawCountdownTimer = 0;
        isNeedShowNewFeatureRedDotMind = false;
    });

    /// <summary>Diamonds for one ticket.</summary>
    public static int DiamondBuyTicketCost => TableDataMgr.GetConstById(Config.Define.Lottery1703);

    public static bool CanFreeDraw(bool fromUpdate) => false;

    public static int ShouldShowRedDot4FreeDraw() => CanFreeDraw(false) ? 1 : 0;

    public static void RefreshRaffleRedDotMind() =>
        Event_RefreshRaffleRedDot?.Invoke(isNeedShowNewFeatureRedDotMind ? 1 : ShouldShowRedDot4FreeDraw());
}
