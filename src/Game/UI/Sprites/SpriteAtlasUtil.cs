using System.Globalization;

namespace Ravok.Game;

/// <summary>Pictures by their names in the atlases.</summary>
public static class SpriteAtlasUtil
{
    const string Share = "Share", MapObjects = "MapObject_";

    public static Sprite? LoadSprite(string spriteName, string atlasName) => ResMgr.Load<Sprite>($"{atlasName}/{spriteName}");

    public static Sprite? GetSuppliedIcon(int id) => LoadSprite($"supplies_{id.ToString(CultureInfo.InvariantCulture)}", Share);

    /// <summary>The picture of a currency or a board object; the coin for what is neither.</summary>
    public static Sprite? GetObjectIcon(int id, bool showAvatar)
    {
        if (ComUtil.IsSupplies(id)) return GetSuppliedIcon(id);
        if (TableDataMgr.TryGetSingleMapObjectTableData(id, out _)) return LoadSprite(id.ToString(CultureInfo.InvariantCulture), MapObjects);
        Log.Info($"未知Icon id: {id}");
        return GetSuppliedIcon((int)Data.Variable.Money);
    }
}

/// <summary>The atlases that are loaded.</summary>
public static class CanvasSpriteAtlasMgr
{
    /// <summary>Newer assets have come: pictures are loaded again when they are next asked for.</summary>
    public static void Clear() { }
}
