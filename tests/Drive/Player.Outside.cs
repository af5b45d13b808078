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

    /// <summary>Every one of so many clicks without any length must arrive.</summary>
    [Command("outside-click")]
    IEnumerable<string> ClickFromOutside(string path, int times = 1)
    {
        if (Find(path) is not { } widget || widget.Get<Button>() is not { } button || PointerRouter.PointOf(widget) is not Vector2 point)
            throw new LineFailed(WhyNotClickable(path));
        int arrived = 0;
        button.Clicked += () => arrived++;
        for (int i = 0; i < times; i++)
            foreach (string moment in FromOutside($"mousemove --window %1 {(int)point.X} {Devices.Window.Height - (int)point.Y} click 1")) yield return moment;
        if (arrived != times) throw new LineFailed($"{arrived} of {times} clicks arrived");
    }

    [Command("outside-key")]
    IEnumerable<string> PressFromOutside(string name) => FromOutside("windowfocus --sync %1").Concat(FromOutside($"key --delay 0 {name}", atWindow: false));

    [Command("outside-resize")]
    IEnumerable<string> ResizeFromOutside(int width, int height) => FromOutside($"windowsize %1 {width} {height} windowmove %1 0 0");

    [Subject("screen")]
    static JsonNode Screen() => new JsonObject { ["width"] = Devices.Window.Width, ["height"] = Devices.Window.Height };

    IEnumerable<string> FromOutside(string arguments, bool atWindow = true)
    {
        const int framesToArrive = 12;
        handsOff = true;
        using Process tool = Process.Start("xdotool", atWindow ? $"search --all --pid {Environment.ProcessId} --name Ravok {arguments}" : arguments);
        while (!tool.HasExited) yield return "outside";
        for (int i = 0; i < framesToArrive; i++) yield return "arrive";
        handsOff = false;
        if (tool.ExitCode != 0) throw new LineFailed($"xdotool ended with {tool.ExitCode}");
    }
}
