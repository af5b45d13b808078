/*
 * Founds guilds, lists them and lets players in and out. The records are kept per world; a Guild
 * is a short-lived wrapper made anew at each lookup, so guilds are compared by Key. Knock decides
 * on joining and applying, and Guild.Admit or TakeApplication carries it out. Create checks,
 * charges and then founds. Deleting a player withdraws his applications and releases him from his
 * guild.
 */
using static Cmd.GuildCmd;
using static Network.Status;

namespace Ravok.HomeServer;

/// <summary>The world's guilds: founding, finding, joining and leaving. Refusals stand in the answers' bodies, so the line stays open.</summary>
public sealed class Guilds : IFeature
{
    const int MostListed = 30;

    internal static readonly KeptMany<Saved.Guild> Records = new("guilds");

    /// <summary>In the order in which they were founded.</summary>
    public static IReadOnlyList<Guild> All(World world)
    {
        // Neighbours' guilds must exist before the list is read. The result is a finished list,
        // not a running query over the records.
        NeighbourGuilds.FoundOnce(world);
        return [.. Existing(world)];
    }

    /// <summary>
    /// An id that is no number finds nothing, just as an unknown one.
    /// </summary>
    public static Guild? Find(World world, string id) => long.TryParse(id, out long key) ? Find(world, key) : null;

    public static Guild? Find(World world, long key) => Existing(world).FirstOrDefault(guild => guild.Key == key);

    public void Register(CommandTable on)
    {
        on.Look(GetGuildData, Own);
        on.Look(GetUserGuildPrivateData, Past);
        on.Ask<Network.CreateGuildEvent>(CreateGuild, Create);
        // False sorts before true in each part of Distance, and OrderBy is stable, so equals stay
        // in the order of All.
        on.Ask(RecommendGuild, (Player player, Network.RecommendGuildEvent asked) => List(player,
            All(player.World).Where(guild => guild.Base.Language == asked.Language).OrderBy(guild => Distance(guild, player))));
        // Shorter names come first, as the searched text makes up more of them.
        on.Ask(SearchGuild, (Player player, Network.SearchGuildEvent asked) => List(player,
            All(player.World).Where(guild => guild.Base.Name.Contains(asked.Name.Trim(), StringComparison.OrdinalIgnoreCase))
                .OrderBy(guild => guild.Base.Name.Length)));
        on.Ask(JoinGuild, (Player player, Network.JoinGuildEvent asked) => Knock(player, Find(player.World, asked.GuildId), applies: false));
        on.Ask(ApplyJoinGuild, (Player player, Network.JoinGuildEvent asked) => Knock(player, Find(player.World, asked.GuildId), applies: true));
        // For a player without a guild this only answers with his past.
        on.Ask(QuitGuild, player =>
        {
            player.Guild?.Release(player);
            return Past(player);
        });
    }

    public void Register(Moments on) => on.Deletion(player =>
    {
        WithdrawApplications(player);
        player.Guild?.Release(player);
    });

    /// <summary>
    /// Makes no checks: Create has made them before it calls.
    /// </summary>
    internal static Guild Found(Player leader, Data.GuildBaseData settings)
    {
        long key = leader.World.NextNumber("guilds");
        settings.BuildingId = GuildRules.FirstHall;
        // The record must be stored before Enrol, which looks it up by key to change it.
        Guild guild = new(leader.World, key, Records.Of(leader.World).Put(key, new() { Settings = settings, Founder = leader.Id }));
        guild.Enrol(leader, Config.PositionId.President);
        return guild;
    }

    /// <summary>The same door for players and neighbours.</summary>
    internal static Network.JoinGuildResponse Knock(Player player, Guild? guild, bool applies)
    {
        if (guild is null) return new() { Code = StoneGuildIdError };
        if (player.Guild is not null) return new() { Code = GuildAlreadyInGuild };
        // Time since he last left must reach the constant: having left at 1,000 with a wait of
        // 500, he is refused at 1,400 and passes from 1,500.
        if (player.World.Now - player.GuildPast.QuitTime < player.World.Tables.Constant(Config.Define.Guild1401)) return new() { Code = GuildQuitCerror };
        Data.GuildJoinCondition condition = guild.Base.Condition;
        if (condition.Refuse) return Answer(Network.JoinGuildResType.RefuseJoin);
        // The way in must match the guild's setting: one that wants applications turns away a
        // direct join, and an open one turns away an application.
        if (!condition.IsMetBy(player.Level) || condition.Apply != applies) return Answer(Network.JoinGuildResType.ConditionError);
        if (guild.IsFull) return new() { Code = GuildOverMaxMemberCount };
        if (applies) guild.TakeApplication(player);
        else guild.Admit(player);
        // Built after the change, so a newcomer already sees himself among the members.
        return Answer(applies ? Network.JoinGuildResType.ApplySuccess : Network.JoinGuildResType.JoinSuccess);

        Network.JoinGuildResponse Answer(Network.JoinGuildResType outcome) =>
            new() { Typ = outcome, Data = new() { Data = guild.ShownTo(player), Private = player.GuildPast.Clone() } };
    }

    /// <summary>
    /// Enrol calls this too, so whoever enters one guild leaves no application behind in others.
    /// </summary>
    internal static void WithdrawApplications(Player player)
    {
        foreach (Guild guild in Existing(player.World).Where(guild => guild.Applicants.Contains(player.Id)))
        {
            guild.Edit.Applicants.Remove(player.Id);
            guild.Tell(Network.PushGuildChangeType.ApplyListChange, player);
        }
    }

    /// <summary>
    /// Runs lazily and, unlike All, founds no neighbours' guilds.
    /// </summary>
    static IEnumerable<Guild> Existing(World world) => Records.Of(world).All.Select(one => new Guild(world, one.Key, one.Value));

    static Network.GuildDataResponse Own(Player player) => new() { Data = player.Guild?.ShownTo(player), Private = player.GuildPast.Clone() };

    static Network.GetUserGuildPrivateDataResponse Past(Player player) => new() { Data = player.GuildPast.Clone() };

    /// <summary>
    /// The cut comes after sorting and before ShownTo, so the costly member lists are built for at
    /// most 30 guilds.
    /// </summary>
    static Network.GuildDataListResponse List(Player player, IEnumerable<Guild> guilds) =>
        new() { List = { guilds.Take(MostListed).Select(guild => guild.ShownTo(player)) } };

    /// <summary>Guilds that would take the player at once come first, closed ones last.</summary>
    static (bool, bool, bool) Distance(Guild guild, Player player) =>
        (guild.Base.Condition.Refuse, guild.IsFull || !guild.Base.Condition.IsMetBy(player.Level), guild.Base.Condition.Apply);

    static Network.GuildDataResponse Create(Player player, Network.CreateGuildEvent asked)
    {
        World world = player.World;
        Data.GuildBaseData wanted = asked.Data ?? new();
        int price = world.Tables.Constant(Config.Define.Guild1402);
        // The first fault decides: membership, name, settings, then price. Later checks don't run
        // once one has failed.
        Network.Status? fault = player.Guild is not null ? GuildAlreadyInGuild
            : GuildSettings.FaultOfName(world, wanted.Name) ?? GuildSettings.FaultOf(world, wanted) ?? GuildSettings.FaultOfPrice(player, price);
        if (fault is { } refusal) return new() { Code = refusal };
        player.PayDiamonds((uint)price);
        // Take leaves the name out, so it is set on the fresh settings here. Attract runs once the
        // guild has its leader.
        NeighbourGuilds.Attract(Found(player, GuildSettings.Take(wanted, new() { Name = wanted.Name })));
        return Own(player);
    }
}
