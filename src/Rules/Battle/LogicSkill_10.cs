namespace Ravok.Rules;

/// <summary>Every so many strikes a charged shot.</summary>
public sealed partial class LogicSkill_10 : LogicSkillBase
{
    /// <summary>The next strike is the charged one.</summary>
    public bool CanReleaseSkill { get; set; }
}
