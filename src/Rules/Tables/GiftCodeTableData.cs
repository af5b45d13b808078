namespace Ravok.Rules;

/// <summary>A word that players can trade for a gift.</summary>
public sealed class GiftCodeTableData : TableDataBase
{
    /// <summary>Capitals and small letters count the same.</summary>
    public string code;

    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public Article[] reward;

    /// <summary>The code works while this activity runs, once each time; 0 for one that works at any time, once a player.</summary>
    [RowId(typeof(ActivityCalendarTableData), Optional = true)]
    public int activity;
}
