using System.Globalization;

namespace Ravok.Game;

// The server's clock and the player's database: what each login sets anew.
public sealed partial class GameMgr
{
    const float ResyncInterval = 300;

    static int updateTimeTimer;

    /// <summary>Sets the clock and asks for the time again after a while.</summary>
    /// <param name="timestamp">Milliseconds of server time.</param>
    /// <param name="offset">The server's time zone in seconds.</param>
    public static void ResetTime(long timestamp, int offset)
    {
        Debug.Log($"更新时间,客户端当前时间戳：{TimerMgr.TimestampMillisecond},服务端当前时间戳：{timestamp};时区偏移：{offset}");
        TimerMgr.ResetSeverTimestamp(timestamp, offset);
        if (TimerMgr.GetTimerStatus(updateTimeTimer) != TimerStatus.Closed) TimerMgr.Close(updateTimeTimer);
        updateTimeTimer = TimerMgr.StartTimerWithTimeInterval(ResyncInterval, RequestTime, null, true);
    }

    /// <summary>Opens the local database of the account that has logged in.</summary>
    public static void InitializeLocalDB()
    {
        LocalDBMgr.InitializeDB(PlayerModel.AccountData.userId.ToString(CultureInfo.InvariantCulture));
        LocalDBMgr.RegisterTable<InteractiveData>();
        LocalDBMgr.RegisterTable<ResourceShopData>();
        LocalDBMgr.RegisterTable<SceneCameraData>();
        LocalDBMgr.RegisterTable<FlyingOutputData>();
        LocalDBMgr.RegisterTable<BlackPlayerData>();
        LocalDBMgr.RegisterTable<RankCacheData>();
        LocalDBMgr.RegisterTable<PlayerRankData>();
        LocalDBMgr.RegisterTable<GuildRankData>();
        LocalDBMgr.RegisterTable<ReportGoodNewsData>();
        LocalDBMgr.Enable();
    }

    static void RequestTime(object? paraml) =>
        GameNetMgr.Send((int)Cmd.AccessCmd.GetTimeRequest, null, ResponseTime, Clock.Milliseconds, canRepeated: true);

    static void ResponseTime(InteractiveData data)
    {
        if (!data.successful) return;
        Network.ServerTimeResponse time = Network.ServerTimeResponse.Parser.ParseFrom(data.responseBytes ?? []);
        data.responseData = time;
        // The server looked at its clock at some moment since the question. A late answer must not turn back a clock that is right: it could be midnight twice.
        long onItsWay = Clock.Milliseconds - (long)data.paraml!;
        ResetTime(Math.Clamp(TimerMgr.TimestampMillisecond, time.Timestamp, time.Timestamp + onItsWay), time.Offset);
    }
}
