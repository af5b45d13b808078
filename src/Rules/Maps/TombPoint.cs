namespace Ravok.Rules;

/// <summary>A cell by itself, as layout files write it.</summary>
public sealed class TombPoint(int x, int y)
{
    public int x = x, y = y;
}
