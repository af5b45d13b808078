/*
 * Answers the game's random rolls by passing them to one RandomOutputs, which is built at first
 * use from the current tables, object index, handbook progress and Chance.Source. Initialize and
 * the state reset drop that instance, so the next roll builds one on the new data. Tap and harvest
 * events first fetch their row by id, then roll its output groups through the shared
 * GetItemRateOutput.
 */
namespace Ravok.Game;

/// <summary>Outputs that only this game rolls. Whatever the server repeats goes through <see cref="LootRoller"/> instead.</summary>
public static partial class TableDataMgr
{
    /// <summary>
    /// Null means build at next use. The tables and index are passed in only then, so code that
    /// replaces either must also set this to null.
    /// </summary>
    static RandomOutputs? outputs;

    /// <summary>
    /// Outlives the reset, unlike the roller; GetAllUnlockedMiracleType reads this same instance.
    /// </summary>
    static readonly HandbookProgress progress = new();

    static RandomOutputs Outputs => outputs ??= new RandomOutputs(tables, objects, progress, Chance.Source, Log.Error);

    public static int GetRandomValue(Range? range) => Outputs.GetRandomValue(range);

    public static float GetRandomValueFloat(Range range) => Outputs.GetRandomValueFloat(range);

    public static int CalculateOutput(int id) => Outputs.CalculateOutput(id);

    public static int CalculateOutput(IReadOnlyList<ItemRate> itemRates) => Outputs.CalculateOutput(itemRates);

    public static List<Article> CalculateOutput(ItemRate[] itemRates, Range? range) => Outputs.CalculateOutput(itemRates, range);

    public static List<Article> GetItemRateOutput(
        ItemRate[]? a, Range? aCount, ItemRate[]? b, Range? bCount, ItemRate[]? c, Range? cCount, ItemRate[]? d, Range? dCount,
        ItemRate[]? extra, int prabalility) =>
        Outputs.GetItemRateOutput(a, aCount, b, bCount, c, cCount, d, dCount, extra, prabalility);

    public static List<Article> GetTapEventTableData_ClickOutput(int id)
    {
        var row = tables.Need<TapEventTableData>(id);
        // Three groups are passed, so the fourth pair is null; extraOutputRate goes in as
        // prabalility.
        return GetItemRateOutput(
            row.outputA, row.outputCountA, row.outputB, row.outputCountB, row.outputC, row.outputCountC, null, null,
            row.extraOutput, row.extraOutputRate);
    }

    public static List<Article> GetNormalCollectOutput(int id)
    {
        var row = tables.Need<HarvestEventTableData>(id);
        return GetItemRateOutput(
            row.outputA, row.outputCountA, row.outputB, row.outputCountB, row.outputC, row.outputCountC, null, null,
            row.extraOutput, row.extraOutputRate);
    }

    /// <summary>No harvest has a special yield so far.</summary>
    public static List<Article> GetSpecialCollectOutput(int id)
    {
        GetSingleHarvestEventTableData(id);
        // A new list per call, so a caller may add to it without touching another's result.
        return [];
    }

    public static int GetDynamicLootTableData_Output(int id) => Outputs.GetDynamicLootTableData_Output(id);

    public static int GetOutputId_EqualProbability(IReadOnlyList<int> dataList, int defaultValue) =>
        Outputs.GetOutputId_EqualProbability(dataList, defaultValue);

    public static int GetOutputMiracleId_EqualProbability(IReadOnlyList<int> dataList) => Outputs.GetOutputMiracleId_EqualProbability(dataList);

    public static bool IsMiracleObjectByType(int objectType) => Outputs.IsMiracleObjectByType(objectType);

    /// <summary>
    /// Asks progress directly, so this does not build the roller.
    /// </summary>
    public static int GetUnlockedMiracleHighIdByType(int objectType) => progress.GetUnlockedMiracleHighIdByType(objectType);
}
