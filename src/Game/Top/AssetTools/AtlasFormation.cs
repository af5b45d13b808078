namespace Ravok.Game;

/// <summary>An atlas, known by its name until it is loaded and after it has gone.</summary>
[Authored]
public sealed class AtlasFormation
{
    public string mAtlasName = "";

    public CanvasSpriteAtlas? atlas { get; set; }

    public string atlasName => mAtlasName = atlas?.Name ?? mAtlasName;
}
