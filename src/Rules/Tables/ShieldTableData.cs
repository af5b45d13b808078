namespace Ravok.Rules;

/// <summary>Id = row number. No feature reads this table yet.</summary>
public sealed class ShieldTableData : TableDataBase
{
    /// <summary>Unused; duration of a shield.</summary>
    public int shieldTime;
}
