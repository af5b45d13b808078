/*
 * Fights whole battles on an OffstageBattle and checks that their outcome depends only on the
 * setup and the report. One play yields a report, its Process, which is then replayed or judged on
 * the same stage, on fresh ones in parallel or on a bare LogicBattleSystem, and hashes show
 * whether the runs agree. Other tests check how a stored base is read into walls, traps and
 * buildings, and that generated bases and raids keep their limits. Here stage is reused within a
 * test on purpose, so state left over from an earlier battle would show up as a difference.
 */
using System.Numerics;
using static Ravok.Rules.Tests.BattleContent;

namespace Ravok.Rules.Tests;

/// <summary>Battles from a stored base to their end, by the game's own tables.</summary>
public sealed class WholeBattleTests
{
    const int Mossling = 520102;

    readonly OffstageBattle stage = new(Tables);

    [Fact]
    public void Stored_battles_end_as_they_always_have() => Assert.Empty(StoredBattles.Faults());

    [Fact]
    public void Random_battles_are_sound_and_their_reports_replay_them_step_by_step_on_a_used_stage_and_beside_others()
    {
        // One census watches all 24 battles, so a rule may be met in any of them, but none may
        // still be missing at the end.
        BattleCensus census = new();
        // Select is lazy; ToList makes the battles run here, one after another on the shared
        // stage, before the parallel part starts.
        var fought = Enumerable.Range(0, 24).Select(RandomBattle.Make).Select(battle =>
        {
            // Set inside the fight action, which Hashes has run to its end before it returns.
            BattleResult result = null!;
            List<ulong> hashes = RandomBattle.Hashes(stage, () => result = stage.Play(battle.Setup, battle.Plan), frame => census.Watch(stage.Logic, frame));
            return (battle.Setup, result.Process, Hashes: hashes);
        }).ToList();
        Assert.Empty(census.MissingRules);

        // Each battle gets its own stage, while the tables are shared by the threads. The replay
        // must match the first run at each step, not just at the end.
        Parallel.ForEach(fought, battle =>
        {
            OffstageBattle fresh = new(Tables);
            Assert.Null(RandomBattle.Difference(battle.Hashes, RandomBattle.Hashes(fresh, () => fresh.Replay(battle.Setup, battle.Process))));
            // Judging an honest report must hand it back unchanged.
            Assert.Equal(battle.Process, fresh.Judge(battle.Setup, battle.Process).Process);
        });
    }

    [Theory]
    [InlineData(3)]
    [InlineData(5)]
    [InlineData(7)]
    public void A_scene_that_never_recycles_sees_the_same_battle(int seed)
    {
        (BattleSetup setup, List<Deployment> plan) = RandomBattle.Make(seed);
        BattleResult result = stage.Play(setup, plan);
        // Drives the logic by hand, in the order that it needs: set up, load the report, start,
        // then step until Step returns false.
        LogicBattleSystem logic = new(Tables);
        BattleInputData input = new() { defensiveReinforce = setup.DefenderReinforce };
        input.attackerArmy.AddRange(setup.Cards());
        logic.SetUp(input, new StoredBase(Tables, setup.Defence), setup.Gold, setup.LotteryBuild);
        logic.Replay(result.Process);
        logic.StartCompute();
        while (logic.Step()) { }
        Assert.Equal(result.Hash, logic.StateHash());
    }

    [Fact]
    public void Reports_cannot_bring_soldiers_that_the_army_has_not_got_or_put_them_inside()
    {
        BattleSetup setup = new(new BaseMaker(Tables, Layout).Make(100, 1), [Mossling]);
        Data.PVPItem[] honest = [.. stage.Play(setup, new RaidPlanner(Tables).Plan(setup, 1)).Process];
        ulong hash = stage.Replay(setup, honest).Hash;
        // The middle of the camp is a well-formed position, but one inside the base.
        Vector2 camp = new StoredBase(Tables, setup.Defence).Defenders.Single(thing => thing.Kind == CombatUnitEnum.Basecamp).Middle;
        // Each forgery differs from an honest item in one field, or is empty. The army holds only
        // creature 520102, so the id 520111 names nobody in it.
        Data.PVPItem[] forged =
        [
            Forge(soldier => soldier.Id = Mossling + 9), Forge(soldier => soldier.Index = 1), Forge(soldier => soldier.Position.X = "NaN"),
            Forge(soldier => soldier.Position = PositionText.Write(camp)), Forge(soldier => soldier.Position.Y = "1e30"), new(),
            Forge(soldier => soldier.BattleArrayIndex = 1),
        ];
        // The forgeries come first, so a refused item must not use up the card that the honest one
        // needs later. The repeated first item at the end asks for a soldier that has already been
        // put down.
        BattleResult judged = stage.Judge(setup, [.. forged, .. honest, honest[0]]);
        // Seven forgeries and one repeat make eight refusals, and the battle must still end with
        // the hash of the honest report.
        Assert.Equal((hash, forged.Length + 1), (judged.Hash, judged.Refused));
        Assert.Equal(honest, judged.Process);

        Data.PVPItem Forge(Action<Data.PVPObjectData> change)
        {
            // A copy, because the honest items are judged and compared afterwards.
            Data.PVPItem item = honest[0].Clone();
            change(item.Process);
            return item;
        }
    }

