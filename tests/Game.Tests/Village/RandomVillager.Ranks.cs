/*
 * Compares the points of the merge contest as game and server count them. MergeForTheContest makes
 * a number of merges of its own on a patch it clears before each, and returns both counts for the
 * caller to compare. FollowTheContest compares them itself during ordinary play, logs an error if
 * they differ, and then signs up or claims rewards.
 */
using Ravok.Game;

namespace Ravok.GameTests;

sealed partial class RandomVillager
{
    /// <summary>Merges groups of three to nine on a cleared patch. Answers the contest's points as the game and the server have counted them.</summary>
    /// <param name="whileAsking">The game asks for the standing before each merge; its answer would hide any other difference.</param>
    public (int Game, int Server) MergeForTheContest(int merges, bool whileAsking)
    {
        const int Twig = 100501, Corner = 7, Side = 3;
        // Nine cells row by row, from (7, 7) to (9, 9): index 5 is (7 + 2, 7 + 1), so (9, 8).
        MapGrid[] patch = [.. Enumerable.Range(0, Side * Side).Select(i => MapMgr.GetMapGrid(Corner + i % Side, Corner + i / Side)!)];
        Until(() => MergeContestModel.IsSignedUp);
        // Without the timer no refresh of its own comes between the merges, and whileAsking
        // decides whether the standing is asked for there.
        TimerMgr.Stop(ref MergeContestModel.refreshTimer);
        // Stops early at the first fault, so that later merges do not bury it.
        for (int i = 0; i < merges && Faults.Count == 0; i++)
        {
            Network.DebugDeleteObjectEvent cleared = new();
            foreach (MapGrid cell in patch)
            {
                if (cell.Entity is not { } thing) continue;
                cleared.ObjectList.Add(ComUtil.ConvertPointToCoordinateData(thing.StaticPos, thing.Data.Id));
                MapMgr.RemoveOneMapObject(thing);
            }

            GameNetMgr.CacheSend((int)Cmd.GameSerCmd.DebugDeleteObject, cleared);
            // The score is read before the request and the merge, as the check at the end of the
            // round needs the old value.
            int id = Twig + chance.Next(2), before = MergeContestModel.CurrentPlayerMergeScore;
            // Takes 3 to 9 cells from the start of the patch. A group of 5 fills the first row and
            // two cells of the second, all with the same id.
            MapObject[] group = [.. patch.Take(chance.Next(3, patch.Length + 1)).Select(cell => MapMgr.AddEntity(cell, id)!)];
            Network.DebugAddObjectEvent added = new() { ObjectList = { group.Select(thing => ComUtil.ConverMapObjectToObjectInfo(thing)) } };
            GameNetMgr.CacheSend((int)Cmd.GameSerCmd.DebugAddObject, added);
            if (whileAsking) MergeContestModel.ReqMergeContestData(false);
            // The last one is merged onto the first cell. If the game refuses, nothing happens
            // here, and the unchanged score brings the complaint below.
            if (MapMgr.CheckCanMerge(group[^1], patch[0])) MapMgr.Merge(group[^1], patch[0]);
            Pass(2, 0.1f);
            CloseWindows();
            if (MergeContestModel.CurrentPlayerMergeScore == before) Complain($"Merge {i} brought no points");
        }

        Settle();
        Task<Network.GetMergeCompetitionDataResponse?> told = MergeContestModel.GetMergeContestData();
        Until(() => told.IsCompleted);
        return (MergeContestModel.CurrentPlayerMergeScore, (int)told.Result!.UserData.Score);
    }

    /// <summary>Game and server each count the points; here they meet.</summary>
    [Operation(3)]
    string FollowTheContest()
    {
        if (GameMgr.CurrentState != GameState.MergeScene || MergeContestModel.Standing is null) return "no contest";
        Task<Network.GetMergeCompetitionDataResponse?> told = MergeContestModel.GetMergeContestData();
        Until(() => told.IsCompleted);
        // An answer without data fails the pattern, and then nothing is compared.
        if (MergeContestModel.IsActivityTime && told.Result is { UserData.Score: var score } && score != MergeContestModel.CurrentPlayerMergeScore)
            Engine.Log.Error($"The game counts {MergeContestModel.CurrentPlayerMergeScore} points in the contest, the server {score}.");

        // Resting time is for signing up; otherwise the stages whose points are reached are
        // claimed. With neither, a finished task lets the wait below end at once.
        Task done = MergeContestModel.IsRestTime ? MergeContestModel.SignUp()
            : MergeContestModel.IsThereRewardCanClaim() ? MergeContestModel.ClaimContestStageReward(
                TableDataMgr.GetAllMergeCompetitionStageRewardTableData().Where(stage => stage.needPoints <= MergeContestModel.CurrentPlayerMergeScore))
            : Task.CompletedTask;
        Until(() => done.IsCompleted);
        return "follow the contest";
    }
}
