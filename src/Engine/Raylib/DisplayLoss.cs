using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Ravok.Engine;

/// <summary>
/// Where the X server goes away (a closed session, a lost remote display), its library would end the process on the spot. This ends the
/// game in good order instead.
/// </summary>
static unsafe partial class DisplayLoss
{
    public static void Watch()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            XSetIOErrorHandler(&Lost);
        }
        catch (DllNotFoundException)
        {
            // A system without X has no X server to lose.
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Lost(nint display)
    {
        Log.Error("The display is gone: the game ends.");
        Loop.EndNow();
        return 0;
    }

    [LibraryImport("libX11.so.6")]
    private static partial void XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);
}
