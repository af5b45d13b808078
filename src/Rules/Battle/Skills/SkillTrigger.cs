namespace Ravok.Rules;

/// <summary>What sets a unit's skill off.</summary>
public enum SkillTrigger
{
    Death = 1,
    Hit = 2,
    Strike = 3,
    BulletLands = 4,
}
