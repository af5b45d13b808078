namespace Ravok.Rules;

/// <summary>Id = step id of an action-point pack.</summary>
public sealed class StrengthPurchaseTableData : TableDataBase
{
    /// <summary>Pack: 1 small gift, 2 limited, 3 unlimited (last row repeats).</summary>
    [EnumValue(typeof(APPackageType))]
    public int packageType;

    /// <summary>Player level from which this step can be bought.</summary>
    public int unlockLevel;

    /// <summary>Currency paid.</summary>
    [RowId(typeof(VariableTableData))]
    public int costType;

    /// <summary>Unused; ordinal of the purchase.</summary>
    public int purchaseTimes;

    /// <summary>Price in costType units; 0 is free.</summary>
    public int cost;

    /// <summary>Action points gained.</summary>
    public int outputStrength;
}
