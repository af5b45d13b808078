/*
 * Shows the score against the stages and claims the rewards of those reached. Init() lays
 * everything out from the model's record; ClaimStageReward() passes the unlocked stages to the
 * model and redraws them when the claim has succeeded.
 */
namespace Ravok.Game;

/// <summary>The player's points on their way through the stages, each of which has a reward.</summary>
public sealed class MergeContestStageReward : BindableComponent
{
    [Authored] public APSlider scoreProgressBar = null!;
    [Authored] public Label textTotalScore = null!;
    [Authored] public List<StageRewardItem> stageRewardItems = [];

    /// <summary>Each stage has the same share of the bar, however many points it takes.</summary>
    /// <param name="points">Where the stages begin and end, from 0 on.</param>
    public static float Progress(IReadOnlyList<int> points, int score)
    {
        // The points must ascend from 0 and the score must not be negative. For 0, 10, 50, 100 and
        // a score of 30, one stage is done and half of the second: (1 + 20/40) / 3 = 0.5. The next
        // point is above the score, so the divisor is never 0.
        int reached = points.Count(point => point <= score) - 1, stages = points.Count - 1;
        return reached >= stages ? 1 : (reached + (float)(score - points[reached]) / (points[reached + 1] - points[reached])) / stages;
    }

    public void Show(bool show) => Object.Active = show;

    public void Init()
    {
        IReadOnlyList<MergeCompetitionStageRewardTableData> stages = TableDataMgr.GetAllMergeCompetitionStageRewardTableData();
        // The assignment inside the condition hides items that have no stage and fills the rest.
        for (int i = 0; i < stageRewardItems.Count; i++)
            if (stageRewardItems[i].Object.Active = i < stages.Count) stageRewardItems[i].Init(stages[i]);
        // Needs a server record; the window calls Init() only for a player who has a group.
        int score = (int)MergeContestModel.Standing!.Score;
        textTotalScore.Text = $"{score}";
        SetProgressDynamic([0, .. stages.Select(stage => stage.needPoints)], score);
    }

    public void SetProgressDynamic(IReadOnlyList<int> points, int score) => scoreProgressBar.Value = Progress(points, score);

    public async void ClaimStageReward()
    {
        var reached = stageRewardItems.Where(item => item.state == StageRewardState.Unlocked).Select(item => item.itemTbData!);
        // The query is run inside this call before anything is awaited, so the stages are those
        // unlocked at the click.
        if (await MergeContestModel.ClaimContestStageReward(reached) is not { } granted) return;
        RefreshRewardItemState();
        ComUtil.ShowGainNewObjectUI(granted, null);
        if (UIMgr.IsOpen<MergeContestUICtrl>()) UIMgr.HideUI<MergeContestUICtrl>();
    }

    public void RefreshRewardItemState()
    {
        foreach (StageRewardItem item in stageRewardItems.Where(item => item.state == StageRewardState.Unlocked)) item.RefreshState();
    }
}
