namespace Ravok.Rules;

/// <summary>Calls helpers whenever it is set off, up to a limit. Values: how many at a time, how many at most, their id.</summary>
public sealed class LogicSkill_11 : LogicSkillBase
{
    public readonly List<LogicMapObject> summonsList = [];
    public int perCount, maxCount, summonsId;

    public override int ValueCount => 3;

    public override void Initialize(SkillTableData tableData, LogicMapObject releaser)
    {
        base.Initialize(tableData, releaser);
        (perCount, maxCount, summonsId) = ((int)tableData.skillValue[0], (int)tableData.skillValue[1], (int)tableData.skillValue[2]);
    }

    public override void SkillDelay()
    {
        base.SkillDelay();
        summonsList.RemoveAll(static helper => helper.IsDead);
        if (summonsList.Count >= maxCount) SkillFinish();
    }

    public override void SkillTakeEffect()
    {
        base.SkillTakeEffect();
        bool stands = Battle.Tables.Get<TowerTableData>(summonsId) is not null;
        for (int i = 0; i < perCount && summonsList.Count < maxCount; i++)
            summonsList.Add(Summon(summonsId, stands ? Place : Battle.RandomOnePosition(Place, 1)));
    }

    /// <summary>It stays alive for the next time.</summary>
    public override void SkillFinish()
    {
        ResetTimers();
        progress = SkillProgress.Completed;
    }

    public override void Clear()
    {
        base.Clear();
        summonsList.Clear();
    }
}
