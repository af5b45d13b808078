namespace Ravok.Game;

/// <summary>The settings of a <see cref="TileMap"/>, kept apart from any map.</summary>
[Authored]
public sealed class TileMapContainer
{
    public int mapWidth, mapHeight;
    public float gridSize, isoWidth, isoHeight, xRotation, yRotation, outerRadius;
    public HexOrientation orientation;
    public Layout mapLayout;
}
