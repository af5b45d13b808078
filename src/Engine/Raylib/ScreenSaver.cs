/*
 * Holds off the system's sleep or screen saver through one native call per platform. HoldOff is
 * meant to be called often: it compares the given time with the shared next and goes on to the
 * system at most once per Period. Anything that is neither Windows nor macOS takes the X11 way.
 */
using System.Runtime.InteropServices;

namespace Ravok.Engine;

/// <summary>Tells the desktop now and then that somebody is watching, so that the screen does not go to sleep.</summary>
static partial class ScreenSaver
{
    const double Period = 30;
    const uint DisplayRequired = 2;
    const byte UserActivity = 1;

    static double next;

    /// <param name="now">Seconds on any clock that runs forward.</param>
    public static void HoldOff(double now)
    {
        if (now < next) return;
        // Set before the attempt, so a display that does not open is also retried only after 30
        // seconds.
        next = now + Period;
        try
        {
            if (OperatingSystem.IsWindows()) _ = SetThreadExecutionState(DisplayRequired);
            else if (OperatingSystem.IsMacOS()) _ = UpdateSystemActivity(UserActivity);
            else if (XOpenDisplay(0) is not 0 and var display)
            {
                _ = XResetScreenSaver(display);
                // Closing also sends the buffered reset to the X server.
                _ = XCloseDisplay(display);
            }
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // No later time reaches infinity, so a missing library is looked for once.
            next = double.PositiveInfinity;
        }
    }

    [LibraryImport("kernel32")]
    private static partial uint SetThreadExecutionState(uint flags);

    [LibraryImport("/System/Library/Frameworks/CoreServices.framework/CoreServices")]
    private static partial short UpdateSystemActivity(byte activity);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XResetScreenSaver(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);
}
