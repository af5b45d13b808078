namespace Ravok.Game;

/// <summary>The name under which some features ask for sprites.</summary>
public static class UGUISpriteAtlasMgr
{
    public static Sprite? LoadSprite(string spriteName, string atlasName) => CanvasSpriteAtlasMgr.LoadSprite(spriteName, atlasName);
}
