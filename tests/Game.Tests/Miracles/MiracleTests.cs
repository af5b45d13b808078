/*
 * Plays explorations and production through a RandomVillager, which runs the whole game against
 * its home server. A test sets up miracles, starts requests as tasks, hands them to Finish to be
 * settled, and moves time on with Linger. AssertServerAgrees then restarts the game, so that what
 * it knows comes from the server again, and fails on any fault the villager has gathered. Several
 * tests start requests together on purpose, to see that overlapping answers neither pay twice nor
 * undo each other.
 */
using System.Runtime.CompilerServices;
using Ravok.Engine;
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.GameTests;

/// <summary>Explorations and production in the whole game, against its home server.</summary>
public sealed class MiracleTests : IDisposable
{
    /// <summary>
    /// A miracle's number without its last two digits is its type: 210204 / 100 = 2102 finds the
    /// herb hut's queue, and 200105 / 100 = 2001 finds the world trees on the map.
    /// </summary>
    const int WorldTree = 200105, TwoStarFountain = 201007, HerbHut = 210204, Herbs = 55, Hour = 3600;

    readonly RandomVillager villager = new(3, false, Content(), level: 12);

    static PlayerGameData Player => PlayerModel.GameData;

    /// <summary>
    /// Looked up at each use, so that after a restart it gives the list then in force instead of an
    /// old one.
    /// </summary>
    static List<ProductionTaskGameData> Queue => BranchMiracleModle.BranchMiracleDic[HerbHut / 100].productionTaskList;

    static int HerbsOwned => ComUtil.GetSuppliesValue((Data.Variable)Herbs);

    public void Dispose() => villager.Dispose();

    [Fact]
    public void Miracles_that_appear_in_one_frame_all_get_their_trips()
    {
        ExploreModel.UnlockedExploreTask(WorldTree);
        ExploreModel.UnlockedExploreTask(TwoStarFountain);
        villager.Linger(10);

        // The first pass checks what the game made of the answers, the second what it is told
        // after logging in again.
        for (int login = 0; login < 2; login++, villager.Restart())
        {
            Assert.Equal([0, 0, 1, 2, 3], ExploreModel.TasksOf(WorldTree).Select(task => task.UnlockedGrade));
            Assert.Equal([true, true, true, true, false], ExploreModel.TasksOf(TwoStarFountain).Select(task => task.Status == ExploreTaskStatus.Unlocked));
        }
    }

    [Fact]
    public void The_weakest_go_but_for_one_who_earns_the_bonus_and_they_are_away_until_their_finds_are_fetched()
    {
        MapObject tree = villager.Miracle(WorldTree)!;
        List<ExploreTaskMonsterData> all = [.. ExploreModel.GetCurrentExploreMonsterList().Order()];
        // Picks a condition that the weakest creature fails and another meets. Otherwise sending
        // the weakest would earn the bonus by chance and prove nothing.
        ExploreTaskFactorTableData condition = TableDataMgr.GetAllExploreTaskFactorTableData()
            .First(row => !MiracleRules.Meets(row, all[0].TableData) && all.Exists(creature => MiracleRules.Meets(row, creature.TableData)));
        ExploreTaskGameData forTwo = new(new Data.ExplorerTask { Id = 20010003, ConditionId = (uint)condition.id, ExtraRewardCount = 2 });
        (List<ExploreTaskMonsterData> party, bool bonus) = ExploreModel.AutoEditDispatchMonsters(forTwo);
        Assert.True(bonus);
        // The first creature that meets the condition takes one place, and the weakest of all
        // fills the other.
        Assert.Equal([all.Find(creature => MiracleRules.Meets(condition, creature.TableData))!.MonsterId, all[0].MonsterId],
            party.Select(creature => creature.MonsterId));

        // A full choice without him makes room for him.
        List<ExploreTaskMonsterData> byHand = [.. all.Where(creature => !MiracleRules.Meets(condition, creature.TableData)).Take(2)];
        // Both places are taken by creatures that miss the condition, so one has to leave: the
        // bonus is reached and the number stays at 2.
        Assert.True(ExploreModel.CompleteChoice(forTwo, all, byHand));
        Assert.Equal(2, byHand.Count);

        ExploreTaskGameData trip = SendOff(0);
        villager.Linger(Hour / 2 + 10);
        // The trip is over, but its creature stays away until the finds are fetched.
        Assert.Equal((ExploreTaskStatus.UnReceive, 1), (trip.Status, Away()));
        int diamonds = Player.Diamond;
        Finish(ExploreModel.ReceiveOneExploreTaskReward(tree, trip));
        Assert.Equal((diamonds, 0), (Player.Diamond, Away()));
        Assert.Equal(ExploreTaskStatus.Unlocked, ExploreModel.TasksOf(WorldTree)[0].Status);

        static int Away() => ExploreModel.GetCurrentExploreMonsterList().Count(creature => creature.Explore);
    }

