namespace Ravok.Rules;

/// <summary>Id = row number; rows count by place in the file.</summary>
public sealed class GuildLimitTableData : TableDataBase
{
    /// <summary>Unused.</summary>
    public int type;

    /// <summary>From the third row on: lowest player level that may join.</summary>
    public int condition;
}
