using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Ravok.Engine;
using Ravok.Game;
using Ravok.GameTests;
using Raylib_cs;

namespace Ravok.Bench;

// All that the largest battle plays at once, as the mixer hands it to the sound card. It takes as long as for a player.
sealed partial class MeasuredGame
{
    /// <summary>Written by the mixer's thread. 1 is the highest that a sound card can play.</summary>
    static float highest;

    static IEnumerable<int> Sound()
    {
        if (Devices.Speaker is NoSpeaker) throw new InvalidOperationException("There is no sound card to listen to.");
        UIMgr.BackwardToUI<BaseCampUICtrl>();
        StagedBattle battle = Attack(HighestLevel, seed: 1);
        foreach (int frame in Until(() => StagedBattle.IsShown)) yield return frame;
        battle.DealCards();
        unsafe
        {
            Raylib.AttachAudioMixedProcessor(&Listen);
        }

        while (BattleSystem.CurrentProgress <= BattleProgress.Battle)
        {
            battle.PlayDueCards();
            yield return 0;
        }

        double decibels = 20 * Math.Log10(Math.Max(highest, 1e-6));
        new Row("loudest moment of the largest battle", $"{decibels:+0.0;-0.0} dBFS", "below 0", decibels < 0).Tell();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe void Listen(void* samples, uint frames)
    {
        foreach (float sample in new ReadOnlySpan<float>(samples, (int)frames * 2)) highest = Math.Max(highest, Math.Abs(sample));
    }
}
