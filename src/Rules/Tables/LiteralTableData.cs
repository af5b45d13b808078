namespace Ravok.Rules;

/// <summary>A text that the code holds in Chinese, in every language; found by its Chinese wording.</summary>
public sealed class LiteralTableData : TableDataBase
{
    /// <summary>Text by the language's name.</summary>
    public Dictionary<string, string> dataDic = [];
}
