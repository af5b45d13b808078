namespace Ravok.Rules;

/// <summary>Id = row number. No feature reads this table yet.</summary>
public sealed class TemplateRewardTableData : TableDataBase
{
    /// <summary>Unused; item list.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData), Optional = true)]
    public List<Article>? reward;
}
