/*
 * Turns ids, rarities and ranks of the game into sprite names and loads them from the atlas that
 * holds that kind. Each getter builds a name, by a pattern or from a table row, and ends in
 * LoadSprite, which passes it to CanvasSpriteAtlasMgr with its cache and its warning for a missing
 * picture. Results can therefore be null. The two GetObjectIcon overloads choose among the other
 * getters by the kind of item.
 */
using System.Globalization;

namespace Ravok.Game;

/// <summary>Sprites for ids of the game, by the rules after which they are named.</summary>
public static class SpriteAtlasUtil
{
    public const string ObjectRarity_Name = "quality_icon_{0}_1";
    public const string ObjectRarity_Name2 = "quality_icon_{0}_2";
    public const string ObjectBox_Name = "quality_box_{0}";
    public const string Supplies_Name = "supplies_{0}";
    public const string GuildIcon_Name = "icon_guild_";
    public const string RankIcon_Name1 = "icon_rank_{0}";
    public const string RankIcon_Name2 = "ranking_{0}";
    public const string GuildRankIcon = "guild_rank_{0}";
    public const string MonsterClassfication = "classfication_{0}";

    const string NoGuild = "no_1";

    public static Sprite? LoadSprite(string spriteName, string atlasName) => CanvasSpriteAtlasMgr.LoadSprite(spriteName, atlasName);

    public static Sprite? GetMapObjectSprite(int id) => LoadSprite(Digits(id), AtlasDef.MapObject);

    public static Sprite? GetObjectRarity(int rarity) => Shared(ObjectRarity_Name, rarity);

    public static Sprite? GetObjectRarity2(int rarity) => Shared(ObjectRarity_Name2, rarity);

    /// <summary>The frame around an item of that rarity.</summary>
    public static Sprite? GetObjectBox(int rarity) => Shared(ObjectBox_Name, rarity);

    public static Sprite? GetSuppliedIcon(int id) => Shared(Supplies_Name, id);

    public static Sprite? GetMonsterAvatar(int id) => LoadSprite(Digits(id), AtlasDef.MonsterAvatar);

    public static Sprite? GetAvatarFrame(bool monthCard) => LoadSprite(monthCard ? "bg_avatar_frame_2" : "bg_avatar_frame_1", AtlasDef.Share);

    /// <summary>
    /// Guild id 0 gives icon_guild_no_1, id 7 gives icon_guild_7.
    /// </summary>
    public static Sprite? GetGuildIcon(int id) => LoadSprite(GuildIcon_Name + (id == 0 ? NoGuild : Digits(id)), AtlasDef.Share);

    /// <summary>
    /// Looks in the Leaderboard atlas, whereas the icon by trophy comes from Share under another
    /// pattern.
    /// </summary>
    public static Sprite? GetRankIconByRanking(int rank) => LoadSprite(string.Format(RankIcon_Name1, rank), AtlasDef.Leaderboard);

    /// <summary>The lowest rank's for a score without a rank.</summary>
    public static Sprite? GetRankIconByTrophy(int trophy) => Shared(RankIcon_Name2, TableDataMgr.GetSingleRankTableDataByTrophy(trophy)?.rankRange ?? 1);

    /// <summary>Null for what is no creature.</summary>
    public static Sprite? GetMonsterClassfication(int id) =>
        TableDataMgr.TryGetSingleMonsterTableData(id, out MonsterTableData? row) ? Shared(MonsterClassfication, row.classification) : null;

    /// <summary>
    /// Shares the map object family with the plain object sprites; the suffix tells them apart, as
    /// 12_1 from 12.
    /// </summary>
    public static Sprite? GetWallLinkIcon(int id) => LoadSprite($"{Digits(id)}_1", AtlasDef.MapObject);

    /// <summary>
    /// A missing row or an empty UIIcon gives null without trying to load, so no warning is logged
    /// for it.
    /// </summary>
    public static Sprite? GetBlindBoxIcon(int id) =>
        TableDataMgr.GetSingleMapObjectTableData(id)?.UIIcon is { Length: > 0 } icon ? LoadSprite(icon, AtlasDef.BaseCamp) : null;

    /// <param name="showAvatar">A creature's face instead of its whole figure.</param>
    public static Sprite? GetObjectIcon(ObjectInfo info, bool showAvatar) =>
        info.IsSupplies ? GetSuppliedIcon(info.Id) : info.IsMonster && showAvatar ? GetMonsterAvatar(info.Id) : GetMapObjectSprite(info.Id);

    /// <summary>The coin for what is neither a currency nor a board object.</summary>
    public static Sprite? GetObjectIcon(int id, bool showAvatar)
    {
        // Supplies are tested first, in the same order as in ObjectInfo's constructor, so an id is
        // read as a currency or material before the board table is asked.
        if (ComUtil.IsSupplies(id)) return GetSuppliedIcon(id);
        if (TableDataMgr.TryGetSingleMapObjectTableData(id, out MapObjectTableData? row))
            return showAvatar && ObjectInfo.IsCreature(row) ? GetMonsterAvatar(id) : GetMapObjectSprite(id);
        // Only this overload falls back to the coin. An ObjectInfo built from an unknown id has
        // IsSupplies false and goes on to GetMapObjectSprite with that id.
        Log.Info($"未知Icon id: {id}");
        return GetSuppliedIcon((int)Data.Variable.Money);
    }

    /// <summary>
    /// Rarity 3 with the box pattern asks for quality_box_3 in the Share atlas.
    /// </summary>
    static Sprite? Shared(string name, int value) => LoadSprite(string.Format(name, value), AtlasDef.Share);

    /// <summary>
    /// The result is part of an asset name, so it must not vary with the culture of the player's
    /// device.
    /// </summary>
    static string Digits(int id) => id.ToString(CultureInfo.InvariantCulture);
}
