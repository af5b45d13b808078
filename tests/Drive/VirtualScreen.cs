using System.Diagnostics;

namespace Ravok.Drive;

/// <summary>A screen in memory, for machines without one.</summary>
sealed class VirtualScreen : IDisposable
{
    readonly Process server;

    VirtualScreen(Process server) => this.server = server;

    /// <summary>Null where there is a screen already, or none can be made: the game then says so itself.</summary>
    public static VirtualScreen? StartWhereNeeded()
    {
        if (!OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 }
            || Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is { Length: > 0 }) return null;
        ProcessStartInfo start = new("Xvfb") { RedirectStandardOutput = true, RedirectStandardError = true };
        foreach (string argument in (string[])["-displayfd", "1", "-screen", "0", "2560x1440x24", "-nolisten", "tcp"]) start.ArgumentList.Add(argument);
        try
        {
            Process server = Process.Start(start)!;
            server.ErrorDataReceived += (_, _) => { };
            server.BeginErrorReadLine();
            if (server.StandardOutput.ReadLine() is not { Length: > 0 } display) return null;
            Environment.SetEnvironmentVariable("DISPLAY", ":" + display);
            return new(server);
        }
        catch (System.ComponentModel.Win32Exception)
        {
            Console.Error.WriteLine("There is neither a screen nor Xvfb to make one.");
            return null;
        }
    }

    public void Dispose()
    {
        if (!server.HasExited) server.Kill();
        server.WaitForExit();
        server.Dispose();
    }
}
