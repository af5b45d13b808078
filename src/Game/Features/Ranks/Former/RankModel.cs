/*
 * Keeps the season and the player and guild rankings of the earlier leaderboards in static lists.
 * Sever_GetRankEvent asks for both boards in one message, builds each new list against the rows
 * kept from the last reply, and only then replaces those kept rows. RankPanel and its row classes
 * read playerRankDatas and guildRankDatas by index, and SaveRankCacheData writes the kept rows to
 * the local database.
 */
namespace Ravok.Game;

/// <summary>The leaderboards in their earlier form, which compares each reply with the one before. No button leads here.</summary>
public sealed class RankModel : IModel
{
    public static CompetitionSeasonData? seasonData;
    public static List<PlayerRankData> oldPlayerRankDatas = [], playerRankDatas = [];
    public static List<GuildRankData> oldGuildRankDatas = [], guildRankDatas = [];
    public static int UerFightTimes;

    static RankModel() =>
        StaticState.OnReset(() => (seasonData, oldPlayerRankDatas, playerRankDatas, oldGuildRankDatas, guildRankDatas) = (null, [], [], [], []));

    /// <summary>
    /// Searches the list on each read; null while the player is not on the board.
    /// </summary>
    public static PlayerRankData? personPlayerData => playerRankDatas.Find(row => row.playerId == PlayerModel.AccountData.userId);

    public static GuildRankData? personGuildData => guildRankDatas.Find(row => row.guildId == UnionModel.UnionData?.Id);

    public static async Task Server_GetSeasonDataEvent()
    {
        var reply = await GameNetMgr.SendAsync<Data.PVPSeasonData>((int)Cmd.SeasonCmd.GetSeasonData, null, canRepeated: true);
        if (reply.successful) seasonData = new(reply.responseData!);
    }

    public static async Task Sever_GetRankEvent()
    {
        var reply = await GameNetMgr.SendAsync<Network.GetRankResponse>((int)Cmd.RankCmd.GetRank, null);
        // A failed request leaves both boards as they were.
        if (!reply.successful) return;
        if (reply.responseData!.Trophy is { } players)
        {
            // Must run before the kept rows are replaced below, or every row would be compared
            // with itself and show no change.
            RefreshPlayersRankingRange(oldPlayerRankDatas, players.List);
            UerFightTimes = (int)players.FightTimes;
            oldPlayerRankDatas = [.. players.List.Select(PlayerRankData.Of)];
            foreach (PlayerRankData row in playerRankDatas) Log.Info($"个人排行榜:   玩家名次{row.ranking}；玩家变更{row.rankingChange}；玩家奖杯数{row.trophyCount}");
        }

        // The two boards are independent: a reply without guilds has still updated the players by
        // now.
        if (reply.responseData.Guild is not { } guilds) return;
        RefreshGuildRankingRange(oldGuildRankDatas, guilds.List);
        oldGuildRankDatas = [.. guilds.List.Select(GuildRankData.Of)];
        foreach (GuildRankData row in guildRankDatas) Log.Info($"公会排行榜:   名次{row.ranking}；名词变更{row.rankingChange}；奖杯数{row.totalTrophy}");
    }

    public static void RefreshPlayersRankingRange(List<PlayerRankData> old, IEnumerable<Data.PlayerData> players)
    {
        // Sorting comes first because Of takes the place from the position in the sequence; equal
        // trophies keep the order of the reply.
        playerRankDatas = [.. players.OrderByDescending(player => player.Trophy).Select(PlayerRankData.Of)];
        // The subtraction binds tighter than ??, so a row that was not there before yields null
        // and then 0. From place 5 to place 3 gives 2, so a positive number is a rise.
        foreach (PlayerRankData row in playerRankDatas) row.rankingChange = old.Find(before => before.playerId == row.playerId)?.ranking - row.ranking ?? 0;
    }

    public static void RefreshGuildRankingRange(List<GuildRankData> old, IEnumerable<Network.GuildRankItem> guilds)
    {
        guildRankDatas = [.. guilds.OrderByDescending(guild => guild.TotalTrophy).Select(GuildRankData.Of)];
        foreach (GuildRankData row in guildRankDatas) row.rankingChange = old.Find(before => before.guildId == row.guildId)?.ranking - row.ranking ?? 0;
    }

    public static void SaveRankCacheData()
    {
        oldPlayerRankDatas.ForEach(LocalDBMgr.SetData);
        oldGuildRankDatas.ForEach(LocalDBMgr.SetData);
    }

    void IModel.Clear() => (oldPlayerRankDatas, seasonData, UerFightTimes) = ([], null, 0);
}

/// <summary>A season whose timers only tell that they have run out.</summary>
public sealed class CompetitionSeasonData
{
    public long SeasonStartTimer, seasonStartTime, SeasonEndTimer, seasonEndTime;

    /// <summary>
    /// Copies the start and end times and starts a timer for each; when one runs out, its callback
    /// sets the matching field to 0.
    /// </summary>
    public CompetitionSeasonData(Data.PVPSeasonData season)
    {
        (seasonStartTime, seasonEndTime) = (season.StartTime, season.EndTime);
        (SeasonStartTimer, SeasonEndTimer) = PersonLeaderboardData.StartSeasonTimers(season, _ => SeasonStartTimer = 0, _ => SeasonEndTimer = 0);
    }
}
