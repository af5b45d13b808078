namespace Ravok.Game;

/// <summary>Where a building stood and where it stands while a base is rearranged, in the form in which <see cref="JsonHelper"/> stores it.</summary>
public sealed class EditFormationCacheData
{
    public int id, onlyId;
    public bool enterStock;
    public int basePoint_x, basePoint_y, currentPoint_x, currentPoint_y;

    public int OnlyValue => id * 1000 + onlyId;
}
