namespace Ravok.Rules;

/// <summary>Id = land block of the merge board.</summary>
public sealed class MapUnlockTableData : TableDataBase
{
    /// <summary>Unlock kind; 2 and 5 are advanced lands, others forest blocks.</summary>
    [EnumValue(typeof(Config.MapUnlockType))]
    public int type;

    /// <summary>Offer that opens an advanced land.</summary>
    [RowId(typeof(PurchaseTableData), Optional = true)]
    public int purchaseId;

    /// <summary>Advanced land without offer: player level that takes it for free.</summary>
    public int freeUnlockLevel;

    /// <summary>Total monster power needed to open the block.</summary>
    public int monsterPower;

    /// <summary>Unused.</summary>
    public int gamerLevel;

    /// <summary>Unused.</summary>
    public int homeId;

    /// <summary>Reward shown by the rate-the-game prompt of the block.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public Article[]? commentReward;

    /// <summary>Cell [x, y] of the block's lock panel.</summary>
    public int[] barPos;

    /// <summary>Unused; cells.</summary>
    public int[]? specialItemsPos;

    /// <summary>Cells of the block as x, y pairs.</summary>
    public int[] area;

    /// <summary>Unused.</summary>
    public int activityTemplate;

    /// <summary>Block not open for play yet; its button stays locked.</summary>
    public bool notPutIn;
}
