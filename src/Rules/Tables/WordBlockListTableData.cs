namespace Ravok.Rules;

/// <summary>Id = row number.</summary>
public sealed class WordBlockListTableData : TableDataBase
{
    /// <summary>Blocked word, replaced by three asterisks.</summary>
    public string content;
}
