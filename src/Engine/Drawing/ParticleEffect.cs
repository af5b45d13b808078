namespace Ravok.Engine;

/// <summary>A value that is constant, drawn between two constants, or follows a curve over the effect's life.</summary>
public record struct ParticleValue(float Min, float Max, Curve? MinCurve = null, Curve? MaxCurve = null)
{
    public static implicit operator ParticleValue(float constant) => new(constant, constant);
}

/// <summary>A particle system; moves along with its parent, in the world and inside windows.</summary>
public sealed partial class ParticleEffect : Renderer
{
    /// <summary>Seconds for which it emits; change it only while stopped.</summary>
    [Authored] public float Duration = 1;
    [Authored] public bool Looping;
    [Authored] public bool PlayOnEnabled = true;
    [Authored] public ParticleValue StartDelay, StartLifetime = 1;

    public bool IsPlaying => throw new NotImplementedException();

    public void Play(bool withChildren = true) => throw new NotImplementedException();

    public void Stop(bool withChildren = true, bool clear = false) => throw new NotImplementedException();

    public override Rect Bounds => throw new NotImplementedException();

    protected internal override void Draw(DrawBatch batch) => throw new NotImplementedException();
}
