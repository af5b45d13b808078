namespace Ravok.Rules;

/// <summary>Id = bag level.</summary>
public sealed class BackpackTableData : TableDataBase
{
    /// <summary>Bag space at this level.</summary>
    public int capacity;

    /// <summary>Materials for the upgrade to the next level.</summary>
    [RowId(typeof(VariableTableData))]
    public List<Article>? consumables;

    /// <summary>Row 1 only: any one unlocked in the handbook opens the bag.</summary>
    [RowId(typeof(MapObjectTableData))]
    public List<int>? unlockID;
}
