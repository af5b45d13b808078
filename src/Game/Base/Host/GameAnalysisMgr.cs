using System.Globalization;
using Google.Protobuf;

namespace Ravok.Game;

/// <summary>Reports what players do as numbered events; their table says where each one goes and whether it counts only once an account.</summary>
public static class GameAnalysisMgr
{
    /// <summary>The bit of a row's type that sends the event to the web API.</summary>
    const int ToServer = 0x10;
    const int LastSingleLevel = 15;

    // Once-only events that this account has reported.
    static List<int> statisticsList = [];

    static GameAnalysisMgr() => StaticState.OnReset(() =>
    {
        statisticsList = [];
        PlayerModel.GameData.Event_OnLevelChanged -= EventOnLevelChangedHandler;
    });

    /// <summary>At each run of the first launch step, for the account that has been loaded.</summary>
    public static void Initialize()
    {
        statisticsList = PlayerProfile.LoadFirstGameAnlysis();
        // A relaunch comes here again, and the player's data keeps its subscribers.
        PlayerModel.GameData.Event_OnLevelChanged -= EventOnLevelChangedHandler;
        PlayerModel.GameData.Event_OnLevelChanged += EventOnLevelChangedHandler;
    }

    public static void GameAnalysisMethod(int eventId) => BaseGameAnalysisMethod(eventId, "", null);
    public static void GameAnalysisMethod(int eventId, int value) => BaseGameAnalysisMethod(eventId, "", value);
    public static void GameAnalysisMethod(int eventId, float value) => BaseGameAnalysisMethod(eventId, "", value);
    public static void GameAnalysisMethod(int eventId, string value) => BaseGameAnalysisMethod(eventId, "", value);
    public static void GameAnalysisMethod(int eventId, string key, int value) => BaseGameAnalysisMethod(eventId, key, value);
    public static void GameAnalysisMethod(int eventId, string key, string value) => BaseGameAnalysisMethod(eventId, key, value);

    /// <summary>The event's token on this build's distribution channel; empty where it has none.</summary>
    public static string GetAttributionEventName(GameAnlysisTableData data) => AttributionMgr.GroupOf(QZEngineCallNative.GetChannelId()) switch
    {
        AttributionGroup.A => data.adjustA,
        AttributionGroup.B => data.adjustB,
        AttributionGroup.C => data.adjustC,
        AttributionGroup.D => data.adjustD,
        _ => ""
    } ?? "";

    static void BaseGameAnalysisMethod(int eventId, string key, object? value)
    {
        if (!TableDataMgr.TryGetSingleGameAnlysisTableData(eventId, out GameAnlysisTableData? data))
        {
            Debug.LogError($"本次统计行为不在打点表中：{eventId}");
            return;
        }
        if (!data.firstTime)
        {
            Debug.Log($"本次打点统计：Id：{eventId}；描述：{data.talkingData}；key：{key}；value：{value}");
            AnalysisClassification(data, value);
            return;
        }
        if (statisticsList.Contains(eventId)) return;
        Debug.Log($"首次打点统计：Id：{eventId}；描述：{data.talkingData}；value：{value}");
        AnalysisClassification(data, value);
        statisticsList.Add(eventId);
        PlayerProfile.SaveFirstGameAnlysis(statisticsList);
    }

    static void AnalysisClassification(GameAnlysisTableData data, object? value)
    {
        string token = GetAttributionEventName(data);
        if (token != "")
        {
            Debug.LogD($"归因事件：{token}");
            AttributionMgr.SendAttributionEventRepeat(token);
        }
        if ((data.type & ToServer) == 0) return;
        Debug.Log($"服务端事件统计  :  {data.talkingData}");
        // Before the first server is known there is nobody to tell.
        if (LaunchMgr.WebServerAddress == "") return;
        Track.Track track = new()
        {
            Type = Track.Type.User,
            Package = Platform.PackageId,
            Version = QZEngineCallNative.GetAppVersion(),
            Device = QZEngineCallNative.GetDeviceInfo(),
            Country = QZEngineCallNative.GetDeviceCountry(),
            Timestamp = TimerMgr.TimestampSecond,
            UserId = (uint)PlayerModel.AccountData.userId,
            User = new() { EventId = (uint)data.id, Args = Convert.ToString(value, CultureInfo.InvariantCulture) ?? "" }
        };
        WebRequestUtil.Post(LaunchMgr.WebServerAddress + LaunchMgr.Address_UploadEvent, track.ToByteArray(), reply =>
        {
            if (!reply.succeed) Debug.LogError("向服务端上报事件错误:" + reply.text);
        });
    }

    /// <summary>Levels 1 to 15 are events 0 to 14, then every fifth level up to 30.</summary>
    static void EventOnLevelChangedHandler(int _)
    {
        int level = PlayerModel.GameData.Level;
        if (level <= LastSingleLevel) GameAnalysisMethod(level - 1);
        else if (level is 20 or 25 or 30) GameAnalysisMethod(LastSingleLevel + (level - 20) / 5);
    }
}
