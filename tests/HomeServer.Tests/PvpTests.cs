/*
 * Tests battles between players over the network: finding an opponent, paying for the next one,
 * fighting, settling gold and trophies, revenge, replays and the rewards that follow. Fight takes
 * the part of the game: it stores an army, asks for a match, plays the battle out on its own copy
 * of the rules, reports the events and asks for the result. Win does the same with an honest
 * report and insists on three stars. A match has to come before a report and a report before the
 * end, and tests break off in between to see how the server settles what was left open.
 */
using Ravok.HomeServer;
using Ravok.Rules;
using static Cmd.PVPCmd;
using static Data.Variable;
using static Network.MatchCommonResponse.Types;

namespace Ravok.HomeServerTests;

public sealed class PvpTests : IDisposable
{
    /// <summary>
    /// Six creatures of the kind Champion make up the army that Fight sends out; Level is where
    /// both sides of a battle begin.
    /// </summary>
    const int Level = 14, Champion = 550609;

    /// <summary>
    /// The test framework makes a new instance for each test case, so server and player are fresh
    /// every time.
    /// </summary>
    readonly Home home = new(options => options with { StartLevel = Level, ForDevelopers = true });
    readonly ScriptedPlayer player;

    public PvpTests()
    {
        player = home.NewPlayer();
        player.Login();
        // Puts the fighting lesson at a step within it. The test of the first lesson later moves
        // it to -1 to be given another opponent.
        PutLessonAt(240000);
    }

    /// <summary>
    /// Must equal what the server's tables hold, or a match is turned down with
    /// MatchVersionInvalid.
    /// </summary>
    string Version => home.Tables.Need<VersionTableData>(1).version.ToString();

    public void Dispose()
    {
        // The player hangs up before the server that he is connected to goes away.
        player.Dispose();
        home.Dispose();
    }

    [Fact]
    public void Matches_are_free_a_few_times_a_day_and_a_refused_one_costs_nothing()
    {
        Assert.Equal(Code.MatchVersionInvalid, Match(new() { Version = "old" }).Code);
        // There is no opponent yet who could be exchanged for another.
        Assert.Equal(Code.RevengeUserBusy, Match(new() { Version = Version, Type = Network.PVPMatchType.Refresh }).Code);
        // Five matches still succeed after the two refusals, which shows that those used up none
        // of the free ones.
        List<Data.PlayerData> met = [.. Enumerable.Range(0, 5).Select(_ => Match(new() { Version = Version }).Defender)];
        Assert.Equal(5, met.DistinctBy(other => other.UserId).Count());
        Assert.All(met, other => Assert.InRange((int)other.Level, Level - 2, Level + 2));
        // The sixth match without payment is refused.
        Assert.Equal(Code.RevengeUserBusy, Match(new() { Version = Version }).Code);

        Data.MaterialData before = player.Login().Game.Material;
        // Offers one diamond more than he owns. The comparison of diamonds below shows that
        // nothing was deducted.
        Assert.Equal(Code.RevengeUserBusy, Match(new() { Version = Version, Exchange = (uint)before.Diamond + 1 }).Code);
        Assert.Equal(Code.Success, Match(new() { Version = Version, Spend = new() { Variable = FightTicket, Count = 1 } }).Code);
        home.Clock.Ahead += TimeSpan.FromDays(1);
        Network.GetLoginDataResponse after = player.Login();
        // A whole day later the sole cost is one ticket; the diamonds are as they were.
        Assert.Equal((before.Diamond, before.Warehouse[(uint)FightTicket] - 1), (after.Game.Material.Diamond,
            after.Game.Material.Warehouse[(uint)FightTicket]));
        Assert.Equal(5u, after.PvpData.FreeMatch.RemainingCount);
    }

