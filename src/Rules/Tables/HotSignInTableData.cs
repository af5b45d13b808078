namespace Ravok.Rules;

/// <summary>Id = day of the seven-day sign-in.</summary>
public sealed class HotSignInTableData : TableDataBase
{
    /// <summary>Reward of the day; the first entry is shown.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public List<Article> reward;
}
