using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Ravok.Engine;

/// <summary>
/// An input method, as for Chinese, takes keys for itself: the letters of a syllable, and the Backspace or Enter within it. On X the window library
/// reports those all the same. So this asks the method first, and the library hears only of the keys that the method gives back.
/// </summary>
static unsafe partial class InputMethod
{
    const int Nothing = 0, KeyPress = 2, KeyRelease = 3, DestroyNotify = 17;

    static readonly bool named = OperatingSystem.IsLinux()
        && Environment.GetEnvironmentVariable("XMODIFIERS") is not (null or "" or "@im=none" or "@im=local")
        && NativeLibrary.TryLoad("libX11.so.6", out nint x) && NativeLibrary.TryGetExport(x, nameof(_XRegisterFilterByType), out _);

    /// <summary>When each key last came up, and when it had gone down, by the X server's clock.</summary>
    static readonly nint[] cameUp = new nint[256], wentDown = new nint[256];

    /// <summary>The time of the last event that the method has and may yet give back.</summary>
    static nint awaited;

    /// <summary>The time of the last press that the method has had.</summary>
    static nint lastTaken;

    /// <summary>What was held with the keys of this frame, in X's bits.</summary>
    static int held;

    /// <summary>Just before the window library takes in the frame's events.</summary>
    public static void LookAhead()
    {
        held = 0;
        if (!named || ButtonEvents.Source is not (not 0 and var display, var window)) return;
        // Of the method's end the library has to hear before all else: when the focus changes it asks the method something, and waits until it answers.
        KeyEvent end;
        while (XCheckTypedEvent(display, DestroyNotify, &end) != 0) _ = XFilterEvent(&end, 0);
        // Nobody writes before a first click, which tells the window.
        if (window == 0) return;
        // Only the latest filter is asked, and the method has a new one whenever the window gets the focus.
        _XUnregisterFilter(display, window, &Ask, 0);
        _XRegisterFilterByType(display, window, KeyPress, KeyRelease, &Ask, 0);
    }

    /// <summary>Whether a key of this frame was pressed with Shift, Ctrl or Alt, which may be up by the time the method has given the key back.</summary>
    public static bool WasHeld(KeyboardKey modifier) =>
        (held & modifier switch { KeyboardKey.LeftShift => 1, KeyboardKey.LeftControl => 4, KeyboardKey.LeftAlt => 8, _ => 0 }) != 0;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Ask(nint display, nint window, KeyEvent* key, nint nothing)
    {
        (int type, int code) = (key->Type, key->KeyCode);
        // One that was put back below: the method knows of it.
        if (type == KeyRelease && key->Time == 0) return 0;
        _XUnregisterFilter(display, window, &Ask, 0);
        int taken = XFilterEvent(key, window);
        _XRegisterFilterByType(display, window, KeyPress, KeyRelease, &Ask, 0);

        if (taken != 0) awaited = key->Time;
        else if (awaited == key->Time) awaited = 0;
        // Some methods give back one event at a time. If each took a frame, a slow computer would lag behind the hand.
        for (int patience = (int)(MathF.Min(Clock.UnscaledDelta, Clock.LongestDelta) * 200); awaited != 0 && XPending(display) == 0; patience--)
        {
            if (patience > 0) Thread.Sleep(1);
            else awaited = 0;
        }

        if (type == KeyRelease) cameUp[code] = key->Time;
        else if (taken != 0)
        {
            key->Type = Nothing;
            lastTaken = key->Time;
            // Not at its repeats.
            if (cameUp[code] >= wentDown[code]) wentDown[code] = key->Time;
        }
        else
        {
            held |= key->State;
            // A text that the method writes has no key, and what it has never had, as when none runs, can't come back late.
            if (code == 0 || key->Time > lastTaken || cameUp[code] < key->Time) return 0;
            // The last repeat of a held key may come back after its release, and would be a new press.
            if (key->Time > wentDown[code])
            {
                key->Type = Nothing;
                return 0;
            }
            // The key came up while the method had it, and the library would think it held from now on.
            KeyEvent release = *key with { Type = KeyRelease, Time = 0 };
            XPutBackEvent(display, &release);
        }

        return taken;
    }

    [LibraryImport("libX11.so.6")]
    private static partial int XCheckTypedEvent(nint display, int type, KeyEvent* found);

    [LibraryImport("libX11.so.6")]
    private static partial int XFilterEvent(KeyEvent* key, nint window);

    [LibraryImport("libX11.so.6")]
    private static partial int XPending(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XPutBackEvent(nint display, KeyEvent* key);

    [LibraryImport("libX11.so.6")]
    private static partial void _XRegisterFilterByType(
        nint display, nint window, int firstType, int lastType, delegate* unmanaged[Cdecl]<nint, nint, KeyEvent*, nint, int> filter, nint context);

    [LibraryImport("libX11.so.6")]
    private static partial void _XUnregisterFilter(
        nint display, nint window, delegate* unmanaged[Cdecl]<nint, nint, KeyEvent*, nint, int> filter, nint context);

    /// <summary>The fields that matter here, where a 64-bit system has them.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct KeyEvent
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(56)] public nint Time;
        [FieldOffset(80)] public int State;
        [FieldOffset(84)] public int KeyCode;
    }
}
