/*
 * Checks the frame of a battle: how host time turns into steps, when input applies, who enters and
 * when, how gold and stars are counted, and how keys for verification are made. Most tests step
 * the battle by Field.Run, while the first goes through Update and the host's clock. The
 * constructor puts a camp on the field, so it is the first defender in each case. Random draws and
 * salts are compared with values worked out from the same seed.
 */
using System.Globalization;
using System.Numerics;
using static Ravok.Rules.Tests.Field;

namespace Ravok.Rules.Tests;

/// <summary>The clock of a battle, what enters it, its score and its end.</summary>
public sealed class BattleStepTests
{
    readonly Field field = new();
    readonly LogicMapObject camp;

    public BattleStepTests() => camp = field.Defender(Camp, 20, 20);

    [Theory]
    [InlineData(1, 200_000, 0)]
    [InlineData(1, 200_001, 20)]
    [InlineData(2, 450_000, 80)]
    [InlineData(4, 450_000, 160)]
    public void Real_time_buys_steps(float speed, long ticks, long battleTime)
    {
        (field.TimeScale, field.Ticks) = (speed, 999_999);
        // An update before the start does nothing, and the ticks that passed before Begin don't
        // count as battle time.
        field.Logic.Update();
        field.Begin();
        field.Ticks += ticks;
        field.Logic.Update();
        // A tick is 100 ns. Exactly 20 ms buy no step, as the time must be exceeded: 45 ms at
        // speed 4 are 180 ms, which gives 8 steps and not 9.
        Assert.Equal((battleTime, battleTime / 20), (field.Logic.battleTimerMS, field.Logic.battleFrameQueue.Count));
    }

