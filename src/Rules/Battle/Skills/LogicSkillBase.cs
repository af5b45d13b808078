using System.Numerics;

namespace Ravok.Rules;

/// <summary>A skill that a unit has released: it waits, takes effect once or again and again, and fades.</summary>
public abstract class LogicSkillBase
{
    public int uniqueId;
    public SkillTableData tableData = null!;
    public LogicMapObject Releaser = null!;
    public SkillProgress progress;
    public bool isAlive;

    /// <summary>Ticks. Each is tested before it grows.</summary>
    public long delayTimer, durationTimer, disappearTimer, effectTimer;

    /// <summary>Where it acts: in the scene, and in the battle's space.</summary>
    public Vector3 viewPositon, calculatePosition;

    public event Action? Event_OnSkillEffect;

    /// <summary>So many numbers it reads from its row's <see cref="SkillTableData.skillValue"/>.</summary>
    public virtual int ValueCount => 1;

    protected LogicBattleSystem Battle => Releaser.Battle;

    protected Vector2 Place => BattleMath.Flat(calculatePosition);

    /// <summary>The class that a row's <see cref="SkillTableData.skillEffect"/> names: 7 is <see cref="LogicSkill_7"/>. Null when there is none.</summary>
    public static LogicSkillBase? Make(int effect) =>
        typeof(LogicSkillBase).Assembly.GetType($"{typeof(LogicSkillBase).Namespace}.LogicSkill_{effect}") is { } type
            ? (LogicSkillBase)Activator.CreateInstance(type)!
            : null;

    public virtual void CustomUpdate(long timeDelta)
    {
        switch (progress)
        {
            case SkillProgress.Delay: UpdateSkillDelay(timeDelta); break;
            case SkillProgress.Releasing: UpdateSkillRelease(timeDelta); break;
            case SkillProgress.Disappear: UpdateSkillDisappear(timeDelta); break;
        }
    }

    public virtual void Initialize(SkillTableData tableData, LogicMapObject releaser)
    {
        (this.tableData, Releaser) = (tableData, releaser);
        releaser.runtimeData.releasingSkillList.Add(this);
        releaser.runtimeData.releasedSkill = true;
        uniqueId = Battle.SkillUniqueId++;
        isAlive = true;
    }

    public virtual void StartSkill()
    {
        progress = SkillProgress.Start;
        SkillDelay();
    }

    public virtual void SkillDelay() => progress = SkillProgress.Delay;

    public virtual void UpdateSkillDelay(long timeDelta)
    {
        if (delayTimer >= Ticks(tableData.skillDelayTime)) ReleaseSkill();
        else delayTimer += timeDelta;
    }

    public virtual void ReleaseSkill()
    {
        progress = SkillProgress.Releasing;
        SkillTakeEffect();
        if (durationTimer >= Ticks(tableData.skillDuration)) SkillDisappear();
    }

    public virtual void UpdateSkillRelease(long timeDelta)
    {
        if (durationTimer >= Ticks(tableData.skillDuration))
        {
            SkillDisappear();
            return;
        }

        durationTimer += timeDelta;
        effectTimer += timeDelta;
        if (effectTimer < Ticks(tableData.interval)) return;
        effectTimer = 0;
        SkillTakeEffect();
    }

    public virtual void SkillTakeEffect() => Event_OnSkillEffect?.Invoke();

    public virtual void SkillDisappear()
    {
        progress = SkillProgress.Disappear;
        if (disappearTimer >= Ticks(tableData.disappearTime)) SkillFinish();
    }

    public virtual void UpdateSkillDisappear(long timeDelta)
    {
        if (disappearTimer >= Ticks(tableData.disappearTime)) SkillFinish();
        else disappearTimer += timeDelta;
    }

    public virtual void SkillFinish()
    {
        progress = SkillProgress.Completed;
        isAlive = false;
    }

    public virtual void Clear()
    {
        Event_OnSkillEffect = null;
        uniqueId = 0;
        progress = SkillProgress.Start;
        ResetTimers();
    }

    /// <summary>A digest of its row. The order of the sums is part of the protocol.</summary>
    public long CalculateKey()
    {
        double key = (-tableData.skillRange * tableData.skillEffect + tableData.skillDelayTime - tableData.disappearTime) * tableData.triggerTime;
        foreach (double value in tableData.skillValue ?? []) key *= value;
        return (long)(key - (tableData.canRepeatTrigger ? 1 : 0));
    }

    public long CalculateKey(int random, int operate) => unchecked((CalculateKey() << operate) * random);

    protected void ResetTimers() => delayTimer = durationTimer = disappearTimer = effectTimer = 0;

    /// <summary>The row's first value times the releaser's skill power.</summary>
    protected int PowerAgainst(LogicMapObject target) => (int)(tableData.skillValue[0] * Releaser.GetSkillAttackPower(target));

    /// <summary>The enemies within its range, in a list that stays as it is while they are struck.</summary>
    protected List<LogicMapObject> Victims() => Battle.GetVictims(Place, tableData.skillRange, 0, Releaser.IsAttack);

    /// <summary>The enemies within its range of a place, nearest first. Good until the next search.</summary>
    protected List<LogicMapObject> EnemiesAround(Vector2 place) => Battle.GetEnemyUnitWithinRange_Sort(place, tableData.skillRange, 0, Releaser.IsAttack);

    /// <summary>Puts a new unit of the releaser's side on the field beside it, though not into a wall.</summary>
    protected LogicMapObject CallBeside(int id, float range)
    {
        LogicMapObject unit = Battle.GetOneLogicMapObject(id, Releaser.IsAttack);
        unit.runtimeData.calculatePos = Battle.RandomOnePosition(Releaser.runtimeData.calculatePos, range);
        (Point cell, Point own) = (unit.runtimeData.PointGrid, Releaser.runtimeData.PointGrid);
        if (Battle.GetLogicMapObject(cell.x, cell.y) is not null)
            unit.runtimeData.calculatePos = Battle.RandomOnePosition(LogicBattleSystem.GetTheCenterPositionByGrid(own.x, own.y), 1);
        Battle.AddCombatUnit(unit, newCombatUnit: true, addMapObject: true);
        return unit;
    }

    /// <summary>Puts a helper of the releaser's side on the field, whose fall earns no star.</summary>
    protected LogicMapObject Summon(int id, Vector2 place)
    {
        LogicMapObject unit = Battle.GetOneLogicMapObject(id, Releaser.IsAttack);
        unit.runtimeData.bottomGrid = Releaser.runtimeData.bottomGrid;
        unit.runtimeData.calculatePos = place;
        unit.runtimeData.isSummons = true;
        Battle.AddCombatUnit(unit, newCombatUnit: true, addMapObject: true);
        return unit;
    }

    static long Ticks(double seconds) => (long)(seconds * LogicBattleSystem.SECOND_TO_DETLA);
}
