/*
 * Checks the merge contest and the trophy season: how points arise, who is ranked where, and that
 * each reward is paid once. Each test case has its own home server. Points and trophies are mostly
 * written straight into the world through Change, while contest data, boards and mails are read by
 * requests of scripted players, who must have logged in before. Tests then move the clock past the
 * end of a contest or season, let the players come back and look at the mails, whose template
 * holds the place and the score or trophies.
 */
using Ravok.HomeServer;
using Ravok.Rules;
using static Cmd.MergeCompetition;

namespace Ravok.HomeServerTests;

public sealed class RankTests : IDisposable
{
    const int Twig = 100501;

    readonly Home home = new(options => options with { StartLevel = 12 });

    public void Dispose() => home.Dispose();

    /// <summary>
    /// The array starts at two pieces: five Twigs give 6 points and ten give 12, but six give only
    /// 2 and eight give 3.
    /// </summary>
    [Theory]
    [InlineData(Twig, new[] { 0, 1, 1, 6, 2, 2, 3, 3, 12, 4, 4, 5 })]
    [InlineData(0, new[] { 1, 1, 1, 1, 1 })]
    public void Only_whole_fives_get_the_bonus_and_a_miracle_counts_as_three(int id, int[] pointsFromTwoOn)
    {
        // Attributes take only constants, so 0 stands for an id that must be looked up: the one
        // just below the first row of the upgrade table.
        if (id == 0) id = home.Tables.All<ItemUpgradeTableData>()[0].id - 1;
        Assert.Equal(pointsFromTwoOn, pointsFromTwoOn.Select((_, i) => ContestRules.Points(home.Tables, home.World.Objects, id, i + 2)));
    }

