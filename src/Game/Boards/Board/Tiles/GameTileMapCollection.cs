namespace Ravok.Game;

/// <summary>The layers of one board, and how each is sorted. A board may lack some.</summary>
public sealed class GameTileMapCollection : Component
{
    [Authored] public TileMap? landTileMap, entityTileMap, forestTileMap, cloundTileMap;
    [Authored] public TileMapSorting? landTileMapSorting, entityTileMapSorting, forestTileMapSorting, cloundTileMapSorting;
}
