using static Config.Define;

namespace Ravok.Rules;

/// <summary>What waiting and missing supplies cost in diamonds, and what a sale pays.</summary>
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

    /// <summary>The gold that a sale pays: the price, as far as the store holds it.</summary>
    public static int Sale(int price, int gold, int ceiling) => Math.Clamp(ceiling - gold, 0, price);

    /// <summary>Diamonds for a wait of so many seconds.</summary>
    public static int Wait(DesignTables tables, float seconds) =>
        seconds <= 0 ? 0 : (int)MathF.Ceiling(
            seconds / tables.Constant(Defense1002) * MathF.Pow(seconds / 60, -tables.Constant(Defense1003) / 10000f));

    /// <summary>Diamonds to end an exploration now.</summary>
    public static int SkipExploration(DesignTables tables, float seconds) =>
        Skip(seconds, tables.Constant(MiracleQuest2011), tables.Constant(MiracleQuest2012));

    /// <summary>Diamonds to end a miracle's production now.</summary>
    public static int SkipProduction(DesignTables tables, float seconds) =>
        Skip(seconds, tables.Constant(MiracleProduction2101), tables.Constant(MiracleProduction2105));

    /// <summary>Diamonds for the trading post's next order now.</summary>
    public static int SkipOrder(DesignTables tables, float seconds) =>
        Skip(seconds, tables.Constant(Market2502), tables.Constant(Market2506));

    /// <summary>Diamonds for one more production slot after so many bought ones.</summary>
    public static int ProductionSlot(DesignTables tables, int bought) =>
        tables.Constant(MiracleProduction2102) + bought * tables.Constant(MiracleProduction2103);

    /// <summary>Diamonds for the treasure shop's next refresh after so many paid ones.</summary>
    public static int TreasureShopRefresh(DesignTables tables, int refreshes) =>
        (int)Math.Min(tables.Constant(Shop1520) + (long)refreshes * tables.Constant(Shop1523), tables.Constant(Shop1524));

    /// <summary>What another opponent costs after so many changes.</summary>
    public static Article ChangeOpponent(DesignTables tables, RankTableData rank, int changes)
    {
        if (changes == 0) return new Article(rank.replacementCost.id, rank.replacementCost.count);
        float price = MathF.Ceiling(MathF.Pow(tables.Constant(Pvp1141), Math.Min(changes, rank.replacementCostLimit)) * rank.replacementCost.count);
        return new Article(rank.replacementCost.id, (int)Math.Min(rank.replacementGoldCostLimit, price));
    }

    /// <summary>Each further minute costs a little less than the one before. Both constants count in ten-thousandths.</summary>
    public static int Skip(float seconds, int value, int decrease) =>
        seconds <= 0 ? 0 : (int)MathF.Ceiling(seconds * (value / 10000f) * MathF.Pow(seconds / 60, -decrease / 10000f));
}
