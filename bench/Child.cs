using System.Diagnostics;

namespace Ravok.Bench;

/// <summary>This program once more, in a process of its own: what is measured there finds nothing compiled or loaded by an earlier measurement.</summary>
static class Child
{
    /// <summary>What it wrote, and whether it ended well.</summary>
    public static (string[] Lines, bool Good) Run(params string[] arguments) => Run(withSoundCard: false, arguments);

    /// <param name="withSoundCard">One that plays nothing, for machines that have none.</param>
    public static (string[] Lines, bool Good) Run(bool withSoundCard, params string[] arguments)
    {
        // Beside this library lies its program, however this process was started.
        string program = Path.ChangeExtension(typeof(Child).Assembly.Location, OperatingSystem.IsWindows() ? ".exe" : null);
        ProcessStartInfo start = new(program, arguments) { RedirectStandardOutput = true };
        if (withSoundCard) start.Environment["ALSA_CONFIG_PATH"] = Path.GetFullPath("tests/Drive/deaf-card.conf");
        using Process process = Process.Start(start)!;
        string[] lines = process.StandardOutput.ReadToEnd().Split('\n');
        process.WaitForExit();
        return (lines, process.ExitCode == 0);
    }
}