    [Fact]
    public void Finds_that_were_refused_can_be_fetched_again_and_are_paid_once()
    {
        MapObject tree = villager.Miracle(WorldTree)!;
        // After 1810 seconds the early trip is over while the late one is still running, so
        // fetching the latter costs diamonds.
        ExploreTaskGameData early = SendOff(0), late = SendOff(1);
        villager.Linger(Hour / 2 + 10);
        // Finds come in full, whatever the treasury holds.
        villager.FundCreatures(Data.Variable.Money, Player.GoldCeiling - Player.Gold);
        (int gold, int diamonds, int price) = (Player.Gold, Player.Diamond, ExploreModel.RefreshFinishTaskCostDiamond(late));

        // Both requests start before either is answered. The early trip must keep its finds for a
        // later try.
        Finish(ExploreModel.ReceiveOneExploreTaskReward(tree, late), ExploreModel.ReceiveAllExploreTaskReward(tree));
        Assert.Equal(ExploreTaskStatus.UnReceive, early.Status);
        Finish(ExploreModel.ReceiveOneExploreTaskReward(tree, late));
        Assert.True(price > 0);
        // The late trip was asked for more than once, yet the totals show one reward of 400 gold
        // and one price paid.
        Assert.Equal((gold + 400, diamonds - price), (Player.Gold, Player.Diamond));
        AssertServerAgrees();
    }

    [Fact]
    public void What_a_trip_brings_along_waits_in_the_miracle_that_was_asked()
    {
        const int LongTrip = 20010008;
        villager.Miracle(WorldTree);
        villager.Miracle(WorldTree, another: true);
        villager.Offer(LongTrip);
        MapObject[] trees = [.. MapMgr.GetMapObjectsByType(WorldTree / 100, true)];
        Assert.Equal(2, trees.Length);

        ExploreTaskGameData trip = SendOff(ExploreModel.TasksOf(WorldTree).FindIndex(task => task.TaskId == LongTrip));
        // Sent for the second tree on purpose: a search by type alone would find the first and put
        // the stock there.
        Finish(ExploreModel.ReceiveOneExploreTaskReward(trees[1], trip));
        Assert.Equal([false, true], trees.Select(tree => tree.Data.HasStock));
        AssertServerAgrees();
    }

    [Fact]
    public void Orders_follow_each_other_and_move_up_when_one_is_hurried()
    {
        MapObject hut = villager.Miracle(HerbHut)!;
        Finish(BranchMiracleModle.PurchaseProductionSlot(hut.Data, Prices.ProductionSlot(TableDataMgr.Tables, 0)));
        Finish(BranchMiracleModle.AddAllProductionTask(hut, 3, PriceOf(3), 0));
        // An order takes an hour, so its start follows from its end. After 4200 seconds the first
        // is done and the second runs; the latter must end two hours after the start, counted from
        // the end of the first and not from when that was noticed.
        long begun = Queue[0].EndTime - Hour;
        villager.Linger(Hour + 600);
        Assert.Equal([ProductionStatus.UnReceive, ProductionStatus.InProduction, ProductionStatus.WaitProduced], Queue.Select(order => order.Status));
        Assert.Equal(begun + 2 * Hour, Queue[1].EndTime);

        // The answer to a question that was left open while the first one ended.
        int diamonds = Player.Diamond;
        long now = TimerMgr.TimestampSecond;
        // The first order has already ended, so hurrying it must cost nothing and leave the second
        // as it is.
        Finish(BranchMiracleModle.SkipProductionWaitTime(Queue[0]));
        Assert.Equal((diamonds, ProductionStatus.InProduction), (Player.Diamond, Queue[1].Status));

        Finish(BranchMiracleModle.SkipProductionWaitTime(Queue[1]));
        // The third order moves up at once and gets a full hour from now, not from the time
        // planned for it before.
        Assert.Equal((ProductionStatus.InProduction, now + Hour), (Queue[2].Status, Queue[2].EndTime));
        Assert.Equal(2, hut.Data.miracleProductionOutputList.Single().count);
        AssertServerAgrees();
    }

