/*
 * Plays small battles on a Field and checks target choice, walking and the time at which blows
 * land. The tests place defenders first, since the first attacker starts the battle, then adjust
 * that unit's staticData and let Field.Run step the clock. Some read the blows or bullets that
 * came out of the run, while others ask the battle's path and target methods directly without a
 * step. The last test needs no battle and checks the heap alone.
 */
using System.Numerics;
using static Ravok.Rules.Tests.Field;

namespace Ravok.Rules.Tests;

/// <summary>Whom units choose, how they get there, and when their blows land.</summary>
public sealed class BattleAttackTests
{
    /// <summary>
    /// xUnit builds the class anew for each case, so no battle is shared between tests.
    /// </summary>
    readonly Field field = new();

    /// <summary>
    /// The expected numbers are running totals: three blows of 10, three of 15, then four of 22.
    /// The fourth 22 shows that growth stops after the second rise.
    /// </summary>
    [Fact]
    public void Rapid_fire_grows_twice()
    {
        BattleUnitStaticData tower = field.Defender(Tower, 20, 20).staticData;
        (tower.highFrequencyAttack, tower.damageStackIntervalTime) = (true, 3);
        List<(long, int)> blows = field.BlowsOn(field.Dummy(23, 20));
        field.Run(1000);
        Assert.Equal([(20, 10), (120, 20), (220, 30), (320, 45), (420, 60), (520, 75), (620, 97), (720, 119), (820, 141), (920, 163)], blows);
    }

    /// <summary>The shot leaves at 220 ms, and three cells are 6.36 long.</summary>
    [Theory]
    [InlineData(1e6, true, 220)]
    [InlineData(126, true, 280)]
    [InlineData(126, false, null)]
    public void A_bullet_lands_once_its_time_is_up_and_harms_only_if_it_follows(double speed, bool follows, int? landing)
    {
        // At speed 126 the flight takes 6.36 / 126 s, about 50.5 ms. It would be over at 270.5 ms,
        // and the first step of 20 ms after that is 280. At 1e6 the bullet lands in the step in
        // which it leaves.
        List<(long Time, int)> blows = field.BlowsOn(field.Defender(Mine, 20, 20));
        BattleUnitStaticData shooter = field.Attacker(Shooter, 23, 20).staticData;
        (shooter.bulletSpeed, shooter.bulletCanFollowTarget) = (speed, follows);
        field.Run(1000);
        // The cast to a nullable makes "no blow" come out as null instead of 0. SingleOrDefault
        // throws on a second blow, so the run must end before the next shot, a second after the
        // first.
        Assert.Equal(landing, blows.Select(blow => (int?)blow.Time).SingleOrDefault());
    }

    [Fact]
    public void Further_shots_go_to_preferred_kinds_first_then_by_kind()
    {
        // The wall is nearest at one cell and the camp next at two, yet they come last. Distance
        // alone would give almost the reverse order.
        LogicMapObject wall = field.Defender(Wall, 21, 20), camp = field.Defender(Camp, 22, 20), main = field.Defender(Mine, 20, 23);
        LogicMapObject second = field.Defender(Mine, 20, 24);
        BattleUnitStaticData shooter = field.Attacker(Shooter, 20, 20).staticData;
        (shooter.attackTarget, shooter.attackPriority) = (4, (int)CombatUnitEnum.Resource);
        // 300 ms hold just one volley, which leaves at 220 ms, so the list is the order of targets
        // within one strike.
        Assert.Equal([main, second, camp, wall], field.Run(300).SelectMany(frame => frame.addBullets).Select(bullet => bullet.Hitter));
    }

    [Theory]
    [InlineData(CombatUnitEnum.None, 1)]
    [InlineData(CombatUnitEnum.Resource, 0)]
    public void A_preferred_building_far_away_beats_a_near_one_and_of_two_equals_the_first_wins(CombatUnitEnum preferred, int chosen)
    {
        // The order of placing sets the indexes: the mine is 0 and the camps are 1 and 2. Both
        // camps are three cells away, so only their order can decide between them.
        field.Defender(Mine, 40, 20);
        field.Defender(Camp, 20, 23);
        field.Defender(Camp, 20, 17);
        LogicMapObject shooter = field.Attacker(Shooter, 20, 20);
        shooter.staticData.attackPriority = (int)preferred;
        Assert.Equal(chosen, field.Logic.GetTargetForAttacker(shooter).Target!.index);
    }

