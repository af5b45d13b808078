namespace Ravok.Rules;

/// <summary>A skill that a unit has released.</summary>
public abstract partial class LogicSkillBase;
