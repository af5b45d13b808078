namespace Ravok.Game;

/// <summary>How long particles live.</summary>
public static class VFXUtil
{
    /// <summary>The largest of each, which need not belong to the same effect.</summary>
    public static (float Delay, float Duration, float LifeTime) GetParticleTime(ParticleEffect particle, bool includeChildren)
    {
        (float delay, float duration, float life) = (0, 0, 0);
        foreach (ParticleEffect each in includeChildren ? particle.Object.AllBelow<ParticleEffect>() : [particle])
        {
            delay = MathF.Max(delay, each.StartDelay.Largest);
            duration = MathF.Max(duration, each.Duration);
            life = MathF.Max(life, each.StartLifetime.Largest);
        }

        return (delay, duration, life);
    }
}
