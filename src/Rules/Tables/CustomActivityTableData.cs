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

    /// <summary>Kind of activity.</summary>
    [EnumValue(typeof(Config.TableCustomActivityType), Optional = true)]
    public int activityType;

    /// <summary>Player level at which the server starts it.</summary>
    public int levelLimit;

    /// <summary>Seconds that it runs; for a monster pack, seconds of being online.</summary>
    public int duration;

    /// <summary>Seconds from its end until it is offered again.</summary>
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

    /// <summary>Monster pack: its price.</summary>
    public int diamondPrice;

    /// <summary>One-time gift: price as a share of its worth. Monster pack: worth as a multiple of its price.</summary>
    public float discount;

    /// <summary>Unused; trigger of a one-time gift.</summary>
    public int unlockGiftTrigger;

    /// <summary>One-time gift: product charged.</summary>
    [RowId(typeof(ProductIdTableData), Optional = true)]
    public int recharge_code;

    /// <summary>One-time gift: crown experience included.</summary>
    public int crownExp;

    /// <summary>Whether a sum of payments activates the timed recharge, to within a rounding error.</summary>
    public bool IsReachedBy(double paid) => totalRecharge - paid < 0.01;
}
