using System.Globalization;

namespace Ravok.Wire;

/// <summary>The list of a content update: a line with the time at which it was made, then name|hash|size for every file.</summary>
public static class UpdateList
{
    public const string FileName = "versionInfo.txt", TimeFormat = "yyyyMMddHHmmss";

    /// <summary>
    /// Whether an update was made for the program whose own content lies in this folder. Content that was packed later is newer than all that
    /// the update brings, and may need what the update lacks.
    /// </summary>
    public static bool IsFor(string contentFolder, string list)
    {
        if (!File.Exists(list)) return false;
        string made = File.ReadLines(list).FirstOrDefault(line => line.Length > 0)?.Trim() ?? "";
        const DateTimeStyles Universal = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        return DateTime.TryParseExact(made, TimeFormat, CultureInfo.InvariantCulture, Universal, out DateTime time) && time >= Packed(contentFolder);
    }

    /// <summary>Hash by name, without the archives in which the files travel.</summary>
    public static Dictionary<string, string> Hashes(string list) => !File.Exists(list) ? [] : File.ReadLines(list)
        .Select(line => line.Split('|', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        .Where(fields => fields.Length >= 3)
        .GroupBy(fields => fields[0])
        .ToDictionary(file => file.Key, file => file.Last()[1]);

    /// <summary>When the content in this folder was packed, in UTC; the first moment there is for a clone's, which never was.</summary>
    public static DateTime Packed(string folder) =>
        Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*.zip").Select(WholeSecond).DefaultIfEmpty().Max() : default;

    /// <summary>As exact as a list says it.</summary>
    static DateTime WholeSecond(string file)
    {
        DateTime time = File.GetLastWriteTimeUtc(file);
        return time.AddTicks(-(time.Ticks % TimeSpan.TicksPerSecond));
    }
}
