/*
 * Drives the merge contest, the season and the leaderboard, and reports how the player stands in
 * them. Points, fights and trophies are changed in the home server's world, and the game goes on
 * showing its old figures until it asks again or is changed as well. Commands that ask the server
 * watch the game's models for the answer and fail once Patience has run out.
 */
using System.Text.Json.Nodes;
using Ravok.Game;

namespace Ravok.Drive;

sealed partial class Player
{
    /// <summary>Fives of wood, as if they had been merged: on the home server, and in the game once it has asked.</summary>
    [Command("score-in-contest")]
    IEnumerable<string> ScoreInContest(int fives)
    {
        const int twig = 100501;
        HomeServer.World world = Desktop.OwnServer.World!;
        world.Change(() =>
        {
            // Each round is a separate score of 5, so three fives are three calls and not one of
            // 15. With zero nothing is scored, but the game still asks.
            for (int i = 0; i < fives; i++) HomeServer.Contests.Score(world.Players.Find((uint)PlayerModel.AccountData.userId)!, twig, 5);
        });
        return AskForContest();
    }

    /// <summary>The server's count of the points replaces the game's.</summary>
    [Command("ask-for-contest")]
    IEnumerable<string> AskForContest()
    {
        // The old object is kept before the request, since the wait ends when the model holds a
        // different one. Identity is compared, not content, so an answer with unchanged points
        // counts too.
        object? before = MergeContestModel.serverContestData;
        MergeContestModel.ReqMergeContestData(false);
        return WaitUntil(() => !ReferenceEquals(before, MergeContestModel.serverContestData), Patience, "the contest was not told");
    }

    /// <summary>As if the player had attacked somebody, which the season's rewards ask for.</summary>
    [Command("fight-in-season")]
    static void FightInSeason() => AsNeighbour(0, (_, me) => HomeServer.Seasons.CountFight(me));

    /// <summary>
    /// As an iterator it asks for nothing until its first step is taken. The two requests run side
    /// by side, and the cache is saved only after both have ended.
    /// </summary>
    [Command("load-former-ranks")]
    static IEnumerable<string> LoadFormerRanks()
    {
        Task loaded = Task.WhenAll(RankModel.Server_GetSeasonDataEvent(), RankModel.Sever_GetRankEvent());
        foreach (string moment in WaitUntil(() => loaded.IsCompleted, Patience, "the ranks were not told")) yield return moment;
        RankModel.SaveRankCacheData();
    }

    /// <summary>
    /// The leaderboard must be open already, as its window plays the animation.
    /// </summary>
    [Command("raise-rank-rows")]
    static void RaiseRankRows() => UIMgr.GetUI<LeaderboardUICtrl>(true)!.PlayShowRankViewAnimation_1();

    /// <summary>In the game and on the home server.</summary>
    [Command("set-trophies")]
    static void SetTrophies(int count)
    {
        // The server keeps trophies as an unsigned number, so count must not be negative. The
        // game's own figure is set separately below, because nothing here makes it ask.
        AsNeighbour(0, (_, me) => me.Battles.Trophy = (uint)count);
        PlayerModel.GameData.SetPlayerData(Data.Variable.Pvppoints, count, true);
    }

    /// <summary>The contest's banner and the glow of its last stage, whatever has been scored.</summary>
    [Command("try-contest-looks")]
    IEnumerable<string> TryContestLooks()
    {
        MergeContestUIView view = UIMgr.GetUI<MergeContestUICtrl>(true)!.Object.Get<MergeContestUIView>()!;
        view.Test();
        // The last stage glows for the three seconds of the pass and must then be stopped by hand.
        view.stageReward.stageRewardItems[^1].Test();
        foreach (string moment in Pass(3)) yield return moment;
        view.stageReward.stageRewardItems[^1].TestStop();
    }

    /// <summary>
    /// The phases are tested in order, so rest wins over scoring and scoring over settlement.
    /// Without a Standing, newcomer and claimed are null.
    /// </summary>
    [Subject("contest")]
    static JsonNode SeeContest() => new JsonObject
    {
        ["phase"] = MergeContestModel.IsRestTime ? "rest"
            : MergeContestModel.IsActivityTime ? "scoring" : MergeContestModel.IsInSettlement ? "settlement" : "none",
        ["newcomer"] = MergeContestModel.Standing?.IsNovice,
        ["signedUp"] = MergeContestModel.IsSignedUp,
        ["score"] = MergeContestModel.CurrentPlayerMergeScore,
        ["place"] = MergeContestModel.CurrentPlayerRankInfo?.rankOrder,
        ["claimed"] = MergeContestModel.Standing?.Reward.Count,
        ["badge"] = MergeContestModel.GetMergeContestRedDot(),
    };

    /// <summary>
    /// A day has 86400 seconds, so 172800 seconds before the end read as 2 days. Without personData
    /// both days and fights are null.
    /// </summary>
    [Subject("season")]
    static JsonNode SeeSeason() => new JsonObject
    {
        ["days"] = (LeaderboardModel.personData?.endPersonTime - TimerMgr.TimestampSecond) / 86400,
        ["fights"] = LeaderboardModel.personData?.fightTimes,
        ["place"] = LeaderboardModel.GetPlayerRanking((uint)PlayerModel.AccountData.userId),
        ["guilds"] = LeaderboardModel.guildData.rankingGuildList.Count,
    };
}
