namespace Ravok.Rules;

/// <summary>Id = currency or resource number (enum Data.Variable).</summary>
[EnumValue(typeof(Data.Variable))]
public sealed class VariableTableData : TableDataBase
{
    /// <summary>Internal name; empty hides the row in the developer console.</summary>
    public string? variableName;

    /// <summary>Display name.</summary>
    [TextId]
    public int name;

    /// <summary>Description in item tips.</summary>
    [TextId]
    public int describe;

    /// <summary>Rarity 1 (D) to 5 (S); chooses the reward frame.</summary>
    [EnumValue(typeof(Config.ObjectRarityType))]
    public int quality;

    /// <summary>Bag space taken by one unit.</summary>
    public int occupy;

    /// <summary>The bag holds and lists it.</summary>
    public bool backpackReveal;

    /// <summary>Kind of material.</summary>
    [EnumValue(typeof(Config.SupplyType), Optional = true)]
    public int supplyType;

    /// <summary>The bag offers to sell it.</summary>
    public bool forSale;

    /// <summary>Gold paid per unit sold from the bag.</summary>
    public int goldPrice;

    /// <summary>Diamonds per missing unit when paying a shortfall.</summary>
    public int diamondPrice;

    /// <summary>Why nothing that players do brings it; empty for what can be earned.</summary>
    public string? sourceless;

    /// <summary>Why nothing costs it; empty for what can be spent.</summary>
    public string? unspent;
}
