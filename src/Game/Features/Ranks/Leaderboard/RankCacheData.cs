namespace Ravok.Game;

/// <summary>The order in which the player last saw a leaderboard, under the number of its <see cref="LeaderboardEnum"/>.</summary>
public sealed class RankCacheData : LocalDBBase
{
    /// <summary>JSON lists of strings: the rows' ids, and by how many places each had moved.</summary>
    public string rankMsg = "", rankChange = "";
}
