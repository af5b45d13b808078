namespace Ravok.Game;

/// <summary>Two cells, or a block of four, where different pieces of water touch.</summary>
public sealed record WaterRippleData(Point[] Cells)
{
    public bool IsLarge => Cells.Length > 2;

    public bool Touches(Point cell) => Array.IndexOf(Cells, cell) >= 0;
}
