namespace Ravok.Rules;

/// <summary>Whose creature a card holds.</summary>
public enum CombatUnitType
{
    None = 0,
    Creature = 1,
    Reinforce = 2,
}

/// <summary>A card of the attacker's army: one creature, put down once, with all its soldiers.</summary>
public sealed class CombatUnitItemData
{
    public CombatUnitType unitType;
    public bool selected, used;
    public int monsterId;

    /// <summary>The emblem on a card that the guild has lent.</summary>
    public int guildIcon;

    public void InitializeCreature(int monsterId) => (unitType, this.monsterId) = (CombatUnitType.Creature, monsterId);

    public void InitializeReinforce(int monsterId, int guildIcon) =>
        (unitType, this.monsterId, this.guildIcon) = (CombatUnitType.Reinforce, monsterId, guildIcon);
}
