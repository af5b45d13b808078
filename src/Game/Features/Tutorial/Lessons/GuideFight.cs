/*
 * Runs a small scripted fight with its own hit points and clock. The constructor places the
 * raiders, Defend adds the tower, Tick drives everything, and Clear hands back bars, raiders and
 * bullets. In a Tick, raiders walk to their places and the tower looks for a target; Attack then
 * ties a unit to a victim, Swing counts the time, Strike lets fly and Hit takes the damage. A
 * unit's Victim is null while it walks or seeks, which is what Tick looks at.
 */
namespace Ravok.Game;

/// <summary>A fight for show on the player's own base: five raiders against the camp and one tower. The simulation of real battles has no part in it.</summary>
sealed class GuideFight
{
    /// <summary>
    /// A raider falls to the tower's second hit (40 - 20 - 20). The camp needs 900 hits, 180 from
    /// each of five raiders at 0.8 seconds apiece, so it holds for over two minutes.
    /// </summary>
    const int monsterId4Guide = 520202, Enemy_Attack = 1, Tower_Attack = 20, RaiderHp = 40, CampHp = 900;
    const float TowerRange = 14, StrikesAt = 0.2f, SwingTime = 0.8f, RaiderSpeed = 3, BulletSpeed = 6, Arrived = 0.2f;

