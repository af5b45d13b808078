namespace Ravok.Rules;

/// <summary>Something that a neighbour may say.</summary>
public sealed class NeighbourLineTableData : TableDataBase
{
    /// <summary>What has happened; one of the lines for it is drawn.</summary>
    public string occasion;

    /// <summary>By the language's name. The server sends these words, so they are no text id.</summary>
    public Dictionary<string, string> words = [];
}