    [Fact]
    public void An_order_runs_and_ends_when_the_games_clock_is_behind_the_servers()
    {
        MapObject hut = villager.Miracle(HerbHut)!;
        // Sets the game's clock three seconds behind the server's, so the server's start time lies
        // in the game's future. The ten extra seconds of waiting below cover the gap.
        TimerMgr.ResetSeverTimestamp(TimerMgr.TimestampMillisecond - 3000, 0);
        Finish(BranchMiracleModle.AddAProductionTask(hut, PriceOf(1), 0));
        Assert.Equal(ProductionStatus.InProduction, Queue[0].Status);
        villager.Linger(Hour + 10);
        Assert.Equal(ProductionStatus.UnReceive, Queue[0].Status);
    }

    [Fact]
    public void What_is_collected_while_an_order_is_on_its_way_is_not_there_again()
    {
        MapObject hut = villager.Miracle(HerbHut)!;
        Finish(BranchMiracleModle.AddAProductionTask(hut, PriceOf(1), 0));
        Finish(BranchMiracleModle.SkipProductionWaitTime(Queue[0]));
        int herbs = HerbsOwned;

        // Not awaited: the finished herb is collected while the order is on its way. The order's
        // answer must not bring the collected one back, so one herb is gained and one order
        // remains.
        Task ordered = BranchMiracleModle.AddAProductionTask(hut, PriceOf(1), 0);
        MapMgr.ClickBranchMiracleOutputIconItem(hut);
        Finish(ordered);
        Assert.Equal((ProductionStatus.InProduction, herbs + 1), (Queue.Single().Status, HerbsOwned));
        AssertServerAgrees();
    }

    [Fact]
    public void The_lesson_gives_one_order_of_the_miracles_own_recipe_and_its_end_for_nothing()
    {
        MapObject hut = villager.Miracle(HerbHut + 1)!;
        (int, int) means = (Player.Gold, Player.Diamond);
        Finish(BranchMiracleModle.GuideSatrtProductionEvent(hut));
        // The end is asked for twice in the same moment but may take effect once.
        Finish(BranchMiracleModle.GuideFinishProductionEvent(Queue[0]), BranchMiracleModle.GuideFinishProductionEvent(Queue[0]));
        AssertServerAgrees();
        // Read after the restart, so these are the server's values. An output of 2 shows that the
        // recipe belongs to this miracle, one number above the herb hut.
        Assert.Equal((ProductionStatus.UnReceive, 2), (Queue.Single().Status, Queue[0].TableData.output.count));
        Assert.Equal(means, (Player.Gold, Player.Diamond));
        Assert.False(BranchMiracleModle.IsGuideStartProduction || BranchMiracleModle.IsGuideFinishProduction);
    }

    static Article PriceOf(int orders) => new((int)Data.Variable.Money, orders * MiracleRules.RecipeOf(TableDataMgr.Tables, HerbHut)!.consumables!.count);

    /// <summary>
    /// Starts the trip at this place in the world tree's list with the creatures the game would
    /// choose itself, and returns it once the server has agreed.
    /// </summary>
    ExploreTaskGameData SendOff(int place)
    {
        ExploreTaskGameData trip = ExploreModel.TasksOf(WorldTree)[place];
        Finish(ExploreModel.StartExploreTask(WorldTree, trip, ExploreModel.AutoEditDispatchMonsters(trip).Monsters, ExploreModel.StartedQuickly, false));
        return trip;
    }

    /// <summary>
    /// The tasks are started while the arguments are evaluated, so requests passed together
    /// overlap. Linger(0) then lets them be settled, and one that is unfinished or failed fails the
    /// test.
    /// </summary>
    void Finish(params Task[] asked)
    {
        villager.Linger(0);
        Assert.All(asked, task => Assert.True(task.IsCompletedSuccessfully, task.Exception?.ToString()));
    }

    /// <summary>
    /// Restarts the game, so objects taken from it earlier belong to the previous run; read lists
    /// and totals anew afterwards.
    /// </summary>
    void AssertServerAgrees()
    {
        villager.Restart();
        Assert.True(villager.Faults.Count == 0, string.Join("\n", villager.Faults));
    }

    /// <summary>
    /// The compiler fills in the path of this source file, so the content folder is found wherever
    /// the tests are run from: three levels above the folder of this class.
    /// </summary>
    static string Content([CallerFilePath] string here = "") => Path.Combine(Path.GetDirectoryName(here)!, "..", "..", "..", "content");
}
