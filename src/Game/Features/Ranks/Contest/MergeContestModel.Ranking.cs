/*
 * Keeps the player's contest points and the ranking in step. A merge comes in through
 * ReportMergeScore(), and AddScore() carries its points into the saved score, the server's record
 * and the player's own row. LoadRanking() rebuilds rankList from a group the server sent. Both
 * paths end in SortRankPlayer(), so a row's rankOrder is its index in the list plus one.
 */
namespace Ravok.Game;

// The game counts the player's points itself; the server's count replaces them with each reply.
public sealed partial class MergeContestModel
{
    public static readonly List<MergeContestPlayerRankInfo> rankList = [];

    /// <summary>All points since the program began.</summary>
    static int scored;

    /// <summary>
    /// Saved under the property's own name, so renaming it would lose the stored score.
    /// </summary>
    public static int CurrentPlayerMergeScore
    {
        get => LocalDBMgr.GetInt(nameof(CurrentPlayerMergeScore), 0);
        set => LocalDBMgr.SetInt(nameof(CurrentPlayerMergeScore), value);
    }

    public static MergeContestPlayerRankInfo? CurrentPlayerRankInfo => rankList.Find(row => row.isCurrentPlayer);

    /// <summary>The points that a merge has brought.</summary>
    public static int ReportMergeScore(int mergeItemId, int inMergeCount)
    {
        int points = TableDataMgr.GetContestPoints(mergeItemId, inMergeCount);
        AddScore(points);
        Debug.Log($"合成数量：{inMergeCount},获得积分：{points}，当前累计积分：{CurrentPlayerMergeScore}");
        RefreshRedPoint4RewardCanClaim();
        return points;
    }

    public static void AddScore(int addScore)
    {
        if (Standing is null) return;
        scored += addScore;
        CurrentPlayerMergeScore += addScore;
        Standing.Score += (uint)addScore;
        CurrentPlayerRankInfo?.contestScore = CurrentPlayerMergeScore;
        SortRankPlayer();
    }

    /// <summary>
    /// The player's own row takes CurrentPlayerMergeScore in place of the group's score, so that
    /// property must be up to date before the rows are built.
    /// </summary>
    public static List<MergeContestPlayerRankInfo> ServerRankInfo2LocalRankInfo(Data.MergeCompetitionGroupData group) =>
    [
        .. from row in @group.List
           let own = row.Player.UserId == PlayerModel.AccountData.userId
           select new MergeContestPlayerRankInfo
           {
               playerName = row.Player.Nickname,
               playerlv = (int)row.Player.Level,
               avatarUrl = row.Player.Avatar,
               avatarId = (int)row.Player.CurrentAvatar,
               contestScore = own ? CurrentPlayerMergeScore : (int)row.Score,
               isCurrentPlayer = own,
               isAI = row.Ai,
               userId = (int)row.Player.UserId,
               updateTime = row.UpdateTime,
           },
    ];

    public static void SortRankPlayer()
    {
        rankList.Sort(SortPlayer);
        for (int i = 0; i < rankList.Count; i++) rankList[i].rankOrder = i + 1;
    }

    /// <summary>
    /// Higher score first, then the earlier updateTime, then the higher userId. With 50 points
    /// each, a row updated at 100 stands before one updated at 200. The id settles full ties, which
    /// List.Sort() would otherwise leave in no fixed order.
    /// </summary>
    public static int SortPlayer(MergeContestPlayerRankInfo a, MergeContestPlayerRankInfo b) =>
        (b.contestScore, a.updateTime, b.userId).CompareTo((a.contestScore, b.updateTime, a.userId));

    /// <summary>0 for a place that wins nothing.</summary>
    public static int GetRewardIdByRank(int rank) => TableDataMgr.GetContestReward(rank)?.id ?? 0;

    static void LoadRanking(Data.MergeCompetitionGroupData? group)
    {
        // Without a group the rows already loaded stay.
        if (group is null) return;
        Debug.Log($"获取到了合成竞赛排行数据，数量：{group.List.Count}");
        rankList.Clear();
        rankList.AddRange(ServerRankInfo2LocalRankInfo(group));
        SortRankPlayer();
        Debug.Log("排行榜排序后：" + JsonHelper.ToJson(rankList));
    }
}
