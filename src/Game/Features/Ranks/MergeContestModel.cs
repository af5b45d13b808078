namespace Ravok.Game;

/// <summary>The merge contest. None is running.</summary>
public sealed class MergeContestModel : IModel
{
    public static Action<int>? Event_RefreshMergeContestRedDot;
    public static bool IsSignedUp;

    /// <summary>The row of the reward for a rank; 0 when it gets none.</summary>
    public static int GetRewardIdByRank(int rank) =>
        TableDataMgr.GetAllMergeCompetitionRewardTableData().FirstOrDefault(row => row.rankingRange.min <= rank && rank <= row.rankingRange.max)?.id ?? 0;

    /// <summary>The timer that ends with the day of rest; 0 without one.</summary>
    public static int restDayEndTimerId;

    /// <summary>The feature has just opened and the player has not looked yet.</summary>
    public static bool isNeedShowNewFeatureRedDotMind;

    static int score;

    static MergeContestModel() => StaticState.OnReset(() =>
    {
        Event_RefreshMergeContestRedDot = null;
        IsSignedUp = isNeedShowNewFeatureRedDotMind = false;
        restDayEndTimerId = score = 0;
    });

    public static bool IsActivityTime => false;

    public static bool IsRestTime => false;

    /// <summary>The player's points in this contest.</summary>
    public static int Score => score;

    public static void AddScore(int addScore) => score += addScore;

    /// <summary>The points that a merge has brought.</summary>
    public static int ReportMergeScore(int mergeItemId, int inMergeCount) => 0;

    public static int GetMergeContestRedDot() => 0;

    public static bool IsNeedShowSignUpCountdown() => false;

    public static void ShowNewFeatureRedDotMind() => Event_RefreshMergeContestRedDot?.Invoke(isNeedShowNewFeatureRedDotMind ? 1 : 0);

    void IModel.Clear()
    {
        IsSignedUp = false;
        score = 0;
    }
}
