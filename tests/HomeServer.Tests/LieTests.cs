/*
 * Sends the server a false request and then its honest twin, and compares what the player owns
 * around each. The table All holds one recipe per case: it prepares the village and returns the
 * command with both messages, which mostly differ in a single value.
 * A_false_request_is_refused_and_its_honest_twin_is_met runs each recipe by its key. The other
 * tests cover names, made-up numbers and reports against a player. Change alters the player on the
 * server directly, and Belongings reads him back through a login.
 */
using Google.Protobuf;
using Google.Protobuf.WellKnownTypes;
using Ravok.HomeServer;
using Ravok.Rules;
using static Cmd.DefensiveCmd;
using static Cmd.GameSerCmd;
using static Data.Variable;
using static Ravok.HomeServerTests.Words;

namespace Ravok.HomeServerTests;

/// <summary>Games that ask for what isn't theirs are refused and get nothing. Each has an honest twin, which gets what it asks for.</summary>
public sealed class LieTests : IDisposable
{
    const int Workshop = 210104, Product = 21010401, Obstacle = 440101, Champion = 550609;
    /// <summary>
    /// The OnlyId given to whatever Build places, so that a request can name it without looking it
    /// up. A second Build with an id in the same test would use it again.
    /// </summary>
    const uint Built = 7_000_001;

    readonly Home home = new(options => options with { StartLevel = 12 });
    readonly ScriptedPlayer player;

    public LieTests()
    {
        player = home.NewPlayer();
        player.Login();
    }

    /// <summary>
    /// Only the keys are read here, so no recipe runs and no server is needed to list the cases.
    /// </summary>
    public static TheoryData<string> Wishes => [.. All.Keys];

