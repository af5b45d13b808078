namespace Ravok.Rules;

/// <summary>Id = constant number (enum Config.Define).</summary>
public sealed class ConstValueTableData : TableDataBase
{
    /// <summary>The constant; ratios and exponents in ten-thousandths.</summary>
    public int value;
}
