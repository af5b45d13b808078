using System.Diagnostics;
using System.Numerics;
using System.Text.Json.Nodes;
using Ravok.Engine;

namespace Ravok.Drive;

// Events from another process, through the X server: as short and as sudden as a real hand's.
sealed partial class Player
{
    /// <summary>The devices have the word, not the script's own hands.</summary>
    bool handsOff;

    /// <summary>On a busy machine the game's clocks wait for the frames, so that a double click stays one.</summary>
    [Command("frame-rate")]
    void KeepPace(int framesASecond)
    {
        if (turns is not null) throw new LineFailed("a hand from outside can't keep step with a game that has a seed");
        Clock.TargetFrameRate = Clock.CaptureFrameRate = framesASecond;
    }

    /// <summary>Clicks without any length, as far apart as those of a double click. On a button every one of them must arrive.</summary>
    [Command("outside-click")]
    IEnumerable<string> ClickFromOutside(string place, int times = 1, float apart = 0.1f)
    {
        int arrived = 0;
        Button? button = Find(place)?.Get<Button>();
        button?.Clicked += () => arrived++;
        foreach (string moment in FromOutside($"{MoveTo(PlaceOf(place))} click --repeat {times} --delay {(int)(apart * 1000)} 1", clicks: times))
            yield return moment;
        if (button is not null && arrived != times) throw new LineFailed($"{arrived} of {times} clicks arrived");
    }

    /// <summary>The hand gets there within so many seconds, and rests until nothing would glide on.</summary>
    [Command("outside-drag")]
    IEnumerable<string> DragFromOutside(string from, string to, float seconds = 0.1f)
    {
        const int movesASecond = 100;
        const float rest = 0.6f;
        int moves = Math.Max(1, (int)(seconds * movesASecond));
        Vector2 start = PlaceOf(from), end = PlaceOf(to);
        IEnumerable<string> way = Enumerable.Range(1, moves).Select(i => $"sleep {1f / movesASecond} {MoveTo(Vector2.Lerp(start, end, i / (float)moves))}");
        return FromOutside($"{MoveTo(start)} mousedown 1 {string.Join(' ', way)}", rest: rest).Concat(FromOutside("mouseup 1", atWindow: false));
    }

    /// <summary>"640,300" in the picture, "cell.7.7" where it is now, or a widget.</summary>
    static Vector2 PlaceOf(string place)
    {
        if (place.Split(',') is [_, _] pixel) return Pixel(pixel, 0);
        if (place.Split('.') is ["cell", var x, var y]) return GameDoor.PointOfCell(Whole(x), Whole(y));
        return Find(place) is { } widget && PointerRouter.PointOf(widget) is Vector2 point ? point : throw new LineFailed(WhyNotClickable(place));
    }

    static string MoveTo(Vector2 point) => $"mousemove --window %1 {(int)point.X} {Devices.Window.Height - (int)point.Y}";

    [Command("outside-key")]
    IEnumerable<string> PressFromOutside(string name) => FromOutside("windowfocus --sync %1").Concat(FromOutside($"key --delay 0 {name}", atWindow: false));

    [Command("outside-resize")]
    IEnumerable<string> ResizeFromOutside(int width, int height) => FromOutside($"windowsize %1 {width} {height} windowmove %1 0 0");

    /// <summary>Where the lists in view have their content, in units of their canvas.</summary>
    [Subject("lists")]
    static JsonNode Lists()
    {
        JsonObject lists = [];
        foreach (ScrollView list in Scenes.FindComponents<ScrollView>())
            if (list is { ActiveAndEnabled: true, Content.AnchoredPosition: var place })
                lists[list.Name] = new JsonObject { ["x"] = (int)place.X, ["y"] = (int)place.Y };
        return lists;
    }

    /// <summary>What is being written.</summary>
    [Subject("field")]
    static JsonNode Field() => new JsonObject { ["text"] = InputField.Focused?.Text };

    [Subject("screen")]
    static JsonNode Screen() => new JsonObject { ["width"] = Devices.Window.Width, ["height"] = Devices.Window.Height };

    IEnumerable<string> FromOutside(string arguments, bool atWindow = true, int clicks = 1, float rest = 0)
    {
        // Each press and each release gets a frame of its own.
        int framesToArrive = 10 + 2 * clicks;
        handsOff = true;
        using Process tool = Process.Start("xdotool", atWindow ? $"search --all --pid {Environment.ProcessId} --name Ravok {arguments}" : arguments);
        while (!tool.HasExited) yield return "outside";
        float end = Clock.RealTime + rest;
        for (int i = 0; i < framesToArrive || Clock.RealTime < end; i++) yield return "arrive";
        handsOff = false;
        if (tool.ExitCode != 0) throw new LineFailed($"xdotool ended with {tool.ExitCode}");
    }
}
