namespace Ravok.Game;

/// <summary>Lets a puppet come to life after a moment, so that many of a kind don't move in step.</summary>
public sealed class SkeletonDerAnimation : Component
{
    const float LatestStart = 4;

    [Authored] public PuppetRenderer skeleton = null!;

    bool play;

    /// <summary>Once; later calls change nothing.</summary>
    public void PlayAnimation()
    {
        if (play) return;
        play = true;
        skeleton.Puppet.Queue(0, "idle", loop: true, Chance.Range(0, LatestStart));
    }
}
