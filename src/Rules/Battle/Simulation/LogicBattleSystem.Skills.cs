using System.Numerics;

namespace Ravok.Rules;

// How skills are set off, run and put away.
public sealed partial class LogicBattleSystem
{
    const int ChargedShot = 10, Summoner = 11;

    readonly List<LogicSkillBase> logicSkillList = [];
    readonly Dictionary<int, Queue<LogicSkillBase>> spareSkills = [];

    /// <summary>Recycled, but remembered by the units that they have acted on: not to be used again in this battle.</summary>
    readonly List<LogicSkillBase> rememberedSkills = [];

    /// <summary>Counts on from battle to battle.</summary>
    internal int SkillUniqueId;

    /// <summary>In the order of their release, until they are recycled.</summary>
    public IReadOnlyList<LogicSkillBase> Skills => logicSkillList;

    public void TryTriggerSkill(LogicMapObject trigger, SkillTrigger triggerType) => TryTriggerSkill(trigger, triggerType, null);

    public void TryTriggerSkill_4(LogicMapObject trigger, LogicBulletBase bullet) => TryTriggerSkill(trigger, SkillTrigger.BulletLands, bullet);

    /// <summary>Starts a skill where the bullet has landed or, without one, where the unit stands.</summary>
    public void ReleaseSkill(int skillId, LogicMapObject trigger, LogicBulletBase? bullet = null)
    {
        LogicSkillBase skill = GetOneLogicSkill(trigger, skillId);
        skill.viewPositon = bullet?.viewTargetPoistion ?? new Vector3(trigger.runtimeData.ActualPosition, 0);
        skill.calculatePosition = bullet?.targetPosition ?? new Vector3(trigger.runtimeData.calculatePos, 0);
        skill.StartSkill();
    }

    /// <summary>For a skill that has ended. It will be released again as another: keep no reference.</summary>
    public void RecycleLogicSkill(LogicSkillBase logicSkill)
    {
        if (!logicSkillList.Remove(logicSkill)) return;
        logicSkill.Clear();
        if (logicSkill is LogicSkill_13 or LogicSkill_4210) rememberedSkills.Add(logicSkill);
        else spareSkills[logicSkill.tableData.skillEffect].Enqueue(logicSkill);
    }

    void TryTriggerSkill(LogicMapObject trigger, SkillTrigger triggerType, LogicBulletBase? bullet)
    {
        if (trigger.staticData.skillList is not { } ids) return;
        for (int i = 0; i < ids.Count; i++)
        {
            SkillTableData row = Tables.Need<SkillTableData>(ids[i]);
            if (row.triggerTime == (int)triggerType && (row.canRepeatTrigger || !trigger.runtimeData.releasedSkill)) ReleaseSkill(row.id, trigger, bullet);
        }
    }

    /// <summary>Skills that count something are one object for the unit's whole life.</summary>
    LogicSkillBase GetOneLogicSkill(LogicMapObject trigger, int skillId)
    {
        SkillTableData row = Tables.Need<SkillTableData>(skillId);
        if (row.skillEffect == ChargedShot && trigger.Released<LogicSkill_10>() is { } charging) return charging;
        if (row.skillEffect == Summoner && trigger.Released<LogicSkill_11>() is { } summoning) return summoning;

        if (!spareSkills.TryGetValue(row.skillEffect, out Queue<LogicSkillBase>? spare)) spareSkills[row.skillEffect] = spare = new();
        if (!spare.TryDequeue(out LogicSkillBase? skill))
            skill = LogicSkillBase.Make(row.skillEffect) ?? throw new NotSupportedException($"Skill {row.id} has the unknown effect {row.skillEffect}");
        skill.Initialize(row, trigger);
        AddSkill(skill);
        return skill;
    }

    void AddSkill(LogicSkillBase skill)
    {
        logicSkillList.Add(skill);
        currentFrameOutputData.addSkills.Add(skill);
    }

    void SkillCompute()
    {
        // By index: skills that are set off on the way run in the same pass.
        for (int i = 0; i < logicSkillList.Count; i++) logicSkillList[i].CustomUpdate(COMPUTE_DELTA_TICKS);

        // Here and not on recycling, whose moment depends on the scene's frames.
        foreach (LogicSkillBase skill in logicSkillList)
            if (!skill.isAlive) skill.Releaser.runtimeData.releasingSkillList.Remove(skill);
    }

    void ClearSkill()
    {
        while (logicSkillList.Count > 0) RecycleLogicSkill(logicSkillList[0]);
        foreach (LogicSkillBase skill in rememberedSkills) spareSkills[skill.tableData.skillEffect].Enqueue(skill);
        rememberedSkills.Clear();
    }
}
