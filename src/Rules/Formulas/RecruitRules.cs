namespace Ravok.Rules;

/// <summary>What a recruitment gives and costs at each of its three stakes.</summary>
public static class RecruitRules
{
    public const int Cards = 3, HighestRate = 3;

    public static int MonsterId(int kind, int rate) => kind * 100 + rate + 1;

    /// <summary>Diamonds for the next draw, after so many cards were won.</summary>
    public static int Cost(DesignTables tables, int drawn, int rate) => tables.Need<RecruitTableData>(drawn + 1).consumable[rate - 1];
}
