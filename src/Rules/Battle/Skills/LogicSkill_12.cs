namespace Ravok.Rules;

/// <summary>A decoy that the enemies around it must go for, as long as the skill lasts. Value: its id.</summary>
public sealed class LogicSkill_12 : LogicSkillBase
{
    public readonly List<LogicMapObject> targetList = [];
    public int summonsId;
    public LogicMapObject? summons;

    public override void Initialize(SkillTableData tableData, LogicMapObject releaser)
    {
        base.Initialize(tableData, releaser);
        summonsId = (int)tableData.skillValue[0];

        // It will belong to the decoy: the death of whoever set it off must not end it.
        releaser.runtimeData.releasingSkillList.Remove(this);
    }

    public override void ReleaseSkill()
    {
        base.ReleaseSkill();
        Releaser = summons = Summon(summonsId, Place);
        summons.runtimeData.releasingSkillList.Add(this);
        foreach (LogicMapObject enemy in Victims())
        {
            targetList.Add(enemy);
            enemy.runtimeData.affectedSkillList.Add(this);
            if (enemy.runtimeData.currentStatus == StatusName.MoveToAttack) enemy.runtimeData.currentStatus = StatusName.Idle;
        }
    }

    public override void SkillDisappear()
    {
        base.SkillDisappear();
        if (summons is { IsDead: false }) Battle.OnVictimDead(summons);
        foreach (LogicMapObject enemy in targetList)
            if (enemy.IsDead) enemy.runtimeData.affectedSkillList.Remove(this);
    }

    public override void SkillFinish()
    {
        base.SkillFinish();
        foreach (LogicMapObject enemy in targetList) enemy.runtimeData.affectedSkillList.Remove(this);
    }

    public override void Clear()
    {
        base.Clear();
        summons = null;
        targetList.Clear();
    }
}
