using System.Text.Json;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

/// <summary>
/// Two games with one past, in which the monkey does the same; but where he clicks once in one, he clicks twice in the other, as quick as a hand.
/// What differs afterwards was done by the second click.
/// </summary>
sealed class DoubleClicks(GameProcess one) : IDisposable
{
    const int MostTold = 12;

    readonly List<string> clicked = [];
    GameProcess? two;
    int faults;

    /// <summary>After a difference both go on from the state of the game with single clicks.</summary>
    public Answer Compare(int deeds, int seed)
    {
        bool areAlike = false;
        for (int i = 0; i < deeds; i++)
        {
            if (!areAlike && Part() is { Good: false } apart) return apart;
            if (Both("do-as-twin", [$"{seed + i}"], out Told[] told) is { Good: false } broken) return broken;
            (string deed, string widget) = (told[0].Deed, told[0].Widget);
            if (widget != "") clicked.Add(widget);
            // What the server sends unasked may have come a moment later in one of them.
            areAlike = Difference(told) == "";
            if (!areAlike && Both("look-as-twin", [], out told) is { Good: false } lost) return lost;
            areAlike = Difference(told) == "";
            if (areAlike) continue;
            faults++;
            Console.WriteLine($"{deed}: the second click has changed this:{Difference(told)}");
        }

        return new(faults == 0, $"{clicked.Count} double clicks on {clicked.Distinct().Count()} widgets, {faults} did more than a single one");
    }

    public void Dispose() => two?.Dispose();

    /// <summary>The second game gets the past of the first one.</summary>
    Answer Part()
    {
        two?.Dispose();
        if (!one.Finish()) return new(false, "the game did not end well");
        DateTime now = one.Now;
        two = one.Twin(now);
        one.Start(now);
        Line enter = new(0, "", "enter", []);
        return one.Ask(enter) is { Good: false } outside ? outside : two.Ask(enter);
    }

    /// <summary>The first answer that is not good, or any.</summary>
    Answer Both(string command, string[] words, out Told[] told)
    {
        Task<Answer> second = Task.Run(() => two!.Ask(new(0, "", command, [.. words, "2"])));
        Answer[] answers = [one.Ask(new(0, "", command, [.. words, "1"])), second.Result];
        told = [];
        foreach (Answer answer in answers)
        {
            if (!answer.Good || answer.Errors is { Length: > 0 }) return answer with { Good = false };
            told = [.. told, JsonSerializer.Deserialize<Told>(answer.Text)!];
        }

        return answers[0];
    }

    static string Difference(Told[] told) => Lines('-', told[0].State.Except(told[1].State)) + Lines('+', told[1].State.Except(told[0].State));

    static string Lines(char sign, IEnumerable<string> lines) => string.Concat(lines.Take(MostTold).Select(line => $"\n    {sign} {line}"));
}

/// <summary>What the monkey did, the widget that he clicked if any, and all that can be seen and owned a moment later.</summary>
sealed record Told(string Deed, string Widget, string[] State)
{
    /// <summary>Seconds after which a click has had its effect.</summary>
    const float LongestEffect = 2;

    public static Told Now(string deed = "", string widget = "")
    {
        Loop.FastForward(LongestEffect, frameRate: 10, draw: false, yields: false);
        return new(deed, widget, [.. Look()]);
    }

    static IEnumerable<string> Look()
    {
        yield return $"in {GameMgr.CurrentState}";
        if (MapMgr.MapEnabled) yield return $"looks at {ScreenGestureTool.Instance.MapCamera.Transform.Position:0.0}";
        foreach (string window in Player.Windows()) yield return $"window {window}";
        foreach ((string name, long count) in Agreement.OfGame()) yield return $"{name}: {count}";
        foreach (Toggle toggle in Scenes.FindComponents<Toggle>().Where(toggle => toggle.ActiveAndEnabled)) yield return $"toggle {toggle.Name}: {toggle.IsOn}";
        foreach (string text in Player.ShownTexts()) yield return $"text {text}";
    }
}
