namespace Ravok.Rules;

/// <summary>Strikes every enemy within its range, at each effect. Its four numbers differ only in what designers use them for.</summary>
public abstract class AreaBlow : LogicSkillBase
{
    public override void SkillTakeEffect()
    {
        base.SkillTakeEffect();
        foreach (LogicMapObject victim in Victims())
        {
            Battle.OnVictimBloodLoss(Releaser, victim, PowerAgainst(victim));
            Struck(victim);
        }
    }

    protected virtual void Struck(LogicMapObject victim) { }
}

/// <summary>A burst.</summary>
public sealed class LogicSkill_1 : AreaBlow;

/// <summary>A sweep or a quake.</summary>
public sealed class LogicSkill_5 : AreaBlow;

/// <summary>A large explosion.</summary>
public sealed class LogicSkill_6 : AreaBlow;

/// <summary>A cloud that stays.</summary>
public sealed class LogicSkill_8 : AreaBlow;
