namespace Ravok.Content;

/// <summary>Something wrong with the content, and where to mend it.</summary>
public sealed record Finding(string File, int Line, string Text)
{
    public override string ToString() => Line > 0 ? $"{File}:{Line}: {Text}" : $"{File}: {Text}";
}
