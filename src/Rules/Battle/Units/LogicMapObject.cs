namespace Ravok.Rules;

/// <summary>A participant of a battle as the simulation knows it. What the player sees of it only follows.</summary>
public sealed partial class LogicMapObject
{
    const int LastDefender = 999_999;

    /// <summary>Its number in this battle: defenders count from 0, attackers from 1,000,000.</summary>
    public int index;

    /// <summary>Its row of the object table.</summary>
    public int id;

    /// <summary>Of the object on the stored base that it stands for; 0 when it was made during the battle.</summary>
    public int onlyId;

    public string name = "";

    public readonly BattleUnitStaticData staticData = new();
    public readonly BattleUnitRuntimeData runtimeData = new();

    /// <summary>It fights for the attacker.</summary>
    public bool IsAttack => index > LastDefender;

    public CombatUnitEnum Kind => staticData.combatUnitEnum;

    public bool IsDead => runtimeData.currentStatus == StatusName.DeadStatus;

    /// <summary>The simulation that has made it.</summary>
    internal LogicBattleSystem Battle { get; init; } = null!;

    /// <summary>Makes it as new for the next battle.</summary>
    public void Clear()
    {
        index = id = onlyId = 0;
        name = "";
        Level = 0;
        MonsterRow = null;
        staticData.Clear();
        runtimeData.Clear();
    }
}