    [Fact]
    public void A_base_has_shared_rings_on_free_open_cells_and_leaves_out_what_cannot_fight()
    {
        const int camp = 400101, walledTower = 410104, scarecrow = 420501, ruin = 410100;
        Data.DefensiveData stored = new() { GridData = new() { Size = new() { Width = 40, Height = 40 } }, BuildingData = new() };
        // Opens the cells with x from 10 to 19 and y from 10 to 14; an id of 0 means that nothing
        // stands there.
        foreach (int x in Enumerable.Range(10, 10))
            foreach (int y in Enumerable.Range(10, 5)) Put(x, y, 0);
        Put(11, 11, camp);
        Put(15, 11, walledTower);
        Put(10, 14, scarecrow);
        Put(19, 10, scarecrow);
        Put(18, 13, ruin);
        Put(19, 12, camp);
        // Gives a count to the trap at (19, 10) only, whose key is 19 * 1000 + 10. The one at (10,
        // 14) has no such entry and is left out.
        stored.BuildingData.BuildingMap[19010] = new Data.Building { Count = 1 };
        StoredBase defence = new(Tables, stored);

        // One string for each y from 10 to 14, with a character for each x from 10 to 19.
        string[] seen = [.. Enumerable.Range(10, 5).Select(y => string.Concat(Enumerable.Range(10, 10).Select(x => Letter(new Point(x, y)))))];
        // The camp fills 3 by 3 cells from (11, 11) and the tower 2 by 2 from (15, 11). Their
        // rings share the column x = 14, where the level 2 wall shows from y = 10 to 13. At (10,
        // 14) the ring has a gap, since that cell of the grid holds a trap's id. The ruin at (18,
        // 13) and the second camp at (19, 12) show as dots because they don't become defenders.
        Assert.Equal(["11112222.^", "1###2##2..", "1###2##2..", "1###2222..", ".1111....."], seen);
        // Defenders must already be sorted by x, then by y.
        Assert.Equal(defence.Defenders.OrderBy(thing => thing.Cell.x).ThenBy(thing => thing.Cell.y), defence.Defenders);
        // The empty open cell (18, 10) is refused, while the trap's cell (19, 10) and (9, 10),
        // just outside the open cells, are allowed; (2, 10) is refused.
        Assert.Equal([false, true, true, false], new Point[] { new(18, 10), new(19, 10), new(9, 10), new(2, 10) }.Select(defence.CanDeploy));

        // The key doubles as the OnlyId, so the building map can name the same object by x * 1000
        // + y.
        void Put(int x, int y, uint id) => stored.GridData.GridMap[(uint)(x * 1000 + y)] = new Data.Grid { Id = id, OnlyId = (uint)(x * 1000 + y) };

        // Walls show their level, so the picture tells which ring a cell belongs to.
        string Letter(Point cell) => defence.Defenders.FirstOrDefault(thing => thing.Cells().Contains(cell)) switch
        {
            null => ".",
            { Kind: CombatUnitEnum.Wall } wall => $"{wall.Row.level}",
            { Kind: CombatUnitEnum.Trap } => "^",
            _ => "#",
        };
    }

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    [InlineData(9)]
    [InlineData(17)]
    [InlineData(60)]
    public void Made_bases_are_allowed_and_closed_and_planned_raids_put_every_card_down(int level)
    {
        int power = Strength.AtLevel(level);
        foreach (BaseStyle style in Enum.GetValues<BaseStyle>())
        {
            // Varies with the style too, so the styles of one level don't share a seed.
            int seed = level + (int)style;
            Data.DefensiveData made = new BaseMaker(Tables, Layout).Make(power, seed, style);
            // Two separate makers with the same arguments must agree, so a base can be made again
            // from its seed.
            Assert.Equal(made, new BaseMaker(Tables, Layout).Make(power, seed, style));
            StoredBase defence = new(Tables, made);
            // Nothing that the maker puts down may be dropped as unfit to fight, and no missing
            // wall may have to be added.
            Assert.Equal(defence.Objects, defence.Defenders);
            Assert.Distinct(defence.Objects.Select(thing => thing.OnlyId));
            Assert.Superset(new HashSet<CombatUnitEnum> { CombatUnitEnum.Basecamp, CombatUnitEnum.Tower, CombatUnitEnum.Resource },
                defence.Objects.Select(thing => thing.Kind).ToHashSet());

            // Throws where two things overlap.
            var standing = defence.Objects.SelectMany(thing => thing.Cells().Select(cell => (cell, thing))).ToDictionary();
            foreach (StoredObject thing in defence.Objects.Where(thing => thing.Kind != CombatUnitEnum.Wall))
            {
                // The limit stands in the row one level below, hence the id minus one. A thing
                // without such a row counts as 0 and passes.
                Assert.InRange(Tables.Get<DefendItemUpgradeTableData>(thing.Id - 1)?.monsterPower ?? 0, 0, power);
                if (!IsWalled(thing)) continue;
                // Looks at the cells one step around the thing too. A free cell there is not in
                // the dictionary and throws, so a gap fails the test; a walled neighbour is
                // accepted.
                Assert.All(thing.Cells(margin: 1), cell => Assert.True(standing[cell].Kind == CombatUnitEnum.Wall || IsWalled(standing[cell])));
            }

            List<int> army = new RaidPlanner(Tables).Army(level, power, seed);
            Assert.InRange(army.Count, 1, Tables.Need<RoleLevelTableData>(level).battleField);
            // The army may not cost more than the power, and must use at least a third of it.
            Assert.InRange(army.Sum(id => Tables.Need<MonsterTableData>(id).monsterPower), power / 3, power);
            // The reinforcement adds one card to the army, so the cards run from 0 to army.Count.
            List<Deployment> plan = new RaidPlanner(Tables).Plan(new BattleSetup(made, army) { AttackerReinforce = Mossling }, seed);
            // Cards on forbidden places are filtered out first, so a misplaced card fails as a
            // missing one.
            Assert.Equal(Enumerable.Range(0, army.Count + 1), plan.Where(card => defence.CanDeploy(card.Place)).Select(card => card.Card).Order());
        }

        static bool IsWalled(StoredObject thing) => StoredBase.WallOf(Tables, thing.Id) != 0;
    }
}
