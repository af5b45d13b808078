namespace Ravok.Rules;

/// <summary>A blow that freezes whom it hits, until the skill fades.</summary>
public sealed class LogicSkill_7 : AreaBlow
{
    public readonly List<LogicMapObject> effectMapObject = new(64);

    public override void SkillDisappear()
    {
        base.SkillDisappear();
        Thaw();
    }

    /// <summary>Cut short by its releaser's death it never fades, and must not leave anybody frozen for good.</summary>
    public override void SkillFinish()
    {
        base.SkillFinish();
        Thaw();
    }

    public override void Clear()
    {
        base.Clear();
        effectMapObject.Clear();
    }

    protected override void Struck(LogicMapObject victim)
    {
        if (victim.IsDead) return;
        victim.runtimeData.affectedSkillList.Add(this);
        effectMapObject.Add(victim);
    }

    void Thaw()
    {
        foreach (LogicMapObject unit in effectMapObject) unit.runtimeData.affectedSkillList.Remove(this);
        effectMapObject.Clear();
    }
}
