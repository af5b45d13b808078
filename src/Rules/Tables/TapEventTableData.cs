namespace Ravok.Rules;

/// <summary>Id = map-object id of a tappable object.</summary>
[RowId(typeof(MapObjectTableData))]
public sealed class TapEventTableData : TableDataBase
{
    /// <summary>Unused.</summary>
    public int showArrow;

    /// <summary>Tap first opens a confirmation bubble.</summary>
    public bool secondTip;

    /// <summary>Price of opening the locked object or repairing the ruin.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public Article? cost;

    /// <summary>Unused.</summary>
    public float discount;

    /// <summary>Taps per charge, drawn min to max.</summary>
    public Range? clickTimes;

    /// <summary>Recharge wait in seconds: min, cut to max; absent never recharges.</summary>
    public Range? cooldown;

    /// <summary>Non-zero: each tap gives this share (/10000) of the gold ceiling.</summary>
    public int goldLimitRatio;

    /// <summary>Object disappears after its last tap.</summary>
    public bool isDestroy;

    /// <summary>Shows the tap-me effect while taps are left.</summary>
    public bool showEffect;

    /// <summary>Picks of group A per tap.</summary>
    public Range? outputCountA;

    /// <summary>Weighted list of group A.</summary>
    [RowId(typeof(VariableTableData), typeof(LootTableData), typeof(DynamicLootTableData), typeof(MapObjectTableData))]
    public ItemRate[]? outputA;

    /// <summary>Picks of group B per tap.</summary>
    public Range? outputCountB;

    /// <summary>Weighted list of group B.</summary>
    [RowId(typeof(VariableTableData), typeof(LootTableData), typeof(DynamicLootTableData), typeof(MapObjectTableData))]
    public ItemRate[]? outputB;

    /// <summary>Picks of group C per tap.</summary>
    public Range? outputCountC;

    /// <summary>Weighted list of group C.</summary>
    [RowId(typeof(VariableTableData), typeof(LootTableData), typeof(DynamicLootTableData), typeof(MapObjectTableData))]
    public ItemRate[]? outputC;

    /// <summary>Chance of one extra item per tap, /10000.</summary>
    public int extraOutputRate;

    /// <summary>Count shown for extra items in the chest panel only.</summary>
    public Range? extraOutputCount;

    /// <summary>Weighted list of the extra item.</summary>
    [RowId(typeof(VariableTableData), typeof(LootTableData), typeof(DynamicLootTableData), typeof(MapObjectTableData))]
    public ItemRate[]? extraOutput;

    /// <summary>Tap counts come from the fixed sequence of this id.</summary>
    [RowId(typeof(FixedoutputTableData))]
    public bool fixedClickTimes;

    /// <summary>May be tapped even when the board is full.</summary>
    public bool clickOutputType;
}
