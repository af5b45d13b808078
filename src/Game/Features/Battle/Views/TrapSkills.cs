/*
 * Views for single skills that replace only the steps of SkillBase in which they differ.
 * Skill_4205 and Skill_4207 keep the timed phases and add a sorting order or a target to follow.
 * Skill_4206 and Skill_4209 replace StartSkill and CustomUpdate and decide for themselves when
 * they are complete. Skill_4210 keeps the base CustomUpdate but ends its middle phase by the state
 * of the simulation. All of them read logicSkill, which must be set before StartSkill.
 */
using System.Numerics;

namespace Ravok.Game;

/// <summary>The scarecrow's lure: its mark on the ground lies just as deep as the scarecrow stands.</summary>
public sealed class Skill_4205 : SkillBase
{
    [Authored] public Renderer bottomRenderer = null!;

    public override void StartSkill(int order)
    {
        // The base call must come first, as it sets the position by which the entity is looked up.
        // Where no entity stands, the mark keeps its order.
        base.StartSkill(order);
        if (MapMgr.GetEntity(Transform.Position) is { } standing) bottomRenderer.SortingOrder = standing.GetSortingLayer().Order;
    }
}

/// <summary>A hammer that strikes each time the skill takes effect.</summary>
public sealed class Skill_4206 : SkillBase
{
    [Authored] public PuppetRenderer skeleton = null!;
    [Authored] public ParticleEffect dust = null!;

    public override void StartSkill(int order)
    {
        TileMapSorting sorting = MapMgr.currentSceneMapLoad.tileMaps.entityTileMapSorting!;
        Point cell = logicSkill.Releaser.runtimeData.bottomGrid;
        // With orderInLayer 100, orderDelta 2 and cell (3, 4) this gives 101 - 2 * 8 = 85. The
        // order passed to StartSkill is not used.
        skeleton.SortingOrder = sorting.orderInLayer + 1 - sorting.orderDelta * (cell.x + cell.y + 1);
        Transform.Position = logicSkill.viewPositon;
        logicSkill.Event_OnSkillEffect += SkillEffectHandler;
        // Called once by hand so that the hammer also strikes at the start; later strikes come
        // through the event.
        SkillEffectHandler();
    }

    public override void CustomUpdate()
    {
        // No phase is timed here: the view lasts exactly as long as the simulated skill is alive.
        if (!logicSkill.isAlive) SkillComplete();
    }

    public override void Clear()
    {
        // Has to happen before base.Clear, which sets logicSkill to null. Left subscribed, a
        // pooled hammer would go on striking for its old skill.
        logicSkill.Event_OnSkillEffect -= SkillEffectHandler;
        base.Clear();
    }

    protected override void OnCreated() => skeleton.Puppet.LoopAfter("attack", "idle");

    void SkillEffectHandler()
    {
        skeleton.Puppet.Restart("attack");
        dust.Play();
    }
}

/// <summary>An anvil that stays over its victim until it has fallen.</summary>
public sealed class Skill_4207 : SkillBase
{
    protected override void SkillStart()
    {
        base.SkillStart();
        // StartSkill has just put the view at viewPositon, so this moves it to the victim before
        // the first update.
        Follow();
    }

    protected override void UpdateSkillStart()
    {
        base.UpdateSkillStart();
        // Only the start phase follows. Afterwards the anvil stays where the victim last stood.
        Follow();
    }

    void Follow()
    {
        if (ViewOf((logicSkill as LogicSkill_14)?.target) is { } target) Transform.Position = target.Feet;
    }
}

/// <summary>A heart flies to an attacker and stays over it while it fights for the other side.</summary>
public sealed class Skill_4209 : SkillBase
{
    static readonly Vector3 overHead = new(0, 0.25f, 0);

    [Authored] public PuppetRenderer skeleton_1 = null!, skeleton_2 = null!;

    /// <summary>
    /// Looked up anew on each call; null when the skill has no target or the target has no view.
    /// </summary>
    MapObject? Target => ViewOf((logicSkill as LogicSkill_13)?.target);

    public override void StartSkill(int order)
    {
        skeleton_1.Transform.Position = Transform.Position = logicSkill.viewPositon;
        (skeleton_1.Object.Active, skeleton_2.Object.Active) = (Target is not null, false);
        // Without a target the flight takes no time, so the first update completes it.
        startTime = Target is null ? 0 : logicSkill.tableData.skillDelayTime;
        Enter(SkillProgress.Start);
    }

