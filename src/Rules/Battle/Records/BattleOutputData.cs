namespace Ravok.Rules;

/// <summary>The score of a battle.</summary>
public sealed class BattleOutputData
{
    /// <summary>Full hit points of all buildings that count, and of those that have fallen. Traps, walls and creatures don't count.</summary>
    public int maxHp, destructedHp;

    public float destructRate;
    public int maxGold, lootedGold, maxLotteryTicket, lootedLotteryTicket;
    public bool basecampDestructed, defensiveUsedReinforce;

    /// <summary>The attacker has given up.</summary>
    public bool isEnd;

    /// <summary>One star for the camp, one for half of the base, one for all of it.</summary>
    public int StarRating => (basecampDestructed ? 1 : 0) + (destructRate >= 0.5f ? 1 : 0) + (destructRate >= 1 ? 1 : 0);

    public int DefenderRemainGold => maxGold - lootedGold;
}
