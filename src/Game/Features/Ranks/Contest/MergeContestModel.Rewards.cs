namespace Ravok.Game;

// Rewards for stages, and the badge on the contest's button.
public sealed partial class MergeContestModel
{
    const int EventClaimFailed = 14003;

    public enum ReddotType
    {
        NewUnlock = 1,
        RewardCanClaim = 2,
        UnSignUp = 3,
    }

    public static Action<int>? Event_RefreshMergeContestRedDot;

    /// <summary>The feature has just opened and the player has not looked yet.</summary>
    public static bool isNeedShowNewFeatureRedDotMind;

    static readonly Dictionary<ReddotType, int> redDotCountDic = [];

    public static bool IsClaimed(MergeCompetitionStageRewardTableData stage) => Standing?.Reward.GetValueOrDefault((uint)stage.id) == true;

    /// <summary>Grants the stages here and reports them. Answers what was granted, or null when there was nothing or the report failed.</summary>
    public static async Task<List<Article>?> ClaimContestStageReward(IEnumerable<MergeCompetitionStageRewardTableData> rows)
    {
        List<MergeCompetitionStageRewardTableData> stages = [.. rows.Where(stage => stage.reward.Count > 0 && !IsClaimed(stage))];
        if (stages.Count == 0 || Standing is null) return null;
        List<Article> granted = [.. stages.Select(stage => new Article(stage.reward[0].id, stage.reward[0].count))];
        Debug.Log("准备领取阶段奖励：" + JsonHelper.ToJson(granted));
        MarkClaimed();

        Network.ReceiveMergeCompetitionStageRewardEvent report = new() { Reward = ClaimReward(granted) };
        if (!(await GameNetMgr.SendAsync((int)Cmd.MergeCompetition.ReceiveMergeCompetitionStageReward, report)).successful)
        {
            Analysis4MergeContestStageReward(stages[^1].id);
            return null;
        }

        // A refresh that was on its way has brought a record from before the claim.
        MarkClaimed();
        RefreshRedPoint4RewardCanClaim();
        Debug.Log("领取阶段奖励成功");
        return granted;

        void MarkClaimed() => stages.ForEach(stage => Standing?.Reward[(uint)stage.id] = true);
    }

    public static int GetMergeContestRedDot() => redDotCountDic.Values.Sum();

    public static void ShowNewFeatureRedDotMind() =>
        SetRedDot(ReddotType.NewUnlock, isNeedShowNewFeatureRedDotMind, "显示[合成竞赛]新功能提醒", "隐藏[合成竞赛]新功能提醒");

    public static void ShowUnSignUpRedDotMind() =>
        SetRedDot(ReddotType.UnSignUp, IsRestTime && Standing is { Apply: false }, "显示[合成竞赛]未报名提醒", "隐藏[合成竞赛]未报名提醒");

    public static void RefreshRedPoint4RewardCanClaim() =>
        SetRedDot(ReddotType.RewardCanClaim, IsThereRewardCanClaim(), "存在可领取，但未领取的奖励，给予红点提示", "不存在可领取的奖励，隐藏红点提示");

    public static bool IsThereRewardCanClaim() =>
        IsActivityTime && TableDataMgr.GetAllMergeCompetitionStageRewardTableData().Any(stage => stage.needPoints <= Standing!.Score && !IsClaimed(stage));

    /// <summary>Supplies at once, things around the pointer, and what finds no room into a ball of its own: as a task pays.</summary>
    static Network.ClientAddRewardData ClaimReward(List<Article> articles)
    {
        TaskModel.RecelyTrophyBall();
        Network.ClientAddRewardData paid = TaskModel.ReceiveReward(articles);
        TaskModel.RecelyTrophyBall();
        return paid;
    }

    static void Analysis4MergeContestStageReward(int id)
    {
        if (PlayerProfile.MergeContestGetStageRewardTime++ == 0) GameAnalysisMgr.GameAnalysisMethod(EventClaimFailed, id);
    }

    static void SetRedDot(ReddotType type, bool shown, string logShown, string logHidden)
    {
        redDotCountDic[type] = shown ? 1 : 0;
        Debug.Log(shown ? logShown : logHidden);
        Event_RefreshMergeContestRedDot?.Invoke(GetMergeContestRedDot());
    }
}
