/*
 * Lets the villager sign in for the day and claim the reward, waiting until the claim has
 * completed, and adds his signed-in days to what is seen.
 */
using Ravok.Game;

namespace Ravok.GameTests;

sealed partial class RandomVillager
{
    [Operation(2)]
    string TakeTodaysGifts()
    {
        if (GameMgr.CurrentState != GameState.MergeScene) return "no gifts away from home";
        HotSignInModel.DailySignIn();
        Task claimed = CustomizeActivityModel.ClaimReward();
        Until(() => claimed.IsCompleted);
        CloseWindows();
        return "take today's gifts";
    }

    [Sight]
    void SeeActivities(Dictionary<string, Value> seen) => seen["days signed in"] = HotSignInModel.totalSignInDays;
}
