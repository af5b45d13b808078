namespace Ravok.Rules;

/// <summary>Id = kind of flying object.</summary>
public sealed class FlyingOutputTableData : TableDataBase
{
    /// <summary>Where it flies: 1 merge board; others never.</summary>
    public int outputScenario;

    /// <summary>Weighted objects that fly; one per pick.</summary>
    [RowId(typeof(MapObjectTableData))]
    public ItemRate[] output;

    /// <summary>Seconds between flights, min to max.</summary>
    public Range outputInterval;

    /// <summary>Objects per flight.</summary>
    public Range outputCount;

    /// <summary>Drift speed drawn per flight, fractions allowed.</summary>
    public Range windOutputSpeed;

    /// <summary>Taps after which changeOutputInterval applies.</summary>
    public int tapCount;

    /// <summary>Seconds between flights after that.</summary>
    public Range changeOutputInterval;

    /// <summary>Most taps on this kind; then it ignores taps.</summary>
    public int tapCountMax;
}
