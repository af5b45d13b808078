/*
 * Checks skills one effect at a time. A test gives a unit a skill with Field.Teach, fills in the
 * rest of its row, sets it off by a hit, a death or a strike, and steps the battle to see hit
 * points, new units or states. Each case gets its own field with a mine at (20, 20), placed by the
 * constructor. Teach writes into the field's table, so a row must be complete before its trigger
 * comes.
 */
using static Ravok.Rules.SkillTrigger;
using static Ravok.Rules.Tests.Field;

namespace Ravok.Rules.Tests;

/// <summary>Each effect of a skill, and their timing.</summary>
public sealed class BattleSkillTests
{
    readonly Field field = new();
    readonly LogicMapObject mine;

    /// <summary>
    /// Placed before a test can start the battle, the mine is defender 0.
    /// </summary>
    public BattleSkillTests() => mine = field.Defender(Mine, 20, 20);

    /// <summary>
    /// Both ends count: a duration of 1 s with an interval of 0.5 s gives three blows, at 0, 500
    /// and 1000 ms. Without a duration there is one.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, new long[] { 0 })]
    [InlineData(1, 0, 0, new long[] { 1000 })]
    [InlineData(0, 1, 0.5, new long[] { 0, 500, 1000 })]
    public void An_area_blow_strikes_at_its_release_and_at_each_interval(double delay, double duration, double interval, long[] times)
    {
        LogicMapObject caster = field.Dummy(22, 20);
        SkillTableData row = field.Teach(caster, 1, Hit, [1.55]);
        (row.skillDelayTime, row.skillDuration, row.interval) = (delay, duration, interval);
        List<(long, int)> blows = field.BlowsOn(mine);
        field.Hit(caster, 1);
        field.Run(2000);
        // A blow is 10 × 1.55 = 15.5, cut to 15. BlowsOn gives running totals, so the blow with
        // the number "before" brings the loss to 15 × (before + 1).
        Assert.Equal(times.Select((time, before) => (time, 15 * (before + 1))), blows);
        // A finished skill stays in the list and is only marked as no longer alive.
        Assert.False(field.Logic.Skills[0].isAlive);
    }

