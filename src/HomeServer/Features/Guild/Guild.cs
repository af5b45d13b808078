using static Config.PositionId;
using static Network.PushGuildChangeType;

namespace Ravok.HomeServer;

/// <summary>One guild, for the length of a handler. It changes as it is told: rights are checked by whoever asks.</summary>
public sealed class Guild(World world, long key, Saved.Guild record)
{
    const int MostApplicants = 30;

    public World World => world;

    public long Key => key;

    public string Id => $"{key}";

    /// <summary>A copy, with the number of members.</summary>
    public Data.GuildBaseData Base => new(record.Settings) { MemberCount = (uint)record.Members.Count };

    /// <summary>From the leader down; among equals, who came first.</summary>
    public IReadOnlyList<Player> Members =>
        [.. record.Members.OrderBy(member => GuildRules.Priority(member.Position)).Select(member => world.Players.Find(member.UserId)!)];

    public IReadOnlyList<uint> Applicants => record.Applicants;

    public uint TotalTrophy => (uint)Members.Sum(member => member.Trophies);

    public bool IsFull => record.Members.Count >= world.Tables.Constant(Config.Define.Guild1428);

    /// <summary>The record, to change it.</summary>
    internal Saved.Guild Edit => record = Guilds.Records.Of(world).Find(key)!;

    internal long QuietUntil => record.QuietUntil;

    /// <summary>Null for somebody who is no member.</summary>
    public Config.PositionId? PositionOf(uint id) => record.Members.FirstOrDefault(member => member.UserId == id)?.Position;

    /// <summary>Applicants and loans are shown to members only.</summary>
    public Data.GuildData ShownTo(Player viewer)
    {
        Data.GuildData shown =
            new() { Id = Id, BaseData = Base, CreateUser = record.Founder, MemberCount = (uint)record.Members.Count, TotalTrophy = TotalTrophy };
        foreach (Data.GuildMemberBaseData member in record.Members)
        {
            Data.PlayerData card = world.Players.Find(member.UserId)!.Introduce();
            shown.PlayerList.Add(new Data.GuildPlayerItem { PlayerData = card, MemberBaseData = new(member) { Trophy = card.Trophy } });
        }

        if (PositionOf(viewer.Id) is null) return shown;
        shown.ApplyList.Add(record.Applicants.Select(id => world.Players.Find(id)!.Introduce()));
        shown.Donate = Loans.StateOf(viewer).Clone();
        return shown;
    }

    /// <summary>Tells the members who are playing, except the one who did it: his game has it from the answer.</summary>
    internal void Tell(Network.PushGuildChangeType change, Player actor, uint about = 0)
    {
        foreach (Player member in Members.Where(member => member.IsOnline && member != actor)) TellOne(member, change, about);
    }

    internal void TakeApplication(Player applicant)
    {
        if (record.Applicants.Contains(applicant.Id)) return;
        Edit.Applicants.Add(applicant.Id);
        if (record.Applicants.Count > MostApplicants) record.Applicants.RemoveAt(0);
        Tell(ApplyListChange, applicant);
        NeighbourGuilds.Applied(this);
    }

    /// <param name="officer">Who has agreed; null for one who walks in.</param>
    internal void Admit(Player newcomer, Player? officer = null)
    {
        if (officer is not null) Edit.Applicants.Remove(newcomer.Id);
        Enrol(newcomer, Config.PositionId.Nil);
        Tell(officer is null ? Join : AgreeApply, officer ?? newcomer, newcomer.Id);
        NeighbourGuilds.Joined(this, newcomer);
    }

    /// <summary>Without a word to the members.</summary>
    internal void Enrol(Player newcomer, Config.PositionId position)
    {
        Guilds.WithdrawApplications(newcomer);
        Edit.Members.Add(new Data.GuildMemberBaseData { UserId = newcomer.Id, JoinTime = world.Now, Position = position });
        newcomer.Card.GuildId = Id;
    }

    /// <summary>A leader who leaves is followed by the highest of the others; the guild ends with its last member.</summary>
    /// <param name="officer">Who removes him; null for one who leaves.</param>
    internal void Release(Player member, Player? officer = null)
    {
        Data.GuildMemberBaseData standing = Standing(member.Id);
        record.Members.Remove(standing);
        member.Card.GuildId = "";
        Data.UserGuildPrivateData past = member.GuildPast;
        (past.QuitTime, past.LastGuildId) = (world.Now, Id);
        past.LeaveReason = officer is null ? Data.LeaveGuildReason.Nil : Data.LeaveGuildReason.KickByGuildMaster;
        Loans.GiveUp(member);
        if (record.Members.Count == 0)
        {
            Guilds.Records.Of(world).Remove(key);
            Chats.ForgetGuild(world, Id);
            return;
        }

        if (standing.Position == President) Standing(Members[0].Id).Position = President;
        Tell(officer is null ? Quit : KickOut, officer ?? member, member.Id);
        if (officer is not null) TellOne(member, KickOut, member.Id);
        NeighbourGuilds.Applied(this);
    }

    /// <summary>There is one leader and one deputy: whoever held the office becomes an ordinary member.</summary>
    internal void Appoint(uint id, Config.PositionId position, Player officer)
    {
        foreach (Data.GuildMemberBaseData member in Edit.Members)
            if (member.UserId == id) member.Position = position;
            else if (member.Position == position && GuildRules.IsOfficer(position)) member.Position = Config.PositionId.Nil;
        Tell(PositionChange, officer, id);
        NeighbourGuilds.Applied(this);
    }

    internal void CallForMembers(Player officer)
    {
        Edit.Settings.RecruitEndTime = world.Now + world.Tables.Constant(Config.Define.Guild1410);
        Chats.Post(officer, new() { Channel = Data.ChatChannel.GuildRecruit, Type = Data.ChatMessageType.Recruit, GuildData = Base }, toSender: true);
    }

    /// <summary>A member's entry, to change it.</summary>
    internal Data.GuildMemberBaseData Standing(uint id) => Edit.Members.First(member => member.UserId == id);

    void TellOne(Player player, Network.PushGuildChangeType change, uint about) => player.Push(Cmd.GuildCmd.PushGuildChangeDataResponse,
        new Network.PushGuildChangeDataResponse { PushType = change, Data = ShownTo(player), OperateUserId = about });
}
