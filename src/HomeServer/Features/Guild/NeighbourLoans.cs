namespace Ravok.HomeServer;

/// <summary>Neighbours lend what the players of their guild ask for, and now and then ask for something that those can give.</summary>
sealed class NeighbourLoans : IFeature
{
    const int SecondsBetweenRequests = 1200, LevelsPerPostLevel = 12, HighestPost = 5, StrongestFew = 3;

    /// <summary>Seconds that another player who is there gets to answer first.</summary>
    const int HeadStart = 120;

    /// <summary>Each is about a player: whose request is answered, who is asked, who is thanked.</summary>
    static readonly Errand<Saved.Number> lend = new("guild-lend"), ask = new("guild-ask"), thank = new("guild-thank");

    public static void Asked(Guild guild, Player asker)
    {
        List<Player> lenders = [.. guild.Members.Where(member => member.IsSeeded).OrderByDescending(member => member.Level).Take(StrongestFew)];
        bool othersAreThere = guild.Members.Any(member => member.IsOnline && member != asker);
        guild.World.Pick(lenders, _ => 1)?.Later(lend, new() { Value = asker.Id }, othersAreThere ? HeadStart : null);
    }

    /// <summary>A neighbour puts what he gets on guard.</summary>
    public static void Received(Player asker, Player lender)
    {
        if (!asker.IsSeeded) return;
        Loans.StateOf(asker).Use = Data.SoldiersUseType.Defensive;
        asker.Later(thank, new() { Value = lender.Id });
    }

    /// <summary>While a player is there: requests that found no lender are looked at again, and a neighbour may ask.</summary>
    public static void Stir(Guild guild)
    {
        World world = guild.World;
        if (guild.Members.FirstOrDefault(member => member.IsOnline) is not { } player) return;
        if (Loans.RequestOf(player) is not null) Asked(guild, player);
        if (world.Now < guild.QuietUntil || world.Pick([.. guild.Members.Where(member => member.IsSeeded)], _ => 1) is not { } neighbour) return;
        guild.Edit.QuietUntil = world.Now + SecondsBetweenRequests;
        neighbour.Later(ask, new() { Value = player.Id });
    }

    public void Register(Moments on)
    {
        on.Every(60, world =>
        {
            foreach (Guild guild in world.Players.Online.Select(player => player.Guild).OfType<Guild>().DistinctBy(guild => guild.Key)) Stir(guild);
        });
        on.Errand(lend, WithMate(Lend));
        on.Errand(ask, WithMate(Ask));
        on.Errand(thank, WithMate((neighbour, lender) => NeighbourGuilds.Say(neighbour, lender, "thanks")));
    }

    /// <summary>Either of them may have left meanwhile.</summary>
    static Action<Player, Saved.Number> WithMate(Action<Player, Player> act) => (neighbour, about) =>
    {
        if (neighbour.Guild?.Members.FirstOrDefault(member => member.Id == about.Value) is { } mate) act(neighbour, mate);
    };

    static void Lend(Player neighbour, Player asker)
    {
        if (Loans.RequestOf(asker) is not { } request) return;
        uint type = request.Type != 0 ? request.Type : neighbour.Monsters.Keys.MaxBy(id => id % 100) / 100;
        Loans.HandOver(neighbour, asker, type * 100 + request.GuildLevel);
        NeighbourGuilds.Say(neighbour, asker, "lent");
    }

    static void Ask(Player neighbour, Player player)
    {
        World world = neighbour.World;
        uint[] types = [0, .. player.Monsters.Keys.Select(id => id / 100).Distinct().Order()];
        int postLevel = Math.Min(GuildRules.PostLevelToBorrow + neighbour.Level / LevelsPerPostLevel, HighestPost);
        Loans.Post(neighbour, types[world.Random.Next(types.Length)], postLevel, Neighbours.Line(player, "ask") ?? "");
    }
}
