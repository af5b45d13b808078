namespace Ravok.Game;

/// <summary>Finds sprites by atlas and name, and keeps what it found.</summary>
public static class CanvasSpriteAtlasMgr
{
    static readonly Dictionary<(string Atlas, string Sprite), Sprite> sprites = [];

    /// <summary>For a name with an underscore, which stands for all atlases whose names contain it: where each of their sprites lies.</summary>
    static readonly Dictionary<string, Dictionary<string, string>> families = [];

    static CanvasSpriteAtlasMgr() => StaticState.OnReset(Clear);

    /// <summary>Null and a warning when there is none. Of two sprites with one name in a family, the first in index order is found.</summary>
    public static Sprite? LoadSprite(string spriteName, string atlasName)
    {
        if (sprites.TryGetValue((atlasName, spriteName), out Sprite? known) && known.Alive() && known.Texture.Alive()) return known;
        string atlas = atlasName.Contains('_') ? FamilyOf(atlasName).GetValueOrDefault(spriteName, atlasName) : atlasName;
        if (Assets.TryLoad($"{atlas}/{spriteName}", out Sprite? sprite)) return sprites[(atlasName, spriteName)] = sprite;
        Log.Warning($"Resource下的{atlasName}图集中没有图片：{spriteName}");
        return null;
    }

    /// <summary>Everything in an atlas; null and an error when there is none of that name.</summary>
    public static CanvasSpriteAtlas? GetOneSpriteAtlas(string atlasName)
    {
        if (Assets.SpritesOf(atlasName) is { Count: > 0 } all) return new(atlasName, all);
        Log.Error($"Resource中不存在此图集:{atlasName}");
        return null;
    }

    /// <summary>Newer assets have come: sprites are looked for again when they are next asked for.</summary>
    public static void Clear()
    {
        sprites.Clear();
        families.Clear();
    }

    /// <summary>From the archives' lists alone: no picture is read for sprites that nobody wants.</summary>
    static Dictionary<string, string> FamilyOf(string atlasName)
    {
        if (families.TryGetValue(atlasName, out Dictionary<string, string>? family)) return family;
        family = [];
        foreach (AssetEntry atlas in Assets.Archives.SelectMany(archive => archive.Entries))
            if (atlas.Kind == AssetKind.Atlas && atlas.Name.Contains(atlasName))
                foreach (SpriteEntry sprite in atlas.Sprites) family.TryAdd(sprite.Name, atlas.Name);
        return families[atlasName] = family;
    }
}
