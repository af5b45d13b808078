/*
 * Plays the creature features end to end: merging, breakthrough, raffle, tickets, recruitment and
 * the points shop. Give and Fund put creatures and supplies into the villager, a test then calls
 * the static models or clicks through a window, and the loop is stepped until the outcome shows in
 * those models. xUnit builds a new instance for each test case, so each case starts with its own
 * villager, and Dispose ends it. All tests but the collection one also call AssertServerAgrees,
 * which restarts the villager and demands that it recorded no faults.
 */
using System.Runtime.CompilerServices;
using Ravok.Engine;
using Ravok.Game;
using Ravok.Rules;
using static Data.Variable;

namespace Ravok.GameTests;

/// <summary>In a new village, with the real tables and the home server.</summary>
public sealed class CreatureTests : IDisposable
{
    readonly RandomVillager villager = new(1, false, Content());

    public void Dispose() => villager.Dispose();

    [Fact]
    public void The_collection_orders_kinds_counts_waiting_merges_and_browses_owned_levels()
    {
        Give((520102, 7), (520105, 4), (520202, 1), (530311, 9), (550502, 5));
        int merges = 0;
        MyMonsterModel.Event_RedDotCountChange += count => merges = count;
        MyMonsterModel.CheckRedDot();
        MyMonsterModel.ChooseMonsterType();

        // A kind is the id without its last two digits. Of 5201 there are 7 + 4 = 11, yet 7 are
        // waiting, since four of 520105 do not make up a five; the nine of 530311 do not count
        // either. That leaves 5 + 7 = 12 waiting creatures in two ids, out of 26 owned.
        Assert.Equal([(5505, 5), (5303, 0), (5201, 7), (5202, 0)], MyMonsterModel.chooseObjectTypeList.Select(kind => (kind.objectType, kind.redCount)));
        Assert.Equal((2, 12, 26), (merges, MyMonsterModel.GetTypeRedDotCount(0), MyMonsterModel.monsterCount));
        // Browsing skips levels that are not owned and crosses into the next kind: 520102 leads to
        // 520105, and that to 520202. The starting id need not be owned, as 520109 shows, and the
        // end gives null.
        Assert.Equal([520105, 520202, 520202, null], new[] { 520102, 520105, 520109, 550502 }.Select(id => MyMonsterModel.GetNextMonsterMsg(Row(id))?.id));
        Assert.Equal([null, 520105], new[] { 520102, 520202 }.Select(id => MyMonsterModel.GetLastMonsterMsg(Row(id))?.id));
    }

    [Fact]
    public void Merges_take_five_or_three_and_all_at_once_leaves_the_newcomers_alone()
    {
        // The target of 99 lies far above the 5 and 4 reached below, so neither task is completed
        // on the way.
        TaskGameData[] tasks = [.. new[] { Config.TaskType.Match, Config.TaskType.Match5Plus }.Select(type =>
            new TaskGameData(new DailyTaskTableData { id = 900 + (int)type, taskType = (int)type, count = 99, reward = [] }))];
        TaskModel.DailyTaskDataList.AddRange(tasks);
        Give((520202, 2), (520302, 4), (520402, 9), (520102, 12), (520103, 6), (520111, 5));
        // One merge by hand for each id: two are too few, four give three for one, nine give five
        // for two and keep four. Five of 520111 stay as they are.
        foreach (int id in (int[])[520202, 520302, 520402, 520111]) MyMonsterModel.MergeMonster(MyMonsterModel.GetDesignatedIDMonster(id)!);
        Assert.Equal([2, 0, 1, 1, 4, 2, 5], Counts(520202, 520203, 520302, 520303, 520402, 520403, 520111));

        MyMonsterModel.DisposableMonster();
        // Twelve of 520102 turn into four 520103 and leave two. The six 520103 owned before give
        // five for two 520104 and leave one, so 1 + 4 = 5 remain; merging the newcomers as well
        // would leave none.
        Assert.Equal([2, 5, 2, 5], Counts(520102, 520103, 520104, 520111));
        // Two by hand, one of them with five, and three at once.
        Assert.Equal([5, 4], tasks.Select(task => task.CurrentCount));
        TaskModel.DailyTaskDataList.Clear();
        AssertServerAgrees();
    }

