namespace Ravok.Rules;

/// <summary>One text in every language; id = nine-digit text id whose first three digits name the feature.</summary>
public sealed class TextTableData : TableDataBase
{
    /// <summary>Text by the language's name.</summary>
    public Dictionary<string, string> dataDic = [];
}
