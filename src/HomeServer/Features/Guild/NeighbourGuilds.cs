/*
 * Gives the world guilds led by neighbours and keeps them lively. FoundOnce spreads shuffled
 * neighbours over the rows of a table, and Found builds one guild from each group. After that,
 * changes in membership, a new day and a timer lead to knocks, greetings and calls for members.
 * Acceptances, knocks and welcomes are queued with Later and carried out by the errand handlers
 * set in Register. An errand carries only a number, so its handler looks up the guild or player
 * again and checks what may have changed in the meantime.
 */
using static Config.PositionId;

namespace Ravok.HomeServer;

/// <summary>Neighbours have guilds of their own, take players in, call for members, and knock at the guilds that players found.</summary>
sealed class NeighbourGuilds : IFeature
{
    /// <summary>
    /// NearestFew caps the candidates before those who left this guild last are dropped, so fewer
    /// than 8 may remain to choose from.
    /// </summary>
    const int SecondsBetweenCalls = 420, NearestFew = 8;

    /// <summary>
    /// A time other than 0 means that the founding has been done.
    /// </summary>
    static readonly Kept<Saved.Moment> founded = new("neighbours-guilds-founded");

    /// <summary>Each is about a guild's key; a greeting about the player who is to read it.</summary>
    static readonly Errand<Saved.Number> accept = new("guild-accept"), knock = new("guild-knock"), welcome = new("guild-welcome");

    /// <summary>
    /// By place behind the leader: 0 is vice president, 1 and 2 are elders, 3 to 5 elite. Later
    /// places get the enum's default value.
    /// </summary>
    static readonly Config.PositionId[] offices = [VicePresident, Elder, Elder, Elite, Elite, Elite];

    /// <summary>Seconds after a founding or a call at which somebody knocks.</summary>
    static readonly int[] knocks = [12, 35, 240];

    public static void FoundOnce(World world)
    {
        if (founded.Peek(world).Time != 0) return;
        world.Change(() =>
        {
            // Set in the same change as the guilds, so that a later call stops at the check above.
            founded.Of(world).Time = world.Now;
            Random chance = Neighbours.Chance(world, "guilds");
            List<Player> free = [.. Neighbours.All(world).OrderBy(_ => chance.Next())];
            // The choosy ones pick first.
            foreach (NeighbourGuildTableData row in world.Tables.All<NeighbourGuildTableData>().OrderByDescending(row => row.level))
            {
                // Take follows the shuffled order, and only then does the level decide, so that
                // the highest comes first and leads. With row level 10, 3 members and free levels
                // 4, 12, 30, 15, 22, the guild gets 30, 15, 12.
                List<Player> members = [.. free.Where(one => one.Level >= row.level).Take(row.members).OrderByDescending(one => one.Level)];
                // Without this a neighbour could be enrolled in the guilds of several rows.
                free.RemoveAll(members.Contains);
                if (members.Count > 0) Found(row, members);
            }
        });
    }

    /// <summary>A neighbour who leads a guild sees to its applicants; a player who does is left to decide.</summary>
    public static void Applied(Guild guild)
    {
        if (guild.Applicants.Count > 0) guild.Members[0].Later(accept, new() { Value = guild.Key });
    }

    /// <summary>
    /// A neighbour who joins speaks to the first player in the guild; a player who joins is greeted
    /// by the warmest neighbour.
    /// </summary>
    public static void Joined(Guild guild, Player newcomer)
    {
        if (newcomer.IsSeeded)
        {
            if (guild.Members.FirstOrDefault(member => !member.IsSeeded) is { } listener) Say(newcomer, listener, "joined");
        }
        else
        {
            // MaxBy gives null when the guild has no neighbours, and then nobody greets.
            guild.Members.Where(member => member.IsSeeded).MaxBy(member => member.Temper!.Warmth)?.Later(welcome, new() { Value = newcomer.Id });
        }

        NeighbourLoans.Stir(guild);
    }

    public static void Attract(Guild guild) => Attract(guild, knocks);

