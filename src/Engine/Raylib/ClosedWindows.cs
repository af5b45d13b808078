using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Ravok.Engine;

/// <summary>
/// When the X server refuses something, its library ends the process. But another program's window may close while something is on its way there,
/// as an input method's that was to get a key, or one that has asked for the clipboard. That is no reason to end.
/// </summary>
static unsafe partial class ClosedWindows
{
    static delegate* unmanaged[Cdecl]<nint*, Refusal*, int> others;

    public static void Watch()
    {
        if (OperatingSystem.IsLinux() && Environment.Is64BitProcess && NativeLibrary.TryLoad("libX11.so.6", out _)) others = XSetErrorHandler(&Refused);
    }

    /// <summary>
    /// Before our own window closes: the library then asks the input method something, and would wait for ever for one that has ended.
    /// All is saved by then, and the process may end as well.
    /// </summary>
    public static void StopWatching()
    {
        if (others != null) XSetErrorHandler(others);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Refused(nint* display, Refusal* refusal)
    {
        const int badWindow = 3;
        // A window's upper bits tell whose it is; the server's own have none. The display holds ours, and next to them which bits are the lower ones.
        nint ours = display[5], owner = refusal->Window & ~display[6];
        if (refusal->Error != badWindow || owner == ours || owner == 0) return others(display, refusal);
        Log.Warning("Another program's window has closed before something reached it.");
        return 0;
    }

    [LibraryImport("libX11.so.6")]
    private static partial delegate* unmanaged[Cdecl]<nint*, Refusal*, int> XSetErrorHandler(delegate* unmanaged[Cdecl]<nint*, Refusal*, int> handler);

    /// <summary>The fields that matter here, where a 64-bit system has them.</summary>
    [StructLayout(LayoutKind.Explicit)]
    struct Refusal
    {
        [FieldOffset(16)] public nint Window;
        [FieldOffset(32)] public byte Error;
    }
}
