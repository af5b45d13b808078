namespace Ravok.Game;

/// <summary>What a request about friends was for; its reply gets it back.</summary>
public sealed record FriendRequestAdditional(Cmd.FriendCmd cmd, int userID = 0, bool deleteAll = false)
{
    public string nickName { get; init; } = "";
    public Data.PlayerData? playerData { get; init; }

    /// <summary>The new state of the switch that refuses applications.</summary>
    public bool apply { get; init; }
}
