namespace Ravok.Rules;

/// <summary>Id = avatar id.</summary>
[AssetName("sprite", Atlas = "Avatar")]
public sealed class HeadIconTableData : TableDataBase
{
    /// <summary>1 open from the start, 2 by handbook, others stay locked.</summary>
    [EnumValue(typeof(Config.HeadIconUnlock))]
    public int unlockType;

    /// <summary>Type 2: object whose type must reach this object's level.</summary>
    [RowId(typeof(MapObjectTableData), Optional = true)]
    public int unlockNumber;
}
