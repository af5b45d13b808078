/*
 * Keeps a view for each living unit of the simulation and copies the unit's state to it. New units
 * go through AddView, which makes the view, binds it and enters it in the list and dictionary of
 * its side. Once a frame UpdateAttacker and UpdateDefender run ApplyBattleLogic on the listed
 * views for wounds, place, frost, strikes and the current state's update. A view's list and
 * dictionary must change together, which Enrol and Strike see to.
 */
using System.Numerics;

namespace Ravok.Game;

// The units' views follow the simulation: who comes and changes sides step by step, places and wounds once a frame.
public sealed partial class BattleSystem
{
    /// <summary>Creatures are shown larger than at home, since the whole base is in view.</summary>
    public const float CreatureScale = 1.45f;

    /// <summary>Bars lie over all the attackers, who count up from 0.</summary>
    const int BarOrder = 10_000;
    const string FloatingLayer = "Floating";

    /// <summary>So many creatures that were put down at one spot stand around it like the seeds of a sunflower.</summary>
    const int Seeds = 12;
    const float SeedDistance = 0.34f, SeedTurn = 2.4f;

    static readonly List<MapObject> attackerList = [], defenderList = [];
    static readonly Dictionary<int, MapObject> attackerDic = [], defenderDic = [];

    /// <summary>The views on the field, attackers first.</summary>
    public static IEnumerable<MapObject> UnitViews => attackerList.Concat(defenderList);

    /// <summary>
    /// Null means that the unit has no view on the field, either not yet or no longer; callers use
    /// that to skip it.
    /// </summary>
    public static MapObject? GetMapObjectByIndex(int index) => attackerDic.GetValueOrDefault(index) ?? defenderDic.GetValueOrDefault(index);

    public static LogicOnceAttackRelate? GetOnceAttackRelateByAttacker(MapObject view) =>
        view.LogicMapObject is { } unit ? logicBattleSystem.GetOnceAttackRelateByAttacker(unit) : null;

    public static MapObject? GetTargetByAttacker(MapObject view) =>
        GetOnceAttackRelateByAttacker(view)?.mainTarget is { } target ? GetMapObjectByIndex(target.index) : null;

    public static Vector3 TopOf(MapObject view) => view.topTransform?.Position ?? view.Feet;

    /// <summary>Where its shots leave. What doesn't shoot has no such bone, and the upper part of its body stands in.</summary>
    public static Vector3 MuzzleOf(MapObject view)
    {
        // An aiming view is held before the bone's place is read. Without a bone, feet at height 0
        // and a top at 2 give a muzzle at 1.5.
        updateAttackingWaitIk.GetValueOrDefault(view)?.Hold();
        return view.AttackBone is null ? Vectors.Lerp(view.Feet, TopOf(view), 0.75f) : view.AttackBonePos;
    }

    static void ForgetUnits()
    {
        // The keys are copied first, so that the walk doesn't depend on the dictionary staying
        // unchanged while aiming stops.
        foreach (MapObject view in updateAttackingWaitIk.Keys.ToArray()) StopAiming(view);
        attackerList.Clear();
        defenderList.Clear();
        attackerDic.Clear();
        defenderDic.Clear();
        sentinelCreatureList.Clear();
    }

    static void ApplyAttackerFrameData(BattleOutputDataPerFrame frame)
    {
        if (frame.addAttackerUnits.Count > 0) battleUI?.OnMonsterLineup();
        foreach (LogicMapObject unit in frame.addAttackerUnits) AddView(unit);
    }

    static void ApplyDefenerFrameData(BattleOutputDataPerFrame frame)
    {
        foreach (LogicMapObject unit in frame.addDefenderUnits) AddView(unit);
    }

    /// <summary>
    /// Moves a view to its unit's new index, and to the other side if IsAttack has changed. It must
    /// be struck under the old index, the only one the dictionaries know. The bar is initialized
    /// again because it takes the side as an input.
    /// </summary>
    static void ApplySquadFrameData(BattleOutputDataPerFrame frame)
    {
        foreach ((LogicMapObject unit, int oldIndex) in frame.squadChangedUnits)
        {
            if (GetMapObjectByIndex(oldIndex) is not { } view) continue;
            Strike(view, oldIndex);
            Enrol(view, unit);
            view.hpBar?.Initialize(ShieldShare(unit), HpShare(unit), unit.IsAttack, audoHide: true);
        }
    }

