/*
 * Checks that board objects show the state of the battle units bound to them: clips and speeds,
 * target marks, health bars and tints. The constructor loads an empty board; Field then puts an
 * object on it and binds a unit filled from the tables. Tests set the unit's data or call the
 * object's status methods directly, without a running battle, and read the result through Shown.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>Board objects show what happens to the units of a battle.</summary>
public sealed class BattleLooksTests : PlayTest
{
    const int Fighter = 520204, Tower = 410104, RapidTower = 410304;

    public BattleLooksTests()
    {
        TableDataMgr.Initialize();
        GameMgr.CurrentState = GameState.FightingScene;
        DefensiveSceneLoader camp = NewLoader<DefensiveSceneLoader>();
        Load(camp, Cells("______", "______", "______", "______", "______", "______"));
        camp.BindToMapMgr();
    }

    /// <summary>
    /// The index tells the sides apart: the tests give the player's attackers 1,000,000 and up, and
    /// defenders small numbers.
    /// </summary>
    static MapObject Field(int id, int x, int index, bool summoned = false)
    {
        MapObject view = Put(id, x, 1);
        LogicMapObject unit = new() { index = index };
        unit.SetLogicMapObjectData(view.Data.BasicTableData!);
        if (view.Data.MonsterTableData is { } monster) unit.SetLogicMapObjectData(monster);
        if (view.Data.TowerTableData is { } tower) unit.SetLogicMapObjectData(tower);
        unit.CalculateAttackTime();
        unit.runtimeData.isSummons = summoned;
        // Bound last, so the object meets a unit that is already complete.
        view.BindLogicMapObject(unit);
        return view;
    }

    /// <summary>
    /// The clip on track 0, null when nothing plays there, with the speed of the whole puppet.
    /// </summary>
    static (string? Clip, float Speed) Shown(MapObject view) => (view.skeletonAnimation!.Puppet.Current(0)?.Clip, view.skeletonAnimation.Puppet.TimeScale);

    [Fact]
    public void Only_attacking_monsters_that_the_player_sent_show_their_target()
    {
        // The three cases below each miss one condition: the second is summoned, the third stands
        // on the other side, the fourth is a tower.
        Assert.True(Field(Fighter, 0, 1_000_000).showLock);
        Assert.False(Field(Fighter, 1, 1_000_001, summoned: true).showLock);
        Assert.False(Field(Fighter, 2, 0).showLock);
        Assert.False(Field(Tower, 4, 1_000_002).showLock);
    }

    [Fact]
    public void A_strike_suits_its_victim_and_ends_before_the_next_one()
    {
        // The tower stands to the right of the fighter and the other monster to its left, so the
        // sign of the X scale tells which way it turns.
        MapObject fighter = Field(Fighter, 1, 1_000_000), tower = Field(Tower, 4, 0), other = Field(Fighter, 0, 1);
        // A blow of 700 fits into an interval of 1400 and plays at speed 1. With 350 between blows
        // it has to play at 700 / 350 = 2.
        BattleUnitStaticData unit = fighter.LogicMapObject!.staticData;
        (unit.animationPriority, unit.attackAnimationTime, unit.attackTime) = ((int)CombatUnitEnum.Tower, 700, 1400);
        fighter.PVP_AttackingStatusEnter(tower);
        Assert.Equal(("attack2", 1), Shown(fighter));
        Assert.True(fighter.EntityTransform.LocalScale.X < 0);

        unit.attackTime = 350;
        // This victim is no tower and so not the preferred kind, which gives the plain attack
        // clip.
        fighter.PVP_AttackingStatusEnter(other);
        Assert.Equal(("attack", 2), Shown(fighter));
        Assert.True(fighter.EntityTransform.LocalScale.X > 0);

        // A skill that is ready goes before either attack, even without a target.
        fighter.LogicMapObject.runtimeData.releasingSkillList.Add(new LogicSkill_10 { CanReleaseSkill = true });
        fighter.PVP_AttackingStatusEnter(null);
        Assert.Equal(("skill", 2), Shown(fighter));
    }

    [Fact]
    public void Whoever_shoots_has_a_muzzle_and_each_family_strikes_in_its_own_way()
    {
        // Only towers with a bullet need a muzzle; creatures are all checked.
        IEnumerable<int> towers = TableDataMgr.Tables.All<TowerTableData>().Where(row => row.bulletId != 0).Select(row => row.id);
        List<MonsterTableData> creatures = [.. TableDataMgr.Tables.All<MonsterTableData>()];
        Assert.All(towers.Concat(creatures.Select(row => row.id)), id => Assert.NotNull(CopyMapObjectPropertiesModel.GetOneMapobject(id).AttackBone));
        // Ids that differ only in their last two digits form a family, so 520204 belongs to 5202.
        // One creature stands for each, and no two may share their first name.
        Assert.Distinct(creatures.DistinctBy(row => row.id / 100).Select(row => ComUtil.GetMapObjectSkeleton(row.id)!.SharedNames[0]));
        // The blow is seen when the rules deal it.
        Assert.All(creatures, row => Assert.Equal(row.attackForward, ComUtil.GetMapObjectSkeleton(row.id)!.EventsOf("attack").Single().Time, 3));
    }

    [Fact]
    public void Rapid_fire_grows_fiercer_with_every_stage()
    {
        MapObject tower = Field(RapidTower, 3, 0), victim = Field(Fighter, 1, 1_000_000);
        LogicMapObject unit = tower.LogicMapObject!;
        // Three hits make a stage: up to 3 hits show attack, 4 to 6 attack2, and 7 and more
        // attack3.
        unit.staticData.damageStackIntervalTime = 3;
        tower.HighFrequencyAttackStatusEnter();
        string[] shown = [.. Enumerable.Range(0, 9).Select(hits =>
        {
            // Sets the count directly; the wait below gives the clip time to change before it is
            // read.
            unit.runtimeData.attackedNumber = hits;
            tower.HighFrequencyAttackStatusUpdate(victim);
            Loop.Advance(0.6f);
            return Shown(tower).Clip!;
        })];
        Assert.Equal(["attack", "attack", "attack", "attack", "attack2", "attack2", "attack2", "attack3", "attack3"], shown);
    }

    [Fact]
    public void Wounds_and_ice_are_gone_when_the_object_is_used_again()
    {
        MapObject fighter = Field(Fighter, 1, 1_000_000);
        HpBar bar = fighter.hpBar = FightingSystem.GetOneHpBar();
        bar.Transform.SetParent(fighter.Transform, keepWorld: false);
        bar.Initialize(0, 1, offensive: true, audoHide: true);
        bar.SetHpValue(0.5f, 0.2f);
        fighter.PlayBeAttackedAniamtion();
        fighter.SkillTakeEffect_7();
        // Freezing twice does not add up: the single FinishSkill_7 below sets the object moving
        // again.
        fighter.SkillTakeEffect_7();
        Loop.Advance(0.3f);
        Assert.Equal(0, Shown(fighter).Speed);
        Assert.Equal(0.2f, bar.hpSprite.Size.X / bar.hpBg.Size.X, 0.05f);
        fighter.FinishSkill_7();
        Assert.Equal(1, Shown(fighter).Speed);
        // Frozen once more so that it leaves the board in that state, and reuse has to undo it.
        fighter.SkillTakeEffect_7();
        Loop.Advance(0.3f);

        MapMgr.RemoveEntity(fighter);
        MapObject next = Put(Fighter, 2, 1);
        // The same object comes back for the same id, so anything not reset would show on the new
        // fighter.
        Assert.Same(fighter, next);
        Renderer body = next.skeletonAnimation!;
        Assert.Equal((1, null, null), (Shown(next).Speed, next.LogicMapObject, next.hpBar));
        Assert.Equal((Color.White, Color.Clear), (body.TintOverride, body.AddOverride));
        // Clearing the field is not enough; the bar must also be gone from the object's children.
        Assert.Empty(next.Object.AllBelow<HpBar>());
    }

    [Fact]
    public void A_bar_hides_when_nothing_more_happens()
    {
        HpBar bar = FightingSystem.GetOneHpBar();
        bar.Initialize(0, 1, offensive: false, audoHide: true);
        bar.SetHpValue(0, 0.9f);
        Loop.Advance(2.8f);
        // A new value restarts the wait: 5.6 s after the first one the bar is still there. It goes
        // between 2.8 and 3.2 s after the last.
        bar.SetHpValue(0, 0.8f);
        Loop.Advance(2.8f);
        Assert.True(bar.Object.Active);
        Loop.Advance(0.4f);
        Assert.False(bar.Object.Active);
    }
}
