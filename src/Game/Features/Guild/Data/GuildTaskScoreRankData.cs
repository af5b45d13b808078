namespace Ravok.Game;

/// <summary>A member's row in a ranking of guild tasks. The names are the keys of its JSON form.</summary>
public sealed class GuildTaskPersonalScoreRankData
{
    public int uid, rank;
    public string? name, office;
    public ulong score;
    public int doneTaskCount, cancelTaskCount, failderTaskCount;
}

/// <summary>A guild's row in a ranking of guild tasks. The names are the keys of its JSON form.</summary>
public sealed class GuildTaskTotalScoreRankData
{
    public string? guildId;
    public int rank;
    public string? name;
    public ulong score;
    public int icon, upCount, downCount;
}
