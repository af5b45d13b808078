/*
 * Keeps texts and whole numbers in two dictionaries and stores both as one flat JSON object. The
 * first use of Texts reads the file and fills both, so the public methods go through Texts before
 * they touch the numbers. Setters and Delete change only memory and set a mark; Save writes the
 * file when that mark is set.
 */
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Ravok.Engine;

/// <summary>Small named values that survive the process; written beside the old file, then put in its place.</summary>
public static class Preferences
{
    /// <summary>
    /// Null until the first access, which makes Texts call Load; a reset sets it back to null, so
    /// that the file is read again.
    /// </summary>
    static Dictionary<string, string>? texts;
    static Dictionary<string, int> numbers = [];
    static bool changed;

    static Preferences() => StaticState.OnReset(() =>
    {
        texts = null;
        numbers = [];
        changed = false;
    });

    static string FilePath => Path.Combine(Platform.DataFolder, "preferences.json");

    static Dictionary<string, string> Texts => texts ??= Load();

    public static bool Has(string name) => Texts.ContainsKey(name) || numbers.ContainsKey(name);

    public static string GetString(string name, string fallback = "") => Texts.GetValueOrDefault(name, fallback);

    public static void SetString(string name, string value)
    {
        Texts[name] = value;
        numbers.Remove(name);
        changed = true;
    }

    /// <summary>
    /// The null check is always true; it is there to make Texts load the file, which also fills the
    /// numbers. A name that holds a text gives the fallback.
    /// </summary>
    public static int GetInt(string name, int fallback = 0) => Texts is not null && numbers.TryGetValue(name, out int value) ? value : fallback;

    public static void SetInt(string name, int value)
    {
        // Takes the name from the texts, so that it has one kind at a time, and loads the file
        // first: a later load would put the stored number over the new one.
        Texts.Remove(name);
        numbers[name] = value;
        changed = true;
    }

    /// <summary>
    /// The single | runs both removals; with || a name found among the texts would skip the second.
    /// </summary>
    public static void Delete(string name) => changed |= Texts.Remove(name) | numbers.Remove(name);

    /// <summary>Also happens when the program ends in order.</summary>
    public static void Save()
    {
        if (!changed) return;
        using MemoryStream file = new();
        using (Utf8JsonWriter json = new(file, new() { Indented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping }))
        {
            json.WriteStartObject();
            foreach ((string name, string value) in Texts) json.WriteString(name, value);
            foreach ((string name, int value) in numbers) json.WriteNumber(name, value);
            json.WriteEndObject();
        }
        try
        {
            // The buffer can be longer than what was written, hence the cut to Length. The mark is
            // cleared only after the write, so a failed save is tried again at the next call.
            Files.Replace(FilePath, file.GetBuffer().AsSpan(0, (int)file.Length));
            changed = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Preferences are not saved: {e.Message}");
        }
    }

    static Dictionary<string, string> Load()
    {
        Dictionary<string, string> loaded = [];
        if (!File.Exists(FilePath)) return loaded;
        try
        {
            using JsonDocument json = JsonDocument.Parse(File.ReadAllBytes(FilePath));
            foreach (JsonProperty entry in json.RootElement.EnumerateObject())
            {
                // Numbers go straight into the shared field, texts into the result. A number such
                // as 1.5 makes GetInt32 throw FormatException, which counts as damage.
                if (entry.Value.ValueKind == JsonValueKind.Number) numbers[entry.Name] = entry.Value.GetInt32();
                else loaded[entry.Name] = entry.Value.GetString()!;
            }
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or FormatException)
        {
            // Damaged from outside: keep it for whoever can mend it, and start with what was read before the fault.
            File.Copy(FilePath, FilePath + ".damaged", overwrite: true);
            Log.Error($"Preferences are damaged: {e.Message}");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Preferences can't be read: {e.Message}");
            KeepUnread();
        }
        return loaded;
    }

    /// <summary>The next save would write over it, and what can't be read can't be copied.</summary>
    static void KeepUnread()
    {
        try
        {
            File.Move(FilePath, FilePath + ".unread", overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Preferences stay where they are: {e.Message}");
        }
    }
}
