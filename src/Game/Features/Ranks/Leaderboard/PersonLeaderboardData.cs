/*
 * Keeps one season's ranking of players and follows the season by two timers. The constructor
 * starts the timers, and their callbacks call LeaderboardModel when the season opens or closes.
 * InitBaseData sorts the players it is given, looks for the player's own row and passes the ids on
 * to the base class. Rows then picks the list to display by whether that row was found.
 */
namespace Ravok.Game;

/// <summary>The players of one season by their trophies, and the timers of its start and end.</summary>
public sealed class PersonLeaderboardData : LeaderboardBaseData<Data.PlayerData>
{
    public List<Data.PlayerData> rankingPersonList = [];

    /// <summary>The same with a row for the player, when he is not among them.</summary>
    public List<Data.PlayerData> newUsingList = [];

    public long startPersonTime, endPersonTime;
    /// <summary>
    /// A timer id of 0 means that its moment had already passed when the data was made. userIndex
    /// counts from 0 and holds a found row only while isHasUser is true.
    /// </summary>
    public int startPersonTimer, endPersonTimer, fightTimes, userIndex = -1;
    public bool isHasUser;

    public PersonLeaderboardData(Data.PVPSeasonData seasonData)
    {
        (startPersonTime, endPersonTime) = (seasonData.StartTime, seasonData.EndTime);
        (startPersonTimer, endPersonTimer) = StartSeasonTimers(seasonData, StartPersonTimeOverCallBack, EndPersonTimeOverCallBack);
    }

    public bool IsRunning => TimerMgr.IsRunning(endPersonTimer);

    public List<Data.PlayerData> Rows => isHasUser ? rankingPersonList : newUsingList;

    /// <summary>The end comes up to a minute late, so that not all games ask at once.</summary>
    public static (int Start, int End) StartSeasonTimers(Data.PVPSeasonData season, TimerCallback started, TimerCallback ended)
    {
        // Seconds, like the season's times. With now at 500, a start at 400 and an end at 1000,
        // the start timer is 0 and the end timer fires at 1000 or up to about a minute later.
        long now = TimerMgr.TimestampSecond;
        return (now < season.StartTime ? TimerMgr.StartTimerWithTimestamp(season.StartTime, started) : 0,
            now < season.EndTime ? TimerMgr.StartTimerWithTimestamp(season.EndTime + Chance.Range(0, 60), ended) : 0);
    }

    public void RefreshUserFightTimes(int times) => fightTimes = times;

    public override List<string> InitBaseData(List<string> lastList, List<string> currentList, List<Data.PlayerData> dataList, List<string> rankChangeList)
    {
        // The sort is stable, so players with equal trophies keep the order in which they came.
        rankingPersonList = [.. dataList.OrderByDescending(player => player.Trophy)];
        int own = rankingPersonList.FindIndex(player => player.UserId == PlayerModel.AccountData.userId);
        if (isHasUser = own >= 0) userIndex = own;
        // The ids are taken from the sorted list, so that they stand in the same order as the
        // rows.
        return base.InitBaseData(lastList, [.. rankingPersonList.Select(player => $"{player.UserId}")], rankingPersonList, rankChangeList);
    }

    static void StartPersonTimeOverCallBack(object? paraml) => LeaderboardModel.Server_GetPersonRankEvent(false);

    static async void EndPersonTimeOverCallBack(object? paraml)
    {
        LeaderboardModel.Server_GetSeasonDataEvent();
        var reply = await GameNetMgr.SendAsync<Network.GetPVPDataResponse>((int)Cmd.PoolCmd.GetPvpdata, null, canRepeated: true);
        // Without a good reply the stored trophies stay as they are and the ranking is not asked
        // for.
        if (!reply.successful || reply.responseData?.PvpData is not { } battles) return;
        PlayerModel.GameData.SetPlayerData(Data.Variable.Pvppoints, (int)battles.Trophy, true);
        LeaderboardModel.Server_GetPersonRankEvent(false);
    }
}
