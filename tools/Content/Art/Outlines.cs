using System.Security.Cryptography;
using System.Text;

namespace Ravok.Content;

/// <summary>
/// Remembers what was measured on pictures, by their content. Templates change many times a day and pictures hardly ever; drawing them all
/// again would make each change of a template cost half a minute.
/// </summary>
sealed class Outlines(string file, string code)
{
    readonly Dictionary<string, string> known = File.Exists(file)
        ? File.ReadLines(file).Select(line => line.Split('=')).Where(pair => pair.Length == 2).DistinctBy(pair => pair[0]).ToDictionary(p => p[0], p => p[1])
        : [];

    readonly Dictionary<string, string> used = [];
    readonly string codeHash = Hash(code);

    /// <param name="facts">What else the measure depends on.</param>
    public string Of(string picture, string facts, Func<string> measure)
    {
        string key = Hash(codeHash + facts + string.Concat(SvgPicture.UsedFiles(picture).Prepend(picture).Select(File.ReadAllText)));
        if (!known.TryGetValue(key, out string? value)) known[key] = value = measure();
        return used[key] = value;
    }

    public void Save()
    {
        if (used.Count == 0) return;
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        Files.Replace(file, string.Concat(used.Select(pair => $"{pair.Key}={pair.Value}\n")));
    }

    static string Hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}
