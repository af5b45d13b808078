namespace Ravok.Rules;

/// <summary>Id = activity id as the server names it.</summary>
public sealed class CustomActivityTableData : TableDataBase
{
    /// <summary>Title of a monster pack.</summary>
    [TextId(Optional = true)]
    public int title;

    /// <summary>Description of a monster pack.</summary>
    [TextId(Optional = true)]
    public int description;

    /// <summary>Unused; kind of activity (the server's kind counts).</summary>
    [EnumValue(typeof(Config.TableCustomActivityType), Optional = true)]
    public int activityType;

    /// <summary>Unused; player level limit.</summary>
    public int levelLimit;

    /// <summary>Unused; duration.</summary>
    public int duration;

    /// <summary>Unused; interval between triggers.</summary>
    public int interval;

    /// <summary>Binding reward; recharge day 1 choices; monsters offered by a one-time gift.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public List<Article>? reward;

    /// <summary>Recharge day 2 rewards; one-time gift shows the first entry's count.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public List<Article>? customRewardA;

    /// <summary>Recharge day 3 rewards.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public List<Article>? customRewardB;

    /// <summary>One-time gift: offer whose month-card days are added; 0 none.</summary>
    [RowId(typeof(PurchaseTableData), Optional = true)]
    public int customRewardC;

    /// <summary>Total real-money spending that activates the timed recharge.</summary>
    public float totalRecharge;

    /// <summary>Monster pack: purchases allowed.</summary>
    public int maxCount;

    /// <summary>Price factor of the offer, 0.8 = 80 %.</summary>
    public float discount;

    /// <summary>Unused; trigger of a one-time gift.</summary>
    public int unlockGiftTrigger;

    /// <summary>One-time gift: product charged.</summary>
    [RowId(typeof(ProductIdTableData), Optional = true)]
    public int recharge_code;

    /// <summary>One-time gift: crown experience included.</summary>
    public int crownExp;
}