    [Fact]
    public void Without_an_army_it_ends_by_time_and_input_between_steps_never_applies()
    {
        field.Begin().InputData.attackerArmy.Clear();
        // Steps fall on multiples of 20 ms and input applies only at its exact time, so the
        // surrender at 30 is passed over.
        field.Logic.AddInputDataPerFrame(new BattleInputDataPerFrame { time = 30, isEnd = true });
        // The steps at 0 and at 180,000 both count: 180,000 / 20 + 1 = 9001.
        Assert.Equal((9001, 180_000), (field.Run(200_000).Count, field.Logic.battleTimerMS));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_surrender_ends_it_unless_a_deployment_follows_in_the_same_step(bool surrenderFirst)
    {
        // Both inputs fall into the same step, where the later one decides whether the battle
        // ends.
        if (surrenderFirst) field.Begin().Surrender();
        field.Begin().Deploy(0, Vector3.Zero, 0);
        if (!surrenderFirst) field.Logic.Surrender();
        BattleOutputDataPerFrame frame = Assert.Single(field.Run(20));
        // The three soldiers of the squad enter in both cases, even in the step that ends the
        // battle.
        Assert.Equal([1_000_000, 1_000_001, 1_000_002], frame.addAttackerUnits.Select(unit => unit.index));
        Assert.Equal((!surrenderFirst, true), (frame.isEnd, field.Logic.AllCombatUnitHaveBeenDispatched()));
    }

    [Fact]
    public void Soldiers_stand_in_a_ring_exactly_where_their_reports_say_in_any_country()
    {
        // With a comma for decimals, a position written in the current culture could no longer be
        // read back.
        CultureInfo.CurrentCulture = new CultureInfo("") { NumberFormat = { NumberDecimalSeparator = "," } };
        List<Data.PVPItem> reports = field.Begin().Deploy(0, new Vector3(10, 10, 0), 0);
        // Reset before the assertion, whose own text formatting uses the current culture too.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        // The soldiers stand 1.1547 from (10, 10) at 0°, 120° and 240°, and y is then doubled: 10
        // + 1.1547 × cos 120° = 9.4226 and 2 × (10 + 1) = 22.
        Assert.Equal(["11.1547 20", "9.422649 22", "9.422649 18"], reports.Select(item => $"{item.Process.Position.X} {item.Process.Position.Y}"));
        field.Logic.Surrender();
        // The battle must use the very number of the report, so there is no tolerance here.
        Assert.Equal(new Vector2(11.1547f, 20), field.Run(20)[0].addAttackerUnits[0].runtimeData.calculatePos);
    }

    [Fact]
    public void Sentries_come_down_at_once_and_the_reinforcement_once_when_it_sees_somebody()
    {
        camp.runtimeData.sentinelCreatureId = Fighter;
        field.Defender(Post, 40, 40);
        // The second post sees the same attacker, yet the reinforcement must come only once.
        field.Defender(Post, 40, 41);
        field.Begin().InputData.defensiveReinforce = Shooter;
        // The camp's three sentries enter 120 ms apart, and the reinforcement waits while no
        // attacker is near.
        Assert.Equal([0, 120, 240], Entries(field.Run(1000)));
        field.Dummy(40, 43);
        Assert.Equal([20, 140, 260], Entries(field.Run(1000)));

        // Times count from the start of each run, not of the battle.
        static IEnumerable<int> Entries(List<BattleOutputDataPerFrame> frames) =>
            frames.SelectMany((frame, step) => frame.addDefenderUnits.Select(_ => step * 20));
    }

    [Fact]
    public void Mines_lose_gold_blow_by_blow_and_towers_when_they_fall()
    {
        (LogicMapObject mine, LogicMapObject tower) = (field.Defender(Mine, 22, 20, gold: 1000), field.Defender(Tower, 24, 20, gold: 70));
        (mine.onlyId, tower.onlyId, tower.runtimeData.shield, tower.runtimeData.remainLotteryTicket) = (7, 8, 30, 1);
        List<int> taken = [];
        field.Logic.Event_OnCombatUnitGoldChanged += (_, gold) => taken.Add(gold);
        field.Hit(mine, 100);
        field.Hit(tower, 50);
        // The shield takes 30 of the 50, so 20 reach the hit points. The tower gives no gold yet.
        Assert.Equal((0, 280), (tower.runtimeData.shield, tower.runtimeData.hp));
        field.Hit(tower, 999);
        // A second blow on the fallen tower must not pay out again.
        field.Hit(tower, 999);
        // A third of the mine's hit points is worth a third of its gold, rounded up: 1000 / 3
        // gives 334. The tower gives its 70 as a whole.
        Assert.Equal([334, 70], taken);
        Assert.Equal(new Dictionary<int, int> { [7] = 334, [8] = 70 }, field.Logic.GetPlunderedMaterial());
        Assert.Equal((666, 1), (field.Logic.OutputData.DefenderRemainGold, field.Logic.OutputData.lootedLotteryTicket));
    }

    [Fact]
    public void Stars_come_for_the_camp_for_half_and_for_all_and_walls_and_traps_do_not_count()
    {
        LogicMapObject[] falling = [field.Defender(Wall, 9, 9), camp, field.Defender(Mine, 22, 20), field.Defender(Mine, 24, 20)];
        field.Defender(Trap, 30, 30);
        List<(int, int)> stars = [];
        field.Logic.Event_OnGenerateStar += (before, after) => stars.Add((before, after));
        foreach (LogicMapObject unit in falling) field.Hit(unit, 999);
        // The wall's fall changes nothing. The camp gives the first star, the next mine makes it
        // two of three buildings, and the last gives the third star.
        Assert.Equal([(0, 0), (0, 1), (1, 2), (2, 3)], stars);
        // The battle ends in the very next step, though the trap is still there.
        Assert.True(Assert.Single(field.Run(100)).isEnd);
    }

    [Fact]
    public void A_state_of_the_village_is_refused()
    {
        field.Begin().SwitchStatus(camp, (StatusName)8);
        // The unit keeps its state and the host gets one error; nothing is thrown.
        Assert.Equal((StatusName.Idle, 1), (camp.runtimeData.currentStatus, field.Errors.Count));
    }

    [Fact]
    public void Places_and_cells_match_and_a_range_of_nothing_costs_one_draw()
    {
        Assert.Equal(new Point(2, 5), LogicBattleSystem.GetThePointByCalculatePosition(At(2, 5)));
        // Cells are rounded down: just outside the origin lies cell −1, where cutting the fraction
        // would give 0.
        Assert.Equal(new Point(-1, -1), LogicBattleSystem.GetThePointByCalculatePosition(new Vector2(0, -0.01f)));
        // The centre comes back unchanged, but one draw is used up, so the next place comes from
        // the second and third.
        Assert.Equal(Vector2.One, field.Begin().RandomOnePosition(Vector2.One, 0));

        // The second and third draw from seed 0.
        (double angle, double distance) = (1196435762 % 361 * Math.PI / 180, 3519870697 % 2001 / 1000.0);
        // The remainders are 176 and 1642, so the place lies 1.642 from the centre at 176°, about
        // (−1.638, 0.115).
        Vector2 place = field.Logic.RandomOnePosition(Vector2.Zero, 2);
        Assert.Equal(Math.Cos(angle) * distance, place.X, 5);
        Assert.Equal(Math.Sin(angle) * distance, place.Y, 5);
    }

    /// <summary>By hand: the fighter's digest is −909, the tower's −300, the trap's 203.</summary>
    [Theory]
    [InlineData(Fighter, 0, -909)]
    [InlineData(Fighter, 7, -448)]
    [InlineData(Tower, 0, 0)]
    [InlineData(Tower, 7, -4200)]
    [InlineData(Trap, 0, 203)]
    [InlineData(Trap, 7, 399)]
    public void Digests_are_salted_by_kind(int id, int salt, long key) => Assert.Equal(key, field.Defender(id, 1, 1).CalculateKey(salt, salt % 2));

    /// <summary>
    /// Two generators from one seed run side by side: one goes into the checks, the other foretells
    /// their salts. If the first check drew more than once, the second salt wouldn't match.
    /// </summary>
    [Fact]
    public void Each_check_takes_one_salt()
    {
        LogicMapObject wall = field.Defender(Wall, 1, 1);
        field.Teach(wall, 5, SkillTrigger.Hit, [2, 1.5]).skillDelayTime = 1;
        field.Hit(wall, 1);
        (GoRandom.Random used, GoRandom.Random same) = (GoRandom.Random.New(5), GoRandom.Random.New(5));
        (int first, int second) = (same.RandRange(0, 100), same.RandRange(0, 100));
        // The unit must be checked before the skill, since both draw from the same generator.
        Network.ItemCheck unit = new BattleVerify().GetItemCheck(used, wall), skill = new BattleVerify().GetItemCheck(used, field.Logic.Skills[0]);
        Assert.Equal((Network.ItemCheck.Types.Type.Tower, wall.CalculateKey(first, first % 2)), (unit.Type, unit.Value));
        // The digest −84 is shifted left by the parity of the salt and multiplied by the salt. A
        // tower's −300 with salt 7 goes the same way: −600 × 7 = −4200.
        Assert.Equal((Network.ItemCheck.Types.Type.Skill, (-84L << second % 2) * second), (skill.Type, skill.Value));
    }
}
