namespace Ravok.Game;

/// <summary>A player whom this one does not want to hear from, as he looked then.</summary>
public sealed class BlackPlayerData : LocalDBBase
{
    public int userID;
    public string? nickName;
    public int level;
    public string? avatarURL;
    public int avatarId;

    /// <summary>Server time in seconds.</summary>
    public long blackTime;

    public BlackPlayerData()
    {
    }

    public BlackPlayerData(int userID, string nickName, int level, string avatarURL, int avatarId, long blackTime) =>
        (id, this.userID, this.nickName, this.level, this.avatarURL, this.avatarId, this.blackTime) =
            (userID, userID, nickName, level, avatarURL, avatarId, blackTime);
}
