using System.Text;
using System.Text.RegularExpressions;

namespace Ravok.Game;

// What players type: which characters are allowed, and which words are not.
public static partial class ComUtil
{
    const int InputLengthLimit = 100;

    /// <summary>Characters that names and messages may not hold.</summary>
    public static readonly char[] InvalidCustomChars =
        ['\'', '"', '~', '`', '@', '$', '%', '^', '&', '*', '(', ')', '+', '=', '>', '<', '|', '{', '}', '/', '\\', ':', ';', '\r', '\n'];

    static string[]? worldBlockList;

    /// <summary>The words that nobody may use, a line each in the text asset.</summary>
    public static string[] WorldBlockList =>
        worldBlockList ??= ResMgr.Load<TextAsset>("WordBlockList")?.Text.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries) ?? [];

    /// <summary>Any character of it is a number, in any script.</summary>
    public static bool IsNumber(string str) => str.Any(char.IsNumber);

    /// <summary>Any character of it is a Latin letter.</summary>
    public static bool isLetter(string str) => str.Any(char.IsAsciiLetter);

    public static bool IsNumberOrLetter(char input) => char.IsAsciiLetterOrDigit(input);

    public static bool IsValidChar(char addedChar) => !InvalidCustomChars.Contains(addedChar);

    /// <summary>The filter of input fields: the character, or 0 to refuse it. The limit counts bytes.</summary>
    public static char OnValidateInput(string text, int charIndex, char addedChar, int maxLimit, bool limitS) =>
        Encoding.UTF8.GetByteCount(text + addedChar) > maxLimit || limitS && !IsValidChar(addedChar) ? '\0' : addedChar;

    public static string CheckInputStringLenght(string text) => text.Length <= InputLengthLimit ? text : text[..CutBefore(text, InputLengthLimit)];

    /// <summary>The first blocked word in a text, also when it is spelled with signs between its letters; empty when there is none.</summary>
    public static string CheckWordBlock(string str)
    {
        str = WordBlockFilter().Replace(str, "");
        return WorldBlockList.FirstOrDefault(word => str.Contains(word, StringComparison.Ordinal)) ?? "";
    }

    /// <summary>Stars in place of each blocked word.</summary>
    public static string FilterBlockWords(string input)
    {
        foreach (string word in WorldBlockList) input = input.Replace(word, "***", StringComparison.Ordinal);
        return input;
    }

    public static string CheckChatMsg(string str) => str;

    /// <summary>A record as the text that log lines show.</summary>
    public static string Serialize<T>(T obj) => JsonHelper.ToJson(obj);

    public static T? DeSerialize<T>(string str) => JsonHelper.FromJson<T>(str);

    /// <summary>The largest length up to the limit that does not cut a character in half.</summary>
    internal static int CutBefore(string text, int length) => length > 0 && char.IsHighSurrogate(text[length - 1]) ? length - 1 : length;

    [GeneratedRegex(@"\p{P}|\p{Z}|\p{S}|&")]
    private static partial Regex WordBlockFilter();
}
