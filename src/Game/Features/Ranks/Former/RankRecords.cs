/*
 * Turns the server's player and guild entries into flat records that the earlier leaderboard
 * draws, compares and stores locally. Of expects the entry's position in the finished order:
 * position 0 becomes index and id 0 and ranking 1. It leaves rankingChange at 0 for RankModel to
 * fill in.
 */
namespace Ravok.Game;

/// <summary>A player on the earlier leaderboard.</summary>
public sealed class PlayerRankData : LocalDBBase
{
    public int index, ranking, avatarId, level, trophyCount, rankRange, guildIcon, rankingChange;
    public long playerId;
    public string name = "", avatar = "", guildId = "", guildName = "";

    public static PlayerRankData Of(Data.PlayerData player, int index) => new()
    {
        id = index,
        index = index,
        ranking = index + 1,
        playerId = player.UserId,
        name = player.Nickname,
        avatar = player.Avatar,
        avatarId = (int)player.CurrentAvatar,
        level = (int)player.Level,
        trophyCount = (int)player.Trophy,
        rankRange = TableDataMgr.GetSingleRankTableDataByTrophy((int)player.Trophy)?.rankRange ?? 0,
        guildId = player.GuildId,
        guildName = player.GuildName,
        guildIcon = (int)player.GuildIcon,
    };
}

/// <summary>A guild on the earlier leaderboard.</summary>
public sealed class GuildRankData : LocalDBBase
{
    public int index, ranking, totalTrophy, icon, rank, rankingChange;
    public string guildId = "", name = "", leaderName = "";

    /// <summary>
    /// Looks the table up by rank on each read, and is null when there is no such row.
    /// </summary>
    public GuildRankTableData? tableData => TableDataMgr.GetSingleGuildRankTableData(rank);

    /// <summary>
    /// An entry without Base gets an empty name and icon 0.
    /// </summary>
    public static GuildRankData Of(Network.GuildRankItem guild, int index) => new()
    {
        id = index,
        index = index,
        ranking = index + 1,
        guildId = guild.Id,
        totalTrophy = (int)guild.TotalTrophy,
        name = guild.Base?.Name ?? "",
        icon = (int)(guild.Base?.Icon ?? 0),
        leaderName = guild.LeaderName,
    };
}
