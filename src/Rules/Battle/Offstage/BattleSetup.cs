namespace Ravok.Rules;

/// <summary>Who meets whom in a battle, and what there is to take.</summary>
/// <param name="Army">The creatures on the attacker's cards, in their order.</param>
public sealed record BattleSetup(Data.DefensiveData Defence, IReadOnlyList<int> Army)
{
    /// <summary>Which of the attacker's armies it is.</summary>
    public int ArmyIndex { get; init; }

    /// <summary>The creatures that the guilds have lent; 0 for none. The attacker's is one more card behind the army.</summary>
    public int AttackerReinforce { get; init; }

    /// <inheritdoc cref="AttackerReinforce"/>
    public int DefenderReinforce { get; init; }

    /// <summary>What can be taken from each building, by its own id.</summary>
    public IDictionary<uint, uint> Gold { get; init; } = new Dictionary<uint, uint>();

    /// <summary>The own id of the building that holds a raffle ticket; 0 for none.</summary>
    public int LotteryBuild { get; init; }

    /// <summary>Of a stored battle. Its first deployment says which army has fought.</summary>
    public static BattleSetup Of(Data.BattlePlayback playback)
    {
        int index = (int)(playback.Process.FirstOrDefault(item => item.Event < Data.PVPEventType.AttackerQuit)?.Process?.BattleArrayIndex ?? 0);
        Data.BattleArrayInfo army = playback.AttackerArray?.List.ElementAtOrDefault(index) ?? new();
        return new BattleSetup(playback.DefensiveData ?? new(), [.. army.MonsterList.Select(creature => (int)creature.MonsterId)])
        {
            ArmyIndex = index,
            AttackerReinforce = (int)(playback.AttackerArray?.MonsterId ?? 0),
            DefenderReinforce = (int)(playback.DefensiveData?.BattleArray?.MonsterId ?? 0),
            Gold = playback.PlunderableMap,
        };
    }

    /// <summary>Fresh cards, none of them used.</summary>
    public IEnumerable<CombatUnitItemData> Cards()
    {
        foreach (int id in Army) yield return new CombatUnitItemData { unitType = CombatUnitType.Creature, monsterId = id };
        if (AttackerReinforce != 0) yield return new CombatUnitItemData { unitType = CombatUnitType.Reinforce, monsterId = AttackerReinforce };
    }
}
