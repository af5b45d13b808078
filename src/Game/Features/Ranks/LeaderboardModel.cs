namespace Ravok.Game;

/// <summary>The leaderboards of players and guilds.</summary>
public sealed class LeaderboardModel : IModel
{
    public static void Server_GetPersonRankEvent(bool isNeedShowUI) { }

    public static void Server_GetAllianceRankEvent() { }
}
