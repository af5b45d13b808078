/*
 * Carries a blow through to its results: shield, hit points, gold, death, score and stars.
 * OnVictimBloodLoss takes the damage and calls OnVictimDead when no hit points are left; a trap
 * that has gone off enters at OnVictimDead directly. Only the death of a defender changes loot and
 * destruction in OutputData. The events tell listeners of each change as it happens, in the middle
 * of the step.
 */
namespace Ravok.Rules;

// Blows, deaths, loot and stars.
public sealed partial class LogicBattleSystem
{
    const int AnalysisDefenderDestroyed = 12310;

    /// <summary>Every blow of the battle ends here. A shield takes it first.</summary>
    public void OnVictimBloodLoss(LogicMapObject attacker, LogicMapObject victim, int damage)
    {
        if (victim.IsDead) return;
        BattleUnitRuntimeData state = victim.runtimeData;
        // With a shield of 30, 100 hit points and a blow of 50, the shield holds 30 and 80 hit
        // points remain.
        int held = state.HaveShield ? Math.Min(state.shield, damage) : 0;
        state.shield -= held;
        state.hp = Math.Max(0, state.hp - (damage - held));
        // Remembered ways are looked up without regard to walls, so they would be stale after
        // this.
        if (victim.Kind == CombatUnitEnum.Wall) pathMemory.Forget();
        CalculateAttackedDrop(victim);
        Event_OnCombatUnitAttacked?.Invoke(victim);
        if (state.hp < 1) OnVictimDead(victim);
        else TryTriggerSkill(victim, SkillTrigger.Hit);
    }

    public void OnVictimDead(LogicMapObject unit)
    {
        unit.OnDead();
        if (!unit.IsAttack)
        {
            // Read before the two calls below, since both can raise the rating and the star event
            // reports old and new.
            int oldStar = OutputData.StarRating;
            CalculateDeathDrop(unit);
            CalculateDestructRate(unit, oldStar);
            if (InputData.battleType is BattleType.Match or BattleType.Revenge) host?.GameAnalysisMethod(AnalysisDefenderDestroyed, unit.id);
        }

        Event_OnCombatUnitDestoryed?.Invoke(unit);
        SwitchStatus(unit, StatusName.DeadStatus);
        TryTriggerSkill(unit, SkillTrigger.Death);
        // Comes last, so the death skill is triggered before this clears the unit's attack record
        // and its place in the active list.
        RemoveRelatedOnMapObjectDead(unit);
    }

    /// <summary>The gold taken so far from each building that had some, by its own id.</summary>
    public Dictionary<int, int> GetPlunderedMaterial()
    {
        // Fallen buildings are counted too, because death takes them out of the active list but
        // not out of defenderDic.
        Dictionary<int, int> taken = [];
        foreach (LogicMapObject unit in defenderDic.Values)
            if (unit.runtimeData.maxGold > 0) taken[unit.onlyId] = unit.runtimeData.maxGold - unit.runtimeData.remainGold;
        return taken;
    }

    /// <summary>Mines and the camp lose their gold with their hit points.</summary>
    void CalculateAttackedDrop(LogicMapObject victim)
    {
        if (victim.Kind is not (CombatUnitEnum.Resource or CombatUnitEnum.Basecamp)) return;
        BattleUnitRuntimeData state = victim.runtimeData;
        // With 1000 gold and 250 of 400 hit points, 625 may stay, so a first blow takes 375. At 0
        // hit points nothing stays.
        int left = (int)MathF.Floor((float)state.maxGold * state.hp / victim.staticData.maxHP);

        // Rounding could leave a very rich building with more than it had.
        TakeGold(victim, Math.Max(0, state.remainGold - left));
    }

    void CalculateDeathDrop(LogicMapObject victim)
    {
        BattleUnitRuntimeData state = victim.runtimeData;
        // The gold test applies to all three kinds. Towers pay only here, as blows don't loosen
        // their gold.
        if (victim.Kind is CombatUnitEnum.Tower or CombatUnitEnum.Resource or CombatUnitEnum.Basecamp && state.remainGold > 0)
            TakeGold(victim, state.remainGold);
        if (victim.Kind == CombatUnitEnum.Basecamp) OutputData.basecampDestructed = true;
        OutputData.lootedLotteryTicket += state.remainLotteryTicket;
        state.remainLotteryTicket = 0;
    }

    /// <summary>
    /// What leaves the building is added to the score, so the sum of both stays the same. The event
    /// is raised even for 0 gold.
    /// </summary>
    void TakeGold(LogicMapObject victim, int gold)
    {
        victim.runtimeData.remainGold -= gold;
        OutputData.lootedGold += gold;
        Event_OnCombatUnitGoldChanged?.Invoke(victim, gold);
    }

    void CalculateDestructRate(LogicMapObject victim, int oldStar)
    {
        if (IsBuilding(victim) && !victim.runtimeData.isSummons)
        {
            OutputData.destructedHp += victim.staticData.maxHP;
            OutputData.destructRate = (float)OutputData.destructedHp / OutputData.maxHp;
        }

        // Raised for each fallen defender, even when both ratings are equal.
        Event_OnGenerateStar?.Invoke(oldStar, OutputData.StarRating);
    }

    void RemoveRelatedOnMapObjectDead(LogicMapObject unit)
    {
        RemoveMainAttackRelate(unit);
        if (defenderDic.ContainsKey(unit.index))
        {
            activeDefenderList.Remove(unit);
            // Paths are cut at any node that still has a wall, so the cell has to be cleared.
            if (unit.Kind == CombatUnitEnum.Wall) SetWall(unit.runtimeData.PointGrid, null);
        }
        else if (attackerDic.ContainsKey(unit.index)) activeAttackerList.Remove(unit);
        else host?.LogError("未在现有容器中找到要移除的死亡单位！");
    }
}
