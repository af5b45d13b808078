namespace Ravok.Game;

/// <summary>What came of checking a list of costs: what may be spent.</summary>
public sealed class SuppliesReplenishState
{
    /// <summary>Every cost can be paid from the supplies themselves.</summary>
    public bool isAllOriginSuppliesEnough;

    /// <summary>Diamonds make up for what is short.</summary>
    public bool isNeedDiamond;
    public int replenishDiamondCount;
    public bool isDiamondEnough;

    /// <summary>What to spend from the supplies themselves.</summary>
    public List<Article> costSupplies = [];
}
