namespace Ravok.Rules;

/// <summary>Id = area of the defence board.</summary>
public sealed class DefensiveUnlockTableData : TableDataBase
{
    /// <summary>Total monster power needed to open the area.</summary>
    public int monsterPower;

    /// <summary>Cells of the area as x, y pairs.</summary>
    public List<int> area;

    /// <summary>Cell [x, y] of the area's unlock sign.</summary>
    public List<int> barPos;
}
