namespace Ravok.Rules;

/// <summary>Id = row number.</summary>
public sealed class TemplateRewardTableData : TableDataBase
{
    /// <summary>One gift of a paid sign-in; the first entry is shown.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData), Optional = true)]
    public List<Article> reward;
}
