using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Ravok.Drive;

/// <summary>A screen in memory, for machines without one.</summary>
sealed partial class VirtualScreen : IDisposable
{
    readonly Process server;
    readonly string number;

    VirtualScreen(Process server, string number) => (this.server, this.number) = (server, number);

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
            return new(server, display);
        }
        catch (System.ComponentModel.Win32Exception)
        {
            Console.Error.WriteLine("There is neither a screen nor Xvfb to make one.");
            return null;
        }
    }

    /// <summary>Says of the screen that it has twice the usual pixels to an inch, as a desktop's settings do.</summary>
    public void MakeDense()
    {
        const int resources = 23, text = 31, bitsPerItem = 8, replace = 0;
        ReadOnlySpan<byte> setting = "Xft.dpi: 192"u8;
        // The connection stays open: a screen forgets its settings when its last one closes.
        nint display = XOpenDisplay($":{number}");
        _ = XChangeProperty(display, XDefaultRootWindow(display), resources, text, bitsPerItem, replace, setting, setting.Length);
        _ = XSync(display, 0);
    }

    public void Dispose()
    {
        if (!server.HasExited) server.Kill();
        server.WaitForExit();
        server.Dispose();
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string name);

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XChangeProperty(nint display, nint window, nint property, nint type, int format, int mode, ReadOnlySpan<byte> data, int count);

    [LibraryImport("libX11.so.6")]
    private static partial int XSync(nint display, int discard);
}
