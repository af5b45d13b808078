namespace Ravok.Game;

/// <summary>The rolls of the board that the server repeats.</summary>
public static partial class FixedRandomOutput
{
    static FixedRandomOutput() => StaticState.OnReset(() =>
    {
        Book = null;
        FixedOutputIndex = [];
    });

    /// <summary>What the rolls look up; made anew whenever the tables were loaded.</summary>
    public static LootBook? Book { get; private set; }

    /// <summary>How far each fixed output has been handed out.</summary>
    public static Dictionary<int, int> FixedOutputIndex { get; private set; } = [];

    public static void InitDynamicOutputConfig() => Book = new LootBook(TableDataMgr.Tables) { Fault = Log.Error };

    public static void InitFixedOutputConfig() => FixedOutputIndex = [];

    /// <summary>Continues where the server says the player stands.</summary>
    public static void InitFixedOutputItemsIndex(Dictionary<int, int> index) => FixedOutputIndex = index;
}
