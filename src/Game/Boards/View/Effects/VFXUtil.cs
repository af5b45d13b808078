/*
 * Reduces an effect's particle times to three maxima, whose sum VFXMgr uses as the life of a
 * self-returning effect.
 */
namespace Ravok.Game;

/// <summary>How long particles live.</summary>
public static class VFXUtil
{
    /// <summary>The largest of each, which need not belong to the same effect.</summary>
    public static (float Delay, float Duration, float LifeTime) GetParticleTime(ParticleEffect particle, bool includeChildren) =>
        (GetParticleMaxDelayTime(particle, includeChildren), GetParticleMaxDuration(particle, includeChildren),
            GetParticleMaxLifeTime(particle, includeChildren));

    /// <summary>
    /// With delays 2 and 0 and durations 1 and 3, the maxima add up to 5, though neither effect
    /// emits past 3: the sum errs late, not early.
    /// </summary>
    public static float GetParticleMaxDelayTime(ParticleEffect particle, bool includeChildren) =>
        Largest(particle, includeChildren, static p => p.StartDelay.Largest);

    public static float GetParticleMaxDuration(ParticleEffect particle, bool includeChildren) => Largest(particle, includeChildren, static p => p.Duration);

    /// <summary>
    /// A bought chest opens after this time alone, without delay or duration.
    /// </summary>
    public static float GetParticleMaxLifeTime(ParticleEffect particle, bool includeChildren) =>
        Largest(particle, includeChildren, static p => p.StartLifetime.Largest);

    /// <summary>
    /// The floor of 0 keeps a negative time from shortening a caller's sum.
    /// </summary>
    static float Largest(ParticleEffect particle, bool includeChildren, Func<ParticleEffect, float> time) =>
        MathF.Max(0, includeChildren ? particle.Object.AllBelow<ParticleEffect>().Max(time) : time(particle));
}
