/*
 * Holds the season, the player board and the guild board, and remembers the order the player last
 * saw on each. A reply passes through Rebuild, which measures the new order against the remembered
 * one; the window calls SaveCacheData once rows are shown, which makes that order the next
 * baseline. The season must have arrived before a player ranking can be used, while guilds need no
 * season. Remembered orders live in a dictionary and in the local database, from which
 * LoadCacheData restores them.
 */
using System.Text.Json;

namespace Ravok.Game;

/// <summary>The season and its two leaderboards. They are asked for when the player wants to see them.</summary>
public sealed class LeaderboardModel : IModel
{
    public static readonly Color OneImageColor = Rgb(0xFFC872), TwoImageColor = Rgb(0xFFD979), ThreeImageColor = Rgb(0xFADC90);
    public static readonly Color NormolImageColor = Rgb(0xF0E2CD), SelfImageColor = Rgb(0xDDEBED);
    public static readonly Color SelfTextColor = Rgb(0x557A91), NormolTextColor = Rgb(0x7D5526);
    public static readonly Color ChangeUpColor = Rgb(0x139A5A), ChangeDownColor = Rgb(0xDF2C3E);

    /// <summary>Null until the server has told the season.</summary>
    public static PersonLeaderboardData? personData;

    public static GuildLeaderboardData guildData = new();

    /// <summary>
    /// Keyed by the number of the LeaderboardEnum value, which is also the record's id in the
    /// database.
    /// </summary>
    static readonly Dictionary<int, RankCacheData> rankCacheDataDic = [];

    static LeaderboardModel() => StaticState.OnReset(() =>
    {
        (personData, guildData) = (null, new());
        rankCacheDataDic.Clear();
    });

    public static async void Server_GetSeasonDataEvent()
    {
        var reply = await GameNetMgr.SendAsync<Data.PVPSeasonData>((int)Cmd.SeasonCmd.GetSeasonData, null, canRepeated: true);
        if (reply.successful) personData = new(reply.responseData!);
    }

    public static async void Server_GetPersonRankEvent(bool isNeedShowUI)
    {
        var reply = await GameNetMgr.SendAsync<Network.GetRankResponse>((int)Cmd.RankCmd.GetRank, null);
        // Without a season there is no board to fill, so the reply is dropped and no window opens.
        if (!reply.successful || personData is null) return;
        Network.TrophyRankData? board = reply.responseData!.Trophy;
        if (board is not null) personData.RefreshUserFightTimes((int)board.FightTimes);
        Rebuild(LeaderboardEnum.Self, personData, [.. board?.List ?? []], player => $"{player.UserId}");
        // Comes after Rebuild so that the window finds the new rows; if GetUI finds no window,
        // nothing is drawn.
        if (isNeedShowUI) UIMgr.ShowUI<LeaderboardUICtrl>(LeaderboardEnum.Self);
        else UIMgr.GetUI<LeaderboardUICtrl>(true)?.RefreshUI();
    }

    public static void Server_GetAllianceRankEvent() =>
        GameNetMgr.Send<Network.GetRankResponse>((int)Cmd.RankCmd.GetRank, null, RankGetAllianceRankEventHandler, tag: "请求公会排行榜数据", canRepeated: true);

    /// <summary>The player has seen this order: the next one is measured against it.</summary>
    public static void SaveCacheData(LeaderboardEnum board)
    {
        (List<string> order, List<string> changes) = board == LeaderboardEnum.Self
            ? (personData!.currentList, personData.rankChangeList)
            : (guildData.currentList, guildData.rankChangeList);
        // The changes are stored with the order so that a reply with the same order keeps its
        // arrows. If A, B, C becomes B, A, C, the changes are 1, -1, 0, and they stay so after
        // saving.
        RankCacheData seen = new() { id = (int)board, rankMsg = JsonHelper.ToJson(order), rankChange = JsonHelper.ToJson(changes) };
        LocalDBMgr.SetData(seen);
        // Memory is updated as well, because Rebuild reads the dictionary and not the database.
        UpdateCacheData(seen);
    }

    public static void UpdateCacheData(RankCacheData data) => rankCacheDataDic[data.id] = data;

    public static void LoadCacheData()
    {
        rankCacheDataDic.Clear();
        LocalDBMgr.GetDataTable<RankCacheData>().ForEach(UpdateCacheData);
    }

    /// <summary>From 1; 0 for somebody who is not on the board.</summary>
    public static int GetPlayerRanking(uint playerId) => 1 + (personData?.rankingPersonList.FindIndex(player => player.UserId == playerId) ?? -1);

    void IModel.InitializeGameData() => Server_GetSeasonDataEvent();

    void IModel.InitializeDependentData() => LoadCacheData();

    static void RankGetAllianceRankEventHandler(InteractiveData<Network.GetRankResponse> reply)
    {
        // A new board per reply leaves the old row list untouched for a window that still shows
        // it. It is assigned before Rebuild runs, because SaveCacheData reads guildData itself.
        if (reply.successful) Rebuild(LeaderboardEnum.Alliance, guildData = new(), [.. reply.responseData!.Guild?.List ?? []], guild => guild.Id);
    }

    static void Rebuild<T>(LeaderboardEnum kind, LeaderboardBaseData<T> board, List<T> rows, Func<T, string> idOf) where T : class
    {
        List<string> ids = rows.ConvertAll(row => idOf(row));
        // Both stored lists must be readable; otherwise the board counts as never seen.
        if (rankCacheDataDic.TryGetValue((int)kind, out RankCacheData? seen) && Read(seen.rankMsg) is { } order && Read(seen.rankChange) is { } changes)
        {
            board.InitBaseData(order, ids, rows, changes);
            return;
        }

        board.InitBaseData(ids, rows);
        // Makes this first order the baseline at once, without waiting for the window.
        SaveCacheData(kind);
    }

    static List<string>? Read(string json)
    {
        try
        {
            return JsonHelper.FromJson<List<string>>(json);
        }
        catch (JsonException)
        {
            // Stored text that does not parse is treated like a missing record rather than
            // stopping the rebuild.
            return null;
        }
    }

    /// <summary>
    /// Splits the number into three bytes: 0xFFC872 gives 255, 200 and 114, or about 1, 0.78 and
    /// 0.45.
    /// </summary>
    internal static Color Rgb(int hex) => new((hex >> 16) / 255f, (hex >> 8 & 255) / 255f, (hex & 255) / 255f);
}
