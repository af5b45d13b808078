/*
 * Checks the two ways of winning creatures, lottery draws and recruitment, against a home server
 * of its own for each test case. The odds are tested on the world directly, with draws made in
 * bulk. The other tests speak through a scripted player, whose login has to come first because it
 * opens the line and gives him his account. Supplies are put straight into the world through
 * World.Change, and time passes only by moving the clock of the home.
 */
using Ravok.HomeServer;
using Ravok.Rules;
using static Cmd.LotteryDrawCmd;
using static Cmd.RecruitCmd;

namespace Ravok.HomeServerTests;

public sealed class RaffleTests(Xunit.Abstractions.ITestOutputHelper output) : IDisposable
{
    readonly Home home = new();

    public void Dispose() => home.Dispose();

    [Theory]
    [InlineData(0, 0.003)]
    [InlineData(5506, 0.006)]
    public void A_hundred_thousand_draws_follow_the_listed_odds(uint featured, double chanceOfFrostQueen)
    {
        var listed = RaffleOdds.Chances(home.Tables, (int)featured);
        Assert.Equal(1, listed.Sum(entry => entry.Chance), 4);
        Assert.Equal(chanceOfFrostQueen, listed.Single(entry => entry.Monster.id == 550602).Chance, 5);

        uint limit = RaffleOdds.GuaranteeLimit(home.Tables, featured != 0);
        List<MonsterTableData> won = [];
        // AddRange runs through the sequence here, so the drawing itself happens inside Change.
        home.World.Change(() => won.AddRange(Raffles.Draws(home.World, new() { BaseNum = limit }, featured).Take(100_000)));
        // Counting from 0, each draw whose index leaves the remainder limit is the guaranteed one:
        // with a limit of 9 these would be 9, 19, 29. They are kept apart because they would raise
        // the share of the rare creatures above the listed odds.
        ILookup<bool, MonsterTableData> certain = won.Index().ToLookup(draw => draw.Index % (limit + 1) == limit, draw => draw.Item);
        Assert.All(certain[true], legend => Assert.Equal((int)RarityEnum.S, legend.quality));
        int draws = certain[false].Count();
        foreach ((MonsterTableData creature, float chance) in listed)
        {
            // The slack is 5.5 standard deviations of a share over that many draws. For a chance
            // of 0.003 and about 100,000 draws it is roughly 0.00095, so shares from 0.00205 to
            // 0.00395 pass.
            double share = (double)certain[false].Count(one => one.id == creature.id) / draws, slack = 5.5 * Math.Sqrt(chance * (1 - chance) / draws);
            output.WriteLine($"{creature.id}: listed {chance:P2}, drawn {share:P2}");
            Assert.InRange(share, chance - slack, chance + slack);
        }
    }

    [Fact]
    public void Draws_need_tickets_or_their_time_and_outlast_the_server()
    {
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        Network.LotteryDrawEvent free = new(), ten = new() { Type = Data.LotteryType.Ten, Cost = new() { Variable = Data.Variable.LotteryTicket, Count = 1 } };
        // Only the first free draw wins. The second comes before its time, and the tens lack
        // tickets or name no cost.
        Assert.Equal([1, 0, 0, 0], new[] { free, free, ten, new() { Type = Data.LotteryType.Ten } }.Select(draw => Won(draw).Count));
        Network.LotteryDrawActivityEvent notRunning = new() { MonsterType = 5201, Cost = ten.Cost };
        Assert.Null(player.Ask<Network.LotteryDrawResponse>(LotteryDrawActivity, notRunning).Reward);

        Give(player, Data.Variable.LotteryTicket, 8);
        Assert.Equal(Enumerable.Range(25_000_002, 10), Won(ten).Select(one => (int)one.Monster.Attribute.OnlyId));
        home.Restart();
        // MaterialOf logs in again, which the restart makes necessary. No ticket is left, although
        // the request named a count of 1: the server reckons the price itself.
        Assert.Equal(0u, MaterialOf(player).Warehouse[(uint)Data.Variable.LotteryTicket]);
        // One free draw and ten paid ones make 11, and 999 - 11 leaves 988.
        Assert.Equal((11u, 988u), (Standing().Data.Num, Standing().Data.LeftCount));

        uint legend = Standing().Activity.Single().MonsterType;
        home.Clock.Ahead = TimeSpan.FromDays(7);
        Assert.Equal(999u, Standing().Data.LeftCount);
        Assert.NotEqual(legend, Standing().Activity.Single().MonsterType);
        Assert.Equal(DayOfWeek.Monday, DateTimeOffset.FromUnixTimeMilliseconds(Standing().Activity[0].Base.EndTime).DayOfWeek);
        Assert.Single(Won(free));

        // A refused draw comes back without a reward and counts here as an empty list.
        IList<Data.AddSingleMonster> Won(Network.LotteryDrawEvent draw) => player.Ask<Network.LotteryDrawResponse>(LotteryDraw, draw).Reward?.Monster ?? [];

        Network.LotteryDrawData Standing() => player.Ask<Network.GetBackstageCustomActivityDataResponse>(Cmd.CustomCmd.GetBackstageCustomActivityData)
            .LotteryDraw;
    }

    [Fact]
    public void A_recruitment_keeps_its_stake_gives_each_card_once_and_then_lays_out_new_ones()
    {
        using ScriptedPlayer player = home.NewPlayer();
        int diamonds = MaterialOf(player).Diamond;
        Data.RecruitLotteryData pool = player.Ask<Network.GetRecruitDataResponse>(GetRecruitData).Data.Lottery;
        // Giving up or refreshing before anything is drawn must leave the pool as it is; messages
        // are compared by value.
        Assert.Equal(pool, player.Ask<Network.RecruitGiveUpResponse>(RecruitGiveUp).Lottery);
        Assert.Equal(pool, player.Ask<Network.RecruitRefreshResponse>(RecruitRefresh, new Network.RecruitRefreshEvent { IsFree = true }).Data.Lottery);
        Assert.Empty(Draw(3, free: true).Monster);
        Assert.Empty(Draw(3).Monster);

        Give(player, Data.Variable.Diamond, 40 + 80 + 120);
        Network.RecruitLotteryResponse[] draws = [Draw(2), Draw(3), Draw(0)];
        // A kind of 5506 has to give monster 550603. Both sides are sorted because the cards may
        // come in any order.
        Assert.Equal(pool.Reward.Select(kind => kind * 100 + 3).Order(), draws.Select(draw => draw.Monster.Single().Monster.MonsterId).Order());
        // The third draw empties the pool, so its answer already holds a new one with three
        // different kinds and nothing extracted.
        Assert.Equal((0, 3, 3u), (draws[2].Lottery.Extracted.Count, draws[2].Lottery.Reward.Distinct().Count(), draws[2].Lottery.ShowAccumulateValue));
        Assert.Equal(diamonds, MaterialOf(player).Diamond);

        Network.RecruitLotteryResponse Draw(uint rate, bool free = false) =>
            player.Ask<Network.RecruitLotteryResponse>(RecruitLottery, new Network.RecruitLotteryEvent { SelectRate = rate, IsFree = free });
    }

    static Data.MaterialData MaterialOf(ScriptedPlayer player)
    {
        player.Login();
        return player.Ask<Network.GetMaterialResponse>(Cmd.GameSerCmd.GetMaterial).Material;
    }

    void Give(ScriptedPlayer player, Data.Variable supply, int count) => home.World.Change(() => home.World.Players.Find(player.UserId)!.Change(supply, count));
}
