/*
 * Carries a player's data from the server's group to the row on screen; rankOrder is 0 until
 * SortRankPlayer() numbers it.
 */
namespace Ravok.Game;

/// <summary>One row of the contest's ranking.</summary>
public sealed class MergeContestPlayerRankInfo
{
    public int rankOrder;
    public string? playerName;
    public int playerlv;
    public string? avatarUrl;
    public int avatarId, contestScore;
    public bool isCurrentPlayer, isAI;
    public int userId;
    public long updateTime;
}
