namespace Ravok.Game;

/// <summary>An image that knows its sprite by name and finds it by itself.</summary>
public class SImage : Image
{
    [Authored] public string mAtlasName = "";
    [Authored] public string mSpriteName = "";

    /// <summary>Only its name is kept: the sprite is looked up in the downloaded copy of the atlas too.</summary>
    public CanvasSpriteAtlas? atlas { get; set => mAtlasName = (field = value)?.Name ?? ""; }

    public string atlasName { get => mAtlasName; set => mAtlasName = value; }
    public string spriteName { get => mSpriteName; set => mSpriteName = value; }

    protected override void OnCreated()
    {
        if (Sprite == null && atlasName.Length > 0 && spriteName.Length > 0) Sprite = CanvasSpriteAtlasMgr.LoadSprite(spriteName, atlasName);
    }
}

/// <summary>An image that draws the sprite's own outline. Sprites are packed as rectangles, so this is an image like any other.</summary>
public class PolyImage : Image;

public class SPolyImage : SImage;
