using static Data.Variable;

namespace Ravok.Rules;

/// <summary>Supplies that an output credits at once. The others can be nowhere on a board, so they stay in stock.</summary>
public static class CreditedSupplies
{
    public static bool Has(int id) => (Data.Variable)id
        is Money or Diamond or Exp or Pvppoints or CrownExp or ActivityPoints or BreakthroughMaterial or FightTicket or GuildCurrency or Ap or LotteryTicket;
}