    [Fact]
    public void A_blow_that_sets_off_a_search_still_hits_everybody()
    {
        LogicMapObject other = field.Defender(Mine, 21, 20), caster = field.Dummy(22, 20);
        field.Teach(caster, 1, Hit, [1]);
        // The mine answers the blow with a skill that looks for its own targets while the caster's
        // blow is still going through its list. The other mine must be hit all the same.
        field.Teach(mine, 14, Hit, [2], OtherSkill);
        // The mine's table row has no attack power, so it borrows the caster's 10.
        mine.staticData.skillPower = caster.staticData.skillPower;
        field.Hit(caster, 1);
        field.Run(20);
        // Both mines lose 10. The caster loses 1 by the hit that starts it all and 10 × 2 by the
        // answer.
        Assert.Equal((290, 290, 279), (mine.runtimeData.hp, other.runtimeData.hp, caster.runtimeData.hp));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_last_attacker_gets_up_again_unless_it_has_used_its_one_skill(bool hitBefore)
    {
        LogicMapObject priest = field.Dummy(40, 40);
        // With no squad left in reserve, the priest's death would end the battle.
        field.Logic.InputData.attackerArmy[0].used = true;
        field.Teach(priest, 2, Death, [0.5]).skillDelayTime = 0.1;
        // The second skill needs its own row, because Teach overwrites the one it is given.
        field.Teach(priest, 1, Hit, [1], OtherSkill).settlement = true;
        if (hitBefore) field.Hit(priest, 1);
        field.Hit(priest, 999);
        List<BattleOutputDataPerFrame> frames = field.Run(200);
        // Getting up restores half of 300 hit points, after the delay of 100 ms and well within
        // the 200 ms run.
        Assert.Equal((hitBefore, hitBefore ? 0 : 150), (frames[^1].isEnd, priest.runtimeData.hp));
        // Units that Field.Attacker puts down aren't reported as added, so the one entry is the
        // priest coming back under its old index.
        Assert.Equal(hitBefore ? [] : [1_000_000], frames.SelectMany(frame => frame.addAttackerUnits).Select(unit => unit.index));
    }

    [Theory]
    [InlineData(Hit, 1)]
    [InlineData(Death, 999)]
    public void A_split_dies_once_and_leaves_copies_that_do_not_split(SkillTrigger trigger, int damage)
    {
        LogicMapObject jelly = field.Dummy(30, 30);
        // The values mean half of the hit points and two copies: 300 × 0.5 = 150 each.
        field.Teach(jelly, 3, trigger, [0.5, 2]);
        int deaths = 0;
        field.Logic.Event_OnCombatUnitDestoryed += _ => deaths++;
        field.Hit(jelly, damage);
        // The copies count as having released their skill, which keeps them from splitting in
        // turn.
        Assert.Equal([(150, true), (150, true)], field.Run(20)[0].addAttackerUnits.Select(copy => (copy.runtimeData.hp, copy.runtimeData.releasedSkill)));
        // Even a hit of 1 removes the jelly by splitting, and a deadly one must not report its
        // death a second time.
        Assert.Equal(1, deaths);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_frozen_tower_holds_still_until_the_skill_fades_or_falls_with_its_caster(bool casterDies)
    {
        LogicMapObject tower = field.Defender(Tower, 21, 20), caster = field.Dummy(22, 20);
        SkillTableData row = field.Teach(caster, 7, Hit, [0]);
        (row.skillDuration, row.interval, row.disappearControl) = (1, 0.4, true);
        field.Hit(caster, 1);
        // 900 ms lie past the last interval at 800 and before the end at 1000, so the freeze must
        // hold between them.
        field.Run(900);
        // The caster stands next to the tower and has lost only the 1 of the hit, so the tower
        // hasn't shot.
        Assert.Equal((true, 299), (tower.AffectedByFreeze(), caster.runtimeData.hp));
        // The caster's death frees the tower at once, without another step.
        if (casterDies) field.Hit(caster, 999);
        else field.Run(200);
        Assert.False(tower.AffectedByFreeze());
    }

    [Fact]
    public void A_chain_jumps_to_the_nearest_that_is_no_wall_until_none_is_left()
    {
        LogicMapObject far = field.Defender(Mine, 14, 20), near = field.Defender(Mine, 17, 20);
        // The wall is closer to the first mine than the next mine is, so it would be chosen if
        // walls weren't left out.
        field.Defender(Wall, 19, 20);
        SkillTableData row = field.Teach(field.Attacker(Shooter, 23, 20), 9, Strike, []);
        (row.skillDuration, row.interval) = (9, 0.1);
        field.Run(600);
        LogicSkill_9 chain = Assert.IsType<LogicSkill_9>(Assert.Single(field.Logic.Skills));
        Assert.Equal([mine, near, far], chain.targetList);
        // The skill is over long before its 9 s, because nobody is left to jump to. The last mine
        // has been hit just once.
        Assert.Equal((290, false), (far.runtimeData.hp, chain.isAlive));
    }

    [Fact]
    public void Every_third_strike_is_a_slower_one_that_pierces_each_enemy_in_line_once()
    {
        LogicMapObject behind = field.Defender(Mine, 18, 20), thrower = field.Attacker(Shooter, 23, 20);
        field.Teach(thrower, 10, Strike, [3, 2.5, 1]).canRepeatTrigger = true;
        // Widens the 3 that Teach sets, as the second mine is five cells from the thrower.
        field.Tables.Need<SkillTableData>(Skill).skillRange = 6;
        field.Run(2000);
        // Two ordinary strikes have gone out, at 220 and 1220 ms. The third is ready with its
        // release at 400 ms instead of 200, and the mine behind is still whole.
        Assert.Equal((true, 400, 300), (thrower.CanReleaseSkill_10(), thrower.staticData.attackFowardTime, behind.runtimeData.hp));
        field.Run(1600);
        // The piercing strike took 10 × 2.5 = 25 once, and the next strike is an ordinary one
        // again.
        Assert.Equal((false, 200, 275), (thrower.CanReleaseSkill_10(), thrower.staticData.attackFowardTime, behind.runtimeData.hp));
    }

    [Fact]
    public void A_summoner_keeps_to_its_limit_and_replaces_the_fallen()
    {
        LogicMapObject summoner = field.Dummy(40, 40);
        // Two fighters a call, three at most: the calls bring 2, then 1, then none. Without
        // canRepeatTrigger the skill couldn't answer more than one hit.
        field.Teach(summoner, 11, Hit, [2, 3, Fighter]).canRepeatTrigger = true;
        Assert.Equal([2, 1, 0], [Call(), Call(), Call()]);
        // Attacker 0 is the summoner itself and 1 the first it called.
        field.Hit(field.Logic.Attackers[1], 999);
        Assert.Equal(1, Call());

        int Call()
        {
            field.Hit(summoner, 1);
            return field.Run(20)[0].addAttackerUnits.Count(unit => unit.runtimeData.isSummons);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_decoy_outlives_its_trap_draws_attackers_dies_once_and_earns_no_star(bool struckDown)
    {
        LogicMapObject trap = field.Defender(Trap, 26, 22);
        // The value names the kind of the decoy. The interval of 9 s is longer than the skill's 2
        // s, so none follows the first.
        SkillTableData row = field.Teach(trap, 12, Strike, [Post]);
        (row.skillDuration, row.interval) = (2, 9);
        LogicMapObject fighter = field.Attacker(Fighter, 26, 20);
        List<LogicMapObject> deaths = [];
        field.Logic.Event_OnCombatUnitDestoryed += deaths.Add;
        field.Run(1000);
        LogicMapObject decoy = field.Logic.Defenders[^1];
        Assert.Same(decoy, field.Logic.GetOnceAttackRelateByAttacker(fighter)!.mainTarget);
        if (struckDown) field.Hit(decoy, 999);
        field.Run(3000);
        // Each dies once and the trap first, whether the decoy is struck down or its 2 s run out.
        Assert.Equal([trap, decoy], deaths);
        // With the decoy gone the fighter turns to the mine, and the decoy's hit points don't
        // enter the score.
        Assert.Equal((mine, 0), (field.Logic.GetOnceAttackRelateByAttacker(fighter)!.mainTarget, field.Logic.OutputData.destructedHp));
    }

    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void A_creature_is_won_over_up_to_a_level(int highest, bool won)
    {
        LogicMapObject victim = field.Dummy(22, 20);
        field.Teach(mine, 13, Hit, [highest]);
        field.Hit(mine, 1);
        // The frame names the creature by its old attacker index.
        Assert.Equal(won ? [1_000_000] : [], field.Run(20)[0].squadChangedUnits.Values);
        // The same object changes sides: it becomes defender 1, after the mine, and isn't replaced
        // by a copy.
        Assert.Same(victim, field.Logic.GetLogicMapobject(won ? 1 : 1_000_000));
    }

    [Theory]
    [InlineData(Skill, OtherSkill)]
    [InlineData(OtherSkill, Skill)]
    public void Of_two_shields_the_higher_row_holds_and_walls_get_none(int first, int second)
    {
        LogicMapObject[] bells = [field.Defender(Tower, 21, 20), field.Defender(Tower, 22, 20)];
        LogicMapObject wall = field.Defender(Wall, 20, 21);
        foreach ((LogicMapObject bell, int row) in bells.Zip([first, second]))
        {
            // Row 1 gives 10 × 10 = 100 and row 2 gives 10 × 20 = 200.
            field.Teach(bell, 4210, Hit, [row * 10], row);
            field.Hit(bell, 1);
            // A step after each hit lets the first shield settle before the second comes, so the
            // order really is tested.
            field.Run(20);
        }

        Assert.Equal((200, 0), (mine.runtimeData.shield, wall.runtimeData.shield));
    }
}
