/*
 * Counts calls to StartSkill and, on the one that reaches NeedCount, fires a piercing bullet at
 * once, bypassing the base class's timed stages. Initialize must run first, as it reads the
 * threshold from the table row. The count carries over between calls until a shot or Clear resets
 * it.
 */
using System.Numerics;

namespace Ravok.Rules;

/// <summary>Every so many strikes a charged shot. Values: that number, its strength against a plain attack, its bullet.</summary>
public sealed class LogicSkill_10 : LogicSkillBase
{
    public double damagePercent;
    public int bulletId;

    public override int ValueCount => 3;

    public int NeedCount { get; private set; }
    public int CumulativeCount { get; private set; }

    /// <summary>The next strike is the charged one.</summary>
    public bool CanReleaseSkill { get; set; }

    /// <summary>It counts strikes, not time.</summary>
    public override void CustomUpdate(long timeDelta) { }

    public override void Initialize(SkillTableData tableData, LogicMapObject releaser)
    {
        base.Initialize(tableData, releaser);
        (NeedCount, damagePercent, bulletId) = ((int)tableData.skillValue[0], tableData.skillValue[1], (int)tableData.skillValue[2]);
    }

    public override void StartSkill()
    {
        progress = SkillProgress.Start;
        CumulativeCount++;
        // With NeedCount 3, the second call sets this and the third clears it and fires; with
        // NeedCount 1, each call fires without it.
        CanReleaseSkill = NeedCount == CumulativeCount + 1;
        if (CanReleaseSkill) Releaser.PrepareSkill_10();
        if (NeedCount != CumulativeCount) return;
        CumulativeCount = 0;
        SkillTakeEffect();
    }

    public override void SkillTakeEffect()
    {
        // Without a main target the shot is lost, as the count is already back at zero.
        if (Battle.GetOnceAttackRelateByAttacker(Releaser)?.mainTarget is not { } target) return;
        Vector2 start = Releaser.runtimeData.calculatePos, direction = BattleMath.Normalise(target.runtimeData.calculatePos - start);
        // The distance comes from skillRange in grid cells, however near the target stands.
        Battle.FirePiercingBullet(Releaser, bulletId, start + direction * ((float)tableData.skillRange * LogicBattleSystem.gridWidth), damagePercent);
    }

    public override void Clear()
    {
        base.Clear();
        CumulativeCount = 0;
        CanReleaseSkill = false;
    }
}
