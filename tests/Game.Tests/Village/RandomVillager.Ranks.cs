using Ravok.Game;

namespace Ravok.GameTests;

sealed partial class RandomVillager
{
    /// <summary>Game and server each count the points; here they meet.</summary>
    [Operation(3)]
    string FollowTheContest()
    {
        if (GameMgr.CurrentState != GameState.MergeScene || MergeContestModel.Standing is null) return "no contest";
        Task<Network.GetMergeCompetitionDataResponse?> told = MergeContestModel.GetMergeContestData();
        Until(() => told.IsCompleted);
        if (MergeContestModel.IsActivityTime && told.Result is { UserData.Score: var score } && score != MergeContestModel.CurrentPlayerMergeScore)
            Engine.Log.Error($"The game counts {MergeContestModel.CurrentPlayerMergeScore} points in the contest, the server {score}.");

        Task done = MergeContestModel.IsRestTime ? MergeContestModel.SignUp()
            : MergeContestModel.IsThereRewardCanClaim() ? MergeContestModel.ClaimContestStageReward(
                TableDataMgr.GetAllMergeCompetitionStageRewardTableData().Where(stage => stage.needPoints <= MergeContestModel.CurrentPlayerMergeScore))
            : Task.CompletedTask;
        Until(() => done.IsCompleted);
        return "follow the contest";
    }
}
