/*
 * Checks which X errors ClosedWindows lets through to the handler installed before it, using two
 * connections to the same display. Count is installed first, then ClosedWindows.Watch is called,
 * and a destroyed window is mapped through the game's connection: one made by the other connection
 * must not be counted, one of the game's own must. Without libX11 or a display the test returns
 * early.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Ravok.Engine;

namespace Ravok.EngineTests;

/// <summary>On a system without X they have nothing to try.</summary>
public sealed unsafe partial class ClosedWindowsTests : Headless
{
    /// <summary>
    /// Static because the native callback has no instance to write to.
    /// </summary>
    static int refusals;

    [Fact]
    public void Only_what_a_window_of_our_own_refuses_reaches_the_handler_that_ends_the_process()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libX11.so.6", out _) || XOpenDisplay(0) is not (not 0 and var game)) return;
        nint other = XOpenDisplay(0);
        XSetErrorHandler(&Count);
        ClosedWindows.Watch();
        ShowClosedWindow(of: other);
        Assert.Equal(0, refusals);
        ShowClosedWindow(of: game);
        Assert.Equal(1, refusals);
        // Null restores Xlib's default handler, so native code no longer holds a pointer to Count.
        XSetErrorHandler(null);
        _ = XCloseDisplay(other);
        _ = XCloseDisplay(game);

        void ShowClosedWindow(nint of)
        {
            nint window = XCreateSimpleWindow(of, XDefaultRootWindow(of), 0, 0, 1, 1, 0, 0, 0);
            _ = XDestroyWindow(of, window);
            // Waits until the server has destroyed the window; requests on different connections
            // have no order among themselves otherwise.
            _ = XSync(of, 0);
            _ = XMapWindow(game, window);
            // Errors arrive later than the request that caused them; this makes the handler run
            // before the count is checked.
            _ = XSync(game, 0);
        }
    }

    /// <summary>
    /// Callable from native code only, with the C calling convention that Xlib expects; Xlib
    /// ignores the result.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Count(nint display, nint refusal) => ++refusals;

    [LibraryImport("libX11.so.6")]
    private static partial void XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial nint XCreateSimpleWindow(
        nint display, nint parent, int x, int y, uint width, uint height, uint border, nint borderColour, nint background);

    [LibraryImport("libX11.so.6")]
    private static partial int XDestroyWindow(nint display, nint window);

    [LibraryImport("libX11.so.6")]
    private static partial int XMapWindow(nint display, nint window);

    [LibraryImport("libX11.so.6")]
    private static partial int XSync(nint display, int discard);
}
