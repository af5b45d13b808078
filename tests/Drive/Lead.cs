using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

/// <summary>
/// In a script without a seed the home server keeps its own pace, while minutes of the game pass within a second. A busy disk would then
/// look like a lost connection, so the game waits before it gets too far ahead of an answer.
/// </summary>
sealed class Lead
{
    /// <summary>Seconds of the game's time; it takes the line for dead after ninety.</summary>
    const float Longest = 10;

    static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    float answered;

    /// <summary>At the beginning of each frame.</summary>
    public void Keep()
    {
        if (!GameNetMgr.AwaitsServer) answered = Clock.RealTime;
        // Whoever is silent for so long shall be missed like any dead server.
        else if (Clock.RealTime > answered + Longest && !SpinWait.SpinUntil(() => !GameNetMgr.AwaitsServer, patience)) answered = float.PositiveInfinity;
    }
}