    static Dictionary<string, Func<LieTests, (System.Enum Command, IMessage Lie, IMessage Honest)>> All => new()
    {
        ["raffle tickets for nothing"] = test => (BuyLotteryTicket, new Network.BuyLotteryTicketEvent { Add = Of(LotteryTicket, 5) }, test.Tickets),
        ["diamonds for a ticket's price"] = test =>
            (BuyLotteryTicket, new Network.BuyLotteryTicketEvent { Add = Of(Diamond, 100_000), Spend = test.Tickets.Spend }, test.Tickets),
        ["an order to a miracle that he lacks"] = test =>
        {
            // The workshop is really there, and the lie is a copy of the valid order with another
            // MiracleId. It can only fail because of the building.
            test.player.Report(DebugAddObject, new Network.DebugAddObjectEvent { ObjectList = { Thing(Workshop, 4, 4) } });
            Data.Material cost = Of(Money, test.home.Tables.Need<ProductionTableData>(Product).consumables!.count);
            Network.StartMiracleProductEvent order = new() { MiracleId = Workshop, ProductId = { Product }, Cost = cost };
            return (StartMiracleProduct, new Network.StartMiracleProductEvent(order) { MiracleId = Workshop + 2 }, order);
        },
        ["a stage's reward that no table promises"] = test =>
        {
            // The scoring is done for both claims alike, so the honest one succeeds and the false
            // one differs in nothing but its reward.
            test.player.Ask<Network.GetMergeCompetitionDataResponse>(Cmd.MergeCompetition.GetMergeCompetitionData);
            Article promised = test.home.Tables.All<MergeCompetitionStageRewardTableData>()[0].reward[0];
            test.Change(own =>
            {
                for (int i = 0; i < 10; i++) Contests.Score(own, 100501, 5);
            });
            return (Cmd.MergeCompetition.ReceiveMergeCompetitionStageReward,
                Claim(Of(Diamond, 100_000)), Claim(Of((Data.Variable)promised.id, promised.count)));

            static IMessage Claim(Data.Material reward) => new Network.ReceiveMergeCompetitionStageRewardEvent { Reward = new() { Material = { reward } } };
        },
        ["a stronger building for one gold"] = test =>
        {
            // The query after this takes the thing on the lowest cell that can be upgraded for
            // more than one gold, as a price of 1 would make the lie true. Things with a
            // TimeEventTableData row are passed over.
            test.Change(own => own.AddMonster(Champion, 1));
            (Data.Grid thing, Article price) = (
                from there in test.player.Login().Defensive.GridData.GridMap.OrderBy(cell => cell.Key)
                let next = test.home.Tables.Get<DefendItemUpgradeTableData>((int)there.Value.Id)
                where next is { targetItem: > 0, resources.count: > 1 } && test.home.Tables.Get<TimeEventTableData>((int)there.Value.Id) is null
                select (there.Value, next.resources)).First();
            // He owns exactly the full price, so an offer of 1 isn't refused for want of gold, and
            // the honest twin can just be paid.
            test.Change(own => own.Gold = price.count);
            return (UpgradeBuilding, Upgrade(1), Upgrade(price.count));

            IMessage Upgrade(int gold) => new Network.UpgradeBuildingEvent { OnlyId = thing.OnlyId, Spend = Of(Money, gold) };
        },
        ["finds that the ruin doesn't hold, for nothing"] = test =>
        {
            uint cell = test.Build(Obstacle);
            int price = test.home.Tables.Need<TapEventTableData>(Obstacle).cost!.count;
            // Both messages claim 100,000 diamonds as a find, and only the payment differs. The
            // honest one is met, but the limit at the end of the test shows that the claimed
            // diamonds aren't handed out.
            return (RemoveRuins, Clear(0), Clear(price));

            IMessage Clear(int gold) => new Network.RuinsEvent
            {
                Coordinate = DefenceBoard.Coordinate(cell),
                OnlyId = Built,
                Material = Of(Money, gold),
                Reward = { Of(Diamond, 100_000) },
            };
        },
        ["a trap's charge for nothing"] = test =>
        {
            // A trap without a positive reset cost would be no use here, since an empty Spend
            // would then be the right payment.
            TrapTableData trap = test.home.Tables.All<TrapTableData>().First(row => row.resetCost is { count: > 0 });
            test.Build(trap.id);
            Data.Material price = Of((Data.Variable)trap.resetCost!.id, trap.resetCost.count);
            // Given before the lie is sent, so that he could have paid when he offers nothing.
            test.Change(own => own.Gain(price));
            return (DeployTrap, Refill(), Refill(price));

            static IMessage Refill(params Data.Material[] paid) =>
                new Network.DeployTrapEvent { Info = { new Network.DeployTrapInfo { OnlyId = Built, Times = 1 } }, Spend = { paid } };
        },
        ["weeds that are worth a fortune"] = test =>
        {
            // With 0 nothing is placed: the cell must stay open for the weed that the request puts
            // there.
            uint cell = test.Build(0);
            return (GenerateRenewableObstacles, Grow(430100), Grow(Obstacle));

            IMessage Grow(uint id) => new Network.GenerateRenewableObstaclesEvent
            {
                RefreshTime = test.home.World.NowMilliseconds,
                BlockPosition = { [cell] = new() { Id = id, OnlyId = Built } },
            };
        },
    };

    /// <summary>
    /// The honest purchase: the price of one ticket comes from the tables, so a price of 50 would
    /// make it 100 diamonds for two.
    /// </summary>
    Network.BuyLotteryTicketEvent Tickets =>
        new() { Add = Of(LotteryTicket, 2), Spend = Of(Diamond, 2 * home.Tables.Constant(Config.Define.Lottery1703)) };

    public void Dispose()
    {
        player.Dispose();
        home.Dispose();
    }

    [Theory]
    [MemberData(nameof(Wishes))]
    public void A_false_request_is_refused_and_its_honest_twin_is_met(string wish)
    {
        // The diamonds and the recipe come before the first look at his belongings; otherwise
        // their changes would be mistaken for an effect of the lie.
        Change(own => own.Change(Diamond, 10_000));
        (System.Enum command, IMessage lie, IMessage honest) = All[wish](this);
        var before = Belongings();
        // Ask throws when the server refuses, and the message has to say so; another failure, such
        // as a lost connection, doesn't pass for a refusal.
        Assert.Contains("refused", Assert.Throws<InvalidOperationException>(() => player.Ask<Empty>(command, lie)).Message);
        Assert.Equal(before, Belongings());
        player.Ask<Empty>(command, honest);
        Assert.NotEqual(before, Belongings());
        // Honest requests may bring a small reward. The allowance of 1000 leaves room for that and
        // still catches the 100,000 that some messages claim.
        Assert.InRange(player.Login().Game.Material.Diamond, 0, before.Material.Diamond + 1000);
    }

