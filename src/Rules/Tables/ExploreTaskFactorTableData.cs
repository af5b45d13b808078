namespace Ravok.Rules;

/// <summary>Id = condition id named by the server.</summary>
public sealed class ExploreTaskFactorTableData : TableDataBase
{
    /// <summary>Lowest monster grade accepted; 0 any.</summary>
    public int monsterLevel;

    /// <summary>Monster class required; 0 any.</summary>
    [EnumValue(typeof(MonsterClassification), Optional = true)]
    public int monsterType;

    /// <summary>Lowest monster quality accepted; 0 any.</summary>
    [EnumValue(typeof(RarityEnum), Optional = true)]
    public int monsterQuality;
}
