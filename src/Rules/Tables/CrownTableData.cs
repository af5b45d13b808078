namespace Ravok.Rules;

/// <summary>Id = crown level.</summary>
public sealed class CrownTableData : TableDataBase
{
    /// <summary>Crown experience needed for the next crown level.</summary>
    public int needcrownExp;

    /// <summary>Rise of the action-point ceiling; adds up over levels.</summary>
    public int apvariate;

    /// <summary>Free reward of this crown level, from level 1 on.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public List<Article>? freeReward;
}
