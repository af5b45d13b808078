namespace Ravok.Game;

/// <summary>What makes a message an advertisement, as a server would send it.</summary>
public sealed class AdRule
{
    /// <summary>From 0 to 1: a message so like a recent one counts as its repetition.</summary>
    public double similarityThreshold;
    public List<SingleRule>? singleRule;
    public CombineRule? combineRule;
}

/// <summary>Rules that are harmless one by one.</summary>
public sealed class CombineRule
{
    public int minMatchCount;
    public List<SingleRule>? rules;
}

/// <summary>Words of which one is enough.</summary>
public sealed class SingleRule
{
    /// <summary>The words are pinyin: small letters, no tones, no spaces.</summary>
    public bool matchPinYin;
    public List<string>? wordList;
    public string? matchedWord;

    public bool Matches(string message, string pinyin) =>
        (matchedWord = wordList?.Find(word => (matchPinYin ? pinyin : message).Contains(word, StringComparison.Ordinal))) is not null;
}
