namespace Ravok.Game;

/// <summary>What other players have written, where it becomes part of a text with markup.</summary>
public static class OthersWords
{
    /// <summary>The same to the eye, and never a tag.</summary>
    public static string Plain(string words) => words.Replace('<', '＜');
}
