namespace Ravok.Rules;

/// <summary>A bundle that the calendar sells.</summary>
public sealed class ActivityOfferTableData : TableDataBase
{
    /// <summary>Up to five things.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public Article[] reward;

    /// <summary>Its worth in diamonds.</summary>
    public int worth;

    /// <summary>Its price in diamonds; 0 for a bundle that is sold for money.</summary>
    public int diamonds;

    /// <summary>Its price in money.</summary>
    [RowId(typeof(ProductIdTableData), Optional = true)]
    public int productId;

    /// <summary>The badge of a bundle for money, in percent; 0 shows none.</summary>
    public int valuePercent;

    public int crownExp;

    /// <summary>Each time the activity runs.</summary>
    public int maxBuyCount;
}