    [Theory]
    [InlineData("Ann\n\n\nBee", false)]
    [InlineData("Ann\u0007", false)]
    [InlineData("<b>Ann</b> 安", true)]
    public void A_name_is_one_line(string name, bool isTaken)
    {
        player.Report(UpdateNickname, new Network.UpdateNicknameEvent { Nickname = name });
        // A refused name leaves the old one, "Test", in place. An accepted one is kept letter by
        // letter, tags and Chinese characters included.
        Assert.Equal(isTaken ? name : "Test", player.Login().Base.Nickname);
    }

    [Fact]
    public void Numbers_that_a_game_makes_up_reach_nobody_else()
    {
        const uint Ball = 7;
        uint trophies = player.Login().Trophy;
        player.Report(TapFlyObject, new Network.TapFlyObjectEvent { Reward = { Of(Pvppoints, int.MaxValue) } });
        Data.AirStorageItem ball = new() { OnlyId = Ball, List = { [(uint)Pvppoints] = int.MaxValue } };
        // The second way to claim trophies takes two steps: the ball is stored with its contents,
        // then deleted under the same OnlyId, as if it had been popped.
        player.Report(GetCommentReward, new Network.GetCommentRewardEvent { AirStorage = ball });
        player.Report(UpdateFloating, new Network.UpdateFloatingEvent { OnlyId = Ball, Delete = true });
        player.Report(AddMonster, new Network.AddMonsterEvent
        {
            Add =
            {
                from kind in home.Tables.All<MonsterTableData>().OrderByDescending(kind => kind.monsterPower).Take(2)
                from number in Enumerable.Range(1, 1000)
                select new Data.AddSingleMonster { Monster = new() { MonsterId = (uint)kind.id, Attribute = new() { OnlyId = (uint)number } } },
            },
        });

        // Guilds and ranks add up everybody's trophies, and one round of raids looks at all villages.
        Assert.Equal(trophies, player.Login().Trophy);
        // The seed is fixed so that the choice is the same in every run. A raider must still be
        // found for a player with up to 2000 claimed creatures of the two strongest kinds.
        Change(own => Assert.NotNull(Raids.RaiderOf(own, new Random(1))));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(12, true)]
    public void Only_players_who_may_speak_can_silence_another(uint level, bool isSilenced)
    {
        for (int i = 0; i < 3; i++)
        {
            using ScriptedPlayer reporter = home.NewPlayer();
            reporter.Login();
            // Set after the login, because this home starts new players at level 12.
            home.World.Change(() => home.World.Players.Find(reporter.UserId)!.Card.Level = level);
            Network.ChatReportEvent report = new() { UserId = player.UserId, Type = Data.ReportType.Rude };
            // Each round uses another reporter. Ask would throw on a refusal, so even a report
            // from level 1 is answered normally; it just doesn't count towards a ban.
            reporter.Ask<Empty>(Cmd.ChatCmd.ChatReport, report);
        }

        Assert.Equal(isSilenced, home.World.Change(() => Reports.BanOf(home.World.Players.Find(player.UserId)!)) is not null);
    }

    (Data.MaterialData Material, Data.DefensiveData Base, Data.MiracleProduct Jobs) Belongings()
    {
        Network.GetLoginDataResponse village = player.Login();
        return (village.Game.Material, village.Defensive, village.Game.Product);
    }

    void Change(Action<Player> change) => home.World.Change(() => change(home.World.Players.Find(player.UserId)!));

    /// <summary>Puts something on an open cell of the base, or only finds the cell.</summary>
    uint Build(int id)
    {
        // Takes the lowest cell that the map lists as empty, or 20,020 if it lists none.
        uint cell = player.Login().Defensive.GridData.GridMap.Where(there => there.Value.Id == 0).Select(there => there.Key).DefaultIfEmpty(20_020u).Min();
        if (id != 0) Change(own => own.Base.Put(cell, (uint)id, Built));
        return cell;
    }
}
