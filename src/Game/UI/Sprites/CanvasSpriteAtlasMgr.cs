namespace Ravok.Game;

/// <summary>Loads atlases when a sprite of theirs is first asked for, and keeps them.</summary>
public static class CanvasSpriteAtlasMgr
{
    static readonly Dictionary<string, CanvasSpriteAtlas?> atlases = [];

    /// <summary>For a name with an underscore: every atlas whose name contains it, in index order.</summary>
    static readonly Dictionary<string, string[]> atlasNameDic = [];

    static CanvasSpriteAtlasMgr() => StaticState.OnReset(Clear);

    /// <summary>The first sprite of that name in the atlas or its family; null and a warning when there is none.</summary>
    public static Sprite? LoadSprite(string spriteName, string atlasName)
    {
        foreach (string name in NamesOf(atlasName))
            if (GetOneSpriteAtlas(name)?.GetSprite(spriteName) is { } sprite) return sprite;
        Log.Warning($"Resource下的{atlasName}图集中没有图片：{spriteName}");
        return null;
    }

    public static CanvasSpriteAtlas? GetOneSpriteAtlas(string atlasName)
    {
        if (atlases.TryGetValue(atlasName, out CanvasSpriteAtlas? atlas)) return atlas;
        if (Assets.SpritesOf(atlasName) is { Count: > 0 } sprites) return atlases[atlasName] = new(atlasName, sprites);
        Log.Error($"Resource中不存在此图集:{atlasName}");
        return atlases[atlasName] = null;
    }

    /// <summary>Newer assets have come: atlases are loaded again when they are next asked for.</summary>
    public static void Clear()
    {
        atlases.Clear();
        atlasNameDic.Clear();
    }

    static string[] NamesOf(string atlasName)
    {
        if (atlasNameDic.TryGetValue(atlasName, out string[]? names)) return names;
        names = atlasName.Contains('_') ? [.. Assets.NamesIn("Atlas").Where(name => name.Contains(atlasName))] : [];
        return atlasNameDic[atlasName] = names.Length > 0 ? names : [atlasName];
    }
}