    /// <summary>A line in the guild's channel, while both are members.</summary>
    public static void Say(Player neighbour, Player? listener, string occasion)
    {
        if (listener?.Glance.Card.GuildId == neighbour.Glance.Card.GuildId && Neighbours.Line(listener, occasion) is { } line)
            Chats.Post(neighbour, new() { Channel = Data.ChatChannel.Guild, Type = Data.ChatMessageType.Text, Content = line });
    }

    public void Register(Moments on)
    {
        on.Every(SecondsBetweenCalls, CallForMembers);
        on.NewDay(player =>
        {
            // The range keeps only the last delay, so at most one neighbour knocks, after 240
            // seconds.
            if (player.Guild is { } guild && guild.Members[0] == player) Attract(guild, knocks[^1..]);
        });
        on.Errand(welcome, (neighbour, about) => Say(neighbour, neighbour.World.Players.Find((uint)about.Value), "welcome"));
        on.Errand(knock, (neighbour, about) =>
        {
            if (Guilds.Find(neighbour.World, about.Value) is { } guild) Guilds.Knock(neighbour, guild, guild.Base.Condition.Apply);
        });
        on.Errand(accept, (neighbour, about) =>
        {
            // By now the neighbour may have left, changed guilds or lost the presidency.
            if (neighbour.Guild is not { } guild || guild.Key != about.Value || guild.PositionOf(neighbour.Id) != President) return;
            // Walks a copy, so that accepting may change the list of applicants meanwhile.
            foreach (uint applicant in guild.Applicants.ToArray()) GuildOffice.Accept(neighbour, guild, applicant);
        });
    }

    static void Found(NeighbourGuildTableData row, List<Player> members)
    {
        Data.GuildJoin requirement = row.level > 0 ? Data.GuildJoin.Level : Data.GuildJoin.Nil;
        Guild guild = Guilds.Found(members[0], new()
        {
            Name = row.name,
            Announcement = row.announcement,
            Language = (uint)row.language,
            Icon = (uint)row.emblem,
            JoinMatch = !row.staysOutOfMatches,
            Condition = new() { Refuse = row.closed, Apply = row.needsApproval, Join = requirement, Level = (uint)row.level },
        });
        // The founder is skipped, so place 0 is the second member.
        foreach ((int place, Player member) in members.Skip(1).Index()) guild.Enrol(member, offices.ElementAtOrDefault(place));
        foreach (Player member in members) guild.Standing(member.Id).DonateContribute = (uint)(member.Temper!.Warmth * member.Level * 2);
    }

    /// <summary>
    /// Zip stops at the shorter side: two interested neighbours and delays 12, 35, 240 give knocks
    /// after 12 and 35 seconds.
    /// </summary>
    static void Attract(Guild guild, int[] delays)
    {
        World world = guild.World;
        IEnumerable<Player> interested = Neighbours.Near(world, guild.Members[0].Level)
            .Where(one => one.Glance.Card.GuildId == "" && guild.Base.Condition.IsMetBy(one.Level) && !guild.Applicants.Contains(one.Id))
            .Take(NearestFew).Where(one => one.GuildPast.LastGuildId != guild.Id).OrderBy(_ => world.Random.Next());
        foreach ((Player neighbour, int seconds) in interested.Zip(delays)) neighbour.Later(knock, new() { Value = guild.Key }, seconds);
    }

    /// <summary>Only when somebody is there who could follow the call.</summary>
    static void CallForMembers(World world)
    {
        IReadOnlyList<Guild> guilds = Guilds.All(world);
        // This one reader's language and level decide which guilds fit.
        if (world.Players.Online.FirstOrDefault(player => player.Guild is null) is not { } reader) return;
        List<Guild> fitting =
        [
            .. guilds.Where(guild => guild is { IsFull: false, Base: { Condition.Refuse: false } settings, Members: [{ IsSeeded: true }, ..] }
                && settings.Language == reader.Language.id && settings.Condition.IsMetBy(reader.Level)),
        ];
        if (world.Pick(fitting, _ => 1) is { } caller) caller.CallForMembers(caller.Members[0]);
    }
}
