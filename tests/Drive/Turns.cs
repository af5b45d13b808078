using Ravok.Desktop;
using Ravok.Engine;
using Ravok.Game;
using Ravok.HomeServer;

namespace Ravok.Drive;

/// <summary>
/// Makes a run repeat, however busy the machine is: all chance has a seed, only frames move the clocks, the home server does nothing
/// during a frame, and no frame begins before it has answered.
/// </summary>
sealed class Turns
{
    static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    /// <summary>The world whose lock keeps the server waiting.</summary>
    World? held;

    bool hasEnded;

    public Turns(int seed, DateTime now)
    {
        Clock.StartFake();
        Clock.SetFakeUtcNow(now);
        // Each start of a run has another luck.
        seed ^= now.GetHashCode();
        Chance.Seed(seed);
        OwnServer.Seed = seed;
    }

    /// <summary>For so many frames the server answers nothing, as on a slow line.</summary>
    public int Lag { get; set; }

    /// <summary>At the beginning of each frame.</summary>
    public void LetServerWork()
    {
        if (hasEnded) return;
        if (Lag > 0)
        {
            Lag--;
            return;
        }

        World? world = OwnServer.World;
        world?.Tick();
        Release();
        if (!SpinWait.SpinUntil(() => Http.Unanswered == 0 && !GameNetMgr.AwaitsServer, patience))
        {
            // The script fails, and need not wait again in each frame until then.
            Log.Error("A request gets no answer.");
            End();
        }
        else if ((held = world) is not null) Monitor.Enter(held);
    }

    /// <summary>The server is free again, to close its save.</summary>
    public void End()
    {
        hasEnded = true;
        Release();
    }

    void Release()
    {
        if (held is not null) Monitor.Exit(held);
        held = null;
    }
}
