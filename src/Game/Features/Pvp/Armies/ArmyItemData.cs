namespace Ravok.Game;

/// <summary>One of the player's three armies.</summary>
public sealed class ArmyItemData
{
    public int index;

    /// <summary>A creature's id for each slot that is taken.</summary>
    public List<int> armyUnitList = [];

    public bool IsEmpty => armyUnitList.TrueForAll(id => id == 0);

    public bool IsFull => armyUnitList.Count(id => id != 0) >= BattleModel.ArmySize;

    public void Clear() => armyUnitList.Clear();
}
