namespace Ravok.Rules;

/// <summary>The phases of a skill.</summary>
public enum SkillProgress
{
    Start = 0,
    Delay = 1,
    Releasing = 2,
    Disappear = 3,
    Completed = 4,
}
