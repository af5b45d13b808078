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
    public static void TryingToDoSomethingMayBeInsufficient(
        Data.Variable variable, int needCount, Action<bool, int, int>? callback, Action? closeCallback) =>
        InsufficientSuppliesUICtrl.Check(variable, needCount, callback, closeCallback);

    /// <summary>Checks several costs at once.</summary>
    public static void CheckSuppliesInsufficient(List<Article> supplies, Action<SuppliesReplenishState>? callback) =>
        SuppliesReplenishUICtrl.Check(supplies, callback);
}