    static void ApplyStatusFrameData(BattleOutputDataPerFrame frame)
    {
        foreach ((LogicMapObject unit, _, StatusName status) in frame.statusChangedUnits)
            if (GetMapObjectByIndex(unit.index) is { } view) SwitchStatus(view, status);
    }

    static void AddView(LogicMapObject unit)
    {
        // Dead units get no view, and an index that already has one is passed over, so a repeated
        // entry does no harm.
        if (unit.IsDead || GetMapObjectByIndex(unit.index) is not null) return;
        BattleUnitRuntimeData state = unit.runtimeData;
        MapObject? view = unit.Kind == CombatUnitEnum.Hero ? AddFighter(unit) : AddBuilding(unit.id, state.bottomGrid);
        // A building whose cell was taken has no view and is never enrolled, so the later frame
        // data finds nothing to update.
        if (view is not null) Enlist(view, unit);
    }

    /// <summary>What a trap calls takes its place, a moment before the trap is spent.</summary>
    static MapObject? AddBuilding(int id, Point cell)
    {
        // The trap's death also strikes it from the lists, so its own later change of state finds
        // no view and it doesn't die twice.
        if (MapMgr.GetEntity(cell) is { LogicMapObject.Kind: CombatUnitEnum.Trap } trap) DeadStatusEnter(trap);
        return MapMgr.GetEntity(cell) is null ? MapMgr.AddEntity(cell, id) : null;
    }

    /// <summary>Not through the board's manager, which would tell everybody that the player has a new creature.</summary>
    static MapObject AddCreature(int id, Vector3 position)
    {
        MapObject view = MapMgr.currentSceneMapLoad.AddHero(id, position);
        view.Object.Active = true;
        // ApplyPosition multiplies the body's offset by the same scale, so the two must stay
        // equal.
        view.Transform.LocalScale = new(CreatureScale);
        ApplyPosition(view, position);
        view.SetMapObjectSortingLayer(FloatingLayer, 0);
        return view;
    }

    static MapObject AddFighter(LogicMapObject unit)
    {
        Vector3 aside = Aside(unit.index);
        MapObject view = AddCreature(unit.id, new Vector3(unit.runtimeData.ActualPosition, 0) + aside);
        // ApplyBattleLogic adds this offset to the simulated place each frame; without it the
        // creature would jump back to the shared spot on the first update.
        view.aside = aside;
        return view;
    }

    /// <summary>Those who march the same way would look like one. The ground is seen at a slant.</summary>
    static Vector3 Aside(int index)
    {
        // Seed 0 stands on the spot itself, seed 1 at a distance of 0.34 and seed 4 at 0.68, each
        // turned 2.4 radians further, with the height halved. Indices 12 apart share a place. The
        // index must not be negative, as the root of a negative seed is not a number.
        int seed = index % Seeds;
        (float sin, float cos) = MathF.SinCos(seed * SeedTurn);
        return new Vector3(cos, sin / 2, 0) * (SeedDistance * MathF.Sqrt(seed));
    }

    static void Enlist(MapObject view, LogicMapObject unit)
    {
        // Binding comes first, as the frame updates read the unit through the view. Health and
        // shield are copied so that the first ApplyBattleLogic doesn't take the starting values
        // for a wound.
        view.BindLogicMapObject(unit);
        (view.Data.currentHp, view.Data.shield) = (unit.runtimeData.hp, unit.runtimeData.shield);
        Enrol(view, unit);
    }

    static void Enrol(MapObject view, LogicMapObject unit)
    {
        (unit.IsAttack ? attackerList : defenderList).Add(view);
        (unit.IsAttack ? attackerDic : defenderDic)[unit.index] = view;
        if (view.Data.IsMonster) ShowSide(view, unit.IsAttack);
    }

    static void Strike(MapObject view, int index)
    {
        // The list is touched only if the index was known, so striking a view twice does nothing
        // the second time.
        if (attackerDic.Remove(index)) attackerList.Remove(view);
        else if (defenderDic.Remove(index)) defenderList.Remove(view);
    }

    static void UpdateAttacker()
    {
        // Nothing reached from here may enrol or strike a view, since changing a list during its
        // foreach throws.
        foreach (MapObject view in attackerList) ApplyBattleLogic(view);
        // Higher on the screen comes first and gets the lower order, so those further down are
        // drawn over it: of heights 3 and 1, the first gets 0 and the second 1. At equal height
        // the lower index comes first, which keeps the order steady although Sort itself isn't
        // stable.
        attackerList.Sort(static (a, b) => (b.Transform.Position.Y, a.LogicMapObject!.index).CompareTo((a.Transform.Position.Y, b.LogicMapObject!.index)));
        for (int i = 0; i < attackerList.Count; i++) attackerList[i].SetMapObjectSortingLayer(FloatingLayer, i);
    }

