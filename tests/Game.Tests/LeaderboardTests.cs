/*
 * Checks two pure calculations without starting the game: the places that rows of a leaderboard
 * have moved, and how far a contest's progress bar is filled.
 */
using Ravok.Game;

namespace Ravok.GameTests;

public sealed class LeaderboardTests
{
    /// <summary>
    /// A change is the old index minus the new one; a newcomer counts from just below the list. In
    /// the third case c moves from 2 to 0, giving 2, and new enters at 1 of 4, giving 3. An
    /// unchanged order keeps its earlier changes, unless their number does not fit, as in the last
    /// case.
    /// </summary>
    [Theory]
    [InlineData("", "", "a b c", "3 2 1")]
    [InlineData("a b c", "2 -1 0", "a b c", "2 -1 0")]
    [InlineData("a b c d", "0 0 0 0", "c new a b", "2 3 -2 -2")]
    [InlineData("a b", "1", "a b", "0 0")]
    public void Arrows_show_the_way_from_the_order_last_seen(string seen, string seenChanges, string now, string changes)
    {
        List<Network.GuildRankItem> rows = Words(now).ConvertAll(id => new Network.GuildRankItem { Id = id });
        GuildLeaderboardData board = new();
        Assert.Equal(Words(changes), board.InitBaseData(Words(seen), Words(now), rows, Words(seenChanges)));
        Assert.Equal(Words(changes), rows.Select(row => $"{board.ChangeOf(row)}"));

        static List<string> Words(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries)];
    }

    /// <summary>
    /// Three stages get a third each: 200 is halfway from 100 to 300, so 1/3 + 1/6 = 0.5. Scores
    /// beyond the last stage stay at 1.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(100, 1 / 3f)]
    [InlineData(200, 0.5f)]
    [InlineData(9000, 1)]
    public void Each_stage_of_the_contest_has_the_same_share_of_its_bar(int score, float share) =>
        Assert.Equal(share, MergeContestStageReward.Progress([0, 100, 300, 600], score), 0.0001f);
}
