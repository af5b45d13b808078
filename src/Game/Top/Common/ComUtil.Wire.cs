/*
 * Converts costs and rewards between Article, the server's Material and the config's Item, packs
 * board cells into single numbers, and builds the player's public card from the account, game,
 * month card and union models. The methods keep no state, and each conversion returns a new
 * object.
 */
namespace Ravok.Game;

// The player's things as the records that the server takes.
public static partial class ComUtil
{
    /// <summary>
    /// Has to stay above the largest y, or two cells would share a number: (1, 1000) and (2, 0)
    /// would both give 2000.
    /// </summary>
    const int PointIdRow = 1000;

    public static Data.Material ConvertArticleToMaterial(int suppliesId, int count) => new() { Variable = (Data.Variable)suppliesId, Count = (uint)count };

    public static Data.Material ConvertArticleToMaterial(Article article) => ConvertArticleToMaterial(article.id, article.count);

    public static Article ConvertMaterialToArticle(Data.Material material) => new((int)material.Variable, (int)material.Count);

    public static Article ConvertConfigItemToArticle(Config.Item item) => new((int)item.Id, (int)item.Count);

    /// <summary>A cell as one number.</summary>
    public static int SerializePointId(int x, int y) => x * PointIdRow + y;

    /// <summary>
    /// Division gives back x and the remainder y, so 12034 becomes (12, 34). This needs x not below
    /// 0 and y from 0 to 999.
    /// </summary>
    public static (int X, int Y) DeserializePointId(int globalId) => (globalId / PointIdRow, globalId % PointIdRow);

    /// <summary>The card by which others know the player.</summary>
    public static Data.PlayerData GetCurrentPlayerData()
    {
        PlayerAccountData account = PlayerModel.AccountData;
        Data.PlayerData card = new()
        {
            UserId = (uint)account.userId,
            Nickname = account.nickName,
            Avatar = account.avatarUrl,
            CurrentAvatar = (uint)account.avatarId,
            Level = (uint)PlayerModel.GameData.Level,
            Trophy = (uint)PlayerModel.GameData.PvpScore,
            CrownLevel = (uint)PlayerModel.GameData.CrownLevel,
            MonthCard = MonthCardModel.HasMonthCard,
        };
        // Without a union the card goes out with its guild fields unset.
        if (UnionModel.UnionData is not { } guild) return card;
        card.GuildId = guild.Id;
        card.GuildName = guild.BaseData.Name;
        card.GuildIcon = guild.BaseData.Icon;
        return card;
    }
}
