namespace Ravok.HomeServer;

public sealed partial class Player
{
    /// <summary>The buildings of <see cref="Defence"/>.</summary>
    public DefenceBoard Base => new(this);

    /// <summary>Of all his creatures together. It opens the base's land and allows its upgrades.</summary>
    public int Power =>
        (int)Math.Min(int.MaxValue, Monsters.Sum(kind => (long)World.Tables.Need<MonsterTableData>((int)kind.Key).monsterPower * kind.Value.List.Count));
}
