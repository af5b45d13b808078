using System.Text.Json;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

/// <summary>What the monkey has seen and tried, through all starts of a run. It makes him curious about the rest.</summary>
sealed class MonkeyMemory
{
    const string Replay = "Replay";

    /// <summary>So many windows back a discovery makes the way to it worth another walk.</summary>
    const int LongestWay = 4;

    static readonly string[] allScenes = [.. Enum.GetNames<GameState>().Except([nameof(GameState.MapEditor)]), Replay];

    static string FileName => Path.Combine(Platform.DataFolder, "monkey.json");

    public HashSet<string> Windows { get; init; } = [];

    public HashSet<string> Scenes { get; init; } = [];

    /// <summary>How often he did each kind of deed.</summary>
    public Dictionary<string, int> Deeds { get; init; } = [];

    /// <summary>How tired he is of each widget and each kind of object.</summary>
    public Dictionary<string, float> Boredom { get; init; } = [];

    /// <summary>For each window, what he had touched when it last opened, and in which window.</summary>
    public Dictionary<string, string[]> Doors { get; init; } = [];

    /// <summary>Of all his deeds and their moments: the same in a run that has repeated.</summary>
    public uint Digest { get; set; }

    public static MonkeyMemory Load() => File.Exists(FileName) ? JsonSerializer.Deserialize<MonkeyMemory>(File.ReadAllText(FileName))! : new();

    public void Save() => File.WriteAllText(FileName, JsonSerializer.Serialize(this));

    public void Did(string kind, string what)
    {
        Deeds[kind] = Deeds.GetValueOrDefault(kind) + 1;
        Scenes.Add(GameMgr.CurrentState == GameState.FightingScene && BattleSystem.IsReplay ? Replay : $"{GameMgr.CurrentState}");
        foreach (char letter in $"{Clock.FrameCount} {kind} {what}") Digest = System.Numerics.BitOperations.Crc32C(Digest, letter);
    }

    /// <summary>In a random order, in which those that he has touched least tend to come first.</summary>
    public IEnumerable<T> ByCuriosity<T>(IEnumerable<T> choices, Func<T, string> name, Random chance) => choices.GroupBy(name)
        .OrderBy(alike => -Math.Log(1 - chance.NextDouble()) * Math.Pow(1 + Boredom.GetValueOrDefault(alike.Key), 2))
        .SelectMany(alike => alike.OrderBy(_ => chance.Next()));

    public void Touched(string name, string window)
    {
        if (!Boredom.ContainsKey(name))
            for (int i = 0; i < LongestWay && Doors.GetValueOrDefault(window) is [var door, var before]; i++, window = before) Boredom[door] *= 0.7f;
        Boredom[name] = Boredom.GetValueOrDefault(name) + 1;
    }

    public string TellReach()
    {
        Type[] classes = [.. ShownWindows.Classes], seen = [.. classes.Where(type => Windows.Contains(type.Name))];
        string[] unseen = [.. classes.Where(type => !seen.Any(type.IsAssignableFrom)).Select(type => type.Name)];
        return $"{Deeds.Values.Sum()} deeds: {string.Join(", ", Deeds.OrderByDescending(deed => deed.Value).Select(deed => $"{deed.Key} {deed.Value}"))}\n"
            + $"scenes seen: {List(Scenes)}\nscenes never seen: {List(allScenes.Except(Scenes))}\n"
            + $"{classes.Length - unseen.Length} windows seen: {List(classes.Select(type => type.Name).Except(unseen))}\n"
            + $"{unseen.Length} windows never seen: {List(unseen)}";

        static string List(IEnumerable<string> names) => string.Join(' ', names.Select(name => name.Replace("Ctrl", "")).Order(StringComparer.Ordinal));
    }
}
