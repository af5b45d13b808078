using System.Numerics;

namespace Ravok.Rules;

/// <summary>What a game lets its player put down, applied to the reports of one that may not have kept to it.</summary>
/// <param name="army">Which of the attacker's armies the cards are.</param>
sealed class DeploymentRules(DesignTables tables, StoredBase defence, IReadOnlyList<CombatUnitItemData> cards, int army)
{
    /// <summary>Of each card, when it was put down and how many of its soldiers are still to come.</summary>
    readonly (uint? Time, int Soldiers)[] hand = [.. cards.Select(card => ((uint?)null, tables.Get<MonsterTableData>(card.monsterId)?.soldierNumber ?? 0))];

    /// <summary>Whether this soldier may come. Each does so once, and together with the others of its card.</summary>
    public bool Allow(Data.PVPItem item)
    {
        if (item.Process is not { } soldier || soldier.BattleArrayIndex != army || soldier.Index >= cards.Count) return false;
        CombatUnitItemData played = cards[(int)soldier.Index];
        if (soldier.Id != played.monsterId || item.Event != LogicBattleSystem.JoinOf(played)) return false;
        ref (uint? Time, int Soldiers) card = ref hand[soldier.Index];
        if (card.Soldiers == 0 || card.Time is { } time && time != item.Time || !IsOutside(soldier.Position)) return false;
        card = (item.Time, card.Soldiers - 1);
        return true;
    }

    /// <summary>A soldier stands beside the place where its card was put down, so it may be a cell further than a card may.</summary>
    bool IsOutside(Data.Position? position) =>
        PositionText.Read(position) is { } place && LogicBattleSystem.GetThePointByCalculatePosition(place).Surrounded8AndSelfList.Exists(defence.CanDeploy);
}