    public override void CustomUpdate()
    {
        MapObject? target = Target;
        // Time is counted only during the flight. A target that vanishes on the way ends it at
        // once.
        if (progress == SkillProgress.Start && ((skillTime += Clock.Delta) >= startTime || target is null))
        {
            SkillComplete();
            FightingSystem.PlaySkillReleasingSound(this);
        }

        // Read after the step above, so the flying heart gives way to the one overhead within the
        // same update.
        bool arrived = progress == SkillProgress.Complete;
        (skeleton_1.Object.Active, skeleton_2.Object.Active) = (!arrived, arrived && target is not null);
        if (target is null) return;
        // The end point is the target's present place, so the heart follows a moving target: 0.2 s
        // into a flight of 0.5 s it is 40% of the way there. In flight skillTime is below
        // startTime, so the divisor is above 0.
        if (arrived) skeleton_2.Transform.Position = BattleSystem.TopOf(target) + overHead;
        else skeleton_1.Transform.Position = Vectors.Lerp(logicSkill.viewPositon, target.Feet, (float)(skillTime / startTime));
    }
}

/// <summary>A bubble around each building that is shielded; it bursts when the shield is used up.</summary>
public sealed class Skill_4210 : SkillBase
{
    const float BurstTime = 0.4f;
    static readonly Vector3 raised = new(0, 0.3f, 0);

    /// <summary>The first is the template's; more are made when there are more buildings.</summary>
    [Authored] public List<PuppetRenderer> skeletons = [];

    /// <summary>
    /// Runs parallel to skeletons: the bubble at an index belongs to the building at the same
    /// index. Copying the targets keeps these pairs fixed until the next StartSkill.
    /// </summary>
    readonly List<LogicMapObject> shielded = [];

    public override void StartSkill(int order)
    {
        Transform.Position = logicSkill.viewPositon;
        FightingSystem.PlaySkillDelaySound(this);
        Enter(SkillProgress.Start);
        (startTime, endTime) = (logicSkill.tableData.skillDelayTime, BurstTime);
        shielded.Clear();
        shielded.AddRange((logicSkill as LogicSkill_4210)?.targetList ?? []);
        while (skeletons.Count < shielded.Count) skeletons.Add(Scenes.Clone(skeletons[0], skeletons[0].Transform.Parent));
        for (int i = 0; i < skeletons.Count; i++)
        {
            skeletons[i].Object.Active = false;
            // Spare bubbles from an earlier use find no building here and stay hidden, as do those
            // whose building has no active view.
            if (ViewOf(shielded.ElementAtOrDefault(i)) is not { Object.Active: true } building) continue;
            skeletons[i].Transform.Position = (building.topInTransform?.Position ?? building.Feet) + raised;
            // A building 1 cell wide gives a scale of 1.25, one 3 cells wide 2.75.
            skeletons[i].Transform.LocalScale = new(building.Data.Area.x * 0.75f + 0.5f);
            PlaySkeletonAnimation(skeletons[i], AnimationName_SkillStart, loop: false);
        }
    }

    protected override void UpdateSkillStart()
    {
        if (skillTime < startTime) return;
        Enter(SkillProgress.Duration);
        foreach (PuppetRenderer bubble in skeletons)
            if (bubble.Object.Active) PlaySkeletonAnimation(bubble, AnimationName_SkillDuration, loop: true);
        FightingSystem.PlaySkillReleasingSound(this);
    }

    protected override void UpdateSkillDuration()
    {
        if (logicSkill is { isAlive: true, progress: < Rules.SkillProgress.Releasing }) return;
        for (int i = 0; i < shielded.Count; i++)
        {
            bool holds = logicSkill.isAlive && shielded[i] is { IsDead: false, runtimeData.HaveShield: true };
            // The clip is checked so that a bubble bursts only once: after the end clip has
            // started, the test fails on later updates.
            if (!holds && skeletons[i].Object.Active && skeletons[i].Puppet.Current(0)?.Clip == AnimationName_SkillDuration)
                PlaySkeletonAnimation(skeletons[i], AnimationName_SkillEnd, loop: false);
        }

        // The base class completes the End phase after endTime, here BurstTime, which leaves the
        // last bubbles 0.4 s to burst.
        if (!logicSkill.isAlive) SkillEnd();
    }
}