    [Fact]
    public void The_next_opponent_costs_more_each_time_and_a_fight_cannot_be_walked_away_from()
    {
        // The price of changing opponents depends on the player's rank, which follows from his
        // trophies.
        RankTableData rank = home.Tables.RankOf((int)player.Login().Trophy)!;
        // The price is right, but there is no opponent to pass over yet.
        Assert.Equal(Code.RevengeUserBusy, Next(0));
        // Coins do not buy a new match, and neither does the exchange tried next; they are not the
        // way past the free ones.
        Assert.Equal(Code.RevengeUserBusy, Match(new() { Version = Version, Spend = new() { Variable = Money, Count = 1 } }).Code);
        Assert.Equal(Code.RevengeUserBusy, Match(new() { Version = Version, Exchange = 1 }).Code);
        Assert.Equal(Code.Success, Match(new() { Version = Version }).Code);
        // The first change costs the price for none passed over. Offering that again fails, as one
        // has been passed over by then, and the price for one is accepted.
        Assert.Equal([Code.Success, Code.RevengeUserBusy, Code.Success], (Code[])[Next(0), Next(0), Next(1)]);
        Data.Material oneCoin = new() { Variable = Money, Count = 1 };
        // One coin is too little, and adding an exchange of 1 does not make up for the rest.
        Assert.Equal(Code.RevengeUserBusy, Match(new() { Version = Version, Type = Network.PVPMatchType.Refresh, Spend = oneCoin, Exchange = 1 }).Code);

        // Reports a single event and does not ask for the end, so the battle stays open on the
        // server.
        Data.PVPItem gaveUp = new() { Flow = 1, Event = Data.PVPEventType.AttackerQuit };
        player.Ask<Network.ServerTimeResponse>(ReportFightProcess, new Network.ReportFightProcessEvent { List = { gaveUp } });
        // While it is open he can neither change his opponent, even at the right price, nor look
        // for a new one.
        Assert.Equal((Code.RevengeUserBusy, Code.RevengeUserBusy), (Next(2), Match(new() { Version = Version }).Code));
        // Coming back settles the abandoned battle as a defeat, and after that matches are
        // possible again.
        player.Login();
        Assert.Equal(Data.AttackResultType.Fail, Assert.Single(Records(player)).Result);
        Assert.Equal(Code.Success, Match(new() { Version = Version }).Code);

        // Pays exactly what the tables ask after the given number of opponents passed over, so a
        // wrong number means a wrong price.
        Code Next(int passedOver) => Match(new()
        {
            Version = Version,
            Type = Network.PVPMatchType.Refresh,
            Spend = new() { Variable = Money, Count = (uint)Prices.ChangeOpponent(home.Tables, rank, passedOver).count },
        }).Code;
    }

