using System.Numerics;

namespace Ravok.Engine;

public enum ParticleShape { Circle, Ring, Box }

/// <summary>A particle system; moves along with its parent, in the world and inside windows.</summary>
/// <remarks>Lengths are units of its object, angles degrees counter-clockwise from the right.</remarks>
public sealed partial class ParticleEffect : Renderer, IAnimated
{
    const int MostParticles = 2000;

    static readonly Material glow = new() { Name = "Glow", Shader = "Additive" };

    /// <summary>Seconds for which it emits; change it only while stopped.</summary>
    [Authored] public float Duration = 1;
    [Authored] public bool Looping;
    [Authored] public bool PlayOnEnabled = true;
    [Authored] public ParticleValue StartDelay, StartLifetime = 1;

    /// <summary>Particles a second, and those that come at once when it starts.</summary>
    [Authored] public float Rate;
    [Authored] public int Burst;

    /// <summary>Where they begin: half the width and height of the shape around the object.</summary>
    [Authored] public ParticleShape Shape;
    [Authored] public Vector2 ShapeSize;

    /// <summary>Where they go, and over how many degrees they spread; 360 is every way.</summary>
    [Authored] public float Direction = 90, Spread = 360;
    [Authored] public ParticleValue StartSpeed = 1;

    /// <summary>Units a second squared, downwards; and the share of its speed that a particle loses in a second.</summary>
    [Authored] public float Gravity, Drag;

    [Authored] public ParticleValue StartSize = 0.2f, StartTurn, Spin;

    /// <summary>Multiplies the size; over each particle's life.</summary>
    [Authored] public Curve? SizeOverLife;
    [Authored] public ColorRamp? ColorOverLife;

    /// <summary>Each particle gets a mix of the two.</summary>
    [Authored] public Color Color = Color.White, OtherColor = Color.White;

    /// <summary>Each particle shows one of them; without any it is a soft dot.</summary>
    [Authored] public Sprite[] Sprites = [];

    /// <summary>Adds light to what is behind it.</summary>
    [Authored] public bool Additive;

    /// <summary>Particles stay behind when the object moves.</summary>
    [Authored] public bool InWorld;

    /// <summary>Turns particles the way they fly and stretches them by this share of their speed.</summary>
    [Authored] public float Stretch;

    /// <summary>From <see cref="Play"/> until the last particle is gone.</summary>
    public bool IsPlaying => emitting || count > 0;

    public void Play(bool withChildren = true)
    {
        if (withChildren)
        {
            foreach (ParticleEffect effect in Object.AllBelow<ParticleEffect>()) effect.Play(withChildren: false);
            return;
        }
        if (emitting) return;
        emitting = true;
        elapsed = -StartDelay.At(0, Chance());
        owed = unseen = 0;
        burstDue = true;
    }

    public void Stop(bool withChildren = true, bool clear = false)
    {
        if (withChildren)
        {
            foreach (ParticleEffect effect in Object.AllBelow<ParticleEffect>()) effect.Stop(withChildren: false, clear);
            return;
        }
        emitting = false;
        if (!clear) return;
        count = 0;
        MarkBounds();
    }

    internal override void SwitchedOn()
    {
        base.SwitchedOn();
        Animated.Particles.Add(this);
        if (PlayOnEnabled)
        {
            Stop(withChildren: false, clear: true);
            Play(withChildren: false);
        }
    }

    internal override void SwitchedOff()
    {
        base.SwitchedOff();
        Animated.Particles.Remove(this);
    }
}
