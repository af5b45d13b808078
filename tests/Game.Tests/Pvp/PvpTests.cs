/*
 * Plays a villager at a fixed level and checks army building, the price of passing over an
 * opponent, and chests. Own replaces the creatures he has, after which BattleModel works out which
 * may fight and what an army keeps. Other tests press the real window's buttons and use Linger to
 * give the game time. Restart ends the game and logs in again, which shows what was really stored
 * and what was only in memory.
 */
using System.Runtime.CompilerServices;
using Ravok.Game;
using Ravok.Rules;
using static Ravok.Rules.MonsterClassification;

namespace Ravok.GameTests;

/// <summary>Armies, prices and chests, with the whole game and its home server.</summary>
public sealed class PvpTests : IDisposable
{
    /// <summary>An army has six places at this level.</summary>
    const int Level = 7;

    readonly RandomVillager player = new(1, false, Content(), Level);

    /// <summary>
    /// The game and its home server belong to the villager and end with him.
    /// </summary>
    public void Dispose() => player.Dispose();

    [Fact]
    public void The_quick_fill_takes_the_strongest_of_each_class_in_turn()
    {
        (int tank, int fighter, int archer, int caster) = (Of(Tank), Of(Fighter), Of(Archer), Of(Caster));
        (int[] Owned, int[] Army)[] cases =
        [
            ([tank, tank, tank, tank + 1, archer, archer, archer, archer], [tank + 1, tank, tank, archer, archer, archer]),
            ([caster, caster, archer, archer, fighter, fighter, tank, tank], [tank, tank, fighter, fighter, archer, caster]),
            ([caster, fighter], [fighter, caster]),
            ([], []),
        ];
        // All cases run in one game, and the same army is filled again each time. The quick fill
        // must leave nothing of the case before.
        foreach ((int[] owned, int[] army) in cases)
        {
            Own(owned);
            BattleModel.EditTheArmy(1);
            BattleModel.QuickAddUnitToTheArmy();
            Assert.Equal(army, BattleModel.CurrentEditingArmy!.armyUnitList);
        }
    }

    [Fact]
    public void Armies_lose_the_creatures_that_are_gone_and_a_family_offers_its_highest_first()
    {
        int low = Of(Tank), high = low + 1;
        // Messages are references, so the second army gets a clone; otherwise both entries would
        // be one and the same list.
        Data.BattleArrayInfo five = new() { MonsterList = { Enumerable.Repeat(new Data.SingleMonster { MonsterId = (uint)low }, 5) } };
        BattleModel.ModifyTheLineup(new() { Data = new() { List = { five, five.Clone(), new Data.BattleArrayInfo() } } });
        Own([low, low, low, high]);
        // Each army is held against the owned creatures on its own. Both keep the three low ones,
        // though only three exist, because armies may share them.
        Assert.Equal([3, 3, 0], BattleModel.clientBattleArmy.Select(army => army.armyUnitList.Count));
        // The trimmed armies now differ from what the server sent, and this has to be noticed so
        // that they can be sent back.
        Assert.True(BattleModel.CheckTheLineupIsSame().Changed);
        // A fourth creature is owned that army 1 doesn't have. Further down, when only the three
        // low ones are left, the result is 0 although six places aren't filled.
        Assert.Equal(1, BattleModel.CheckLineupHasFull());

        BattleModel.EditTheArmy(2);
        BattleModel.RefreshCurrentLineupUnit(true);
        Assert.Equal(high, Assert.Single(BattleModel.currentLineupUnit).id);
        // With the high one used up, the family offers its next lower member instead.
        BattleModel.AddOneUnitToTheArmy(BattleModel.currentLineupUnit[0]);
        BattleModel.RefreshCurrentLineupUnit(false);
        Assert.Equal(low, Assert.Single(BattleModel.currentLineupUnit).id);

        Own([low, low, low]);
        Assert.Equal(0, BattleModel.CheckLineupHasFull());
    }

    [Fact]
    public void An_army_window_that_is_opened_again_before_the_answer_shows_each_creature_once()
    {
        EditArmyUICtrl window = UIMgr.ShowUI<EditArmyUICtrl>()!;
        // The army is changed and the window closed and opened at once, without time for an answer
        // in between.
        window.currentArmyList[0].deleteButton.Clicked!();
        Reopen();
        window.scrollView.ItemList[0].Get<LineupUnitItem>()!.OnPointerClick(new());
        Reopen();
        Assert.Empty(player.Faults);

        void Reopen()
        {
            window.closeButton.Clicked!();
            UIMgr.ShowUI<EditArmyUICtrl>();
            player.Linger(1);
            BattleModel.RefreshCurrentLineupUnit(false);
            // A creature is either in the army or still to be had. If an answer were applied on
            // top of the local change, the sum would no longer match.
            Assert.All(BattleModel.currentLineupUnit, unit =>
                Assert.Equal(unit.count, unit.remainCount + BattleModel.CurrentEditingArmy!.armyUnitList.Count(id => id == unit.id)));
        }
    }