    [Fact]
    public void What_the_attacker_takes_the_defender_loses_and_he_may_pay_it_back_once()
    {
        using ScriptedPlayer victim = home.NewPlayer();
        Network.GetLoginDataResponse attackerBefore = player.Login(), before = victim.Login();
        // This kind of match names its defender, so the test can watch both sides of the same
        // battle.
        Network.RequestEndFightResponse won = Win(player, OrientationMatch, new Network.OrientationMatchEvent { DefenderId = victim.UserId });

        Data.BattleRecord record = Assert.Single(Records(victim));
        Network.PushFoughtResponse told = Assert.Single(victim.Pushed<Network.PushFoughtResponse>(PushFoughtResponse));
        Assert.Equal(record, Assert.Single(Records(player)));
        // Both sources must have lost something, or the sums below would not show that they are
        // kept apart.
        Assert.True(record.Plunder is { LoseFromCamp: > 0, LoseFromMine: > 0 });
        // The attacker's reward and the message to the victim must name the same sum.
        Assert.Equal((record.Plunder.Plundered, record.Plunder.Plundered), ((uint)won.RewardData.MaterialMap[(uint)Money], told.PlunderMoney));

        // What follows is read after a restart, so both sides of the settlement must have been
        // saved.
        home.Restart();
        Network.GetLoginDataResponse attackerAfter = player.Login(), after = victim.Login();
        Assert.Equal(attackerBefore.Game.Material.Money.Count + record.Plunder.Plunder, attackerAfter.Game.Material.Money.Count);
        // The treasury loses just the part taken from the camp. What came from the mines shows in
        // the counts of the buildings, checked below.
        Assert.Equal((before.Game.Material.Money.Count - record.Plunder.LoseFromCamp, told.DefenderCampGold), (after.Game.Material.Money.Count,
            after.Game.Material.Money.Count));
        Assert.Equal((attackerBefore.Trophy + 20, before.Trophy - 10), (attackerAfter.Trophy, after.Trophy));
        Assert.All(told.ResourceData, left => Assert.Equal(left.Value, after.Defensive.BuildingData.BuildingMap[left.Key].Count));
        Assert.Equal(won.BoxMap, attackerAfter.Game.Camp.PlunderWarehouse.Warehouse);

        // The raider is at the game, as whoever runs the server always is.
        Network.RevengeEvent revenge = new() { Id = record.Id };
        // His treasury has room for five more coins.
        home.World.Change(() =>
        {
            Player avenger = home.World.Players.Find(victim.UserId)!;
            // Leaves room for five coins, to separate what is taken from him who loses it from
            // what the winner can keep.
            avenger.Gold = (int)avenger.Material.Money.Limit - 5;
        });
        Network.RequestEndFightResponse paidBack = Win(victim, Revenge, revenge);
        Assert.Single(paidBack.BoxMap);
        Assert.Equal(5, paidBack.RewardData.MaterialMap[(uint)Money]);
        Data.BattleRecord answer = Records(player).Single(battle => battle.Revenge);
        // Plunder is what reached the avenger, 5 coins, while Plundered is the larger sum that was
        // taken. The room is filled from the camp's share first, so nothing is left for the
        // mine's.
        Assert.True(answer.Plunder is { Plunder: 5, PlunderFromCamp: 5, PlunderFromMine: 0, Plundered: > 5 }, $"{answer.Plunder}");
        // He was connected all along, so he is told twice: who is attacking him, and then what it
        // cost him.
        Assert.Equal(victim.UserId, Assert.Single(player.Pushed<Data.PlayerData>(PushFightingResponse)).UserId);
        Assert.Equal(answer.Plunder.Plundered, Assert.Single(player.Pushed<Network.PushFoughtResponse>(PushFoughtResponse)).PlunderMoney);
        // The same record cannot be avenged a second time.
        Assert.Equal(Code.RevengeUserBusy, victim.Ask<Network.MatchCommonResponse>(Revenge, revenge).Code);
        Data.UserPVPData battles = victim.Login().PvpData;
        // Revenge uses up none of the five free matches and adds no stars towards the daily
        // reward, though it was won with three.
        Assert.Equal((5u, 0u, 5u), (battles.DailyRefresh.BattleBoxCount, battles.StarReward.Stars, battles.FreeMatch.RemainingCount));

        using ScriptedPlayer stranger = home.NewPlayer();
        stranger.Login();
        Network.GetFightHistoryEvent replay = new() { HistoryId = record.Id };
        // A replay is shown to those who took part; anybody else gets an answer without one.
        Assert.Null(stranger.Ask<Network.GetFightHistoryResponse>(GetFightHistory, replay).History);
        Assert.Equal(record.UpdateTrophy, victim.Ask<Network.GetFightHistoryResponse>(GetFightHistory, replay).History.UpdateTrophy);
    }

