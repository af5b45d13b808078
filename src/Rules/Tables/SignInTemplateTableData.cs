namespace Ravok.Rules;

/// <summary>Id = template id.</summary>
public sealed class SignInTemplateTableData : TableDataBase
{
    /// <summary>Unused here; template name.</summary>
    public string? name;

    /// <summary>Unused here; days it lasts.</summary>
    public int lastingDays;

    /// <summary>Reward id per day, free tier.</summary>
    [RowId(typeof(TemplateRewardTableData))]
    public int[] signInRewards;

    /// <summary>Reward id per day, first paid tier.</summary>
    [RowId(typeof(TemplateRewardTableData))]
    public int[] advancedRewards;

    /// <summary>Reward id per day, second paid tier.</summary>
    [RowId(typeof(TemplateRewardTableData))]
    public int[] luxuryRewards;

    /// <summary>Product of the first paid tier.</summary>
    [RowId(typeof(ProductIdTableData), Optional = true)]
    public int advancedRechargeCode;

    /// <summary>Product of the second paid tier.</summary>
    [RowId(typeof(ProductIdTableData), Optional = true)]
    public int luxuryRechargeCode;

    /// <summary>Crown experience of the first paid tier.</summary>
    public int advancedCrownExp;

    /// <summary>Crown experience of the second paid tier.</summary>
    public int luxuryCrownExp;

    /// <summary>Badge of the first paid tier: 3 shows as 300 %.</summary>
    public float advancedDiscount;

    /// <summary>Badge of the second paid tier: 3 shows as 300 %.</summary>
    public float luxuryDiscount;
}
