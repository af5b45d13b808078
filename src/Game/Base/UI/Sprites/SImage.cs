namespace Ravok.Game;

/// <summary>An image that knows its sprite by name and finds it by itself.</summary>
public class SImage : Image
{
    [Authored] public string mAtlasName = "";
    [Authored] public string mSpriteName = "";

    protected override void OnCreated()
    {
        if (Sprite == null && mAtlasName.Length > 0 && mSpriteName.Length > 0) Sprite = CanvasSpriteAtlasMgr.LoadSprite(mSpriteName, mAtlasName);
    }
}

/// <summary>An image that draws the sprite's own outline. Sprites are packed as rectangles, so this is an image like any other.</summary>
public class PolyImage : Image;

public class SPolyImage : SImage;