    /// <summary>
    /// The first case is the control: it takes the same path with a true report, so the others can
    /// fail only through their lie.
    /// </summary>
    [Theory]
    [InlineData("nothing false")]
    [InlineData("an army that he hasn't got")]
    [InlineData("a creature that the army lacks")]
    [InlineData("times out of order")]
    [InlineData("a place inside the base")]
    [InlineData("an impossible place")]
    [InlineData("no deployment at all")]
    public void Only_what_the_server_finds_is_paid_and_lost(string lie)
    {
        using ScriptedPlayer victim = home.NewPlayer();
        Network.GetLoginDataResponse before = victim.Login();
        bool isHonest = lie == "nothing false";
        // The lie about the army is told by not giving him the creatures; the other lies are put
        // into the report by Tell.
        Network.RequestEndFightResponse reply =
            Fight(player, OrientationMatch, new Network.OrientationMatchEvent { DefenderId = victim.UserId }, Tell, isOwned: !lie.StartsWith("an army"));

        Data.BattleRecord record = Assert.Single(Records(player));
        // A false report is still settled and recorded, but as a battle without stars or chest,
        // and marked as a cheat.
        Assert.Equal((isHonest ? 3u : 0u, isHonest ? 1 : 0, !isHonest), (reply.Stars, reply.BoxMap.Count, record.Cheat));
        Assert.Equal(isHonest, reply.UpdateTrophy.AttackerUpdateTrophy > 0);
        Network.GetLoginDataResponse after = victim.Login();
        // The victim's gold and buildings change just when the report was honest.
        Assert.Equal((isHonest, isHonest), (after.Gold() < before.Gold(), !after.Defensive.BuildingData.Equals(before.Defensive.BuildingData)));
        Network.GetFightHistoryEvent replay = new() { HistoryId = record.Id };
        Data.BattlePlayback seen = player.Ask<Network.GetFightHistoryResponse>(GetFightHistory, replay).History;
        // The stored replay must show what the server found. After a lie it holds no destruction,
        // whatever events the report contained.
        Assert.Equal(isHonest, seen.Process.Any(item => item.Event == Data.PVPEventType.ItemDestroy));

        // Changes the events on their way to the server according to the lie, and passes on those
        // that it does not concern.
        IEnumerable<Data.PVPItem> Tell(StoredBase defence, IEnumerable<Data.PVPItem> process)
        {
            // The middle of the base camp is surely inside the base, where no creature may be set
            // down.
            Data.Position camp = PositionText.Write(defence.Defenders.Single(thing => thing.Kind == CombatUnitEnum.Basecamp).Middle);
            bool isFirst = true;
            foreach (Data.PVPItem item in process)
            {
                // Events below AttackerQuit are the deployments, the part that the player decides;
                // the rest is left as it was.
                if (item.Event < Data.PVPEventType.AttackerQuit)
                {
                    if (lie.StartsWith("no deployment")) continue;
                    // The army is all of one kind, so the id next to it names a creature that is
                    // not in it.
                    if (lie.StartsWith("a creature")) item.Process.Id--;
                    if (lie.StartsWith("a place")) item.Process.Position = camp;
                    // This text can be read as a number and yet is no place, so a check that
                    // merely parses it would let it through.
                    if (lie.StartsWith("an impossible")) item.Process.Position.X = "NaN";
                    // Moving the first deployment to the very end makes the ones after it come
                    // earlier than it.
                    if (lie.StartsWith("times") && isFirst) item.Time = LogicBattleSystem.MAX_BATTLE_TIME;
                    isFirst = false;
                }

                yield return item;
            }
        }
    }

    [Fact]
    public async Task A_battle_that_is_ended_on_two_lines_is_paid_once()
    {
        using ScriptedPlayer victim = home.NewPlayer(), chat = home.NewPlayer();
        victim.Login();
        chat.Login();
        // Opens a second line for the same player with his id and token, so that two requests can
        // end one battle.
        chat.Ask<Network.ChatLoginResponse>(Cmd.ChatCmd.ChatLogin, new Network.ChatLoginEvent { UserId = player.UserId, Token = player.Token });
        // The battle is reported but not ended; the two lines compete for that below.
        Fight(player, OrientationMatch, new Network.OrientationMatchEvent { DefenderId = victim.UserId }, (_, process) => process, stays: false);

        // A duration that can't be true is noted when the battle has been judged and not yet settled.
        using ManualResetEventSlim judged = new(), goOn = new();
        // Holds up whoever causes the first note until goOn is set. Later notes pass straight
        // through, or the request on the other line would be stuck as well.
        home.Noted += _ =>
        {
            if (judged.IsSet) return;
            judged.Set();
            goOn.Wait();
        };
        Network.RequestEndFightEvent end = new() { Time = 1 };
        // Asked on another thread, since the answer cannot come before goOn is set further down.
        Task<Network.RequestEndFightResponse> second = Task.Run(() => chat.Ask<Network.RequestEndFightResponse>(RequestEndFight, end));
        // Waits until the second line is between judging and settling, so the order of the race is
        // fixed and not left to luck.
        judged.Wait();
        Assert.Equal(3u, player.Ask<Network.RequestEndFightResponse>(RequestEndFight, end).Stars);
        // Starts another match while the old request is held up. When that one goes on, it must
        // not be settled against this new battle.
        Assert.Equal(Code.Success, Match(new() { Version = Version }).Code);
        goOn.Set();
        // The late request gets no stars, and below there is one record and one chest, not two.
        Assert.Equal(0u, (await second).Stars);
        Assert.Single(Records(victim));
        Assert.Single(player.Login().Game.Camp.PlunderWarehouse.Warehouse);
    }