    [Theory]
    [InlineData(Fighter, 1, false)]
    [InlineData(Fighter, 9, true)]
    [InlineData(Shooter, 9, false)]
    public void A_wall_is_broken_only_when_neither_a_short_walk_nor_a_shot_gets_past_it(int creature, int halfLength, bool breaks)
    {
        LogicMapObject camp = field.Defender(Camp, 20, 20);
        // Half a length of 1 gives 3 walls that are quickly walked around. With 9 there are 19,
        // from y = 11 to 29, and the detour gets long.
        List<LogicMapObject> walls = [.. Enumerable.Range(20 - halfLength, 2 * halfLength + 1).Select(y => field.Defender(Wall, 22, y))];
        LogicMapObject attacker = field.Attacker(creature, 29, 20);
        field.Run(15_000);
        // Exactly one wall may fall, as a single gap is enough to get through.
        Assert.Equal(breaks ? 1 : 0, walls.Count(wall => wall.IsDead));
        // A damaged camp proves that the attacker got past the wall or shot over it, and didn't
        // just stop there.
        Assert.True(camp.runtimeData.hp < camp.staticData.maxHP && !attacker.IsDead);
    }

    [Fact]
    public void Costs_of_ground_and_walls()
    {
        LogicMapObject camp = field.Defender(Camp, 20, 20), wall = field.Defender(Wall, 21, 21), fighter = field.Attacker(Fighter, 22, 22);
        // All four cells lie in row 20: open ground at x = 16 costs 1, x = 15 and x = 49 cost
        // 10,000, and the outermost column 0 costs 10,000,000.
        Assert.Equal([1, 10_000, 10_000, 10_000_000], new[] { 16, 15, 49, 0 }.Select(x => field.Logic.GetTheCostOfSpace(x, 20)));
        // The wall keeps 15 of its 30 hit points, and both paths below charge 1.5 for it. The step
        // from (22, 22) to (21, 21) is diagonal: it costs 1.414 when the target is a unit, but 1
        // when it is a position.
        field.Hit(wall, 15);
        Assert.Equal(1.414 + 1.5, field.Logic.GetTheTargetPath(fighter, wall).Cost);
        Assert.Equal(1 + 1.5, field.Logic.GetTheTargetPath(fighter, At(21, 21)).Cost);
        // No path leads to the fighter's own cell or to cells outside the field; the answer is an
        // empty list, not an exception.
        foreach (Vector2 nowhere in new[] { At(22, 22), At(-1, 20), At(20, 50) }) Assert.Empty(field.Logic.GetTheTargetPath(fighter, nowhere).Nodes);
        // The same holds when the walker itself stands outside.
        fighter.runtimeData.calculatePos = At(50, 20);
        Assert.Empty(field.Logic.GetTheTargetPath(fighter, camp).Nodes);
    }

    [Fact]
    public void Open_ground_is_crossed_in_one_line_that_ends_just_within_reach()
    {
        LogicMapObject camp = field.Defender(Camp, 20, 20), fighter = field.Attacker(Fighter, 24, 22);
        List<Vector2> path = field.Logic.GetThePathToTheTarget(fighter, camp).Path;
        // Two points mean a start and an end with no corner between, though the line runs neither
        // along the grid nor along its diagonal.
        Assert.Equal((2, At(24, 22)), (path.Count, path[0]));
        Assert.Equal(2.85, Vector2.Distance(path[1], At(20, 20)), 3);
    }

    [Fact]
    public void The_heap_settles_ties_by_place()
    {
        MinHeap<Node> heap = new();
        // Index pairs each cost with its position, which becomes the node's x and so its name.
        foreach ((int name, double cost) in new[] { 2.0, 2, 2, 1, 2 }.Index()) heap.Enqueue(new Node(name, 0) { expectedCost = cost });
        // Ties don't leave in the order they came. The result is that of an array heap which moves
        // its last entry to the root and swaps only for a smaller cost: once 3 is gone, 4 takes
        // the root and no equal cost displaces it.
        Assert.Equal([3, 4, 1, 2, 0], Enumerable.Range(0, 5).Select(_ => heap.Dequeue().x).ToList());
        Assert.Throws<InvalidOperationException>(heap.Dequeue);
    }
}
