namespace Ravok.Game;

/// <summary>How the battle's markers, skills and panels play their clips.</summary>
static class BattleClips
{
    /// <summary>From the rest pose, and seen in this very frame.</summary>
    public static void Restart(this Puppet puppet, string clip, bool loop = false)
    {
        puppet.ClearTracks();
        puppet.SetupPose();
        puppet.TimeScale = 1;
        puppet.Play(0, clip, loop);
        puppet.Advance(0);
    }

    /// <summary>Whenever the first clip ends, the second one loops.</summary>
    public static void LoopAfter(this Puppet puppet, string first, string loop) => puppet.Complete += entry =>
    {
        if (entry.Clip == first) puppet.Restart(loop, loop: true);
    };
}