    [Fact]
    public void A_victory_that_the_player_could_not_stay_for_pays_and_counts_for_his_tasks()
    {
        // These are the ids of tasks: two main ones, and two for newcomers that belong to
        // different days.
        const uint Win = 3017, ThreeStars = 3032, DayThree = 6032, DaySeven = 6073;
        long now = home.World.Now;
        player.Report(Cmd.GameSerCmd.AddMainTask, new Network.AddMainEvent { TaskItem = { [Win] = new(), [ThreeStars] = new() } });
        // He started two days ago, 172800 seconds, so today is his third day. The task for day
        // three may advance, and the one for day seven may not.
        player.Report(Cmd.GameSerCmd.NoviceTaskRefresh, new Network.NoviceTaskRefreshEvent
        {
            TaskItem = { [DayThree] = new(), [DaySeven] = new() },
            StartTimestamp = now - 2 * 86400,
            UpdateTime = home.World.EndOfDay,
        });
        player.Settle();
        // Sends the deployments alone and never asks for the result, as if the game had died. The
        // server has to find the outcome for itself.
        Fight(player, GuideMatch, new Network.GuideMatchEvent { Version = Version },
            (_, process) => process.Where(item => item.Event < Data.PVPEventType.AttackerQuit), stays: false);

        // This login settles the open battle, and the answer to the next one is what gets checked.
        player.Login();
        Data.GameData after = player.Login().Game;
        Assert.Single(after.Camp.PlunderWarehouse.Warehouse);
        Assert.Equal([1u, 1u, 1u, 0u], (uint[])[after.Task.MainTask.TaskItem[Win].Progress, after.Task.MainTask.TaskItem[ThreeStars].Progress,
            after.Task.NoviceTask.TaskItem[DayThree].Progress, after.Task.NoviceTask.TaskItem[DaySeven].Progress]);
    }

    [Fact]
    public void The_first_lesson_brings_a_chest_and_six_stars_bring_one_reward_a_day()
    {
        Network.GuideMatchEvent lesson = new() { Version = Version };
        Assert.Equal(3, Assert.Single(Win(player, GuideMatch, lesson).BoxMap).Value.ShowList.Data.Count);
        // Three stars are not enough; the second victory makes it six.
        Assert.Null(Claim().Reward);
        Win(player, GuideMatch, lesson);
        Assert.NotNull(Claim().Reward);
        Win(player, GuideMatch, lesson);
        Win(player, GuideMatch, lesson);
        // Two more victories bring another six stars, but today's reward has been taken.
        Assert.Null(Claim().Reward);
        PutLessonAt(-1);
        Assert.NotEqual("Scarecrow", player.Ask<Network.MatchCommonResponse>(GuideMatch, lesson).Defender.Nickname);

        home.Clock.Ahead += TimeSpan.FromDays(3);
        Data.PVPStarsReward renewed = player.Login().PvpData.StarReward;
        // After three days there is one reward to earn again, with the stars back at zero and the
        // next renewal at the end of the day.
        Assert.Equal((1u, 0u, home.World.EndOfDay), (renewed.Count, renewed.Stars, renewed.NextRefreshTime));

        // In winter they are due an hour before midnight, and he has been here today.
        home.World.Change(() => home.World.Players.Find(player.UserId)!.Battles.StarReward.NextRefreshTime = home.World.Now);
        // The renewal is due at this very moment although no new day has begun. It must be moved
        // into the future all the same, or it would stay due.
        Assert.True(player.Login().PvpData.StarReward.NextRefreshTime > home.World.Now);

        Network.ObtainPVPStarRewardResponse Claim() => player.Ask<Network.ObtainPVPStarRewardResponse>(Cmd.PoolCmd.ObtainPvpstarReward);
    }

    /// <summary>
    /// The columns are the trophies of both, then the changes to attacker and defender if the
    /// attacker wins, and the same if he loses. In the third row a victory worth 10 would cost the
    /// defender 5, but he has 3 and loses those. In the last row nobody has any to lose, yet the
    /// winner still gains his 20 or 10.
    /// </summary>
    [Theory]
    [InlineData(500, 500, 20, -10, -10, 10)]
    [InlineData(500, 2000, 30, -15, -5, 5)]
    [InlineData(2000, 3, 10, -3, -15, 15)]
    [InlineData(0, 0, 20, 0, 0, 10)]
    public void A_better_opponent_is_worth_more_and_nobody_loses_what_he_has_not_got(int attacker, int defender, int won, int overrun, int lost, int held)
    {
        var (win, lose) = Trophies.AtStake(home.Tables, attacker, defender);
        Assert.Equal((won, overrun, lost, held), (win.AttackerUpdateTrophy, win.DefenderUpdateTrophy, lose.AttackerUpdateTrophy, lose.DefenderUpdateTrophy));
    }

