using static Cmd.MergeCompetition;

namespace Ravok.HomeServer;

/// <summary>
/// The merge contest of each week: two days to sign up, four to score, one to look at the result. A newcomer first gets a short one of his own.
/// </summary>
public sealed class Contests : IFeature
{
    const int SignUpDays = 2, ScoringDays = 4, WeekDays = 7, NewcomerDays = 2, Rivals = 49;
    const int TextTitle = 230100001, TextBody = 230100002;

    /// <summary>What the idlest and the keenest neighbour score in a day of their usual play.</summary>
    const double LeastPoints = 40, MostPoints = 520;

    static readonly Kept<Saved.ContestEntry> entries = new("contest");

    /// <summary>The game never tells its points.</summary>
    public static void Score(Player player, int id, int count)
    {
        if (!IsScoring(entries.Peek(player), player.World.Now)) return;
        Data.MergeCompetitionData standing = entries.Of(player).Standing;
        standing.Score += (uint)ContestRules.Points(player.World.Tables, player.World.Objects, id, count);
        standing.UpdateTime = player.World.Now;
    }

    public void Register(CommandTable on)
    {
        on.Look(GetMergeCompetitionData, Tell);
        on.Ask(SignUpMergeCompetition, (Player player, Network.SignUpMergeCompetitionEvent wish) =>
        {
            if (Running(player) is { } entry && player.World.Now <= entry.Times.CompetitionBeginTime) entry.Standing.Apply = wish.SingUp;
            return null;
        });
        on.Ask<Network.ReceiveMergeCompetitionStageRewardEvent>(ReceiveMergeCompetitionStageReward, PayStages);
        on.Ask(FinishNoviceMergeCompetition, player =>
        {
            if (entries.Of(player) is not { Standing.IsNovice: true } entry || player.World.Now < entry.Times.CompetitionEndTime) return null;
            Pay(player, entry);
            entries.Set(player, ThisWeek(player.World));
            return null;
        });
    }

    public void Register(Moments on) => on.Grow((player, level) =>
    {
        if (level > OpeningLevel(player.World)) entries.Set(player, ThisWeek(player.World));
    });

    static int OpeningLevel(World world) => world.Tables.Need<ConstValueTableData>((int)Config.Define.MergeCompetition3104).value;

    static bool IsScoring(Saved.ContestEntry entry, long now) =>
        entry.Standing is { Apply: true } && entry.Times.CompetitionBeginTime < now && now <= entry.Times.CompetitionEndTime;

    static Network.GetMergeCompetitionDataResponse Tell(Player player)
    {
        Saved.ContestEntry entry = Running(player) ?? ThisWeek(player.World);
        return new()
        {
            UserData = entry.Standing.Clone(),
            ConfigData = entry.Times.Clone(),
            RankData = entry.Standing.GroupId == 0 ? null : new() { List = { Ranking(player, entry) } },
        };
    }

    /// <summary>The player's contest as it stands now; what has ended meanwhile is paid. Null below the contest's level.</summary>
    static Saved.ContestEntry? Running(Player player)
    {
        World world = player.World;
        if (player.Level < OpeningLevel(world)) return null;
        if (entries.Peek(player).Times is null) entries.Set(player, ForNewcomer(world.Now));

        Saved.ContestEntry entry = entries.Of(player);
        if (entry.Standing is { Apply: true, GroupId: 0 } && world.Now > entry.Times.CompetitionBeginTime) FormGroup(player, entry);
        // The newcomers' contest ends when the game asks for it.
        if (entry.Standing.IsNovice || world.Now <= entry.Times.CompetitionEndTime) return entry;
        Pay(player, entry);
        if (world.Now > entry.Times.EndTime) entries.Set(player, ThisWeek(world));
        return entries.Of(player);
    }

    static Saved.ContestEntry ForNewcomer(long now) => new()
    {
        Times = new()
        {
            BeginTime = now - 1,
            CompetitionBeginTime = now - 1,
            CompetitionEndTime = now + NewcomerDays * Weeks.Day,
            EndTime = now + NewcomerDays * Weeks.Day
        },
        Standing = new() { Apply = true, IsNovice = true },
    };

    static Saved.ContestEntry ThisWeek(World world)
    {
        long monday = world.StartOfWeeks(WeekDays);
        return new()
        {
            Times = new()
            {
                Id = (uint)world.Day(monday),
                BeginTime = monday,
                CompetitionBeginTime = monday + SignUpDays * Weeks.Day,
                CompetitionEndTime = monday + (SignUpDays + ScoringDays) * Weeks.Day,
                EndTime = monday + WeekDays * Weeks.Day - 1,
            },
            Standing = new(),
        };
    }

    /// <summary>The real players in a contest: all who have signed up for the week's, and a newcomer alone in his own.</summary>
    static List<Player> Entrants(Player player, Saved.ContestEntry entry) => entry.Standing.IsNovice ? [player] :
    [
        .. player.World.Players.Accounts.Where(each =>
            entries.Peek(each) is { Standing: { Apply: true, IsNovice: false } } theirs && theirs.Times.Id == entry.Times.Id),
    ];

