namespace Ravok.Rules;

/// <summary>Id = constant number (enum Config.Define).</summary>
[EnumValue(typeof(Config.Define))]
public sealed class ConstValueTableData : TableDataBase
{
    /// <summary>The constant; ratios and exponents in ten-thousandths.</summary>
    public int value;

    /// <summary>What it is for; only people read it.</summary>
    public string? note;
}
