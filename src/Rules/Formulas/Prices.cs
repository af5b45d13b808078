using static Config.Define;

namespace Ravok.Rules;

/// <summary>What waiting and missing supplies cost in diamonds.</summary>
public static class Prices
{
    /// <summary>Diamonds for so many missing units; 0 for supplies that diamonds don't buy.</summary>
    public static int Supplies(DesignTables tables, int supplies, int count)
    {
        if (supplies == (int)global::Data.Variable.Money)
        {
            // The price of a piece falls as the amount grows.
            double power = Math.Pow(count / (float)tables.Constant(Currency106), -tables.Constant(Currency105) / 10000f);
            return (int)Math.Ceiling(power * (tables.Constant(Currency104) / 10000f * count));
        }

        if (supplies == (int)global::Data.Variable.FightTicket) return count * tables.Constant(PlayerOperation2302);
        return supplies is >= 21 and <= 23 or >= 51 and <= 58 ? count * tables.Need<VariableTableData>(supplies).diamondPrice : 0;
    }

    /// <summary>Diamonds for a wait of so many seconds.</summary>
    public static int Wait(DesignTables tables, float seconds) =>
        (int)MathF.Ceiling(
            seconds / tables.Constant(Defense1002) * MathF.Pow(seconds / 60, -tables.Constant(Defense1003) / 10000f));
}