    static IEnumerable<Data.BattleRecord> Records(ScriptedPlayer of) =>
        of.Ask<Network.ExhibitFightHistoryResponse>(ExhibitFightHistory, new Network.ExhibitFightHistoryEvent()).Histories;

    /// <summary>
    /// This is reported without waiting for an answer, on the same line as the requests that follow
    /// it.
    /// </summary>
    void PutLessonAt(int step) => player.Report(Cmd.GameSerCmd.UpdateTutorial, new Network.UpdateTutorialEvent
    {
        Data = new() { Data = { new Client.TutorialSection { Id = (uint)NoviceGuideSection.MathFighting, Progress = step } } },
    });

    Network.MatchCommonResponse Match(Network.PVPMatchEvent asked) => player.Ask<Network.MatchCommonResponse>(Cmd.PVPCmd.Match, asked);

    /// <summary>Fights with an army that nothing withstands, and reports as a game would.</summary>
    Network.RequestEndFightResponse Win(ScriptedPlayer attacker, Enum command, Google.Protobuf.IMessage request)
    {
        Network.RequestEndFightResponse reply = Fight(attacker, command, request, (_, process) => process);
        // On failure the message carries the server's log, where the reason for a rejected battle
        // can be found.
        Assert.True(reply.Stars == 3, $"{reply.Stars} stars: {string.Join("\n", home.Log)}");
        return reply;
    }

    /// <param name="isOwned">Whether he has the creatures that he wants to march with.</param>
    /// <param name="report">What his game makes of the base and a battle won with three stars.</param>
    /// <param name="stays">Whether his game lives to ask what came of it.</param>
    Network.RequestEndFightResponse Fight(ScriptedPlayer attacker, Enum command, Google.Protobuf.IMessage request,
        Func<StoredBase, IEnumerable<Data.PVPItem>, IEnumerable<Data.PVPItem>> report, bool isOwned = true, bool stays = true)
    {
        List<int> army = [.. Enumerable.Repeat(Champion, 6)];
        home.World.Change(() =>
        {
            // Gives him one creature for each place in the army, numbered from 1. Without
            // ownership the loop does not run, and he marches with creatures that he lacks.
            for (uint i = 1; i <= army.Count && isOwned; i++) home.World.Players.Find(attacker.UserId)!.AddMonster(Champion, i);
        });
        Data.BattleArrayInfo stored = new() { MonsterList = { army.Select(id => new Data.SingleMonster { MonsterId = (uint)id }) } };
        // The army has to be stored before the match, as the server compares the deployments with
        // it.
        attacker.Ask<Network.ServerTimeResponse>(Cmd.DefensiveCmd.UpdateBattleArray, new Network.UpdateBattleArrayEvent { Data = new() { List = { stored } } });
        var match = attacker.Ask<Network.MatchCommonResponse>(command, request);
        Assert.Equal(Code.Success, match.Code);
        // Built from what the match told the game, as a real one would have to do, and not from
        // the server's world.
        BattleSetup setup = new(match.Defensive, army) { Gold = match.PlunderableMap, DefenderReinforce = (int)match.DefendDonateSoldier };
        BattleResult result = new OffstageBattle(home.Tables).Play(setup, new RaidPlanner(home.Tables).Plan(setup, 1));
        // Makes sure that the battle is won here first, so a lower result from the server comes
        // from its own judgement and not from a poor plan.
        Assert.Equal(3, result.Stars);
        attacker.Ask<Network.ServerTimeResponse>(ReportFightProcess,
            new Network.ReportFightProcessEvent { List = { report(new(home.Tables, match.Defensive), result.Process) } });
        // When the game does not stay, the battle is left open on the server, and the empty reply
        // stands for no answer at all.
        return !stays ? new() : attacker.Ask<Network.RequestEndFightResponse>(RequestEndFight, new Network.RequestEndFightEvent { Time = (uint)result.Time });
    }
}