    [Fact]
    public void An_army_is_kept_though_the_game_ends_with_its_window_open()
    {
        UIMgr.ShowUI<EditArmyUICtrl>()!.currentArmyList[0].deleteButton.Clicked!();
        // A copy, because the army's own list doesn't outlive the restart unchanged for certain.
        int[] edited = [.. BattleModel.CurrentEditingArmy!.armyUnitList];
        Assert.NotEmpty(edited);
        player.Restart();
        BattleModel.RefreshLineupUnit();
        Assert.Equal(edited, BattleModel.clientBattleArmy[0].armyUnitList);
    }

    [Fact]
    public void The_list_of_creatures_that_a_lesson_held_still_moves_again_when_that_was_broken_off()
    {
        APScrollView list = UIMgr.ShowUI<EditArmyUICtrl>()!.scrollView;
        NoviceGuideSystem.BaseInstance.UnlockTheGuide(NoviceGuideMgr.EditLineup_40020);
        // The lesson holds the list still, and hiding the window breaks it off halfway. Without
        // this check the last assertion could pass on a list that was never locked.
        Assert.False(list.ScrollRect.Horizontal);
        UIMgr.HideUI<EditArmyUICtrl>();
        // As the next login does for whoever has an army.
        NoviceGuideSystem.BaseInstance.FinishTheSection((int)NoviceGuideSection.Battle_EditLineup);
        UIMgr.ShowUI<EditArmyUICtrl>();
        Assert.True(list.ScrollRect.Horizontal);
    }

    [Fact]
    public void Each_opponent_passed_over_doubles_the_price_up_to_its_limit_until_the_next_login()
    {
        // 20 doubles with each time: 320 after four, then 640 would follow but 400 is the limit.
        // The loop leaves the counter at 6, so the 20 after the restart shows that it was reset.
        Assert.Equal([20, 40, 80, 160, 320, 400, 400], Enumerable.Range(0, 7).Select(times =>
        {
            BattleModel.changeOpponentTimes = times;
            return BattleModel.CalcChangeOpponentCostByTimes().count;
        }));
        player.Restart();
        Assert.Equal(20, BattleModel.CalcChangeOpponentCostByTimes().count);
    }

    [Fact]
    public void Whatever_a_chest_may_offer_lands_in_the_village_and_outlasts_a_power_cut()
    {
        List<BlindBoxTableData> offers = [.. player.World.Tables.All<BlindBoxTableData>()];
        // One chest for each row of the table, in slots that count from 1, each with a single
        // article to choose. They are put straight into the server's world, so the game learns of
        // them only by the restart below.
        player.World.Change(() =>
        {
            foreach ((int index, BlindBoxTableData row) in offers.Index())
                player.World.Players.Accounts[0].Chests[(uint)index + 1] = new()
                {
                    Id = (uint)row.blindBoxId * 100 + 3,
                    ShowList = new()
                    { Data = { [(uint)row.objectId] = 1 } }
                };
        });
        player.Restart();
        // The game wonders at chests that it hasn't won.
        int wonders = player.Faults.Count;
        foreach (BlindBoxTableData row in offers)
        {
            // A claimed chest has to leave the front, or the next row would be compared with the
            // wrong article.
            BattleChest chest = BattleChestModel.First!;
            chest.selectedReward = chest.waitingSelectedReward[0];
            BattleChestModel.ClaimBattleChest(chest);
            player.Linger(0.2f);
            // Once is enough: the box lies on the map unopened, and has to be there with its
            // content after the restart.
            if (row == offers[0]) player.Restart();
            MapObject placed = Assert.Single(MapMgr.GetMapObjectsById(chest.boxId, true));
            Assert.Equal(row.objectId, Assert.Single(placed.Data.stockDataList).id);
            // Opening the box makes room and lets its content out before the next chest arrives.
            MapMgr.ClickMergeScenceObject(placed);
            player.Linger(2);
        }

        player.Restart();
        Assert.Empty(BattleChestModel.battleChestList);
        Assert.True(player.Faults.Count == wonders, string.Join("\n", player.Faults.Skip(wonders).Take(3)));
    }

    /// <summary>
    /// The path of this source file is put in by the compiler, and content lies three folders above
    /// its own. Moving the file to another depth breaks this.
    /// </summary>
    static string Content([CallerFilePath] string here = "") => Path.Combine(Path.GetDirectoryName(here)!, "..", "..", "..", "content");

    /// <summary>The youngest creature of a class.</summary>
    int Of(MonsterClassification kind) => player.World.Tables.All<MonsterTableData>().First(row => row.classification == (int)kind).id;

    static void Own(int[] ids)
    {
        // One object from the map lends its data to all entries, so only ids and counts mean
        // anything here. The map mustn't be empty.
        MapObjectGameData any = GameMgr.mergeSceneLoader.entityDict.Values.SelectMany(ofOneId => ofOneId.Values).First().Data;
        MergeSceneModel.MonsterDataDic.Clear();
        foreach ((int id, int count) in ids.CountBy(id => id)) MergeSceneModel.MonsterDataDic[id] = Enumerable.Range(0, count).ToDictionary(key => key,
            _ => any);
        // The armies and the line-up are worked out from the dictionary only now; without this
        // call they would still show the creatures from before.
        BattleModel.RefreshLineupUnit();
    }
}
