namespace Ravok.Game;

/// <summary>One guild, the player's own or one of a list.</summary>
public sealed class UnionData : DataFactory<UnionData, Data.GuildData>
{
    List<Data.GuildPlayerItem> playerList = [];

    public string Id { get; private init; } = "";

    public UnionBaseData BaseData { get; set; } = new();

    /// <summary>Who is online comes first, then higher positions, then more trophies.</summary>
    public List<Data.GuildPlayerItem> PlayerList
    {
        get => playerList;
        set
        {
            playerList = value;
            OrderPlayerList();
        }
    }

    public List<Data.PlayerData> ApplyList { get; set; } = [];

    public uint TotalTrophy { get; set; }

    /// <summary>No record tells it.</summary>
    public long CreateTime => 0;

    public uint CreateUser { get; private init; }

    /// <summary>The player has applied here since the login.</summary>
    public bool IsApplyed { get; set; }

    /// <summary>Only the player's own guild has it.</summary>
    public UnionDonate? Donate { get; set; }

    public static int GetPositionPriority(Config.PositionId position) => GuildRules.Priority(position);

    public override UnionData ConstructData(Data.GuildData data) => new()
    {
        Id = data.Id,
        BaseData = UnionBaseData.Factory.ConstructData(data.BaseData ?? new()),
        PlayerList = [.. data.PlayerList],
        ApplyList = [.. data.ApplyList],
        TotalTrophy = data.TotalTrophy,
        CreateUser = data.CreateUser,
        Donate = data.Donate is null ? null : UnionDonate.Factory.ConstructData(data.Donate),
    };

    public void OrderPlayerList() => playerList =
    [
        .. playerList.OrderByDescending(member => member.PlayerData.IsOnline)
            .ThenBy(member => GetPositionPriority(member.MemberBaseData.Position))
            .ThenByDescending(member => member.MemberBaseData.Trophy),
    ];
}