    [Fact]
    public void A_breakthrough_is_whole_or_nothing_and_leaves_no_ghost_of_who_was_still_walking_home()
    {
        // Four creatures are one short, so the request below must take neither creatures nor
        // stones.
        Give((520107, 4));
        Fund(Money, 10_000);
        Fund(BreakthroughMaterial, 4);
        MyMonsterModel.Server_RequestBreakThroughMonster(520107, "");
        Assert.Equal((4, 4), (Counts(520107)[0], PlayerModel.GameData.BreakThroughStone));

        // The fifth creature completes the price: five 520107 and four stones become two 520108.
        Give((520107, 1));
        MyMonsterModel.Server_RequestBreakThroughMonster(520107, "");
        Assert.Equal([0, 2], Counts(520107, 520108));
        Assert.Equal(0, PlayerModel.GameData.BreakThroughStone);
        Loop.FastForward(20);
        Assert.DoesNotContain(Scenes.FindComponents<MapObject>(), seen => seen.Data?.Id == 520107);
        AssertServerAgrees();
    }

    [Fact]
    public void A_draw_counts_in_the_raffle_that_it_was_made_in_and_newcomers_get_numbers_of_their_own()
    {
        Assert.True(Loop.StepUntil(() => RaffleModel.activityRaffleConfigs.Count == 2, 30));
        (RaffleConfigData weekly, RaffleConfigData everyday) = (RaffleModel.activityRaffleConfigs[0], RaffleModel.activityRaffleConfigs[1]);
        Fund(LotteryTicket, RaffleModel.DrawX10Cost);
        RaffleModel.selectedRaffleCfg = weekly;
        RaffleModel.SendRaffleDrawX10Req(_ => { });
        // The selection changes before the loop runs again, so the answer arrives while the other
        // raffle is selected. The ten draws must still count for the one selected at the request.
        RaffleModel.selectedRaffleCfg = everyday;
        Assert.True(Loop.StepUntil(() => MyMonsterModel.monsterCount == 10, 30));
        Assert.Equal((10u, 0u), (RaffleModel.CountersOf(weekly)!.Num, RaffleModel.CountersOf(everyday)!.Num));

        Give((520102, 3));
        RaffleModel.SendRaffleDrawFreeReq(_ => { });
        Assert.True(Loop.StepUntil(() => MyMonsterModel.monsterCount == 14, 30));
        // Ten drawn, three given and one free make 14. A number handed out twice, even under
        // different ids, would lower the distinct count.
        Assert.Equal(14, MergeSceneModel.MonsterDataDic.Values.SelectMany(ofOneId => ofOneId.Keys).Distinct().Count());
        Assert.False(RaffleModel.CanFreeDraw(false));
        AssertServerAgrees();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Creatures_that_are_granted_when_the_player_has_left_wait_at_home_and_can_guard_a_tower(bool afterArrival)
    {
        int strength = PlayerModel.GameData.ActionPower;
        // Sent before leaving, the request is still open when the scene changes; in the other case
        // it is made from the defensive scene.
        if (!afterArrival) RaffleModel.SendRaffleDrawFreeReq(_ => { });
        GameMgr.InDefensiveScnene();
        Assert.True(Loop.StepUntil(() => !MapMgr.IsBoardLeft, 30));
        if (afterArrival) RaffleModel.SendRaffleDrawFreeReq(_ => { });
        Assert.True(Loop.StepUntil(() => MyMonsterModel.monsterCount == 1, 30));
        Assert.True(PlayerModel.GameData.ActionPower > strength);
        TowerLineupModel.GetLineupList(RarityEnum.None, MapMgr.BaseCampMapObject!);
        Assert.Single(TowerLineupModel.lineupUIList);
        GameMgr.InMergeScene();
        Assert.True(Loop.StepUntil(() => MapMgr.IsInVillage, 30));
        // Coming back must neither lose the creature nor add it a second time.
        Assert.Equal(1, MyMonsterModel.monsterCount);
        AssertServerAgrees();
    }

    [Fact]
    public void Tickets_are_bought_once_and_as_many_as_were_chosen_at_the_click()
    {
        // Tops the diamonds up to the price of exactly four tickets, so that btnMax chooses four.
        Fund(Diamond, 4 * RaffleModel.DiamondBuyTicketCost - PlayerModel.GameData.Diamond);
        int tickets = PlayerModel.GameData.LotteryTicket;
        RaffleBuyTicketUICtrl window = UIMgr.ShowUI<RaffleBuyTicketUICtrl>()!;
        Loop.Advance(0.5f);
        // Four less two leaves two tickets chosen at the first buy. The second buy and the late
        // plus come before the window has closed and must change nothing.
        foreach (Button button in (Button[])[window.btnMax, window.btnMinus, window.btnMinus, window.btnBuyTicket, window.btnBuyTicket, window.btnPlus])
            button.Clicked!();
        Assert.True(Loop.StepUntil(() => !UIMgr.IsOpen<RaffleBuyTicketUICtrl>(), 30));
        Assert.Equal((tickets + 2, 2 * RaffleModel.DiamondBuyTicketCost), (PlayerModel.GameData.LotteryTicket, PlayerModel.GameData.Diamond));
        AssertServerAgrees();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_recruit_names_the_stamina_that_found_room(int room)
    {
        PlayerGameData player = PlayerModel.GameData;
        // Leaves stamina exactly room points below its ceiling.
        Fund(Ap, player.ActionPowerCeiling - room - player.ActionPower);
        bool laidOut = false, drawn = false;
        RecruitmentSystemModel.RequestGetRecruitData(() => laidOut = true);
        Assert.True(Loop.StepUntil(() => laidOut, 30));
        RecruitmentSystemModel.RequestStageChange(RecruitRules.HighestRate);
        int cost = RecruitmentSystemModel.NextDrawCost;
        Fund(Diamond, cost);
        RecruitmentSystemModel.ReqeustRecruitment(false, cost, _ => drawn = true);
        Assert.True(Loop.StepUntil(() => drawn, 30));
        List<Article> named = RecruitmentSystemModel.GetRecruitMonsterInfo()!;
        // The first article is skipped; after it comes one stamina entry of count 1 when a point
        // found room, and no entry when the bar was full.
        Assert.Equal(Enumerable.Repeat(((int)Ap, 1), room), named.Skip(1).Select(gain => (gain.id, gain.count)));
        Assert.Equal(player.ActionPowerCeiling, player.ActionPower);
        AssertServerAgrees();
    }

    [Fact]
    public void Every_good_of_the_points_shop_is_kept_once_its_ball_is_opened()
    {
        RecruitmentSystemModel.StockShop();
        foreach (RecruitmentShopItemData good in RecruitmentSystemModel.shopList)
        {
            // Grants exactly the price of this good. The ball must be opened before the next
            // purchase, because Single below throws if two lie on the map.
            RecruitmentSystemModel.ShopScoreChanged(good.data.price);
            RecruitmentShopUICtrl.Buy(good);
            Loop.Advance(1);
            Assert.True(MapMgr.ClickTrophyBall(Scenes.FindComponents<MapObject>().Single(ball => ball.Data?.Id == MapObjectGameData.ObjectId_TrophyBall)));
        }

        int creatures = RecruitmentSystemModel.shopList.Count(good => ObjectInfo.IsCreature(Row(good.item.id)));
        AssertServerAgrees();
        // Counted after the restart in AssertServerAgrees, so the creatures must have been saved
        // and not merely shown.
        Assert.Equal(creatures, MyMonsterModel.monsterCount);
    }

    void AssertServerAgrees()
    {
        // Lets the loop run on before the restart, so that operations just made can still reach
        // the server. Faults is read last and so includes what the restart itself turns up.
        Loop.Advance(1);
        villager.Restart();
        Assert.True(villager.Faults.Count == 0, string.Join("\n", villager.Faults.Take(5)));
    }

    void Give(params (int Id, int Count)[] creatures)
    {
        foreach ((int id, int count) in creatures) villager.GiveCreatures(id, count);
    }

    void Fund(Data.Variable supply, int count) => villager.FundCreatures(supply, count);

    /// <summary>
    /// The model must return an entry even for an id with no creatures, as for 520203 above, which
    /// reads 0; a null would throw here.
    /// </summary>
    static int[] Counts(params int[] ids) => [.. ids.Select(id => MyMonsterModel.GetDesignatedIDMonster(id)!.monsterList.Count)];

    static MapObjectTableData Row(int id) => TableDataMgr.Tables.Need<MapObjectTableData>(id);

    /// <summary>
    /// The compiler fills in the path of this source file, so the tables are found from any output
    /// folder, as long as the source tree stays where it was built.
    /// </summary>
    static string Content([CallerFilePath] string here = "") => Path.Combine(Path.GetDirectoryName(here)!, "..", "..", "..", "content");
}
