namespace Ravok.Rules;

/// <summary>Id = row number. No feature reads this table yet.</summary>
public sealed class FixedRecruitTableData : TableDataBase
{
    /// <summary>Unused; monster qualities of a fixed draw.</summary>
    [EnumValue(typeof(RarityEnum), Optional = true)]
    public List<int>? quality;
}
