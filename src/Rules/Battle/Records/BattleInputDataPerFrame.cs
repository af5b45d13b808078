namespace Ravok.Rules;

/// <summary>Something that reaches the battle from outside: units that enter, or the wish to end it.</summary>
public sealed class BattleInputDataPerFrame
{
    /// <summary>Milliseconds of battle time. It applies in the step of exactly this time, or never.</summary>
    public long time;

    public bool isEnd;
    public readonly List<LogicMapObject> addAttack = [], addDefender = [];
}
