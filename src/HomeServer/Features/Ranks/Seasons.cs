namespace Ravok.HomeServer;

/// <summary>The leaderboards, and seasons of two weeks that pay by mail whoever has fought in them. Trophies stay as they are.</summary>
public sealed class Seasons : IBattleSettler
{
    const int Days = 14, Places = 100;
    const int TextTitle = 205100001, TextListed = 205100002, TextNotListed = 205100003;

    static readonly Kept<Saved.SeasonEntry> entries = new("season");

    public void Register(CommandTable on)
    {
        on.Look(Cmd.SeasonCmd.GetSeasonData, player => new Data.PVPSeasonData
        {
            StartTime = player.World.StartOfWeeks(Days),
            EndTime = Running(player).EndTime,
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
        LeaderName = guild.Members.FirstOrDefault(member => guild.PositionOf(member.Id) == Config.PositionId.President)?.Glance.Card.Nickname ?? "",
    };

    /// <summary>The player's part in this season; the last one is paid first.</summary>
    static Saved.SeasonEntry Running(Player player)
    {
        Saved.SeasonEntry entry = entries.Of(player);
        if (player.World.Now < entry.EndTime) return entry;
        if (entry.Fights > 0) Pay(player, entry.EndTime);
        (entry.EndTime, entry.Fights) = (player.World.StartOfWeeks(Days) + Days * Weeks.Day, 0);
        return entry;
    }

    /// <summary>Neighbours count as they stood at the end, however late the player comes back.</summary>
    static void Pay(Player player, long end)
    {
        DesignTables tables = player.World.Tables;
        int place = 1 + player.World.Players.Everybody.Count(other => TrophiesAt(other, end) > player.Trophies);
        bool listed = place <= Places;
        Article[] rewards = [.. tables.RankOf(player.Trophies)?.seasonReward ?? [], .. (listed ? tables.RankingRewardOf(place)?.seasonReward : null) ?? []];
        IEnumerable<Article> summed = rewards.GroupBy(reward => reward.id, (id, same) => new Article(id, same.Sum(reward => reward.count)));
        Mailboxes.Send(player, Data.MailType.TrophyRankReward, TextTitle, listed ? TextListed : TextNotListed, summed, player.Trophies, place);
    }

    static int TrophiesAt(Player player, long second) =>
        player.World.Now - second > Weeks.Day && player.Temper is { } temper ? temper.TrophiesAt(second) : player.Trophies;
}
