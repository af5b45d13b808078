namespace Ravok.Rules;

/// <summary>Id = row number. No feature reads this table yet.</summary>
public sealed class NormalRecruitWeightTableData : TableDataBase
{
    /// <summary>Unused; relative weight.</summary>
    public int weight;

    /// <summary>Unused; monster qualities.</summary>
    [EnumValue(typeof(RarityEnum), Optional = true)]
    public List<int>? quality;
}
