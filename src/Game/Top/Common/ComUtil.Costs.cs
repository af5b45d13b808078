namespace Ravok.Game;

// Checks that run before a feature spends. They open the windows that offer diamonds for what is short, and spend nothing themselves.
public static partial class ComUtil
{
    /// <inheritdoc cref="ConsumeSuppliesUtil.Check"/>
    public static void CheckSuppliesInsufficient(Article article, Action<bool, int, int>? callBack) =>
        ConsumeSuppliesUtil.Check((Data.Variable)article.id, article.count, callBack, true);

    /// <summary>
    /// Answers (true, 0, 0) when there is enough. Else the player is asked, and the answer holds whether he has the diamonds, what is
    /// missing and what that costs.
    /// </summary>
    public static void TryingToDoSomethingMayBeInsufficient(Data.Variable variable, int needCount, Action<bool, int, int>? callback, Action? closeCallback)
    {
        if (AreSuppliesSufficient(variable, needCount)) callback?.Invoke(true, 0, 0);
        else UIMgr.ShowUI<InsufficientSuppliesUICtrl>()?.RefreshUI(variable, needCount, callback, closeCallback);
    }

    /// <summary>Checks several costs at once.</summary>
    public static void CheckSuppliesInsufficient(List<Article> supplies, Action<SuppliesReplenishState>? callback)
    {
        List<Article> enough = [], notEnough = [];
        foreach (Article cost in supplies) (AreSuppliesSufficient((Data.Variable)cost.id, cost.count) ? enough : notEnough).Add(cost);
        if (notEnough.Count == 0) callback?.Invoke(new() { isAllOriginSuppliesEnough = true, costSupplies = enough });
        else UIMgr.ShowUI<SuppliesReplenishUICtrl>()?.Refresh(notEnough, enough, callback);
    }
}
