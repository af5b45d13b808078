/*
 * Indexes the sprites of an atlas by name once, on construction, so that GetSprite is a single
 * lookup that gives null for an unknown name.
 */
namespace Ravok.Game;

/// <summary>The sprites of one atlas by their names.</summary>
public sealed class CanvasSpriteAtlas
{
    readonly Dictionary<string, Sprite> spriteDict = [];

    public CanvasSpriteAtlas(string name, IReadOnlyList<Sprite> sprites)
    {
        Name = name;
        spriteList = sprites;
        // Of two sprites with one name the later wins here, while spriteList still holds both.
        foreach (Sprite sprite in sprites) spriteDict[sprite.Name] = sprite;
    }

    public string Name { get; }

    public IReadOnlyList<Sprite> spriteList { get; }

    public Sprite? GetSprite(string spriteName) => spriteDict.GetValueOrDefault(spriteName);
}
