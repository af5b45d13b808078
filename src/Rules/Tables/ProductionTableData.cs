namespace Ravok.Rules;

/// <summary>Id = recipe id; id / 100 = branch-miracle object.</summary>
public sealed class ProductionTableData : TableDataBase
{
    /// <summary>Branch miracle that offers the recipe.</summary>
    [RowId(typeof(MapObjectTableData))]
    public int unlockID;

    /// <summary>Production time of one item, seconds.</summary>
    public int time;

    /// <summary>Cost of one production; absent is free.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public Article? consumables;

    /// <summary>Item and amount produced.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public Article output;

    /// <summary>Icon of the recipe.</summary>
    [AssetName("sprite", Atlas = "BaseCamp")]
    public string? productListIcon;

    /// <summary>Name of the recipe.</summary>
    [TextId]
    public int productListName;
}
