namespace Ravok.Game;

/// <summary>What all shops do alike: ask, pay and say a word.</summary>
static class Till
{
    public const int TextNoRoom = 201000021, TextLeft = 220000007;

    /// <summary>What the player was asked about has gone while he thought.</summary>
    public const int TextOver = 246000007;

    const int TextTooFew = 220100090;

    public static int Held(int supplies) => ComUtil.GetSuppliesValue((Data.Variable)supplies);

    public static bool Has(Article cost) => Held(cost.id) >= cost.count;

    /// <summary>As much of the cost as the player has.</summary>
    public static Article Payable(Article cost) => new(cost.id, Math.Min(cost.count, Held(cost.id)));

    public static Article Diamonds(int count) => new((int)Data.Variable.Diamond, count);

    public static void Pay(params IEnumerable<Article> costs)
    {
        foreach (Article cost in costs)
            if (cost.count > 0) ComUtil.ModifySupplies((Data.Variable)cost.id, -cost.count, true);
    }

    /// <summary>Pays a price, or what there is of it and the diamonds that make up for the rest. Returns what was taken of the currency.</summary>
    public static Data.Material Pay(Article price, int diamonds)
    {
        Article paid = diamonds > 0 ? Payable(price) : price;
        Pay(paid, Diamonds(diamonds));
        return ComUtil.ConvertArticleToMaterial(paid);
    }

    public static bool CanPay(Article price, int diamonds) => Has(diamonds > 0 ? Diamonds(diamonds) : price);

    /// <summary>Goes on at once when the player has the price; else offers diamonds for the rest, and goes on with their number.</summary>
    public static void TopUp(Article price, Action<int> buy)
    {
        if (price.id == (int)Data.Variable.Diamond && !Has(price)) UIMgr.ShowUI<GoShopUICtrl>();
        else if (!Has(price) && !ComUtil.HasDiamondPrice((Data.Variable)price.id))
            Toast.Say(TextTooFew, ComUtil.GetMapObjectInfo(price.id).Name, Held(price.id));
        else ComUtil.TryingToDoSomethingMayBeInsufficient((Data.Variable)price.id, price.count, (enough, _, diamonds) => Decide(enough, () => buy(diamonds)),
            null);
    }

    /// <summary>The same for a price of several things: goes on with what is paid in kind, and the diamonds.</summary>
    public static void TopUp(IEnumerable<Article> price, Action<List<Article>, int> buy) => ComUtil.CheckSuppliesInsufficient([.. price], state =>
        Decide(state.isAllOriginSuppliesEnough || state.isDiamondEnough, () => buy(state.costSupplies, state.replenishDiamondCount)));

    /// <summary>Asks before diamonds are spent, offers them for any other currency that is short, and goes on with those that stand in.</summary>
    public static void Ask(Article price, Action<int> buy) => ComUtil.CheckSuppliesInsufficient(price, (enough, _, diamonds) =>
    {
        if (enough) buy(diamonds);
    });

    /// <summary>"3/5", the first number in a warning colour while it is too low.</summary>
    public static string HeldOfNeeded(Article cost, string shortColor)
    {
        string held = ComUtil.ConvertIntToString_K(Held(cost.id));
        return Has(cost) ? $"{held}/{cost.count}" : $"<color={shortColor}>{held}</color>/{cost.count}";
    }

    /// <summary>"left 3", in the order of the player's language.</summary>
    public static string Left(int count, int size) => L10Mgr.IsChinese
        ? $"{L10Mgr.GetText(TextLeft)}<size={size}>{count}</size>"
        : $"<size={size}>{count}</size> {L10Mgr.GetText(TextLeft).TrimEnd()}";

    static void Decide(bool affordable, Action buy)
    {
        if (affordable) buy();
        else UIMgr.ShowUI<GoShopUICtrl>();
    }
}
