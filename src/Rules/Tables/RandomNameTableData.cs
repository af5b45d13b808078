namespace Ravok.Rules;

/// <summary>Id = row number.</summary>
public sealed class RandomNameTableData : TableDataBase
{
    /// <summary>The language that the name is for; a row without one suits everybody.</summary>
    public int type;

    /// <summary>First half of a generated nickname.</summary>
    public string? firstName;

    /// <summary>Second half of a generated nickname.</summary>
    public string? lastName;
}
