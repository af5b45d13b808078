namespace Ravok.Game;

/// <summary>What stays of the player's time in guilds, also without one.</summary>
public sealed class UnionSelfData : DataFactory<UnionSelfData, Data.UserGuildPrivateData>
{
    public int Id { get; private init; }

    /// <summary>The second from which the wait for the next guild counts.</summary>
    public long QuitTime { get; private init; }

    public Data.LeaveGuildReason LeaveGuildReason { get; private init; }

    public string LastGuidId { get; private init; } = "";

    public override UnionSelfData ConstructData(Data.UserGuildPrivateData data) =>
        new() { Id = (int)data.Id, QuitTime = data.QuitTime, LeaveGuildReason = data.LeaveReason, LastGuidId = data.LastGuildId };
}
