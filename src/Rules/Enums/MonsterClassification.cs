namespace Ravok.Rules;

/// <summary>Fighting style of a monster.</summary>
public enum MonsterClassification
{
    Tank = 1,
    Fighter = 2,
    Archer = 3,
    Caster = 4,
}
