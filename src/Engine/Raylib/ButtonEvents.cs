using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Ravok.Engine;

/// <summary>
/// Every press and release of a mouse button, in order. The window library tells only which buttons are held at the end of a frame, and so
/// loses a touchpad's tap; on X, where its events can be overheard on their way, none is lost, and on Windows no frame's first one of the left button.
/// </summary>
static unsafe partial class ButtonEvents
{
    const int Press = 4, Release = 5;

    static readonly Queue<(int Bit, bool Down, Vector2? Place)> waiting = [];
    static delegate* unmanaged[Cdecl]<nint, ButtonEvent*, nint, int> decode;
    static int held;

    /// <summary>On X, the display, and the window that the last button event came from.</summary>
    public static (nint Display, nint Window) Source { get; private set; }

    /// <summary>
    /// In this frame the library has let go of a button, not the hand. It does so when the focus goes, and only this tells of it when the focus is back
    /// in the same frame, as where a desktop hides all windows. Known only on X.
    /// </summary>
    public static bool WereTaken { get; private set; }

    public static void Watch()
    {
        if (!OperatingSystem.IsLinux() || !Environment.Is64BitProcess || !NativeLibrary.TryLoad("libGL.so.1", out nint gl)) return;
        if (!NativeLibrary.TryGetExport(gl, "glXGetCurrentDisplay", out nint ask) || ((delegate* unmanaged[Cdecl]<nint>)ask)() is not (not 0 and var display))
            return;
        Source = (display, 0);
        decode = XESetWireToEvent(display, Press, &Overhear);
        XESetWireToEvent(display, Release, &Overhear);
    }

    /// <summary>Just before the window library takes in the frame's events.</summary>
    public static void LookAhead()
    {
        const uint leftButtonDown = 0x201, leftButtonUp = 0x202, leaveInQueue = 0;
        if (!OperatingSystem.IsWindows()) return;
        // Of its words the second says what has happened, and the fourth where.
        long* message = stackalloc long[8];
        if (PeekMessageW(message, 0, leftButtonDown, leftButtonUp, leaveInQueue) != 0)
            waiting.Enqueue((1, (uint)message[1] == leftButtonDown, new((short)message[3], (short)(message[3] >> 16))));
    }

    /// <summary>The buttons of this frame: one change a frame, with the place where it happened; without a change those that are held now.</summary>
    public static int Next(int heldNow, out Vector2? place)
    {
        place = null;
        bool changes = waiting.TryDequeue(out (int Bit, bool Down, Vector2? Place) change);
        WereTaken = !changes && decode is not null && (held & ~heldNow) != 0;
        if (!changes) return held = heldNow;
        place = change.Place;
        return held = change.Down ? held | change.Bit : held & ~change.Bit;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Overhear(nint display, ButtonEvent* decoded, nint wire)
    {
        int kept = decode(display, decoded, wire);
        Source = (display, decoded->Window);
        int bit = decoded->Button switch { 1 => 1, 3 => 2, 2 => 4, _ => 0 };
        if (kept != 0 && bit != 0) waiting.Enqueue((bit, decoded->Type == Press, new Vector2(decoded->X, decoded->Y)));
        return kept;
    }

    [LibraryImport("user32")]
    private static partial int PeekMessageW(void* message, nint window, uint first, uint last, uint remove);

    [LibraryImport("libX11.so.6")]
    private static partial delegate* unmanaged[Cdecl]<nint, ButtonEvent*, nint, int> XESetWireToEvent(
        nint display, int type, delegate* unmanaged[Cdecl]<nint, ButtonEvent*, nint, int> decoder);

    /// <summary>The fields that matter here, where a 64-bit system has them.</summary>
    [StructLayout(LayoutKind.Explicit)]
    struct ButtonEvent
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(32)] public nint Window;
        [FieldOffset(64)] public int X;
        [FieldOffset(68)] public int Y;
        [FieldOffset(84)] public int Button;
    }
}