    [Fact]
    public void A_contest_pays_each_stage_and_its_place_once()
    {
        using ScriptedPlayer player = home.NewPlayer();
        // Has to come first, since Diamonds logs in and so opens the line for the requests below.
        uint diamonds = Diamonds(player);
        Assert.True(Contest(player).UserData is { IsNovice: true, Apply: true });
        Network.ReceiveMergeCompetitionStageRewardEvent claim =
            new() { Reward = new() { Material = { new Data.Material { Variable = Data.Variable.Diamond, Count = 20 } } } };
        // 30 fives at 6 points each make 180.
        Score(player, fives: 30);
        player.Ask<Network.CommonResponse>(ReceiveMergeCompetitionStageReward, claim);
        // The contest is still running, so this must change nothing: he stays a novice.
        player.Ask<Network.CommonResponse>(FinishNoviceMergeCompetition);
        Assert.Equal((diamonds + 20, 2, true), (Diamonds(player), Contest(player).UserData.Reward.Count, Contest(player).UserData.IsNovice));

        home.Clock.Ahead += TimeSpan.FromDays(3);
        // Too late to count. The mail below still says 180, not 186.
        Score(player, fives: 1);
        Network.GetMergeCompetitionDataResponse ended = Contest(player);
        player.Ask<Network.CommonResponse>(FinishNoviceMergeCompetition);
        // Asked a second time on purpose; there must still be only one mail.
        player.Ask<Network.CommonResponse>(FinishNoviceMergeCompetition);
        Data.MailItem mail = Assert.Single(Mails(player, Data.MailType.MailMergeCompetition));
        // His place is one more than the number of rows with a higher score: with four rows above
        // 180 he would be fifth.
        Assert.Equal([1 + ended.RankData.List.Count(row => row.Score > 180), 180], mail.Template);
        Assert.True(Contest(player).UserData is { IsNovice: false, Apply: false, Score: 0 });

        // Whoever has signed up and then stays away is paid when he comes back, however late, also for the first stage that he has not claimed.
        home.Clock.Ahead += TimeSpan.FromSeconds(Contest(player).ConfigData.EndTime + 60 - home.World.Now);
        player.Ask<Network.CommonResponse>(SignUpMergeCompetition, new Network.SignUpMergeCompetitionEvent { SingUp = true });
        // These 6 points come before scoring has begun and are lost; the mail below shows 120 from
        // the twenty fives, not 126.
        Score(player, fives: 1);
        home.Clock.Ahead += TimeSpan.FromDays(3);
        Score(player, fives: 20);
        home.Clock.Ahead += TimeSpan.FromDays(40);
        Assert.Equal(0u, Contest(player).UserData.Score);
        // Sorting by score puts the novice contest first. Its mail holds no Ap, as he had claimed
        // that stage himself; the second brings the 20 that he left unclaimed.
        Assert.Equal([(180, 0), (120, 20)], Mails(player, Data.MailType.MailMergeCompetition).OrderByDescending(each => each.Template[1])
            .Select(each => ((int)each.Template[1], each.Reward.Where(item => item.Id == (uint)Data.Variable.Ap).Sum(item => (int)item.Count))));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 6)]
    public void Only_what_has_stood_on_the_board_scores(bool isThere, int points)
    {
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        Contest(player);
        Player own = home.World.Players.Find(player.UserId)!;
        int[] columns = [1, 2, 3, 4, 5];
        home.World.Change(() =>
        {
            // Clears the five cells, so that without Place there is surely nothing to merge.
            foreach (int x in columns) own.Board.Put(Words.Cell(x, 1), null);
            if (isThere) own.Place(columns.Select(x => Words.Thing(Twig, x, 1)));
        });
        player.Report(Cmd.GameSerCmd.MergeObject, new Network.MergeObjectEvent { RemoveList = { columns.Select(x => Words.At(x, 1, Twig)) } });
        // The score may be read only after the receipt, or a 0 could merely mean that the report
        // was still on its way.
        player.Settle();
        Assert.Equal((uint)points, Contest(player).UserData.Score);
    }

    [Fact]
    public void A_season_pays_only_who_has_fought_and_the_next_follows_at_once()
    {
        using ScriptedPlayer fighter = home.NewPlayer(), idler = home.NewPlayer();
        fighter.Login();
        idler.Login();
        Data.PVPSeasonData first = fighter.Ask<Data.PVPSeasonData>(Cmd.SeasonCmd.GetSeasonData);
        home.World.Change(() =>
        {
            Player champion = home.World.Players.Find(fighter.UserId)!;
            champion.Battles.Trophy = 9000;
            // Settles a battle without playing one. It is what counts as his fight, seen as
            // FightTimes 1 below.
            new Seasons().Settled(champion, null!, new());
        });
        Network.TrophyRankData board = fighter.Ask<Network.GetRankResponse>(Cmd.RankCmd.GetRank).Trophy;
        Assert.Equal((100, fighter.UserId, 1u), (board.List.Count, board.List[0].UserId, board.FightTimes));

        home.Clock.Ahead += TimeSpan.FromSeconds(first.EndTime + 1 - home.World.Now);
        // The new season starts at the very second in which the old one ended, even when asked for
        // a second later.
        Assert.Equal(first.EndTime, fighter.Ask<Data.PVPSeasonData>(Cmd.SeasonCmd.GetSeasonData).StartTime);
        fighter.Login();
        idler.Login();
        // What is due is the reward for the rank at 9000 trophies together with the one for first
        // place, compared by total count.
        int promised = home.Tables.RankOf(9000)!.seasonReward.Concat(home.Tables.RankingRewardOf(1)!.seasonReward).Sum(reward => reward.count);
        Assert.Equal(promised, Assert.Single(Mails(fighter, Data.MailType.TrophyRankReward)).Reward.Sum(item => item.Count));
        Assert.Empty(Mails(idler, Data.MailType.TrophyRankReward));
    }

    [Fact]
    public void Those_who_compete_see_one_order_and_are_paid_by_it_whoever_comes_home_first()
    {
        using ScriptedPlayer ann = home.NewPlayer(), bob = home.NewPlayer();
        ScriptedPlayer[] both = [ann, bob];
        foreach (ScriptedPlayer each in both)
        {
            each.Login();
            Contest(each);
        }

        // Makes the two differ in level, so that a list depending on who asks would show up when
        // their orders are compared.
        Change(bob, own => own.Card.Level = 40);
        home.Clock.Ahead += TimeSpan.FromDays(3);
        foreach (ScriptedPlayer each in both) each.Ask<Network.CommonResponse>(FinishNoviceMergeCompetition);
        // Goes one minute past the end of the current contest, so that both sign up for the same
        // new one.
        home.Clock.Ahead += TimeSpan.FromSeconds(Contest(ann).ConfigData.EndTime + 60 - home.World.Now);
        foreach (ScriptedPlayer each in both)
        {
            Contest(each);
            each.Ask<Network.CommonResponse>(SignUpMergeCompetition, new Network.SignUpMergeCompetitionEvent { SingUp = true });
        }

        home.Clock.Ahead += TimeSpan.FromDays(3);
        // 2000 fives make 12,000 points and Bob's 1500 make 9,000, the scores expected in the
        // mails.
        Score(ann, fives: 2000);
        Score(bob, fives: 1500);
        Assert.Equal(Order(ann), Order(bob));
        Assert.Equal([ann.UserId, bob.UserId], Order(ann)[..2]);

        // Restarts while the contest runs, so the scores must outlast the server to be paid.
        home.Restart();
        home.Clock.Ahead += TimeSpan.FromDays(7);
        foreach (ScriptedPlayer each in both)
        {
            each.Login();
            Contest(each);
        }

        // Single also shows that the novice contest, finished without a point, brought no mail.
        Assert.Equal([1, 12_000], Assert.Single(Mails(ann, Data.MailType.MailMergeCompetition)).Template);
        Assert.Equal([2, 9_000], Assert.Single(Mails(bob, Data.MailType.MailMergeCompetition)).Template);

        static uint[] Order(ScriptedPlayer player) => [.. Contest(player).RankData.List.Select(row => row.Player.UserId)];
    }

    [Fact]
    public void A_season_gives_each_place_once_whatever_happens_before_the_second_comes_home()
    {
        using ScriptedPlayer ann = home.NewPlayer(), bob = home.NewPlayer();
        foreach ((ScriptedPlayer player, uint trophies) in ((ScriptedPlayer, uint)[])[(ann, 9000), (bob, 8000)])
        {
            player.Login();
            Change(player, own => own.Battles.Trophy = trophies);
            // Without a counted fight the season would pay them nothing.
            Change(player, Seasons.CountFight);
        }

        home.Restart();
        home.Clock.Ahead += TimeSpan.FromDays(14);
        ann.Login();
        // Ann has been settled by her login. If Bob's place were taken from present trophies, her
        // 10 would make him first; he must still be second.
        Change(ann, own => own.Battles.Trophy = 10);
        bob.Login();
        Assert.Equal([9000, 1], Assert.Single(Mails(ann, Data.MailType.TrophyRankReward)).Template);
        Assert.Equal([8000, 2], Assert.Single(Mails(bob, Data.MailType.TrophyRankReward)).Template);
    }

    [Fact]
    public void A_season_in_which_summer_time_ends_is_paid_once()
    {
        using ScriptedPlayer ann = home.NewPlayer();
        // A fixed zone one hour ahead of UTC plays summer time; switching to UTC further down ends
        // it.
        home.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("summer", TimeSpan.FromHours(1), null, null);
        ann.Login();
        Change(ann, Seasons.CountFight);
        home.Clock.Zone = TimeZoneInfo.Utc;
        Data.PVPSeasonData season = ann.Ask<Data.PVPSeasonData>(Cmd.SeasonCmd.GetSeasonData);
        // Half an hour before the end, 14 days after the start. Reckoned in the earlier zone, the
        // same local hour would already have passed half an hour ago, so a fight now could be
        // taken for one of another season.
        home.Clock.Ahead += TimeSpan.FromSeconds(season.StartTime + 14 * 86400 - 1800 - home.World.Now);
        Assert.Equal(home.World.Now + 1800, ann.Ask<Data.PVPSeasonData>(Cmd.SeasonCmd.GetSeasonData).EndTime);
        Change(ann, Seasons.CountFight);
        // Now half an hour past the end. The fights before and after the change of zone belong to
        // one season and bring one mail.
        home.Clock.Ahead += TimeSpan.FromHours(1);
        ann.Login();
        Assert.Single(Mails(ann, Data.MailType.TrophyRankReward));
    }

    /// <summary>
    /// Logs in anew at each call, which replaces the line and reads the present amount.
    /// </summary>
    static uint Diamonds(ScriptedPlayer player) => (uint)player.Login().Game.Material.Diamond;

    static Network.GetMergeCompetitionDataResponse Contest(ScriptedPlayer player) =>
        player.Ask<Network.GetMergeCompetitionDataResponse>(GetMergeCompetitionData);

    static IEnumerable<Data.MailItem> Mails(ScriptedPlayer player, Data.MailType type) =>
        player.Ask<Data.MailData>(Cmd.MessageCmd.GetMailList).List.Where(mail => mail.Type == type);

    /// <summary>
    /// Goes past board and reports: each round scores a merge of five Twigs, worth 6 points while a
    /// contest counts them.
    /// </summary>
    void Score(ScriptedPlayer player, int fives) => Change(player, own =>
    {
        for (int i = 0; i < fives; i++) Contests.Score(own, Twig, 5);
    });

    /// <summary>
    /// Needs a player who has logged in once, since UserId fails without an account.
    /// </summary>
    void Change(ScriptedPlayer player, Action<Player> change) => home.World.Change(() => change(home.World.Players.Find(player.UserId)!));
}
