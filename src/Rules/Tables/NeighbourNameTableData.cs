namespace Ravok.Rules;

/// <summary>A name for a player whom the computer plays. There are more names than such players; another count of rows renames them all.</summary>
public sealed class NeighbourNameTableData : TableDataBase
{
    /// <summary>By the language's name.</summary>
    public Dictionary<string, string> name = [];
}
