/*
 * Shows a Puppet in the world and acts as its host, scaling puppet units down to world units.
 * Switching on begins StartClip and enters it in Animated.Puppets, whose Advance moves its members
 * on, until switching off removes it.
 */
using System.Numerics;

namespace Ravok.Engine;

/// <summary>A puppet on the board.</summary>
public sealed class PuppetRenderer : Renderer, IPuppetHost
{
    /// <summary>
    /// World units for one puppet unit: a puppet 100 wide is 1 wide in the world before its own
    /// scales and the transform apply.
    /// </summary>
    const float Unit = 0.01f;

    Puppet? puppet;

    [Authored] public PuppetData? Data { get => Puppet.Data; set => Puppet.Data = value; }

    /// <summary>A clip that loops from activation on.</summary>
    [Authored] public string StartClip = "";

    [Authored] public string StartSkin { get => Puppet.Skin; set => Puppet.Skin = value; }

    public Puppet Puppet => puppet ??= new(this);

    public override Rect Bounds
    {
        get
        {
            Rect area = Puppet.Area;
            Vector2 scale = new Vector2(Puppet.ScaleX, Puppet.ScaleY) * Unit;
            // A puppet without any width has empty bounds; otherwise its scaled area is carried
            // into the world by the transform.
            return area.Width <= 0
                ? default
                : Flat.Around(Transform.LocalToWorld, new(area.X * scale.X, area.Y * scale.Y, area.Width * scale.X, area.Height * scale.Y));
        }
    }

    float IPuppetHost.PuppetUnit => Unit;

    void IPuppetHost.PuppetChanged() { }

    protected internal override void Draw(DrawBatch batch)
    {
        batch.Transform = Flat.Matrix(Transform.LocalToWorld, batch.Origin);
        Puppet.Draw(batch, TintOverride, AddOverride, Material);
    }

    internal override void SwitchedOn()
    {
        base.SwitchedOn();
        Puppet.Begin(StartClip);
        Animated.Puppets.Add(this);
    }

    internal override void SwitchedOff()
    {
        base.SwitchedOff();
        Animated.Puppets.Remove(this);
    }
}
