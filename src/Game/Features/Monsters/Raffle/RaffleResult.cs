namespace Ravok.Game;

/// <summary>A creature that was won.</summary>
public readonly record struct RaffleResult(int heroId)
{
    public RarityEnum Rarity => (RarityEnum)TableDataMgr.Tables.Need<MonsterTableData>(heroId).quality;
}