    /// <summary>For all of them at once, whatever their levels: each has to see the same rivals.</summary>
    static void FormGroup(Player player, Saved.ContestEntry entry)
    {
        List<Player> entrants = Entrants(player, entry);
        int level = (int)entrants.Average(each => each.Level);
        uint[] rivals = [.. Neighbours.Near(player.World, level).Take(Rivals).Select(rival => rival.Id)];
        foreach (Saved.ContestEntry theirs in entrants.Select(entries.Of))
        {
            theirs.Standing.GroupId = 1;
            theirs.Rivals.Clear();
            theirs.Rivals.Add(rivals);
        }
    }

    /// <summary>The rewards of the stages that are reached and not yet claimed; from now on they are.</summary>
    static List<Article> TakeReachedStages(World world, Data.MergeCompetitionData standing) =>
        [.. world.Tables.All<MergeCompetitionStageRewardTableData>()
            .Where(stage => stage.needPoints <= standing.Score && standing.Reward.TryAdd((uint)stage.id, true)).Select(stage => stage.reward[0])];

    /// <summary>The game says where it has put everything; there must not be more of it than the stages promise.</summary>
    static Google.Protobuf.IMessage? PayStages(Player player, Network.ReceiveMergeCompetitionStageRewardEvent claim)
    {
        if (entries.Of(player).Standing is not { } standing || claim.Reward is not { } taken) return null;
        Dictionary<uint, long> due = [];
        foreach (Article gift in TakeReachedStages(player.World, standing)) due[(uint)gift.id] = due.GetValueOrDefault((uint)gift.id) + gift.count;
        foreach (Data.Material supply in taken.Material) Take((uint)supply.Variable, supply.Count);
        foreach (Network.ObjectInfo thing in taken.Object) Take(thing.Object.Id, 1);
        foreach (Data.AddSingleMonster creature in taken.Monster) Take(creature.Monster.MonsterId, 1);
        foreach ((uint id, uint count) in taken.AirStorage?.List ?? []) Take(id, count);
        player.Gain(taken);
        return null;

        void Take(uint id, uint count) =>
            player.Insist((due[id] = due.GetValueOrDefault(id) - count) >= 0, $"have {count} of {id} for the stages that he has reached");
    }

    /// <summary>The player's rivals, and every real player who is in the same contest, in the order that the game shows.</summary>
    static List<Data.MergeCompetitionPlayerData> Ranking(Player player, Saved.ContestEntry entry)
    {
        World world = player.World;
        long until = Math.Min(world.Now, entry.Times.CompetitionEndTime);
        IEnumerable<Data.MergeCompetitionPlayerData> rivals =
            from id in entry.Rivals
            let rival = world.Players.Find(id)!
            let keenness = Math.Pow(rival.Temper!.Trait("contest", entry.Times.Id), 2)
            let score = rival.Temper!.Effort(entry.Times.CompetitionBeginTime, until) * (LeastPoints + (MostPoints - LeastPoints) * keenness)
            select new Data.MergeCompetitionPlayerData { Player = rival.Introduce(), Score = (uint)score, Ai = true, UpdateTime = until };
        IEnumerable<Data.MergeCompetitionPlayerData> people =
            from each in Entrants(player, entry)
            let theirs = entries.Peek(each)
            select new Data.MergeCompetitionPlayerData { Player = each.Introduce(), Score = theirs.Standing.Score, UpdateTime = theirs.Standing.UpdateTime };
        return [.. rivals.Concat(people).OrderByDescending(row => row.Score).ThenBy(row => row.UpdateTime).ThenByDescending(row => row.Player.UserId)];
    }

    /// <summary>Pays all entrants at once: when the next one comes home, this one's entry may be another contest's.</summary>
    static void Pay(Player player, Saved.ContestEntry entry)
    {
        if (entry.Paid || !entry.Standing.Apply) return;
        List<Data.MergeCompetitionPlayerData> order = Ranking(player, entry);
        foreach (Player each in Entrants(player, entry).Where(each => !entries.Peek(each).Paid))
            Pay(each, 1 + order.FindIndex(row => row.Player.UserId == each.Id));
    }

    static void Pay(Player player, int place)
    {
        Saved.ContestEntry entry = entries.Of(player);
        entry.Paid = true;
        if (entry.Standing.Score == 0) return;
        // Stages that the player has not claimed in time come with the place's reward.
        IEnumerable<Article> reward = (ContestRules.RewardOf(player.World.Tables, place)?.reward ?? []).Concat(TakeReachedStages(player.World, entry.Standing))
            .GroupBy(article => article.id, (id, same) => new Article(id, same.Sum(article => article.count)));
        Mailboxes.Send(player, Data.MailType.MailMergeCompetition, TextTitle, TextBody, reward, place, entry.Standing.Score);
    }
}
