namespace Ravok.Game;

/// <summary>Scales the trails of an effect together with it.</summary>
public sealed class ParticleScaler : Component
{
    [Authored] public float particleScale = 1;

    public void ScaleTrails(float factor)
    {
        foreach (TrailRenderer trail in Object.AllBelow<TrailRenderer>()) trail.Width *= factor;
    }
}
