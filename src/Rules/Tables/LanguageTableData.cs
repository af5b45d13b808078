namespace Ravok.Rules;

/// <summary>Id = language id, below 65536.</summary>
public sealed class LanguageTableData : TableDataBase
{
    public const int Chinese = 101, English = 102;

    /// <summary>Language's display name.</summary>
    [TextId]
    public int nameID;

    /// <summary>Key of this language in the text rows.</summary>
    public string name;

    /// <summary>Further device-language names that select this language.</summary>
    public List<string> gamerLevel;
}
