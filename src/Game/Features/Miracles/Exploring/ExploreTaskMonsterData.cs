namespace Ravok.Game;

/// <summary>One creature that could go exploring. Busy ones sort first, then the free ones from the weakest on.</summary>
public sealed class ExploreTaskMonsterData(MonsterTableData tableData) : IComparable<ExploreTaskMonsterData>
{
    public readonly MonsterTableData TableData = tableData;

    /// <summary>It is out, or its finds have not been fetched.</summary>
    public bool Explore;
    public bool Selected;

    public int MonsterId => TableData.id;
    public int MonsterQuality => TableData.quality;
    public int MonsterGrade => TableData.grade;
    public int MonsterType => TableData.classification;

    (bool, int, int, int) Rank => (!Explore, MonsterQuality, MonsterGrade, MonsterId);

    public int CompareTo(ExploreTaskMonsterData? other) => other is null ? 1 : Rank.CompareTo(other.Rank);
}