    static void UpdateDefender()
    {
        foreach (MapObject view in defenderList) ApplyBattleLogic(view);
    }

    static void ApplyBattleLogic(MapObject view)
    {
        LogicMapObject unit = view.LogicMapObject!;
        BattleUnitRuntimeData state = unit.runtimeData;
        // Any difference counts, so a change in the shield alone also plays the hit effects and
        // updates the bar.
        if ((view.Data.currentHp, view.Data.shield) != (state.hp, state.shield))
        {
            (view.Data.currentHp, view.Data.shield) = (state.hp, state.shield);
            FightingSystem.PlayBeAttackedEffect(view);
            FightingSystem.PlayBeAttackedSoundEffect(view);
            FightingSystem.PlayBeAttackedAnimation(view);
            UpdateHP(view, unit);
        }

        // Buildings keep the place they were given on the board.
        if (view.Data.IsMonster) ApplyPosition(view, new Vector3(state.ActualPosition, 0) + view.aside);
        ApplySkill_7(view, unit.AffectedByFreeze());
        ApplyAttacking(view, state.attackedNumber);
        StatusMachineDic[view.CurrentStatus].StatusUpdate(view);
    }

    /// <summary>
    /// 30 of 120 gives 0.25. The lower bound of 1 avoids a division by zero, and the clamp keeps
    /// odd values within the bar.
    /// </summary>
    static float HpShare(LogicMapObject unit) => Math.Clamp((float)unit.runtimeData.hp / Math.Max(1, unit.staticData.maxHP), 0, 1);

    static float ShieldShare(LogicMapObject unit) => Math.Clamp((float)unit.runtimeData.shield / Math.Max(1, unit.runtimeData.maxShield), 0, 1);

    /// <summary>
    /// The bar is made at the first change of health or shield, so an untouched unit has none.
    /// </summary>
    static void UpdateHP(MapObject view, LogicMapObject unit)
    {
        if (view.hpBar is null)
        {
            HpBar bar = view.hpBar = FightingSystem.GetOneHpBar();
            bar.Initialize(ShieldShare(unit), HpShare(unit), unit.IsAttack, audoHide: true);
            bar.Transform.SetParent(view.Transform, keepWorld: false);
            bar.Transform.LocalScale = new(view.Data.IsMonster ? 0.65f : view.Data.IsWall ? 1 : 1.4f);
            bar.Transform.Position = TopOf(view);
            // Bars lie three orders apart: index 1234 gets 10,000 + 3 × 234 = 10,702. The
            // remainder keeps the value at 12,997 or below, and indices 1000 apart share an order.
            bar.SetSortingLayer(BarOrder + 3 * (unit.index % 1000));
        }

        view.hpBar.SetHpValue(ShieldShare(unit), HpShare(unit));
    }

    /// <summary>The body stands a little above the object's own zero point.</summary>
    static void ApplyPosition(MapObject view, Vector3 position)
    {
        Vector3 root = position - view.EntityTransform.LocalPosition * CreatureScale;
        // A creature that hasn't moved keeps the direction it faces.
        if (root == view.Transform.Position) return;
        view.UpdateDirection(position);
        view.Transform.Position = root;
    }

    static void ApplySkill_7(MapObject view, bool frozen)
    {
        // Acts only when the frost begins or ends, so the effect isn't started anew each frame.
        if (frozen == view.skillContinues_7) return;
        if (frozen) view.SkillTakeEffect_7();
        else view.FinishSkill_7();
        view.skillContinues_7 = frozen;
    }

    static void ApplyAttacking(MapObject view, int strikes)
    {
        // The simulation counts strikes. A jump from 2 to 5 within one frame shows a single
        // effect, and the count is taken over even without a target, so nothing is made up for
        // later.
        if (view.attackedNumber >= strikes) return;
        view.attackedNumber = strikes;
        // Between the two, so that one sees who has struck whom.
        if (GetTargetByAttacker(view) is { } target) FightingSystem.PlayAttackEffect(view, Vectors.Lerp(MuzzleOf(view), target.Feet, 0.5f));
    }
}
