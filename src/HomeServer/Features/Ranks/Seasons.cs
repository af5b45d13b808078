namespace Ravok.HomeServer;

/// <summary>The leaderboards, and seasons of two weeks that pay by mail whoever has fought in them. Trophies stay as they are.</summary>
public sealed class Seasons : IBattleSettler
{
    const int Days = 14, Places = 100;
    const int TextTitle = 205100001, TextListed = 205100002, TextNotListed = 205100003;

    static readonly Kept<Saved.SeasonEntry> entries = new("season");

    public void Register(CommandTable on)
    {
        on.Look(Cmd.SeasonCmd.GetSeasonData, player =>
        {
            Running(player);
            return new Data.PVPSeasonData { StartTime = player.World.StartOfWeeks(Days), EndTime = End(player.World) };
        });
        on.Look(Cmd.RankCmd.GetRank, player => new Network.GetRankResponse
        {
            Trophy = new() { List = { player.World.Players.ByTrophies.Take(Places).Select(each => each.Introduce()) }, FightTimes = Running(player).Fights },
            Guild = new() { List = { Guilds.All(player.World).Select(RowOf).OrderByDescending(row => row.TotalTrophy).Take(Places) } },
            RefreshTime = player.World.Now,
        });
    }

    public void Register(Moments on) => on.Visit(player => Running(player));

    public void Settled(Player attacker, FoughtBattle battle, Network.RequestEndFightResponse reply) => CountFight(attacker);

    /// <summary>One is enough to be paid at the end.</summary>
    public static void CountFight(Player player) => Running(player).Fights++;

    static Network.GuildRankItem RowOf(Guild guild) => new()
    {
        Id = guild.Id,
        Base = guild.Base,
        TotalTrophy = guild.TotalTrophy,
        LeaderName = guild.Members.FirstOrDefault(member => guild.PositionOf(member.Id) == Config.PositionId.President)?.Name ?? "",
    };

    static long End(World world) => world.StartOfWeeks(Days) + Days * Weeks.Day;

    /// <summary>The player's part in this season. Whoever comes first after the last one has it paid to all who have fought in it.</summary>
    static Saved.SeasonEntry Running(Player player)
    {
        Saved.SeasonEntry entry = entries.Of(player);
        // Summer time may have begun or ended since the end was noted: then it lies an hour off.
        if (player.World.StartOfWeeks(Days) < entry.EndTime - Weeks.Day) return entry;
        Pay(player.World, entry.EndTime);
        Renew(player);
        return entry;
    }

    static void Renew(Player player)
    {
        Saved.SeasonEntry entry = entries.Of(player);
        (entry.EndTime, entry.Fights) = (End(player.World), 0);
    }

    /// <summary>Neighbours count as they stood at the end, however late the first player comes back.</summary>
    static void Pay(World world, long end)
    {
        Player[] fighters =
            [.. world.Players.Accounts.Where(each => entries.Peek(each) is { Fights: > 0 } theirs && Math.Abs(theirs.EndTime - end) < Weeks.Day)];
        if (fighters.Length == 0) return;
        List<Player> order = [.. world.Players.Everybody.OrderByDescending(each => TrophiesAt(each, end)).ThenBy(each => each.Id)];
        foreach (Player fighter in fighters)
        {
            Pay(fighter, 1 + order.IndexOf(fighter));
            Renew(fighter);
        }
    }

    static void Pay(Player player, int place)
    {
        DesignTables tables = player.World.Tables;
        bool listed = place <= Places;
        Article[] rewards = [.. tables.RankOf(player.Trophies)?.seasonReward ?? [], .. (listed ? tables.RankingRewardOf(place)?.seasonReward : null) ?? []];
        IEnumerable<Article> summed = rewards.GroupBy(reward => reward.id, (id, same) => new Article(id, same.Sum(reward => reward.count)));
        Mailboxes.Send(player, Data.MailType.TrophyRankReward, TextTitle, listed ? TextListed : TextNotListed, summed, player.Trophies, place);
    }

    static int TrophiesAt(Player player, long second) =>
        player.World.Now - second > Weeks.Day && player.Temper is { } temper ? temper.TrophiesAt(second) : player.Trophies;
}
