namespace Ravok.Rules;

/// <summary>A guild of neighbours that is there from the first day.</summary>
public sealed class NeighbourGuildTableData : TableDataBase
{
    /// <summary>In the guild's own language, as a player would have written them.</summary>
    public string name = "", announcement = "";

    [RowId(typeof(LanguageTableData))]
    public int language;

    public int emblem, members;

    /// <summary>The lowest level that may join; 0 for any.</summary>
    public int level;

    public bool needsApproval, closed, staysOutOfMatches;
}
