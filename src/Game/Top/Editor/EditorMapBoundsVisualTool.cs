namespace Ravok.Game;

/// <summary>A map's size in cells.</summary>
[Authored]
public sealed class EditorMapConfigSO
{
    public int Width, Height;
}

/// <summary>Notes in a scene which size a tile map is meant to have.</summary>
public sealed class EditorMapBoundsVisualTool : Component
{
    [Authored] public EditorMapConfigSO? MapCfgSO;
    [Authored] public TileMap? Tilemap;
}
