/*
 * Handles what officers ask of their guild: accepting and refusing applicants, appointing,
 * removing, changing settings, renaming and recruiting. Each request passes through AsOfficer,
 * which finds the player's guild and checks his office before the action runs. The actions make
 * their own checks, give the first refusal as a status, and only then change the Guild, which
 * tells the other members.
 */
using Google.Protobuf;
using static Cmd.GuildCmd;
using static Network.Status;

namespace Ravok.HomeServer;

/// <summary>What only a guild's leader and deputy may do.</summary>
sealed class GuildOffice : IFeature
{
    public void Register(CommandTable on)
    {
        // Registered apart from the others because its answer carries the guild's data as well,
        // and only on success.
        on.Ask(AgreeApply, (Player player, Network.AgreeGuildApplyEvent asked) =>
        {
            Network.Status status = AsOfficer(player, guild => Accept(player, guild, asked.UserId));
            return new Network.GuildDataResponse { Code = status, Data = status == Success ? player.Guild!.ShownTo(player) : null };
        });
        Offer<Network.RemoveGuildApplyEvent>(DeleteApply, Refuse);
        Offer<Network.AppointGuildMemberEvent>(AppointGuildMember, Appoint);
        Offer<Network.KickOutGuildEvent>(KickUserOut, Remove);
        Offer<Network.UpdateGuildEvent>(UpdateGuildData, Edit);
        Offer<Network.RenameGuildEvent>(RenameGuild, Rename);
        Offer<Network.GuildRecruitEvent>(GuildRecruit, (officer, guild, _) => Recruit(officer, guild));

        // Wraps an action so that its status becomes the whole answer.
        void Offer<T>(Cmd.GuildCmd command, Func<Player, Guild, T, Network.Status> act) where T : IMessage<T>, new() =>
            on.Ask(command, (Player player, T asked) => new Network.CommonResponse { Code = AsOfficer(player, guild => act(player, guild, asked)) });
    }

    /// <summary>
    /// Checks no rights of its own; for players AsOfficer has done so. Whoever else calls it must
    /// answer for the officer.
    /// </summary>
    internal static Network.Status Accept(Player officer, Guild guild, uint applicant)
    {
        // An application may have been withdrawn meanwhile, for instance because the applicant
        // joined another guild.
        if (!guild.Applicants.Contains(applicant)) return NotInList;
        if (guild.IsFull) return GuildOverMaxMemberCount;
        guild.Admit(guild.World.Players.Find(applicant)!, officer);
        return Success;
    }

    /// <summary>
    /// The action runs only for an officer. Without a guild the answer is GuildNotInGuild, for an
    /// ordinary member GuildNotAuth.
    /// </summary>
    static Network.Status AsOfficer(Player player, Func<Guild, Network.Status> act) =>
        player.Guild is not { } guild ? GuildNotInGuild : GuildRules.IsOfficer(guild.PositionOf(player.Id)!.Value) ? act(guild) : GuildNotAuth;

    static Network.Status Refuse(Player officer, Guild guild, Network.RemoveGuildApplyEvent asked)
    {
        // Removing an id that isn't on the list changes nothing, and still ends in Success.
        if (asked.IsDeleteAll) guild.Edit.Applicants.Clear();
        else guild.Edit.Applicants.Remove(asked.UserId);
        guild.Tell(Network.PushGuildChangeType.ApplyListChange, officer);
        return Success;
    }

    static Network.Status Appoint(Player officer, Guild guild, Network.AppointGuildMemberEvent asked)
    {
        if (guild.PositionOf(asked.UserId) is not { } held) return GuildUserIdError;
        // Nobody changes his own office. Rights depend on three things: the officer's position,
        // the one held now and the one wanted.
        if (asked.UserId == officer.Id || !GuildRules.MayAppoint(guild.PositionOf(officer.Id)!.Value, held, asked.Position)) return GuildNotAuth;
        if (held == asked.Position) return RepeatOperation;
        // Counted before the change: with one holder and a quota of one, the appointment is
        // refused. Values outside the enum can arrive in a message and are refused too.
        int holders = guild.Members.Count(member => guild.PositionOf(member.Id) == asked.Position);
        if (!Enum.IsDefined(asked.Position) || holders >= GuildRules.Quota(guild.World.Tables, asked.Position)) return GuildAppointError;
        guild.Appoint(asked.UserId, asked.Position, officer);
        return Success;
    }

    static Network.Status Remove(Player officer, Guild guild, Network.KickOutGuildEvent asked)
    {
        if (guild.PositionOf(asked.UserId) is not { } held) return GuildUserIdError;
        // An officer can't remove himself; leaving goes through QuitGuild, which records no
        // removal as the reason.
        if (asked.UserId == officer.Id || !GuildRules.MayRemove(guild.PositionOf(officer.Id)!.Value, held)) return GuildNotAuth;
        guild.Release(guild.World.Players.Find(asked.UserId)!, officer);
        return Success;
    }

    static Network.Status Edit(Player officer, Guild guild, Network.UpdateGuildEvent asked)
    {
        // Missing data becomes an empty message, which FaultOf refuses for its icon of 0.
        Data.GuildBaseData wanted = asked.Data ?? new();
        // Must pass before Take, which reads the join condition without a null check; FaultOf
        // refuses a missing one.
        if (GuildSettings.FaultOf(guild.World, wanted) is { } fault) return fault;
        GuildSettings.Take(wanted, guild.Edit.Settings);
        guild.Tell(Network.PushGuildChangeType.BaseDataChange, officer);
        return Success;
    }

    static Network.Status Rename(Player officer, Guild guild, Network.RenameGuildEvent asked)
    {
        int price = guild.World.Tables.Constant(Config.Define.Guild1440);
        // The game sends the price it showed. If that differs from the table, nothing is charged.
        if (asked.Diamond != price) return DiamondNotMatch;
        // The name is judged before the purse. Passing the guild lets it respell its own name, say
        // in other capitals.
        if ((GuildSettings.FaultOfName(guild.World, asked.Name, guild) ?? GuildSettings.FaultOfPrice(officer, price)) is { } fault) return fault;
        officer.PayDiamonds(asked.Diamond);
        guild.Edit.Settings.Name = asked.Name;
        guild.Tell(Network.PushGuildChangeType.BaseDataChange, officer);
        return Success;
    }

    static Network.Status Recruit(Player officer, Guild guild)
    {
        // A guild that refuses everybody can't call for members.
        if (guild.Base.Condition.Refuse) return GuildNotAuth;
        // CallForMembers sets this time anew, so the next call has to wait until it has passed.
        if (guild.World.Now < guild.Base.RecruitEndTime) return GuildRecruitCd;
        guild.CallForMembers(officer);
        NeighbourGuilds.Attract(guild);
        return Success;
    }
}
