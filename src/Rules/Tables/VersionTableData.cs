namespace Ravok.Rules;

/// <summary>Id = row number.</summary>
public sealed class VersionTableData : TableDataBase
{
    /// <summary>Version of the design tables, compared as decimal text.</summary>
    public int version;
}