    static readonly Vector3 camp2Spawn = new(12, 5, 0), camp2Gate = new(0, -2.4f, 0);
    /// <summary>
    /// Added to both the spawn and the gate, so that the raiders keep their formation: slot (-1,
    /// -1) walks from (11, 4) to (-1, -3.4), counted from the camp.
    /// </summary>
    static readonly Vector3[] slots = [new(0, 0, 0), new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0)];

    readonly Unit camp;
    readonly List<Unit> enemyMonsters = [];
    readonly List<SceneObject> bullets = [];
    Unit? arrowTower;

    public GuideFight(MapObject baseCamp)
    {
        camp = new(baseCamp, CampHp);
        foreach (Vector3 slot in slots)
        {
            MapObject raider = MapMgr.AddMonsterSimple(new(monsterId4Guide), baseCamp.LogicPosition + camp2Spawn + slot);
            raider.SetMapObjectSortingLayer("Floating", 0);
            raider.PlayIdleAnimation();
            enemyMonsters.Add(new(raider, RaiderHp) { Place = baseCamp.LogicPosition + camp2Gate + slot });
        }
    }

    /// <summary>
    /// Raiders strike only the camp, so the tower's hit points do not fall; they just have to be
    /// above zero for Swing.
    /// </summary>
    public void Defend(MapObject tower) => arrowTower = new(tower, CampHp);

    /// <summary>Once a frame; false when no raider is left.</summary>
    public bool Tick()
    {
        foreach (Unit raider in enemyMonsters.Where(raider => raider is { Hp: > 0, Victim: null }))
        {
            // The status is entered once, while MoveToTarget is called in every frame of the walk.
            if (!raider.Marches) raider.View.BaseCamp_MoveToAttackStatusEnter(camp.View);
            raider.Marches = true;
            raider.View.MoveToTarget(new(raider.Place.X, raider.Place.Y), RaiderSpeed);
            if (Distance(raider.View.Transform.Position, raider.Place) < Arrived) Attack(raider, camp);
        }

        // Range needs the tower, so the test for it comes first. A victim is kept until it dies,
        // even if another raider comes nearer.
        if (arrowTower is { Victim: null } tower && enemyMonsters.Where(raider => raider.Hp > 0).MinBy(Range) is { } nearest && Range(nearest) <= TowerRange)
            Attack(tower, nearest);
        enemyMonsters.ForEach(Swing);
        if (arrowTower is not null) Swing(arrowTower);
        return enemyMonsters.Exists(raider => raider.Hp > 0);
    }

    public void Clear()
    {
        foreach (Unit unit in enemyMonsters.Append(camp).Append(arrowTower).OfType<Unit>())
        {
            // The bars hang on the views, so they are given back before the raiders go.
            if (unit.View.hpBar is { } bar) FightingSystem.RecycleOneHpBar(bar);
            unit.View.hpBar = null;
        }

        foreach (Unit raider in enemyMonsters.Where(raider => raider.View.Data is not null)) MapMgr.RemoveMonsterSimple(raider.View);
        foreach (SceneObject bullet in bullets)
        {
            Tweens.Kill(bullet.Transform);
            Scenes.Destroy(bullet);
        }
    }

    static float Distance(Vector3 a, Vector3 b) => Vector3.Distance(a with { Z = 0 }, b with { Z = 0 });

    static void Attack(Unit unit, Unit victim)
    {
        (unit.Victim, unit.Swung) = (victim, 0);
        unit.View.NoviceGuide_AttackingStatusEnter(victim.View);
    }

    static void Hit(Unit victim, int damage)
    {
        // A bullet may land on a unit that has died meanwhile; it must not die twice.
        if (victim.Hp <= 0) return;
        MapObject view = victim.View;
        view.PlayBeAttackedAniamtion();
        if ((victim.Hp -= damage) <= 0)
        {
            view.Object.Active = false;
            foreach (string effect in view.Data.deathParticleEffect) VFXMgr.PlayDeadEffect(effect, view.LogicPosition);
            return;
        }

        if (view.hpBar is null)
        {
            view.hpBar = FightingSystem.GetOneHpBar();
            view.hpBar.Transform.SetParent(view.topTransform ?? view.Transform);
            view.hpBar.Transform.LocalPosition = default;
            view.hpBar.Initialize(0, 1, view.Data.IsMonster, false);
            view.hpBar.SetSortingLayer(view.GetSortingLayer().Order);
        }

        view.hpBar.SetHpValue(0, (float)victim.Hp / victim.MaxHp);
    }

    float Range(Unit raider) => Distance(raider.View.Transform.Position, arrowTower!.View.LogicPosition);

    /// <summary>By the clock: not every picture has a clip that tells its moments.</summary>
    void Swing(Unit unit)
    {
        if (unit is not { Hp: > 0, Victim: { } victim }) return;
        // Strikes in the one frame that crosses 0.2: from 0.19 to 0.21 does, from 0.21 to 0.23
        // does not. A long frame from 0 to 0.9 strikes and ends the swing at once.
        float before = unit.Swung, now = unit.Swung += Clock.Delta;
        if (before < StrikesAt && now >= StrikesAt) Strike(unit, victim);
        if (now >= SwingTime && victim.Hp > 0) Attack(unit, victim);
        else if (now >= SwingTime) unit.Victim = null;
    }

    void Strike(Unit unit, Unit victim)
    {
        FightingSystem.PlayAttackingSoundEffect(unit.View);
        int damage = unit == arrowTower ? Tower_Attack : Enemy_Attack;
        if (unit.View.Data.BulletId == 0 || ResMgr.Load<SceneObject>($"Bullet_{unit.View.Data.BulletId}") is not { } template)
        {
            Hit(victim, damage);
            return;
        }

        SceneObject bullet = Scenes.Clone(template, PoolMgr.PoolRoot);
        bullets.Add(bullet);
        Vector3 from = unit.View.LogicPosition + new Vector3(0, 0.5f, 0), to = victim.View.LogicPosition + new Vector3(0, 0.2f, 0);
        bullet.Transform.Position = from;
        bullet.Transform.Euler = new(0, 0, float.RadiansToDegrees(MathF.Atan2(to.Y - from.Y, to.X - from.X)));
        // Speed based, so 6 is units a second: 12 units take 2 seconds. The goal is fixed at
        // launch, and the damage counts on landing, wherever the victim is by then.
        bullet.Transform.MoveTo(to, BulletSpeed).SetSpeedBased().SetEase(Ease.Linear).OnComplete(() =>
        {
            bullets.Remove(bullet);
            Scenes.Destroy(bullet);
            Hit(victim, damage);
        });
    }

    sealed class Unit(MapObject view, int hp)
    {
        public readonly MapObject View = view;
        public readonly int MaxHp = hp;
        public int Hp = hp;

        /// <summary>From where a raider strikes the camp.</summary>
        public Vector3 Place;
        public bool Marches;
        public Unit? Victim;

        /// <summary>Seconds since it began its strike.</summary>
        public float Swung;
    }
}
