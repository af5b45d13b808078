namespace Ravok.Game;

/// <summary>All the player's creatures of one id.</summary>
public sealed class LineupUnitItemData
{
    public int id, count;

    /// <summary>Those that are not in the army being edited.</summary>
    public int remainCount;

    public int CombatPower => TableDataMgr.GetSingleMonsterTableData(id)!.combatPower;

    public void Reset() => remainCount = count;

    public void Clear() => id = count = remainCount = 0;
}
