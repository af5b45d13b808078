namespace Ravok.Rules;

/// <summary>Id = template id. No feature reads this table yet.</summary>
public sealed class SignInTemplateTableData : TableDataBase
{
    /// <summary>Unused here; template name.</summary>
    public string? name;

    /// <summary>Unused here; days it lasts.</summary>
    public int lastingDays;

    /// <summary>Unused here; reward id per day, free tier.</summary>
    public int[]? signInRewards;

    /// <summary>Unused here; reward id per day, first paid tier.</summary>
    public int[]? advancedRewards;

    /// <summary>Unused here; reward id per day, second paid tier.</summary>
    public int[]? luxuryRewards;

    /// <summary>Unused here; product of the first paid tier.</summary>
    [RowId(typeof(ProductIdTableData), Optional = true)]
    public int advancedRechargeCode;

    /// <summary>Unused here; product of the second paid tier.</summary>
    [RowId(typeof(ProductIdTableData), Optional = true)]
    public int luxuryRechargeCode;

    /// <summary>Unused here; crown experience of the first paid tier.</summary>
    public int advancedCrownExp;

    /// <summary>Unused here; crown experience of the second paid tier.</summary>
    public int luxuryCrownExp;

    /// <summary>Unused here; price factor of the first paid tier.</summary>
    public float advancedDiscount;

    /// <summary>Unused here; price factor of the second paid tier.</summary>
    public float luxuryDiscount;
}
