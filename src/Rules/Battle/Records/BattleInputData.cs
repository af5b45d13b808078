using System.Numerics;

namespace Ravok.Rules;

/// <summary>What is known of a battle before it begins.</summary>
public sealed class BattleInputData
{
    public BattleType battleType;
    public Vector2 mapPosition;

    /// <summary>Every defender of the stored base. Their order is part of the battle.</summary>
    public readonly List<LogicMapObject> defensiveList = [];

    public string defenderName = "", defenderAvatar = "";
    public int defenderLevel;

    /// <summary>Gold that lies in no building.</summary>
    public int defensiveMaxGold;

    /// <summary>The creature that waits in the guild post; 0 for none.</summary>
    public int defensiveReinforce;

    /// <summary>The attacker's cards. The simulation marks one as used when its soldiers enter.</summary>
    public readonly List<CombatUnitItemData> attackerArmy = [];

    public int vectoryTrophy, defeatTrophy;
}
